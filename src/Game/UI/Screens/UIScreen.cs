namespace Game;

/// <summary>Base of every full screen. The screen manager opens it with the request that asked for it.</summary>
public abstract class UIScreen : Widget
{
    public ScreenType screenType;
    public IntentFlags _defaultIntentFlags;
    /// <summary>Where the screen lies beside the others; decides from which side it slides in.</summary>
    public (int x, int y) gridPosition;
    public bool showTopPanel, showBottomPanel;
    public Intent intent;

    protected UIScreen() => this.Fill().Add(new BackKey(() => OnAndroidBackButton()));

    public IntentFlags defaultIntentFlags => _defaultIntentFlags;

    protected override void OnDestroyed() { }

    public virtual void Init(Intent intent) => this.intent = intent;
    /// <summary>It is asked for while it is shown, perhaps to show something else. Where it can't do that by itself it is opened anew, in its own place.</summary>
    public virtual bool LeadTo(Intent wanted) => wanted.payload.isEmpty || wanted.Equals(intent);
    /// <summary>The next screen has arrived; this one goes.</summary>
    public virtual void Discard() { }
    public virtual void OnTransitionStarted(bool transitionIn) { }
    public virtual void OnTransitionFinished() { }

    public virtual void SetHorizontalAnchors(float min, float max) => (rectTransform.anchorMin, rectTransform.anchorMax) = (new(min, 0), new(max, 1));
    public virtual void SetVerticalAnchors(float min, float max) => (rectTransform.anchorMin, rectTransform.anchorMax) = (new(0, min), new(1, max));

    /// <summary>Leaves room above everything but the backdrop.</summary>
    public void SetTopInset(float height)
    {
        rectTransform.offsetMax = new(0, -height);
        foreach (var child in sceneObject.children)
            if (child.Get<Backdrop>() is { } backdrop) backdrop.rectTransform.offsetMax = new(0, height);
    }

    /// <summary>
    /// What nearly every screen is: the backdrop, the name and the way back of its place, a summary if there is one, and the content
    /// between the bars.
    /// </summary>
    /// <param name="wider">How much of a wide window's sides it may take, and in which steps.</param>
    /// <param name="beside">In a wide window the content stands beside the title and the summary.</param>
    protected void AddPage(ScreenType type, Component content, Component? right = null, Summary? summary = null, (float most, float step) wider = default, bool beside = false)
    {
        var place = Place.Of(screenType = type);
        (gridPosition, showTopPanel, showBottomPanel) = ((place.column, place.row), true, true);
        var top = summary == null ? 290 : Summary.Y + summary.rectTransform.sizeDelta.Y;
        var title = Kit.TitleRow(place.name, place.icon, GoBack, right).With(Wider());
        content.Fill(top: top, bottom: BottomPanel.Height).BehindBar().With(Wider());
        if (beside) Add(Kit.Backdrop(place.hue), new Spread(Arrange).With(title, content, summary));
        else Add(Kit.Backdrop(place.hue), title, content, summary);

        void Arrange(bool isWide)
        {
            const float Left = 40, TitleWidth = 960;
            var height = summary?.rectTransform.sizeDelta.Y ?? 0;
            if (isWide)
            {
                title.At(Left, -Spread.Top, TitleWidth, 112, 0, 1);
                summary?.At(Left, -Spread.Top - 150, TitleWidth, height, 0, 1);
                content.Fill(Left + TitleWidth + 20, Spread.Top, 20, Spread.Bottom);
            }
            else
            {
                title.Top(158, 112, 24, 24);
                summary?.Top(Summary.Y, height, 28, 28);
                content.Fill(top: top, bottom: BottomPanel.Height);
            }
        }

        Reach? Wider() => wider.most > 0 ? new(wider.most, wider.step) : null;
    }

    /// <summary>To the screen before. After a race there was none, and the way leads home.</summary>
    public virtual void GoBack()
    {
        if (ScreenManager.instance is not { } screens) return;
        if (screens.CanGoBack()) screens.GoBack();
        else screens.ActivateRootScreen();
    }

    protected virtual void OnAndroidBackButton() => GoBack();
}
