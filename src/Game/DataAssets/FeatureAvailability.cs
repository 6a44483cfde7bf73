namespace Game;

/// <summary>Whether the player has come far enough for a feature: to see it, to use it, and to be called to it.</summary>
public abstract class FeatureAvailability
{
    /// <summary>One of the answers may have changed.</summary>
    public event Action<FeatureAvailability>? availabilityChanged;

    /// <summary>For messages of the log.</summary>
    public string name { get; init; } = "";
    public int visibleAt { get; init; }
    public int availableAt { get; init; }
    public int badgeAlertableAt { get; init; }

    public abstract bool isVisible { get; }
    public abstract bool isAvailable { get; }
    public abstract bool isBadgeAlertable { get; }
    public bool isAllAvailable => isAvailable && isVisible && isBadgeAlertable;

    /// <summary>Follows the player of the session that begins. Call it again for the next one.</summary>
    public abstract void Init();
    public abstract void Dispose();

    public virtual void OnAvailabilityChanged() => availabilityChanged?.Invoke(this);
}
