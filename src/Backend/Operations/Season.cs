/*
 * Keeps the player's season pass in step with the current season and hands out its rewards.
 * Reading, claiming and buying a tier all begin with UpdatePass, which replaces a pass from
 * another season, sends on what was left unclaimed and brings the progress up to date. Each track
 * has its own counter of claimed levels, reached through PickedIndex, while the finished level and
 * the bought tier limit all tracks alike.
 */
namespace Backend;

/// <summary>The season pass.</summary>
partial class Operations
{
    /// <summary>
    /// Even this query can change the player, as it may close the old pass and open a new one.
    /// </summary>
    [Query]
    SeasonPassDb GetCurrentSeasonPass() => UpdatePass();

    [Mutation]
    SeasonPassDb SeasonPassEvaluate() => UpdatePass();

    /// <summary>A new season begins with a new pass, which counts from now on.</summary>
    SeasonPassDb UpdatePass()
    {
        var season = content.Season(now);
        if (player.pass.id != season.id)
        {
            // This and the letter need the old pass, so both come before it is replaced.
            player.hadPaidPass = player.pass is { boughtClassic: true } or { boughtTour: true } or { boughtPremium: true };
            SendLater(player.hadPaidPass ? "letter_pass_over" : "letter_season_over", Unclaimed(player.pass));
            player.pass = new() { id = season.id, start_value = SeasonCounter(season) };
        }
        SeasonRules.Evaluate(season, player.pass, user);
        return player.pass;
    }

    /// <summary>Perks are left out: they end with their season.</summary>
    IEnumerable<Resource> Unclaimed(SeasonPassDb pass)
    {
        if (pass.id == 0) return [];
        // Ids start at 1 and go round the list: with 4 seasons, id 4 is the last entry and id 5
        // the first again.
        var season = content.seasons[(pass.id - 1) % content.seasons.Count];
        // Nobody may have looked since the last levels were reached.
        SeasonRules.Evaluate(season, pass, user);
        // Levels reached beyond the bought tier don't count: 12 finished with a tier that ends at
        // 10 gives 10. If 3 were claimed, the rewards of levels 4 to 10 are still owed.
        var last = Math.Min(pass.finished_level, season.tiers[pass.bought_tier].level);
        var ids = Enum.GetValues<SeasonPassType>().SelectMany(type =>
            Track(type, pass, season) is (true, var rewards) ? rewards.Take(last).Skip(PickedIndex(pass, type)) : []);
        return ids.SelectMany(id => content.seasonRewards.Find(reward => reward.id == id)!.resources ?? []);
    }

    static (bool isBought, int[] rewards) Track(SeasonPassType type, SeasonPassDb pass, SeasonDef season) => type switch
    {
        SeasonPassType.PREMIUM => (pass.boughtPremium, season.rewards_premium),
        SeasonPassType.CLASSIC => (pass.boughtClassic, season.rewards_classic),
        SeasonPassType.TOUR => (pass.boughtTour, season.rewards_tour),
        _ => (true, season.rewards_free),
    };

    /// <summary>
    /// Evaluates an empty pass to read where the player's counter stands now. As start_value of a
    /// new pass, it keeps earlier progress out of the season.
    /// </summary>
    int SeasonCounter(SeasonDef season)
    {
        var fresh = new SeasonPassDb();
        SeasonRules.Evaluate(season, fresh, user);
        return fresh.progress;
    }

    [Mutation]
    JsonResponse SeasonPassClaimReward(SeasonPassType seasonPassType, int level)
    {
        var pass = UpdatePass();
        var season = content.Season(now);
        var (bought, rewards) = Track(seasonPassType, pass, season);
        // A reference into the pass, so next++ below changes the stored counter itself.
        ref var next = ref PickedIndex(pass, seasonPassType);
        if (!bought || level < 1) throw new Refusal(Keys.this_feature_is_currently_anavailable);
        if (level <= next) throw new Refusal(Keys.reward_already_claimed, ErrorCode.MAX_CLAIMS_REACHED);
        // Levels are claimed one by one: after 4 only 5 will do, and it must be finished and
        // within the bought tier.
        if (level != next + 1 || level > pass.finished_level || level > season.tiers[pass.bought_tier].level)
            throw new Refusal(Keys.to_claim_this_reward_claim_all_previous_rewards_first);

        StartRefill();
        AddPerk(Reward(), pass);
        var granted = Grant(Resources(Reward()));
        next++;
        Count(AchievementType.season_claimer);
        // Reached at the end of the tier held now, so it can happen again on another track or
        // after a further tier is bought.
        if (level == season.tiers[pass.bought_tier].level) FinishSeason(seasonPassType, season);
        return new() { result = true, json = granted.Count == 0 && seasonPassType != SeasonPassType.FREE ? "" : RecordJson.Write(granted) };

        SeasonRewardDef Reward() => content.seasonRewards.Find(reward => reward.id == rewards[level - 1])!;
        // Extra power without listed resources becomes a temporary resource that ends with the
        // season, of 1 if no amount is given.
        List<Resource> Resources(SeasonRewardDef def) => def is { type: "extra_power", resources: not { Count: > 0 } }
            ? [new TemporaryResource(ResourceType.power, season.dateEnd, def.amount ?? 1, ResourceOrigin.SeasonPass)] : def.resources ?? [];
    }

    /// <summary>
    /// A new track needs a case here and in Track; without one, both treat it as the free track.
    /// </summary>
    static ref int PickedIndex(SeasonPassDb pass, SeasonPassType type)
    {
        switch (type)
        {
            case SeasonPassType.PREMIUM: return ref pass.picked_reward_index_premium;
            case SeasonPassType.CLASSIC: return ref pass.picked_reward_index_classic;
            case SeasonPassType.TOUR: return ref pass.picked_reward_index_tour;
            default: return ref pass.picked_reward_index_free;
        }
    }

    void FinishSeason(SeasonPassType type, SeasonDef season)
    {
        Count(AchievementType.season_finisher);
        // The expiry date tells seasons apart: a medal with this season's end means it was already
        // given, for instance at an earlier tier.
        if (type == SeasonPassType.FREE
            && user.medals.TrueForAll(medal => medal.medalType != MedalType.SeasonPassFinished || medal.expiresAt != season.dateEnd))
            AddMedal(MedalType.SeasonPassFinished, season.dateEnd);
    }

    /// <summary>A perk goes into the pass; everything else is a resource.</summary>
    static void AddPerk(SeasonRewardDef def, SeasonPassDb pass)
    {
        var amount = def.amount ?? 1;
        switch (def.type)
        {
            // Caps add up over several rewards, while the multi perks below keep the largest: 2
            // and then 3 gives 3, not 5.
            case "extra_energy_cap": pass.extra_energy_cap += amount; break;
            case "extra_energy_champ_cap": pass.extra_energy_champ_cap += amount; break;
            case "no_ads_daily_reward": pass.no_ads_daily_reward = true; break;
            case "no_ads_this_season": pass.no_ads_this_season = true; break;
            case "multi_quick_win": pass.multi_quick_win = Math.Max(pass.multi_quick_win, amount); break;
            case "multi_train": pass.multi_train = Math.Max(pass.multi_train, amount); break;
            case "automerge": pass.automerge = true; break;
        }
    }

    /// <summary>Opens the levels of the next tier, near the end of the present one.</summary>
    [Mutation]
    BaseResponse SeasonPassBuyNextTier()
    {
        var pass = UpdatePass();
        var tiers = content.Season(now).tiers;
        if (pass.bought_tier + 1 >= tiers.Length) throw new Refusal(Keys.max_upgrade_level_reached);
        // The free track must be claimed to within 5 levels of the tier's end: for an end at 30,
        // 25 is enough and 24 is not.
        if (pass.picked_reward_index_free + 5 < tiers[pass.bought_tier].level) throw new Refusal(Keys.finish_all_available_objectives);
        // The sign is turned because Pay takes what is to be paid as a positive amount. The price
        // is that of the next tier, so bought_tier goes up afterwards.
        Pay(tiers[pass.bought_tier + 1].cost.Select(item => Item(item.type, -item.amount)));
        pass.bought_tier++;
        return Done();
    }
}
