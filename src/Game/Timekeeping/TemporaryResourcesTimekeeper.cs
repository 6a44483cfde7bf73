/*
 * Holds one timer for each resource type, set to the earliest expiry among its parts. Login loads
 * the types and follows the player's change event, and each change sets that type's timer anew.
 */
namespace Game;

/// <summary>When the next part of each temporary resource expires, by the number of its type.</summary>
public sealed class TemporaryResourcesTimekeeper(bool initialize, int tickInterval) : Timekeeper(initialize, tickInterval)
{
    Player? player;

    public override void Init()
    {
        timerFinished += static _ => Player.instance.RefreshTemporaryResources();
        AtEnd(() => Follow(null));
        LoadWithPlayer(LoadTimers);
    }

    public Timer? GetTimer(ResourceType type) => GetTimer((int)type);

    void LoadTimers()
    {
        // Copied first, because setting an existing timer to a past time finishes it at once and
        // refreshes the resources during the loop.
        foreach (var type in Player.instance.temporaryResources.Select(static resource => resource.type).Distinct().ToArray()) Update(type);
        Follow(Player.instance);
        OnLoaded();
    }

    /// <summary>
    /// Leaves the previous player first; null only leaves.
    /// </summary>
    void Follow(Player? next)
    {
        if (player != null) player.temporaryResourcesChanged -= HandleChange;
        player = next;
        if (player != null) player.temporaryResourcesChanged += HandleChange;
    }

    void HandleChange(ResourceType type, int change, DateTime? expiry) => Update(type);

    /// <summary>
    /// With no part left the time is null, and the timer rests.
    /// </summary>
    void Update(ResourceType type) => SetTimer((int)type, Player.instance.GetEarliestExpirationResource(type)?.expiryDate);
}
