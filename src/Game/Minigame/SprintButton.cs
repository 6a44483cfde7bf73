namespace Game;

/// <summary>Each press, by pointer or by the space key, lifts the speed in the sprint.</summary>
public sealed partial class SprintButton : Widget, IPointerDown
{
    public Image background;
    public Animator sprintButtonAnimator;

    bool isHeld;

    public event Action? clicked;

    protected override void OnActivated()
    {
        Keyboard.pressed += Press;
        Keyboard.released += Release;
        sprintButtonAnimator.SetTrigger("Show");
    }

    protected override void OnDeactivated()
    {
        Keyboard.pressed -= Press;
        Keyboard.released -= Release;
        isHeld = false;
    }

    public void OnPointerDown(PointerEvent at) => Tap();

    /// <summary>A key that is held down repeats itself, but a rider's legs don't.</summary>
    void Press(Key key)
    {
        if (key != Key.Space || isHeld) return;
        isHeld = true;
        Tap();
    }

    void Release(Key key)
    {
        if (key == Key.Space) isHeld = false;
    }

    void Tap()
    {
        sprintButtonAnimator.Play("OnTap");
        clicked?.Invoke();
    }
}
