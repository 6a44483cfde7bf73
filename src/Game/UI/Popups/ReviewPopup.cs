namespace Game;

/// <summary>Asks for some stars. It is still to be built, and never asks until then.</summary>
public static partial class ReviewPopup
{
    public static bool ShouldShow(AchievementType type, int level) => false;
    public static Task Show() => Task.CompletedTask;
}
