using Engine;

namespace Game.Tests;

[Collection("engine")]
public class RaceTests : IDisposable
{
    public void Dispose() => Scenes.Clear();

    [Theory, InlineData(30), InlineData(60), InlineData(144)]
    public void AGoodRiderWinsAnEasyRace(float framesPerSecond) =>
        Assert.True(RaceRun.Play(Tuning.Easy, 0.5f, Pilot.Skilled, 1, framesPerSecond).won);
}
