/*
 * Shows the opponents of the current round and runs races against one or all of them. Fill decides
 * between the pause, a free refresh, a download and the list of what is known. ChallengePlayer and
 * RaceAll need a team with power, lock the buttons during the request and open the result screen.
 * After a refresh, a refusal or a lost answer the page is activated again, so Fill is the one
 * place that draws the state. Code that runs inside Fill must not wait for ActivateTab, because
 * that waits for Fill to end.
 */
namespace Game;

/// <summary>The opponents whom the player can race for his club: one by one, or all at once with the booster for it.</summary>
public sealed partial class CvcTabRaces : CvcTab
{
    const float PauseBetweenTries = 3;

    readonly List<CvcChallengePlayerEntry> playerEntries = [];
    /// <summary>
    /// Breaks a circle: a refresh ends by filling the page, and filling starts a free refresh when
    /// all opponents are raced. After a failure the flag lets Fill go on to the list instead.
    /// </summary>
    bool hasFreeRefreshFailed;

    /// <summary>The player wants the booster that he lacks.</summary>
    public event Action? buyBoosterClicked;

    static CvcDef league => Defs.game.cvc;
    /// <summary>
    /// A missing list or one opponent without a user is enough. An empty list isn't corrupted.
    /// </summary>
    static bool AreDataCorrupted => clubs.allOpponents is not { } opponents || opponents.Exists(static opponent => opponent.user == null);
    /// <summary>
    /// Searched anew at each use, so it reflects the races up to that moment.
    /// </summary>
    static List<ClubMemberDb> openOpponents => (clubs.allOpponents ?? []).FindAll(static opponent => !HasRaced(opponent));

    /// <summary>
    /// Compares ids of members, not of users. A player without a row in the club has raced nobody.
    /// </summary>
    static bool HasRaced(ClubMemberDb opponent) => player.clubMember?.cvc_challenged_players.Contains(opponent.id) == true;
    static bool HasBooster(CvCBoosterEffectType type) => player.cvcBoosters.Exists(bought => bought.cvcBooster.type == type);

    protected override async Task Fill(bool refreshData)
    {
        var isActive = isRoundActive && player.club != null;
        DestroyPlayerEntries();
        // Everything is hidden first, so that the early returns below leave no button behind.
        // ShowOpponents turns on what is needed.
        loadingAnimator.active = raceAllButton.active = panelRefreshButton.active = false;
        (list.active, loadingAnimation.active) = (isActive, !isActive);
        if (!isActive) return;
        ShowTeam(player.club!);
        // A free refresh needs the booster, at least one known opponent and none left to race. The
        // count keeps an empty list from looking like one that was raced to the end.
        if (HasBooster(CvCBoosterEffectType.FULL_CLEAR) && !hasFreeRefreshFailed && clubs.allOpponents is { Count: > 0 }
            && openOpponents.Count == 0)
        {
            // Not awaited: it ends in ActivateTab, which waits until this filling is over, so the
            // two would wait for each other forever.
            RefreshOpponents(isFree: true).Forget();
            return;
        }
        if ((refreshData || AreDataCorrupted) && !await Download()) return;
        // The player may have left the page during the download.
        if (!isShown) return;
        // Reached with bad data when both downloads succeeded but brought nothing usable. Failed
        // calls with bad data have already returned above.
        if (AreDataCorrupted)
        {
            ScreenManager.instance?.ActivateRootScreen();
            Dialog.ShowAlert(Keys.Error, Keys.Error_cvc_opponent_data_corrupted).Forget();
            return;
        }
        ShowOpponents();
    }

    protected override void OnDeactivated() => DestroyPlayerEntries();

    /// <summary>Whether there is anybody to show. If not, it tries again soon.</summary>
    async Task<bool> Download()
    {
        loadingAnimator.active = true;
        try
        {
            await clubs.DownloadCvcOpponents();
            // Bad data get one more try at once. If that call throws, it ends in the same catch as
            // the first.
            if (AreDataCorrupted)
            {
                Log.Error(
                    $"CVC opponents data corrupted.\nallOpponents is null: {clubs.allOpponents == null}\nallOpponents count: "
                        + $"{clubs.allOpponents?.Count}\n"
                        + $"Count of null users: {clubs.allOpponents?.Count(static opponent => opponent.user == null)}");
                await clubs.DownloadCvcOpponents();
            }
        }
        catch (Exception error)
        {
            Log.Exception(error);
            // The opponents of before can still be raced.
            if (AreDataCorrupted)
            {
                // Not awaited, because it activates the tab and that has to wait for the current
                // filling. The spinner stays on until then.
                TryAgain().Forget();
                return false;
            }
        }
        if (this.Exists()) loadingAnimator.active = false;
        return true;
    }

    async Task TryAgain()
    {
        await Wait.Seconds(PauseBetweenTries, Clock.Real);
        // Nothing is repeated if the page was left or has been filled in the meantime.
        if (isShown && playerEntries.Count == 0) await ActivateTab(true);
    }

    void ShowTeam(ClubDb club)
    {
        cvcLeagueText.text = Clubs.LeagueToString(club.leagueRank, noviceLeagueDistinguisher: true);
        leagueBadge.Init(club.leagueRank, club.group, playersClub: true);
        teamPowerText.text = $"{Clubs.GetCvcTeamPower():N0} {TmpIcons.power}";
    }

    void ShowOpponents()
    {
        var open = openOpponents.Count;
        // The price is for all open opponents: 4 of them at a cost of 2 each show 8.
        raceAllButton.price.text = $"{open * league.fightEnergyCost}";
        // Without the booster the button is greyed, and RaceAll explains the booster instead of
        // racing.
        raceAllButton.greyed = !HasBooster(CvCBoosterEffectType.MULTIPLAY);
        raceAllButton.icon = raceAllButton.greyed ? "lock" : null;
        (raceAllButton.active, panelRefreshButton.active) = (open > 0, open == 0);
        InstantiateOpponentsPlayerEntries();
        listRefreshButton.active = open > 0;
        // The opponents were just added behind it, so it has to be moved below them.
        listRefreshButton.sceneObject.SetAsLastSibling();
    }

    void InstantiateOpponentsPlayerEntries()
    {
        var power = Clubs.GetCvcTeamPower();
        foreach (var opponent in clubs.allOpponents!)
        {
            // Null makes the entry offer a race, so a report is looked up just for opponents who
            // have been raced.
            var entry = new CvcChallengePlayerEntry(opponent, power, HasRaced(opponent) ? FindReport(opponent)?.isWin : null);
            entry.onChallengeClicked += member => ChallengePlayer(member).Forget();
            playerEntries.Add(entry);
            challengeablePlayersContent.sceneObject.Add(Kit.Pressable(entry, entry.OnClick));
        }
    }

    /// <summary>The player's own last race against him; if it isn't known, whatever his club has raced.</summary>
    static CvcReportDb? FindReport(ClubMemberDb opponent)
    {
        // The opponent in a report is compared by the id of the user, the challenger below by the
        // id of the member. The two must not be mixed up.
        var reports = clubs.cvcReports.FindAll(report => report.opponent?.id == opponent.user_id);
        // Among the player's own races of this round the newest wins. MaxBy gives null when there
        // are none, and then the first report on this opponent is taken, whoever raced him.
        return reports.Where(static report => report.challengerId == player.clubMember?.id && report.cvcRoundId == clubs.currentRound?.id)
            .MaxBy(static report => report.createdAt)
            ?? reports.FirstOrDefault();
    }

    void DestroyPlayerEntries()
    {
        // The parent is the pressable wrapper made for the entry; destroying the entry alone would
        // leave it in the list. Entries that are already gone are skipped, as they may have been
        // destroyed together with the list.
        foreach (var entry in playerEntries)
            if (entry.Exists()) entry.sceneObject.parent!.Destroy();
        playerEntries.Clear();
    }

    static void OnClickTeam() => CvcTeamScreen.Open();
    void OnClickRefresh() => RefreshOpponents(isFree: false).Forget();
    void OnClickRaceAll() => RaceAll().Forget();

    /// <summary>The power of the player's team. Without a team it is 0, and he is led to where he chooses one.</summary>
    static async Task<int> TakeTeamPower()
    {
        var power = Clubs.GetCvcTeamPower();
        if (power > 0) return power;
        await Dialog.Show(Keys.Info, Keys.Build_team_first, Keys.Ok);
        CvcTeamScreen.Open();
        return 0;
    }

    async Task ChallengePlayer(ClubMemberDb member)
    {
        var power = await TakeTeamPower();
        // A power of 0 means that the player has been sent to choose his team, so there is nothing
        // to race with.
        if (power == 0) return;
        CvcFightResultInfoDb? fight = null;
        var isRefused = false;
        // A refusal is caught inside the locked action, so it counts as a known outcome. False is
        // left for requests whose outcome is open.
        var isKnown = await buttons.Locked(async () =>
        {
            try
            {
                fight = await clubs.ChallengeCvCPlayer(member, power);
            }
            catch (GraphQLException)
            {
                // The player has heard why, and there are other opponents now.
                isRefused = true;
            }
        });
        if (!isKnown) await AskHowItWent();
        // The page is filled again without asking for a download; Fill still fetches opponents if
        // those it has are unusable.
        if (isRefused) await ActivateTab(false);
        // Still null after a refusal and after a lost answer, so neither counts as a race nor
        // opens the result screen.
        if (fight == null) return;
        player.club_mvp++;
        CvcResultScreen.Open(fight);
    }

    async Task RaceAll()
    {
        if (!HasBooster(CvCBoosterEffectType.MULTIPLAY))
        {
            var name = Defs.cvcBoosterDefs.Find(static def => def.type == CvCBoosterEffectType.MULTIPLAY)?.name ?? Keys.Race_all;
            if (await Dialog.Show(Keys.Info, Keys.booster_muliplay_info.Translate(("{boostername}", $"<b>{name}</b>")), Keys.Show_me)
                == DialogButton.First)
                buyBoosterClicked?.Invoke();
            return;
        }
        var power = await TakeTeamPower();
        if (power == 0) return;
        // Counted before the request, because the races change who is still open. The number is
        // added to club_mvp afterwards: 4 open opponents add 4.
        var open = openOpponents.Count;
        if (open == 0)
        {
            // The button may be pressed when nobody is left to race, and then new opponents are
            // offered instead of sending an empty request.
            await OfferNewOpponents();
            return;
        }
        CvcFightResultsInfoDb? fights = null;
        if (!await buttons.Locked(async () => fights = await clubs.ChallengeAllCvCPlayers(power))) await AskHowItWent();
        // A lost answer leaves this null, and AskHowItWent has then already filled the page again.
        if (fights == null) return;
        player.club_mvp += open;
        CvcResultScreen.Open(fights);
    }

    /// <summary>An answer got lost: whether there was a race, and whether it was paid, only the server knows.</summary>
    async Task AskHowItWent()
    {
        // The energy may have been spent, so it is asked for anew.
        AppManager.instance?.energyGenerator?.Refresh();
        player.shouldRefreshClubInfo = true;
        // The reports are fetched only if the club could be refreshed. Neither failure stops the
        // page from being filled again.
        if (await ClubScreen.RefreshClubInfo().TryOnce()) await clubs.DownloadClubMatchReports().TryOnce();
        if (this.Exists()) await ActivateTab(true);
    }

    async Task OfferNewOpponents()
    {
        // With this booster new opponents cost nothing, so there is no question to ask.
        if (HasBooster(CvCBoosterEffectType.FULL_CLEAR))
        {
            await RefreshOpponents(isFree: true);
            return;
        }
        var cost = $"{league.cvcEnergyRefreshCost}{ResourceType.energy.GlyphNamed()}";
        if (await Dialog.Show(Keys.Info, Keys.race_all_opponents_depleted.Translate(("{resource}", cost)), Keys.Refresh)
            == DialogButton.First)
            await RefreshOpponents(isFree: false);
    }

    /// <summary>Whatever goes wrong, the opponents of before stay, and nothing is paid.</summary>
    async Task RefreshOpponents(bool isFree)
    {
        var cost = new Transaction(ResourceType.energy, league.cvcEnergyRefreshCost);
        // A free refresh skips the check, so it also works without energy.
        if (!isFree && !await ResourcesHandler.CheckEnoughResources(cost)) return;
        var found = await ClubScreen.Ask(buttons, () => ServerApi.instance!.ResetClubEnemyPlayers(shouldCostEnergy: !isFree));
        // A free try that brings nothing sets the flag, a free one that succeeds clears it, and a
        // paid one clears it whatever comes of it.
        hasFreeRefreshFailed = isFree && found == null;
        if (found != null)
        {
            if (!isFree) PlayerResources.Apply(cost, asCost: true);
            // The new opponents must be in place before the tab is activated, since Fill is told
            // not to download.
            clubs.SetNewCvcOpponents(found);
        }
        // Also runs after a failure, so that the page is drawn again with the opponents it had.
        if (this.Exists()) await ActivateTab(false);
    }
}

/// <summary>Somebody from another club: how strong he is, and the way to race him or how that went. 130 high.</summary>
public sealed class CvcChallengePlayerEntry : StateCard
{
    readonly Image flag;

    /// <summary>With the opponent's row.</summary>
    public event Action<ClubMemberDb>? onChallengeClicked;

    public ClubMemberDb member { get; }

    /// <summary>
    /// Stands for an entry without data: the empty user and medals let the constructor below run
    /// without null checks.
    /// </summary>
    public CvcChallengePlayerEntry() : this(new() { user_id = "", user = new() { name = "", medals = [] } }, 0, null) { }

    /// <param name="teamPower">Of the player's own team: the stronger one usually wins.</param>
    /// <param name="isWin">Null as long as they have not met.</param>
    public CvcChallengePlayerEntry(ClubMemberDb member, int teamPower, bool? isWin)
    {
        this.member = member;
        var user = member.user;
        picture.sprite = Portraits.Get(Clubs.GetFace(null, member.user_id));
        titleText.text = $"{TextTags.Literal(user.name)} {MedalsManager.ActiveMedalGlyphs(user, "", "")}";
        body.Add(flag = Kit.Flag(user.country));
        // Red is for an opponent who is strictly stronger. At equal power, such as 5000 against
        // 5000, the number is green.
        SetCaption(
            $"{(user.highest_power > teamPower ? TmpStyles.powerRed : TmpStyles.powerGreen)}{user.highest_power:N0}</style> "
                + $"{TmpIcons.power}");
        // Null offers the race with its cost in energy, true shows a victory and false a defeat.
        if (isWin == null) ShowOpen(Keys.Race, () => onChallengeClicked?.Invoke(member), "energy", $"{Defs.game?.cvc.fightEnergyCost}");
        else if (isWin.Value) ShowDone(Kit.Line($"{TmpStyles.powerGreen}{Keys.Victory}</style>", Lettering.RowTitle, TextAlign.Center));
        else ShowPlain(Kit.Line($"{TmpStyles.powerRed}{Keys.Defeat}</style>", Lettering.RowTitle, TextAlign.Center));
        flag.At(128, 27, 54, 38, 0);
    }

    public void OnClick() => UserDetailPopup.Show(member.user_id).Forget();

    protected override void LayTexts()
    {
        // The flag starts at 128 and is 54 wide, so the title begins at 194 to clear it, while the
        // caption below can start at 128. Both leave room for the action on the right.
        titleText.Top(18, 46, 194, actionWidth + 36);
        captionText.Top(66, 40, 128, actionWidth + 36);
    }
}
