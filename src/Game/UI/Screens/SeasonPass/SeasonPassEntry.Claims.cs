namespace Game;

partial class SeasonPassEntry
{
    /// <summary>The branches of which a reward is being claimed: one at a time, whatever level it is of.</summary>
    static readonly List<SeasonPassType> claiming = [];

    /// <summary>The player has got the reward of a level.</summary>
    public static event Action<SeasonPassType, int>? rewardClaimed;
    /// <summary>The reward that was claimed was that of the last open level.</summary>
    public static event Action<SeasonPassType>? branchFinished;
    /// <summary>A reward was pressed on a branch that isn't bought.</summary>
    public static event Action? inactiveClassicClaimClicked, inactiveTourClaimClicked;

    public void OnClickClaimFree() => Claim(SeasonPassType.FREE).Forget("a reward of the season");

    public void OnClickClaimClassic()
    {
        if (IsBought(SeasonPassType.CLASSIC)) Claim(SeasonPassType.CLASSIC).Forget("a reward of the season");
        else inactiveClassicClaimClicked?.Invoke();
    }

    public void OnClickClaimTour()
    {
        if (IsBought(SeasonPassType.TOUR)) Claim(SeasonPassType.TOUR).Forget("a reward of the season");
        else inactiveTourClaimClicked?.Invoke();
    }

    async Task Claim(SeasonPassType type)
    {
        if (claiming.Contains(type))
        {
            Dialog.Show(Keys.Processing, type == SeasonPassType.FREE ? Keys.Free_reward_claim_is_already_being_processed
                : Keys.Premium_reward_claim_is_already_being_processed).Forget();
            return;
        }
        if (!PlayerResources.CanAddWholeEnergy(new Transaction(RewardOf(type).resources ?? []), generated: false))
        {
            Dialog.Show(Keys.Info, Keys.you_already_have_enough_energy_spend_it_before_getting_more.Translate(
                ("{resource}", ResourceType.energy.GlyphNamed()))).Forget();
            return;
        }
        var (owner, season) = (player, currentSeasonPass.id);
        List<Resource>? granted;
        SetInteractable(false, type);
        claiming.Add(type);
        try
        {
            granted = await Ask(type);
        }
        finally
        {
            claiming.Remove(type);
            SetInteractable(true, type);
        }
        if (granted != null && owner == player) await Take(type, season, granted);
    }

    /// <summary>Asks for the rewards. Returns what the server granted; null when it refused.</summary>
    async Task<List<Resource>?> Ask(SeasonPassType type)
    {
        try
        {
            var answer = await ServerApi.instance!.ClaimSeasonPassRewardAuthorized(type, level);
            if (answer is { result: true })
                return string.IsNullOrEmpty(answer.json) ? [] : RecordJson.Read<List<Resource>>(answer.json);
            if (this.Exists()) Dialog.ShowAlert(Keys.Error, answer?.error, Keys.Ok).Forget();
        }
        catch (GraphQLException refusal)
        {
            LogGraphQLException(refusal, $"{type}");
        }
        return null;
    }

    void LogGraphQLException(GraphQLException ex, string rewardType)
    {
        Log.Error($"Claim season reward {rewardType}. Level: {level}");
        if (this.Exists()) Asking.Tell(ex);
        else Log.Exception(new GraphQLExceptionTW(ex, logErorrs: true));
    }

    /// <summary>Gives the player what was granted, also when he has left the screen meanwhile.</summary>
    async Task Take(SeasonPassType type, int season, List<Resource> granted)
    {
        var reward = new Transaction(granted);
        PlayerResources.Apply(reward, isAnimated: this.Exists());
        if (this.Exists()) RewardAnimator.instance?.Animate(reward);
        player.season_claimer++;
        // A season that ended in between has taken its pass with it.
        if (currentSeasonPass.id != season) return;
        Advance(currentSeasonPass, type);
        var isLast = level == SeasonPass.currentLastLevel;
        if (isLast) player.season_finisher++;
        rewardClaimed?.Invoke(type, level);
        if (type != SeasonPassType.FREE)
        {
            // The perks come with the pass.
            var request = static () => ServerApi.instance!.EvaluateSeasonPassAuthorized();
            if (await request.Try() is { } pass && pass.id == player.currentSeasonPass.id) player.currentSeasonPass = pass;
        }
        if (isLast) branchFinished?.Invoke(type);
    }

    /// <summary>A pass that came from the server in between counts this claim already.</summary>
    void Advance(SeasonPassDb pass, SeasonPassType type)
    {
        ref var index = ref pass.picked_reward_index_free;
        if (type == SeasonPassType.CLASSIC) index = ref pass.picked_reward_index_classic;
        if (type == SeasonPassType.TOUR) index = ref pass.picked_reward_index_tour;
        index = Math.Max(index, level);
    }
}
