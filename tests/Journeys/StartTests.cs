/*
 * Starts the game as a new or returning player, disturbs it in one way, and checks that the player
 * still gets home with the same belongings. GamePlayer owns the game's folder and the line to the
 * server: files are damaged while the game is closed, answers are delayed, cut or edited on the
 * line. Wealth is noted before the disturbance and compared afterwards. Where a player returns to
 * an open game on another day, the clock is moved, the last input is set back and a new input
 * follows, in that order.
 */
using System.Text.RegularExpressions;

namespace Journeys;

/// <summary>From the click on the icon to the player's home, whatever happens on the way.</summary>
public sealed partial class StartTests
{
    /// <summary>
    /// Read from the current instances at each use, and compared by value, so a copy taken before a
    /// restart can be held against the state after it.
    /// </summary>
    static (string id, int gold, int riders) Wealth =>
        (Player.instance.id_user, Player.instance.gold, Cyclists.instance.GetCurrentTeam().Count);

    static bool isClubOpen => Scenes.Find<BottomPanel>()!.GetButton(ScreenType.Club)!.Get<FeatureButton>()!.available;

    /// <summary>With whatever is left of the game's files the player gets home, to the same team.</summary>
    static void FindsAgain(GamePlayer player, (string id, int gold, int riders) before)
    {
        player.Start();
        // Without its files the game may show the film and the terms again, or go straight home.
        // The texts are therefore tapped if they are there, and home alone ends the wait.
        player.Until(() =>
        {
            player.TryTap("Skip", "Accept");
            return GamePlayer.IsHome;
        });
        Assert.Equal(before, Wealth);
    }

    [Fact]
    public void ANewPlayerRidesAtOnceAndFindsEverythingAgainTheNextDay()
    {
        using var player = new GamePlayer().Start();
        player.PlayFirstRace();
        player.Tap("Name");
        player.Type("Ann");
        player.Tap("Save");
        player.WaitForHome();
        player.Play(5);
        var before = Wealth;
        player.Restart();
        player.WaitForHome();
        Assert.Equal(before, Wealth);
        Assert.Equal("Ann", Player.instance.name);
        Assert.Empty(player.errors);
    }

    /// <summary>The server takes its time with the country, so the player presses again.</summary>
    [Fact]
    public void WhoHasntChosenANameIsLetGoOnce()
    {
        using var player = new GamePlayer().Start();
        player.PlayFirstRace();
        // Slowed down only now, so that the first race isn't held up.
        player.line.delay = 1.5f;
        player.Tap("Later");
        // Shorter than the delay of 1.5, so the second press comes while the first is unanswered.
        // It is only tried, as the button may no longer take it.
        player.Play(0.8f);
        player.TryTap("Later");
        player.WaitForHome();
        // If the second press led home as well, it would pull the player out of the gym during the
        // wait that follows.
        player.Open(ScreenType.Gym);
        player.Play(3);
        Assert.Equal(ScreenType.Gym, ScreenManager.instance!.currentScreenType);
    }

    [Fact]
    public void WhoComesBackIsAtHomeAtOnce()
    {
        using var player = GamePlayer.Returning().Start();
        player.WaitForHome();
        Assert.Empty(player.errors);
    }

    /// <summary>By then the gift chain is over and another event runs.</summary>
    [Fact]
    public void WhoComesBackToAnOpenGameOnAnotherDayFindsWhatItBrings()
    {
        using var player = GamePlayer.At(ScreenType.Gym);
        var (before, tracks) = (Wealth, Player.instance.finishedTracks.Count);
        player.MoveClock(TimeSpan.FromDays(14));
        player.Play(5);
        // Fourteen days have passed and nothing new is offered yet: the open game doesn't renew
        // itself until the player is back.
        Assert.False(LegendaryChainScreen.isOffered);
        Assert.False(Worldmap.instance.roadmaps.Exists(static road => road.isEvent && road.IsAvailable()));
        // Makes the last input eight hours old. The tap that follows is then the first after a
        // long absence, and the splash screen shows that the game starts again.
        Input.usedAt -= TimeSpan.FromHours(8);
        player.Play(0.1f);
        player.Tap(new System.Numerics.Vector2(5, 5));
        player.Until(static () => ScreenManager.instance?.currentScreen is SplashScreen);
        player.WaitForHome();
        Assert.True(LegendaryChainScreen.isOffered);
        var today = Worldmap.instance.roadmaps.Find(static road => road.isEvent && road.IsAvailable());
        // The event's picture comes from the server.
        player.Until(() => Icons.Exists(today!.label_img));
        // The new start may bring other events, but must leave the player's belongings and
        // finished tracks alone.
        Assert.Equal((before, tracks), (Wealth, Player.instance.finishedTracks.Count));
        Assert.Empty(player.errors);
    }

    [Fact]
    public void AfterAnotherStartNoBadgeStaysForWhatIsDone()
    {
        using var player = GamePlayer.At(ScreenType.Gym, static (saved, _) => saved.user.energy_champ = 100);
        // The same router is held across the restart. A badge registered a second time would make
        // its count 2.
        var energy = BadgeAlerts.GetGroupRouter(AlertGroup.MaxEnergyChamp);
        Assert.Equal(1, energy.count);
        GameStart.Restart();
        player.WaitForHome();
        Assert.Equal(1, energy.count);
        // The count must follow the change at once, as no frame runs in between.
        Player.instance.energy_champ = 0;
        Assert.Equal(0, energy.count);
    }

    [Fact]
    public void WhoComesBackToAnOpenRaceOnAnotherDayRidesItFirst()
    {
        using var player = GamePlayer.At(ScreenType.Camp);
        player.Finish(RaceStarter.StartBonusMinigame(0, 901));
        player.WaitForRace();
        // The same return after a long absence as at home, this time during a race.
        player.MoveClock(TimeSpan.FromDays(1));
        Input.usedAt -= TimeSpan.FromHours(8);
        player.Play(0.1f);
        player.Tap(new System.Numerics.Vector2(5, 5));
        player.Play(1);
        // The race is still there a second after the tap, otherwise this call would fail. The
        // splash screen is awaited only after its end.
        SprintManager.instance!.finish.Lose(forcedQuit: true);
        player.Until(static () => ScreenManager.instance?.currentScreen is SplashScreen);
        player.WaitForHome();
        Assert.Empty(player.errors);
    }

    [Fact]
    public void WhoseSaveWasDamagedGoesOnAndIsToldOnce()
    {
        using var player = GamePlayer.Returning();
        // Written before the start, so the game meets the damaged save when it first opens it.
        File.WriteAllText(Path.Combine(player.folder, "backend.db"), "not a saved game");
        player.Start();
        player.Until(static () => Scenes.Find<Dialog>() is { state: PopupState.Opened });
        Assert.Contains("backend.db.damaged", Scenes.Find<Dialog>()!.dialogText.text);
        Scenes.Find<Dialog>()!.OnClickFirst();
        player.Until(static () => Scenes.Find<Dialog>() == null);
        // Gives the game a moment to go on after the dialog before it is started again. On the
        // second start no dialog may appear.
        player.Play(0.5f);
        player.Restart();
        player.WaitForHome();
        player.Play(3);
        Assert.Null(Scenes.Find<Dialog>());
    }

    /// <summary>The answers take their time, or there are none for a while.</summary>
    [Theory]
    [InlineData(1.5f, 0), InlineData(0, 4)]
    public void ASlowOrMissingServerOnlyTakesLonger(float delay, int triesWithoutServer)
    {
        using var player = GamePlayer.Returning().Start();
        (player.line.delay, player.line.isCut) = (delay, triesWithoutServer > 0);
        // With 4 tries, four presses meet a cut line and the fifth, after it is restored, gets
        // through. With 0 the answers are merely late and no button is pressed.
        for (var i = 0; i < triesWithoutServer; i++) player.Tap("Try again");
        player.line.isCut = false;
        if (triesWithoutServer > 0) player.Tap("Try again");
        player.WaitForHome(60);
    }

    [Fact]
    public void WithoutAConnectionTheFilmWaits()
    {
        using var player = new GamePlayer().Start();
        player.line.isCut = true;
        player.WaitFor("Try again");
        // A long wait without a server. The film may be skipped only after the connection is back
        // and the player has tried again.
        player.Play(20);
        player.line.isCut = false;
        player.Tap("Try again");
        player.Tap("Skip");
        player.WaitFor("Accept");
    }

    /// <summary>Whoever ends the game in the middle of the first race finds the items that everybody begins with.</summary>
    [Fact]
    public void TheFirstItemsAreNeverLost()
    {
        using var player = new GamePlayer().Start();
        player.Tap("Skip");
        player.Tap("Accept");
        player.Until(static () => SprintManager.instance is { isRacing: true });
        // Counted in the middle of the race, before the game is abandoned. Both this count and the
        // one after the new start must be 4, so the items are neither lost nor given twice.
        var items = MergeItems.instance.playersMergeItems.Count;
        player.Abandon();
        player.Start();
        player.Until(static () => SprintManager.instance is { isRacing: true });
        Assert.Equal((4, 4), (items, MergeItems.instance.playersMergeItems.Count));
    }

    [Fact]
    public void AServerThatIsLookedAfterLetsThePlayerInAfterwards()
    {
        using var player = GamePlayer.Returning().Start();
        // Changes the flag in any answer that contains it and leaves the others as they are.
        player.line.edit = static (_, answer) => answer.Replace("\"maintenance\":false", "\"maintenance\":true");
        player.Tap("Try again");
        player.WaitFor("Pit stop");
        // Trying again helps only once the answers are no longer changed.
        player.line.edit = null;
        player.Tap("Try again");
        player.WaitForHome();
    }

    [Fact]
    public void WhoStartsWithAFullDiskIsToldSoAndGoesOnWhenThereIsRoom()
    {
        using var player = GamePlayer.Returning();
        // Where a folder is, no file can be written.
        Directory.CreateDirectory(Path.Combine(player.folder, "StoredData", "AppLocalStorage.dat.new"));
        player.Start();
        // Only the login is answered with the full disk; the folder above troubles the game's own
        // file. The test later takes back the answer and leaves the folder where it is.
        player.line.edit = static (request, answer) => request.Contains("loginDevice")
            ? """{"errors":[{"message":"disk_is_full","extensions":{"code":"INTERNAL_SERVER_ERROR"}}]}""" : answer;
        player.WaitFor("The disk is full");
        player.line.edit = null;
        player.Tap("Try again");
        player.WaitForHome();
    }

    [Fact]
    public void AnOldVersionIsToldWhichOneItNeedsAndChangesNothing()
    {
        using var player = GamePlayer.Returning().Start();
        player.line.edit = static (_, answer) => answer.Replace("\"version\":\"1.0.0\"", "\"version\":\"2.5.0\"");
        player.WaitFor("2.5.0");
        // Time enough for a login that should not happen to show up among the requests.
        player.Play(10);
        var opened = "";
        void Note(LogLevel level, string text) => opened += text;
        // The log is shared by the whole program, so the listener is attached just around the tap
        // and taken off again.
        Log.written += Note;
        player.Tap("Update");
        Log.written -= Note;
        Assert.Contains("Opening https://", opened);
        Assert.DoesNotContain(player.line.requests, static request => request.Contains("loginDevice"));
    }

    /// <summary>Whatever becomes of the game's small files, the player finds his team.</summary>
    [Theory]
    [InlineData("StoredData", false), InlineData("StoredData", true), InlineData("preferences.json", true)]
    public void DamagedFilesCostNothing(string what, bool gone)
    {
        using var player = GamePlayer.Returning().Start();
        player.WaitForHome();
        var before = Wealth;
        // Closed before the files are touched, so that the running game can't write them again.
        player.Close();
        var path = Path.Combine(player.folder, what);
        // A folder stands for the files directly in it, and any other path for itself, so both
        // kinds of case go through the same loop.
        foreach (var file in Directory.Exists(path) ? Directory.GetFiles(path) : [path])
        {
            if (gone) File.Delete(file);
            else File.WriteAllText(file, "no record");
        }
        FindsAgain(player, before);
    }

    /// <summary>The README promises that backend.db is all that one needs to keep.</summary>
    [Fact]
    public void TheSavedGameAloneBringsItsPlayerToAnotherMachine()
    {
        using var player = GamePlayer.Returning().Start();
        player.WaitForHome();
        var before = Wealth;
        player.Close();
        // Together with the loop below this leaves nothing but the saved game, so all that is
        // found again must come from it.
        foreach (var folder in Directory.GetDirectories(player.folder)) Directory.Delete(folder, recursive: true);
        foreach (var file in Directory.GetFiles(player.folder).Where(static file => !file.EndsWith("backend.db", StringComparison.Ordinal)))
            File.Delete(file);
        FindsAgain(player, before);
    }

    [Fact]
    public void AfterACrashTheGameDoesNotGoOnWithoutASession()
    {
        using var player = GamePlayer.Returning().Start();
        player.WaitForHome();
        SceneLoader.Load(SceneLoader.crash, showLoading: false).Forget();
        // Set before the restart, so that the new start gets no session. It must then stop at a
        // button instead of going home.
        player.line.edit = static (request, answer) => request.Contains("startSession") ? """{"data":{"startSession":null}}""" : answer;
        player.Tap("Restart");
        player.WaitFor("Try again");
        player.line.edit = null;
        player.Tap("Try again");
        player.WaitForHome();
    }

    /// <summary>After the twelfth track. The answer holds for good, and can be taken back.</summary>
    [Fact]
    public void ThePlayerIsAskedOnceWhetherTheSystemMayTellHim()
    {
        using var player = GamePlayer.Returning().Start();
        player.WaitForHome();
        // The switch in the settings isn't there before the question has been answered.
        Assert.False(SettingsPopup.IsPushNotificationAvailable);
        PermissionPopup.Show(PermissionPopup.PermissionType.PushNotifications).Forget();
        player.Tap("Yes");
        player.Restart();
        player.WaitForHome();
        Assert.True(SettingsPopup.IsPushNotificationAvailable && Modules.PushNotificationsService.instance.notificationsAllowed);
        // The answer has outlived the restart, so the question isn't due again.
        Assert.False(PermissionPopup.ShouldShow(PermissionPopup.PermissionType.PushNotifications));
    }

    /// <summary>Nothing of the game that he leaves goes on without him.</summary>
    [Fact]
    public void WhoSignsOutLeavesNoErrors()
    {
        using var player = GamePlayer.Returning().Start();
        player.WaitForHome();
        // Signs out while the home screen's timers are running. Moving the clock then makes them
        // due, and any that still belonged to the old game would leave an error.
        Login.Logout(showLoading: true);
        // A league ends, and it is time for new sponsors.
        player.MoveClock(TimeSpan.FromHours(30));
        player.WaitForHome();
        player.Play(2);
        Assert.Empty(player.errors);
    }

    /// <summary>Neither the end of a race nor another day takes the game back from the other device.</summary>
    [Fact]
    public void WhoSignedInElsewhereIsToldUntilHeStartsTheGameAgain()
    {
        using var player = GamePlayer.Returning().Start();
        player.WaitForHome();
        player.line.edit = static (request, answer) => request.Contains("synchronizeTime")
            ? """{"errors":[{"message":"Elsewhere","extensions":{"code":2}}]}""" : answer;
        // The error comes with a time synchronisation, so the wait lasts until the game next asks
        // for one.
        player.WaitFor("Signed out", seconds: 40);
        SceneLoader.Home(ScreenType.Roadmap).Forget();
        player.Play(2);
        // Counted after the race's way home has been tried, so that the comparison covers the next
        // day alone.
        var logins = Logins();
        player.MoveClock(TimeSpan.FromDays(1));
        Input.usedAt -= TimeSpan.FromHours(8);
        player.Play(0.1f);
        // Another day, a long absence and a new input start the game afresh elsewhere in these
        // tests. Here the message must stay and no login may be sent.
        player.Press(Key.Escape);
        player.Play(5);
        Assert.True(player.Sees("Signed out"));
        Assert.Equal(logins, Logins());

        int Logins() => player.line.requests.Count(static request => request.Contains("loginDevice"));
    }

    /// <summary>The server doesn't know the device for once. Its secret is the only one.</summary>
    [Fact]
    public void ARefusedLoginLosesNobody()
    {
        using var player = GamePlayer.Returning().Start();
        var refused = 0;
        // The counter goes up for logins only, because the second half isn't evaluated for other
        // requests. The first login sees 0 and is refused, the second sees 1 and passes.
        player.line.edit = (request, answer) => request.Contains("loginDevice") && refused++ == 0
            ? """{"errors":[{"message":"Not now","extensions":{"code":0}}]}""" : answer;
        player.WaitForHome();
        var id = Player.instance.id_user;
        player.Restart();
        player.WaitForHome();
        Assert.Equal(id, Player.instance.id_user);
        // A win shows that this is the returning player and not a new one made after the refusal.
        Assert.True(Player.instance.races_win > 0);
    }

    /// <summary>The second transfer leaves when the first is answered, and the board when it has been quiet for a while.</summary>
    [Fact]
    public void AClosedWindowSendsWhatWasPending()
    {
        using var player = GamePlayer.Returning().Start();
        player.WaitForHome();
        var (gold, items) = (Player.instance.gold, MergeItems.instance.playersMergeItems.Count);
        // None of the three is awaited, so they are still under way when the restart comes.
        // Together they must bring 15 gold.
        for (var i = 0; i < 3; i++) ResourcesHandler.SendToServer(new(gold: 5), "reward_merge").Forget();
        MergeItems.instance.AddMergeItem(MergeItems.RandomMergeItem()!);
        player.Restart();
        player.WaitForHome();
        Assert.Equal((gold + 15, items + 1), (Player.instance.gold, MergeItems.instance.playersMergeItems.Count));
    }

    [Fact]
    public void WhoDeletesTheAccountBeginsAnew()
    {
        using var player = GamePlayer.Returning().Start();
        player.WaitForHome();
        var id = Player.instance.id_user;
        // Has to be finished before the logout, since it needs the player who is still signed in.
        player.Finish(ServerApi.instance!.DeletePlayerAuthorized());
        Login.Logout(nextScene: SceneLoader.accountDeleted);
        player.Tap("Start anew");
        player.Until(static () => SprintManager.instance is { isRacing: true });
        Assert.NotEqual(id, Player.instance.id_user);
    }

    /// <summary>Logging out leads back to the machine's own player; a name and a password lead to any other.</summary>
    [Fact]
    public void ANameAndAPasswordLeadToAPlayerOnAnotherMachine()
    {
        using var player = GamePlayer.Returning().Start();
        player.WaitForHome();
        var ann = Wealth;
        LoginScreen.Open(register: true);
        Fill("Name", "Ann", "secret word", "Sign up");
        player.WaitForHome();
        // Signing out leads through the splash screen to the player of this machine, who is still
        // Ann.
        Login.Logout(showLoading: true);
        player.WaitFor<SplashScreen>();
        player.WaitForHome();
        Assert.Equal(ann, Wealth);
        // Opens the club for Ann, so that a club still open for the next player would give away
        // something left over from her.
        Player.instance.level = 20;
        Assert.True(isClubOpen);

        // As another machine would look to the same server.
        player.Close();
        // Set while the game is closed. Only the local files are deleted below, so the next start
        // finds the same server without knowing its player.
        player.isServerShared = true;
        Directory.Delete(Path.Combine(player.folder, "StoredData"), recursive: true);
        File.Delete(Path.Combine(player.folder, "preferences.json"));
        player.Start();
        player.PlayFirstRace();
        player.Tap("Later");
        player.WaitForHome();
        // The machine without files got a player of its own, and Ann has to be reached by her
        // password.
        Assert.NotEqual(ann.id, Player.instance.id_user);
        Assert.False(isClubOpen);

        LoginScreen.Open(register: false);
        Fill("Name", "Ann", "wrong word", "Sign in");
        player.Play(2);
        // A wrong password leaves the player on the login screen, with the name still filled in.
        Assert.NotNull(GamePlayer.Find<LoginScreen>());
        // The field is now found by the name it holds. Nothing is typed into it, and only the
        // password is replaced.
        Fill("Ann", "", "secret word", "Sign in");
        player.WaitFor<SplashScreen>();
        player.WaitForHome();
        Assert.Equal(ann, Wealth);
        // The sign-in must be remembered: after the restart it is Ann again and not this machine's
        // own player.
        player.Restart();
        player.WaitForHome();
        Assert.Equal(ann, Wealth);

        void Fill(string field, string name, string password, string button)
        {
            player.Tap(field);
            player.Type(name);
            player.Press(Key.Tab);
            // Control is held while A is pressed, which selects the old password, so that the
            // typed one replaces it instead of being added to it.
            Input.Add(new(InputKind.KeyDown, key: Key.Control));
            player.Press(Key.A);
            Input.Add(new(InputKind.KeyUp, key: Key.Control));
            player.Type(password);
            player.Tap(button);
        }
    }

    /// <summary>There is a button wherever it stops, and it leads on.</summary>
    [Fact]
    public void EveryKindOfRequestCanGetLostOnce()
    {
        using var player = GamePlayer.Returning().Start();
        HashSet<string> lost = [];
        // Add returns true only for a name that isn't in the set yet, so an operation is lost the
        // first time and gets through when it is repeated. The name is the first word after an
        // opening brace: "{ startSession" gives startSession.
        player.line.loses = request => lost.Add(FirstWord().Match(request).Value);
        // Presses whichever button is offered, over and over, because each newly lost operation
        // can stop the start again.
        player.Until(() =>
        {
            player.TryTap("Try again", "Restart");
            return GamePlayer.IsHome;
        }, 120);
        // Guards the test itself: if few requests were recognised, getting home would prove
        // little.
        Assert.InRange(lost.Count, 10, int.MaxValue);
    }

    /// <summary>The name of an operation.</summary>
    [GeneratedRegex(@"(?<=\{ *)\w+")]
    private static partial Regex FirstWord();
}
