/*
 * Keeps a count and an optional end time for one thing that wants attention, and tells its groups
 * when they change. The setters store the value and call Raise, which goes through BadgeAlerts to
 * the router of each group, whose handlers then read the source again. The mere passing of an end
 * time raises nothing: IsFinished and IsWaiting only compare with the time they are given. The
 * feature variant goes on storing behind a closed gate but reads as empty.
 */
namespace Game;

/// <summary>Something that can want attention: so many things to do, or one that is done at a time on the server's clock.</summary>
public class BadgeAlertSource : IComparable<BadgeAlertSource>, IDisposable
{
    protected int storedCount;
    protected DateTime? storedFinishedAt;

    /// <summary>A source that is in no group yet.</summary>
    public BadgeAlertSource() { }

    public BadgeAlertSource(params IReadOnlyList<object> groups) => BadgeAlerts.AddSourceToGroups(this, groups);

    public virtual bool isOn
    {
        get => count > 0;
        set
        {
            // A source that already reads as on keeps its count, so true leaves a 5 at 5.
            if (value != isOn) count = value ? 1 : 0;
        }
    }

    public virtual int count
    {
        get => storedCount;
        set
        {
            if (value == storedCount) return;
            storedCount = Math.Max(value, 0);
            // Without this, a source with nothing left to do could still wait for its old time.
            // The field is written directly, so handlers are called once.
            if (value < 1) storedFinishedAt = null;
            Raise();
        }
    }

    public virtual DateTime? finishedAt
    {
        get => storedFinishedAt;
        set
        {
            if (value == storedFinishedAt) return;
            storedFinishedAt = value;
            // With isOn true, a new time keeps a count of 3, and clearing the time makes it 0.
            // With isOn false, a new time makes it 1.
            if (isOn != (value != null)) storedCount = value == null ? 0 : 1;
            Raise();
        }
    }

    /// <summary>
    /// The end itself already counts as finished. Without a time, being on is enough.
    /// </summary>
    public bool IsFinished(DateTime now) => finishedAt is { } end ? now >= end : isOn;
    public bool IsWaiting(DateTime now) => finishedAt != null && !IsFinished(now);

    /// <summary>Sorts sources by their time; those without one come first.</summary>
    public virtual int CompareTo(BadgeAlertSource? other) => Nullable.Compare(finishedAt, other?.finishedAt);

    public virtual void Raise() => BadgeAlerts.RaiseSource(this);

    public void AddToGroups(params IReadOnlyList<object> groups) => BadgeAlerts.AddSourceToGroups(this, groups);
    public void RemoveFromGroups(params IReadOnlyList<object> groups) => BadgeAlerts.RemoveSource(this, groups);

    public virtual void Dispose()
    {
        // Naming no groups takes it out of all, and out of the static tables that would otherwise
        // keep it alive.
        BadgeAlerts.RemoveSource(this);
        GC.SuppressFinalize(this);
    }
}

/// <summary>Silent as long as its feature is closed.</summary>
public sealed class BadgeAlertFeatureSource : BadgeAlertSource
{
    FeatureAvailability? availability;

    public BadgeAlertFeatureSource(FeatureAvailability? availability, params IReadOnlyList<object> groups)
    {
        // The gate comes first, because joining a group calls its handlers at once and they read
        // isAvailable.
        SetAvailability(availability);
        AddToGroups(groups);
    }

    /// <summary>
    /// No gate means available, since null is not false.
    /// </summary>
    public bool isAvailable => availability?.isAllAvailable != false;
    public override bool isOn { get => storedCount > 0 && isAvailable; set => base.isOn = value; }
    public override int count { get => isAvailable ? storedCount : 0; set => base.count = value; }
    public override DateTime? finishedAt { get => isAvailable ? storedFinishedAt : null; set => base.finishedAt = value; }

    public void SetAvailability(FeatureAvailability? gate)
    {
        if (availability != null) availability.availabilityChanged -= HandleAvailabilityChanged;
        availability = gate;
        if (gate != null) gate.availabilityChanged += HandleAvailabilityChanged;
    }

    public override void Raise()
    {
        if (isAvailable) base.Raise();
    }

    public override void Dispose()
    {
        base.Dispose();
        SetAvailability(null);
    }

    /// <summary>
    /// Goes round Raise, which is silent once the gate has closed; badges would otherwise keep
    /// showing the old count.
    /// </summary>
    void HandleAvailabilityChanged(FeatureAvailability gate) => BadgeAlerts.RaiseSource(this);
}
