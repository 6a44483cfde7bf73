namespace Game;

/// <summary>Leads to settings, help and friends. Until they stand, it says so.</summary>
public static class OthersPopup
{
    public static Task Show() => ComingScreen.Tell(Keys.Settings, "gear");
}
