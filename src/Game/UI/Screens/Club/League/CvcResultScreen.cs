/*
 * Takes one race result or a list of them from the intent, books what they brought and shows the
 * matching panel. Open puts the result into the intent, Init reads it, and a list is first summed
 * up into one result. The last Show destroys the panel that isn't needed, waits for the screen
 * transition, adds points and rewards to the local data and only then fills the panel.
 */
using SkiaSharp;

namespace Game;

/// <summary>How a race for the club has ended, or several at once. It is left by taking the reward.</summary>
public sealed partial class CvcResultScreen : UIScreen
{
    public SKColor bgWinColor, bgLoseColor;
    public Image background;
    public CvcWinPanel winPanel;
    public CvcLosePanel losePanel;
    IResultCvcPanel resultPanel;

    public static void Open(CvcFightResultInfoDb fight) =>
        ScreenManager.instance?.ActivateScreen(ScreenType.CvcResult, (PayloadKeys.CVC_FIGHT_RESULT, fight));
    public static void Open(CvcFightResultsInfoDb fights) =>
        ScreenManager.instance?.ActivateScreen(ScreenType.CvcResult, (PayloadKeys.CVC_FIGHT_RESULTS, fights));

    public override void Init(Intent intent)
    {
        base.Init(intent);
        // A single race is passed on as 1 of 1 even when it was lost: the win panel hides the
        // count for one result, and the lose panel ignores it.
        if (intent.GetExtra<CvcFightResultInfoDb?>(PayloadKeys.CVC_FIGHT_RESULT, null) is { result: var fight })
            Show(fight.hasWon, fight.leaguePointsGain, fight.rewards ?? [], 1, 1).Forget();
        else if (intent.GetExtra<CvcFightResultsInfoDb?>(PayloadKeys.CVC_FIGHT_RESULTS, null) is { results: var fights })
            Show(fights).Forget();
        else
        {
            Log.Error("No result send in intent");
            // The override below does nothing, so leaving without a result needs the base method.
            base.GoBack();
        }
    }

    public override void GoBack() { }

    static void OnClickClaim() => ClubScreen.Return(ClubTab.LeagueRaces);

    Task Show(List<CvcFightResultDb> fights)
    {
        var won = fights.Count(static fight => fight.hasWon);
        // Rewards of one type become one line: two races that bring 50 each of a type give 100.
        var rewards = fights.SelectMany(static fight => fight.rewards ?? []).GroupBy(static reward => reward.type)
            .Select(static rewards => (Resource)new SimpleResource(rewards.Key, rewards.Sum(static reward => reward.amount))).ToList();
        // One win is enough for the win panel, and the points of lost races count in the sum as
        // well.
        return Show(won > 0, fights.Sum(static fight => fight.leaguePointsGain), rewards, won, fights.Count);
    }

    async Task Show(bool hasWon, int points, List<Resource> rewards, int won, int results)
    {
        (hasWon ? losePanel : (Widget)winPanel).sceneObject.Destroy();
        resultPanel = hasWon ? winPanel : losePanel;
        background.color = hasWon ? bgWinColor : bgLoseColor;
        // Read before the wait, so that the points go to the player who was there when the result
        // arrived.
        var player = Player.instance;
        await Wait.Until(static () => ScreenManager.instance is not { inTransition: true });
        // The server has given it all already, whatever becomes of this screen.
        if (player.club is { } club) club.league_points += points;
        if (player.clubMember is { } member) member.leaguePointsEarned += points;
        // The club may have been looked at since, and know them already.
        Clubs.instance?.RefreshClubInfo().Forget();
        if (rewards.Count > 0)
            PlayerResources.Apply(new Transaction([.. rewards.Select(static reward => (reward.type, reward.amount))]), isAnimated: true);
        // The booking above doesn't depend on the screen, but the panel can't be filled once the
        // screen is gone.
        if (this.Exists()) resultPanel.Init(rewards, points, won, results);
    }
}
