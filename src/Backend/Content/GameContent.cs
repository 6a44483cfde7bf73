using System.Text.Json;
using System.Text.Json.Nodes;

namespace Backend;

/// <summary>
/// The game's content: a JSON file in this folder for each list of definitions, bound to the records that the game receives.
/// Comments are welcome there. Resources can be written as text (see ResourceText), roadmaps and tables by levels need only what
/// is special in them (see RoadmapFile and Curve).
/// The definitions are shared by all players; what an answer adds of a player is set anew for every answer.
/// </summary>
public sealed partial class GameContent
{
    static readonly JsonSerializerOptions readable =
        new(RecordJson.options) { Converters = { new ResourceText.One(), new ResourceText.Many() } };
    static readonly JsonDocumentOptions relaxed = new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };

    static readonly JsonObject trackStyles = ReadNode("trackStyles").AsObject();
    readonly RoadmapFile roadmapFile = new(trackStyles);
    readonly FastTeamsDef fastTeams = trackStyles["fast_teams"].Deserialize<FastTeamsDef>(readable)!;

    public GameContent()
    {
        roadmaps = [.. Folder("roadmaps").Select(file => (file: ReadNode(file).AsObject(), name: file))
            .Select(road => MakeRoadmap(road.file, FirstTrackOf(road.file), road.name))];
        superTracks = [.. roadmaps.SelectMany(roadmap => roadmap.super_tracks!)];
        eventFiles = [.. Folder("events").Select(file => ReadNode(file).AsObject())];
    }

    public GameDef game { get; } = Read<GameDef>("game");
    /// <summary>The lasting ones, a file each in the folder roadmaps. Roadmaps() also has the events of a date.</summary>
    public List<RoadmapDef> roadmaps { get; }
    public List<SuperTrackDef> superTracks { get; }
    public List<TypeDef<SkillType>> skillTypes { get; } = Read<List<TypeDef<SkillType>>>("skillTypes");
    public List<SkillDef> skills { get; } = Read<List<SkillDef>>("skills");
    public List<AchievementDef> achievements { get; } = Read<List<AchievementDef>>("achievements");
    public List<DailyChainDef> dailyChain { get; } = Read<List<DailyChainDef>>("dailyChain");
    /// <summary>Seasons follow one another in this order, and begin again. Season() gives the running one its dates.</summary>
    public List<SeasonDef> seasons { get; } = Read<List<SeasonDef>>("seasons");
    public List<SeasonRewardDef> seasonRewards { get; } = Read<List<SeasonRewardDef>>("seasonRewards");
    public List<MergeItemDef> mergeItems { get; } = Read<List<MergeItemDef>>("mergeItems");
    public List<LevelUpDef> levelUps { get; } = Curve.Rows<LevelUpDef>(ReadNode("levelUps"), readable);
    public List<TechGroupDef> techGroups { get; } = Read<List<TechGroupDef>>("techGroups");
    public List<TechTreeDef> techTree { get; } = Read<List<TechTreeDef>>("techTree");
    public List<DeliveryDef> deliveries { get; } = Read<List<DeliveryDef>>("deliveries");
    /// <summary>The chains follow one another in this order, and begin again. LegendaryChain() gives the running one its dates.</summary>
    public List<LegendaryChainDef> legendaryChains { get; } = Read<List<LegendaryChainDef>>("legendaryChains");
    public List<CvcBoosterDef> cvcBoosters { get; } = Read<List<CvcBoosterDef>>("cvcBoosters");
    public List<ClubUpgradeDef> clubUpgrades { get; } = Curve.Rows<ClubUpgradeDef>(ReadNode("clubUpgrades"), readable);
    public List<ClubBenefitDef> clubBenefits { get; } = Read<List<ClubBenefitDef>>("clubBenefits");
    public List<UpgradeTypedDef> upgrades { get; } = Curve.Rows<UpgradeTypedDef>(ReadNode("upgrades"), readable);
    /// <summary>Trades() also says until when they and their boosts last.</summary>
    public List<TradeDef> trades { get; } = ReadTrades();
    /// <summary>What the daily quests are drawn from: objective, text, the progress at player level 1, the rewards.</summary>
    public List<QuestDb> dailyQuests { get; } = Read<List<QuestDb>>("dailyQuests");
    public List<QuestForPlayerLevelDef> levelQuests { get; } = Read<List<QuestForPlayerLevelDef>>("levelQuests");
    /// <summary>Rewards in the inbox of every new player; their ids are made anew.</summary>
    public List<InboxRewardDb> welcomeRewards { get; } = Read<List<InboxRewardDb>>("welcomeRewards");
    public Dictionary<string, InboxRewardDb> redeemCodes { get; } = Read<Dictionary<string, InboxRewardDb>>("redeemCodes");
    public List<MomentDef> moments { get; } = Read<List<MomentDef>>("moments");
    /// <summary>Riders' names by nationality.</summary>
    public List<CyclistNamesListDef> names { get; } = Read<List<CyclistNamesListDef>>("names");
    /// <summary>The team that a new player begins with.</summary>
    public StartDef start { get; } = Read<StartDef>("start");
    /// <summary>Letters, news and banners.</summary>
    public MessagesDef messages { get; } = Read<MessagesDef>("messages");
    /// <summary>What the other players are called, and what they write.</summary>
    public OthersDef others { get; } = Read<OthersDef>("others");

    /// <summary>Riders' faces that have a woman's name.</summary>
    public static readonly HashSet<int> womensFaces = [0, 3, 6, 8, 12, 17, 19, 21, 23, 26, 28, 32, 34, 36, 38, 45, 46];

    /// <summary>A name that fits the rider's face.</summary>
    public string RiderName(CyclistDb rider, Random random)
    {
        var list = NamesOf(rider.country) ?? NamesOf(CyclistNames.FALLBACK_COUNTRY)!;
        var first = FirstNames(list, rider.face_composition is [var face, ..] ? face : 0);
        return $"{first[random.Next(first.Count)]} {list.lastNames[random.Next(list.lastNames.Count)]}";
    }

    CyclistNamesListDef? NamesOf(string country) => names.Find(list => list.nationality == country);

    public static List<string> FirstNames(CyclistNamesListDef list, int face)
    {
        var half = list.firstNames.Count / 2;
        return womensFaces.Contains(face) ? list.firstNames[half..] : list.firstNames[..half];
    }

    static int FirstTrackOf(JsonObject road) => (int)road.Cut("first_track_id")!;

    RoadmapDef MakeRoadmap(JsonObject road, int firstTrack, string name) =>
        Explain(name, () => roadmapFile.Make(road, firstTrack, readable));

    /// <summary>The file has the shop's categories, each with its trades.</summary>
    static List<TradeDef> ReadTrades()
    {
        List<TradeDef> trades = [];
        foreach (var entry in Read<List<ShelfDef>>("trades"))
            foreach (var trade in entry.trades)
            {
                trade.category = entry.category;
                trades.Add(trade);
            }
        return trades;
    }

    static T Read<T>(string name) => Explain(name, () => ReadNode(name).Deserialize<T>(readable)!);

    static IEnumerable<string> Folder(string folder) =>
        typeof(GameContent).Assembly.GetManifestResourceNames()
            .Where(name => name.Replace('\\', '/').StartsWith($"Content/{folder}/", StringComparison.Ordinal))
            .Order(StringComparer.Ordinal).Select(name => name["Content/".Length..^".json".Length]);

    static JsonNode ReadNode(string name)
    {
        using var file = typeof(GameContent).Assembly.GetManifestResourceStream($"Content/{name}.json")
            ?? throw new FileNotFoundException($"{name}.json is missing");
        return Explain(name, () => JsonNode.Parse(file, documentOptions: relaxed)!);
    }

    /// <summary>A mistake in the content names its file.</summary>
    static T Explain<T>(string name, Func<T> read)
    {
        try
        {
            return read();
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or NullReferenceException or FormatException)
        {
            throw new JsonException($"{name}.json: {error.Message}", error);
        }
    }
}

/// <summary>How the rivals of a race ride. Whoever has no time to tire keeps his speed to the line.</summary>
public class RivalDef
{
    public float? enemy_ahead_sprint_speed, enemy_ahead_start_time, enemy_ahead_wornout_time, enemy_behind_start_time,
        enemy_behind_wornout_time;
    public float enemy_behind_sprint_speed;
    /// <summary>How many times as fast he rides against a fast team, where that isn't what all do.</summary>
    public float? faster;

    public void Ride(SprintTrackDef race)
    {
        (race.enemy_ahead_sprint_speed, race.enemy_ahead_start_time, race.enemy_ahead_wornout_time) =
            (enemy_ahead_sprint_speed, enemy_ahead_start_time, enemy_ahead_wornout_time);
        (race.enemy_behind_sprint_speed, race.enemy_behind_start_time, race.enemy_behind_wornout_time) =
            (enemy_behind_sprint_speed, enemy_behind_start_time, enemy_behind_wornout_time);
    }
}

/// <summary>From which balance on a team is fast, and how many times as fast its rivals ride.</summary>
public record FastTeamsDef(float balance, float rivals);

/// <summary>What a new player has.</summary>
public class StartDef
{
    public UserDb user = new();
    public List<CyclistDb> cyclists = [];
}

/// <summary>A trade, and when it is on offer: always, or on some days again and again.</summary>
public class OfferDef : TradeDef
{
    public OfferDays? days;
}

/// <summary>Counted from a Monday: "every": 7, "from": 5, "last": 2 is each weekend.</summary>
public record OfferDays(int every, int from, int last)
{
    /// <summary>The end of the days that run at this moment; between them, the end of the last ones.</summary>
    public DateTime End(DateTime monday, DateTime now) =>
        monday.AddDays(Math.Floor(((now - monday).TotalDays - from) / every) * every + from + last);
}

/// <summary>A category of the shop with what lies in it.</summary>
public class ShelfDef
{
    public ShopCategory category = new();
    public List<OfferDef> trades = [];
}
