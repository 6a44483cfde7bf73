/*
 * Runs a login as a chain of callbacks: PlayerIdentification gathers what is known,
 * FirebaseService signs in, and the backend is asked for the UserInfo row. Each step starts the
 * next from its done handler, and loginDone carries the result. Consent is kept in a field because
 * the Firebase step needs it after Login has returned.
 */
using Modules.GraphQL;

namespace Modules.Authentication;

/// <summary>The backend's row of a user.</summary>
public sealed class UserInfo
{
    public string? device_token, username, country;
    public int reg_platform, id_user;
}

/// <summary>Logs in with whatever the services know of the player, instead of a secret of the device.</summary>
public sealed class Player(GraphQLClient client)
{
    public delegate void LoginDoneEventHandler(UserInfo? info, bool success, string? error);

    readonly List<QuerySection> userInfoSections = QuerySection.FromType<UserInfo>();
    FirebaseService? firebase;
    bool consentGathered;

    public LoginDoneEventHandler? loginDone { get; set; }
    public bool loggedIn { get; private set; }
    public UserInfo? info { get; private set; }
    public PlayerIdentification? playerIdentification { get; private set; }

    public void Login(bool consentGathered)
    {
        ServiceLog.Info("User.Login(Consent)");
        this.consentGathered = consentGathered;
        // A new one for each login, so no answers of an earlier attempt remain. The handler is
        // added before Init, which may raise initDone before it returns.
        playerIdentification = new();
        playerIdentification.initDone += HandleIdentification;
        playerIdentification.Init(consentGathered);
    }

    public void Logout()
    {
        // firebase is null until identification has succeeded, and SignOut needs a user.
        if (firebase?.currentUser != null) firebase.SignOut();
    }

    void HandleIdentification(object sender, bool success, string? error)
    {
        if (!success)
        {
            loginDone?.Invoke(null, false, $"Could not initialize PlayerIdentification: {error}");
            return;
        }
        ServiceLog.Info("PlayerIdentification done! Initializing Firebase");
        firebase = FirebaseService.instance;
        firebase.initDone += HandleFirebase;
        firebase.Init(consentGathered);
    }

    async void HandleFirebase(object sender, bool success, string? error)
    {
        // The Firebase instance is shared and outlives this step, so a handler left on it would
        // run again at the next Init.
        firebase!.initDone -= HandleFirebase;
        if (!success)
        {
            loginDone?.Invoke(null, false, $"Could not initialize Firebase: {error}");
            return;
        }
        // Removing a handler that isn't there does nothing, so the pair leaves exactly one however
        // often this player logs in.
        firebase.signInDone -= HandleSignIn;
        firebase.signInDone += HandleSignIn;
        await Report(firebase.SignIn(playerIdentification!.gameService, HandleLinkFailure));
    }

    /// <summary>
    /// Reached only when a link was tried, which takes social info. The anonymous user is dropped
    /// first, to make room for the social account.
    /// </summary>
    async void HandleLinkFailure()
    {
        ServiceLog.Info("[Player] Failed to sign in by linking account. Switching to Social sign in");
        firebase!.SignOut();
        await Report(firebase.SignInSocial(playerIdentification!.playerInfo!.socialInfo!));
    }

    /// <summary>
    /// Its callers are async void, where an exception would have nobody to catch it, so it is
    /// logged here.
    /// </summary>
    static async Task Report(Task signIn)
    {
        try
        {
            await signIn;
        }
        catch (Exception error)
        {
            ServiceLog.Exception(error);
        }
    }

    async void HandleSignIn(bool success, IdentityUser? user, Exception? exception)
    {
        if (!success)
        {
            loginDone?.Invoke(null, false, exception?.Message);
            return;
        }
        try
        {
            info = await LoginUser(user!.userId, user.displayName);
            loggedIn = true;
            loginDone?.Invoke(info, true, null);
        }
        catch (Exception error)
        {
            // If LoginUser throws, info still holds what an earlier login left, or null at the
            // first.
            loginDone?.Invoke(info, false, error.Message);
        }
    }

    internal Task<UserInfo?> LoginUser(string deviceToken, string username)
    {
        // The device token is the user id of the identity, not its idToken. An anonymous user of
        // the base SDK has an empty display name, so username is empty too.
        var query = new QuerySection("authentication", userInfoSections, [("device_token", deviceToken), ("username", username)]);
        return client.Execute<UserInfo>(client.CreateRequest(query, RequestType.query), "authentication");
    }
}
