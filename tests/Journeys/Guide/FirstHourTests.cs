namespace Journeys.Guide;

/// <summary>Somebody who has never seen the game, and is led through it.</summary>
public sealed class FirstHourTests : IDisposable
{
    readonly GamePlayer player = new() { isGuided = true };

    public void Dispose() => player.Dispose();

    [Fact]
    public void TheTutorSpeaksOnceInEachPlace()
    {
        player.Start();
        player.PlayFirstRace();
        player.Tap("Later");
        player.Until(static () => MetaTutorial.isShown);
        player.Play(1.2f);
        player.TakePicture("tutor");
    }
}
