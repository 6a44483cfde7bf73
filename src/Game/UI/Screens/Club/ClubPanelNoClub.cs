/*
 * Fills the tabs for finding, creating and ranking clubs. Init stores the recommended clubs and
 * opens the first tab; once the screen agrees to the change, PanelActivated clears the old cards
 * and fills the new section. Cards of every list go through Show into clubCards, so RemoveCards
 * can clear them together. Answers from the server may come late, so each is checked against the
 * panel's present state before it is shown. Joining or creating a club ends in an event.
 */
namespace Game;

/// <summary>For a player without a club: clubs that would take him, one of his own, and the best ones.</summary>
public sealed partial class ClubPanelNoClub : ClubPanel
{
    const int ClubList = 0, Create = 1, Ranking = 2;
    const float FoldingSeconds = 0.6f;

    readonly List<ClubCard> clubCards = [];
    List<ClubDb> recommendedClubs = [];
    /// <summary>
    /// Null until the ranking has been fetched, then kept for later visits to the tab.
    /// </summary>
    List<ClubDb>? rankingClubs;
    ClubCard? activeClubCard;
    string previousClubSearchInput = "";

    public event Action<ClubDb, ClubRole>? clubCreated;
    public event Action<ClubDb, ClubRole>? clubJoined;

    static ServerApi api => ServerApi.instance!;
    static int creationPrice => Defs.game.club.creationPrice;

    public void Init(List<ClubDb> recommendedClubs)
    {
        this.recommendedClubs = recommendedClubs;
        createButton.text = $"{Keys.Cost}:  {creationPrice:N0} {TmpIcons.gold}";
        form.country = Player.instance.country;
        // GoToTab refuses a tab that is already open, so without closing first, a second Init
        // would not show its new clubs.
        CloseTabs();
        OnClickClubs();
    }

    void OnClickClubs() => ClickTab(ClubList);
    void OnClickCreate() => ClickTab(Create);
    void OnClickRanking() => ClickTab(Ranking);

    public override void PanelActivated(Widget? panel)
    {
        RemoveCards();
        noClubsFoundText.active = noAnswer.active = false;
        if (panel == clubsPanel)
        {
            // The remembered text is cleared with the field, so the same search can be made again
            // after a return to this tab.
            searchInputField.text = previousClubSearchInput = "";
            noAnswer.active = recommendedClubs.Count == 0;
            ShowClubs(Keys.Recommended_clubs, recommendedClubs);
        }
        if (panel == rankingPanel) ShowRanking().Forget();
    }

    void OnClickTryAgain() => LookAgain().Forget();

    async Task LookAgain()
    {
        if (await buttons.Ask(() => api.GetRecommendedClubs(Player.instance.country)) is { } found && this.Exists()) Init(found);
    }

    void ShowClubs(string title, List<ClubDb> clubs)
    {
        // Without clubs the heading is blank, and one of the notices speaks instead.
        recommendedClubsText.text = clubs.Count == 0 ? "" : title;
        foreach (var club in clubs) Show(new(club), clubsPanelClubsList);
    }

    async Task ShowRanking()
    {
        rankingClubs ??= await api.GetTopClubsLeaderboard().TryOnceRethrow().ShowLoadingBar(delay: 0);
        // During the wait the player may have left the tab, or left and returned, which starts a
        // second request. Whichever answer comes first fills the list, and the cards it made stop
        // the other from adding them twice.
        if (!this.Exists() || panelSelected != rankingPanel || clubCards.Count > 0) return;
        foreach (var (i, club) in (rankingClubs ?? []).Index()) Show(new(club, i + 1), rankingPanelClubsList);
    }

    void Show(ClubCard card, RectTransform list)
    {
        card.cardClicked += HandleClubCardClick;
        card.clubJoined += OnClubJoined;
        clubCards.Add(card);
        list.sceneObject.Add(card);
    }

    void RemoveCards()
    {
        foreach (var card in clubCards) card.sceneObject.Destroy();
        clubCards.Clear();
        // The open card was among those destroyed, so it must not be folded later.
        activeClubCard = null;
    }

    /// <summary>Folds the other cards: one at a time is open.</summary>
    void HandleClubCardClick(ClubCard card, bool becameUnpacked)
    {
        if (becameUnpacked && activeClubCard.Exists())
        {
            activeClubCard!.PackClubInfo();
            Run(Follow(card));
        }
        activeClubCard = becameUnpacked ? card : null;
    }

    /// <summary>When one above it folds, it would slip away.</summary>
    static IEnumerator<Wait?> Follow(ClubCard card)
    {
        // Scrolling waits until the other card has folded, as the place to scroll to moves until
        // then. By that time a search or another tab may have removed the card.
        yield return Wait.Seconds(FoldingSeconds, Clock.Real);
        if (card.Exists()) card.sceneObject.FindAbove<SmoothScrollToItem>()!.AnimateToItem(card.rectTransform);
    }

    void OnClubJoined(ClubDb club)
    {
        SwipeAway();
        clubJoined?.Invoke(club, ClubRole.Member);
    }

    void OnDeselectSearchInput(string text)
    {
        // Ending an edit without a change keeps the cards that are there, and so does an emptied
        // field.
        if (text.Length == 0 || text == previousClubSearchInput) return;
        previousClubSearchInput = text;
        RemoveCards();
        Search(text).Forget();
    }

    async Task Search(string text)
    {
        if (text.ContainsForbiddenChars())
        {
            await Dialog.ShowAlert(Keys.Forbidden_characters, Keys.Text_contains_forbidden_characters);
            return;
        }
        var found = await api.SearchForClubs(text).TryOnceRethrow().ShowLoadingBar();
        // An answer to an older text is dropped: if "abc" is entered while "ab" is still being
        // looked up, the clubs for "ab" are not shown. Reopening the tab resets the text and has
        // the same effect.
        if (found == null || !this.Exists() || panelSelected != clubsPanel || text != previousClubSearchInput) return;
        // Cards can be here again, as after searching "a", "b" and "a", when both answers for "a"
        // pass the test above.
        RemoveCards();
        (noClubsFoundText.active, noAnswer.active) = (found.Count == 0, false);
        ShowClubs(Keys.Clubs_found, found);
    }

    void OnClickCreateButton() => CreateClub().Forget();

    async Task CreateClub()
    {
        // The checks run from left to right and stop at the first that fails, so the form is not
        // checked until the player's name has passed.
        if (Player.instance.club != null || !await ClubScreen.CheckPlayerName() || !await form.Check()) return;
        await buttons.Ask(() => ClubsHandler.instance!.CreateClub(form.title, form.description, form.country, form.power),
            ClubScreen.Refuse);
        // The club is there even if what belongs to it couldn't be fetched.
        if (Player.instance.club is not { } club) return;
        // The price is taken from the gold shown here once the club exists, so a refused request
        // costs nothing.
        PlayerResources.Apply(new Transaction(ResourceType.gold, creationPrice), asCost: true);
        clubCreated?.Invoke(club, ClubRole.Leader);
    }
}
