/*
 * Builds two panels that lie on the same spot, one for registering and one for logging in, and
 * fills the fields that the screen's logic reads. Each BuildPanel call hands back its own name
 * field, password field and error text. The second button of a panel calls SwitchPanels, which
 * sets the animator's "register" switch and so slides one panel out while the other comes in.
 */
namespace Game;

partial class LoginScreen
{
    const float Way = 1100;

    [Template("Screens/LoginScreen")]
    void Build()
    {
        (screenType, gridPosition) = (ScreenType.Login, (0, 0));
        var register = BuildPanel(Keys.Save_your_game, Keys.Register, OnClickRegister, Keys.Already_registered, () => SwitchPanels(false),
            out nameFieldRegister, out passwordFieldRegister, out errorMessageTextRegister);
        // Only the register panel has this line. It takes 226 to 270, between the password field's
        // end at 216 and the error text at 280.
        register.body.Add(Kit.Text(Keys.Save_your_game_text, Lettering.Label, TextAlign.Center).Top(226, 44));
        var login = BuildPanel(Keys.Login, Keys.Login, OnClickLogin, Keys.Register, () => SwitchPanels(true),
            out nameFieldLogin, out passwordFieldLogin, out errorMessageTextLogin);
        // At t = 0 only login is active, at t = 1 only register; in between both are, so that both
        // are seen sliding.
        animator = new Animator(Clock.Real).Switch("register", 0.24f, t =>
        {
            (register.shift, login.shift) = (new(-Way * (1 - Ease.Out(t)), 0), new(Way * Ease.Out(t), 0));
            (register.active, login.active) = (t > 0, t < 1);
        }, on: "ToRegister", off: "ToLogin");
        var (title, host) = (Kit.TitleRow(Keys.Account, icon: "user", back: GoBack), StartWidgets.Host());
        Add(Kit.Backdrop(Hue.Race), new Spread(Arrange).With(title, host, register, login), animator, buttons = new Group());

        void Arrange(bool isWide)
        {
            title.Lay(isWide);
            // Both panels get the same position here, so only their shift keeps them apart.
            StartWidgets.Lay(isWide, host, 480, 480, register, login);
        }
    }

    static Panel BuildPanel(LocalText title, LocalText action, Action send, LocalText other, Action change,
        out TextField name, out TextField password, out ColorBlinkText error)
    {
        var panel = Kit.Panel(title);
        name = Kit.Field(Keys.Username);
        password = Kit.Field(Keys.Password, submitted: _ => send());
        password.isPassword = true;
        error = new() { regularColor = Palette.Bad.WithAlpha(0), blinkColor = Palette.Bad };
        var errorText = Kit.Line("", Lettering.Label.In(Palette.Bad), TextAlign.Center);
        errorText.Add(error);
        panel.body.Add(name.Top(10, 92), password.Top(124, 92), errorText.Top(280, 44),
            Kit.Choices(Kit.Button(other, change, Look.White), Kit.Button(action, send)).Bottom(0, 140));
        return panel.At(0, 0, 940, 690);
    }
}
