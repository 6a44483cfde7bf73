/*
 * Plays one seeded random session of the game and records what it does. Play brings a saved game
 * of the wished age, sets up club and language in Begin, then takes the wished number of steps,
 * with checks in between and a last restart check. Step rolls what happens next: a fault on the
 * line, a ride, a jump to another screen, a rare upset from Unexpected, or an ordinary press, wait
 * or touch. Did must come before the action it describes, because it notes the place as it is
 * then. The counters are static and add up over all seeds of the process, while everything else
 * belongs to one session.
 */
using System.Numerics;

namespace Journeys;

/// <param name="age">How far the player has come.</param>
/// <param name="net">How good his line is.</param>
sealed record Wish(int seed, string age, string language, (int, int) size, string net, int steps, string folder)
{
    public override string ToString() => $"seed {seed}, {age}, {language}, {size}, {net}";
}

/// <summary>Plays whatever can be touched, at random, and checks after every few steps what must always hold.</summary>
sealed partial class Monkey(Wish wish)
{
    /// <summary>
    /// With 400 steps the numbers are checked 33 times and the restart 8 times, and once more at
    /// the end.
    /// </summary>
    const int StepsBetweenChecks = 12, StepsBetweenRestarts = 48, LongWay = 13;
    static readonly string[] words =
    [
        "Ann", "", " ", "x", "Ünïcödé 🚴", "'; DROP TABLE--", "{\"a\":\"\\\"}", "<b>bold</b>", "0", "-1", "999999999999",
        "a b c d e f g h i j k l m n o p q r s t u v w x y z", "{0}", "secret word", "ann@example.com",
    ];
    /// <summary>How often each thing was touched in this process: the monkey likes what is new.</summary>
    static readonly Dictionary<string, int> touched = [];

    /// <summary>
    /// Roadmap stands twice among the 18, so it is drawn twice as often as any other place.
    /// </summary>
    static readonly ScreenType[] places = [ScreenType.Camp, ScreenType.Gym, ScreenType.Recruitment, ScreenType.Trainers, ScreenType.Merge,
        ScreenType.Techtree, ScreenType.Delivery, ScreenType.Club, ScreenType.Worldmap, ScreenType.TrophyRoom, ScreenType.Leaderboard,
        ScreenType.Pvp, ScreenType.Achievements, ScreenType.SeasonPass, ScreenType.DailyReward,
        ScreenType.LegendaryChain, ScreenType.Roadmap, ScreenType.Roadmap];

    /// <summary>
    /// Seeded, so the choice of steps follows the seed as long as the game answers alike. The
    /// losses and refusals in Spoil roll Random.Shared instead and differ from run to run.
    /// </summary>
    readonly Random random = new(wish.seed);
    readonly List<string> steps = [];
    readonly List<string> log = [];
    GamePlayer player = null!;
    /// <summary>
    /// said is a position in log, so it is set under the lock on log. riddenSteps counts steps
    /// taken during unfinished races and goes back to 0 only when the monkey rides to the finish.
    /// </summary>
    int said, riddenSteps;
    bool hasMovedClock;
    string firstId = "";
    /// <summary>
    /// The length of steps when the line last came back. At -100 the distance is at least 100 from
    /// the start, so isLineBad doesn't take a fresh session for one just cut off.
    /// </summary>
    int isCutNow = -100;
    public static int taps, findings, longestWay;
    /// <summary>Where it was how often.</summary>
    public static readonly Dictionary<string, int> seen = [];

    public void Play()
    {
        // Joined before Begin, so that messages from the start are noted too. The event is static:
        // without the removal in the finally block it would hold on to this monkey and feed it the
        // messages of the next seeds.
        Log.written += Note;
        try
        {
            Begin();
            for (var i = 1; i <= wish.steps; i++)
            {
                Step();
                CheckLog();
                CheckWay();
                // i starts at 1, so the first check comes after step 12. At step 48 both are due,
                // and the numbers are looked at before the restart.
                if (i % StepsBetweenChecks == 0) CheckNumbers();
                if (i % StepsBetweenRestarts == 0) CheckRestart();
            }
            CheckRestart();
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            // An exception ends only this session: it becomes a finding, and the caller can go on
            // with the next seed. Running out of memory is let through.
            Tell($"monkey: {error.GetType().Name} {Sight.First(error.Message)}", error.ToString());
        }
        finally
        {
            Log.written -= Note;
            // Has its own catch, so that trouble while closing, or a player that was never
            // brought, doesn't stop the following seeds.
            try { player.Dispose(); } catch (Exception error) { Console.WriteLine($"Dispose: {error}"); }
        }
    }

    void Begin()
    {
        player = Bring(wish);
        GoHome("start");
        firstId = Player.instance.id_user;
        // Three of four seeds of these ages get a club: seed 5 joins one, seed 8 stays without. An
        // empty list of recommendations also leaves him without.
        if (wish.age is "late" or "rich" or "poor" && wish.seed % 4 != 0
            && player.Finish(ServerApi.instance!.GetRecommendedClubs("NLD")) is [var club, ..])
        {
            player.Finish(ServerApi.instance!.JoinClub(club.id));
            player.Restart();
            GoHome("start");
        }
        // English skips the change and the additional restart.
        if (wish.language == "en") return;
        AppLocalStorage.instance!.languageCode = wish.language;
        player.Finish(LocalizationManager.CheckAndSetLanguage(wish.language));
        player.Restart();
        GoHome("start");
    }

    /// <summary>Somebody of that age, who has just clicked on the game's icon.</summary>
    public static GamePlayer Bring(Wish wish)
    {
        Device.screen = wish.size;
        var player = GamePlayer.Returning($"monkey-{wish.seed}", isGuided: wish.age is "new" or "3");
        var file = Path.Combine(player.folder, "backend.db");
        // The saved game is changed before Start reads it. For "12" that means 12 tracks, a level
        // of at least 7, 18000 gold and 240 gems; for "3" the level is at least 2, as the division
        // drops the half. "new" fits no branch and keeps the save as it is.
        if (int.TryParse(wish.age, out var tracks)) SavedGame.Change(file, (him, content) =>
        {
            LatePlayer.WinTracks(him, content, tracks);
            him.user.level = Math.Max(him.user.level, 1 + tracks / 2);
            (him.user.gold, him.user.gems, him.user.energy) = (1500 * tracks, 20 * tracks, 30);
        });
        else if (wish.age == "rich") SavedGame.Change(file, static (him, content) =>
        {
            LatePlayer.Become(him, content);
            (him.user.gold, him.user.gems, him.user.tier_upgraders, him.user.tech_points, him.user.club_coins, him.user.event_tokens) =
                (50_000_000, 500_000, 5000, 5000, 5000, 5000);
        });
        else if (wish.age == "poor") SavedGame.Change(file, static (him, content) =>
        {
            LatePlayer.Become(him, content);
            (him.user.gold, him.user.gems, him.user.energy, him.user.energy_champ, him.user.tier_upgraders, him.user.tech_points,
                him.user.club_coins, him.user.event_tokens) = (90, 2, 1, 0, 0, 0, 0, 0);
        });
        else if (wish.age == "late") SavedGame.Change(file, LatePlayer.Become);
        else if (wish.age == "calm") SavedGame.Change(file, LatePlayer.BecomeUndisturbed);
        return player.Start();
    }

    void Spoil()
    {
        var line = player.line;
        // Clears the former faults first, so that they don't pile up and a roll may also leave the
        // line good.
        Heal();
        if (wish.net == "late") line.delay = random.Next(2) == 0 ? 0 : random.NextSingle() * 3;
        // Someone else was quicker, or knows better: it isn't done, and he is told why. By the energy the game hears what he really has.
        if (wish.net == "strict")
            line.refuses = static request =>
                request.Contains("mutation") && !request.Contains("generateEnergy") && Random.Shared.Next(8) == 0;
        if (!isLossy) return;
        // Requests and answers are rolled separately. If each is rolled once per exchange, "awful"
        // spoils about 36 of 100 (1 - 0.8 * 0.8) and "lossy" about 8.
        var lost = wish.net == "awful" ? 0.2f : 0.04f;
        line.delay = random.Next(3) > 0 ? 0 : random.NextSingle() * 2;
        line.loses = _ => Random.Shared.NextSingle() < lost;
        line.losesAnswer = _ => Random.Shared.NextSingle() < lost;
    }

    bool isLossy => wish.net is "lossy" or "awful";
    /// <summary>
    /// After a cut the line counts as bad until 15 more entries are in steps: cut at 40, bad up to
    /// 54. Entries count here, not turns of the loop in Play.
    /// </summary>
    bool isLineBad => isLossy || steps.Count - isCutNow < 15;

    /// <summary>
    /// Leaves isCut alone; Unexpected sets and clears that itself.
    /// </summary>
    void Heal() => (player.line.delay, player.line.loses, player.line.losesAnswer, player.line.refuses) = (0, null, null, null);

    void Did(string what)
    {
        var where = Sight.Where();
        steps.Add($"[{where}] {what}");
        // "Race/Dialog+LegalPopup" counts once each for Race, Dialog and LegalPopup.
        foreach (var part in where.Split('/', '+')) seen[part] = seen.GetValueOrDefault(part) + 1;
    }

    void Step()
    {
        if (random.Next(8) == 0 && wish.net != "ok") Spoil();
        // The thirteenth counted step brings the race to its end, so that random touches can't
        // keep the monkey in it for the whole session.
        if (SprintManager.instance is { isRacing: true } race && !race.finish.gameOver && ++riddenSteps > 12)
        {
            riddenSteps = 0;
            Did("rides to the finish");
            if (HasLessons)
            {
                Unpause();
                player.RideRace();
                return;
            }
            // Puts the rider 12 short of the finish; the 4 seconds of play let him cross it.
            race.racerPlayer.myRigidbody.Teleport(new(0, 0, race.finish.transform.position.Z - 12));
            player.Play(4);
            return;
        }
        // The film and the loading wait for work in the background.
        if (ScreenManager.instance?.currentScreenType is null or ScreenType.None or ScreenType.Splash or ScreenType.Loading)
            Thread.Sleep(60);
        // Rolled before the early returns but used only in the switch below, which hands 15 to 99
        // on to Touch.
        var dice = random.Next(100);
        // Jumps only from a calm state: no popup, no race, no transition. ActivateScreen passes by
        // the buttons a player would have to press.
        if (wish.age is "late" or "rich" or "poor" && random.Next(14) == 0 && !AbstractPopup.isAnyOpen && !SprintManager.instance.Exists()
            && ScreenManager.instance is { inTransition: false } screens && ScreenManager.IsInGameplayScreen())
        {
            var place = places[random.Next(places.Length)];
            Did($"goes to {place}");
            screens.ActivateScreen(place);
            player.Play(1);
            return;
        }
        if (random.Next(90) == 0)
        {
            Unexpected();
            return;
        }
        // Out of 100: 6 back, 1 enter, 3 wait, 1 hours, 4 tap anywhere, and 85 touch something.
        switch (dice)
        {
            case < 6:
                Did("back");
                player.Press(Key.Escape);
                break;
            case < 7:
                Did("enter");
                player.Press(Key.Enter);
                break;
            case < 10:
                var seconds = random.Next(4) == 0 ? 10 : random.NextSingle() * 3;
                Did($"wait {seconds:0.0}");
                var before = Sight.Popups();
                player.Play(seconds);
                // Nothing was pressed meanwhile, so a newcomer opened by itself. It is told only
                // if all former popups are still open: Dialog followed by Dialog and LegalPopup
                // counts, Dialog replaced by LegalPopup doesn't.
                var now = Sight.Popups();
                // A lost connection is told at once, and whatever waited for it then goes on. Thanks come with the answer.
                if (before.Count > 0 && now.Count > before.Count && before.All(now.Contains)
                    && !(isLineBad && now.Any(static popup => popup is ConnectionLost or AfterPurchasePopup)))
                    Tell($"popup comes over another: {string.Join("+", now.Select(static popup => popup.GetType().Name))}");
                break;
            case < 11:
                var hours = random.Next(3) == 0 ? random.Next(20, 60) : random.NextSingle() * 6;
                Did($"hours {hours:0.0}");
                player.MoveClock(TimeSpan.FromHours(hours));
                hasMovedClock = true;
                break;
            case < 15:
                var at = new Vector2(random.Next(Device.screen.width), random.Next(Device.screen.height));
                Did($"tap anywhere {at.X:0},{at.Y:0}");
                taps++;
                player.Tap(at);
                break;
            default:
                Touch(dice);
                break;
        }
        // One time in three hardly any time passes, so the next step can hit a movement or a
        // request still under way.
        player.Play(random.Next(3) == 0 ? 0.1f : random.NextSingle() * 1.5f);
    }

    /// <summary>Does what no tester would think of.</summary>
    void Unexpected()
    {
        switch (random.Next(6))
        {
            case 0:
                var days = random.Next(3, 40);
                Did($"days {days}");
                player.MoveClock(TimeSpan.FromDays(days));
                hasMovedClock = true;
                player.Play(2);
                if (random.Next(2) == 0) break;
                Did("comes back to the open game");
                // Sets the last use back by as many days as the clock went forward, as if the game
                // had lain open untouched.
                Input.usedAt -= TimeSpan.FromDays(days);
                player.Play(0.1f);
                break;
            case 1:
                Did("the window loses the focus for a while");
                Loop.Pause(true);
                player.Play(random.Next(2) == 0 ? 0.2f : 20);
                // The clock moves while the loop is paused, so the game meets the new time only on
                // waking.
                if (random.Next(3) == 0) player.MoveClock(TimeSpan.FromHours(random.Next(1, 30)));
                hasMovedClock = true;
                Loop.Pause(false);
                player.Play(1);
                break;
            case 2:
                // One of three keeps or brings back the wished size, so the window doesn't stay
                // odd for good.
                Device.screen = random.Next(3) switch { 0 => (1280, 720), 1 => (540, 960), _ => wish.size };
                Did($"the window is now {Device.screen}");
                player.Play(0.5f);
                break;
            case 3:
                Did("killed in the middle");
                player.Abandon();
                player.Start();
                GoHome("kill");
                // Code that ran until then misses its game.
                lock (log) said = log.Count;
                break;
            case 4:
                Did("closed in the middle");
                player.Restart();
                GoHome("restart");
                break;
            default:
                Did("the line is dead for a while");
                player.line.isCut = true;
                // 50 lies within the range that Step hands to Touch.
                for (var i = 0; i < 4; i++) Touch(50);
                player.Play(3);
                player.line.isCut = false;
                // Taken after the line is back, so the grace in isLineBad starts at its return and
                // not at the cut.
                isCutNow = steps.Count;
                break;
        }
    }
}
