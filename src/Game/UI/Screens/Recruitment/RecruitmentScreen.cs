namespace Game;

/// <summary>Riders who would like to join.</summary>
public sealed partial class RecruitmentScreen : UIScreen
{
    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.Recruitment);
    /// <summary>With a hand that points at the coach on his card.</summary>
    public static void Open(Cyclist toCoach) =>
        ScreenManager.instance?.ActivateScreen(ScreenType.Recruitment, (PayloadKeys.RECRUITMENT_COACHING_HINT, toCoach));
}
