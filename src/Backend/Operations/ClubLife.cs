/*
 * Puts together the chat of the player's club and turns the club's points and prestige into
 * chests, upgrades and benefits. Chat joins the stored messages with what others supplies for the
 * simulated members, whose words aren't added to data.messages; the moments noted by Remember give
 * them more to talk about. Chat, pins and purchases reach their data through the club property,
 * which refuses a player without a club. Spending has to pass RequirePrestige before Buy, which
 * subtracts the price without looking. The flags of claimed chests are cleared by LoadOwnClub when
 * a new club day begins.
 */
namespace Backend;

/// <summary>The club's chat, chests, upgrades and benefits.</summary>
partial class Operations
{
    const int ChatLength = 100, DaysOfTalk = 3;

    /// <summary>What players and simulated members wrote, oldest first.</summary>
    List<ClubChatMessageDb> Chat()
    {
        var data = club;
        List<ClubChatMessageDb> written = [.. data.messages, .. others.Messages(data, now.AddDays(-DaysOfTalk), now, InWords)];
        // Answers are sought to the simulated members' messages too, but not to other answers, so
        // this ends after one pass.
        List<ClubChatMessageDb> all =
        [
            .. written, .. written.SelectMany(message => others.Answers(data, message, now, InWords)),
            .. data.moments.SelectMany(moment => others.Answers(data, moment, now, InWords)),
        ];
        // The stored messages are changed in place here. Announce leaves the text of joining and
        // leaving empty, so it is filled in at each reading.
        foreach (var message in all)
        {
            message.isPinned = data.pinned.Exists(pinned => pinned.id == message.id);
            if (SystemText(message.messageType) is { } key)
                message.message = InWords(key).Replace("{name}", message.name, StringComparison.Ordinal);
        }
        // Where two share an id, the first stays, so a written message wins over an answer. Ids
        // give the order because they grow with time.
        return [.. all.DistinctBy(message => message.id).OrderBy(message => message.id).TakeLast(ChatLength)];
    }

    /// <summary>The members will talk about it.</summary>
    void Remember(ClubData data, string what, DateTime at, int number = 0)
    {
        // Old moments are dropped only when a new one comes. One that is already three days old on
        // arrival isn't kept at all.
        data.moments.RemoveAll(moment => moment.at < now.AddDays(-DaysOfTalk));
        if (at > now.AddDays(-DaysOfTalk)) data.moments.Add(new() { what = what, at = at, number = number });
    }

    void RememberChests(ClubData data)
    {
        // With boundaries 100, 300 and 600, 350 points reach 2. If chestsReached was 1, the
        // members get something to talk about; if it was 2, they don't. The number also falls with
        // the points, so the next rise counts again. LoadOwnClub reads the old number before
        // Refresh gets here.
        var reached = game.club.chestBoundaries.Count(needed => data.club.clubPoints >= needed);
        if (reached > data.chestsReached && data.club.clubMembers!.Exists(IsPlayer)) Remember(data, "chest", now);
        data.chestsReached = reached;
    }

    /// <summary>The key of a message that the game writes by itself; null for what somebody wrote.</summary>
    static string? SystemText(ClubChatMessageType type) => type switch
    {
        ClubChatMessageType.SystemPlayerJoined => "club_player_joined",
        ClubChatMessageType.SystemPlayerLeft => "club_player_left",
        _ => null,
    };

    /// <summary>Messages from one on, oldest first; or the last ones before one, newest first.</summary>
    [Query]
    List<ClubChatMessageDb> GetClubMessages(int? gteId = null, int? ltId = null, int limit = ChatLength)
    {
        // When both bounds are given, ltId wins; the limit counts for it alone. Of the ids 10, 20,
        // 30 and 40, ltId 40 with limit 2 gives 30, 20.
        var chat = Chat();
        if (ltId is { } before) return [.. chat.Where(message => message.id < before).Reverse().Take(limit)];
        return [.. chat.Where(message => message.id >= (gteId ?? 0))];
    }

    [Mutation]
    ClubChatMessageDb InsertClubMessage(string message)
    {
        if (string.IsNullOrWhiteSpace(message)) throw new Refusal(Keys.your_message_needs_to_include_some_letters_or_numbers);
        if (message.Length > game.club.maxMessageLength)
            throw new Refusal(InWords(Keys.message_can_not_be_longer_than_value_characters, ("{number}", game.club.maxMessageLength)));
        return Announce(club, ClubChatMessageType.PlayersMessage, user, message);
    }

    [Mutation]
    ClubChatMessageDb PinClubMessage(int messageId)
    {
        RequireManager();
        var message = Chat().Find(message => message.id == messageId) ?? throw new Refusal(Keys.message_is_gone);
        // Chat has just set isPinned from the pinned list, so pinning twice adds nothing. The list
        // holds the message itself, which therefore stays pinned after it has dropped out of the
        // chat.
        if (!message.isPinned) club.pinned.Add(message);
        message.isPinned = true;
        return message;
    }

    [Mutation]
    ClubChatMessageDb UnpinClubMessage(int messageId)
    {
        RequireManager();
        // Looks among the pinned messages instead of in the chat, so one too old for the chat can
        // still be unpinned.
        var message = club.pinned.Find(message => message.id == messageId) ?? throw new Refusal(Keys.message_is_gone);
        club.pinned.Remove(message);
        message.isPinned = false;
        return message;
    }

    [Query]
    List<ClubChatMessageDb> GetClubPinnedMessages() => club.pinned;

    /// <summary>The merge items in it are drawn by the game.</summary>
    [Mutation]
    AllRewardResponse ClaimClubChest(ChestType chestType)
    {
        var chest = game.club.chestDefinitions.Find(chest => chest.type == chestType) ?? throw new Refusal("There is no such chest.");
        // The flag is found by the number of the type here, but by the place in chestDefinitions
        // in LoadOwnClub. The two must agree when chests are added or reordered.
        if (user.claimed_club_chests[(int)chestType])
            throw new Refusal(Keys.you_reached_daily_limit_for_this_offer, ErrorCode.MAX_CLAIMS_REACHED);
        if (club.club.clubPoints < chest.clubPointsRequired) throw new Refusal(Keys.chest_needs_points);
        user.claimed_club_chests[(int)chestType] = true;
        var reward = Fill(chest);
        Give(Unpack(reward));
        // Unpack leaves the merge items out, so they are noted here as owed.
        player.owedMergeItems += reward.merge ?? 0;
        Count(AchievementType.treasure_hunter);
        return reward;
    }

    /// <summary>
    /// Also used by LoadOwnClub for chests left unopened. The roll gives 0 to 99: a chance of 30
    /// wins with 0 to 29, 0 never wins and 100 always does.
    /// </summary>
    AllRewardResponse Fill(ClubChestDef chest)
    {
        return new()
        {
            gold = Between(chest.goldFrom, chest.goldTo),
            experience = Between(chest.experienceFrom, chest.experienceTo),
            gems = Between(chest.gemsFrom, chest.gemsTo),
            tier_upgraders = random.Next(100) < chest.tierUpgradersChance ? 1 : 0,
            tech_points = Between(chest.techPointsFrom, chest.techPointsTo),
            prestige_points = Between(chest.prestigePointsFrom, chest.prestigePointsTo),
            merge = Between(chest.mergeitemsFrom, chest.mergeitemsTo),
        };

        // Both ends are included: 2 to 4 gives 2, 3 or 4. Should the upper end be smaller, as in 5
        // to 3, the result is the lower end, 5, where Next would otherwise throw.
        int Between(int from, int to) => random.Next(from, Math.Max(from, to) + 1);
    }

    static Resource[] Unpack(AllRewardResponse reward) =>
    [
        Item(ResourceType.gold, reward.gold ?? 0), Item(ResourceType.experience, reward.experience ?? 0),
        Item(ResourceType.gems, reward.gems ?? 0),
        Item(ResourceType.tier_upgraders, reward.tier_upgraders ?? 0), Item(ResourceType.tech_points, reward.tech_points ?? 0),
        Item(ResourceType.prestige_points, reward.prestige_points ?? 0),
    ];

    [Mutation]
    BaseResponse RemoveChest() => throw new Refusal("Chests can't be reset.");

    void RequirePrestige(int price)
    {
        if (club.club.prestige_points < price)
            throw new Refusal(Keys.insufficient_prestige_points, ErrorCode.NO_ENOUGH_RESOURCES);
    }

    [Mutation]
    BaseResponse UpgradeClub(ClubUpgradeEffectType effectType, int level)
    {
        RequireManager();
        var own = club.club;
        // The caller names the level he expects. A repeated request finds the next level already
        // higher and fails before anything is paid.
        if (ClubRules.NextUpgrade(own, effectType, content.clubUpgrades) is not { } next || next.level != level)
            return Failed(Keys.club_has_this);
        RequirePrestige(next.cost);
        Buy(own, next);
        return Done();
    }

    [Mutation]
    ClubBenefitDb BuyClubBenefit(ClubBenefitEffectType effectType)
    {
        RequireManager();
        var def = content.clubBenefits.Find(def => def.type == effectType) ?? throw new Refusal("There is no such benefit.");
        if (Benefit(effectType) != null) throw new Refusal(Keys.club_has_this);
        RequirePrestige(def.cost);
        // Buy also deletes the members' claim records for this benefit, so a new purchase can be
        // claimed at once.
        return Buy(club.club, def);
    }

    [Mutation]
    List<Resource> ClaimClubBenefit(int clubBenefitId)
    {
        var benefit = club.club.clubClubBenefits.Find(benefit => benefit.clubBenefit.id == clubBenefitId && benefit.IsActive(now));
        // A benefit that is unknown, expired or not claimable ends in the same refusal.
        if (benefit is not { clubBenefit: { isClaimable: true } def }) throw new Refusal(Keys.too_late);
        var member = self;
        var last = member.clubBenefitRecords?.Where(record => record.clubBenefitId == clubBenefitId).MaxBy(record => record.claimedAt);
        // Without an earlier claim the left side is null and the comparison false, so the first
        // claim passes. With an interval of 3600 and a claim at 12:00, the next is accepted from
        // 13:00 less the tolerance.
        if (last?.claimedAt.AddSeconds(def.claimInterval) > now + tolerance)
            throw new Refusal(Keys.return_after_cooldown_to_claim_more_rewards, ErrorCode.MAX_CLAIMS_REACHED);
        member.AddClubBenefitRecord(clubBenefitId, now);
        return Grant([Item(ResourceType.energy, def.value)]);
    }
}
