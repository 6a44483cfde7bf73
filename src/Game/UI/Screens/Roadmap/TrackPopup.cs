using SkiaSharp;

namespace Game;

/// <summary>What the chosen track asks for and what it pays, with the way to its race.</summary>
public sealed class TrackPopup : Widget
{
    public const float Height = 386;
    const float Side = 28, TipWidth = 64, RiseSeconds = 0.22f;

    public Label nameText => panel.titleText;
    public Plate powerText;
    public Label rewardText, firstRewardText;
    public PushButton playButton;
    Panel panel;
    Image bubblePointer;
    Widget firstReward;
    Label firstRewardCaption;

    /// <summary>The play button was pressed.</summary>
    public event Action<Track>? playClicked;

    public Track track { get; private set; }
    public bool isShown => active;

    void Build()
    {
        panel = new Panel(" ");
        powerText = panel.ShowNumber("power", "", 300);
        rewardText = Kit.Line(default, Lettering.Number.Sized(38));
        firstRewardText = Kit.Line(default, Lettering.Number.Sized(38));
        playButton = Kit.Button(Keys.Race, () => playClicked?.Invoke(track), Look.Green, "energy", default);
        (playButton.name, playButton.shines) = ("Play", true);
        panel.body.Add(new Box { name = "Rewards" }.Top(0, 92).With(new Row { gap = 18, stretch = true },
                Inset(Skins.Inset, Caption(Palette.Slate).Say(Keys.Per_race), rewardText).Flexible(),
                firstReward = Inset(Skins.PurpleInset, firstRewardCaption = Caption(Look.Purple.lip), firstRewardText).Flexible(1.25f)),
            playButton.Bottom(0, 132));
        bubblePointer = new Image(Skins.PanelTip) { name = "Tip", takesTouches = false };
        // What is pressed beside its buttons is not the map.
        takesTouches = true;
        Add(bubblePointer.At(0, 34, TipWidth, 44, 0.5f, 1), panel.Fill());
        active = false;
    }

    static Label Caption(SKColor color) => Kit.Line(default, Lettering.Label.Sized(26).In(color));

    static Image Inset(Picture ground, Label caption, Label amounts) =>
        new Image(ground) { name = "Reward" }.With(caption.Top(8, 32, 22, 16), amounts.Fill(22, 38, 12, 8));

    /// <summary>Its tip points at the button.</summary>
    public void Show(Track track, RectTransform button)
    {
        var wasShown = isShown;
        this.track = track;
        SetTrack();
        active = true;
        var reach = rectTransform.size.X / 2 - 80;
        bubblePointer.rectTransform.anchoredPosition = new(Math.Clamp(button.anchoredPosition.X, -reach, reach), 34);
        if (!wasShown) Run(Rise());
    }

    public void Hide() => active = false;

    protected override void OnActivated() => CoverMenuButton(true);
    protected override void OnDeactivated() => CoverMenuButton(false);

    static void CoverMenuButton(bool covered)
    {
        if (ScreenManager.instance is { bottomPanel: { } bar }) bar.isMenuButtonCovered = covered;
    }

    void SetTrack()
    {
        nameText.text = TrackHelper.GetLocalizedTrackLabel(track);
        powerText.text = $"{track.power:N0}";
        playButton.price.text = $"{track.energy_cost}";
        playButton.tooDear = Player.instance.energy < track.energy_cost;
        var reward = track.GetStockTrackReward(1);
        rewardText.text = $"{Amount(ResourceType.gold)}  {Amount(ResourceType.experience)}";
        firstRewardCaption.text = track.isSuperTrack ? Keys.Final_reward : Keys.First_reward;
        firstRewardText.text = string.Join("  ", OnceOnly().Select(TrackButtonUISimple.Line));
        firstReward.active = firstRewardText.text.Length > 0;

        string Amount(ResourceType type) => $"+{reward.GetAmount(type):N0}\u00A0{type.Glyph()}";
    }

    /// <summary>For the first victory or, on a super track, for a full cycle of them.</summary>
    List<Resource> OnceOnly()
    {
        if (track is not SuperTrack super) return track is SprintTrack { isFirstRewardClaimed: false, firstReward: { } rewards } ? rewards : [];
        var (gold, gems) = super.CurrentFinalReward(previousCycle: false);
        return super.isGem ? [new SimpleResource(ResourceType.gems, gems)] : [new SimpleResource(ResourceType.gold, gold)];
    }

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
