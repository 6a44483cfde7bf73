/*
 * Loads a player's details from the server and shows them in the popup. Show opens the popup with
 * a spinner, awaits the data and hands it to Init, which spreads it over the Show methods for
 * position, club, track, riders and statistics. The widgets must exist before that, as Build makes
 * them. From here the user can go on to the club or the season, or invite the player to his own
 * club, which Invite confirms and sends.
 */
namespace Game;

/// <summary>
/// Who somebody is: rank and power, club and best track, medals, the best riders. The player himself can be looked at, too.
/// </summary>
public sealed partial class UserDetailPopup : AbstractPopup
{
    public Widget window, header, body, loadingAnimator;
    public Image playerPositionImage, countryFlag;
    /// <summary>The same face as in the chat and in duels.</summary>
    Image face;
    /// <summary>The pictures of the first three places.</summary>
    public List<Picture> positionImages;
    public Label playerName, playerPower, playerPosition, clubName, clubPosition, roadmapLabel, bestRoadmapFinishedTrack;
    public Label completedTechTrees, achievementsText, pvpChamps;
    public Group inviteToClubPanel;
    public LeagueBadge? leagueBadge;
    public ImageAddressable trophyImage;
    public NamedIconTable trophyAtlas = new NamedIconTableRemote();
    public MedalsPanel activeMedalsPanel, allMedalsPanel;
    public List<UserDetailCyclistCard> cyclistCards;
    /// <summary>
    /// Unset until Init has run, which is why PlaceSeason, called earlier by Arrange, has to cope
    /// with null.
    /// </summary>
    UserDetail userDetailData;
    string userId;
    bool isSelf;

    static Player player => Player.instance;

    /// <summary>Whoever it is, whatever list he stands in. What goes wrong is told.</summary>
    public static async Task<UserDetailPopup> Show(string userId)
    {
        var popup = Load<UserDetailPopup>();
        (popup.loadingAnimator.active, popup.window.active) = (true, false);
        try
        {
            // An empty answer is turned into an exception, so that it takes the same path as a
            // failed request: the error is told, the popup closes and the caller's task fails.
            var detail = await ServerApi.instance!.GetOtherPlayerInfoAuthorized(userId)
                ?? throw new KeyNotFoundException($"Nobody is called {userId}");
            // The player may have closed the popup while the answer was on its way.
            if (popup.Exists()) popup.Init(detail, userId);
        }
        catch (Exception error)
        {
            Asking.Tell(error);
            if (popup.Exists()) popup.OnClickClose();
            throw;
        }
        // The task ends only when the popup has gone, so awaiting Show means waiting for the
        // player.
        await popup.WaitUntilGone();
        return popup;
    }

    void Init(UserDetail data, string id)
    {
        (userDetailData, userId, isSelf) = (data, id, id == player.id_user);
        loadingAnimator.active = false;
        window.active = header.active = body.active = true;
        playerName.text = data.name;
        face.sprite = Portraits.Get(Clubs.GetFace(player.club, id), PortraitForm.Round);
        ShowPosition(data.topLeaderboardPosition);
        countryFlag.sprite = Flags.Exists(data.country) ? Flags.Get(data.country) : null;
        countryFlag.active = countryFlag.sprite != null;
        playerPower.text = $"{data.highest_power:N0} {TmpIcons.power}";
        // Only a manager sees the invitation, and not for members of his own club. Somebody
        // without a club has a null id, which differs from the manager's, so he can be asked.
        inviteToClubPanel.sceneObject.active = Clubs.IsPlayerManager() && data.club?.id != player.club?.id;
        inviteToClubPanel.interactable = data.canBeInvited;
        ShowClub(data.club);
        ShowTrack(data.lastFinishedTrackId is { } track ? Worldmap.instance.GetTrackById(track) : null);
        activeMedalsPanel.Init(data.medals.FindAll(static medal => medal.isActive));
        allMedalsPanel.active = data.medals.Count > 0;
        allMedalsPanel.Init(data.medals);
        // Has to follow the setting of userDetailData, since the medals decide where the button
        // goes. The window was arranged before they were known.
        PlaceSeason(Spread.isWindowWide);
        ShowCyclists([.. data.cyclists.OrderByDescending(static rider => rider.power)]);
        ShowStatistics(data);
    }

    void ShowPosition(int? position)
    {
        playerPosition.active = position != null;
        playerPosition.text = $"{position:N0}";
        // Place 2 takes index 1, silver. Place 4 asks for index 3, finds nothing, and only the
        // number is shown. Null hides both.
        playerPositionImage.sprite = position is { } place ? positionImages.ElementAtOrDefault(place - 1) : null;
        playerPositionImage.active = playerPositionImage.sprite != null;
    }

    void ShowClub(ClubDb? club)
    {
        clubName.text = club == null ? Keys.Without_club : TextTags.Literal(club.name);
        clubPosition.text = club == null ? "" : $"#{club.ranking}";
        // Without a club the second line is empty, so the name is shifted by 22 towards the middle
        // of the card.
        clubName.shift = new(0, club == null ? -22 : 0);
        if (leagueBadge == null) return;
        leagueBadge.active = club != null;
        if (club != null) leagueBadge.Init(club.leagueRank, club.group, isSelf);
    }

    void ShowTrack(Track? track)
    {
        // Covers both no finished track and a track without a roadmap. The trophy then stays as
        // Road made it.
        if (track?.roadmap is not { } roadmap)
        {
            (roadmapLabel.text, bestRoadmapFinishedTrack.text) = ($"{Keys.Player_best_finished_track}: ", "N/A");
            return;
        }
        trophyImage.sprite = trophyAtlas.GetIcon(roadmap.cup_img);
        trophyImage.grey = 0;
        roadmapLabel.text = roadmap.label.TryTranslate();
        bestRoadmapFinishedTrack.text = $"{track.trackNumber}/{roadmap.sprintTracks.Count}";
    }

    void ShowCyclists(List<CyclistDb> strongest)
    {
        // Zip stops at the shorter list: of six riders the first four are shown, with two riders
        // the last two cards stay hidden. The list must come sorted by power, as Init does it.
        foreach (var (card, rider) in cyclistCards.Zip(strongest))
        {
            card.active = true;
            card.Init(new(rider));
        }
    }

    void ShowStatistics(UserDetail data)
    {
        // The total is the number of steps over all achievements, as each has one entry in values
        // per step.
        achievementsText.text =
            $"{data.achievementLevelTotal} / {Achievements.instance.achievements.Values.Sum(static one => one.values.Length)}";
        // The highest level of a tech can depend on this player's tech_bike_count, so the total is
        // worked out for him.
        completedTechTrees.text =
            $"{data.techs_researched} / {Defs.techTreeDictionary.Values.Sum(tech => Techtree.GetMaxLevel(tech, data.tech_bike_count))}";
        // Only the first letter of each translated word stands before its number, so the
        // translation must not be empty.
        pvpChamps.text =
            $"{Keys.Daily_score.Translate()[0]}: {data.pvpDailyWins} {Keys.Monthly_score.Translate()[0]}: {data.pvpMonthlyWins}";
    }

    void OnClickClub()
    {
        if (userDetailData.club is { } club) ClubDetailPopup.Show(club.id).Forget();
    }

    /// <summary>Leads to the season, where medals are won, too.</summary>
    static void OnClick() => SeasonPassScreen.Open();

    void OnClickInvitePlayerToClub() => Invite().Forget();

    async Task Invite()
    {
        if (await Dialog.Show(Keys.Confirm, Keys.Are_you_sure_you_want_invite_this_player_to_the_club, Keys.Invite) != DialogButton.First)
            return;
        // Asked again after the dialog, because meanwhile the popup may have closed, an invitation
        // may have been sent or the player may have left his club.
        if (!this.Exists() || !inviteToClubPanel.interactable || player.club is not { } club) return;
        // Locked before the request, so that a second click can't send another. Only a failure
        // unlocks it; after success it stays locked.
        inviteToClubPanel.interactable = false;
        try
        {
            await ServerApi.instance!.InviteClub(userId, club.id);
        }
        catch (Exception error)
        {
            Asking.Tell(error);
            if (this.Exists()) inviteToClubPanel.interactable = true;
            return;
        }
        await Dialog.Show(Keys.Congratulations, Keys.The_player_has_been_successfully_invited_to_your_club);
    }
}
