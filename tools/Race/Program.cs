using System.Globalization;
using Backend;
using Engine;
using Game;
using Game.Tests;
using GameCoreEngine;

// Opens a race at once, without a login: to try out how it plays and looks. It begins again when it is over.
// dotnet run --project tools/Race [-- TRACK]              play the track with this id, by yourself
//   --scene CoastRoad    in another country               --power 0.5    the team's balance against the track
//   --riders 1           a team of one                    --pilot        the computer rides
//   --camera 0           filmed in this way
//   --film FOLDER        rides a whole race by itself, as fast as it can be drawn, and saves pictures of it
//   --every 1 --from 0 --until 60 --width 540             their seconds and size
//   --skill casual       who rides there: skilled, average, casual or idle      high    as a graphics card draws it
// dotnet run --project tools/Race -c Release -- judge 24 5 11:enemy_behind_start_time=-0.6,enemy_behind_sprint_speed=0.95
//   rides 24 races for each of four pilots and six teams on these tracks, undrawn, and prints how close they are;
//   a track can get other numbers to try them out

if (args is ["judge", _, ..])
{
    Judge();
    return;
}
var track = args.Length > 0 && int.TryParse(args[0], out var id) ? id : 5;
var content = new GameContent();
var def = content.Race(content.roadmaps.SelectMany(road => road.sprint_tracks!).First(each => each.id == track), DateTime.UtcNow,
    Number("--power", 0.5f));
def.camera_type = (int)Number("--camera", def.camera_type);
var folder = Option("--film");
var pilot = Option("--skill") switch { "casual" => Pilot.Casual, "average" => Pilot.Average, "idle" => Pilot.Idle, _ => Pilot.Skilled };
if (folder == null && !args.Contains("--pilot")) pilot = Pilot.Idle;

Registry.Add(typeof(SprintManager).Assembly);
RuntimeStorage.SetValue(RaceKeys.Track, new SprintTrack(def, null, null, null));
RuntimeStorage.SetValue(RaceKeys.MinPower, def.min_power);
RuntimeStorage.SetValue(RaceKeys.TeamPower, def.min_power + (int)(Number("--power", 0.5f) * (def.power - def.min_power)));
RuntimeStorage.SetValue(RaceKeys.Cyclists, Enumerable.Range(0, (int)Number("--riders", 3)).Select(_ => new Cyclist(new())).ToList());

Window.Open("Race");
if (args.Contains("high")) WorldQuality.current = WorldQuality.High;
if (folder == null)
{
    Stage.ShowInWindow();
    var holder = new SceneObject("Attempt");
    holder.Attach(new Attempt(Start, pilot));
    Scenes.persistent.Add(holder);
    Window.Run();
}
else new Film(folder, pilot, Number("--every", 1), Number("--from", 0), Number("--until", 60), (int)Number("--width", 540)).Shoot(Start);

void Start() => Scenes.Load(Option("--scene") ?? (def.engine_scene_name is { } own && Scenes.Exists(own) ? own : "Level1"));

void Judge()
{
    CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
    MainThread.Take();
    Registry.Add(typeof(SprintManager).Assembly);
    var content = new GameContent();
    // The slipstream is as wide as they say.
    _ = new Defs(content.game, [], [], [], null!, [], [], [], [], [], [], null!, [], [], [], []);
    var judge = new Judge(content, int.Parse(args[1]));
    global::Judge.Head();
    foreach (var wish in args.Skip(2).TakeWhile(each => !each.StartsWith('-')))
    {
        var (id, changes) = (wish.Split(':')[0], wish.Split(':').ElementAtOrDefault(1));
        var def = content.Roadmaps(new(2026, 3, 2)).SelectMany(road => road.sprint_tracks!).First(each => each.id == int.Parse(id));
        judge.Print($"{def.label} {changes}", def,
            Option("--scene") ?? (Scenes.Exists(def.engine_scene_name) ? def.engine_scene_name : "Level1"), race =>
            {
                foreach (var change in changes?.Split(',') ?? []) Change(race, change.Split('=')[0], change.Split('=')[1]);
            });
    }
}

static void Change(SprintTrackDef race, string name, string value)
{
    var field = typeof(SprintTrackDef).GetField(name) ?? throw new ArgumentException($"A track has no {name}");
    field.SetValue(race,
        value is "null" ? null : Convert.ChangeType(value, Nullable.GetUnderlyingType(field.FieldType) ?? field.FieldType));
}

string? Option(string option) => Array.IndexOf(args, option) is >= 0 and var at && at + 1 < args.Length ? args[at + 1] : null;

float Number(string option, float usual) => Option(option) is { } text ? float.Parse(text, CultureInfo.InvariantCulture) : usual;
