/*
 * Keeps the definitions of the session in static properties that the rest of the model reads
 * directly. Create turns the server's reply into lists and dictionaries and calls the constructor,
 * which derives further lookups, replaces the static values, sets instance and raises initialized
 * last. Creating a second Defs therefore changes what all readers see. The season and the banners
 * can also be exchanged later on their own.
 */
namespace GameCoreEngine;

/// <summary>The definitions of the session. A new session builds them anew; whoever reads them earlier waits for initialized.</summary>
public class Defs
{
    /// <summary>
    /// Raised again for each new Defs, so a handler that stays subscribed runs once per session.
    /// Whoever subscribes after the raise isn't called and should check isInitialized first.
    /// </summary>
    public static event Action? initialized;

    /// <summary>
    /// Null until the first construction, although the type doesn't say so; the same holds for the
    /// reference properties below.
    /// </summary>
    public static Defs instance { get; private set; }
    public static bool isInitialized => instance != null;

    public static GameDef game { get; private set; }
    public static List<DailyChainDef> dailyChains { get; private set; }
    public static Dictionary<SkillType, TypeDef<SkillType>> skillTypes { get; private set; }
    public static Dictionary<SkillType, SkillDef> skills { get; private set; }
    public static SeasonDef currentSeason { get; private set; }
    public static List<SeasonRewardDef> seasonRewards { get; private set; }
    public static List<LevelUpDef> levelUps { get; private set; }
    /// <summary>The families of merge items, by what they pay out.</summary>
    public static Dictionary<ResourceType, MergeItemDef> mergeItems { get; private set; }
    public static List<TechTreeDef> techTrees { get; private set; }
    /// <summary>
    /// Built from techTrees in the constructor, so the two must be replaced together.
    /// </summary>
    public static Dictionary<int, TechTreeDef> techTreeDictionary { get; private set; }
    public static Dictionary<TechGroupType, TechGroupDef> techGroups { get; private set; }
    public static List<DeliveryDef> deliveries { get; private set; }
    public static LegendaryChainDef currentLegendaryChain { get; private set; }
    public static List<CvcBoosterDef> cvcBoosterDefs { get; private set; }
    public static List<ClubUpgradeDef> clubUpgradeDefs { get; private set; }
    public static List<ClubBenefitDef> clubBenefitDefs { get; private set; }
    public static List<DynamicBannerDef> dynamicBanners { get; private set; }
    /// <summary>The levels of each kind of club upgrade, in order.</summary>
    public static Dictionary<ClubUpgradeEffectType, List<ClubUpgradeDef>> upgradesDefsDict { get; private set; }
    public static Dictionary<ClubBenefitEffectType, ClubBenefitDef> benefitsDefsDict { get; private set; }

    public Defs(
        GameDef game, List<DailyChainDef> dailyChains, Dictionary<SkillType, TypeDef<SkillType>> skillTypes,
        Dictionary<SkillType, SkillDef> skills, SeasonDef currentSeason, List<SeasonRewardDef> seasonRewards, List<LevelUpDef> levelUps,
        Dictionary<ResourceType, MergeItemDef> mergeItems, List<TechTreeDef> techTrees, Dictionary<TechGroupType, TechGroupDef> techGroups,
        List<DeliveryDef> deliveries, LegendaryChainDef currentLegendaryChain, List<CvcBoosterDef> cvcBoosters,
        List<ClubUpgradeDef> clubUpgrades, List<ClubBenefitDef> clubBenefits, List<DynamicBannerDef> dynamicBanners)
    {
        // Runs before anything is replaced: a duplicate id throws here and leaves the previous
        // definitions as they were.
        techTreeDictionary = techTrees.ToDictionary(def => def.id);
        // GetClubUpgradeDef finds a level by its position, which only works because each list is
        // sorted here.
        upgradesDefsDict = clubUpgrades.GroupBy(def => def.type)
            .ToDictionary(kind => kind.Key, kind => kind.OrderBy(def => def.level).ToList());
        // When several benefits share a type the last one counts, where a plain ToDictionary would
        // throw.
        benefitsDefsDict = clubBenefits.GroupBy(def => def.type).ToDictionary(kind => kind.Key, kind => kind.Last());

        Defs.game = game;
        Defs.dailyChains = dailyChains;
        Defs.skillTypes = skillTypes;
        Defs.skills = skills;
        Defs.currentSeason = currentSeason;
        Defs.seasonRewards = seasonRewards;
        Defs.levelUps = levelUps;
        Defs.mergeItems = mergeItems;
        Defs.techTrees = techTrees;
        Defs.techGroups = techGroups;
        Defs.deliveries = deliveries;
        Defs.currentLegendaryChain = currentLegendaryChain;
        cvcBoosterDefs = cvcBoosters;
        clubUpgradeDefs = clubUpgrades;
        clubBenefitDefs = clubBenefits;
        Defs.dynamicBanners = dynamicBanners;

        // Set after all the values, so isInitialized is not true for a first session that is only
        // half filled, and handlers of initialized find everything in place.
        instance = this;
        initialized?.Invoke();
    }

    /// <summary>
    /// Keys must be unique: two skills or tech groups of the same type make ToDictionary throw.
    /// Merge items are first limited to those that MergeRules admits to the board, so looking up
    /// any other reward type in mergeItems fails.
    /// </summary>
    public static Defs Create(DefinitionsMultiResponse definitions) => new(
        definitions.game,
        definitions.dailyChain,
        definitions.skillType.ToDictionary(type => type.type),
        definitions.skill.ToDictionary(skill => skill.skillType.type),
        definitions.season,
        definitions.seasonReward,
        definitions.levelUp,
        definitions.mergeItem.Where(item => MergeRules.IsOnBoard(item.reward_type)).ToDictionary(item => item.reward_type),
        definitions.techTree,
        definitions.techGroup.ToDictionary(group => group.type),
        definitions.delivery,
        definitions.legendaryChain,
        definitions.cvcBoosters,
        definitions.clubUpgrades,
        definitions.clubBenefits,
        definitions.dynamicBanners);

    /// <summary>
    /// Levels count from 1 and must have no gaps: level 3 reads index 2. Level 0 or one past the
    /// last throws, as does a type without upgrades.
    /// </summary>
    public static ClubUpgradeDef GetClubUpgradeDef(ClubUpgradeEffectType type, int level) => upgradesDefsDict[type][level - 1];

    /// <summary>
    /// Replaces the static values without raising initialized, so whoever kept the former season or
    /// list goes on using it.
    /// </summary>
    public void SetSeasonDefinitions(SeasonDef season, List<SeasonRewardDef> rewards) => (currentSeason, seasonRewards) = (season, rewards);

    /// <summary>
    /// Like the season, the banners change for all readers without an event.
    /// </summary>
    public void SetDynamicBanners(List<DynamicBannerDef> banners) => dynamicBanners = banners;
}
