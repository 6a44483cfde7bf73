/*
 * Fills the sample templates of race results, super tracks, the event and the bonus game with
 * made-up rewards. Each of them first comes through Prepare, which overwrites shared game state
 * with a fixture. Result panels are made by Show, which hands the panel back before its Init has
 * run, so that a caller can still set it up. The popups are opened by their own Show calls, which
 * are not awaited.
 */
using Localization;
using Engine;
using Game;
using GameCore.Tests.Players;
using GameCoreEngine;

/// <summary>The ends of races, with sample rewards.</summary>
sealed class ResultSheet : Widget
{
    /// <summary>
    /// Reward goes through these types in turn, and Prepare makes a merge family for each, so a
    /// type added here reaches both.
    /// </summary>
    static readonly ResourceType[] items = [ResourceType.gold, ResourceType.energy, ResourceType.experience];

    [Template("Results/Samples/Win")]
    void Win() => Show<WinPanel>(Reward(1234, 56, 2, 4), 1, simulated: false);

    [Template("Results/Samples/Win items")]
    void WinItems()
    {
        // Seven items come out as gold, energy, null, gold, energy, experience, gold.
        var panel = Show<WinPanel>(Reward(1234, 56, 0, 7), 1, simulated: false);
        // Init runs only two frames after Show, so the click has to wait until the panel has its
        // reward.
        Wait.Seconds(1.6f).Then(panel.OnClickContinue);
    }

    [Template("Results/Samples/Win with ad")]
    void WinAd()
    {
        var panel = Show<WinPanel>(Reward(1234, 56, 0, 0), 1, simulated: false);
        Wait.Seconds(1.6f).Then(panel.ExtraGoldAdRedeemed);
    }

    [Template("Results/Samples/Win early")]
    void WinEarly() => Show<WinPanel>(Reward(120, 0, 0, 0), 1, simulated: true);

    [Template("Results/Samples/Third")]
    void Third() => Show<LosePanel>(Reward(35, 12, 0, 0), 3, simulated: true);

    [Template("Results/Samples/Third by oneself")]
    void Ridden() => ShowRidden(3, Keys.Not_finished_out_of_breath);

    [Template("Results/Samples/Not finished")]
    void NotFinished() => ShowRidden(-1, $"{Keys.Race_lost_tapped_late}<br>{Keys.Race_lost_strong_team}");

    /// <summary>
    /// Advice and revenge are set right after Show returns, and so before Init, which comes two
    /// frames later.
    /// </summary>
    void ShowRidden(int place, string advice)
    {
        var panel = Show<LosePanel>(Reward(35, 12, 0, 0), place, simulated: false);
        panel.advice = advice;
        panel.OfferRevenge();
    }

    [Template("Results/Samples/Not finished by a weak team")]
    void TooWeak() => Show<LosePanel>(Reward(8, 0, 0, 0), -1, simulated: true);

    [Template("Results/Samples/Super track")]
    void SuperTrack() => ShowSuper(gems: 0, items: 0);

    [Template("Results/Samples/Super track done")]
    void SuperTrackDone() => ShowSuper(gems: 120, items: 5);

    /// <summary>
    /// The two numbers decide different things: items above 0 complete the track, gems above 0 take
    /// away the 25000 gold and set the popup's last argument. With 0 and 0 the track is in progress
    /// and pays gold; with 120 and 5 it is completed and pays gems and items.
    /// </summary>
    static void ShowSuper(int gems, int items)
    {
        Prepare();
        var def = new SuperTrackDef { id = 1, label = "Wheel of Tarn", hard_max = 20, slot_req_levels = "1",
            counter_final_reward_gems = gems, counter_final_reward_gold = 5000 };
        var track = new SuperTrack(def, new(1), null, null) { state = items > 0 ? TrackState.Completed : TrackState.InProgress };
        SuperTrackPopup.Show(track, Reward(gems > 0 ? 0 : 25000, 0, 0, items).Combine(new(gems: gems), false), gems > 0).Forget();
    }

    [Template("Results/Samples/Event")]
    void Event()
    {
        Prepare();
        RoadmapEventPopup.Show(new(
            new RoadmapDef { id = 9, label = "Hill festival", label_img = "event-token", sprint_tracks = [], super_tracks = [] })).Forget();
    }

    [Template("Results/Samples/Bonus")]
    void Bonus()
    {
        Prepare();
        // The premium trade has id 5, which is the id of the trade that Prepare puts into the game
        // core.
        BonusMinigameRewardPopup.Show(new()
        {
            id = 1, premiumTradeId = 5, createdAt = ServerTime.UtcNow,
            freeRewards = Reward(480, 0, 0, 0).Combine(new(energy: 6, gems: 2), false).resourcesNoNulls,
            premiumRewards = Reward(960, 0, 0, 0).Combine(new(energy: 12, gems: 4), false).resourcesNoNulls,
        }).Forget();
    }

    T Show<T>(Transaction reward, int place, bool simulated) where T : ResultPanel, IResultPanel, new()
    {
        Prepare();
        var panel = Template.Make<T>(panel => panel.fullBackgroundAnimation = true);
        this.Fill().Add(Kit.Backdrop(Hue.Merge), panel);
        // The panel is already in the tree when Init is called. Whatever needs the filled panel
        // must wait longer than these two frames.
        Wait.Frames(2).Then(() => panel.Init(reward, place, simulated, TrackSubTrophyType.None, 5));
        return panel;
    }

    /// <summary>
    /// Replaces static state that outlives the sample, so the last call holds for whatever is shown
    /// next.
    /// </summary>
    public static void Prepare()
    {
        // Only public fields declared exactly as FeatureAvailability are emptied; a field of a
        // derived type would keep its value.
        foreach (var gate in typeof(LocalDefs).GetFields().Where(field => field.FieldType == typeof(FeatureAvailability)))
            gate.SetValue(LocalDefs.instance, null);
        var fixture = new Fixture(new UserDb { country = "DEU", tutorial_state = (int)TutorialState.MinigameTutorialFinished, level = 5 },
            families: [.. items.Select(type => new MergeItemDef { reward_type = type, maxLevel = 5 })]);
        fixture.game.max_rewarded_videos_per_utcday = 10;
        // The property is found by its name in a string, so renaming it breaks this at run time
        // and not at compile time.
        typeof(GameCoreEngine.GameCore).GetProperty("trades")!.SetValue(GameCoreEngine.GameCore.instance,
            new List<Trade> { new(new TradeDef { id = 5, android_store_id = "stage_2", label = "Bakery deal" }) });
        AccountLocalStorage.instance = new() { gamesWonFromLastAdDisplay = 5 };
    }

    /// <summary>
    /// The third item is null, so that a panel also meets a gap in the list. A count of 4 gives
    /// gold, energy, null, gold; up to 2 there is no gap, and 0 gives an empty array.
    /// </summary>
    public static Transaction Reward(int gold, int experience, int tech, int count)
    {
        List<MergeItemResource?> merge = [];
        for (var i = 0; i < count; i++) merge.Add(i == 2 ? null : new MergeItemResource(items[i % items.Length]));
        return new(gold, experience: experience, tech_points: tech, mergeItems: [.. merge]);
    }
}
