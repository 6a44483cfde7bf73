namespace Game;

/// <summary>The bar with the ways to the main screens at the lower edge.</summary>
public partial class BottomPanel : Widget
{
    public bool shown;
    public Vector2 GetResourceWorldDestination(ResourceType type) => default;
}
