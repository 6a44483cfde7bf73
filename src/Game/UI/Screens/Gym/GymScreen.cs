namespace Game;

/// <summary>Everybody who rides for the player.</summary>
public sealed partial class GymScreen : UIScreen
{
    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.Gym);
    public static void Open(Cyclist rider) => ScreenManager.instance?.ActivateScreen(ScreenType.Gym, (PayloadKeys.FOCUS_ON, rider.id));
}
