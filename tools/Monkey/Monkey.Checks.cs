using System.Text.RegularExpressions;

namespace Journeys;

/// <summary>
/// What must always hold: no error in the log, a way on, the back key leads home, nothing impossible, and the same after a restart.
/// </summary>
partial class Monkey
{
    static readonly TimeSpan longestRenewal = TimeSpan.FromSeconds(20);

    /// <summary>Checks that something can be touched, soon.</summary>
    void CheckWay()
    {
        if (SprintManager.instance.Exists()) return;
        var waited = 0f;
        var began = DateTime.Now;
        // Work in the background takes real time, however fast the frames go.
        while (Sight.Reachable().Count == 0 && (waited < 45 || (DateTime.Now - began).TotalSeconds < 8))
        {
            if (waited > 10) Thread.Sleep(20);
            player.Play(0.5f);
            waited += 0.5f;
            if (waited == 25) Heal();
            if (SprintManager.instance.Exists()) return;
        }
        if (waited >= 45)
        {
            Tell($"stuck: nothing can be touched in {Sight.Where()}, loading bar {LoadingBar.isShown}, transition "
                + $"{ScreenManager.instance?.inTransition}");
            player.Restart();
            GoHome("restart after a stuck screen");
        }
        else if (waited > 12 && wish.net == "ok" && (DateTime.Now - began).TotalSeconds > 6)
            Tell($"blocked for a while in {Sight.Where()}, loading bar {LoadingBar.isShown}",
                $"{waited} seconds, {(DateTime.Now - began).TotalSeconds:0.0} on the clock, pending {GraphQLClient.anyPending}");
    }

    void CheckLog()
    {
        List<string> fresh;
        lock (log) (fresh, said) = ([.. log.Skip(said)], log.Count);
        // Every refusal is logged.
        if (wish.net == "strict") return;
        foreach (var line in fresh)
        {
            if (Expected.IsLine(line, hasMovedClock, isLineBad)) continue;
            Tell(Sight.First(line), line);
        }
    }

    void CheckNumbers()
    {
        if (GameCore.instance is not { isInitialized: true } || Player.instance == null || Cyclists.instance == null) return;
        foreach (var wrong in Snapshot.Impossible()) Tell($"impossible: {Regex.Replace(wrong, @"\d+", "#")}", wrong);
    }

    static bool IsAtRest => GamePlayer.IsHome && !AbstractPopup.isAnyOpen && !LoadingBar.isShown && !MetaTutorial.isShown;

    /// <summary>Goes home by the back key alone.</summary>
    void WalkHome()
    {
        if (SprintManager.instance.Exists()) GoHome("race");
        if (ScreenManager.instance?.currentScreenType is null or ScreenType.Splash or ScreenType.Login or ScreenType.Username
            or ScreenType.Loading or ScreenType.None)
            GoHome("start screens");
        List<string> way = [Sight.Where()];
        for (var i = 0; i < 60 && !IsAtRest; i++)
        {
            // What works in the background gets real time.
            for (var j = 0; j < 100 && LoadingBar.isShown; j++)
            {
                player.Play(0.1f);
                Thread.Sleep(20);
            }
            player.Press(HasResult ? Key.Enter : Key.Escape);
            player.Play(1.5f);
            way.Add(Sight.Where());
            // A race or a new day that was on its way, and what has to be answered or taken.
            if (SprintManager.instance.Exists() || ScreenManager.instance?.currentScreenType is ScreenType.Splash or ScreenType.Loading
                || GamePlayer.Find<ResultPanelBonusMinigame>() != null)
                GoHome("a sprint");
            if (Dialog() != null && GamePlayer.Find<ClubManagementPopup>() != null)
                player.TryTap("Discard", "Verwerfen", "Abandonner", "Descartar", "Scarta", "Annuler les modifications");
        }
        for (var i = 0; i < 20 && !IsAtRest; i++) player.Play(0.5f);
        longestWay = Math.Max(longestWay, way.Count);
        // The reward of a simulated race has to be taken.
        if (way[^1] == "AfterSimulation")
        {
            GoHome("simulation");
            return;
        }
        // What comes by itself is no part of the way.
        if (way.Count(static place => !place.Contains("Popup")) > LongWay)
            Tell($"the way home from {way[0]} takes {way.Count} presses", string.Join(" > ", way));
        if (IsAtRest) return;
        if (Dialog() is { closeButtonIsOn: false }) player.TryTap("Cancel", "Abbrechen", "Annuler", "Cancelar", "Annulla");
        else Tell($"back key: no way home from {way[0]}, ends in {way[^1]}, tutor {MetaTutorial.isShown}, bar {LoadingBar.isShown}",
            string.Join(" > ", way));
        ScreenManager.instance!.ActivateRootScreen();
        GoHome("after the back key");
    }

    /// <summary>
    /// Lessons wait for what they teach, so nobody can be put before the finish. Whoever deletes his account begins anew, with all of them.
    /// </summary>
    bool HasLessons => player.isGuided || Player.instance.id_user != firstId
        || !Player.instance.IsTutorialComplete(TutorialState.MinigameTutorialFinished);

    void Unpause()
    {
        for (var i = 0; i < 5 && AbstractPopup.isAnyOpen; i++)
        {
            player.Press(Key.Escape);
            player.Play(1);
        }
    }

    /// <summary>What was won has to be taken: the back key doesn't pass it by.</summary>
    static bool HasResult => ScreenManager.instance?.currentScreen is AfterSimulationScreen || GamePlayer.Find<ResultPanel>() != null;

    /// <summary>Nothing lies over the screen, so the back key leads on.</summary>
    static bool isFree => ScreenManager.IsInGameplayScreen() && !AbstractPopup.isAnyOpen && !MetaTutorial.isShown && !HasResult
        && GamePlayer.Find<ResultPanelBonusMinigame>() == null;

    static Dialog? Dialog() => GamePlayer.Find<Dialog>();

    /// <summary>Goes home by whatever leads there.</summary>
    void GoHome(string why)
    {
        Heal();
        for (var i = 0; i < 240; i++)
        {
            if (GamePlayer.IsHome && GameCore.instance is { isInitialized: true } && !LoadingBar.isShown) return;
            if (SprintManager.instance is { isRacing: true } race && !race.finish.gameOver)
            {
                Unpause();
                if (HasLessons)
                {
                    player.RideRace();
                    continue;
                }
                player.Play(1);
                if (SprintManager.instance.Exists() && race.racerPlayer.Exists())
                    race.racerPlayer.myRigidbody.Teleport(new(0, 0, race.finish.transform.position.Z - 12));
                player.Play(3);
                continue;
            }
            // On the road and in lists such words belong to quests and offers, again and again.
            if (isFree) player.Press(Key.Escape);
            else if (!(!ScreenManager.IsInGameplayScreen() && player.TryTap("Skip"))
                && !player.TryTap("Try again", "Accept", "Start anew", "Later", "Claim", "Collect", "Continue", "Restart", "OK", "Go on"))
            {
                if (HasResult) player.Press(Key.Enter);
                else if (i % 6 == 5 || ScreenManager.IsInGameplayScreen() && GamePlayer.Find<ResultPanelBonusMinigame>() == null)
                    player.Press(Key.Escape);
                else if (i % 3 == 1 && Sight.Reachable() is { Count: > 0 } all) player.Tap(all[random.Next(all.Count)].place);
            }
            player.Play(0.5f);
            if (ScreenManager.instance?.currentScreenType is null or ScreenType.None or ScreenType.Splash or ScreenType.Loading)
                Thread.Sleep(50);
        }
        Tell($"no way home ({why}) from {Sight.Where()}");
        throw new InvalidOperationException($"no way home ({why})");
    }

    void CheckRestart()
    {
        Heal();
        WalkHome();
        // What comes by itself is taken first.
        for (var i = 0; i < 12; i++)
        {
            player.Play(7);
            player.Until(static () => !GraphQLClient.anyPending);
            if (IsAtRest) break;
            player.TryTap("Collect", "Einsammeln", "Récupérer", "Claim", "Abholen", "OK");
            WalkHome();
        }
        AwaitNews();
        CheckLog();
        CheckNumbers();
        var before = Snapshot.Take();
        var kills = random.Next(3) == 0;
        Did(kills ? "kill and start" : "restart");
        if (kills) player.Abandon();
        else player.Close();
        player.Start();
        for (var i = 0; i < 900 && GameCore.instance is not { isInitialized: true }; i++)
        {
            if (i % 30 == 29) player.TryTap("Try again", "Skip", "Accept", "Start anew");
            player.Play(0.03f);
        }
        if (GameCore.instance is not { isInitialized: true }) GoHome("restart");
        var after = Snapshot.Take();
        GoHome("restart");
        var changes = Snapshot.Differences(before, after);
        changes.RemoveAll(change => Expected.IsChange(change, hasMovedClock));
        hasMovedClock = false;
        if (changes.Count > 0)
            Tell(
                $"not the same after a {(kills ? "kill" : "restart")}: "
                    + $"{string.Join("; ", changes.Take(4).Select(static line => Regex.Replace(line, @"\d{3,}", "#")))}",
                string.Join("\n", changes));
        CheckLog();
        CheckNumbers();
    }

    /// <summary>
    /// The next season is asked for by the clock on the wall, again and again while the line is bad, and the club once a minute.
    /// </summary>
    void AwaitNews()
    {
        static bool IsOver() =>
            Defs.currentSeason is not { } season || season.dateEnd < ServerTime.UtcNow || Player.instance.currentSeasonPass.id != season.id;
        if (hasMovedClock) player.SetClock();
        for (var began = DateTime.Now; IsOver() && DateTime.Now < began + longestRenewal; Thread.Sleep(20)) player.Play(0.1f);
        if (IsOver()) Tell("the next season doesn't begin");
        if (!hasMovedClock) return;
        Clubs.instance?.RefreshClubInfo().Forget();
        player.Until(static () => !GraphQLClient.anyPending);
    }

    void Note(LogLevel level, string text)
    {
        if (level == LogLevel.Info) return;
        lock (log) log.Add($"{level}: {text}");
    }

    static readonly Dictionary<string, int> told = [];

    void Tell(string what, string? more = null)
    {
        findings++;
        told[what] = told.GetValueOrDefault(what) + 1;
        if (told[what] > 3) return;
        var name = $"{wish.age}-{wish.net}-{wish.seed}-{steps.Count}";
        Console.WriteLine($"FINDING {name} {what}");
        string? picture = null;
        try { picture = player.TakePicture(name); } catch (Exception error) { picture = error.Message; }
        File.AppendAllText(Path.Combine(wish.folder, "findings.txt"),
            $"=== {what}\n{wish}\nstep {steps.Count}, {DateTime.Now:HH:mm:ss}, picture {picture}\n{more}\n--- "
                + $"before:\n{string.Join('\n', steps.TakeLast(30))}\n\n");
    }
}
