namespace Backend;

/// <summary>What others see of somebody: his riders, his research, and what he has won in his time.</summary>
partial class Others
{
    const int BestRiders = 5, FirstPastMedal = 100, FirstJersey = 100_000;

    /// <summary>The profile, without the club.</summary>
    public UserDetail Detail(UserDb player, DateTime now)
    {
        List<TechTreeRecordDb> techs = [.. content.techTree.Where(tech => IsOpen(tech, player)).Select(tech => Researched(tech, player))];
        var past = PastLeagues(player, now);
        return new()
        {
            name = player.name,
            country = player.country,
            highest_power = player.highest_power,
            lastFinishedTrackId = player.lastFinishedTrackId,
            techs_researched = techs.Sum(tech => tech.level),
            tech_bike_count = player.tech_bike_count,
            achievementLevelTotal = player.level * 2,
            pvpDailyWins = past.Count(result => result is { isWon: true, medal: MedalType.DailyPvP }),
            pvpMonthlyWins = past.Count(result => result is { isWon: true, medal: MedalType.MonthlyPvP }),
            medals = [.. player.medals, .. PastMedals(past, now), .. Jerseys(player)],
            userTechTrees = techs,
            cyclists = [.. Enumerable.Range(0, Math.Clamp(1 + player.level / 5, 2, BestRiders)).Select(number => Rider(player, number))],
        };
    }

    /// <summary>Medals of past contests; those that are still worn stand in the player's row.</summary>
    IEnumerable<MedalDb> PastMedals(List<(ContestLeague league, MedalType medal, bool isWon)> past, DateTime now) => past
        .Select((result, i) => new MedalDb
        {
            id = FirstPastMedal + i, medalType = result.medal,
            expiresAt = ContestLeague.At(game.pvp, result.league.type, result.league.end).end,
        })
        .Where(medal => !medal.IsActive(now));

    /// <summary>Jerseys of the great stages on the player's way. He doesn't wear them any more.</summary>
    IEnumerable<MedalDb> Jerseys(UserDb player)
    {
        var tracks = content.lastingRoads.SelectMany(road => road.sprint_tracks).ToList();
        return tracks.Take(1 + tracks.FindIndex(track => track.id == player.lastFinishedTrackId))
            .Select(
                track => new MedalDb { id = FirstJersey + track.id, medalType = Operations.MedalOf(track), expiresAt = player.createdAt })
            .Where(medal => medal.medalType != MedalType.Undefined);
    }

    bool IsOpen(TechTreeDef tech, UserDb player) =>
        tech.requires_tech_bike_count <= player.tech_bike_count && LevelFor(tech) <= player.level;

    /// <summary>The others open no group before its time.</summary>
    int LevelFor(TechTreeDef tech) => Math.Max(tech.requires_player_level,
        content.techGroups.Find(group => group.type == tech.tech_group_type)!.requiresPlayerLevel);

    TechTreeRecordDb Researched(TechTreeDef tech, UserDb player)
    {
        var level = 1 + (player.level - LevelFor(tech)) / 8;
        return new() { techTreeId = tech.id, level = Math.Min(Research.MaxLevel(tech, player.tech_bike_count), level) };
    }

    /// <summary>
    /// One of the player's riders. Together they are about as strong as he is; the larger the team, the less each counts.
    /// </summary>
    CyclistDb Rider(UserDb player, int number)
    {
        var seed = Who(player).GetHashCode();
        var country = Dice.Pick(content.names, seed, number, 1);
        if (Dice.Next(3, seed, number) == 0) country = content.names.Find(list => list.nationality == player.country)!;
        // No face twice in a team.
        var face = (Dice.Next(Faces.Count, seed, 0, 4) + 10 * number) % Faces.Count;
        var share = (1.25 - 0.12 * number + 0.1 * Dice.Roll(seed, number, 6)) / Math.Clamp(1 + player.level / 5, 2, BestRiders);
        return new()
        {
            name = $"{Dice.Pick(GameContent.FirstNames(country, face), seed, number, 2)} {Dice.Pick(country.lastNames, seed, number, 3)}",
            country = country.nationality,
            power = (int)(player.highest_power * share),
            face_composition = [(short)face],
            skills = Skills(seed, number, player.level),
        };
    }

    /// <summary>One or two skills, as strong as those of riders whom a player of this level hires.</summary>
    List<SkillDb> Skills(int seed, int number, int level)
    {
        var types = game.cyclist_extra_skill_definitions.extraSkillIdsAllUsable;
        var first = Dice.Next(types.Count, seed, number, 5);
        var second = (first + 1 + Dice.Next(types.Count - 1, seed, number, 7)) % types.Count;
        return number > 0 && Dice.Next(3, seed, number, 8) == 0 ? [Skill(first, 1)] : [Skill(first, 1), Skill(second, 2)];

        SkillDb Skill(int type, int id)
        {
            var def = content.skillByType[types[type]];
            var strength = def.baseMin + Dice.Next(def.baseMax - def.baseMin + 1, seed, number, 8 + id)
                + (int)(def.bonusPerPlayerLevel * level);
            return new() { id_skill = id, type = types[type], strength = strength, level = 1 + level / 10 };
        }
    }
}
