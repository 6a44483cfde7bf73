/*
 * Follows one session over two starts: the files that the first leaves behind may hold neither the
 * player's id nor his name, and the second must send an update for that session before the next
 * number is reached.
 */
namespace Journeys.Home;

public sealed class AnalyticsTests
{
    [Fact]
    public void TheNextStartReportsTheLastSessionAndNobodysName()
    {
        using var player = GamePlayer.Returning().Start();
        player.WaitForHome();
        player.Until(static () => SessionLytics.currentSessionId > 0);
        var (session, id, name) = (SessionLytics.currentSessionId, Player.instance.id_user, Player.instance.name);
        player.Play(1);
        player.Close();
        var files = Directory.GetFiles(Path.Combine(player.folder, "StoredData", "Analytics"));
        // Needed because Assert.All passes on an empty list.
        Assert.NotEmpty(files);
        Assert.All(files, file => Assert.False(File.ReadAllText(file) is var text && (text.Contains(id) || text.Contains(name))));

        player.Start();
        player.WaitForHome();
        player.Until(
            () => player.line.requests.Exists(request => request.Contains("updateSession") && request.Contains($"id: {session},")));
        player.Until(() => SessionLytics.currentSessionId == session + 1);
    }
}
