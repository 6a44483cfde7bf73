/*
 * Plays the settings popup as a player would: language, deleting the account, signing out, signing
 * in to another account and adding an e-mail address. Each test starts a returning player, lets
 * AtSettings bring him to the popup, taps labels by their visible text and waits for what the game
 * shows before it reads Player.instance. Whatever leads away from the popup, such as a login or a
 * cancelled deletion, is followed by another AtSettings before the settings are used again.
 * EnterName fills in the login form for both signing up and signing in.
 */
using Localization;

namespace Journeys.Home;

public sealed class SettingsTests
{
    /// <summary>
    /// The popups open without being awaited, so the last wait is what lets callers use
    /// Find&lt;SettingsPopup&gt;()! at once.
    /// </summary>
    static GamePlayer AtSettings(GamePlayer player)
    {
        player.WaitForHome();
        OthersPopup.Show().Forget();
        player.Tap("Settings");
        player.WaitFor<SettingsPopup>();
        return player;
    }

    /// <summary>
    /// The current language's own name is the button that opens the choice. The title is given in
    /// the new language, so waiting for it proves that the popup itself has changed.
    /// </summary>
    static void Choose(GamePlayer player, string language, string title)
    {
        player.Tap(Localization.Localizer.currentLanguage!.languageName!);
        player.Tap(language);
        player.WaitFor(title);
    }

    [Fact]
    public void EveryLabelFollowsTheLanguageAtOnce()
    {
        using var player = AtSettings(GamePlayer.Returning().Start());
        // 0.25 has an exact binary form, so the comparison after the restart needs no tolerance.
        GamePlayer.Find<SettingsPopup>()!.soundsSlider.value = 0.25f;
        Choose(player, "Deutsch", "Einstellungen");
        // The choice leads through the loading screen, and the popup is there again afterwards:
        // the next check reads one of its labels, and Escape then closes it.
        player.WaitFor<LoadingScreen>();
        player.WaitForHome();
        player.TakePicture("settings-german");
        Assert.True(player.Sees("Automatisch"), "The chosen picture quality is still told in English");
        player.Press(Key.Escape);
        player.Until(static () => GamePlayer.Find<SettingsPopup>() == null);
        player.WaitFor("Spielregeln");
        // The gift's title comes with the inbox data, not with the labels, so its German form is
        // waited for before the inbox is opened.
        player.Until(static () => GameCore.instance.inboxRewardDbs.Exists(static gift => gift.title == "Willkommen im Team!"));
        player.Tap("Post");
        player.WaitFor("Willkommen im Team!");
        player.Restart();
        player.WaitForHome();
        // Formatting the key gives its text in the current language, so one comparison shows that
        // both language and volume outlived the restart.
        Assert.Equal(("Einstellungen", 0.25f), ($"{Keys.Settings}", AudioPlayer.soundsVolume));
        Assert.Empty(player.errors);
    }

    [Fact]
    public void WhoDeletesHisAccountBeginsAnew()
    {
        using var player = AtSettings(GamePlayer.Returning().Start());
        var before = Player.instance.id_user;
        player.Tap("Delete account");
        player.WaitFor("Your team would be gone");
        player.Tap("Cancel");
        player.Until(static () => GamePlayer.Find<Dialog>() == null);
        // Cancelling must stop before the server hears of it, so the requests sent so far are
        // searched, not only the screen.
        Assert.DoesNotContain(player.line.requests, static request => request.Contains("deleteUser"));

        AtSettings(player);
        player.Tap("Delete account");
        player.WaitFor("Your team would be gone");
        player.Tap("Delete account");
        player.WaitFor("no way back");
        player.Tap("Delete account");
        player.WaitFor("Goodbye!");
        player.Tap("Start anew");
        // The new account begins in a race, not at home.
        player.WaitForRace();
        Assert.NotEqual(before, Player.instance.id_user);
        Assert.Empty(player.errors);
    }

    /// <summary>With the name and password that he has chosen, and, after signing out, as the owner of this machine.</summary>
    [Fact]
    public void WhoSignsOutFindsHisTeamAgain()
    {
        using var player = AtSettings(GamePlayer.Returning().Start());
        var (id, gold) = (Player.instance.id_user, Player.instance.gold);
        EnterName(player, "Set a password", "spokes", "Sign up");
        player.WaitForHome();

        AtSettings(player);
        player.Tap("Sign out");
        // Home may still be showing when the button is tapped. Waiting for the logout first keeps
        // WaitForHome from being met by the old session.
        player.Until(static () => !Login.loggedIn);
        player.WaitForHome(60);
        Assert.Equal((id, gold, "Tilda"), (Player.instance!.id_user, Player.instance.gold, Player.instance.name));
    }

    /// <summary>
    /// Opens the form by the button named in way and always enters the name Tilda. It doesn't wait
    /// for the answer, because a wrong password keeps the form open while a right one leads away
    /// from it.
    /// </summary>
    static void EnterName(GamePlayer player, string way, string password, string button)
    {
        player.Tap(way);
        player.WaitFor<LoginScreen>();
        player.Play(1);
        player.Tap("Name");
        player.Type("Tilda");
        player.Tap("Password");
        player.Type(password);
        player.Tap(button);
    }

    /// <summary>Somebody else has begun on the same machine, and lets her in for an evening.</summary>
    [Fact]
    public void AnotherAccountBringsItsTeamAndTheOwnOneIsNotLost()
    {
        using var player = AtSettings(GamePlayer.Returning().Start());
        EnterName(player, "Set a password", "spokes", "Sign up");
        player.WaitForHome();
        var tilda = Player.instance.id_user;
        // The game is closed before its files are deleted. Without preferences and stored data the
        // machine no longer knows Tilda, while her account stays in backend.db.
        player.Close();
        File.Delete(Path.Combine(player.folder, "preferences.json"));
        Directory.Delete(Path.Combine(player.folder, "StoredData"), recursive: true);
        // The only player of a machine would be taken for this one.
        SavedGame.Create(Path.Combine(player.folder, "backend.db"), static (_, _) => { }, isInClub: false);
        player.Start();
        player.PlayFirstRace();
        player.Tap("Later");

        AtSettings(player);
        var (own, gold) = (Player.instance.id_user, Player.instance.gold);
        Assert.NotEqual(tilda, own);
        EnterName(player, "Other account", "spikes", "Sign in");
        player.WaitFor("name or the password is wrong");
        player.Tap("•");
        player.Press(Key.End);
        // Six presses remove the six letters of "spikes". End has put the caret behind the last
        // one.
        for (var i = 0; i < 6; i++) player.Press(Key.Backspace);
        player.Type("spokes");
        player.Tap("Sign in");
        player.Until(static () => !Login.loggedIn);
        player.WaitForHome(60);
        Assert.Equal((tilda, "Tilda"), (Player.instance!.id_user, Player.instance.name));
        player.Restart();
        player.WaitForHome();
        Assert.Equal(tilda, Player.instance.id_user);

        AtSettings(player);
        player.Tap("Sign out");
        player.Until(static () => !Login.loggedIn);
        player.WaitForHome(60);
        // Signing out of Tilda's account leads back to the account that began on this machine,
        // with its gold untouched.
        Assert.Equal((own, gold), (Player.instance!.id_user, Player.instance.gold));
    }

    /// <summary>An address that isn't one or isn't free is refused, and only the first one earns gems.</summary>
    [Fact]
    public void TheFirstAddressEarnsGems()
    {
        using var player = AtSettings(GamePlayer.Returning().Start());
        var gems = Player.instance.gems;
        player.Tap("Add e-mail");
        foreach (var (address, answer) in new[] { ("tilda@", "didn't work"), ("spokes.example", "") })
        {
            player.Tap("mail");
            player.Press(Key.End);
            player.Type(address);
            player.Press(Key.Enter);
            if (answer.Length > 0) player.WaitFor(answer);
        }
        player.Until(static () => GamePlayer.Find<ProtectAccountPopup>() == null);
        Assert.Equal(gems + 30, Player.instance.gems);
        AtSettings(player);
        player.Tap("Change e-mail");
        player.Until(static () => GamePlayer.Find<ProtectAccountPopup>()?.emailInputField.text == "tilda@spokes.example");
    }
}
