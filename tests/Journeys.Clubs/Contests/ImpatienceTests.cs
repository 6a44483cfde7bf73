/*
 * Presses Escape shortly after a contest has begun, and checks that the result screen appears all
 * the same once the energy is paid.
 */
namespace Journeys.Contests;

public sealed class ImpatienceTests
{
    [Fact]
    public void WhoPressesEscapeDuringAContestSeesItsResultAllTheSame()
    {
        using var player = GamePlayer.At(ScreenType.Pvp, static (him, content) =>
        {
            LatePlayer.BecomeUndisturbed(him, content);
            him.user.energy_champ = 20;
        });
        var energy = Player.instance.energy_champ;
        player.Tap(GamePlayer.Find<PvpScreen>()!.crew.crewCards[0].name);
        player.Tap("Add");
        player.Until(static () => GamePlayer.Find<PreplayCyclistDialog>() == null);
        player.Tap("Normal");
        player.Play(0.3f);
        player.Press(Key.Escape);
        // Falling energy tells that the contest has been counted. Only from then on is a result
        // owed, and two more seconds give its screen time to open.
        player.Until(() => Player.instance.energy_champ < energy);
        player.Play(2);
        Assert.True(GamePlayer.Find<PvpResultScreen>() != null,
            $"The contest is paid, but its result is never shown: he is at {ScreenManager.instance!.currentScreenType}");
    }
}
