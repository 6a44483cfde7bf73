namespace Game;

/// <summary>
/// What the chosen track asks for and what it pays, with the way to its race. A team that is strong enough is sent off from here, without
/// another look at it.
/// </summary>
public sealed partial class TrackPopup : Widget
{
    const float RiseSeconds = 0.22f;

    public FeatureAvailability? advancedAvailability = LocalDefs.instance.quickSimulationAvailability;
    /// <summary>The team as it was saved for the track, with its free places.</summary>
    List<Cyclist?> team = [];
    PowerBudget powerBudget;

    /// <summary>The play button was pressed.</summary>
    public event Action<Track>? playClicked;

    /// <summary>The road lies beside it, not behind it.</summary>
    public bool isBeside
    {
        get;
        set => bubblePointer.active = !(field = value);
    }

    /// <summary>How much of the road's lower end the popup covers.</summary>
    public float covered => isBeside ? 0 : Height;

    public Track track { get; private set; }
    public bool isShown => active;

    /// <summary>Opens over the map, with the tip at the track's button.</summary>
    public void Show(Track track, RectTransform button)
    {
        var wasShown = isShown;
        this.track = track;
        team = PreplayTeam.GetTrackCyclists(track);
        powerBudget = RaceStarter.GetPowerBudget(track, team, GameMode.Standard, false);
        SetTrack();
        SetReward();
        active = true;
        UpdateButtons();
        var reach = rectTransform.size.X / 2 - 80;
        bubblePointer.rectTransform.anchoredPosition = new(Math.Clamp(button.anchoredPosition.X, -reach, reach), 34);
        if (!wasShown) Run(Rise());
    }

    public void Hide() => active = false;

    void SetTrack()
    {
        nameText.text = TrackHelper.GetLocalizedTrackLabel(track);
        powerText.text = $"{track.power:N0}";
        playButton.price.text = $"{track.energy_cost}";
        playButton.tooDear = Player.instance.energy < track.energy_cost;
    }

    void SetReward()
    {
        var reward = track.GetStockTrackReward(1);
        rewardText.text = $"{Amount(ResourceType.gold)}  {Amount(ResourceType.experience)}";
        firstRewardCaption.text = track.isSuperTrack ? Keys.Final_reward : FirstWin();
        firstRewardText.text = track.layout is { description: { Length: > 0 } words } && track.state == TrackState.Ready
            ? Describe(words) : string.Join("  ", OnceOnly().Select(TrackButtonUISimple.Line));
        firstReward.active = firstRewardText.text.Length > 0;
        PlaceReward(isAlone: !firstReward.active);

        string Amount(ResourceType type) => $"+{reward.GetAmount(type):N0}\u00A0{type.Glyph()}";
    }

    string FirstWin() => Place.OpenedBy(track) is { } opened ? $"{Keys.First_reward}: {opened.name}" : Keys.First_reward;

    /// <summary>The words can tell how strong the rider may become whom one wins.</summary>
    string Describe(string words) => words.TryTranslate().Replace("{potentialPower}",
        OnceOnly().OfType<CyclistResource>().FirstOrDefault() is { } won ? PotentialPower(won.cyclist) : "", StringComparison.Ordinal);

    /// <summary>The rewards for the first victory or, on a super track, for a full cycle of them.</summary>
    List<Resource> OnceOnly()
    {
        if (track is not SuperTrack super)
            return track is SprintTrack { isFirstRewardClaimed: false, firstReward: { } rewards } ? rewards : [];
        if (super.isCompleted) return [];
        var (gold, gems) = super.CurrentFinalReward(previousCycle: false);
        return super.isGem ? [new SimpleResource(ResourceType.gems, gems)] : [new SimpleResource(ResourceType.gold, gold)];
    }

    /// <summary>Tells which things the first victory brings.</summary>
    void OnClickFirstRewardInfo()
    {
        var lines = OnceOnly().Select(static item => $"{item.type.Glyph(item is TemporaryResource).Big(140)}  {NameOf(item)}");
        Dialog.Show(firstRewardCaption.text, string.Join('\n', lines)).Forget();
    }

    /// <summary>The name of a reward; of a rider also how strong he is and may become.</summary>
    static string NameOf(Resource item) => item is CyclistResource { cyclist: var rider }
        ? $"{rider.name}  {rider.power:N0} / {PotentialPower(rider)} {ResourceType.power.Glyph()}" : item.type.Name();

    static string PotentialPower(CyclistDb rider) => $"{Cyclist.GetPotentialPower(new(rider)):N0}";

    void UpdateButtons()
    {
        var isStrong = team is [not null, ..] && powerBudget.team >= track.power && advancedAvailability?.isAvailable != false;
        simulateButton.active = isStrong;
        if (isStrong) multiSimulateButton.Init(track);
        else multiSimulateButton.active = false;
    }

    void OnClickSimulate() => Simulate(1).Forget();
    void OnClickMultiSimulate(int times) => Simulate(times).Forget();

    /// <summary>Another track may be chosen meanwhile; this race goes on.</summary>
    async Task Simulate(int times)
    {
        if (!buttons.interactable) return;
        SetInteractable(false);
        var (track, team, budget) = (this.track, this.team, powerBudget);
        RaceStarter.Result result;
        try
        {
            result = Check();
            if (result == RaceStarter.Result.NotEnoughEnergy && await EnergyUpsale.MakeOffer(track, times)) result = Check();
            if (result == RaceStarter.Result.Success)
            {
                TrackHelper.SaveTeam(track, team).Forget();
                result = await RaceStarter.Simulate(track, times, forceReturnToRoadmap: true);
            }
        }
        catch (Exception error)
        {
            result = RaceRefusal.Of(error, $"Failed quick simulating track {track.id_track} x{times}");
        }
        if (this.Exists()) SetInteractable(true);
        await RaceRefusal.Tell(result, ScreenManager.instance?.currentScreen);

        RaceStarter.Result Check() => RaceStarter.CanRace(track, team, budget.team, budget.min, times);
    }

    public void SetInteractable(bool value) => buttons.interactable = value;

    IEnumerator<Wait?> Rise()
    {
        for (var time = 0f; time < RiseSeconds; time += Time.unscaledDeltaTime)
        {
            shift = new(0, -(Height + BottomPanel.Height) * (1 - Ease.Out(time / RiseSeconds)));
            yield return null;
        }
        shift = default;
    }
}
