namespace Game;

/// <summary>A place on the road that tells when the player's rider comes through.</summary>
public sealed class Trigger : Component
{
    public Zone zone;
    public Action? onPlayerEnter;
    public event Action? playerEntered;

    protected override void OnCreated() => zone.entered += Enter;

    void Enter(Body body)
    {
        if (!body.CompareTag(Tags.Player)) return;
        onPlayerEnter?.Invoke();
        playerEntered?.Invoke();
    }
}
