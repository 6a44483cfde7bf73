/*
 * Builds the splash screen's widgets and fills the fields that OnCreated and SetScreenContent rely
 * on. The box for the picture stays empty until OnCreated puts the picture in, while the bar and
 * the terms start hidden. The terms window sends its buttons and links to the click handlers of
 * the screen.
 */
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

    /// <summary>
    /// Also sets acceptButton as it goes. The Spread calls Arrange with the shape of the window,
    /// wide or not, to place the parts.
    /// </summary>
    Widget BuildTerms()
    {
        var window = Kit.Window(Keys.Consent, height: 640);
        var text = Kit.Text(Keys.Consent_text_v3, align: TextAlign.Center);
        var links = new RichTextUiHyperlinks();
        links.linkEvent += OnClickHyperlink;
        text.Add(links);
        acceptButton = Kit.Button(Keys.Accept, OnClickAccept);
        acceptButton.shines = true;
        window.body.Add(text.Top(0, 250),
            Kit.Choices(Kit.Button(Keys.Manage_data_settings, OnClickManageData, Look.White), acceptButton).Bottom(0, 140));
        var (logo, host) = (SplashPicture.Logo(), StartWidgets.Host());
        return new Spread(Arrange) { name = "Terms" }.With(logo, host, window.At(0, 0, 940, 640));

        void Arrange(bool isWide)
        {
            logo.At(0, isWide ? 440 : 600, 1080, 330);
            StartWidgets.Lay(isWide, host, 215, 600, window);
            // Added to the position that the window has after Lay, so it must stay behind that
            // call.
            window.rectTransform.anchoredPosition += new Vector2(0, isWide ? -210 : -240);
        }
    }
}
