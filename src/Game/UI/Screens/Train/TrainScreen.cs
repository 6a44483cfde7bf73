namespace Game;

/// <summary>Makes one rider stronger.</summary>
public sealed partial class TrainScreen : UIScreen
{
    public static void Open(Cyclist rider) => ScreenManager.instance?.ActivateScreen(ScreenType.Train, (PayloadKeys.CYCLIST_DATA, rider));
}
