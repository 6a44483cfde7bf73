// Plays the content with a simple strategy, and prints how fast it goes.
// dotnet run --project tools/Balance [-c Release] [-- DAYS [SEED]]: 30 minutes a day, 60 days unless said otherwise
using Balance;

var days = args.Length > 0 ? int.Parse(args[0]) : 60;
var manager = new Manager(seed: args.Length > 1 ? int.Parse(args[1]) : 1);
var report = new Report(manager);

Console.WriteLine("The first hour");
manager.happened += report.Tell;
manager.Play(TimeSpan.FromMinutes(60));
manager.happened -= report.Tell;

report.Head();
report.Line(1);
for (var day = 2; day <= days; day++)
{
    manager.SleepUntil(day, hour: 8);
    manager.Play(TimeSpan.FromMinutes(15));
    manager.SleepUntil(day, hour: 19);
    manager.Play(TimeSpan.FromMinutes(15));
    report.Line(day);
}
report.Summary();
