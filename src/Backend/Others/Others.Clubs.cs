namespace Backend;

/// <summary>The clubs of the others: who is in them, and what they do for their tasks and their league.</summary>
partial class Others
{
    const int SmallestClub = 5, OpenToAll = 1000;
    enum About { Size = 100, Motto, Chat = 103, Author, Second = 106, Reply, Room, Evening, Rhythm, Hour, Booster }

    /// <summary>The members' places in the crowd. Neighbours found a club together; about a third of all people have none.</summary>
    readonly List<(int first, int count)> clubPlaces = PlaceClubs(content);

    /// <summary>All clubs with their members, in the order of their ranking.</summary>
    public IReadOnlyList<ClubDb> Clubs(DateTime now) => At(now).clubs;

    /// <summary>The club as it is without any real player.</summary>
    public ClubDb? Club(int id, DateTime now) => At(now).clubs.Find(club => club.id == id);

    /// <summary>What the club says of itself, as the key of a text.</summary>
    public string Motto(int club) => Dice.Pick(def.mottos, club, (int)About.Motto);

    static List<(int first, int count)> PlaceClubs(GameContent content)
    {
        // No league has half a group.
        var groups = Math.Min(content.others.clubs.Count, content.others.players / Person.Neighbours) / content.game.cvc.clubsInLeagueGroup;
        return
        [
            .. Enumerable.Range(0, groups * content.game.cvc.clubsInLeagueGroup)
                .Select(static club =>
                    (club * Person.Neighbours, SmallestClub + Dice.Next(Person.Neighbours - SmallestClub + 1, club, (int)About.Size))),
        ];
    }

    List<ClubDb> MakeClubs(List<UserDb> places, DateTime now)
    {
        var clubs = clubPlaces.Select((club, i) => MakeClub(i + 1, places.GetRange(club.first, club.count), now)).ToList();
        clubs.Sort((a, b) => b.power.CompareTo(a.power));
        for (var i = 0; i < clubs.Count; i++) clubs[i].ranking = i + 1;
        // A moment begins with the pause after a round, when the clubs have moved.
        SetLeagues(clubs, rounds.LastEnded(now.AddSeconds(1)) + 1);
        return clubs;
    }

    ClubDb MakeClub(int id, List<UserDb> people, DateTime now)
    {
        var number = people.Index().ToDictionary(static each => each.Item.id, static each => each.Index);
        people.Sort((a, b) => b.highest_power.CompareTo(a.highest_power));
        List<ClubMemberDb> members =
        [
            .. people.Select((player, i) => new ClubMemberDb
            {
                id = id * 100 + number[player.id], club_id = id, user_id = player.id, user = player, clubBenefitRecords = [],
                role = i switch { 0 => ClubRole.Leader, 1 or 2 => ClubRole.Assistant, _ => ClubRole.Member },
                objective_status = Tasks(player, now),
            }),
        ];
        var isFull = Dice.Roll(id, (int)About.Room) < 0.15;
        var usual = members[members.Count / 2].user.highest_power;
        return new()
        {
            id = id, name = def.clubs[id - 1], country = members[0].user.country,
            power = members.Sum(member => member.user.highest_power), clubMembers = members, member_count = members.Count,
            max_member_count = isFull ? members.Count : ClubRules.Members, objective_status = [.. game.club.objectiveIds.Select(_ => 0)],
            min_member_power = usual < OpenToAll ? 0 : Curve.Round(usual * 0.3),
            max_prestige_points = ClubRules.Prestige, prestige_points = Dice.Next(300, id, (int)Calendar.Day(now)),
        };
    }

    /// <summary>What a member has done for each of the club's tasks since the last 22:00 UTC.</summary>
    public List<int> Tasks(UserDb player, DateTime now)
    {
        var start = ClubRules.DayOf(now) - ClubRules.endsBefore;
        var effort = Who(player).Effort(start, now);
        return
        [
            .. game.club.objectiveIds.Select(id => (ClubObjectiveType)id switch
            {
                ClubObjectiveType.SpendCoins => (int)(effort * (2000 + 15 * player.highest_power)),
                ClubObjectiveType.WinRaces => (int)(effort * 22),
                _ => (int)(effort * 28),
            }),
        ];
    }
}
