namespace Game;

/// <summary>The skills of one rider.</summary>
public sealed partial class SkillsScreen : UIScreen
{
    public static void Open(Cyclist rider) => ScreenManager.instance?.ActivateScreen(ScreenType.Skills, (PayloadKeys.CYCLIST_DATA, rider));
}
