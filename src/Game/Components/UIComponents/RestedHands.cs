namespace Game;

/// <summary>
/// For buttons that come up where the player may still hammer: they take their first press when they stand there and his hands have rested,
/// so that he has seen what they put away.
/// </summary>
public sealed class RestedHands : Component
{
    const float Rest = 0.4f, NearlyGrown = 0.9f;
    readonly Group group = new() { takesTouches = false };

    protected override void OnCreated() => Add(group);

    protected override void OnFrame()
    {
        if (rectTransform.localScale.X < NearlyGrown || Pointer.restSeconds < Rest) return;
        group.takesTouches = true;
        enabled = false;
    }
}
