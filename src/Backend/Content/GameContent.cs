using System.Text.Json;

namespace Backend;

/// <summary>
/// The game's content: a JSON file in this folder for each list of definitions, bound to the records that the game receives.
/// The definitions are shared by all players; what an answer adds of a player is set anew for every answer.
/// </summary>
public sealed partial class GameContent
{
    static readonly JsonSerializerOptions readable = new(RecordJson.options)
    {
        AllowTrailingCommas = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
    };

    public GameDef game { get; } = Read<GameDef>("game");
    /// <summary>One file each, in the folder roadmaps.</summary>
    public List<RoadmapDef> roadmaps { get; } = ReadFolder<RoadmapDef>("roadmaps");
    public List<SuperTrackDef> superTracks { get; } = Read<List<SuperTrackDef>>("superTracks");
    public List<TypeDef<SkillType>> skillTypes { get; } = Read<List<TypeDef<SkillType>>>("skillTypes");
    public List<SkillDef> skills { get; } = Read<List<SkillDef>>("skills");
    public List<AchievementDef> achievements { get; } = Read<List<AchievementDef>>("achievements");
    public List<DailyChainDef> dailyChain { get; } = Read<List<DailyChainDef>>("dailyChain");
    /// <summary>Seasons follow one another in this order, and begin again. Season() gives the running one its dates.</summary>
    public List<SeasonDef> seasons { get; } = Read<List<SeasonDef>>("seasons");
    public List<SeasonRewardDef> seasonRewards { get; } = Read<List<SeasonRewardDef>>("seasonRewards");
    public List<MergeItemDef> mergeItems { get; } = Read<List<MergeItemDef>>("mergeItems");
    public List<LevelUpDef> levelUps { get; } = Read<List<LevelUpDef>>("levelUps");
    public List<TechGroupDef> techGroups { get; } = Read<List<TechGroupDef>>("techGroups");
    public List<TechTreeDef> techTree { get; } = Read<List<TechTreeDef>>("techTree");
    public List<DeliveryDef> deliveries { get; } = Read<List<DeliveryDef>>("deliveries");
    /// <summary>LegendaryChain() gives it its dates.</summary>
    public LegendaryChainDef legendaryChain { get; } = Read<LegendaryChainDef>("legendaryChain");
    public List<CvcBoosterDef> cvcBoosters { get; } = Read<List<CvcBoosterDef>>("cvcBoosters");
    public List<ClubUpgradeDef> clubUpgrades { get; } = Read<List<ClubUpgradeDef>>("clubUpgrades");
    public List<ClubBenefitDef> clubBenefits { get; } = Read<List<ClubBenefitDef>>("clubBenefits");
    public List<UpgradeTypedDef> upgrades { get; } = Read<List<UpgradeTypedDef>>("upgrades");
    public List<TradeDef> trades { get; } = Read<List<TradeDef>>("trades");
    /// <summary>What the daily quests are drawn from: objective, text, the progress at player level 1, the rewards.</summary>
    public List<QuestDb> dailyQuests { get; } = Read<List<QuestDb>>("dailyQuests");
    public List<QuestForPlayerLevelDef> levelQuests { get; } = Read<List<QuestForPlayerLevelDef>>("levelQuests");
    /// <summary>Rewards in the inbox of every new player; their ids are made anew.</summary>
    public List<InboxRewardDb> welcomeRewards { get; } = Read<List<InboxRewardDb>>("welcomeRewards");
    public Dictionary<string, InboxRewardDb> redeemCodes { get; } = Read<Dictionary<string, InboxRewardDb>>("redeemCodes");
    /// <summary>Riders' names by nationality.</summary>
    public List<CyclistNamesListDef> names { get; } = Read<List<CyclistNamesListDef>>("names");
    /// <summary>The team that a new player begins with.</summary>
    public StartDef start { get; } = Read<StartDef>("start");

    public string RiderName(string country, Random random)
    {
        var list = names.Find(list => list.nationality == country) ?? names[^1];
        return $"{list.firstNames[random.Next(list.firstNames.Count)]} {list.lastNames[random.Next(list.lastNames.Count)]}";
    }

    static T Read<T>(string name) => ReadFile<T>($"Content/{name}.json");

    static List<T> ReadFolder<T>(string folder) =>
    [
        .. typeof(GameContent).Assembly.GetManifestResourceNames()
            .Where(name => name.StartsWith($"Content/{folder}/", StringComparison.Ordinal)).Order(StringComparer.Ordinal)
            .Select(ReadFile<T>),
    ];

    static T ReadFile<T>(string resource)
    {
        using var file = typeof(GameContent).Assembly.GetManifestResourceStream(resource)
            ?? throw new FileNotFoundException($"{resource} is missing");
        try
        {
            return JsonSerializer.Deserialize<T>(file, readable)!;
        }
        catch (JsonException error)
        {
            throw new JsonException($"{resource}: {error.Message}", error);
        }
    }
}

/// <summary>What a new player has.</summary>
public class StartDef
{
    public UserDb user = new();
    public List<CyclistDb> cyclists = [];
}
