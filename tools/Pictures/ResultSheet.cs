using Engine;
using Game;
using GameCore.Tests.Players;
using GameCoreEngine;

/// <summary>The ends of races, with sample rewards.</summary>
sealed class ResultSheet : Widget
{
    static readonly ResourceType[] items = [ResourceType.gold, ResourceType.energy, ResourceType.experience];

    [Template("Results/Samples/Win")]
    void Win() => Show<WinPanel>(Reward(1234, 56, 2, 4), 1, simulated: false);

    [Template("Results/Samples/Win items")]
    void WinItems()
    {
        var panel = Show<WinPanel>(Reward(1234, 56, 0, 7), 1, simulated: false);
        Wait.Seconds(1.6f).Then(panel.OnClickContinue);
    }

    [Template("Results/Samples/Win early")]
    void WinEarly() => Show<WinPanel>(Reward(120, 0, 0, 0), 1, simulated: true);

    [Template("Results/Samples/Third")]
    void Third() => Show<LosePanel>(Reward(35, 12, 0, 0), 3, simulated: true);

    [Template("Results/Samples/Not finished")]
    void NotFinished() => Show<LosePanel>(Reward(8, 0, 0, 0), -1, simulated: false);

    T Show<T>(Transaction reward, int place, bool simulated) where T : ResultPanel, new()
    {
        Prepare();
        var panel = Template.Make<T>(panel => panel.fullBackgroundAnimation = true);
        this.Fill().Add(Kit.Backdrop(Hue.Merge), panel);
        Wait.Frames(2).Then(() => panel.Init(reward, place, simulated, TrackSubTrophyType.None, 5));
        return panel;
    }

    public static void Prepare()
    {
        foreach (var gate in typeof(LocalDefs).GetFields().Where(field => field.FieldType == typeof(FeatureAvailability))) gate.SetValue(LocalDefs.instance, null);
        var fixture = new Fixture(new UserDb { country = "DEU", tutorial_state = (int)TutorialState.MinigameTutorialFinished, level = 5 },
            families: [.. items.Select(type => new MergeItemDef { reward_type = type, maxLevel = 5 })]);
        fixture.game.max_rewarded_videos_per_utcday = 10;
        AccountLocalStorage.instance = new() { gamesWonFromLastAdDisplay = 5 };
    }

    public static Transaction Reward(int gold, int experience, int tech, int count)
    {
        List<MergeItemResource?> merge = [];
        for (var i = 0; i < count; i++) merge.Add(i == 2 ? null : new MergeItemResource(items[i % items.Length]));
        return new(gold, experience: experience, tech_points: tech, mergeItems: [.. merge]);
    }
}
