/*
 * Keeps a resource that refills with time in step with the server. The constructor starts Init,
 * which waits for the game, subscribes to changes of the amount and its limit, and asks for a
 * piece unless full. When the timer finishes, GenerateResource sends the request, Take sets the
 * answered amount, and UpdateTimeResourceProduced sets the timer for the next piece.
 * HandleResourceChanged clears the timer at the limit and starts it again below. The sealed
 * classes supply the resource, its period, the player's fields and the request.
 */
namespace Game;

/// <summary>
/// Something that comes by itself, one piece after each period, up to a limit. The server counts; this only knows when the
/// next piece is due, and asks for it then.
/// </summary>
public abstract class PeriodicResourceGenerator : IDisposable
{
    readonly Timer ownTimer = new(0, null);
    bool disposed;

    protected PeriodicResourceGenerator()
    {
        ownTimer.finished += HandleTimerFinished;
        // This calls into the subclass before its constructor body has run. Property initializers
        // have run by then, so resourceToGenerate is set.
        Init().Forget();
    }

    public Timer timer => ownTimer;

    /// <summary>The server is about to be asked, for so much.</summary>
    public event Action<PeriodicResourceGenerator, ResourceType, int>? resourceGenerating;
    /// <summary>With what there is now, and by how much it changed.</summary>
    public event Action<PeriodicResourceGenerator, ResourceType, int, int>? resourceGenerated;

    protected abstract Resource resourceToGenerate { get; }
    protected abstract TimeSpan generationPeriod { get; }
    protected abstract int resourceAmount { get; }
    protected abstract int maxAmount { get; }
    protected abstract DateTime timeResourceProduced { get; set; }

    bool isFull => resourceAmount >= maxAmount;

    public void Refresh() => GenerateResource().Forget();

    public virtual void Dispose()
    {
        if (disposed) return;
        disposed = true;
        if (GameCore.instance != null && Player.instance != null) SubscribeResourceChangedHandler(false);
        ownTimer.finished -= HandleTimerFinished;
        ownTimer.Dispose();
        GC.SuppressFinalize(this);
    }

    protected abstract Task WaitForGetterInitialization();
    protected abstract void SubscribeResourceChangedHandler(bool subscribe);
    protected abstract Task<(int amount, DateTime produced)> SendGenerateRequest();

    async Task Init()
    {
        await WaitForGetterInitialization();
        // Disposed while waiting: handlers added now would stay, since another Dispose returns at
        // once.
        if (disposed) return;
        SubscribeResourceChangedHandler(true);
        if (!isFull) await GenerateResource();
    }

    void UpdateTimeResourceProduced(DateTime produced)
    {
        timeResourceProduced = produced;
        // Produced at 12:00 with a period of 300 seconds, the next piece is due at 12:05. isFull
        // looks at the current amount, so a new amount has to be set before this is called.
        if (!isFull) ownTimer.UpdateFinishTime(produced + generationPeriod);
        else if (!ownTimer.isFinished) ownTimer.UpdateFinishTime(null);
    }

    /// <summary>The amount has changed, or its limit.</summary>
    protected void HandleResourceChanged(int change)
    {
        // While the timer runs below the limit, nothing happens: spending more mustn't put off the
        // piece that is already due. If the timer is finished, a full period begins now.
        if (isFull)
        {
            if (!ownTimer.isFinished) ownTimer.UpdateFinishTime(null);
        }
        else if (ownTimer.isFinished) UpdateTimeResourceProduced(ServerTime.UtcNow);
    }

    void HandleTimerFinished(Timer _)
    {
        // The next period starts before the server answers, unless the piece now due reaches the
        // limit: with a limit of 10, 8 + 1 starts it and 9 + 1 doesn't. The time in the answer
        // replaces this one.
        if (resourceAmount + resourceToGenerate.amount < maxAmount) UpdateTimeResourceProduced(ServerTime.UtcNow);
        GenerateResource().Forget();
    }

    async Task GenerateResource()
    {
        // The owner is kept to compare after the request: an answer for one player mustn't be
        // applied to another.
        var (type, owner) = (resourceToGenerate.type, Player.instance);
        resourceGenerating?.Invoke(this, type, resourceToGenerate.amount);
        try
        {
            var (amount, produced) = await SendGenerateRequest();
            if (IsOver()) return;
            // Unread rewards aren't in the player's amount yet, so they are taken off: 8 from the
            // server with 3 unread sets 5.
            amount -= PlayerResources.unread.Sum(reward => reward.GetAmount(type));
            var before = resourceAmount;
            Take(amount);
            UpdateTimeResourceProduced(produced);
            resourceGenerated?.Invoke(this, type, resourceAmount, amount - before);
        }
        catch (GraphQLException) when (IsOver())
        {
            // The request was on its way when the player signed out.
        }
        catch (GraphQLException error)
        {
            Log.Error($"Request to generate '{type}' failed.\nAmount: {resourceAmount}, last produced at: {timeResourceProduced}");
            Log.Exception(new GraphQLExceptionTW(error, logErorrs: false));
            // A change of 0 tells those who heard resourceGenerating that the request has ended.
            resourceGenerated?.Invoke(this, type, resourceAmount, 0);
        }

        bool IsOver() => disposed || Player.instance != owner;
    }

    /// <summary>One piece comes as a reward, which screens can show; the rest is set.</summary>
    void Take(int amount)
    {
        // With 5 here and 8 from the server, the reward makes 6 and Correct then sets 8. Apply
        // gets a clone, because the one instance serves for each piece.
        if (amount == resourceAmount) return;
        PlayerResources.Apply(resourceToGenerate.Clone());
        Player.instance.Correct(resourceToGenerate.type, amount);
    }
}

public sealed class EnergyGenerator : PeriodicResourceGenerator
{
    protected override Resource resourceToGenerate { get; } = new SimpleResource(ResourceType.energy, 1);
    protected override TimeSpan generationPeriod => TimeSpan.FromSeconds(Defs.game.one_energy_per_x_seconds);
    protected override int maxAmount => Player.instance.totalMaxEnergy;
    protected override int resourceAmount => Player.instance.energy;
    protected override DateTime timeResourceProduced
    {
        get => Player.instance.time_energy_produced;
        set => Player.instance.time_energy_produced = value;
    }

    protected override async Task WaitForGetterInitialization() =>
        await Wait.Until(static () => GameCore.instance is { isInitialized: true } && Player.instance != null);

    protected override void SubscribeResourceChangedHandler(bool subscribe)
    {
        var player = Player.instance;
        // Removing first keeps a single subscription however often this is called; removing an
        // absent handler does nothing. The limit matters too: at 10 of 10, raising it to 12 makes
        // room for a new period.
        player.energyChanged -= HandleResourceChanged;
        player.totalMaxEnergyChanged -= HandleResourceChanged;
        if (!subscribe) return;
        player.energyChanged += HandleResourceChanged;
        player.totalMaxEnergyChanged += HandleResourceChanged;
    }

    protected override Task<(int, DateTime)> SendGenerateRequest() => ServerApi.instance!.GenerateEnergy();
}

/// <summary>The energy for contests with other players.</summary>
public sealed class EnergyChampGenerator : PeriodicResourceGenerator
{
    protected override Resource resourceToGenerate { get; } = new SimpleResource(ResourceType.energy_champ, 1);
    protected override TimeSpan generationPeriod => TimeSpan.FromSeconds(Defs.game.one_energy_champ_per_x_seconds);
    protected override int maxAmount => Player.instance.totalMaxEnergyChamp;
    protected override int resourceAmount => Player.instance.energy_champ;

    protected override DateTime timeResourceProduced
    {
        get => Player.instance.time_energy_champ_produced;
        set => Player.instance.time_energy_champ_produced = value;
    }

    protected override async Task WaitForGetterInitialization() =>
        await Wait.Until(static () => GameCore.instance is { isInitialized: true });

    protected override void SubscribeResourceChangedHandler(bool subscribe)
    {
        var player = Player.instance;
        // Same order as for the other energy: remove, then add, so that a repeated call doesn't
        // count a change twice.
        player.energyChampChanged -= HandleResourceChanged;
        player.totalMaxEnergyChampChanged -= HandleResourceChanged;
        if (!subscribe) return;
        player.energyChampChanged += HandleResourceChanged;
        player.totalMaxEnergyChampChanged += HandleResourceChanged;
    }

    protected override Task<(int, DateTime)> SendGenerateRequest() => ServerApi.instance!.GenerateEnergyChamp();
}
