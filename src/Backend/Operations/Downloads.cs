/*
 * Answers the queries for the game's definitions and for the player's own rows. Most of them hand
 * out a list of content or player as it is; roadmaps, super tracks and banners are first changed
 * for the player who asks. Tracks get his statistics and, through Team, his team; sprint tracks
 * also get their unlock state in AddRecords. Definitions that depend on the date are picked with
 * now.
 */
namespace Backend;

/// <summary>The definitions and the player's rows that the game loads at its start.</summary>
partial class Operations
{
    [Query]
    List<RoadmapDef> GetRoadmapDefs()
    {
        var roadmaps = content.Roadmaps(now);
        // Each track is written anew on each request, also with nothing where the player has no
        // row; otherwise he would see the records of whoever asked before.
        foreach (var track in roadmaps.SelectMany(roadmap => roadmap.sprint_tracks)) AddRecords(track);
        return roadmaps;
    }

    [Query]
    List<SuperTrackDef> GetSuperTracksDefs()
    {
        // Super tracks have statistics in a dictionary of their own and get no unlock state, so
        // they don't go through AddRecords.
        foreach (var track in content.superTracks)
        {
            track.track_statistics = player.superTracks.GetValueOrDefault(track.id);
            track.track_team = Team(track.id);
        }
        return content.superTracks;
    }

    /// <summary>All players share the definitions, so these fields hold what belongs to the one who asks.</summary>
    void AddRecords(SprintTrackDef track)
    {
        track.track_statistics = player.tracks.GetValueOrDefault(track.id);
        track.track_team = Team(track.id);
        // A track that isn't unlocked gets null, not an object with isUnlocked = false.
        track.userTrackAttributes = player.unlockedTracks.Contains(track.id) ? new() { isUnlocked = true } : null;
    }

    /// <summary>
    /// Sprint and super tracks look in the same dictionary, so an id used by both would show one
    /// team for both. Without a stored team the result is null, not an empty team.
    /// </summary>
    TrackTeamDb? Team(int track) => player.trackTeams.TryGetValue(track, out var team) ? new(track) { team = team } : null;

    /// <summary>How the race of a track plays.</summary>
    [Query]
    SprintTrackDef GetTrack(int trackId)
    {
        var (roadmap, track) = Sprint(trackId);
        return content.Race(track, now, Balance(roadmap, track));
    }

    [Query] GameDef GetGameDefs() => game;
    [Query] List<TypeDef<SkillType>> GetSkillTypeDefs() => content.skillTypes;
    [Query] List<SkillDef> GetCyclistSkillDefs() => content.skills;
    [Query] List<AchievementDef> GetGameAchievementDefs() => content.achievements;
    [Query] List<DailyChainDef> GetDailyChainDefs() => content.dailyChain;
    [Query] List<SeasonDef> GetSeasonDefs() => [content.Season(now)];
    [Query] List<SeasonRewardDef> GetSeasonRewardsDefs() => content.seasonRewards;
    [Query] List<MergeItemDef> GetMergeItemDefs() => content.mergeItems;
    [Query] List<LevelUpDef> GetLevelUpDefs() => content.levelUps;
    [Query] List<TechGroupDef> GetTechTreeGroupDefs() => content.techGroups;
    [Query] List<TechTreeDef> GetTechTreeDefs() => content.techTree;
    [Query] List<DeliveryDef> GetDeliveryDefs() => content.deliveries;
    [Query] LegendaryChainDef GetLegendaryChainDefs() => content.LegendaryChain(now);
    [Query] List<CvcBoosterDef> GetCvcBoosterDefs() => content.cvcBoosters;
    [Query] List<ClubUpgradeDef> GetClubUpgradeDefs() => content.clubUpgrades;
    [Query] List<ClubBenefitDef> GetClubBenefitDefs() => content.clubBenefits;
    /// <summary>A picture with words on it has a file for each language.</summary>
    [Query]
    List<DynamicBannerDef> GetDynamicBannerDefs()
    {
        var banners = content.Banners(now);
        // ChangeExtension swaps the last extension for the language and png: with the language en,
        // sale.jpg becomes sale.en.png.
        foreach (var banner in banners) banner.imageUrl = Path.ChangeExtension(banner.imageUrl, $"{player.language}.png");
        return banners;
    }

    [Query] List<UpgradeTypedDef> GetAllUpgradeDefs() => content.upgrades;

    [Query] List<TechGroupRecordDb> GetUserTechGroup() => player.techGroups;
    [Query] List<TechTreeRecordDb> GetUserTechTree() => player.techs;
    [Query] List<DeliveryRecordDb> GetUserDelivery() => player.deliveries;
    [Query] SkillPointsDb GetUserSkillPoints() => player.skillPoints;
    [Query] List<UserHandTutorialDb> GetUserHandTutorial() => player.handTutorials;
    [Query] List<BonusMinigameRewardDb> GetUnclaimedBonusMinigameRewards() => player.bonusRewards;
    [Query] List<CyclistDb> GetCyclists() => user.cyclists;
    [Query] List<MedalDb> GetUserMedals() => user.medals;
    [Query] List<TrophyDef> GetTrophyRoom() => player.trophies;
}
