namespace Game;

/// <summary>Goods that are on their way.</summary>
public sealed partial class DeliveryScreen : UIScreen
{
    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.Delivery);
    public static void Open(ResourceType wanted) => ScreenManager.instance?.ActivateScreen(ScreenType.Delivery, (PayloadKeys.FOCUS_ON, wanted));
}
