using System.Text.Json;

namespace Backend;

/// <summary>What the game itself decides about the player's row, and achievements.</summary>
partial class Operations
{
    [Mutation]
    CommonResponse UpdateConsent(ConsentType type, ConsentState state)
    {
        player.consents[type] = new() { state = state, createdAt = now };
        return new() { result = true };
    }

    [Query]
    List<ConsentResponse> GetUserConsents() =>
    [
        .. player.consents.Select(answer => new ConsentResponse
        {
            consent = new() { name = $"{answer.Key}" },
            consentState = new() { name = $"{answer.Value.state}" },
            createdAt = answer.Value.createdAt,
        }),
    ];

    /// <summary>Changes columns of the player's row, each by itself. Those that are not listed here only the server changes.</summary>
    [Mutation]
    BaseResponse UpdateUserAttributes(Arguments arguments)
    {
        foreach (var column in arguments.members?.EnumerateObject().ToList() ?? []) Set(column.Name, column.Value);
        return Done();
    }

    /// <summary>A counter never grows beyond this: it is more than anybody can do.</summary>
    const int MostCounted = 100_000_000;

    static int Whole(JsonElement value) =>
        value.ValueKind == JsonValueKind.Number && value.TryGetInt32(out var number) && number <= MostCounted
            ? number
            : throw new Refusal("This can't be counted.");

    void Set(string column, JsonElement value)
    {
        switch (column)
        {
            case "country": user.country = KnownCountry(value.GetString()!); break;
            case "language":
                player.language = LanguagePacks.names.ContainsKey(value.GetString()!) ? value.GetString()! : player.language;
                break;
            case "has_reviewed": user.has_reviewed = value.GetBoolean(); break;
            case "tutorial_state": user.tutorial_state = Whole(value); break;
            case "level": SetLevel(Whole(value)); break;
            case "experience": break;
            case "rewarded_videos_in_utcday":
                (user.rewarded_videos_in_utcday, user.last_rewarded_video_datestamp) = (Whole(value), now);
                break;
            case "rewarded_videos_merge_in_utcday":
                (user.rewarded_videos_merge_in_utcday, user.last_rewarded_video_merge_datestamp) = (Whole(value), now);
                break;
            case "rewarded_videos_new_prospects_in_utcday":
                (user.rewarded_videos_new_prospects_in_utcday, user.last_rewarded_video_new_prospects_datestamp) = (Whole(value), now);
                break;
            case var name when Enum.TryParse<AchievementType>(name, out var counter):
                ref var stored = ref AchievementRules.Counter(user, counter);
                stored = Math.Max(stored, Whole(value));
                break;
            default: throw new Refusal($"{column} can't be set.");
        }
    }

    /// <summary>
    /// Experience counts from each level anew. What is left over is the server's own count: the game's may
    /// be ahead of it. The reward follows by itself.
    /// </summary>
    void SetLevel(int level)
    {
        if (level < user.level || !content.levelUps.Exists(def => def.level == level) && level != user.level)
            throw new Refusal("There is no such level.");
        var cost = content.levelUps.Where(def => def.level > user.level && def.level <= level).Sum(static def => def.reqXp);
        user.experience = Math.Max(0, user.experience - cost);
        user.level = level;
    }

    /// <summary>The game's play time runs ahead of what it has reported.</summary>
    const int UnreportedPlayTime = 90;

    [Mutation]
    BaseResponse ClaimAchievement(AchievementType achievementType)
    {
        var def = content.achievements.Find(def => def.gameAchievementType.type == $"{achievementType}")
            ?? throw new Refusal("This achievement doesn't exist.");
        ref var level = ref AchievementRules.Level(user, achievementType);
        var counter = AchievementRules.Counter(user, achievementType);
        if (achievementType == AchievementType.play_time) counter += UnreportedPlayTime;
        if (!AchievementRules.IsReached(def, level, counter)) throw new Refusal(Keys.not_finished_yet);
        var (gold, gems, energy) = AchievementRules.Reward(game, ++level);
        Give(Item(ResourceType.gold, gold), Item(ResourceType.gems, gems), Item(ResourceType.energy, energy));
        return Done();
    }
}
