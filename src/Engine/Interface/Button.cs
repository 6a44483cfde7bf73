namespace Engine;

/// <summary>Calls its handlers, in their order, when it is pressed and released.</summary>
public class Button : Selectable, IPointerClick
{
    public event Action? clicked;

    public Button(Action? clicked = null) => this.clicked = clicked;

    /// <summary>The button's text, if it has one.</summary>
    public Label? label;

    public virtual void OnPointerClick(PointerEvent at) => Click();

    /// <summary>As if the player had clicked. Does nothing while it is disabled.</summary>
    public void Click()
    {
        if (!isActiveAndEnabled || !IsInteractable()) return;
        TellClicked();
        clicked?.Invoke();
    }
}

/// <summary>On or off.</summary>
public class Toggle : Selectable, IPointerClick
{
    bool on;

    public event Action<bool>? changed;
    /// <summary>Shown while it is on.</summary>
    public Widget? mark;
    /// <summary>Called at every change, also a silent one, to move a knob or change a colour.</summary>
    public Action<bool>? show;

    public bool isOn
    {
        get => on;
        set
        {
            if (on == value) return;
            SetWithoutNotify(value);
            changed?.Invoke(value);
        }
    }

    public void SetWithoutNotify(bool value)
    {
        on = value;
        if (mark != null) mark.active = value;
        show?.Invoke(value);
    }

    public virtual void OnPointerClick(PointerEvent at)
    {
        TellClicked();
        isOn = !on;
    }

    protected internal override void OnStarted() => SetWithoutNotify(on);
}
