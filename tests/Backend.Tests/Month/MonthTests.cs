/*
 * Sends one scripted player through thirty days of play against a database in a temporary folder.
 * Each day is played by PlayDay and closed by ComeBackTomorrow, which is also told whether to
 * restart the server. After the last day the test fails if Untried still names an operation that
 * isn't listed in elsewhere.
 */
namespace Backend.Tests;

public class MonthTests
{
    /// <summary>Nothing in the game asks for them, or only once in a player's life; other tests do.</summary>
    static readonly string[] elsewhere =
    [
        "clearRedisCacheExceptLeaderboards", "insertPlayerCyclist", "removeChest", "registerDevice", "deleteUser", "setUserForSecret",
        "updateUser", "changeName", "linkGooglePlayGamesToUser", "linkAppleGameCenterToUser", "insertMiniGameLog", "saveLoadTimes",
        "updateSession", "setFcmToken", "getUserConsents", "localization", "getLanguage", "getAssets", "getGameStatus", "applyRedeemCode",
        "advanceProgressHandTutorial", "insertUserTutorial", "changeCyclistBio", "fixTrainingPoints", "updateCvcTeam",
        "unlockTrackTailored", "getFightableCvCOpponents", "getLeagueGroupClubs", "getClub", "getTopClubLeaderboard", "buyExtraGymSlot",
    ];

    [Fact]
    public async Task AMonthOfPlayIsTheSameBeforeAndAfterEachRestart()
    {
        // Declared before the player, so it is disposed after him, when he is done with
        // backend.db.
        using var folder = new TemporaryFolder();
        using var player = new ScriptedPlayer(folder.File("backend.db"));
        await player.Begin();
        for (var day = 1; day <= 30; day++)
        {
            await player.PlayDay(day);
            // Days 3, 6, 9 and so on to 30 ask for a restart, ten in all.
            await player.ComeBackTomorrow(restartServer: day % 3 == 0);
        }
        var untried = string.Join(", ", player.Untried(elsewhere));
        Assert.True(untried == "",
            $"ScriptedPlayer never calls {untried}. Let him do it on a day of his, or name it above if another test does.");
    }
}
