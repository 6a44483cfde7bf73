/*
 * Carries three batches of data in plain containers without logic: the game's definitions, the
 * definitions of upgrades and the player's own records. No attribute maps a field to another name,
 * so renaming one here breaks its match with the root field.
 */
namespace GameCoreEngine;

// What the downloads at the start bring, one field for each root field of their requests.

public class DefinitionsMultiResponse
{
    /// <summary>
    /// Come apart from the roadmaps, whose own query leaves super_tracks out.
    /// </summary>
    public List<SuperTrackDef> superTracks;
    public List<RoadmapDef> roadmaps;
    public GameDef game;
    public List<TypeDef<SkillType>> skillType;
    public List<SkillDef> skill;
    public List<AchievementDef> achievement;
    public List<DailyChainDef> dailyChain;
    public SeasonDef season;
    public List<SeasonRewardDef> seasonReward;
    public List<MergeItemDef> mergeItem;
    public List<LevelUpDef> levelUp;
    public List<TechGroupDef> techGroup;
    public List<TechTreeDef> techTree;
    public List<DeliveryDef> delivery;
    public LegendaryChainDef legendaryChain;
    public List<CvcBoosterDef> cvcBoosters;
    public List<ClubUpgradeDef> clubUpgrades;
    public List<ClubBenefitDef> clubBenefits;
    public List<DynamicBannerDef> dynamicBanners;
}

public class UpgradeDefsMultiResponse
{
    public List<UpgradeCampDef> camp;
    /// <summary>
    /// Upgrades, not the roadmaps that DefinitionsMultiResponse holds under a similar name.
    /// </summary>
    public List<UpgradeDef> roadmap;
    public List<UpgradeRecruitmentDef> recruitment;
    public List<UpgradeDef> gym;
    public List<UpgradeMergeDef> merge;
    public List<UpgradeTechtreeDef> techtree;
}

public class RecordDbsMultiResponse
{
    /// <summary>
    /// Matched to its definition by type, whereas a techTree record points to its definition by
    /// techTreeId.
    /// </summary>
    public List<TechGroupRecordDb> techGroup;
    public List<TechTreeRecordDb> techTree;
    public List<DeliveryRecordDb> delivery;
    public SkillPointsDb skillPoints;
    public PvpTeamDb pvpTeam;
    public List<UserHandTutorialDb> handTutorials;
    public List<BonusMinigameRewardDb> minigameRewards;
}
