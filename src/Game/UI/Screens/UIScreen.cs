namespace Game;

/// <summary>Base of every full screen. The screen manager opens it with the request that asked for it.</summary>
public abstract class UIScreen : Widget
{
    /// <summary>The left edge and the width of the title in a wide window, and of what stands below it.</summary>
    const float Left = 40, HeadWidth = 960;

    public ScreenType screenType;
    public IntentFlags _defaultIntentFlags;
    /// <summary>Where the screen lies beside the others; decides from which side it slides in.</summary>
    public (int x, int y) gridPosition;
    public bool showTopPanel, showBottomPanel;
    public Intent intent;
    protected TitleRow pageTitle;
    /// <summary>Below the title of a wide window: the place's picture, or who belongs there.</summary>
    protected Figure pageFigure;

    protected UIScreen() => this.Fill().Add(new BackKey(() => OnAndroidBackButton(), () => OnEnter()));

    /// <summary>That of the bar, unless a screen without it has its own.</summary>
    public virtual QuickMenu? quickMenu => ScreenManager.instance?.bottomPanel.quickMenu;
    public IntentFlags defaultIntentFlags => _defaultIntentFlags;

    protected override void OnDestroyed() { }

    public virtual void Init(Intent intent) => this.intent = intent;
    /// <summary>
    /// The screen is asked for while it is shown, perhaps to show something else. False when it can't do that by
    /// itself: then it is opened anew, in its own place.
    /// </summary>
    public virtual bool LeadTo(Intent wanted) => wanted.payload.isEmpty || wanted.Equals(intent);
    /// <summary>The next screen has arrived; this one goes.</summary>
    public virtual void Discard() { }
    public virtual void OnTransitionStarted(bool transitionIn) { }
    public virtual void OnTransitionFinished() { }

    public virtual void SetHorizontalAnchors(float min, float max) =>
        (rectTransform.anchorMin, rectTransform.anchorMax) = (new(min, 0), new(max, 1));
    public virtual void SetVerticalAnchors(float min, float max) =>
        (rectTransform.anchorMin, rectTransform.anchorMax) = (new(0, min), new(1, max));

    /// <summary>Leaves room above everything but the backdrop.</summary>
    public void SetTopInset(float height)
    {
        rectTransform.offsetMax = new(0, -height);
        foreach (var child in sceneObject.children)
            if (child.Get<Backdrop>() is { } backdrop) backdrop.rectTransform.offsetMax = new(0, height);
    }

    /// <summary>
    /// What nearly every screen is: the backdrop, the name and the way back of its place, a summary if there is one, and the content
    /// between the bars. In a wide window the summary stands beside the title, and the content has the whole width below them.
    /// </summary>
    /// <param name="beside">In a wide window the content stands beside the title and the summary, as high as the window.</param>
    protected Spread AddPage(ScreenType type, Component content, Component? right = null, Summary? summary = null, bool beside = false)
    {
        var height = summary?.rectTransform.sizeDelta.Y ?? 0;
        return AddPage(type, content, right, beside, summary == null ? 290 : Summary.Y + height,
            summary == null ? [] : [(summary, Summary.Y, height)]);
    }

    /// <param name="contentTop">Where the content begins in a tall window.</param>
    /// <param name="heads">What stands between the title and the content, by its upper edge and its height.</param>
    protected Spread AddPage(ScreenType type, Component content, Component? right, bool beside, float contentTop,
        params (Widget part, float top, float height)[] heads)
    {
        const float Side = 28;
        var place = Place.Of(screenType = type);
        (gridPosition, showTopPanel, showBottomPanel) = ((place.column, place.row), true, true);
        pageTitle = Kit.TitleRow(place.name, place.icon, GoBack, right);
        pageFigure = new(Icons.GetRimmed(place.icon));
        var page = new Spread(Arrange).With(pageFigure, pageTitle, content.BehindBar());
        foreach (var (part, _, _) in heads) page.Add(part);
        Add(Kit.Backdrop(place.hue), page);
        return page;

        void Arrange(bool isWide)
        {
            pageFigure.active = isWide && beside;
            PlaceFigure(heads.Select(static head => head.top + head.height).Append(Spread.Top + 112).Max());
            pageTitle.Lay(isWide, Left, heads.Length == 0 && !beside ? 0 : HeadWidth);
            foreach (var (part, top, height) in heads)
            {
                if (!isWide) part.Top(top, height, Side, Side);
                else if (beside) part.At(Left, -top, HeadWidth, height, 0, 1);
                else part.Top(Spread.Top - (height - 112) / 2, height, Left + HeadWidth + 40, Left);
            }
            content.sceneObject.Get<Widget>()!.scale = 1;
            if (!isWide) content.Fill(top: contentTop, bottom: BottomPanel.Height);
            else if (beside) content.Fill(Left + HeadWidth + 20, Spread.Top, 20, BottomPanel.Height);
            else content.Fill(12, Spread.Top + 136, 12, BottomPanel.Height);
        }
    }

    /// <summary>Gives the figure the room from there down to the bar, or to what stands above it.</summary>
    protected void PlaceFigure(float top, float bottom = BottomPanel.Height) =>
        pageFigure.Fill(Left, top, -Left - HeadWidth, bottom).Across(0, 0);

    /// <summary>
    /// Something that only a wide window has room for, below the heads of a page whose content
    /// stands beside them. The figure stands below that.
    /// </summary>
    protected void PlaceAside(Widget part, bool isWide, float top, float height, float bottom = BottomPanel.Height)
    {
        part.active = isWide;
        part.At(Left, -top, HeadWidth, height, 0, 1);
        PlaceFigure(top + height, bottom);
    }

    /// <summary>Goes to the screen before. After a race there was none, and the way leads home.</summary>
    public virtual void GoBack()
    {
        if (ScreenManager.instance is not { } screens) return;
        if (screens.CanGoBack()) screens.GoBack();
        else screens.ActivateRootScreen();
    }

    protected virtual void OnAndroidBackButton() => GoBack();
    protected virtual void OnEnter() => BackButtonController.PressGreen();
}
