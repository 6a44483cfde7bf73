/*
 * Lets players find, found, join, leave and run clubs. Searches read AllClubs, which mixes
 * simulated and stored clubs, while changes are made to the ClubData in the store. Joining goes
 * through Join, which has Adopt put a simulated club into the store first, and both joining and
 * founding end in Enter. Membership is kept twice, in the club's member list and in player.clubId,
 * and the two have to change together. A smaller ClubRole number means a higher rank in the
 * comparisons here.
 */
namespace Backend;

/// <summary>Finding, joining and managing clubs.</summary>
partial class Operations
{
    /// <summary>
    /// GetClubRecommendations compares the player with a club's average power: 9000 shared by 3
    /// members counts as 3000. False sorts before true, so clubs of the player's country come
    /// first. InviteFromOthers draws from the same list.
    /// </summary>
    const int Recommended = 15;

    /// <summary>
    /// Ranked sorts the clubs anew, so the answer carries the ranking of this moment.
    /// </summary>
    [Query]
    ClubDb? GetPlayersClub() => ownClubData is { } data && user.club != null ? Ranked(data) : null;

    [Query]
    ClubDb GetClub(int id) => WithLeaguePoints(AllClubs().Find(club => club.id == id) ?? throw new Refusal(Keys.club_is_gone));

    [Query]
    List<ClubDb> GetTopClubLeaderboard() => [.. AllClubs().Take(100)];

    /// <summary>
    /// An empty query, or one of spaces, matches every name and gives the 30 strongest clubs.
    /// </summary>
    [Query]
    List<ClubDb> ClubSearch(string query) =>
        [.. AllClubs().Where(club => club.name.Contains(query.Trim(), StringComparison.OrdinalIgnoreCase)).Take(30)
            .Select(WithLeaguePoints)];

    /// <summary>Clubs with room for the player: first those of his country, then the ones nearest to his power.</summary>
    [Query]
    List<ClubDb> GetClubRecommendations() =>
    [
        .. AllClubs().Where(club => club.member_count < club.max_member_count && club.min_member_power <= user.highest_power)
            .OrderBy(club => club.country != user.country)
            .ThenBy(club => Math.Abs(club.power / Math.Max(1, club.member_count) - user.highest_power)).Take(Recommended),
    ];

    [Mutation]
    ClubDb JoinClub(int id) => Join(id, isInvited: false);

    /// <summary>Makes the player a member. Whoever is invited is wanted as he is, however strong.</summary>
    ClubDb Join(int id, bool isInvited)
    {
        if (player.clubId != 0) throw new Refusal(Keys.already_in_a_club);
        // From here on the club is a stored one, so the new member is added to data that lasts.
        var data = Adopt(id);
        if (!isInvited && user.highest_power < data.club.min_member_power) throw new Refusal(Keys.club_wants_stronger_players);
        if (!Add(data, user)) throw new Refusal(Keys.sorry_club_is_full, ErrorCode.CLUB_IS_FULL);
        return Enter(data);
    }

    ClubDb Enter(ClubData data)
    {
        // Set before Refresh, because Welcome compares player.clubId with the club to decide
        // whether declining guests write to this player.
        player.clubId = data.club.id;
        player.inbox.RemoveAll(message => message.typeId == InboxType.club_invite);
        user.club = Refresh(data);
        // CountTasks credits a member with the difference to countersBefore, so the counters are
        // taken again at the moment of entering.
        RememberCounters();
        return Ranked(data);
    }

    [Mutation]
    ClubDb CreateClub(string name, string country, int minMemberPower, string? description = null)
    {
        if (player.clubId != 0) throw new Refusal(Keys.already_in_a_club);
        // Checked before paying, so a refused name costs nothing. The 0 exempts no club from the
        // comparison of names.
        RequireGoodClub(name, description, country, 0);
        Pay(ResourceType.gold, game.club.creationPrice);
        // As a founded club it gets its first members from Welcome, and Remove keeps it in the
        // store until the last member has gone.
        var data = new ClubData
        {
            isFounded = true, since = now, settledRound = rounds.LastEnded(now),
            club = new()
            {
                id = FirstFoundedClub + ClubData.MessageId(now),
                name = name,
                description = description ?? "",
                country = country,
                min_member_power = minMemberPower,
                clubMembers = [],
                objective_status = NoProgress(),
                max_member_count = ClubRules.Members,
                max_prestige_points = ClubRules.Prestige,
            },
        };
        while (store.clubs.Find($"{data.club.id}") != null) data.club.id++;
        // The id has been counted up until it was free. The club must be stored before Enter,
        // since Ranked finds clubs through the store.
        store.clubs.Add($"{data.club.id}", data);
        Add(data, user, ClubRole.Leader);
        return Enter(data);
    }

    void RequireGoodClub(string name, string? description, string country, int ownId)
    {
        if (name.Length is < ClubRules.ShortestName or > ClubRules.LongestName || string.IsNullOrWhiteSpace(name))
            throw new Refusal(InWords(Keys.name_must_be_number_to_number_characters_long, ("{number1}", ClubRules.ShortestName),
                ("{number2}", ClubRules.LongestName)));
        // Spaces at the ends or two in a row are refused, not corrected.
        if (name != name.Trim(' ') || name.Contains("  ", StringComparison.Ordinal))
            throw new Refusal(Keys.club_name_multiple_spaces_constraint);
        if (name.ContainsForbiddenChars() || description?.ContainsForbiddenChars() == true)
            throw new Refusal(Keys.club_forbidden_characters_constraint);
        // An empty country is allowed.
        if (country.Length > 0 && !Countries.countryDefsDictionary.ContainsKey(country)) throw new Refusal("There is no such country.");
        if (description?.Length > ClubRules.LongestDescription)
            throw new Refusal(InWords(Keys.club_description_rules, ("{number}", ClubRules.LongestDescription)));
        // Upper and lower case count as equal, and simulated clubs hold their names too. With its
        // own id left out, a club can keep its name or change just the case.
        if (AllClubs().Exists(club => club.id != ownId && club.name.Equals(name, StringComparison.OrdinalIgnoreCase)))
            throw new Refusal(Keys.club_name_in_use);
    }

    [Mutation]
    ClubDb UpdateClubParameters(int id, string name, string country, int minMemberPower, string? description = null)
    {
        RequireManager();
        if (id != player.clubId) throw new Refusal(NotAMember);
        RequireGoodClub(name, description, country, id);
        // Refresh renews the description as long as it equals data.motto. Any other text written
        // by a manager therefore stays.
        var own = club.club;
        (own.name, own.description, own.country, own.min_member_power) = (name, description ?? "", country, minMemberPower);
        return Ranked(club);
    }

    [Mutation]
    BaseResponse LeaveClub()
    {
        if (ownClubData is not { } data) return Failed(NotAMember);
        if (self.role == ClubRole.Leader && data.club.clubMembers!.Count > 1) throw new Refusal(Keys.consider_promoting_someone_to_leader);
        // Must come before clubId is cleared, because self looks the member up through it.
        Remove(data, self);
        player.clubId = 0;
        user.club = null;
        return Done();
    }

    /// <summary>What the member has done today stays with the club.</summary>
    void Remove(ClubData data, ClubMemberDb member, DateTime? at = null)
    {
        // The member goes first, so that the choice of a new leader and the test for an empty club
        // no longer see him.
        var members = data.club.clubMembers!;
        members.Remove(member);
        // Task by task: if the club holds 5 and the member did 3, the club goes on with 8.
        for (var i = 0; i < member.objective_status.Count; i++)
            data.club.objective_status[i] = ResourceRules.Add(data.club.objective_status[i], member.objective_status[i]);
        Announce(data, ClubChatMessageType.SystemPlayerLeft, member.user, at: at);
        // The highest rank inherits; among equals a simulated member comes before a player, as
        // false sorts before true.
        if (member.role == ClubRole.Leader && members.Count > 0)
            members.MinBy(other => (other.role, IsPlayer(other)))!.role = ClubRole.Leader;
        // A simulated club without players is as it was before them.
        if (members.Count == 0 || !data.isFounded && !members.Exists(IsPlayer)) store.clubs.Remove($"{data.club.id}");
    }

    /// <summary>
    /// Finds the player himself as well, so the callers have to rule that out.
    /// </summary>
    ClubMemberDb OtherMember(string id) => club.club.clubMembers!.Find(member => member.user_id == id)
        ?? throw new Refusal(Keys.player_left_your_club);

    [Mutation]
    BaseResponse KickFromClub(string userId)
    {
        var member = OtherMember(userId);
        // Equal ranks are refused too, which also keeps anyone from kicking himself.
        if (self.role >= member.role) throw new Refusal(Keys.you_are_not_allowed_to_kick_this_player);
        // Welcome passes over those sent away when it looks for new members.
        club.sentAway.Add(userId);
        Remove(club, member);
        if (store.players.Find(userId) is { } kicked) kicked.clubId = 0;
        return Done();
    }

    /// <summary>There is one leader: who makes another one becomes an assistant.</summary>
    [Mutation]
    BaseResponse ClubChangeRole(string targetIdUser, ClubRole role)
    {
        var member = OtherMember(targetIdUser);
        if (self.role != ClubRole.Leader || member == self || !Enum.IsDefined(role))
            throw new Refusal(Keys.you_can_not_promote_this_player);
        // One step at a time; asking for the role he already has gives 0 and is refused as well.
        if (Math.Abs(role - member.role) != 1) throw new Refusal(Keys.you_can_not_promote_this_player);
        // The old leader steps down before the new role is given, so the club doesn't end up with
        // two.
        if (role == ClubRole.Leader) self.role = ClubRole.Assistant;
        member.role = role;
        return Done();
    }

    [Mutation]
    BaseResponse InviteUserToClub(string inviteeUserId, int clubId)
    {
        RequireManager();
        if (clubId != player.clubId) throw new Refusal(NotAMember);
        if (Person(inviteeUserId) is not { } invited) throw new Refusal(Keys.player_is_gone);
        if (ClubOf(inviteeUserId) != null) throw new Refusal(Keys.player_in_a_club);
        // A real player decides by his inbox. A simulated one is noted with the time, and Welcome
        // deals with him five minutes later; TryAdd keeps the first time, so asking again doesn't
        // delay him.
        if (store.players.Find(inviteeUserId) is { } real) Invite(real, club.club);
        else club.invited.TryAdd(inviteeUserId, now);
        return Done();
    }

    void Invite(PlayerData invited, ClubDb by)
    {
        // While an invitation from this club lies in the inbox, another isn't added.
        if (invited.inbox.Exists(message => message.attributes?.invite_club_id == by.id)) return;
        invited.inbox.Add(new()
        {
            id = invited.NextId(), typeId = InboxType.club_invite, timestamp = now, title = "club", message = "you_were_invited_by_club",
            attributes = new() { invite_club_id = by.id, clubName = by.name },
        });
    }

    /// <summary>Now and then a club asks somebody without one.</summary>
    void InviteFromOthers()
    {
        if (player.clubId != 0 || user.level < Openings.LevelForClubs || player.lastInvitation + TimeSpan.FromDays(2) > now) return;
        // Noted even if no club fits, so the next attempt also waits two days.
        player.lastInvitation = now;
        if (GetClubRecommendations() is { Count: > 0 } clubs) Invite(player, clubs[random.Next(clubs.Count)]);
    }

    [Mutation]
    BaseResponse RespondToClubInvite(int inboxId, bool accept)
    {
        var invitation = player.inbox.Find(message => message.id == inboxId && message.typeId == InboxType.club_invite);
        // The invitation is used up by either answer. Declining one that is already gone still
        // succeeds.
        if (invitation != null) player.inbox.Remove(invitation);
        if (!accept) return Done();
        if (invitation == null) throw new Refusal(Keys.invitation_is_over);
        // Join refuses whoever has a club, so the old one is left first. A leader with other
        // members is refused there and doesn't get to Join.
        if (player.clubId != 0) LeaveClub();
        Join(invitation.attributes!.invite_club_id, isInvited: true);
        return Done();
    }
}
