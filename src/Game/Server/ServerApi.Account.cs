/*
 * Turns account matters into GraphQL requests: registration, login, linking of platform accounts,
 * sessions, server time, consents and language packs. Each method packs its parameters as
 * arguments and hands them to a shared sender such as Repeatable, Query, Mutation or Send. They
 * differ in what a GraphQLException becomes: some let it through to the caller, others log it or
 * turn it into null, false or a response with an error. A successful registration or login leaves
 * the player's id in userId, which later requests such as those for inbox rewards send along, so
 * one of them has to come first.
 */
using System.Diagnostics;

namespace Game;

public class AppleGameCenterCredentials
{
    /// <summary>
    /// Each value may be null. LinkAppleGameCenterToUser sends them under these same names, without
    /// checking or converting them first.
    /// </summary>
    public string? signature, teamPlayerID, salt, publicKeyUrl, timestamp;
}

/// <summary>Who the player is, the session, the server's clock and the language packs.</summary>
public partial class ServerApi
{
    /// <summary>
    /// Returns a response or throws: a GraphQLException passes through, and a missing response
    /// becomes an InvalidOperationException in Checked. On return userId is already set.
    /// </summary>
    public async Task<RegisterLoginResponse> RegisterDevice(string device)
    {
        var input = Input("registerDeviceInput", ("deviceName", device));
        return Registered(await Repeatable<RegisterLoginResponse>("registerDevice", RegisterLoginResponse.GetQuerySection(), input));
    }

    public async Task<RegisterLoginResponse> RegisterOrLoginDevice(
        string device, string? googleAuthCode, string? googlePlayGamesUserId, AppleGameCenterCredentials? appleCredentials = null)
    {
        // The two Google values go in as they are, null included; no case is chosen here for a
        // player without them.
        var input = Input("registerDeviceInput", ("deviceName", device), ("authCode", googleAuthCode),
            ("googlePlayGamesUserId", googlePlayGamesUserId));
        return Registered(await Repeatable<RegisterLoginResponse>("registerOrLoginDevice", RegisterLoginResponse.GetQuerySection(), input));
    }

    /// <summary>Null when the server refuses the secret. Trouble of its own is thrown: the player is still there.</summary>
    public async Task<RegisterLoginResponse?> LoginDevice(string secret)
    {
        Log.Info($"[REG] Logging in with device {Device.model}");
        // Two kinds of failure leave this block differently. A missing response makes Checked
        // throw an InvalidOperationException, which the catch below doesn't take, so the caller
        // sees it. A GraphQLException is examined for its error code first.
        try
        {
            var input = Input("loginDeviceInput", ("deviceSecret", secret));
            var response = await Repeatable<RegisterLoginResponse>("loginDevice", RegisterLoginResponse.GetQuerySection(), input);
            return Checked(response, "Invalid response when logging in with device secret", "Error when logging in with device secret");
        }
        catch (GraphQLException error)
        {
            var refusal = new GraphQLExceptionTW(error, logErorrs: true);
            Log.Exception(refusal);
            // An internal error says nothing about the secret, so the caught GraphQLException goes
            // on to the caller. Returning null here would look like a refused secret. With any
            // other main error code the method does return null, and userId keeps its former
            // value.
            if (refusal.mainErrorCode == ErrorCode.INTERNAL_SERVER_ERROR) throw;
            return null;
        }
    }

    public async Task<BaseResponse> LinkGooglePlayGamesToUser(string authCode, string googlePlayGamesUserId)
    {
        var input = Input("googlePlayGamesInput", ("authCode", authCode), ("googlePlayGamesUserId", googlePlayGamesUserId));
        // GraphQL errors aren't caught here. A response without success is logged by Linked and
        // still returned, so the caller has to look at it.
        return Linked(await Repeatable("linkGooglePlayGamesToUser", input), "[REG] Linking GooglePlayGames to user failed");
    }

    public async Task<BaseResponse> LinkAppleGameCenterToUser(AppleGameCenterCredentials appleCredentials)
    {
        var input = Input("appleGameCenterInput", ("publicKeyUrl", appleCredentials.publicKeyUrl),
            ("signature", appleCredentials.signature), ("salt", appleCredentials.salt), ("timestamp", appleCredentials.timestamp),
            ("teamPlayerID", appleCredentials.teamPlayerID));
        return Linked(await Repeatable("linkAppleGameCenterToUser", input), "[REG] Linking AppleGameCenter to user failed");
    }

    /// <summary>Logs in with name and password. A refusal comes back as the response's error.</summary>
    public async Task<RegisterLoginResponse> SetUserForSecretAuthorized(string secret, string name, string password)
    {
        try
        {
            // The argument is called device_secret here, whereas loginDevice takes it as
            // deviceSecret. The names belong to the server's fields and can't be unified on this
            // side alone.
            var input = Input("setUserInput", ("device_secret", secret), ("name", name), ("password", password));
            var response = await Repeatable<RegisterLoginResponse>("setUserForSecret", RegisterLoginResponse.GetQuerySection(), input);
            // Reached only when the server has accepted, so a refusal leaves the former userId in
            // place.
            userId = response!.user_id;
            return response;
        }
        catch (GraphQLException error)
        {
            return new RegisterLoginResponse(error.Reason());
        }
    }

    /// <summary>
    /// The id sent is the parameter, which hides the userId that the login has stored.
    /// </summary>
    public async Task<BaseResponse> UpdateUserNamePasswordAuthorized(string userId, string name, string password)
    {
        try
        {
            var input = Input("updateUserInput", ("id", userId), ("name", name), ("password", password));
            var response = await Repeatable<UpdateUserResponse>("updateUser", UpdateUserResponse.GetQuerySection(), input);
            // Success is judged by the name that the server gives back. The comparison is exact:
            // asking for "Ann" and getting "ann" gives a false result with no error text, whereas
            // a refusal gives false with the reason.
            return new BaseResponse { result = response!.name == name };
        }
        catch (GraphQLException error)
        {
            return new BaseResponse { result = false, error = error.Reason() };
        }
    }

    /// <summary>
    /// Uses the same server field as the change of name and password, but puts only id and email
    /// into the input. Errors aren't caught, so a refusal arrives as a GraphQLException.
    /// </summary>
    public Task<UpdateUserResponse?> UpdateUserEmail(string userId, string email) =>
        Repeatable<UpdateUserResponse>("updateUser", UpdateUserResponse.GetQuerySection(),
            Input("updateUserInput", ("id", userId), ("email", email)));

    public Task<BaseResponse?> ChangeUserName(string name) => Mutation("changeName", Args(("new_name", name)));

    public Task<BaseResponse?> DeletePlayerAuthorized() => Mutation("deleteUser");

    /// <summary>The first things of a new player. False when the server refuses.</summary>
    public async Task<bool> InitUserGameData(string platform, string id_group, string version)
    {
        try
        {
            // The response isn't looked at: true means just that no GraphQLException came. Other
            // exceptions pass to the caller.
            await Repeatable("initUserGameData", Args(("platform", platform), ("id_group", id_group), ("version", version)));
            return true;
        }
        catch (GraphQLException error)
        {
            Log.Error($"initUserGameData failed.\nPlatform: {platform}, version: {version}");
            Log.Exception(new GraphQLExceptionTW(error, logErorrs: true));
            return false;
        }
    }

    /// <summary>With the milliseconds that the exchange took.</summary>
    public Task<(GameStatusResponse? status, float roundTrip)> GetGameStatus(string appVersion, string buildNumber, string? userId) =>
        Timed(() => Query<GameStatusResponse>("getGameStatus", GameStatusResponse.GetQuerySection(),
            Args(("appVersion", appVersion), ("buildNumber", buildNumber), ("userId", userId))));

    /// <summary>With the milliseconds that the exchange took.</summary>
    public Task<(TimeResponse? time, float roundTrip)> SynchronizeServerTime(int elapsedTime) =>
        Timed(() => Repeatable<TimeResponse>("synchronizeTime", TimeResponse.GetQuerySection(), Args(("elapsed_time", elapsedTime))));

    /// <summary>Null when the server refuses or answers nothing; check isValid too.</summary>
    public async Task<SessionStartResponse?> StartSession(string version, string platform, string languageCode)
    {
        try
        {
            var response = await Repeatable<SessionStartResponse>("startSession", SessionStartResponse.GetQuerySection(),
                Args(("version", version), ("platform", platform), ("language", languageCode)));
            // Both cases are only logged. An invalid response is returned as it came, not replaced
            // by null.
            if (response == null) Log.Error("Invalid response when starting session");
            else if (!response.isValid) Log.Exception(new InvalidOperationException("Session start response not valid"));
            return response;
        }
        catch (GraphQLException error)
        {
            Log.Exception(new GraphQLExceptionTW(error, logErorrs: true));
            return null;
        }
    }

    public async Task<BaseResponse?> SendUpdateSessionAuthorized(long id_session, int leaderboardSeenTimes, int powerInfoClickedTimes,
        float? load_time, DateTime? end)
    {
        // Built outside the try block, and not left to a helper, so that the catch block can write
        // the failed query to the log.
        var section = new QuerySection("updateSession", BaseResponse.GetQuerySection(), [Args(("id", id_session), ("end", end),
            ("load_time", load_time),
            ("leaderboard_seen_times", leaderboardSeenTimes), ("preplay_power_times_clicked", powerInfoClickedTimes))]);
        try
        {
            return await Send<BaseResponse>(RequestType.mutation, section);
        }
        catch (GraphQLException error)
        {
            Log.Error($"Session update unsuccessful. Query: {section.LogSerialize()}");
            Log.Exception(new GraphQLExceptionTW(error, logErorrs: true));
            return null;
        }
    }

    /// <summary>
    /// A refusal is logged and comes back as null, so it doesn't interrupt the caller.
    /// </summary>
    public async Task<BaseResponse?> UpdateFcmTokenAuthorized(string fcm_token)
    {
        try
        {
            return await Repeatable("setFcmToken", Args(("fcm_token", fcm_token)));
        }
        catch (GraphQLException error)
        {
            Log.Exception(new GraphQLExceptionTW(error, logErorrs: true));
            return null;
        }
    }

    /// <summary>
    /// False stands for a missing response as well as for a result that isn't true. A
    /// GraphQLException isn't caught and goes to the caller. The nullable values are sent along
    /// even when they are null.
    /// </summary>
    public async Task<bool> SendMinigameLogAuthorized(
        long session_id, int player_level, int power_balance, int track_id, float fps_avg, float fps_stdev, short result, float result_time,
        float result_time_playing, DateTime start, float? leeward_ratio, float? sprint_speed_avg, float? sprint_speed_overflowed,
        int sprint_taps_amount, int sprint_taps_over_95_amount, float? stamina_between_phases)
    {
        var response = await Repeatable("insertMiniGameLog", Args(
            ("session_id", session_id), ("player_level", player_level), ("power_balance", power_balance), ("track_id", track_id),
            ("fps_avg", fps_avg), ("fps_stdev", fps_stdev), ("result", result), ("result_time", result_time),
            ("result_time_playing", result_time_playing), ("start", start),
            ("leeward_ratio", leeward_ratio), ("sprint_speed_avg", sprint_speed_avg), ("sprint_speed_overflowed", sprint_speed_overflowed),
            ("sprint_taps_amount", sprint_taps_amount), ("sprint_taps_over_95_amount", sprint_taps_over_95_amount),
            ("stamina_between_phases", stamina_between_phases)));
        return response?.result == true;
    }

    public Task<List<ConsentResponse>?> GetConsents() => Query<List<ConsentResponse>>("getUserConsents", ConsentResponse.GetQuerySection());

    public Task<CommonResponse> UpdateConsent(ConsentType type, ConsentState state)
    {
        // Built by hand so that the very mutation that is sent can be logged first.
        var section = new QuerySection("updateConsent", CommonResponse.GetQuerySection(), [Args(("type", type), ("state", state))]);
        Log.Info($"mutation {{ {section} }}");
        return Send<CommonResponse>(RequestType.mutation, section);
    }

    public Task<BaseResponse?> SetPlayerCountry(string country) => Mutation("updateUserAttributes", Args(("country", country)));

    /// <summary>
    /// The column becomes the name of the argument, so it must be one that updateUserAttributes
    /// knows: "country" with "DE" sends the same argument as SetPlayerCountry("DE"). A missing
    /// response counts as false.
    /// </summary>
    public async Task<bool> UpdatePlayerDataAuthorized(string column, object value) =>
        (await Repeatable("updateUserAttributes", Args((column, value))))?.result == true;

    /// <summary>
    /// This field answers with a list even for a single code, so the first entry is taken. A null
    /// or empty list ends as null, with a warning from Found.
    /// </summary>
    public async Task<Language?> GetLanguage(string code) =>
        Found((await Query<List<Language>>("localization", Language.GetQuerySection(), Args(("code", code))))?.FirstOrDefault());

    /// <summary>
    /// Another field than in GetLanguage: it answers with one language instead of a list, and its
    /// argument is called lang.
    /// </summary>
    public async Task<Language?> GetLanguageAuthorized(string code) =>
        Found(await Query<Language>("getLanguage", Language.GetQuerySection(), Args(("lang", code))));

    /// <summary>
    /// Asks the same field as GetLanguage, but only for the members in the hash selection; don't
    /// count on others being filled.
    /// </summary>
    public async Task<Language?> GetLanguageHash(string code) =>
        Found((await Query<List<Language>>("localization", Language.GetHashQuerySection(), Args(("code", code))))?.FirstOrDefault());

    /// <summary>
    /// Leaves out the code argument, so the request isn't narrowed to one language.
    /// </summary>
    public Task<List<Language>?> GetAllLanguageHashes() => Query<List<Language>>("localization", Language.GetHashQuerySection());

    RegisterLoginResponse Registered(RegisterLoginResponse? response) =>
        Checked(response, "Invalid response when creating new anonymous user", "Error when creating new anonymous user");

    /// <summary>
    /// Ends each registration and device login. No response is an error that stops the caller; an
    /// invalid one is only logged.
    /// </summary>
    RegisterLoginResponse Checked(RegisterLoginResponse? response, string missing, string invalid)
    {
        if (response == null)
        {
            Log.Error(missing);
            throw new InvalidOperationException(missing);
        }
        if (!response.isValid) Log.Exception(new InvalidOperationException(invalid));
        // Taken over even from a response that was just logged as invalid, so a caller to whom
        // this matters has to read isValid itself.
        userId = response.user_id;
        return response;
    }

    /// <summary>
    /// Needs a response that isn't null. Failure is logged but not thrown, and the response goes
    /// back unchanged.
    /// </summary>
    static BaseResponse Linked(BaseResponse? response, string failure)
    {
        if (!response!.success) Log.Exception(new InvalidOperationException(failure));
        return response;
    }

    static Language? Found(Language? language)
    {
        if (language == null) Log.Warning("No languages found in database");
        return language;
    }

    /// <summary>
    /// Takes a function and not a running task, so that the watch starts before the request does.
    /// Everything until the task ends is counted, in whole milliseconds: 12.7 is reported as 12. If
    /// the exchange throws, the exception passes through and there is no time.
    /// </summary>
    static async Task<(T?, float)> Timed<T>(Func<Task<T?>> exchange)
    {
        var watch = Stopwatch.StartNew();
        var result = await exchange();
        return (result, watch.ElapsedMilliseconds);
    }
}
