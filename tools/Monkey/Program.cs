using Journeys;

// Plays the whole game at random, without a window: taps, hammers, drags, types, waits, moves the clock, resizes, cuts the line
// and kills the game.
// dotnet run --project tools/Monkey -- 1 50                    plays the seeds 1 to 50, and tells what must never happen
//     --steps 400  --minutes 10  --to FOLDER                   how long, and where findings, steps and pictures are written
//     --as new,3,12,20,late,rich,poor  --line ok,late,lossy,awful,strict which players (a number: so many tracks won), and their lines
// dotnet run --project tools/Monkey -- play late "open Shop; tap menu; tap Upgrade camp; texts; state gold; restart"
//     plays written steps, the shortest way to a fault: all of them stand in Script.cs. --size 1280x720
//     "calm" is "late" without achievements
// Work in the background takes real time while frames fly, so a seed rarely plays the same twice: take the steps from the findings.

Environment.SetEnvironmentVariable("TARNWHEEL_DATA", Scratch.NewFolder());
if (args[0] == "play")
{
    Script.Play(args[1], args[2], [.. Option("--size", "1080x1920").Split('x').Select(int.Parse)]);
    return;
}
var (first, last) = (int.Parse(args[0]), int.Parse(args[1]));
var end = DateTime.Now.AddMinutes(int.Parse(Option("--minutes", "1000")));
var folder = Directory.CreateDirectory(Option("--to", "pictures/monkey")).FullName;
string[] ages = Option("--as", "late,rich,12,new,20,3").Split(','), lines = Option("--line", "ok,ok,late,ok,lossy").Split(','),
    languages = ["en", "en", "de", "fr", "es", "it"];
(int, int)[] sizes = [(1080, 1920), (540, 960), (1080, 1920), (1280, 720), (800, 1280)];
TaskScheduler.UnobservedTaskException += static (_, e) => Engine.Log.Error($"unobserved: {e.Exception}");

for (var seed = first; seed <= last && DateTime.Now < end; seed++)
{
    var wish = new Wish(seed, ages[seed % ages.Length], languages[seed / 2 % languages.Length], sizes[seed % sizes.Length],
        lines[seed / 3 % lines.Length], int.Parse(Option("--steps", "400")), folder);
    new Monkey(wish).Play();
    File.WriteAllLines(Path.Combine(folder, "seen.txt"),
        Monkey.seen.OrderByDescending(static place => place.Value).Select(static place => $"{place.Value} {place.Key}"));
    Console.WriteLine(
        $"{DateTime.Now:HH:mm:ss} {wish}: taps so far {Monkey.taps}, findings {Monkey.findings}, longest way home {Monkey.longestWay}");
}

string Option(string name, string otherwise) => Array.IndexOf(args, name) is >= 0 and var at ? args[at + 1] : otherwise;
