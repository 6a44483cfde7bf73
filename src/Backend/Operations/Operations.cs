namespace Backend;

/// <summary>
/// What the game can ask for: one method for each operation, by feature in the files of this folder. An object serves one
/// request. Rows and definitions are the game's own records; whatever a method changes in them is saved when it returns, and
/// undone when it refuses.
/// </summary>
sealed partial class Operations(RequestHandler server, DateTime now, string? userId)
{
    readonly Store store = server.store;
    readonly Random random = server.random;
    string? userId = userId;
    PlayerData? loaded;

    int[] countersBefore = [];

    GameContent content => server.content;
    Others others => server.others;
    PlayerData player => loaded ?? LoadPlayer();
    UserDb user => player.user;
    GameDef game => content.game;
    Holdings holdings => new(user, player.skillPoints, game, player.pass);

    /// <summary>The player who asks; null before the login.</summary>
    public UserDb? asking => userId == null ? null : store.players.Find(userId)?.user;

    public void RequireLogin()
    {
        if (userId == null || store.players.Find(userId) == null)
            throw new Refusal(Keys.signed_out);
    }

    PlayerData LoadPlayer()
    {
        loaded = store.players.Find(userId!)!;
        if (loaded.isInitialized) LoadOwnClub();
        RememberCounters();
        return loaded;
    }

    void RememberCounters() => countersBefore = [.. game.club.objectiveIds.Select((_, index) => TaskCounter(index))];

    static BaseResponse Done(int? value = null) => new() { result = true, value = value };
    static BaseResponse Failed(string error) => new() { result = false, error = error };

    static SimpleResource Item(ResourceType type, int amount) => new(type, amount);

    /// <summary>Takes the whole cost from the player, or refuses. What is spent also counts for achievements and the club's task.</summary>
    void Pay(params IEnumerable<Resource?> cost)
    {
        if (cost.Any(item => item?.amount < 0)) throw new Refusal("A price can't be negative.");
        if (!holdings.CanPay(cost)) throw new Refusal(Keys.error_not_enough_resources, ErrorCode.NO_ENOUGH_RESOURCES);
        StartRefill();
        holdings.Pay(cost);
    }

    /// <summary>Begins to refill energy. Nothing comes in while it is full, so the first period begins now.</summary>
    void StartRefill()
    {
        if (user.energy >= EnergyRules.Max(game, player.pass)) user.time_energy_produced = now;
        if (user.energy_champ >= EnergyRules.MaxChamp(game, player.pass)) user.time_energy_champ_produced = now;
    }

    void Pay(ResourceType type, int amount) => Pay(Item(type, amount));

    /// <summary>Gives a reward to the player. Merge items are left out: the game draws them, and sends its board.</summary>
    void Give(params IEnumerable<Resource?> reward) => holdings.Give(reward, now);

    /// <summary>Gives a reward that may hold riders: each player gets one of his own. Returns what was given.</summary>
    List<Resource> Grant(List<Resource>? reward)
    {
        var own = Copy(reward);
        foreach (var rider in own.OfType<CyclistResource>())
        {
            (rider.cyclist.id, rider.cyclist.status) = (0, CyclistRecruitState.TeamMember);
            NewRider(rider.cyclist);
        }
        Give(own);
        return own;
    }

    void Count(AchievementType type, int times = 1)
    {
        ref var counter = ref AchievementRules.Counter(user, type);
        counter = ResourceRules.Add(counter, times);
    }
}
