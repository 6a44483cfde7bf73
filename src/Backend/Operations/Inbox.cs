namespace Backend;

/// <summary>Messages, rewards that wait, and codes.</summary>
partial class Operations
{
    /// <summary>The newest first, whoever wrote them.</summary>
    [Query]
    List<InboxDef> GetInbox() =>
        [.. player.inbox.Concat(content.Inbox(now)).OrderByDescending(static letter => letter.timestamp).Select(InWords)];

    [Query]
    List<InboxDef> GetEventInbox()
    {
        var letters = content.EventInbox(now).ConvertAll(InWords);
        foreach (var letter in letters) letter.message = $"<b>{letter.title}</b>\n{letter.message}";
        return letters;
    }

    [Query]
    List<InboxRewardDb> UserInboxRewards(string idUser)
    {
        RequireSelf(idUser);
        return player.inboxRewards.ConvertAll(InWords);
    }

    [Mutation]
    BaseResponse ClaimInboxReward(string idUser, int id)
    {
        RequireSelf(idUser);
        if (player.inboxRewards.Find(reward => reward.id == id) is not { } reward) return Failed(Keys.reward_already_expired);
        if (reward.isClaimed) return Failed(Keys.reward_already_claimed);
        if (reward.IsExpired(now)) return Failed(Keys.reward_already_expired);
        Give(reward.rewards);
        reward.claimedAt = now;
        return Done();
    }

    /// <summary>Each code is good for one reward.</summary>
    [Mutation]
    InboxRewardDb ApplyRedeemCode(string redeemCode)
    {
        var code = redeemCode.Trim().ToUpperInvariant();
        if (!content.redeemCodes.TryGetValue(code, out var reward)) throw new Refusal(Keys.redeem_code_unknown);
        if (!player.usedCodes.Add(code)) throw new Refusal(Keys.redeem_code_used, ErrorCode.MAX_CLAIMS_REACHED);
        return InWords(AddInboxReward(reward));
    }

    InboxRewardDb AddInboxReward(InboxRewardDb reward)
    {
        var own = RecordJson.Read<InboxRewardDb>(RecordJson.Write(reward))!;
        own.id = player.NextId();
        own.createdAt = now;
        own.expiredAt = now + (own.expiredAt - default(DateTime));
        player.inboxRewards.Add(own);
        return own;
    }

    /// <summary>A letter without a gift.</summary>
    /// <param name="letter">The key of its title; the text has "_text" behind it.</param>
    void Write(string letter, DateTime at, (string tag, string value) about) => Write(player, letter, at, about);

    static void Write(PlayerData reader, string letter, DateTime at, (string tag, string value) about) => reader.inbox.Add(new()
    {
        id = reader.NextId(), typeId = InboxType.personal, timestamp = at, title = letter,
        message = LanguagePacks.Get(reader.language)![letter + "_text"]!.Replace(about.tag, about.value, StringComparison.Ordinal),
    });

    /// <summary>What was earned in time but not fetched waits in the inbox, one line for each kind.</summary>
    /// <param name="letter">The key of its title; the text has "_text" behind it.</param>
    void SendLater(string letter, IEnumerable<Resource> rewards)
    {
        var sums = Sum(rewards);
        // More energy than there is room for could never be claimed: the rest comes in letters of its own.
        if (sums.Find(static item => item.type == ResourceType.energy) is { } energy)
            for (; energy.amount > mostEnergyInLetter; energy.amount -= mostEnergyInLetter)
                SendGift(letter, [Item(ResourceType.energy, mostEnergyInLetter)]);
        if (sums.Count > 0) SendGift(letter, sums);
    }

    int mostEnergyInLetter => game.max_energy_reward / 2;

    List<Resource> Sum(IEnumerable<Resource> rewards) =>
    [
        .. rewards.Where(IsPlain).OfType<SimpleResource>().Where(static item => item.amount != 0).GroupBy(static item => item.type)
            .Select(static same => Item(same.Key, same.Sum(static item => item.amount))),
    ];

    static bool IsPlain(Resource item) => item is SimpleResource and not (TemporaryResource or MergeItemRandomResource);

    /// <summary>
    /// Letters that say the same are fetched as one, as long as there is room for its energy. Only between two sessions: the game
    /// knows them by their ids.
    /// </summary>
    void JoinLetters()
    {
        foreach (var same in player.inboxRewards.Where(static letter => letter is { isClaimed: false, expiredAt: null })
            .GroupBy(static letter => letter.title).ToList())
        {
            if (!same.All(static letter => letter.rewards.TrueForAll(IsPlain))) continue;
            foreach (var (older, letter) in same.Zip(same.Skip(1)))
            {
                var sums = Sum(older.rewards.Concat(letter.rewards));
                if (sums.Exists(item => item.type == ResourceType.energy && item.amount > mostEnergyInLetter)) continue;
                player.inboxRewards.Remove(older);
                letter.rewards = sums;
            }
        }
        JoinWhatCameMeanwhile();
    }

    /// <summary>Whoever was away for a while finds one letter for all that he had earned. Its text names them, a line each.</summary>
    void JoinWhatCameMeanwhile()
    {
        const string Together = "letter_while_away";
        var letters = player.inboxRewards.FindAll(static letter => letter is { isClaimed: false, expiredAt: null }
            && (letter.title == Together || earned.Contains(letter.title)) && letter.rewards.TrueForAll(IsPlain));
        var sums = Sum(letters.SelectMany(static letter => letter.rewards));
        List<string> names = [.. letters.SelectMany(
            static letter => letter.title == Together ? letter.message.Split('\n').Skip(1) : [letter.title]).Distinct()];
        if (letters.Count < 2 || names.Count < 2
            || sums.Exists(item => item.type == ResourceType.energy && item.amount > mostEnergyInLetter))
            return;
        player.inboxRewards.RemoveAll(letters.Contains);
        AddInboxReward(new() { typeId = (int)InboxType.personal, title = Together,
            message = string.Join('\n', names.Prepend(Together + "_text")), rewards = sums });
    }

    static readonly string[] earned = ["letter_welcome_back", "letter_season_over", "letter_pass_over", "letter_event_over",
        "letter_contests_over", "letter_yesterdays_quest", "letter_club_chest"];

    /// <summary>
    /// Letters are kept as keys, because a new player has some before his language is known. What is no key was written in words.
    /// </summary>
    string InWords(string text) => LanguagePacks.Get(player.language)![text] ?? text;

    string InWords(string key, params IEnumerable<(string tag, object value)> values) =>
        values.Aggregate(InWords(key), static (text, each) => text.Replace(each.tag, $"{each.value}", StringComparison.Ordinal));

    InboxDef InWords(InboxDef letter)
    {
        var read = RecordJson.Read<InboxDef>(RecordJson.Write(letter))!;
        (read.title, read.message) = (InWords(letter.title), InWords(letter.message));
        return read;
    }

    InboxRewardDb InWords(InboxRewardDb letter)
    {
        var read = RecordJson.Read<InboxRewardDb>(RecordJson.Write(letter))!;
        (read.title, read.message) = (InWords(letter.title), string.Join("\n• ", letter.message.Split('\n').Select(InWords)));
        return read;
    }

    void RequireSelf(string id)
    {
        if (id != userId) throw new Refusal("This belongs to another player.");
    }
}
