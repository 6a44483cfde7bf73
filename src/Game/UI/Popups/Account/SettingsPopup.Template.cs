/*
 * Builds the window of the settings: first the controls, which are kept in the fields of the
 * class, then the rows that place them in a scrolling column. Handlers are wired here, but no
 * values are set. OnCreated fills the controls in, so Build has to have run by then. Row and Pair
 * give the lines of the list their common shape.
 */
namespace Game;

partial class SettingsPopup
{
    /// <summary>
    /// Control is the width of a dropdown. Row also keeps it free to the right of a name, with 40
    /// to spare, so a name ends 480 before the edge.
    /// </summary>
    const float RowHeight = 94, ButtonHeight = 112, Height = 1692, Control = 440;

    [Template("Popups/SettingsPopup")]
    void Build()
    {
        (soundsSlider, musicSlider) = (Kit.Slider(OnSlideSounds), Kit.Slider(OnSlideMusic));
        (soundsToggle, musicToggle) = (new Switch(OnToggleSounds) { inverted = true }, new Switch(OnToggleMusic) { inverted = true });
        // True means off here, as with the two switches above: the handlers take the value as
        // "off", and OnCreated sets it negated.
        cinematicRaceCameraToggle = new Switch(OnToggleCinematicCamera) { inverted = true };
        fullScreenToggle = new Switch(static on => Window.isFullScreen = on);
        cinematicRaceCameraText = Kit.Line("", Lettering.Label.In(Palette.Slate), TextAlign.Right);
        notificationsToggle = new Switch(on => OnToggleNotifications(on).Forget());
        // The index goes straight into chosen, so the options have to stay in the order of
        // SetRenderPipeline.names.
        qualityDropdown = Kit.Choice(static index => SetRenderPipeline.chosen = index);
        qualityDropdown.captionText!.Fill(left: 30, right: 80);
        languageDropdown = Kit.Choice(index => OnSelectLanguage(index).Forget());
        languageDropdown.captionText!.Fill(left: 30, right: 80);
        countryDropdown = Kit.Choice(OnValueChangedCountry);
        countryDropdown.leastListWidth = 700;
        userNameText = Kit.Line("", Lettering.RowTitle);
        changeNameButton = Kit.Button(Keys.Change_name, OnClickChangeName, Look.Yellow);
        // It has no text of its own, because the wording depends on the player's address:
        // SetLocalizedTexts writes it through changeEmailText.
        var changeEmail = Kit.Button(default, () => OnClickChangeEmail().Forget(), Look.Yellow);
        changeEmailText = changeEmail.label!;
        // The box around the button is what gets switched on or off and what Pair stretches, so
        // the button only fills it.
        changeConsentButtonParent = new Box { name = "Consent" }
            .With(Kit.Button(Keys.Change_consent, OnClickChangeConsent, Look.White).Fill());
        userIdSelectableText = SelectableText.Field("user");
        (versionText, serverNameText) = (Kit.Caption(""), Kit.Caption("", TextAlign.Center));
        gdTestToggle = Kit.Switch(OnCheckGDTest);

        var window = Kit.Window(Keys.Settings, OnClickClose, height: Height).Wide(1900, 980);
        window.body.Add(buttons, Kit.ColumnList(out var rows, gap: 10, side: 0, least: 800).Fill());
        // The order in this array is the order of the rows in the list.
        foreach (var row in new Widget[]
        {
            Row("sound", Keys.Sounds, soundsSlider.At(-164, 0, 310, 73, 1), soundsToggle.At(0, 0, 140, 72, 1)),
            Row("music", Keys.Music, musicSlider.At(-164, 0, 310, 73, 1), musicToggle.At(0, 0, 140, 72, 1)),
            Row("video", Keys.Cinematic_race_camera_toggle, cinematicRaceCameraText.At(-164, 0, 100, 50, 1),
                cinematicRaceCameraToggle.At(0, 0, 140, 72, 1)),
            Row("fullScreen", Keys.Full_screen, fullScreenToggle.At(0, 0, 140, 72, 1)),
            Row("mountain", Keys.Quality, qualityDropdown.At(0, 0, Control, 84, 1)),
            Row("bell", Keys.Notifications_toggle, notificationsToggle.At(0, 0, 140, 72, 1)),
            Row("chat", Keys.Language, languageDropdown.At(0, 0, Control, 84, 1)),
            Row("globe", Keys.Country, countryDropdown.At(0, 0, Control, 84, 1)),
            Row("user", default, userNameText.Fill(left: 92, right: 330), changeNameButton.At(0, 0, 310, 84, 1)),
            Pair(changeEmail, Kit.Button(Keys.Save_your_game, () => OnClickAccount(register: true))),
            Pair(Kit.Button(Keys.Other_account, () => OnClickAccount(register: false), Look.White),
                Kit.Button(Keys.Log_out, () => OnClickLogOut().Forget(), Look.White)),
            Pair(changeConsentButtonParent, Kit.Button(Keys.Delete_account, () => OnClickDeleteAccount().Forget(), Look.Red)),
            userIdSelectableText,
            new Box { name = "Version" }.Sized(0, 50)
                .With(versionText.Fill(left: 20), serverNameText.Fill(), gdTestToggle.At(0, 0, 120, 50, 1)),
        }) rows.sceneObject.Add(row);
        AddWindow(window);
    }

    /// <summary>
    /// Controls are placed from the right edge: a switch takes 140 and a slider ends at 164, which
    /// leaves 24 between them.
    /// </summary>
    static Image Row(string icon, LocalText name, params ReadOnlySpan<Widget> controls)
    {
        var row = Kit.Inset().Sized(0, RowHeight)
            .With(Kit.Icon(icon).At(18, 0, 60, 60, 0), Kit.Line(name, Lettering.RowTitle).Fill(left: 92, right: Control + 40));
        // A box for each control insets it from the row's edge, so callers can count their offsets
        // from 0.
        foreach (var control in controls) row.Add(new Box { name = "Control" }.Fill(0, 0, 18, 0).With(control));
        return row;
    }

    /// <summary>
    /// Both sides are flexible and share the width of the row, whatever their own sizes are.
    /// </summary>
    static Box Pair(Widget left, Widget right) =>
        new Box { name = "Buttons" }.Sized(0, ButtonHeight).With(new Row { gap = 16, stretch = true }, left.Flexible(), right.Flexible());
}
