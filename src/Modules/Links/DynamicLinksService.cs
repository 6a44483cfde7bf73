/*
 * Passes links that open the game on to listeners of linkReceived, once Firebase is ready. Init
 * starts listening at once or waits for the report of FirebaseService. Open raises a static event,
 * which reaches each service that is listening at that moment; a link opened earlier is not kept
 * for it.
 */
namespace Modules;

public sealed record DynamicLink(Uri url);

/// <summary>Tells of links that open the game.</summary>
public sealed class DynamicLinksService(FirebaseService? firebase = null) : Service, IDisposable
{
    /// <summary>Raised by whoever starts the game with an address.</summary>
    public static event Action<DynamicLink?>? opened;

    readonly FirebaseService firebase = firebase ?? FirebaseService.instance;
    bool subscribed;

    public event Action<DynamicLink>? linkReceived;

    public static void Open(DynamicLink? link) => opened?.Invoke(link);

    public override void Init(bool consentGathered)
    {
        if (firebase.initialized) Listen();
        else firebase.initDone += HandleFirebase;
    }

    void HandleFirebase(object sender, bool success, string? error)
    {
        // The handler stays subscribed after a failure, so a later success of Firebase still
        // starts the listening.
        if (!success)
        {
            initDone?.Invoke(this, false, "Dynamic Link listener is NOT initialized because Firebase init failed.");
            return;
        }
        firebase.initDone -= HandleFirebase;
        Listen();
    }

    void Listen()
    {
        // A second Init must not subscribe again, or each link would arrive twice. It does report
        // success again.
        if (!subscribed) opened += HandleLink;
        subscribed = initialized = true;
        initDone?.Invoke(this, true, null);
    }

    void HandleLink(DynamicLink? link)
    {
        // The static event may carry null, but linkReceived promises a link.
        if (link != null) linkReceived?.Invoke(link);
    }

    /// <summary>A finaliser would never run while the event holds the service.</summary>
    public void Dispose()
    {
        if (subscribed) opened -= HandleLink;
        subscribed = false;
    }
}
