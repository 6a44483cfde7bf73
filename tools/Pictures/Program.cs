using System.Diagnostics;
using System.Reflection;
using Engine;

// Pictures any template or scene without a window, as it looks after some seconds of play.
// dotnet run --project tools/Pictures                          the names of all
// dotnet run --project tools/Pictures -- NAME [--width 1080] [--height 1920] [--after 1] [--to FILE]

Registry.Add(Assembly.GetExecutingAssembly());
Registry.Add(Assembly.Load("Game"));

if (args.Length == 0)
{
    foreach (var known in Registry.templateKeys.Concat(Registry.sceneNames).Concat(WorldPictures.names).Order()) Console.WriteLine(known);
    return 0;
}

var name = args[0];
var width = int.Parse(Option("--width") ?? "1080");
var height = int.Parse(Option("--height") ?? $"{width * 16 / 9}");
var file = Option("--to") ?? $"{name.Replace('/', '-')}-{width}.png";

if (WorldPictures.Draw(name, width, file, low: args.Contains("low"))) return 0;

Device.screen = (width, height);
if (!Show(name)) return 1;
var seconds = float.Parse(Option("--after") ?? "1");
for (var passed = 0f; passed <= seconds; passed += 1 / 60f) Loop.Frame(1 / 60f);

using var canvas = CanvasSurface.InMemory(width, height);
var clock = Stopwatch.StartNew();
Stage.DrawFrame(canvas);
var first = clock.Elapsed.TotalMilliseconds;
clock.Restart();
Stage.DrawFrame(canvas);
Console.WriteLine($"{file}: drawn in {first:0} ms, then in {clock.Elapsed.TotalMilliseconds:0.0} ms");
canvas.SavePng(file);
return 0;

string? Option(string option) => Array.IndexOf(args, option) is >= 0 and var at && at + 1 < args.Length ? args[at + 1] : null;

static bool Show(string name)
{
    if (Scenes.Exists(name))
    {
        Scenes.Load(name);
        return true;
    }
    var root = new SceneObject("Picture", isInterface: true);
    root.Attach(new Canvas());
    Scenes.active.Add(root);
    return Address.Instantiate(name, root) != null;
}
