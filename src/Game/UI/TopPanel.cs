namespace Game;

/// <summary>The player's level and resources at the upper edge.</summary>
public partial class TopPanel : Widget
{
    public bool isShown;
    public void FinishAnimatedTransaction(bool reset = false) { }
    public void ApplyAnimatedResource(Resource resource) { }
    public Vector2 GetIconWorldPosition(ResourceType type) => new(200, 880);
}
