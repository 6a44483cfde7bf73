namespace Game;

partial class SplashScreen
{
    [Template("Screens/SplashScreen")]
    void Build()
    {
        (screenType, _defaultIntentFlags) = (ScreenType.Splash, IntentFlags.NoHistory);
        introVideoReference = Template.Of<IntroVideoManager>();
        loadingBar = new Box { name = "Loading" }.With(Kit.Spinner().At(0, 20, 170, 170),
            Kit.Line(Keys.Loading, Lettering.Heading.Outlined(), TextAlign.Center).At(0, -110, 700, 70));
        Add(StartWidgets.Valley(), loadingBar.At(0, 60, 800, 400), splashObject = new Box { name = "Picture" }.Fill(), gdpr = BuildTerms());
        loadingBar.active = gdpr.active = false;
        (versionText, userId, userIdSelectableText) = StartWidgets.Corners(this);
    }

    Widget BuildTerms()
    {
        var window = Kit.Window(Keys.Consent, height: 640);
        var text = Kit.Text(Keys.Consent_text_v3, align: TextAlign.Center);
        var links = new RichTextUiHyperlinks();
        links.linkEvent += OnClickHyperlink;
        text.Add(links);
        acceptButton = Kit.Button(Keys.Accept, OnClickAccept);
        acceptButton.shines = true;
        window.body.Add(text.Top(0, 250), Kit.Choices(Kit.Button(Keys.Manage_data_settings, OnClickManageData, Look.White), acceptButton).Bottom(0, 140));
        return new Box { name = "Terms" }.Fill().With(SplashPicture.Logo().At(0, 600, 1080, 330),
            new Image(Winners.Get("JerseyYellow")) { preserveAspect = true, takesTouches = false }.At(0, 215, 600, 450), window.At(0, -240, 940, 640));
    }
}
