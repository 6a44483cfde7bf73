/*
 * Keeps one identity session on top of an IdentitySdk. Init checks the dependencies, publishes
 * auth and raises initDone, then resumes a user that the SDK has restored. The public SignIn picks
 * a way by the user and the social info it finds; new sign-ins run through the internal SignIn and
 * FinishSignIn, which fetches the token and raises signInDone. The signedIn flag is separate from
 * currentUser: a restored user exists before anybody has counted him as signed in.
 */
using Modules.GraphQL;

namespace Modules;

/// <summary>
/// Signs the player in to the service that also carries messages and events. The game's own login doesn't need it.
/// </summary>
public sealed class FirebaseService(IdentitySdk? sdk = null) : Service
{
    public delegate void SignInEventHandler(bool success, IdentityUser? user, Exception? exception);

    public static FirebaseService instance => field ??= new();

    readonly IdentitySdk sdk = sdk ?? new();

    /// <summary>Null before a successful Init.</summary>
    public IdentitySdk? auth { get; private set; }
    public bool signedIn { get; private set; }
    /// <summary>The last one that was fetched; signing out leaves it.</summary>
    public string? idToken { get; private set; }
    /// <summary>
    /// Null until Init sets auth, even if the SDK has restored a user by then.
    /// </summary>
    public IdentityUser? currentUser => auth?.currentUser;
    public SignInEventHandler? signInDone { get; set; }

    public override async void Init(bool consentGathered)
    {
        if (!consentGathered)
        {
            initDone?.Invoke(this, false, "User has not given consent. cannot initialize Firebase");
            return;
        }
        // The pattern matches only a text that isn't null, which is how CheckDependencies names a
        // problem.
        if (await CheckDependencies() is { } problem)
        {
            initDone?.Invoke(this, false, $"[Firebase] Could not resolve all dependencies: {problem}");
            return;
        }
        auth = sdk;
        ServiceLog.Info("[Firebase] Initialized");
        initialized = true;
        initDone?.Invoke(this, true, null);
        // Runs after initDone on purpose of order: a handler that calls SignIn must still find
        // signedIn false, or it would be turned away as signed in already and get no signInDone.
        if (currentUser != null) await Resume();
    }

    /// <summary>Null when all is there, else what is wrong.</summary>
    async Task<string?> CheckDependencies()
    {
        // Init is async void, so an exception that left it could not be caught by its caller. Here
        // it becomes a text that Init reports through initDone.
        try
        {
            var status = await sdk.CheckAndFixDependencies();
            return status == DependencyStatus.Available ? null : status.ToString();
        }
        catch (Exception error)
        {
            ServiceLog.Exception(error);
            return error.GetType().Name;
        }
    }

    async Task Resume()
    {
        ServiceLog.Info("[Firebase] Have user signed in after init already!");
        signedIn = true;
        try
        {
            // If this fails the user still counts as signed in, and idToken keeps its former
            // value.
            idToken = await auth!.GetToken(forceRefresh: true);
        }
        catch (Exception error)
        {
            ServiceLog.Warning($"[Firebase] No token for the user that was signed in: {error.Message}");
        }
    }

    /// <summary>Goes on with the user that is there, links an anonymous one to the game services, or signs somebody in.</summary>
    public async Task SignIn(GameService? gameService, Action? accountLinkFailed)
    {
        if (signedIn)
        {
            ServiceLog.Error("[Firebase] Already signed in! Cannot sign in again");
            return;
        }
        // Reading playerSocialInfo before the game service is initialized would log an error,
        // hence the check first.
        var socialInfo = gameService is { initialized: true } ? gameService.playerSocialInfo : null;
        if (currentUser is not { } user)
        {
            await (socialInfo != null ? SignInSocial(socialInfo) : SignInAnonymous());
            return;
        }
        ServiceLog.Info($"[Firebase] Previous Sign In: Name {user.displayName}, anonymous {user.isAnonymous}, provider {user.providerId}");
        // An anonymous user restored at a second start, with no social info, ends here: the same
        // account goes on and no new one is made. A user who isn't anonymous has nothing to link
        // either.
        if (socialInfo == null || !user.isAnonymous)
        {
            signedIn = true;
            signInDone?.Invoke(true, user, null);
            return;
        }
        // signedIn is set only in the success callback, so after a failed link the caller can
        // still try another way.
        await LinkCurrentUser(gameService!, failed: _ =>
        {
            ServiceLog.Info("[Firebase] Could not link account with GameService, GameService probably has its own account already");
            accountLinkFailed?.Invoke();
        }, succeeded: linked =>
        {
            ServiceLog.Info("[Firebase] Linking account done");
            signedIn = true;
            signInDone?.Invoke(true, linked, null);
        });
    }

    /// <summary>
    /// The credential may be null because the flag picks the branch that doesn't read it.
    /// </summary>
    public Task SignInAnonymous() => SignIn(null, anonymousSignIn: true);
    public Task SignInGameCenter() => SignIn(new("gc.apple.com", ""), anonymousSignIn: false);
    public Task SignInFacebook(string accessToken) => SignIn(new("facebook.com", accessToken), anonymousSignIn: false);
    public Task SignInGooglePlayGames(PlayerSocialInfo playerSocialInfo) =>
        SignIn(new("playgames.google.com", playerSocialInfo.serverAuthCode), anonymousSignIn: false);

    /// <summary>
    /// The failure travels in the task: whoever awaits it gets the IdentityException, and
    /// signInDone isn't raised.
    /// </summary>
    public Task SignInSocial(PlayerSocialInfo playerSocialInfo) => Task.FromException(NoGameServices());

    /// <summary>
    /// Needs a current user, so check currentUser first, as Player.Logout does.
    /// </summary>
    public void SignOut()
    {
        ServiceLog.Info($"[Firebase] Signing out user {currentUser!.displayName} [id {currentUser.userId}]");
        auth!.SignOut();
        signedIn = false;
    }

    /// <summary>
    /// Calls failed before it returns and never succeeded, since there are no game services to link
    /// to. The task itself completes without an error.
    /// </summary>
    internal Task LinkCurrentUser(GameService gameService, Action<IdentityException>? failed, Action<IdentityUser> succeeded)
    {
        var user = currentUser!;
        ServiceLog.Info(
            $"[Firebase] Linking current user {user.displayName} ID {user.userId} from provider {user.providerId} to Social platform");
        // The record also holds tokens and an address: none of the log's business.
        var (id, userName) = (gameService.playerSocialInfo?.id, gameService.playerSocialInfo?.userName);
        ServiceLog.Info(RecordJson.Write(new Dictionary<string, string?> { [nameof(id)] = id, [nameof(userName)] = userName }));
        failed?.Invoke(NoGameServices());
        return Task.CompletedTask;
    }

    internal async Task SignIn(Credential? credential, bool anonymousSignIn)
    {
        if (!initialized || signedIn)
        {
            ServiceLog.Error(initialized
                ? "[Firebase] Already signed in to Firebase! Ignoring sign in attempt"
                : "[Firebase] Cannot sign in without being initialized");
            return;
        }
        ServiceLog.Info(anonymousSignIn ? "[Firebase] Signing in anonymously"
            : $"[Firebase] Signing in with credential provided by {credential!.provider}");
        try
        {
            // The base SDK fails a credential with an AggregateException around one
            // IdentityException. Await unwraps only the task's own layer, so the catch below sees
            // the aggregate and logs a single ERROR[0]. Exceptions of other types go on to the
            // caller.
            await FinishSignIn(await (anonymousSignIn ? auth!.SignInAnonymously() : auth!.SignIn(credential!)));
        }
        catch (AggregateException error)
        {
            ServiceLog.Error($"[Firebase] SignIn encountered an error: {error}");
            var all = error.Flatten().InnerExceptions;
            for (var i = 0; i < all.Count; i++) ServiceLog.Info($"[Firebase] ERROR[{i}]: {all[i].Message}");
            signInDone?.Invoke(false, null, error);
        }
    }

    internal async Task FinishSignIn(IdentityUser user)
    {
        // The token comes first: if it can't be fetched, signedIn stays false and no success is
        // reported.
        idToken = await auth!.GetToken(forceRefresh: true);
        ServiceLog.Info($"[Firebase] Signed in with {user.providerId}: {user.displayName} [id {user.userId}]");
        signedIn = true;
        signInDone?.Invoke(true, user, null);
    }

    static IdentityException NoGameServices() =>
        new(0, "Google Play Games is not installed in project but we're trying to use it on Android");
}
