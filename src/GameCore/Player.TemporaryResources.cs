/*
 * Keeps the resources that count for a limited time. ApplyTemporaryResource adds one, the getters
 * skip what has expired, and RefreshTemporaryResources takes expired ones out and reports their
 * loss. Until it runs they stay in the list.
 */
namespace GameCoreEngine;

public partial class Player
{
    /// <summary>Only a temporary resource that is being applied calls it.</summary>
    internal void ApplyTemporaryResource(TemporaryResource resource)
    {
        temporaryResources.Add(resource);
        // Power has an event of its own; other types leave a warning in the log, and the two
        // general events follow for all.
        if (resource.type == ResourceType.power) powerChanged?.Invoke(resource.amount, resource.expiryDate);
        else Debug.LogWarning($"Temporary resource {resource.type} event is not implemented. Event will not be fired.");
        temporaryResourcesChanged?.Invoke(resource.type, resource.amount, resource.expiryDate);
        resourcesChanged?.Invoke(resource.type, resource.amount);
    }

    /// <summary>The temporary resources of a type that still count.</summary>
    public List<TemporaryResource> GetTemporaryResources(ResourceType resourceType)
    {
        var now = ServerTime.UtcNow;
        return temporaryResources.FindAll(resource => resource.type == resourceType && resource.IsValid(now));
    }

    public int GetTemporaryResourceAmount(ResourceType resourceType) =>
        GetTemporaryResources(resourceType).Sum(resource => resource.amount);

    /// <summary>
    /// DefaultIfEmpty makes this 0 where nothing counts, as Max would throw on an empty sequence.
    /// </summary>
    public int GetMaxTemporaryResourceAmount(ResourceType resourceType) =>
        GetTemporaryResources(resourceType).Select(resource => resource.amount).DefaultIfEmpty().Max();

    public TemporaryResource? GetEarliestExpirationResource(ResourceType type) =>
        GetTemporaryResources(type).MinBy(resource => resource.expiryDate);

    public void RefreshTemporaryResources()
    {
        var now = ServerTime.UtcNow;
        // Backwards, so that a removal doesn't shift entries still to be visited.
        for (var i = temporaryResources.Count - 1; i >= 0; i--)
        {
            var resource = temporaryResources[i];
            if (resource.IsValid(now)) continue;
            temporaryResources.RemoveAt(i);
            // The entry is already gone, so handlers that sum up see the new total. The loss is a
            // negative amount without an expiry date.
            temporaryResourcesChanged?.Invoke(resource.type, -resource.amount, null);
            resourcesChanged?.Invoke(resource.type, -resource.amount);
        }
    }
}
