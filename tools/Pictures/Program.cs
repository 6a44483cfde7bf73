using System.Globalization;
using System.IO.Enumeration;
using System.Reflection;
using Engine;
using Localization;

// Pictures any template or scene without a window, as it looks after some seconds of play.
// dotnet run --project tools/Pictures                              the names of all
// dotnet run --project tools/Pictures -- NAME [--width 1080] [--height 1920] [--after 1] [--language de] [--to FILE] [--beside PICTURE]
// dotnet run --project tools/Pictures -- play bonus1               opens the game right there: see PlayNow
// dotnet run --project tools/Pictures -- road 1 [--won 8] [chosen]  a road, and how long it takes to open and to scroll
// dotnet run --project tools/Pictures -- screen Gym --to a.png       a screen or popup of the real game, with a player's data
//     --as new             on his first day, not after some months. Or the file of a saved game, such as tools/Balance writes
//     --with rider=2     what its Open or Show takes: see Door
//     --tap "Improve skills"  before the picture, as often as needed    window             with the 3D world, slower
//     screen Race window --after 40        a race, ridden by the computer                 --with track=5       its number on the first road
//     --in de  --size 1280x720  --after 2  --beside PICTURE             covered            also tells which texts something lies over
//                                                                  small              ... and which have fewer than 11 pixels
//                                                                  faults             ... and which are cut or over each other
//                                                                  gates              what isn't open for him yet is closed
// dotnet run --project tools/Pictures -- screens "Popups/*" --in de  all that match as "screen" shows them, eight on a sheet
// dotnet run --project tools/Pictures -- popups "Popups/*" --in de   quicker: in one game; "Screens/*" too. Tells what is hard to read
// dotnet run --project tools/Pictures -- show NAME                 opens the template or scene in a window
// dotnet run --project tools/Pictures -- icon                       draws the program's icon anew, into src/Tarnwheel
// dotnet run --project tools/Pictures -- "Popups/*" [--to FILE]    all that match, small, on one sheet

// What a picture's player does is no part of anybody's saved game.
Environment.SetEnvironmentVariable("TARNWHEEL_DATA", Scratch.NewFolder());
Registry.Add(Assembly.GetExecutingAssembly());
Registry.Add(Assembly.Load("Game"));
var known = Registry.templateKeys.Concat(Registry.sceneNames).Order().ToArray();

if (args.Length == 0)
{
    foreach (var each in known.Concat(WorldPictures.names)) Console.WriteLine(each);
    return 0;
}

var name = args[0];
var isSheet = name.Contains('*');
var size = Option("--size")?.Split('x');
var width = int.Parse(size?[0] ?? Option("--width") ?? (isSheet ? "360" : name is "screen" or "popups" ? "540" : "1080"));
var height = int.Parse(size?[1] ?? Option("--height") ?? $"{width * 16 / 9}");
var seconds = float.Parse(Option("--after") ?? "1", CultureInfo.InvariantCulture);
var file = Option("--to") ?? $"{name.Replace('/', '-').Replace("*", "all")}-{width}.png";

if ((Option("--in") ?? Option("--language")) is { } language) Localizer.SetLanguage(EmbeddedLanguages.Get(language));

if (name == "icon") return AppIcon.Write("src/Tarnwheel");
if (name == "play") return PlayNow.Run(args.ElementAtOrDefault(1) ?? "");
if (name == "road") return RoadPicture.Take(args[1], int.Parse(Option("--won") ?? "0"), args.Contains("chosen"), width, height, file);
if (name == "screens") return AllScreens.Take([.. known.Where(key => FileSystemName.MatchesSimpleExpression(args[1], key))], args[2..],
    Option("--to") ?? "screens");
if (name == "popups")
{
    var folder = Option("--to") ?? "popups";
    AllScreens.Save(folder, take =>
        Picture("Roadmap").TakePopups(AllPopups.Examples(known.Where(key => FileSystemName.MatchesSimpleExpression(args[1], key))
            // Whoever signs in has left everything else.
            .OrderBy(static key => key is "Screens/LoginScreen" or "Screens/UsernameScreen" or "Screens/SplashScreen"
                or "Screens/LoadingScreen" or "Screens/ForcedUpdateScreen")), take));
    return 0;
}
if (name == "show") return ShowNow.Run(args.ElementAtOrDefault(1) ?? "");

if (WorldPictures.Draw(name, width, file, low: args.Contains("low"))) return 0;

if (name == "screen") file = Option("--to") ?? $"{args[1].Replace('/', '-')}-{width}.png";
var names = isSheet ? known.Where(key => FileSystemName.MatchesSimpleExpression(name, key)).ToArray() : [name];
var shots = name == "screen" ? [(args[1], Picture(args[1]).Take())]
    : names.Select(key => (key, Shot.Take(key, width, height, seconds))).ToList();
if (Option("--beside") is { } picture) shots.Add((picture, Shot.Load(picture, width)));
if (shots.Count == 1) Shot.Save(shots[0].Item2, file);
else Shot.SaveSheet(shots, file);
Console.WriteLine(file);
return 0;

string? Option(string option) => Options(option).FirstOrDefault();
List<string> Options(string option) => [.. args.Zip(args.Skip(1)).Where(pair => pair.First == option).Select(static pair => pair.Second)];

ScreenPicture Picture(string screen) => new()
{
    name = screen, width = width, height = height, seconds = seconds,
    player = Option("--as"),
    isInWindow = args.Contains("window"),
    isLesson = args.Contains("lesson"),
    tellsCovered = args.Contains("covered"),
    tellsSmall = args.Contains("small"),
    tellsFaults = args.Contains("faults"),
    hasGates = args.Contains("gates"),
    with = Options("--with").Select(static pair => pair.Split('=', 2)).ToDictionary(static pair => pair[0], static pair => pair[1]),
    taps = Options("--tap"),
};
