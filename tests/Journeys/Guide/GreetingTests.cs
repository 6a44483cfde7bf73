/*
 * Starts the same account three times and checks that each start brings a single popup, not before
 * the camp is there, and with words that no earlier start has used.
 */
namespace Journeys.Guide;

/// <summary>What awaits a player when he starts the game again.</summary>
public sealed class GreetingTests : IDisposable
{
    readonly GamePlayer player = GamePlayer.Returning(isGuided: true);

    public void Dispose() => player.Dispose();

    static int popups => Scenes.active.roots.SelectMany(static root => root.FindAll<AbstractPopup>()).Count();

    [Fact]
    public void OneThingGreetsWhoHasComeToHisCampAndNotTheSameAgain()
    {
        SavedGame.Change(Path.Combine(player.folder, "backend.db"), static (him, content) =>
        {
            LatePlayer.Become(him, content);
            // A medal is told besides.
            him.user.medals = [];
        });
        HashSet<string> greetings = [];
        for (var start = 0; start < 3; start++)
        {
            player.Start();
            // Looks every 0.2 seconds of play on the way to the camp, so a popup that comes too
            // early is caught even if it would be gone later.
            while (GamePlayer.Find<CampScreen>() == null)
            {
                Assert.Equal(0, popups);
                player.Play(0.2f);
            }
            player.WaitFor<AbstractPopup>();
            player.Play(0.5f);
            Assert.Equal(1, popups);
            // The texts of all its labels joined together identify a greeting. Add returns false
            // for one that is already in the set.
            Assert.True(greetings.Add(string.Join(' ',
                GamePlayer.Find<AbstractPopup>()!.sceneObject.FindAll<Label>().Select(static label => label.text))));
            player.Press(Key.Escape);
            player.Play(3);
            Assert.Equal(0, popups);
            // The chain greets until he has looked at it.
            if (start == 0) player.Open(ScreenType.LegendaryChain);
            player.Close();
        }
    }
}
