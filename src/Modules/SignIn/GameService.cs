/*
 * Gives the rest of the sign-in one way to get a PlayerSocialInfo, from GameCenter or from made-up
 * data. Both keep it in a field of their own, fill that before initialized and initDone, and
 * return it through Checked. PlayerIdentification reads it after initDone has reported success.
 */
using Modules.GraphQL;

namespace Modules;

/// <summary>Signs in to the games account that the machine's owner has anyway.</summary>
public abstract class GameService : Service
{
    /// <summary>Null while nobody is signed in.</summary>
    public abstract PlayerSocialInfo? playerSocialInfo { get; }

    /// <summary>
    /// Only logs when it is asked too early; the caller gets the stored value all the same, which
    /// is null until an Init succeeds.
    /// </summary>
    protected static PlayerSocialInfo? Checked(bool initialized, PlayerSocialInfo? info)
    {
        if (!initialized) ServiceLog.Error("Trying to get PlayerSocialInfo without initialization");
        return info;
    }
}

/// <summary>The player as the game services know him.</summary>
public sealed class PlayerSocialInfo
{
    public string id = "", userName = "", platformToken = "", serverAuthCode = "", email = "";
}

public sealed class GameCenter : GameService
{
    public static GameCenter instance => field ??= new();

    PlayerSocialInfo? socialInfo;

    public override PlayerSocialInfo? playerSocialInfo => Checked(initialized, socialInfo);

    public override void Init(bool consentGathered)
    {
        // The platform is tested before consent, so a desktop gets the same answer with consent or
        // without. On iOS outside the editor the last branch ends in "GameCenter login failed: no
        // local player".
        if (!RunningOn.isIOS) initDone?.Invoke(this, false, "Cannot use GameCenter when not on iOS");
        else if (!consentGathered) initDone?.Invoke(this, false, "User has not seen consent dialogs. cannot initialize GameCenter");
        else if (RunningOn.isEditor)
        {
            ServiceLog.Warning("Cannot initialize GameCenter when not on iOS");
            initDone?.Invoke(this, false, "GameCenter login failed: platform is not iOS");
        }
        else Finish(false, "no local player");
    }

    /// <summary>What the platform answers about its local player.</summary>
    public void Finish(bool success, string? error, string id = "", string userName = "")
    {
        if (!success)
        {
            ServiceLog.Error($"GameCenter login failed: {error}");
            initDone?.Invoke(this, false, $"GameCenter login failed: {error}");
            return;
        }
        ServiceLog.Info($"Sign In success, user: {id} {userName}");
        // The id serves as the platform token too, while serverAuthCode and email stay empty. This
        // must be stored before initDone, whose handlers may read it.
        socialInfo = new() { id = id, platformToken = id, userName = userName };
        initialized = true;
        initDone?.Invoke(this, true, null);
    }
}

/// <summary>Made-up data, to try what follows a sign-in.</summary>
public sealed class DummyGameService : GameService
{
    public static DummyGameService instance => field ??= new();

    PlayerSocialInfo? socialInfo;

    public override PlayerSocialInfo? playerSocialInfo => Checked(initialized, socialInfo);

    public override void Init(bool consentGathered)
    {
        // Settings that can't be loaded come as null, fail the pattern and end in the last branch,
        // just like a switch that is off.
        if (!consentGathered) initDone?.Invoke(this, false, "User has not seen consent dialogs. cannot initialize DummySocialService");
        else if (DummyEditorUserData.instance is { supplyFakeGameServiceData: true } data)
        {
            // The object of the loaded settings itself, not a copy: a change to it shows in both
            // places.
            socialInfo = data.playerInfo.socialInfo;
            initialized = true;
            initDone?.Invoke(this, true, null);
        }
        else initDone?.Invoke(this, false,
            "Could not initialize DummyGameService (enable DummyEditorUserData.supplyFakeGameServiceData to fix)");
    }
}
