using System.Security.Cryptography;
using System.Text;

namespace Backend;

/// <summary>Clubs as they are at this moment.</summary>
partial class Operations
{
    const int FirstFoundedClub = 1_000_000, StrongerByFar = 3;
    const string NotAMember = Keys.you_are_not_club_member;
    static readonly TimeSpan invitedComesAfter = TimeSpan.FromMinutes(5);
    List<ClubDb>? allClubs;
    Dictionary<string, ClubDb>? clubByMember;

    ClubData? ownClubData => player.clubId == 0 ? null : store.clubs.Find($"{player.clubId}");
    ClubData club => ownClubData ?? throw new Refusal(NotAMember);
    ClubMemberDb self => club.club.clubMembers!.Find(member => member.user_id == userId) ?? throw new Refusal(NotAMember);
    bool isManager => self.role is ClubRole.Leader or ClubRole.Assistant;

    void RequireManager()
    {
        if (!isManager) throw new Refusal(Keys.only_club_leader_or_assistants_can_perform_this_action);
    }

    /// <summary>Puts the player's club into his row, where the rules look for it.</summary>
    void LoadOwnClub()
    {
        user.club = null;
        var reached = ownClubData?.chestsReached ?? 0;
        if (ownClubData is { } data && data.club.clubMembers!.Exists(member => member.user_id == userId)) user.club = Refresh(data);
        else player.clubId = 0;
        var day = ClubRules.DayOf(now);
        if (player.chestsDay == day) return;
        player.chestsDay = day;
        // The chests stood ready when the player saw them last. What they hold for the club is gone.
        var unopened = game.club.chestDefinitions.Take(reached).Where((_, i) => !user.claimed_club_chests.ElementAtOrDefault(i))
            .Select(Fill).ToList();
        SendLater("letter_club_chest", unopened.SelectMany(Unpack).Where(static item => item.type != ResourceType.prestige_points));
        player.unopenedMergeItems += unopened.Sum(static chest => chest.merge ?? 0);
        user.claimed_club_chests = [.. game.club.chestDefinitions.Select(_ => false)];
    }

    ClubDb Refresh(ClubData data)
    {
        var club = data.club;
        if (data.motto != null && club.description == data.motto) club.description = data.motto = InWords(others.Motto(club.id));
        StartTasks(data);
        club.clubMembers!.RemoveAll(member => (member.user = Person(member.user_id)!) == null);
        Welcome(data);
        foreach (var member in club.clubMembers)
            if (!IsPlayer(member)) member.objective_status = others.Tasks(member.user, now);
        SettleRounds(data);
        Manage(data);
        club.power = (int)Math.Min(int.MaxValue, club.clubMembers.Sum(member => (long)member.user.highest_power));
        club.member_count = club.clubMembers.Count;
        club.clubPoints = ClubPoints.Total(game.club, club);
        RememberChests(data);
        return club;
    }

    UserDb? Person(string id) => others.Player(id, now) ?? store.players.Find(id)?.user;
    bool IsPlayer(ClubMemberDb member) => others.Player(member.user_id, now) == null;

    void StartTasks(ClubData data)
    {
        var day = ClubRules.DayOf(now);
        if (data.tasksDay == day) return;
        data.tasksDay = day;
        data.club.objective_status = NoProgress();
        foreach (var member in data.club.clubMembers!) member.objective_status = NoProgress();
    }

    List<int> NoProgress() => [.. game.club.objectiveIds.Select(_ => 0)];

    /// <summary>Invited players come after some minutes, and a new club finds its first members within an hour.</summary>
    void Welcome(ClubData data)
    {
        foreach (var (id, time) in data.invited.Where(invited => invited.Value + invitedComesAfter < now).ToList())
        {
            data.invited.Remove(id);
            if (Person(id) is not { } invited || ClubOf(id) != null) continue;
            if (invited.highest_power <= StrongerByFar * data.club.clubMembers!.Max(static member => member.user.highest_power))
                Add(data, invited, at: time + invitedComesAfter);
            else if (player.clubId == data.club.id) Decline(invited, time + invitedComesAfter);
        }
        if (!data.isFounded) return;
        var age = now - data.since;
        var expected = Math.Min(data.club.max_member_count - 1, 1 + (int)Math.Min(4, age.TotalMinutes / 12) + 2 * age.Days);
        if (data.club.clubMembers!.Count >= expected) return;
        var taken = AllClubs().SelectMany(club => club.clubMembers ?? []).Select(member => member.user_id).Union(data.sentAway).ToHashSet();
        var free = others.Players(now).Where(other => !taken.Contains(other.id) && other.highest_power >= data.club.min_member_power)
            .OrderBy(other => Math.Abs(other.highest_power - user.highest_power)).Take(expected - data.club.clubMembers.Count);
        foreach (var other in free.ToList()) Add(data, other, at: Expected(data));
    }

    /// <summary>The best of the world don't race for beginners.</summary>
    void Decline(UserDb invited, DateTime at) => Write("letter_not_yet", at, ("{name}", invited.name));

    /// <summary>When the next member of a new club was to come: some in the first hour, then two a day.</summary>
    static DateTime Expected(ClubData data)
    {
        var next = data.club.clubMembers!.Count;
        var (day, second) = Math.DivRem(Math.Max(0, next - 4), 2);
        return next <= 5 ? data.since.AddMinutes(12 * (next - 1)) : data.since.AddDays(day).AddMinutes(second == 0 ? 0 : 7);
    }

    /// <summary>Adds a member. False where there is no room.</summary>
    bool Add(ClubData data, UserDb newcomer, ClubRole role = ClubRole.Member, DateTime? at = null)
    {
        var members = data.club.clubMembers!;
        if (members.Count >= data.club.max_member_count) return false;
        members.Add(new()
        {
            id = MemberId(newcomer.id), user_id = newcomer.id, club_id = data.club.id, role = role, user = newcomer,
            objective_status = NoProgress(), clubBenefitRecords = [], trackScoutBenefitStartCount = newcomer.races_win,
        });
        data.joined[newcomer.id] = Announce(data, ClubChatMessageType.SystemPlayerJoined, newcomer, at: at).createdAt;
        return true;
    }

    /// <summary>The same wherever he is a member; those of the simulated clubs are smaller.</summary>
    static int MemberId(string userId) =>
        1_000_000_000 + (int)(BitConverter.ToUInt32(SHA256.HashData(Encoding.UTF8.GetBytes(userId))) % 1_000_000_000);

    /// <param name="at">When it happened, if that was before anybody looked.</param>
    ClubChatMessageDb Announce(ClubData data, ClubChatMessageType type, UserDb about, string text = "", DateTime? at = null)
    {
        var time = at < now ? at.Value : now;
        var id = ClubData.MessageId(time, byPlayer: true);
        // Several in a second run ahead of the clock, and the oldest number isn't free again because its message is forgotten.
        if (at == null && data.messages is [.., var last]) id = Math.Max(id, last.id + 2);
        while (data.messages.Exists(known => known.id == id)) id += 2;
        var message = new ClubChatMessageDb
        {
            id = id, clubId = data.club.id, userId = about.id, name = about.name, createdAt = time, message = text, messageType = type,
        };
        data.messages.Insert(data.messages.FindLastIndex(known => known.id < id) + 1, message);
        if (data.messages.Count > ChatLength) data.messages.RemoveAt(0);
        return message;
    }

    /// <summary>The simulated clubs as they are without any player, and as they speak to this one.</summary>
    IReadOnlyList<ClubDb> SimulatedClubs()
    {
        var clubs = others.Clubs(now);
        foreach (var club in clubs) club.description = InWords(others.Motto(club.id));
        return clubs;
    }

    /// <summary>All clubs in the order of their ranking.</summary>
    List<ClubDb> AllClubs()
    {
        if (allClubs != null) return allClubs;
        var known = store.clubs.Ids().Select(id => store.clubs.Find(id)!.club).ToDictionary(club => club.id);
        allClubs = [.. SimulatedClubs().Where(club => !known.ContainsKey(club.id)), .. known.Values];
        foreach (var club in known.Values) club.clubMembers!.RemoveAll(member => (member.user = Person(member.user_id)!) == null);
        allClubs.Sort((a, b) => b.power.CompareTo(a.power));
        for (var i = 0; i < allClubs.Count; i++)
        {
            allClubs[i].ranking = i + 1;
            allClubs[i].clubPoints = ClubPoints.Total(game.club, allClubs[i]);
        }
        return allClubs;
    }

    ClubDb? ClubOf(string userId)
    {
        if (clubByMember != null) return clubByMember.GetValueOrDefault(userId);
        Dictionary<string, ClubDb> found = [];
        // The player's own may get new members as it is looked at, and then all are forgotten.
        foreach (var club in AllClubs())
            foreach (var member in club.clubMembers!) found.TryAdd(member.user_id, club);
        clubByMember = found;
        return found.GetValueOrDefault(userId);
    }

    /// <summary>A simulated club begins a life of its own with its first player.</summary>
    ClubData Adopt(int id)
    {
        if (store.clubs.Find($"{id}") is { } known)
        {
            Refresh(known);
            return known;
        }
        var simulated = others.Club(id, now) ?? throw new Refusal(Keys.club_is_gone);
        var copy = RecordJson.Read<ClubDb>(RecordJson.Write(simulated))!;
        copy.description = InWords(others.Motto(id));
        Equip(copy);
        var data = new ClubData { club = copy, motto = copy.description, since = now, settledRound = rounds.LastEnded(now) };
        store.clubs.Add($"{id}", data);
        ForgetClubs();
        Refresh(data);
        return data;
    }

    void ForgetClubs() => (allClubs, clubByMember) = (null, null);

    /// <summary>A club with its ranking, which only some answers tell.</summary>
    ClubDb Ranked(ClubData data)
    {
        ForgetClubs();
        AllClubs();
        return data.club;
    }

    /// <summary>What the player has done in this request also counts for his club's tasks.</summary>
    public void CountTasks()
    {
        if (loaded is not { clubId: not 0 }) return;
        if (ownClubData?.club.clubMembers!.Find(member => member.user_id == userId) is not { } member) return;
        for (var i = 0; i < member.objective_status.Count; i++)
            member.objective_status[i] = ResourceRules.Add(member.objective_status[i], TaskCounter(i) - countersBefore[i]);
    }

    int TaskCounter(int index) => (ClubObjectiveType)game.club.objectiveIds[index] switch
    {
        ClubObjectiveType.SpendCoins => user.spend_resource_gold,
        ClubObjectiveType.WinRaces => user.races_win,
        ClubObjectiveType.DoMergeItems => user.merge_basic,
        _ => 0,
    };
}
