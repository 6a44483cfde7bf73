/*
 * Lets a device find or create its player, prepares a new player's data, opens sessions and
 * changes the account. RegisterDevice, RegisterOrLoginDevice, LoginDevice and SetUserForSecret all
 * end in LogIn, which issues a token for a device secret and tells through new_user whether
 * InitUserGameData is still to come. That call fills the row from the start content, and
 * StartSession refuses a player who has not had it. Account and player lie in the store under the
 * same id, so Register creates both and DeleteUser removes both.
 */
using System.Net.Mail;

namespace Backend;

/// <summary>The player's account and sessions, the clock and the texts.</summary>
partial class Operations
{
    [Query(open = true)]
    GameStatusResponse GetGameStatus() => new() { time = now, version = new(1, 0, 0), hasura_url = "", auth_api_url = "" };

    /// <summary>
    /// Without a code this gives every known language. An unknown code gives an empty list, since
    /// the names are filtered before a pack is fetched.
    /// </summary>
    [Query(open = true)]
    List<Language> Localization(string? code = null) =>
        [.. LanguagePacks.names.Keys.Where(known => code == null || known == code).Select(known => LanguagePacks.Get(known)!)];

    [Query]
    Language? GetLanguage(string lang) => LanguagePacks.Get(lang);

    /// <summary>All pictures that the server adds to the game, or only those that are named.</summary>
    [Query]
    List<AssetDef> GetAssets(List<string>? names = null) =>
        [.. Pictures.all.Values.Where(picture => names?.Contains(picture.name) != false)];

    [Mutation(open = true)]
    RegisterLoginResponse RegisterDevice(string deviceName) => Register();

    /// <summary>The player of the games account, or a new one.</summary>
    [Mutation(open = true)]
    RegisterLoginResponse RegisterOrLoginDevice(string deviceName, string? authCode = null, string? googlePlayGamesUserId = null)
    {
        // Both values are needed to recognise a games account; with only one of them the device
        // gets a new player.
        if (string.IsNullOrEmpty(googlePlayGamesUserId) || string.IsNullOrEmpty(authCode)) return Register();
        if (store.accounts.FindByGamesAccount(googlePlayGamesUserId) is { } known)
        {
            // Knowing the id of a games account is not enough to log in: the code sent with it
            // must be confirmed first.
            if (!store.accounts.IsProof(googlePlayGamesUserId, authCode)) throw new Refusal("This games account can't be confirmed.");
            return LogIn(known, store.accounts.NewSecret(known));
        }
        // FindOwner has to be asked before the link is stored, because it answers only while the
        // games account is unknown here.
        var registered = FindOwner(googlePlayGamesUserId) is { } owner ? LogIn(owner, store.accounts.NewSecret(owner)) : Register();
        store.accounts.SetGamesAccount(registered.user_id, googlePlayGamesUserId, authCode);
        return registered;
    }

    /// <summary>
    /// A saved game whose machine was never here has come from another one, or has lost the game's small files. Whoever brings it
    /// is the one who played it. Who has deleted his player begins anew.
    /// </summary>
    string? FindOwner(string gamesAccount) =>
        server.isInsideGame && !store.accounts.KnowsGamesAccount(gamesAccount) ? store.accounts.FindLastPlayer() : null;

    /// <summary>
    /// The device keeps the secret it came with; only the token is new.
    /// </summary>
    [Mutation(open = true)]
    RegisterLoginResponse LoginDevice(string deviceSecret) =>
        store.accounts.FindBySecret(deviceSecret) is { } known
            ? LogIn(known, deviceSecret)
            : throw new Refusal("This device is not known here.");

    /// <summary>
    /// The same id goes to the account, the player and his row. The player must be in the store
    /// before LogIn, which looks him up and relies on finding him.
    /// </summary>
    RegisterLoginResponse Register()
    {
        var id = Guid.NewGuid().ToString();
        store.accounts.Create(id);
        store.players.Add(id, new() { user = { id = id } });
        return LogIn(id, store.accounts.NewSecret(id));
    }

    /// <summary>A player without his first things is new, so that the game asks for them once more.</summary>
    RegisterLoginResponse LogIn(string id, string secret) => new(null)
    {
        user_id = id,
        device_secret = secret,
        access_token = store.accounts.NewToken(id, secret, now),
        new_user = !store.players.Find(id)!.isInitialized,
        linked_accounts = store.accounts.LinkedAccounts(id),
    };

    [Mutation]
    BaseResponse InitUserGameData()
    {
        // A repeated call changes nothing, so asking twice can't throw a player back to the start.
        if (player.isInitialized) return Done();
        player.isInitialized = true;
        // Writing to JSON and reading back gives the player a copy of his own, so that playing
        // doesn't change the shared start content. This replaces the whole row; what is set below
        // must therefore come after it.
        player.user = RecordJson.Read<UserDb>(RecordJson.Write(content.start.user))!;
        user.id = userId!;
        user.name = $"Anonymous{random.Next(1000, 10000)}";
        user.country = Countries.FALLBACK_COUNTRY;
        user.createdAt = user.updatedAt = user.timestamp_camp_item_spawned = now;
        // Fill adds energy for the time since these stamps. An older stamp would count as time
        // already waited.
        user.time_energy_produced = user.time_energy_champ_produced = now;
        user.timestamp_new_recruits = now.AddMinutes(game.recruit_refresh_minutes);
        user.event_start_power = [];
        user.claimed_club_chests = [false, false, false];
        user.cvcBoosters = [];
        user.ad_trades_claimed_per_interval = [];
        user.temporary_resources = [];
        user.medals = [];
        user.bonusMinigameCommercialPlacesIdsPlayed = [];
        user.activeTrades = [];
        user.userMergeItems = [];
        user.cyclists = [];
        // Riders are copied for the same reason as the row. They join one by one, so that NewName
        // sees the names already given.
        foreach (var rider in content.start.cyclists) user.cyclists.Add(NewRider(RecordJson.Read<CyclistDb>(RecordJson.Write(rider))!));
        // The first rider sets the power, so the start content must hold at least one.
        user.highest_power = user.highest_permanent_power = user.cyclists[0].power;
        foreach (var reward in content.welcomeRewards) AddInboxReward(reward);
        player.moments = [];
        return Done();
    }

    /// <summary>
    /// Puts one urgent letter about a damaged save into the inbox. Title and time of the damage
    /// together identify it, so a letter that is already there is not added again.
    /// </summary>
    void TellOfDamage()
    {
        const string Title = "letter_save_damaged";
        if (store.damage is not { } damage || player.inbox.Exists(letter => letter.title == Title && letter.timestamp == damage.time))
            return;
        // The order matters: without a kept file the save counts as missing, whatever the copy
        // time. With a kept file but no copy it is damaged, and with both it was restored.
        var text = damage switch
        {
            { keptAs: null } => "letter_save_missing_text",
            { copyTime: null } => "letter_save_damaged_text",
            _ => "letter_save_restored_text",
        };
        // Where no file was kept, the null just removes the placeholder from the text, and a
        // missing copy time becomes empty text.
        player.inbox.Add(new()
        {
            id = player.NextId(), typeId = InboxType.personal, timestamp = damage.time, title = Title,
            attributes = new() { isUrgent = true }, message = InWords(text).Replace("{file}", damage.keptAs, StringComparison.Ordinal)
                .Replace("{time}", $"{damage.copyTime:yyyy-MM-dd HH:mm}", StringComparison.Ordinal),
        });
        store.DamageIsTold();
    }

    /// <summary>
    /// Changes the given rider and returns the same object. The id is always new, while a country,
    /// name or hiring date that is already set stays.
    /// </summary>
    CyclistDb NewRider(CyclistDb rider)
    {
        rider.id = player.NextId();
        // One entry of the name list is drawn for its nationality, so a country with more entries
        // comes up more often. This precedes the name, which is chosen for the rider as filled in
        // so far.
        rider.country ??= content.names[random.Next(content.names.Count)].nationality;
        rider.name ??= NewName(rider);
        // A prospect is not hired yet and gets no date.
        if (rider.status != CyclistRecruitState.Prospect) rider.hiredAt ??= now;
        return rider;
    }

    /// <summary>A name that the fewest of the player's riders have: mostly nobody.</summary>
    string NewName(CyclistDb rider) =>
        Enumerable.Range(0, 10).Select(_ => content.RiderName(rider, random))
            .MinBy(name => user.cyclists.Count(other => other.name == name))!;

    [Mutation]
    SessionStartResponse StartSession(string language = "en")
    {
        if (!player.isInitialized) throw new Refusal("This player has not begun yet.");
        // An unknown language is no error: the player keeps the one he had.
        if (LanguagePacks.names.ContainsKey(language)) player.language = language;
        // The count is also the id of the session, which UpdateSession later checks against it.
        player.sessions++;
        TellOfDamage();
        PayMissedLevels();
        WelcomeBack();
        WriteOfMoments();
        user.updatedAt = now;
        // The claims count per calendar day, so they start again when the last guest's stamp is
        // from an earlier day.
        if (user.timestamp_camp_item_spawned.Date < now.Date) user.camp_items_claimed = 0;
        BeginSpecialTrade();
        UpdatePass();
        NoteEventPower();
        BeginLegendaryChain();
        AwardPvpMedals();
        SendContestRewards();
        WearLastJersey();
        AwardEventMedals();
        SendEventRewards();
        EndQuests();
        InviteFromOthers();
        JoinLetters();
        Tidy();
        if (user.club != null) Ranked(club);
        // Called for its effect: it drops league data and boosters of an earlier round before the
        // row is sent.
        CurrentLeague();
        return new() { id = player.sessions, user = user };
    }

    /// <summary>Logs in with name and password: this device belongs to that player from now on.</summary>
    [Mutation]
    RegisterLoginResponse SetUserForSecret(string deviceSecret, string name, string password)
    {
        var known = store.accounts.FindByPassword(name, password) ?? throw new Refusal(Keys.wrong_name_or_password);
        // The device may be his already, where the answer to this got lost.
        if (store.accounts.FindBySecret(deviceSecret) is var owner && owner != userId && owner != known)
            throw new Refusal("This device belongs to another player.");
        // Only a secret that belongs to the current player, or already to the one logging in, gets
        // this far.
        store.accounts.BindSecret(deviceSecret, known);
        return LogIn(known, deviceSecret);
    }

    /// <summary>Sets the player's name and password, or his address.</summary>
    [Mutation]
    UpdateUserResponse UpdateUser(string id, string? name = null, string? password = null, string? email = null)
    {
        RequireSelf(id);
        if (email != null) SetEmail(email.Trim());
        // Name and password count only together; one without the other changes nothing.
        if (name != null && password != null)
        {
            // The length is checked before the name changes, and ChangeName throws for a bad or
            // taken name before the password is stored. So neither is set without the other being
            // acceptable.
            if (password.Length < 4) throw new Refusal(Keys.password_too_short);
            ChangeName(name);
            store.accounts.SetPassword(userId!, password);
            user.hasPassword = true;
        }
        return new() { name = user.name, email = user.email ?? "" };
    }

    void SetEmail(string email)
    {
        if (!MailAddress.TryCreate(email, out _)) throw new Refusal(Keys.setting_email_error);
        // The player's own address is no conflict, so he may send it again.
        if (store.accounts.FindByEmail(email) is { } owner && owner != userId)
            throw new Refusal(Keys.email_already_in_use, ErrorCode.EMAIL_IN_USE);
        store.accounts.SetEmail(userId!, user.email = email);
    }

    /// <summary>
    /// At most 30 UTF-16 units, not only white space, and no invisible characters.
    /// </summary>
    static bool IsGoodName(string name) => !string.IsNullOrWhiteSpace(name) && name.Length <= 30 && !name.ContainsInvisibleChars();

    /// <summary>The message is a text key.</summary>
    [Mutation]
    BaseResponse ChangeName(string newName)
    {
        if (!IsGoodName(newName)) throw new Refusal(Keys.setting_username_error);
        if (store.accounts.FindByName(newName) is { } owner && owner != userId) throw new Refusal(Keys.username_in_use);
        store.accounts.SetName(userId!, newName);
        user.name = newName;
        return Done();
    }

    [Mutation]
    BaseResponse DeleteUser()
    {
        // The club is left first, while the player's data is still there to do it with.
        if (ownClubData is { } club) Remove(club, self);
        store.accounts.Delete(userId!);
        store.players.Remove(userId!);
        return Done();
    }

    [Mutation]
    BaseResponse LinkGooglePlayGamesToUser(string authCode, string googlePlayGamesUserId)
    {
        if (authCode == "" || googlePlayGamesUserId == "") return Failed("The games account has no name.");
        // A link that the player has already may be set again; one held by somebody else is
        // answered with a failure, not a thrown refusal.
        if (store.accounts.FindByGamesAccount(googlePlayGamesUserId) is { } owner && owner != userId)
            return Failed(Keys.games_account_in_use);
        store.accounts.SetGamesAccount(userId!, googlePlayGamesUserId, authCode);
        return Done();
    }

    /// <summary>
    /// Both kinds of games account share one store, and the prefix keeps them apart. An empty id
    /// stays empty, or the prefix would carry it past the check for empty ids.
    /// </summary>
    [Mutation]
    BaseResponse LinkAppleGameCenterToUser(string signature = "", string teamPlayerID = "") =>
        LinkGooglePlayGamesToUser(signature, teamPlayerID == "" ? "" : Accounts.Apple + teamPlayerID);

    /// <summary>How an earlier session of this player went. The same one may come twice.</summary>
    [Mutation]
    BaseResponse UpdateSession(long id, DateTime? end = null, float? loadTime = null, int leaderboardSeenTimes = 0,
        int preplayPowerTimesClicked = 0)
    {
        // Ids run from 1 to the number of sessions begun. A report for another id is acknowledged
        // but not kept.
        if (id < 1 || id > player.sessions) return Done();
        player.sessionReports[id] = new(end, loadTime, leaderboardSeenTimes, preplayPowerTimesClicked);
        // Only the SessionsKept highest ids stay, whatever order the reports came in.
        foreach (var old in player.sessionReports.Keys.Order().SkipLast(SessionsKept).ToList()) player.sessionReports.Remove(old);
        return Done();
    }

    /// <summary>
    /// Some events measure their tracks by the power that the player came with. Who plays on when one begins is known already.
    /// </summary>
    void NoteEventPower()
    {
        // An entry is written once for each roadmap, at the first session in which it is running
        // and visible at the player's level. Later growth in power leaves it as it was.
        foreach (var roadmap in content.Roadmaps(now))
            if (roadmap.endTime > now && user.level >= roadmap.player_level_visible
                && !user.event_start_power.Exists(entry => entry.roadmapId == roadmap.id))
                user.event_start_power.Add(new() { roadmapId = roadmap.id, startPower = user.highest_power });
    }

    [Mutation]
    TimeResponse SynchronizeTime(int elapsedTime)
    {
        // One call adds at most an hour: 5000 seconds count as 3600, and a negative time as 0.
        user.play_time += Math.Clamp(elapsedTime, 0, 3600);
        WriteOfMoments();
        user.updatedAt = now;
        return new() { result = true, time = now };
    }

    /// <summary>
    /// The token is accepted but not stored.
    /// </summary>
    [Mutation]
    BaseResponse SetFcmToken(string fcmToken) => Done();

    [Mutation]
    BaseResponse InsertMiniGameLog() => Done();

    [Mutation]
    Row SaveLoadTimes() => new(1);

    /// <summary>
    /// Refuses everybody, whatever password comes with the call.
    /// </summary>
    [Mutation]
    BaseResponse ClearRedisCacheExceptLeaderboards(string pass) => throw new Refusal("Only an administrator may do this.");

    /// <summary>An answer of which only the id counts.</summary>
    sealed record Row(int id)
    {
        /// <summary>
        /// This field takes the place of the property that the record would otherwise make from its
        /// parameter.
        /// </summary>
        public readonly int id = id;
    }
}
