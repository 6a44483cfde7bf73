/*
 * Sends what is typed in one of two panels to the server, either to name the current account or to
 * move to another one. Init chooses the panel from the intent, and SwitchPanels changes it later;
 * inRegisterState then decides which fields and error text the shared code uses. Each button
 * starts a task that asks the server through the button group. A refusal is logged and shown in
 * the panel, while success ends in Login.Logout with the received account or in the root screen.
 */
namespace Game;

/// <summary>Gives the player's account a name and a password, or moves this machine to another account.</summary>
public sealed partial class LoginScreen : UIScreen
{
    public Animator animator;
    public Group buttons;
    public TextField nameFieldRegister, passwordFieldRegister, nameFieldLogin, passwordFieldLogin;
    public ColorBlinkText errorMessageTextRegister, errorMessageTextLogin;

    bool inRegisterState;

    /// <summary>
    /// These look at inRegisterState each time they are read, so after an await they can mean the
    /// other panel than before it.
    /// </summary>
    TextField nameField => inRegisterState ? nameFieldRegister : nameFieldLogin;
    TextField passwordField => inRegisterState ? passwordFieldRegister : passwordFieldLogin;
    ColorBlinkText errorMessageText => inRegisterState ? errorMessageTextRegister : errorMessageTextLogin;
    string screenName => inRegisterState ? "Register" : "Login";

    public static void Open(bool register) =>
        ScreenManager.instance?.ActivateScreen(ScreenType.Login, (PayloadKeys.LOGIN_SHOW_REGISTER_TAB, register));

    public override void Init(Intent intent)
    {
        base.Init(intent);
        SwitchPanels(intent.GetExtra(PayloadKeys.LOGIN_SHOW_REGISTER_TAB, false), immediate: true);
        Log.Info($"{screenName} loaded");
    }

    /// <summary>Whoever begins to write at once is heard.</summary>
    protected override void OnStarted() => nameField.Focus();

    void SwitchPanels(bool showRegister) => SwitchPanels(showRegister, immediate: false);

    /// <summary>
    /// The state changes at once even while the panels still slide. With immediate, the transition
    /// is also played at 1, so the screen opens with its panel in place.
    /// </summary>
    void SwitchPanels(bool showRegister, bool immediate)
    {
        inRegisterState = showRegister;
        animator.SetBool("register", showRegister);
        if (immediate) animator.Play(showRegister ? "ToRegister" : "ToLogin", 1);
    }

    void OnClickLogin() => LogIn().Forget();
    void OnClickRegister() => Register().Forget();

    async Task LogIn()
    {
        if (AccountManager.instance.localAccount is not { } account) return;
        // A failed request reaches RefuseLogin through the callback, a reply that is not valid
        // through the next line. A null reply passes that line and ends at the check after it.
        var reply = await buttons.Ask(
            () => ServerApi.instance!.SetUserForSecretAuthorized(account.secret, nameField.text, passwordField.text), RefuseLogin);
        if (reply is { isValid: false }) RefuseLogin(reply.error);
        if (reply is not { isValid: true }) return;
        Log.Info("Login successful");
        Login.Logout(new Account(reply, "", ""), showLoading: true);
    }

    async Task Register()
    {
        // Both are read before the request, so the name stored afterwards is the one that was
        // sent, whatever is typed meanwhile.
        var (name, password) = (nameField.text, passwordField.text);
        if (name.Length == 0) Refuse("missing username", Keys.Missing_username);
        else if (Login.IsAnonymous(name)) Refuse("Anonymous name used", Keys.Cannot_use_anonymous_name);
        else
        {
            // Null means that nothing was changed, so the player's data stays as it is.
            if (await buttons.Ask(() => SendName(name, password), reason => Refuse(null, reason ?? Keys.Setting_username_error)) == null)
                return;
            Log.Warning($"Registration with name '{name}' successful");
            Player.instance.name = name;
            // Without a password only the name was sent, so the flag keeps its value.
            if (password.Length > 0) Player.instance.hasPassword = true;
            GoToNextScreen();
        }
    }

    /// <summary>
    /// An empty password is not sent: the account then only changes its name.
    /// </summary>
    static async Task<BaseResponse?> SendName(string name, string password) => password.Length == 0
        ? await ServerApi.instance!.ChangeUserName(name)
        : await ServerApi.instance!.UpdateUserNamePasswordAuthorized(AccountManager.instance.localAccount!.id_user, name, password);

    void RefuseLogin(string? reason)
    {
        var message = string.IsNullOrEmpty(reason) ? Keys.Login_failed.ToString() : reason;
        Log.Warning($"Login failed - {message}");
        // The text may be gone by the time the answer comes.
        if (errorMessageText.Exists()) errorMessageText.Show(message);
    }

    /// <summary>
    /// The reason is for the log, the text for the player; without a reason the text is logged too.
    /// </summary>
    void Refuse(string? reason, string text)
    {
        Log.Warning($"Registration failed - {reason ?? text}");
        if (errorMessageText.Exists()) errorMessageText.Show(text);
    }

    void GoToNextScreen()
    {
        Log.Info($"Leaving {screenName} with user {Player.instance.name}");
        ScreenManager.instance?.ActivateRootScreen();
    }
}
