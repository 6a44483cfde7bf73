namespace Game;

/// <summary>A sheet that slides up from behind the bar, with the ways to everything that has no place there.</summary>
public sealed partial class QuickMenu : Widget
{
    /// <summary>Between the two groups of ways; the narrow one for a full sheet.</summary>
    const float WideGap = 64, NarrowGap = 44;

    public SlideTween slideTween;
    public FeatureAvailability? dailyGems;
    public Column quickMenuIconsGroup;
    public RectTransform primaryIconsParent, secondaryIconsParent;
    public FeatureButton dailyGemsButton, legendaryChainButton, techTreeButton;
    readonly Dictionary<ScreenType, FeatureButton> entries = [];
    /// <summary>The marks on entries that stand still though the player could use them.</summary>
    readonly List<(Widget mark, Func<bool> isIdle)> idleMarks = [];
    bool toShown;

    public event Action<bool>? showStateChanged;
    public bool showingOrShown => toShown;
    bool isSeen => active && rectTransform.pivot.Y < 1;

    /// <summary>The way to a screen, if it is one of those in the menu.</summary>
    public FeatureButton? GetButton(ScreenType type) => entries.GetValueOrDefault(type);

    protected override void OnCreated() => slideTween.endReached += HandleSlideEnd;

    public void ToggleShow() => Show(!toShown);

    public void Show(bool show, bool immediate = false)
    {
        var changed = toShown != show;
        toShown = show;
        if (show) ShowTemporaryButtons();
        if (show || isSeen)
        {
            active = true;
            SetSpacing();
        }
        slideTween.Play(show ? SlideTween.Direction.Forward : SlideTween.Direction.Backward, immediate: immediate);
        if (!show && immediate) active = false;
        if (changed) showStateChanged?.Invoke(show);
    }

    public async Task ShowAndWaitToFinish(bool show)
    {
        Show(show);
        await Wait.Seconds(slideTween.timeToFinish, Clock.Real);
    }

    public void ShowTemporaryButtons()
    {
        ShowLegendaryChainButton();
        dailyGemsButton.isWanted = ClaimRetentionTradeButton.FindClaimable() != null;
        foreach (var (mark, isIdle) in idleMarks) mark.active = ScreenManager.IsInGameplayScreen() && isIdle();
    }

    public void ShowLegendaryChainButton() => legendaryChainButton.isWanted = LegendaryChainScreen.isOffered;

    public void OnClickVisit(ScreenType type, Bundle? payload = null)
    {
        Show(false);
        ScreenManager.instance?.ActivateScreen(type, payload);
    }

    public void OnClickVilla()
    {
        Show(false);
        CampScreen.UpgradeCamp(Get<Group>()!).Forget();
    }

    public void OnClickOthersPopup()
    {
        Show(false);
        OthersPopup.Show().Forget();
    }

    public void OnClickDailyGems()
    {
        Show(false);
        if (ClaimRetentionTradeButton.FindClaimable() is { } gems)
            ClaimRetentionTradeButton.Claim(gems, dailyGemsButton.button.Get<Group>()!).Forget("the gems of the day");
    }

    void HandleSlideEnd(SlideTween slide)
    {
        if (slide.progress <= 0) active = false;
    }

    /// <summary>The groups stand closer together when both are long.</summary>
    void SetSpacing()
    {
        quickMenuIconsGroup.gap = Count(primaryIconsParent) > 4 && Count(secondaryIconsParent) > 5 ? NarrowGap : WideGap;

        static int Count(RectTransform parent) => parent.sceneObject.children.Count(static child => child.active);
    }
}
