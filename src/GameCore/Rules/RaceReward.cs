/*
 * Works out the gold, experience, tech points and merge items that a race brings. The caller fills
 * in the fields and calls Compute, which first adds up the bonuses from research and the riders'
 * skills in private sums, and then lets Win or Lose turn them into the results. The class reads
 * the player but doesn't change him, so paying out is up to the caller. Chances are drawn from the
 * random that is passed in, so the order of the draws is part of the result.
 */
namespace GameCoreEngine;

/// <summary>
/// What a race is worth. The same race with the same random numbers is worth the same on both sides.
/// </summary>
public class RaceReward
{
    public required TrackDef track;
    /// <summary>1 for a win.</summary>
    public required int place;
    public bool simulated;
    /// <summary>How many races are rewarded at once. Only wins are.</summary>
    public int times = 1;
    public IReadOnlyList<Rider> riders = [];
    /// <summary>The number of today's wins, with this one.</summary>
    public int dailyWinOrder;
    /// <summary>Room on the merge board.</summary>
    public int maxMergeItems;

    public required GameDef game;
    public required UserDb player;
    public required Research research;
    public required DateTime now;
    public required Random random;
    public required Func<MergeItemResource?> drawMergeItem;

    public int gold { get; private set; }
    public int experience { get; private set; }
    public int techPoints { get; private set; }
    /// <summary>Empty entries were won without room on the board.</summary>
    public MergeItemResource?[] mergeItems { get; private set; } = [];

    /// <summary>
    /// The "Always" sums count in full at any place, the "ForWin" ones after a win. experienceBase
    /// is divided after a loss. mergeChanceFromSkills is in percent.
    /// </summary>
    int goldForWin, goldAlways, goldForLoss, experienceForWin, experienceBase, experienceAlways, mergeChanceFromSkills;

    /// <summary>
    /// Call it once per instance: experienceForWin, experienceAlways and mergeChanceFromSkills are
    /// added to without being set back, so a second call would count the riders again.
    /// </summary>
    public RaceReward Compute()
    {
        SumBonuses();
        if (place == 1) Win();
        else Lose();
        return this;
    }

    void SumBonuses()
    {
        goldAlways = research.Total(SkillType.STARTER);
        goldForLoss = research.Total(SkillType.BAD_LUCKER);
        goldForWin = research.Total(SkillType.GOLD_DIGGER) + (simulated ? research.Total(SkillType.SIMULATE_GOLD_WIN) : 0);
        experienceBase = track.win_xp + research.Total(SkillType.EXPERT);
        foreach (var rider in riders)
        {
            // Asked for each rider, so research that fits two of them counts twice.
            experienceForWin += research.Total(SkillType.EXTRA_XP_FOR_WIN_FOR_CYCLIST_WITH_TIER_Y, rider)
                + research.Total(SkillType.EXTRA_XP_FOR_WIN_FOR_CYCLIST_WITH_SKILL_Y, rider)
                + research.Total(SkillType.EXTRA_XP_FOR_WIN_FOR_CYCLIST_WITH_Y_TRAINING_POINTS, rider);
            goldForWin += research.Total(SkillType.EXTRA_GOLD_FOR_WIN_FOR_CYCLIST_WITH_TIER_Y, rider)
                + research.Total(SkillType.EXTRA_GOLD_FOR_WIN_FOR_CYCLIST_WITH_SKILL_Y, rider)
                + research.Total(SkillType.EXTRA_GOLD_FOR_WIN_FOR_CYCLIST_WITH_Y_TRAINING_POINTS, rider);
            foreach (var skill in rider.skills) AddSkill(skill);
        }
    }

    void AddSkill(SkillDb skill)
    {
        switch (skill.type)
        {
            case SkillType.GOLD_DIGGER: goldForWin += skill.strength; break;
            case SkillType.STARTER: goldAlways += skill.strength; break;
            case SkillType.BAD_LUCKER: goldForLoss += skill.strength; break;
            // Goes into another sum than the research of the same type, which is part of
            // experienceBase: this one isn't divided after a loss.
            case SkillType.EXPERT: experienceAlways += skill.strength; break;
            case SkillType.EXPLORER: mergeChanceFromSkills += skill.strength; break;
        }
    }

    void Win()
    {
        DrawMergeItems();
        techPoints = TechPoints(player.level, game.unlock_tech_tree_at_level, place, dailyWinOrder, times);
        // The cast comes last and drops the fraction: 2 wins at 101 gold with a benefit of 25 are
        // 1.25 * 202 = 252.5, so 252.
        gold = (int)(BenefitFactor(ClubBenefitEffectType.SPONSOR_DEAL) * (times * (goldForWin + track.win_gold + goldAlways)));
        experience = (int)(BenefitFactor(ClubBenefitEffectType.PROFESSIONAL_TEACHER)
            * (times * (experienceForWin + experienceBase + experienceAlways)));
    }

    void Lose()
    {
        // Integer division: of 100 gold for a win, place 2 gets 33 and place 3 gets 25. Neither
        // times nor club benefits count here.
        gold = goldForLoss + goldAlways + track.win_gold / (place + 1);
        experience = experienceAlways + experienceBase / (place + 1);
    }

    float BenefitFactor(ClubBenefitEffectType type) =>
        ClubRules.ActiveBenefit(player.club, type, now) is { } benefit ? benefit.clubBenefit.value / 100f + 1 : 1;

    void DrawMergeItems()
    {
        List<MergeItemResource?> items = [];
        // In percent. Next(100) gives 0 to 99, so a chance of 12.5 wins on 0 to 12, and one of 100
        // or more can't miss.
        float chance = game.chance_to_win_merge_in_track * track.energy_cost + player.level switch { 1 => 100, 2 => 40, _ => 0 };
        for (var race = 0; race < times; race++)
        {
            if (chance > random.Next(100)) items.Add(drawMergeItem());
            // Both chances are drawn for each race, even if the first has won. Swapping or
            // skipping a draw would shift all later ones.
            if (random.Next(100) < mergeChanceFromSkills) items.Add(drawMergeItem());
        }
        for (var i = ScoutedItems(); i > 0; i--) items.Add(drawMergeItem());
        // Room is checked after drawing, so that it doesn't change how many items are drawn. With
        // room for 2, the third of 3 items becomes null.
        for (var i = Math.Max(0, maxMergeItems); i < items.Count; i++) items[i] = null;
        mergeItems = [.. items];
    }

    /// <summary>A track scout brings an item with every fourth win since he was hired.</summary>
    int ScoutedItems()
    {
        if (ClubRules.ActiveBenefit(player.club, ClubBenefitEffectType.TRACK_SCOUT, now) == null) return 0;
        if (player.club!.clubMembers?.Find(other => other.user_id == player.id) is not { } member) return 0;
        // Expects races_win without the wins rewarded here. Hired at 10 wins and now at 13, he has
        // seen 3, so of two more wins the first is his fourth and brings an item.
        var winsBefore = player.races_win - member.trackScoutBenefitStartCount;
        return Enumerable.Range(1, Math.Max(0, times)).Count(win => (winsBefore + win) % 4 == 0);
    }

    /// <summary>The 5th, 15th, 25th, 35th and 45th win of a day bring one each.</summary>
    public static int TechPoints(int playerLevel, int unlockLevel, int place, int dailyWinOrder, int times)
    {
        if (playerLevel < unlockLevel || place != 1) return 0;
        var points = 0;
        // Goes through the wins rewarded at once, which end with dailyWinOrder: 3 wins up to the
        // 16th are 14, 15 and 16, and bring one point.
        for (var win = Math.Max(1, dailyWinOrder - times + 1); win <= Math.Min(50, dailyWinOrder); win++)
            if (win % 10 == 5) points++;
        return points;
    }
}
