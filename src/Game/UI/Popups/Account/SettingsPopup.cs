/*
 * Shows the stored settings and the player's account, and carries out each change as it is made.
 * OnCreated fills the controls without setting off their handlers; after that the handlers write
 * to the audio player, the window, the local storage or the server. Volumes are heard at once but
 * stored later: the sliders note the time in volumeChangedAt, and StoreVolumes writes when they
 * rest, when the app pauses or when the popup goes. Handlers that wait check that the popup still
 * exists before they touch its controls.
 */
namespace Game;

/// <summary>How the game sounds and speaks on this machine, and what belongs to the player's account.</summary>
public sealed partial class SettingsPopup : AbstractPopup
{
    /// <summary>
    /// How long both sliders have to be left alone before their volumes are stored.
    /// </summary>
    const float SecondsAtRest = 0.3f;

    public Toggle gdTestToggle;
    public InputField userIdSelectableText;
    public Label userNameText, versionText, serverNameText, changeEmailText;
    /// <summary>On means silent.</summary>
    public Toggle soundsToggle, musicToggle;
    public Slider soundsSlider, musicSlider;
    public Toggle notificationsToggle;
    /// <summary>On means the plain camera.</summary>
    public Toggle cinematicRaceCameraToggle;
    public Toggle fullScreenToggle;
    public Label cinematicRaceCameraText;
    public PushButton changeNameButton;
    public DropDown countryDropdown, languageDropdown, qualityDropdown;
    public Widget changeConsentButtonParent;
    /// <summary>Code and name of what the game speaks.</summary>
    public Dictionary<string, string> languagePairs = [];
    readonly Group buttons = new();
    /// <summary>
    /// In the same order as the options of the dropdown, since OnValueChangedCountry looks the
    /// chosen index up in here.
    /// </summary>
    List<CountryDef> countries = [];
    /// <summary>
    /// Unscaled time of the last move of either slider; null when there is nothing left to store.
    /// </summary>
    double? volumeChangedAt;

    static AppLocalStorage settings => AppLocalStorage.instance!;

    public static Task<SettingsPopup> Show() => Open<SettingsPopup>();

    public static bool IsPushNotificationAvailable => SystemPermissions.IsGranted(SystemPermissions.PostNotifications);

    /// <summary>
    /// Values are set without notifying. Otherwise opening the popup would run the handlers, which
    /// play sounds and write settings.
    /// </summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        soundsToggle.SetWithoutNotify(!AudioPlayer.soundsOn);
        soundsSlider.SetWithoutNotify(AudioPlayer.soundsVolume);
        musicToggle.SetWithoutNotify(!AudioPlayer.musicOn);
        musicSlider.SetWithoutNotify(AudioPlayer.musicVolume);
        // Shown as on only if the system grants the permission and the player wants it too.
        notificationsToggle.SetWithoutNotify(IsPushNotificationAvailable && settings.notificationsOn);
        SetQualityDropdown();
        cinematicRaceCameraToggle.SetWithoutNotify(!settings.cinematicRaceCameraOn);
        ShowCamera();
        ShowFullScreen();
        // The key for the full screen changes it, too.
        Follow(() => Window.fullScreenChanged += ShowFullScreen, () => Window.fullScreenChanged -= ShowFullScreen);
        SetCountryDropdown();
        // Comparing with true hides the switch when there is no player as well.
        gdTestToggle.active = Player.instance?.gd_tester == true;
        gdTestToggle.SetWithoutNotify(settings.gdTest);
        SetLocalizedTexts();
        userIdSelectableText.text = Player.instance?.id_user ?? "";
        versionText.text = MetaData.appVersionWithBuildNumber;
        serverNameText.text = ServerName();
        changeNameButton.active = !Login.IsUsernameChanged;
        SetLanguageDropdown();
        changeConsentButtonParent.active = true;
    }

    /// <summary>The name of a server for tests; players have none to tell apart.</summary>
    static string ServerName()
    {
        if (BackendSettings.instance is not { } known || ServerApi.instance is not { } api) return "";
        // The test server is looked for first, so an address that contains both names counts as
        // QA.
        return Names(known.testServerName) ? "QA" : Names(known.acceptanceServerName) ? "UAT" : "";

        // Every string contains the empty one, so a name that is not configured must be ruled out
        // first.
        bool Names(string part) => part.Length > 0 && api.authUrl.Contains(part, StringComparison.OrdinalIgnoreCase);
    }

    void SetLanguageDropdown()
    {
        languagePairs = LocalizationManager.languageNames;
        // With neither a current nor a fallback language the dropdown is left as it is.
        if ((Localizer.currentLanguage ?? Localizer.fallbackLanguage) is not { } current) return;
        // Sorted for the reader, so a position here says nothing about the order in languagePairs.
        // OnSelectLanguage therefore finds its way back by the name.
        var names = languagePairs.Values.Order(StringComparer.CurrentCulture).ToList();
        languageDropdown.SetOptions(names.ConvertAll(static name => new DropDownOption(name)));
        var index = names.FindIndex(name => name.Equals(current.languageName, StringComparison.OrdinalIgnoreCase));
        if (index >= 0) languageDropdown.SetWithoutNotify(index);
    }

    void SetQualityDropdown()
    {
        qualityDropdown.SetOptions([.. SetRenderPipeline.names.Select(static name => new DropDownOption(name))]);
        qualityDropdown.SetWithoutNotify(SetRenderPipeline.chosen);
    }

    /// <summary>A country that isn't in the list is "Other".</summary>
    void SetCountryDropdown()
    {
        countries = Countries.countryDefsByName;
        countryDropdown.SetOptions(countries.ConvertAll(static country => new DropDownOption(country.name, country.Flag())));
        // A player without a country, or no player at all, normally matches nothing here and goes
        // on to the fallback.
        var index = countries.FindLastIndex(static country => country.iso3Code == Player.instance?.country);
        if (index < 0) index = countries.FindLastIndex(static country => country.iso3Code == Countries.FALLBACK_COUNTRY);
        // If even the fallback is missing, the index is -1 and the first entry is shown.
        countryDropdown.SetWithoutNotify(Math.Max(index, 0));
    }

    /// <summary>What is put together here doesn't follow the language by itself.</summary>
    void SetLocalizedTexts()
    {
        // An account that still has a default address is invited to assign one, with a gem as the
        // bait; others may change theirs.
        changeEmailText.text = ProtectAccountPopup.IsDefaultEmail(Player.instance?.email)
            ? Keys.assign_email.Translate(("{icon}", "<size=130%><sprite name=gem></size>"))
            : Keys.Change_email;
        userNameText.text = $"{Keys.Username}: {TextTags.Literal(Player.instance?.name ?? "")}";
    }

    /// <summary>
    /// The player's record changes only after the server has answered. On failure it still holds
    /// the old country, so filling the dropdown again puts the selection back.
    /// </summary>
    async void OnValueChangedCountry(int index)
    {
        if (Player.instance is not { } player) return;
        var chosen = countries[index].iso3Code;
        if (await buttons.Ask(() => ServerApi.instance!.SetPlayerCountry(chosen)) != null) player.country = chosen;
        else if (this.Exists()) SetCountryDropdown();
    }

    /// <summary>The last thing that is heard is that it will be quiet.</summary>
    async void OnToggleSounds(bool off)
    {
        // Locked until the sound has ended, so a second tap can't start another change during the
        // wait.
        soundsToggle.interactable = false;
        if (off)
        {
            AudioPlayer.PlayOneShotSfx2D(AudioPlayer.library.soundsOff);
            // Sounds are switched off only after this one has finished. Without an audio player
            // the comparison is false and the wait ends at once.
            await Wait.While(static () => AudioPlayer.instance?.sfx2DAudioSource.isPlaying == true);
        }
        // Switching on happens before the confirming sound, switching off after it.
        AudioPlayer.soundsOn = settings.soundsOn = !off;
        if (!off) AudioPlayer.PlayOneShotSfx2D(AudioPlayer.library.soundsOn);
        if (this.Exists()) soundsToggle.interactable = true;
    }

    void OnSlideSounds(float volume)
    {
        AudioPlayer.PlayOneShot(AudioPlayer.instance?.sfx2DAudioSource, AudioPlayer.library.soundsSlider, playIfPlaying: false);
        (AudioPlayer.soundsVolume, volumeChangedAt) = (volume, Time.unscaledTime);
    }

    static void OnToggleMusic(bool off)
    {
        // Set before the theme is started below, so that the music is on by the time it is asked
        // to play.
        AudioPlayer.musicOn = settings.musicOn = !off;
        AudioPlayer.PlayOneShotSfx2D(off ? AudioPlayer.library.soundsOff : AudioPlayer.library.soundsOn);
        if (!off) AudioPlayer.PlayMusic(AudioPlayer.library.mainTheme, forceRestart: false);
    }

    /// <summary>
    /// Changes only what is heard; the settings follow in StoreVolumes.
    /// </summary>
    void OnSlideMusic(float volume) => (AudioPlayer.musicVolume, volumeChangedAt) = (volume, Time.unscaledTime);

    protected override void OnFrame()
    {
        // While volumeChangedAt is null the comparison is false and nothing is written. A move at
        // 10.0 is stored in the first frame after 10.3, but another move at 10.2 puts that off
        // until after 10.5.
        if (Time.unscaledTime > volumeChangedAt + SecondsAtRest) StoreVolumes();
    }

    /// <summary>
    /// Runs on pausing and on resuming alike; with no change pending the second call does nothing.
    /// </summary>
    protected override void OnAppPaused(bool paused) => StoreVolumes();

    protected override void OnDestroyed()
    {
        // A popup closed within 0.3 seconds of the last move gets no further frame to store it in.
        StoreVolumes();
        base.OnDestroyed();
    }

    /// <summary>Once the slider rests: writing to the disk in every frame would make it stumble.</summary>
    void StoreVolumes()
    {
        if (volumeChangedAt == null) return;
        // Cleared so that the next frame doesn't write again. Both volumes are stored together,
        // whichever slider was moved.
        volumeChangedAt = null;
        (settings.soundsVolume, settings.musicVolume) = (AudioPlayer.soundsVolume, AudioPlayer.musicVolume);
    }

    /// <summary>A desktop has no list of the programs that may tell something, so this is the place to take it back.</summary>
    static async Task OnToggleNotifications(bool on)
    {
        // Switching on is left to PushNotifications; switching off stores false and hands the same
        // false on.
        if (on) await PushNotifications.SwitchOn();
        else PushNotifications.AllowPushNotifications(settings.notificationsOn = false);
    }

    void OnToggleCinematicCamera(bool off)
    {
        settings.cinematicRaceCameraOn = !off;
        ShowCamera();
    }

    void ShowCamera() =>
        cinematicRaceCameraText.Say(settings.cinematicRaceCameraOn ? Keys.Cinematic_race_camera_on : Keys.Cinematic_race_camera_off);

    /// <summary>
    /// Set without notifying, because the change comes from the window and must not be sent back to
    /// it.
    /// </summary>
    void ShowFullScreen() => fullScreenToggle.SetWithoutNotify(Window.isFullScreen);

    static void OnCheckGDTest(bool on) => settings.gdTest = on;

    static void OnClickChangeName() => UsernameScreen.Open();

    /// <summary>Gives this account a name and a password, or changes to another one.</summary>
    static void OnClickAccount(bool register) => LoginScreen.Open(register);

    async Task OnClickChangeEmail()
    {
        // Looked up before closing. After the wait the popup is gone, and only this local value is
        // used.
        var trade = GameCore.instance.trades.Find(static trade => trade.type == TradeType.EMAIL_PROTECT_ACCOUNT);
        OnClickClose();
        await WaitUntilGone();
        await ProtectAccountPopup.Show(trade);
    }

    Task OnSelectLanguage(int index) => buttons.Locked(async () =>
    {
        var name = languageDropdown.options[index].text;
        // A name that isn't in the pairs gives an empty pair with a null key, and nothing happens.
        if (languagePairs.FirstOrDefault(pair => pair.Value == name).Key is not { } code) return;
        try
        {
            // If this throws, the dropdown is put back in the finally block and the rest of the
            // method is skipped.
            await LocalizationManager.CheckAndSetLanguage(code).ShowLoadingBar();
        }
        finally
        {
            // Without a connection the language stays as it was.
            if (this.Exists()) SetLanguageDropdown();
        }
        // Stores the language that is really in use, which need not be the chosen one, and does so
        // even if the popup has been closed meanwhile.
        settings.languageCode = Localizer.currentLanguage?.languageCode ?? code;
        if (!this.Exists()) return;
        SetLocalizedTexts();
        SetQualityDropdown();
        SetCountryDropdown();
        LoadingScreen.OpenForLanguage();
    });

    Task OnClickLogOut() => buttons.Locked(static async () =>
    {
        // Comes before the logout, while the account is still signed in. If it throws, the player
        // stays signed in.
        await AppManager.SendWhatWaits().ShowLoadingBar();
        Login.Logout(showLoading: true);
    });

    static void OnClickChangeConsent() => Consent.ShowPrivacyOptionsForm();

    /// <summary>
    /// Closes the settings, then asks twice; any answer but the first button ends it with nothing
    /// deleted. Only a reply whose result is true leads to the logout.
    /// </summary>
    async Task OnClickDeleteAccount()
    {
        OnClickClose();
        await WaitUntilGone();
        var (header, delete, cancel) = (Keys.Delete_account, Keys.Delete_account, Keys.Cancel);
        if (await Dialog.Show(header, Keys.Do_you_want_to_delete_your_account_and_all_associated_data, delete, cancel, ButtonStyle.Red,
            closeButtonIsOn: false) != DialogButton.First) return;
        if (await Dialog.ShowAlert(header, Keys.Are_you_sure_this_action_cannot_be_undone, delete, cancel, ButtonStyle.Red,
            closeButtonIsOn: false) != DialogButton.First) return;
        try
        {
            var reply = await ServerApi.instance!.DeletePlayerAuthorized();
            if (reply is { result: true })
            {
                Login.Logout(nextScene: SceneLoader.accountDeleted);
                return;
            }
            Log.Error($"The account was not deleted: {reply}");
            // A missing reply and a reply without an error text both end up as the unknown error.
            await Dialog.Show(header, string.IsNullOrEmpty(reply?.error) ? Keys.Unknown_error : reply.error);
        }
        catch (Exception error)
        {
            Asking.Tell(error, static _ => Dialog.Show(Keys.Delete_account, Keys.Unknown_error).Forget());
        }
    }
}
