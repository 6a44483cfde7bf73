namespace Game;

/// <summary>Asks what the player wants to be called, and at the first start also where he is at home.</summary>
public sealed partial class UsernameScreen : UIScreen
{
    public TextField nameField;
    public ColorBlinkText errorMessageText;
    public CountryChoice countryChoice;
    public Group canvasGroup;

    bool isFirstRun;

    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.Username);
    /// <summary>Comes out of the race, and asks for the country too.</summary>
    public static Task OpenAfterFirstRace() => SceneLoader.Home(ScreenType.Username, (PayloadKeys.IS_FIRST_RUN, true));

    public override void Init(Intent intent)
    {
        base.Init(intent);
        isFirstRun = intent.GetExtra(PayloadKeys.IS_FIRST_RUN, false);
        ShowCountries(isFirstRun);
        if (isFirstRun) countryChoice.selected = AppLocalStorage.instance?.deviceCountry ?? Countries.FALLBACK_COUNTRY;
    }

    protected override void OnStarted() => Run(ListenToKeys());

    /// <summary>Whoever begins to write at once is heard, but not while the race's result still lies over the field.</summary>
    IEnumerator<Wait?> ListenToKeys()
    {
        yield return Wait.While(static () => RuntimeStorage.GetBool(RaceKeys.Debriefing, false));
        nameField.Focus();
    }

    void OnClickSave() => Save().Forget();
    void OnClickSkip() => Leave().Forget();

    async Task Save()
    {
        var name = nameField.text.Trim();
        if (name.Length == 0) Refuse("missing username", Keys.Missing_username);
        else if (Login.IsAnonymous(name)) Refuse("Anonymous name used", Keys.Cannot_use_anonymous_name);
        else if (await ChangeName(name)) await Leave();
    }

    async Task<bool> ChangeName(string name)
    {
        if (await canvasGroup.Ask(() => ServerApi.instance!.ChangeUserName(name), Refuse) == null) return false;
        Log.Warning($"Updating username successful, new username: '{name}'");
        Player.instance.name = name;
        return true;
    }

    void Refuse(string? reason) => Refuse("the server refused", reason ?? Keys.Setting_username_error);

    void Refuse(string reason, string text)
    {
        Log.Warning($"Updating username failed - {reason}");
        if (!errorMessageText.Exists()) return;
        errorMessageText.Show(text);
        nameField.Focus();
    }

    async Task Leave()
    {
        Log.Info($"Leaving UsernameScreen with user {Player.instance.name}");
        // Pressed again meanwhile, it would call the player back from wherever he is by then.
        if (isFirstRun && !await canvasGroup.Locked(SetPlayerCountryWhenRegistering)) return;
        GoBack();
    }

    /// <summary>The first time, the country is to be set before.</summary>
    protected override void OnAndroidBackButton()
    {
        if (!isFirstRun) GoBack();
    }

    /// <summary>The player's first rider comes from the same country, and gets a name of it.</summary>
    async Task SetPlayerCountryWhenRegistering()
    {
        Player.instance.country = countryChoice.selected;
        try
        {
            ServerApi.instance!.SetPlayerCountry(countryChoice.selected).Forget();
            var rider = Cyclists.instance.GetCurrentTeam()[0];
            if (await ServerApi.instance!.ChangeCyclistBio(rider.id, countryChoice.selected, generateName: true, name: null) is not { } row)
                return;
            (rider.country, rider.name) = (row.country, row.name);
        }
        catch (Exception error)
        {
            Log.Exception(error, "The first rider keeps his country");
        }
    }
}
