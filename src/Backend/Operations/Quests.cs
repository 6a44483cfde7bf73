namespace Backend;

/// <summary>Daily rewards, daily quests, the quest of a player's level, and the legendary chain.</summary>
partial class Operations
{
    const int QuestsForEverybody = 5;

    /// <summary>Gives the gift of the day, once a day. The step of the chain says what, whatever was sent.</summary>
    [Mutation]
    BaseResponse GetDailyReward()
    {
        if (user.timestamp_daily_reward.Date >= now.Date)
            throw new Refusal(Keys.return_tomorrow_to_claim_more_rewards, ErrorCode.MAX_CLAIMS_REACHED);
        var day = Math.Clamp(user.daily_chain_day, 0, content.dailyChain.Count - 1);
        var reward = Copy(content.dailyChain.Find(step => step.order == day + 1)!.resources);
        if (!IsWon(Openings.TrackForTechPoints)) reward.RemoveAll(item => item.type == ResourceType.tech_points);
        if (reward.Find(item => item.type == ResourceType.gold) is { } gold) gold.amount *= user.level;
        Give(reward);
        user.daily_chain_day = (day + 1) % content.dailyChain.Count;
        user.timestamp_daily_reward = now;
        Count(AchievementType.pick_daily_rewards);
        return Done();
    }

    [Mutation]
    List<QuestDb> GetDailyQuests()
    {
        if (player.dailyQuestsDay == now.Date) return player.dailyQuests;
        EndQuests();
        player.dailyQuestsDay = now.Date;
        player.dailyQuestsSkipped = 0;
        var hasEvent = content.Roadmaps(now).Exists(roadmap => roadmap.startTime <= now && roadmap.endTime > now);
        player.dailyQuests = [];
        AddQuest(QuestGiverType.NORMAL, 1);
        if (hasEvent) AddQuest(QuestGiverType.EVENT, 1);
        return player.dailyQuests;
    }

    /// <summary>A day's quests end with it. What was done for them is paid by mail.</summary>
    void EndQuests()
    {
        if (player.dailyQuestsDay == now.Date) return;
        SendLater("letter_yesterdays_quest",
            player.dailyQuests.Where(quest => IsDone(quest) && HasMet(quest.questGiverType)).SelectMany(quest => quest.rewards));
        player.dailyQuests = [];
    }

    /// <summary>Nobody stands beside the first tracks, and those of an event ask on its road only.</summary>
    bool HasMet(QuestGiverType giver) =>
        player.tracks.Keys.Count(IsWon) >= game.daily_quest_config.availableFromTrack && (giver != QuestGiverType.EVENT
            || content.Roadmaps(now)
                .Exists(road => road.endTime != null && user.level >= road.player_level_visible && IsWon(road.required_track_id)));

    /// <summary>
    /// Each quest that follows on the same day asks for something else, for more of it, and gives more. After those for everybody come
    /// some for who wants to ride on: they ask for more and more, but give no more.
    /// </summary>
    void AddQuest(QuestGiverType giver, int level, QuestObjectiveType? last = null)
    {
        var first = level > QuestsForEverybody ? QuestsForEverybody + 1 : 1;
        List<QuestDb> open = [.. content.dailyQuests.Where(
            quest => quest.questGiverType == giver && quest.level == first && quest.type != last && CanBeDone(quest.type))];
        if (open.Count == 0) return;
        var quest = RecordJson.Read<QuestDb>(RecordJson.Write(open[random.Next(open.Count)]))!;
        quest.id = player.NextId();
        (quest.userId, quest.level, quest.createdAt) = (userId!, level, now);
        quest.dailyQuestObjectiveTypeId = (int)quest.type;
        quest.requiredProgress = quest.requiredProgress * (level + 1) / 2;
        foreach (var item in quest.rewards)
            item.amount = item.amount * (Math.Min(level, QuestsForEverybody) + 1) / 2 * (item.type == ResourceType.gold ? goldOfRoad : 1);
        quest.startValue = QuestCounter(quest.type);
        player.dailyQuests.Add(quest);
    }

    /// <summary>How many times as much gold a win brings as on the first road, so that a quest stays worth some wins.</summary>
    int goldOfRoad => Math.Max(1, content.lastingRoads.SelectMany(static road => road.sprint_tracks).Where(track => IsWon(track.id)).Select(
        static track => track.win_gold).LastOrDefault() / 150);

    /// <summary>Nobody is asked for what is still locked.</summary>
    bool CanBeDone(QuestObjectiveType type) => type switch
    {
        QuestObjectiveType.MERGE_ITEMS or QuestObjectiveType.FINAL_MERGE => IsWon(Openings.TrackForMerging),
        QuestObjectiveType.SINK_TECH_POINTS => IsWon(Openings.TrackForTechPoints),
        _ => true,
    };

    int QuestCounter(QuestObjectiveType type) => QuestRules.Counter(user, type);

    bool IsDone(QuestDb quest) =>
        QuestDb.GetSinkResourceType(quest.type) == null && QuestCounter(quest.type) - quest.startValue >= quest.requiredProgress;

    [Mutation]
    List<QuestDb> FinishDailyQuest(int userDailyQuestId, bool payGems)
    {
        var config = game.daily_quest_config;
        var quest = player.dailyQuests.Find(quest => quest.id == userDailyQuestId) ?? throw new Refusal(Keys.quest_is_over);
        if (payGems)
        {
            if (player.dailyQuestsSkipped >= config.maxSkipCount)
                throw new Refusal(Keys.you_reached_daily_limit_for_this_offer, ErrorCode.MAX_CLAIMS_REACHED);
            Pay(config.skipCost);
            player.dailyQuestsSkipped++;
        }
        else if (QuestDb.GetSinkResourceType(quest.type) is { } wanted) Pay(wanted, quest.requiredProgress);
        else if (!IsDone(quest)) throw new Refusal(Keys.not_finished_yet);
        Grant(quest.rewards);
        player.dailyQuests.Remove(quest);
        if (quest.level < config.maxQuestLevel) AddQuest(quest.questGiverType, quest.level + 1, quest.type);
        return player.dailyQuests;
    }

    /// <summary>A quest that was offered stays until the player is done with it, also when he has a higher level by then.</summary>
    [Query]
    QuestForPlayerLevelDef? GetCurrentQuestForPlayerLevelDef()
    {
        if (content.levelQuests.Find(quest => quest.id == player.levelQuest && !player.levelQuestsDone.Contains(quest.id)) is { } kept)
            return kept;
        var offered = content.levelQuests.Find(
            quest => quest.level == user.level && !player.levelQuestsDone.Contains(quest.id) && CanBeDone(quest.objectiveType));
        if (offered != null) player.levelQuest = offered.id;
        return offered;
    }

    [Mutation]
    QuestForPlayerLevelDb AcceptCurrentQuestForPlayerLevel(int questId, int startValue)
    {
        if (GetCurrentQuestForPlayerLevelDef() is not { } quest || quest.id != questId)
            throw new Refusal(Keys.quest_is_over);
        if (user.currentQuestForPlayerLevelProgress is { } running && !running.IsInFinalState()) return running;
        player.levelQuest = questId;
        return user.currentQuestForPlayerLevelProgress = new(startValue)
        {
            id = player.NextId(), questState = QuestForPlayerLevelState.InProgress, expiresAt = now.AddHours(quest.hoursToComplete),
        };
    }

    QuestForPlayerLevelDb LevelQuest(int progressId) =>
        user.currentQuestForPlayerLevelProgress is { } progress && progress.id == progressId
            ? progress
            : throw new Refusal(Keys.quest_is_over);

    /// <summary>Notes when the quest of a level is done. In time is in time, also for who hears of it only days later.</summary>
    public void NoteLevelQuest()
    {
        if (loaded?.user.currentQuestForPlayerLevelProgress is not { questState: QuestForPlayerLevelState.InProgress } progress
            || progress.expiresAt + tolerance < now)
            return;
        if (content.levelQuests.Find(quest => quest.id == player.levelQuest) is { } quest
            && QuestCounter(quest.objectiveType) - progress.startValue >= quest.requiredProgress)
            progress.questState = QuestForPlayerLevelState.Completed;
    }

    [Mutation]
    QuestForPlayerLevelDb UpdateCurrentQuestForPlayerLevelProgress(int questProgressId, QuestForPlayerLevelState state)
    {
        var progress = LevelQuest(questProgressId);
        if (progress.questState != QuestForPlayerLevelState.InProgress) return progress;
        if (state is not (QuestForPlayerLevelState.Completed or QuestForPlayerLevelState.Expired))
            throw new Refusal("A quest can't go there by itself.");
        var isOver = progress.expiresAt + tolerance < now;
        if (state == QuestForPlayerLevelState.Expired && progress.expiresAt > now + tolerance) return progress;
        progress.questState = isOver ? QuestForPlayerLevelState.Expired : state;
        return progress;
    }

    [Mutation]
    BaseResponse ClaimCurrentQuestForPlayerLevel(int questProgressId)
    {
        var progress = LevelQuest(questProgressId);
        var quest = content.levelQuests.Find(quest => quest.id == player.levelQuest)!;
        switch (progress.questState)
        {
            case QuestForPlayerLevelState.Completed:
                Grant(quest.rewards);
                progress.questState = QuestForPlayerLevelState.Claimed;
                break;
            case QuestForPlayerLevelState.Expired:
                Grant(quest.consolationPrize);
                progress.questState = QuestForPlayerLevelState.ExpirationConfirmed;
                break;
            default:
                throw new Refusal(Keys.reward_already_claimed);
        }
        player.levelQuestsDone.Add(quest.id);
        return Done();
    }

    /// <summary>Each player has his own time in the chain, from the first session while it runs.</summary>
    void BeginLegendaryChain()
    {
        if (user.legendaryChainProgress is { } last && last.endsAt <= now) SendWhatWasPaid(last);
        var chain = content.LegendaryChain(now);
        if (player.legendaryChain == chain.id || !chain.IsActive(now)) return;
        player.legendaryChain = chain.id;
        var end = now + chain.durationForUserTimeSpan;
        user.legendaryChainProgress = new()
        {
            legendaryChainPlayersStartTime = now, entryOrdersClaimed = [], endsAt = end < chain.dateEnd ? end : chain.dateEnd,
        };
    }

    /// <summary>Sends by mail what was bought in the last moment, or just before the game was closed.</summary>
    void SendWhatWasPaid(LegendaryChainDb progress)
    {
        var paid =
            content.Chain(player.legendaryChain).legendaryChainEntries.FindAll(entry => entry.priceType == LegendaryChainPriceType.PREMIUM
                && !progress.entryOrdersClaimed.Contains(entry.order)
                && IsBoughtSince(entry.tradeId, progress.legendaryChainPlayersStartTime));
        progress.entryOrdersClaimed.AddRange(paid.Select(entry => entry.order));
        SendLater("letter_chain_over", paid.Select(entry => entry.reward));
    }

    /// <summary>Premium entries are gates: those behind the next one stay closed until it is claimed.</summary>
    [Mutation]
    BaseResponse ClaimLegendaryChainEntry(int order)
    {
        var entries = content.Chain(player.legendaryChain).legendaryChainEntries;
        if (user.legendaryChainProgress is not { } progress) return Failed(Keys.times_up);
        if (progress.endsAt <= now)
        {
            SendWhatWasPaid(progress);
            return Failed(Keys.times_up);
        }
        if (entries.Find(entry => entry.order == order) is not { } entry) return Failed("This reward doesn't exist.");
        if (progress.entryOrdersClaimed.Contains(order)) return Failed(Keys.reward_already_claimed);
        var gates = entries.Where(gate => gate.priceType == LegendaryChainPriceType.PREMIUM).Select(gate => gate.order);
        var firstGate = gates.Except(progress.entryOrdersClaimed).DefaultIfEmpty(entries.Count).Min();
        if (order > firstGate) return Failed(Keys.to_claim_this_reward_claim_all_previous_rewards_first);
        if (entry.priceType == LegendaryChainPriceType.PREMIUM && !IsBoughtSince(entry.tradeId, progress.legendaryChainPlayersStartTime))
            return Failed(Keys.this_feature_is_currently_anavailable);
        Grant([entry.reward]);
        progress.entryOrdersClaimed.Add(order);
        return Done();
    }

    bool IsBoughtSince(int? tradeId, DateTime start) =>
        tradeId is { } id && player.trades.GetValueOrDefault(id)?.purchased_at?.Exists(time => time >= start) == true;

    [Mutation]
    BaseResponse AdvanceProgressHandTutorial(TutorialType type, int finishedStage, bool isFinalStage)
    {
        player.handTutorials.RemoveAll(tutorial => tutorial.type == type);
        player.handTutorials.Add(new() { type = type, completedStage = finishedStage, isFinished = isFinalStage });
        return Done();
    }

    [Mutation]
    BaseResponse InsertUserTutorial(int value, string feature)
    {
        player.tutorials[feature] = value;
        return Done();
    }
}
