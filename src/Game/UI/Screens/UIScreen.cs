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

    protected UIScreen() => this.Fill();

    public IntentFlags defaultIntentFlags => _defaultIntentFlags;

    protected override void OnActivated() => BackButtonController.instance?.RegisterBackButtonListener(this, OnAndroidBackButton);
    protected override void OnDeactivated() => BackButtonController.instance?.UnregisterBackButtonListener(this);
    protected override void OnDestroyed() { }

    public virtual void Init(Intent intent) => this.intent = intent;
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

    public virtual void GoBack() => ScreenManager.instance?.GoBack();
    protected virtual void OnAndroidBackButton() => GoBack();
}
