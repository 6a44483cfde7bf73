// Plays the content with a simple strategy, and prints how fast it goes and what each part of the game is worth.
// dotnet run --project tools/Balance [-c Release] [-- days=60 minutes=30 sittings=2 seed=1 without=club,contests]
// "store=free" takes what the store sells, as nobody is charged there.
// "without" names what the player leaves alone, as the last table calls it: the difference shows what it is worth.
// Power tells it best: with six seeds each, some 200 more on day 60 are no luck.
// "quick wins" can be left alone too.
// "file=save.db" keeps his save, and tells how long the server took for each operation on the last day.
using Balance;

var options = args.Select(arg => arg.Split('=', 2)).ToDictionary(pair => pair[0], pair => pair[^1]);
int Option(string name, int usual) => options.TryGetValue(name, out var text) ? int.Parse(text) : usual;

var (days, minutes, sittings) = (Option("days", 60), Option("minutes", 30), Option("sittings", 2));
var manager = new Manager(Option("seed", 1),
    [.. options.GetValueOrDefault("without", "").Split(','), options.ContainsKey("store") ? "" : "store"],
    options.GetValueOrDefault("file"));
var report = new Report(manager);

Console.WriteLine("The first evening");
manager.happened += report.Tell;
manager.Play(TimeSpan.FromMinutes(Math.Min(60, 2 * minutes)));
manager.happened -= report.Tell;

report.Head();
report.Line(1);
for (var day = 2; day <= days; day++)
{
    manager.answerTimes.Clear();
    for (var sitting = 0; sitting < sittings; sitting++)
    {
        manager.SleepUntil(day, hour: sittings == 1 ? 19 : 8 + 11 * sitting / (sittings - 1));
        manager.Play(TimeSpan.FromMinutes((double)minutes / sittings));
    }
    report.Line(day);
}
report.Summary();
if (options.ContainsKey("file")) report.Times();
