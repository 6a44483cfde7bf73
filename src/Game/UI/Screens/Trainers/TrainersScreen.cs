namespace Game;

/// <summary>Who has stopped racing and trains the others.</summary>
public sealed partial class TrainersScreen : UIScreen
{
    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.Trainers);
    public static void Open(Cyclist trainer, bool isNew) =>
        ScreenManager.instance?.ActivateScreen(ScreenType.Trainers, (PayloadKeys.FOCUS_ON, trainer), (PayloadKeys.IS_NEW_TRAINER, isNew));
}
