namespace Backend;

/// <summary>What simulated members do for a club of players: their chests bring prestige, and as its leaders they spend it.</summary>
partial class Operations
{
    const int PrestigeOfMember = 2, DaysToAssistant = 2;

    /// <summary>Does the managers' work, once a day.</summary>
    void Manage(ClubData data)
    {
        var day = ClubRules.DayOf(now);
        if (data.managedDay == day) return;
        var days = Math.Clamp((day - data.managedDay).Days, 1, 7);
        data.managedDay = day;
        Renew(data);
        var club = data.club;
        var players = club.clubMembers!.FindAll(IsPlayer);
        AddPrestige(club, days * PrestigeOfMember * (club.clubMembers.Count - players.Count));
        if (players.Exists(member => member.role == ClubRole.Leader)) return;

        foreach (var member in players)
            if (member.role == ClubRole.Member && data.joined.GetValueOrDefault(member.user_id) < now.AddDays(-DaysToAssistant))
            {
                member.role = ClubRole.Assistant;
                if (store.players.Find(member.user_id) is { } promoted) Write(promoted, "letter_new_assistant", now, ("{name}", club.name));
            }
        var missing = content.clubBenefits.Where(def => ClubRules.ActiveBenefit(club, def.type, now) == null);
        var benefits = missing.Where(def => def.cost <= club.prestige_points).ToList();
        // Else they would never have enough for anything larger.
        if (benefits.Count > 0 && day.DayOfYear % 2 == 0) Buy(club, benefits[day.DayOfYear % benefits.Count]);
        if (NextUpgrades(club).MinBy(static next => (next.level, next.cost)) is { } upgrade && upgrade.cost <= club.prestige_points)
            Buy(club, upgrade);
    }

    /// <summary>
    /// What a simulated club has bought before a player came: the best ones have the most. It had room enough for its members.
    /// </summary>
    void Equip(ClubDb club)
    {
        const int MostLevels = 4, ClubsOfLevel = 25;
        var prestige = club.prestige_points;
        for (var level = club.ranking / ClubsOfLevel; level < MostLevels; level++)
            foreach (var upgrade in NextUpgrades(club).Where(static next => next.type != ClubUpgradeEffectType.MEMBER_SLOT).ToList())
                Buy(club, upgrade);
        club.prestige_points = prestige;
    }

    IEnumerable<ClubUpgradeDef> NextUpgrades(ClubDb club) =>
        Enum.GetValues<ClubUpgradeEffectType>().Select(type => ClubRules.NextUpgrade(club, type, content.clubUpgrades))
            .OfType<ClubUpgradeDef>();

    /// <summary>Members who have stopped playing leave, and the beginners who took their places in the world take them here too.</summary>
    void Renew(ClubData data)
    {
        foreach (var member in data.club.clubMembers!.ToList())
        {
            if (others.Successor(member.user_id, now) is not { } next) continue;
            // The club sees it on the evening of that day.
            var evening = next.createdAt.Date.AddHours(22).AddMinutes(next.id.Length + member.id % 90);
            Remove(data, member, evening);
            if (ClubOf(next.id) is not { } other || other.id == data.club.id) Add(data, next, at: evening.AddMinutes(4));
        }
        ForgetClubs();
    }

    static void AddPrestige(ClubDb club, int amount) =>
        club.prestige_points = Math.Min(club.max_prestige_points, club.prestige_points + amount);

    ClubBenefitDb Buy(ClubDb club, ClubBenefitDef def)
    {
        club.prestige_points -= def.cost;
        var bought = new ClubBenefitDb { clubBenefit = def, expiresAt = now.AddSeconds(def.duration) };
        club.clubClubBenefits.RemoveAll(benefit => benefit.clubBenefit.id == def.id);
        club.clubClubBenefits.Add(bought);
        foreach (var member in club.clubMembers!)
        {
            member.clubBenefitRecords?.RemoveAll(record => record.clubBenefitId == def.id);
            if (def.type == ClubBenefitEffectType.TRACK_SCOUT) member.trackScoutBenefitStartCount = member.user.races_win;
        }
        return bought;
    }

    void Buy(ClubDb club, ClubUpgradeDef next)
    {
        club.prestige_points -= next.cost;
        var old = ClubRules.CurrentUpgrade(club, next.type, content.clubUpgrades);
        if (old != null) club.currentUpgradeIds.Remove(old.id);
        club.currentUpgradeIds.Add(next.id);
        if (next.type == ClubUpgradeEffectType.PRESTIGE_INCREASE) club.max_prestige_points = next.value;
        if (next.type == ClubUpgradeEffectType.MEMBER_SLOT) club.max_member_count += next.value - (old?.value ?? 0);
    }
}
