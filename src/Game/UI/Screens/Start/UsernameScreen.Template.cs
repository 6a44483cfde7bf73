/*
 * Builds the panel that asks for a name, with a country choice that ShowCountries shows or hides.
 * Init calls it with isFirstRun, after Build has made the panel and the choice.
 */
namespace Game;

partial class UsernameScreen
{
    const float PanelHeight = 640, CountryHeight = 150;
    Panel panel;

    [Template("Screens/UsernameScreen")]
    void Build()
    {
        (screenType, _defaultIntentFlags, gridPosition) = (ScreenType.Username, IntentFlags.NoHistory, (0, 0));
        // Submitting the field does the same as the save button.
        nameField = Kit.Field(Keys.Username, submitted: _ => OnClickSave());
        nameField.characterLimit = 20;
        errorMessageText = new() { regularColor = Palette.Bad.WithAlpha(0), blinkColor = Palette.Bad };
        var error = Kit.Line("", Lettering.Label.In(Palette.Bad), TextAlign.Center);
        error.Add(errorMessageText);
        countryChoice = new();
        panel = Kit.Panel(Keys.Choose_a_username);
        panel.body.Add(nameField.Top(10, 92), error.Top(106, 40), countryChoice.dropDown.Top(160, 92),
            Kit.Choices(Kit.Button(Keys.Later, OnClickSkip, Look.White), Kit.Button(Keys.Save, OnClickSave)).Bottom(0, 140));
        var host = StartWidgets.Host();
        Add(canvasGroup = new Group(), StartWidgets.Valley(),
            new Spread(isWide => StartWidgets.Lay(isWide, host, 500, 680, panel)).With(host, panel.At(0, 0, 940, PanelHeight)));
    }

    void ShowCountries(bool shown)
    {
        countryChoice.dropDown.active = shown;
        // Without the countries the panel shrinks by 150 - 30 = 120, from 640 to 520. The buttons
        // hang on its lower edge and move up with it.
        panel.rectTransform.sizeDelta = new(940, PanelHeight - (shown ? 0 : CountryHeight - 30));
    }
}
