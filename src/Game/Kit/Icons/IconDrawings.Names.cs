/*
 * Keeps a table of alternative icon names and turns it into a lookup from such a name to the
 * drawing it stands for. The table is a constant text with one drawing at the head of each line,
 * and ReadOtherNames parses it once, when the static field synonyms is initialised. Lookups ignore
 * the case of the asked name, while the stored drawing name keeps the spelling of the table. A
 * drawing may head several lines, and their names add up.
 */
namespace Game;

static partial class IconDrawings
{
    /// <summary>Each drawing with the other names under which texts, resources, achievements and screens ask for it.</summary>
    const string OtherNames = """
        Gem: gems
        TierUpgrader: tierUpgraders
        TechPoint: techPoints
        Prospect: prospects
        Refresher: refreshers
        RefresherEpic: refreshersEpic
        Prestige: prestigePoint prestigePoints
        EventToken: eventTokens
        Shard: shards
        ClubCoin: clubCoins
        Key: earlyAccessEvent
        CyclistCard: cyclist
        Clock: time
        Training: gym
        TierStar: tierLearned
        TierStarEmpty: tierEmpty

        SkillPowertrain: powerTrain
        SkillTeamplayer: teamPlayer
        SkillBadlucker: badLucker
        SkillDomestique: domestique
        SkillGolddigger: goldDigger
        SkillStarter: starter
        SkillExpert: expert
        SkillReducer: reducer reduceTrainingCost
        SkillExplorer: explorer
        SkillTrainer: trainer
        SkillRemover: remover
        Training: increaseTrainingCap
        Recruitment: increaseRecruitBasePower
        Power: powerTeam
        Gold: simulateGoldWin

        PvpMedalGold: monthlyPvP
        PvpMedalBronze: weeklyPvP
        PvpMedalSilver: dailyPvP
        EventMedalSilver: eventFinished
        EventMedalGold: eventTopPlayer
        SeasonPassMedalGold: seasonPassFinished
        MedalGold: placement1
        MedalSilver: placement2
        MedalBronze: placement3

        Crew: crewList
        Podium: leaderboard leaderboards
        Globe: worldmap
        Club: clubs
        Trophy: trophyRoom
        SkillTrainer: trainers
        Road: roadmap
        Gear: settings
        Mail: inbox
        EventToken: event
        Finish: race
        Clock: pvpHistory
        SkillExpert: skills

        Wheel: wheels
        Frame: backbone

        GemTruck: deliveryGemTruck
        LabTruck: deliveryLabTruck
        TechTruck: deliveryTechTruck
        TierTruck: deliveryTierTruck
        RecruitCabrio: deliveryRecruitCabrio

        Power: extraPowerForCyclistWithTierY extraPowerForCyclistWithSkillY extraPowerForCyclistWithYTrainingPoints
        Power: powerTraining higherMaximumBasePower permanentPower totalPower
        Experience: extraXpForWinForCyclistWithTierY extraXpForWinForCyclistWithSkillY extraXpForWinForCyclistWithYTrainingPoints
        Gold: extraGoldForWinForCyclistWithTierY extraGoldForWinForCyclistWithSkillY extraGoldForWinForCyclistWithYTrainingPoints
        Gold: extraGoldInCampItems finalGoldRewardBoost costReduceGold moneyPower spendGold sinkGold earnGold
        TechPoint: costReduceTechUpgrader sinkTechPoints
        TierUpgrader: sinkTierUpgraders
        TierStar: higherMinimumPossibleTier higherMaximumPossibleTier higherStartingTierBonus
        Level: higherPossibleStartingLevel
        Training: startingTrainingPoints improvedCoaching train gymRecruit
        Energy: spendEnergy sinkEnergy lowEnergy
        EnergyChamp: sinkChampEnergy maxEnergyChamp

        CampSmiley: maxCampItemsAtOnce clickSmileys campCyclists
        Calendar: maxCampItemsDayLimit
        Clock: spawningIntervalReduction researchTimeReduction temporaryTechsLastLonger
        TechTree: simultaneousResearch
        Merge: extraMergeSlot mergeItems doMergeItems mergeTechTree
        Chest: finalRewardBoost finalMerge
        Recruitment: extraRecruitmentSlot extraRecruit newProspects
        Finish: playRace leagueRaces
        Trophy: winRace winRaces trackWin bestTrack
        Simulate: simulateRace

        Spa: spaMembership
        SkillExplorer: trackScout pointExploration
        Bag: sponsorDeal
        SkillExpert: professionalTeacher
        Flask: geniusScientist
        SkillTrainer: proTrainer
        Delivery: extraDelivery
        Prestige: prestigeIncrease
        SkillTeamplayer: people memberSlot
        Shop: clubShopUnlock shopDelivery clubShop eventShop
        MultiButton: multiplay
        CheckGreen: fullClear
        Crown: vipPrestige leader
        ClubCoin: spendCoins
        User: member
        ThumbUp: assistant
        ArrowUp: upgrades clubUpgrade
        EliteLeague: leagueGroup clubLeague
        Sprint: leagueBoosters
        Podium: leagueResults achievementsLeaderboard
        GoldenChest: clubChest rewardClubChest
        Chat: clubChat clubChatMessage
        Club: clubInvite
        EventToken: eventInfo
        Mail: personal publicly email

        Video: videoAd ad
        Gift: free
        Road: roadmapSeasonPass
        """;

    /// <summary>
    /// Maps alias to drawing, the reverse of how the table reads. A line does not enter its own
    /// drawing name as a key, so a miss here says only that the word is no alias. The source text
    /// is a const, so this initialiser does not depend on another static field having run first.
    /// </summary>
    static readonly Dictionary<string, string> synonyms = ReadOtherNames();

    /// <summary>
    /// The line "SkillReducer: reducer reduceTrainingCost" gives two entries, reducer and
    /// reduceTrainingCost, both with the value SkillReducer. The value is taken as written and not
    /// looked up again, so the word before the colon must be a drawing and not another alias.
    /// </summary>
    static Dictionary<string, string> ReadOtherNames()
    {
        // Two aliases that differ only in case are one key here.
        var drawings = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var line in OtherNames.Split('\n'))
        {
            // Blank lines only part the groups of the table and carry no names.
            if (line.Length == 0) continue;
            // A single space is the separator, so words must stand exactly one space apart; a
            // doubled space would enter an empty alias.
            var words = line.Split(' ');
            // Word 0 is the drawing with its colon, so aliases start at index 1 and a line without
            // any adds nothing. Assigning through the indexer lets a repeated alias replace the
            // earlier entry, where Add would throw, so the lowest line in the table wins.
            for (var i = 1; i < words.Length; i++) drawings[words[i]] = words[0].TrimEnd(':');
        }
        return drawings;
    }
}
