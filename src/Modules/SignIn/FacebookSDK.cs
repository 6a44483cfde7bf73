/*
 * Wraps a social login behind the shared Service pattern. Init refuses without consent, else gets
 * the SocialSdk ready and ends in FinishInit, which hands over the tracking flags and raises
 * initDone. Login and SetTrackingAcrossApps need that to have succeeded. The outcome of Login
 * comes back through HandleLogin, which trusts the state of the SDK more than the result it is
 * handed, and goes on to loginDone.
 */
using Modules.GraphQL;

namespace Modules;

public sealed record SocialLoginResult(bool cancelled = false, string? error = null, string? userId = null, string? accessToken = null);

/// <summary>The social network as this machine sees it: it answers, and offers no login.</summary>
public class SocialSdk
{
    public bool isInitialized { get; protected set; }
    public bool isLoggedIn { get; protected set; }
    /// <summary>The token and profile that are kept while somebody is logged in.</summary>
    public SocialLoginResult? currentToken { get; protected set; }
    public FacebookSDK.UserInfo? currentProfile { get; protected set; }
    public bool logsAppEvents { get; set; }
    public bool collectsAdvertiserId { get; set; }
    public bool tracksAdvertiser { get; set; }

    /// <summary>
    /// An override must set isInitialized before it calls done, because FinishInit reads the flag
    /// to tell success from failure.
    /// </summary>
    public virtual void Init(Action done)
    {
        isInitialized = true;
        done();
    }

    public virtual void ActivateApp() { }
    /// <summary>
    /// isLoggedIn stays false and cancelled keeps its default of false, so HandleLogin takes its
    /// last branch and passes this text on as the error.
    /// </summary>
    public virtual void LogIn(string[] permissions, Action<SocialLoginResult> done) => done(new(error: "There is no network to log in to"));
    public virtual void LogOut() => (isLoggedIn, currentToken, currentProfile) = (false, null, null);
}

public sealed class FacebookSDK(SocialSdk? sdk = null) : Service
{
    public delegate void LoginDoneEventHandler(bool success, bool cancelled, string? error);

    public static FacebookSDK instance => field ??= new();

    readonly SocialSdk sdk = sdk ?? new();

    public bool trackAcrossApps { get; private set; }
    public bool loggedIn { get; private set; }
    public UserInfo? userInfo { get; private set; }
    public LoginDoneEventHandler? loginDone { get; set; }

    public override void Init(bool consentGathered)
    {
        if (!consentGathered)
        {
            initDone?.Invoke(this, false, "User has not seen consent dialogs. cannot initialize Facebook SDK");
            return;
        }
        // Set before FinishInit, which copies the value into both advertiser flags of the SDK.
        trackAcrossApps = true;
        // Somebody waits for the report also when there is nothing left to do.
        if (sdk.isInitialized) FinishInit();
        else sdk.Init(FinishInit);
    }

    void FinishInit()
    {
        if (!sdk.isInitialized)
        {
            ServiceLog.Error("Could not initialize Facebook SDK");
            initDone?.Invoke(this, false, "Failed to initialize Facebook SDK");
            return;
        }
        sdk.logsAppEvents = true;
        sdk.collectsAdvertiserId = sdk.tracksAdvertiser = trackAcrossApps;
        sdk.ActivateApp();
        // Comes before initDone, so that a handler may call Login at once.
        initialized = true;
        initDone?.Invoke(this, true, null);
    }

    /// <summary>
    /// Does nothing before Init succeeds, and a successful Init starts with tracking on.
    /// </summary>
    public void SetTrackingAcrossApps(bool canTrack)
    {
        if (!initialized) return;
        trackAcrossApps = sdk.collectsAdvertiserId = sdk.tracksAdvertiser = canTrack;
    }

    public void Login()
    {
        if (initialized) sdk.LogIn(["public_profile", "email"], HandleLogin);
        else ServiceLog.Error("Cannot sign in with Facebook SDK without calling Init() first");
    }

    void HandleLogin(SocialLoginResult result)
    {
        if (sdk.isLoggedIn)
        {
            ServiceLog.Info("FB is logged in");
            // A result without a token can still mean a login, so the token that the SDK keeps
            // stands in for it.
            userInfo = ReadUser(result.accessToken != null ? result : sdk.currentToken);
            loggedIn = true;
            loginDone?.Invoke(true, false, null);
        }
        else if (result.cancelled)
        {
            ServiceLog.Info("User cancelled login");
            loginDone?.Invoke(false, true, "User cancelled login");
        }
        else
        {
            ServiceLog.Error("Error logging in to Facebook");
            loginDone?.Invoke(false, false, result.error);
        }
    }

    UserInfo ReadUser(SocialLoginResult? token)
    {
        // The empty "with" makes a copy, so writing the token below leaves the profile of the SDK
        // as it was. Without a profile only the user id is known.
        var user = sdk.currentProfile == null ? new UserInfo { userId = token?.userId } : sdk.currentProfile with { };
        user.accessToken = token?.accessToken;
        return user;
    }

    public void Logout()
    {
        ServiceLog.Info("Facebook logging out.");
        // initialized stays true, so Login works again without another Init.
        sdk.LogOut();
        (userInfo, loggedIn) = (null, false);
    }

    public sealed record UserInfo
    {
        public string? name, email, accessToken, authToken, userId, firstName, middleName, lastName, imageURL, linkURL;
    }
}
