using System.Globalization;
using System.Numerics;

namespace Journeys;

/// <summary>Plays what is written, one step after the other, and tells what comes of it: for the shortest way to a fault.</summary>
sealed class Script
{
    readonly GamePlayer player;
    SortedDictionary<string, string> before;
    Vector2 marked;

    Script(GamePlayer player)
    {
        this.player = player;
        before = Snapshot.Take();
    }

    public static void Play(string age, string steps, int[] size)
    {
        Log.written += static (level, text) => { if (level != LogLevel.Info) Tell($"{level}: {text[..Math.Min(1500, text.Length)]}"); };
        using var player = Monkey.Bring(new(1, age, "en", (size[0], size[1]), "ok", 0, "."));
        player.WaitForHome();
        var script = new Script(player);
        foreach (var step in steps.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            try
            {
                script.Do(step);
            }
            catch (Exception error)
            {
                Console.WriteLine($"{step} FAILED: {error.Message}");
                return;
            }
            Console.WriteLine($"{step}  -> {Sight.Where()}");
        }
    }

    void Do(string step)
    {
        var (what, rest) = step.Split(' ', 2) is [var first, var second] ? (first, second) : (step, "");
        switch (what)
        {
            // With a text or a thing's name: waits for it; only if it is there now; twice at once; as
            // soon as it can be reached, wherever it moves.
            case "tap": player.Tap(rest); player.Play(0.7f); break;
            case "try": if (player.TryTap(rest)) player.Play(0.7f); else Tell("not there"); break;
            case "twice": player.Tap(rest); player.TryTap(rest); player.Play(0.7f); break;
            case "fast": player.Until(() => Eyes.TryReach(rest, out _)); player.TryTap(rest); break;
            // Remembers where it is, and hammers there so many times, whatever comes.
            case "mark": marked = Eyes.PlaceOf(player.Find(rest)!); break;
            case "hit":
                for (var i = 0; i < Number(); i++) { player.Tap(marked); if (i % 2 == 0) player.Play(0.1f); }
                player.Play(0.5f);
                break;
            case "at":
                var at = rest.Split(',').Select(float.Parse).ToArray();
                player.Tap(new Vector2(at[0], at[1]));
                player.Play(0.7f);
                break;
            case "drag": player.Drag(rest.Split(" to ")[0], rest.Split(" to ")[1]); player.Play(0.7f); break;
            case "wheel":
                Input.Add(new(InputKind.Wheel, new(Device.screen.width / 2f, Device.screen.height / 3f), wheel: Number()));
                player.Play(0.7f);
                break;
            case "type": player.Type(rest); break;
            case "erase": for (var i = 0; i < Number(); i++) player.Press(Key.Backspace); break;
            case "key": player.Press(Enum.Parse<Key>(rest)); break;
            case "back": player.Press(Key.Escape); player.Play(1.2f); break;

            // Time, in seconds (what works in the background gets real time, too), hours and days.
            case "wait": for (var left = Number(); left > 0; left -= 0.1f) { player.Play(0.1f); Thread.Sleep(10); } break;
            case "hours": player.MoveClock(TimeSpan.FromHours(Number())); break;
            case "days": player.MoveClock(TimeSpan.FromDays(Number())); break;

            case "open": player.Open(Enum.Parse<ScreenType>(rest)); player.Play(0.7f); break;
            case "offer": ShopScreen.Open(GameCore.instance.trades.Single(trade => trade.id_trade == (int)Number())); player.Play(3); break;
            case "bonus": RideBonusSprint(); break;
            case "xp": GainExperience((int)Number()); break;
            case "join":
                if (player.Finish(ServerApi.instance!.GetRecommendedClubs("NLD")) is [var club, ..])
                    player.Finish(ServerApi.instance!.JoinClub(club.id));
                Restart();
                break;
            case "restart": Restart(); break;
            // As after a long time in the background.
            case "anew": GameStart.BeginAnew().Forget(); player.Play(2); break;
            case "kill": player.Abandon(); player.Start(); player.WaitForHome(); break;

            // The line: seconds until each answer, and a part of the next request that gets lost, or whose answer does.
            case "late": player.line.delay = Number(); break;
            case "lose": player.line.loseRequest = rest; break;
            case "loseanswer": player.line.loseAnswer = rest; break;
            // The server says no to whatever has this text in its request, until "refuse" stands alone.
            case "refuse": player.line.refuses = rest.Length == 0 ? null : request => request.Contains(rest); break;

            // What he sees and has. "compare" tells what has changed since "keep".
            case "texts": Tell(string.Join(" | ", Eyes.Texts())); break;
            // Only those of the popup that lies on top or, without one, of the screen.
            case "front":
                var front = Sight.Popups().LastOrDefault()?.sceneObject ?? ScreenManager.instance?.currentScreen?.sceneObject;
                var texts = front?.FindAll<Label>().Where(Eyes.IsVisible).Select(static label => label.text.Replace('\n', ' ')) ?? [];
                Tell(string.Join(" | ", texts.Where(static text => text.Length > 0)));
                break;
            case "things": Tell(string.Join(" | ", Sight.Reachable().Select(static thing => Sight.NameOf(thing.what)))); break;
            case "picture": Tell(player.TakePicture(rest)); break;
            case "asked": foreach (var request in player.line.requests.TakeLast((int)Number())) Tell(request); break;
            case "state":
                foreach (var line in Snapshot.Take().Where(line => line.Key.Contains(rest))) Tell($"{line.Key} = {line.Value}");
                break;
            case "check": foreach (var wrong in Snapshot.Impossible()) Tell($"impossible: {wrong}"); break;
            case "keep": before = Snapshot.Take(); break;
            case "compare": foreach (var change in Snapshot.Differences(before, Snapshot.Take())) Tell(change); break;
            // His folder, to be opened in the real window by TARNWHEEL_DATA.
            case "save": player.Close(); Copy(player.folder, rest); player.Start(); player.WaitForHome(); break;
            default: throw new ArgumentException("unknown step");
        }

        float Number() => float.Parse(rest, CultureInfo.InvariantCulture);
    }

    static void Tell(string what) => Console.WriteLine($"    {what}");

    static void Copy(string folder, string to)
    {
        foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(to, Path.GetRelativePath(folder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy, overwrite: true);
        }
    }

    void Restart()
    {
        player.Restart();
        player.WaitForHome();
    }

    /// <summary>Through three gates, as far as its result.</summary>
    void RideBonusSprint()
    {
        player.Finish(RaceStarter.StartBonusMinigame(0, 901));
        player.WaitForRace();
        player.Play(1);
        var (rider, finish) = (SprintManager.instance!.racerPlayer, SprintManager.instance.finish);
        foreach (var gate in Scenes.active.FindAll<Gate>().Take(3))
        {
            rider.myRigidbody.Teleport(new(gate.transform.position.X + 1.75f, 0, gate.transform.position.Z - 2));
            player.Play(2);
        }
        rider.myRigidbody.Teleport(new(0, 0, finish.transform.position.Z - 10));
        player.WaitFor<ResultPanelBonusMinigame>(90);
        player.Play(2);
    }

    static void GainExperience(int amount)
    {
        Transaction Gain() => new([(ResourceType.experience, amount)]);
        ResourcesHandler.SendToServer(Gain(), "reward_merge").Forget();
        PlayerResources.Apply(Gain());
    }
}
