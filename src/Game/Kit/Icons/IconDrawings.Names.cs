namespace Game;

static partial class IconDrawings
{
    /// <summary>Other names under which the texts and the game's content ask for a drawing.</summary>
    static readonly Dictionary<string, string> synonyms = new(StringComparer.OrdinalIgnoreCase)
    {
        // resources
        ["gems"] = "Gem", ["tierUpgraders"] = "TierUpgrader", ["techPoints"] = "TechPoint", ["prospects"] = "Prospect",
        ["refreshers"] = "Refresher", ["refreshersEpic"] = "RefresherEpic", ["prestigePoint"] = "Prestige", ["prestigePoints"] = "Prestige",
        ["eventTokens"] = "EventToken", ["shards"] = "Shard", ["clubCoins"] = "ClubCoin", ["earlyAccessEvent"] = "Key",
        ["cyclist"] = "CyclistCard", ["time"] = "Clock", ["gym"] = "Training", ["tierLearned"] = "TierStar", ["tierEmpty"] = "TierStarEmpty",

        // skills
        ["powerTrain"] = "SkillPowertrain", ["teamPlayer"] = "SkillTeamplayer", ["badLucker"] = "SkillBadlucker",
        ["domestique"] = "SkillDomestique", ["goldDigger"] = "SkillGolddigger", ["starter"] = "SkillStarter", ["expert"] = "SkillExpert",
        ["reducer"] = "SkillReducer", ["explorer"] = "SkillExplorer", ["trainer"] = "SkillTrainer", ["remover"] = "SkillRemover",
        ["increaseTrainingCap"] = "Training", ["increaseRecruitBasePower"] = "Recruitment", ["reduceTrainingCost"] = "SkillReducer",
        ["powerTeam"] = "Power", ["simulateGoldWin"] = "Gold",

        // medals, places, cups
        ["monthlyPvP"] = "PvpMedalGold", ["weeklyPvP"] = "PvpMedalBronze", ["dailyPvP"] = "PvpMedalSilver",
        ["eventFinished"] = "EventMedalSilver", ["eventTopPlayer"] = "EventMedalGold", ["seasonPassFinished"] = "SeasonPassMedalGold",
        ["placement1"] = "MedalGold", ["placement2"] = "MedalSilver", ["placement3"] = "MedalBronze",

        // places to go
        ["crewList"] = "Crew", ["leaderboard"] = "Podium", ["leaderboards"] = "Podium", ["worldmap"] = "Globe", ["clubs"] = "Club",
        ["trophyRoom"] = "Trophy", ["trainers"] = "SkillTrainer", ["roadmap"] = "Road", ["settings"] = "Gear", ["inbox"] = "Mail",
        ["event"] = "EventToken", ["race"] = "Finish", ["pvpHistory"] = "Clock", ["skills"] = "SkillExpert",

        // achievements
        ["campItemPicker"] = "Camp", ["mergeBasic"] = "Merge", ["mergeFinal"] = "Chest", ["racesWin"] = "Trophy", ["racesLose"] = "SkillBadlucker",
        ["racesPlay"] = "Finish", ["racesSimulate"] = "Simulate", ["cyclistUpgradeLevel"] = "Level", ["cyclistUpgradeTier"] = "TierStar",
        ["recruitRefresher"] = "Refresher", ["recruitBuyer"] = "Recruitment", ["pickDailyRewards"] = "DailyReward", ["watchAds"] = "Video",
        ["spendResourceGold"] = "Gold", ["spendResourceGems"] = "Gem", ["spendResourceEnergy"] = "Energy", ["buyResourceEnergy"] = "EnergyTruck",
        ["playTime"] = "Clock", ["cityUpgrade"] = "Villa", ["personalTrainer"] = "Training", ["trackSingularity"] = "Road", ["techer"] = "TechTree",
        ["seasonClaimer"] = "SeasonPass", ["seasonFinisher"] = "SeasonPassMedalGold", ["tournamentArc"] = "Pvp", ["clubMvp"] = "ClubPoint",
        ["skillEnthusiast"] = "SkillExpert", ["treasureHunter"] = "GoldenChest", ["trainerOfTrainers"] = "SkillTrainer", ["theCourier"] = "Delivery",
    };
}
