namespace Modules;

public delegate void InitDoneEventHandler(object sender, bool success, string? error);

/// <summary>
/// Base of the wrappers of platform services. Init ends by raising initDone once, with initialized set before it or
/// with the reason of the failure.
/// </summary>
public abstract class Service
{
    public bool initialized { get; protected set; }
    public InitDoneEventHandler? initDone { get; set; }

    public abstract void Init(bool consentGathered);
}
