namespace Game;

/// <summary>Stands where an area of the game is still being built, and says so.</summary>
public sealed partial class ComingScreen : UIScreen
{
    public const string Key = "Screens/ComingScreen";

    /// <summary>Nobody is led or called there.</summary>
    public static bool StandsFor(ScreenType screen) => !Address.Exists($"Screens/{screen}Screen");

    public override void Init(Intent intent)
    {
        base.Init(intent);
        screenType = intent.screenType;
        var place = Place.Of(screenType);
        gridPosition = (place.column, place.row);
        Show(place);
    }
}
