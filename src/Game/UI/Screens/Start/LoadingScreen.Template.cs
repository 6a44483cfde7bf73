namespace Game;

partial class LoadingScreen
{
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
        gdTestToggle = Kit.Switch(OnCheckGDTest);
        Add(StartWidgets.Valley(), new SplashPicture().Fill(),
            new Image(Skins.ActionZone) { name = "Floor" }.Bottom(0, 250, -2000, -2000),
            progressBar.Bottom(110, 62, 90, 90), Hints().Bottom(50, 50, 60, 60),
            gdTestToggle.At(-30, -30, 140, 72, 1, 1), loadErrorsText.Top(120, 400, 40, 40));
        (versionText, var player, userIdSelectableText) = StartWidgets.Corners(this);
        player.active = true;
    }

    static Widget Hints() => new FunnyLoadingMessager();
}
