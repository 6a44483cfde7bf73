namespace Game;

/// <summary>One of the areas in the bar. It is lit while its screen, or one that belongs to it, is open.</summary>
public class BottomPanelButton : Component
{
    public ScreenType screenType { get; init; }
    public List<ScreenType> additionalScreenTypes { get; init; } = [];
    public AreaTab tab;

    public bool isClicked { get; private set; }
    public event Action<BottomPanelButton>? clicked;

    public bool RepresentsScreen(ScreenType type) => type == screenType || additionalScreenTypes.Contains(type);

    protected override void OnActivated() => tab.lit = isClicked;

    public void SetClicked(bool value)
    {
        if (value == isClicked && value == tab.lit) return;
        isClicked = tab.lit = value;
    }

    public virtual void OnClick()
    {
        if (isClicked) tab.Get<Animator>()?.SetTrigger("Pulse");
        clicked?.Invoke(this);
    }
}
