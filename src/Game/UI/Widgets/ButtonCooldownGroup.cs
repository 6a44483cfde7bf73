namespace Game;

/// <summary>Buttons that wait together: a click on one of them holds all.</summary>
public sealed class ButtonCooldownGroup : Component
{
    public List<ButtonCooldown> buttons = [];

    protected override void OnStarted()
    {
        foreach (var button in buttons) Follow(() => button.onClick += HandleClick, () => button.onClick -= HandleClick);
    }

    void HandleClick(ButtonCooldown clicked)
    {
        foreach (var other in buttons)
            if (other != clicked) other.CooldownTheButton();
    }
}
