/*
 * Builds the loading screen: the same picture as on the splash screen, with a floor that holds the
 * bar, the hints and the corner texts. When the screen is enabled, Rise moves floor and riders
 * together for 0.35 seconds.
 */
namespace Game;

partial class LoadingScreen
{
    /// <summary>
    /// Both the height of the floor and the way it travels: it starts 250 below its place while the
    /// riders end 250 above theirs, so they move in step.
    /// </summary>
    const float FloorHeight = 250;

    [Template("Screens/LoadingScreen")]
    void Build()
    {
        (screenType, _defaultIntentFlags) = (ScreenType.Loading, IntentFlags.NoHistory);
        progressBar = Kit.Bar(Look.Yellow, framed: true);
        var rider = new Box().With(Kit.Icon("bike", rimmed: true).At(0, 44, 96, 96));
        progressBar.handle = rider;
        progressBar.Add(rider);
        progressText = progressBar.label;
        loadErrorsText = Kit.Caption("");
        // Built for everybody; OnCreated destroys it unless the player is a tester.
        gdTestToggle = Kit.Switch(OnCheckGDTest);
        var (picture, floor) = (new SplashPicture(), new Box { name = "Floor" });
        floor.Add(new Image(Skins.ActionZone).Fill(-3000, 0, -3000, 0), progressBar.Bottom(110, 62, 90, 90),
            Hints().Bottom(50, 50, 60, 60));
        (versionText, var player, userIdSelectableText) = StartWidgets.Corners(floor);
        player.active = true;
        Add(StartWidgets.Valley(), picture.Fill(), floor.Bottom(0, FloorHeight), Rise(picture.riders, floor),
            gdTestToggle.At(-30, -30, 140, 72, 1, 1), loadErrorsText.Top(120, 400, 40, 40));
    }

    /// <summary>The floor comes up under the riders' feet.</summary>
    static ScalarTween Rise(Widget riders, Widget floor) => new()
    {
        playOnEnable = true, looping = false, clock = Clock.Real, curve = Curve.Line(0, 0, 0.35f, 1),
        apply = t => (riders.shift, floor.shift) = (new(0, FloorHeight * Ease.Out(t)), new(0, FloorHeight * (Ease.Out(t) - 1))),
    };

    static Widget Hints() => new FunnyLoadingMessager();
}
