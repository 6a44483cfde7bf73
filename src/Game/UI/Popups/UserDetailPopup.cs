namespace Game;

/// <summary>Another player's profile. Until it can be shown, it says so.</summary>
public static class UserDetailPopup
{
    public static Task Show(string userId) => ComingScreen.Tell(Keys.More_info, "people");
}
