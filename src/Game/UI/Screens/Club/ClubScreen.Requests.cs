namespace Game;

/// <summary>What everything about clubs shares when it asks the server.</summary>
partial class ClubScreen
{
    /// <summary>The server has answered what the player's club is like now.</summary>
    public static event Action? clubInfoRefreshed;
    /// <summary>The player is without a club.</summary>
    public static event Action? clubLeft;

    public static void ReturnToRootScreen() => ScreenManager.instance?.ActivateRootScreen();

    /// <summary>Fetches the club anew, if something has changed since.</summary>
    public static async Task RefreshClubInfo()
    {
        var player = Player.instance;
        if (!player.shouldRefreshClubInfo) return;
        try
        {
            await Clubs.ReadClub(player);
        }
        catch (GraphQLException error)
        {
            HandleGraphQLError(error, showAlert: true, showAlertForKickedMember: true);
        }
        player.shouldRefreshClubInfo = false;
        clubInfoRefreshed?.Invoke();
    }

    /// <summary>Asks the server as any button does, but also notices when the player isn't in his club any more.</summary>
    public static async Task<T?> Ask<T>(Group buttons, Func<Task<T?>> request) where T : class
    {
        T? answer = null;
        await buttons.Locked(async () =>
        {
            try
            {
                answer = await request().ShowLoadingBar(fadeInDuration: 0.3f, alpha: 0.7f);
            }
            catch (GraphQLException error)
            {
                HandleGraphQLError(error, showAlert: true, showAlertForKickedMember: true);
            }
        });
        return answer;
    }

    /// <summary>The server's own words, if it has any.</summary>
    public static void Refuse(string? reason) =>
        Dialog.ShowAlert(Keys.Error, string.IsNullOrEmpty(reason) ? Keys.Unspecified_error : reason).Forget();

    /// <summary>Sends a player without a name of his own to choose one: in a club he needs it.</summary>
    public static async Task<bool> CheckPlayerName()
    {
        if (Login.IsUsernameChanged) return true;
        Log.Warning("Can't join any club with name containing 'Anonymous'");
        if (await Dialog.Show(Keys.Name, Keys.First_you_have_to_set_your_name, Keys.Change_name) == DialogButton.First)
            UsernameScreen.Open();
        return false;
    }

    /// <summary>Tells the player that he isn't in his club any more: the managers who sent him away don't.</summary>
    public static async Task HandleThrownOut()
    {
        ForgetClub();
        await Dialog.ShowAlert(Keys.Info, Keys.You_are_not_club_member);
    }

    /// <summary>What the player was in his club is over, and the next one begins anew.</summary>
    static void ForgetClub()
    {
        Player.instance.club = null;
        if (AccountLocalStorage.instance is { } seen) (seen.lastSeenChatMessageId, seen.playerNotInClubFromDate) = (0, ServerTime.UtcNow);
        clubLeft?.Invoke();
    }

    public static async void HandleGraphQLError(GraphQLException e, bool showAlert, bool showAlertForKickedMember)
    {
        if (await HandleIfMemberKicked(e.errors?.FirstOrDefault(), showAlert && showAlertForKickedMember))
        {
            if (Player.instance != null) Player.instance.club = null;
            return;
        }
        if (showAlert) Asking.Tell(e);
        else Log.Exception(new GraphQLExceptionTW(e, logErorrs: true));
    }

    /// <summary>Whether the player was sent away from his club, which the server's own words tell.</summary>
    public static async Task<bool> HandleIfMemberKicked(Error? e, bool showAlert)
    {
        var (isKicked, reason) = e?.message switch
        {
            "check constraint of an insert/update permission has failed" => (true, Keys.Unable_to_send_club_message),
            "Player not a member of a club" or "You are not a member of a club" or Keys.you_are_not_club_member =>
                (true, Keys.You_are_not_club_member),
            "Player has no club" => (true, null),
            _ => (false, null),
        };
        if (string.IsNullOrEmpty(reason)) return isKicked;
        if (showAlert) await Dialog.ShowAlert(Keys.Error, reason);
        ReturnToRootScreen();
        return true;
    }

    /// <summary>Checks name, description and power of a club, and tells what is wrong with the first that isn't right.</summary>
    public static async Task<bool> CheckClubParameters(string clubName, string clubDescription, string clubMinPower)
    {
        if (FindFault(clubName, clubDescription, clubMinPower) is not var (header, body)) return true;
        await Dialog.ShowAlert(header, body);
        return false;
    }

    static (string header, string body)? FindFault(string name, string description, string minPower)
    {
        if (name.Length is < ClubRules.ShortestName or > ClubRules.LongestName)
            return (Keys.Club_name, Keys.name_must_be_number_to_number_characters_long.Translate(("{number1}", $"{ClubRules.ShortestName}"),
                ("{number2}", $"{ClubRules.LongestName}")));
        if (name.StartsWith(' ') || name.EndsWith(' ')) return (Keys.Club_name, Keys.Club_name_space_constraint);
        if (name.Contains("  ", StringComparison.Ordinal)) return (Keys.Club_name, Keys.Club_name_multiple_spaces_constraint);
        if (description.Length > ClubRules.LongestDescription)
            return (Keys.Club_description, Keys.club_description_rules.Translate(("{number}", $"{ClubRules.LongestDescription}")));
        if (name.ContainsForbiddenChars() || description.ContainsForbiddenChars())
            return (Keys.Forbidden_characters, Keys.Club_forbidden_characters_constraint);
        if (minPower.Length > 0 && !int.TryParse(minPower, out _)) return (Keys.Power, Keys.Club_min_power_integer_constraint);
        return null;
    }
}
