using System.Numerics;

namespace Journeys;

partial class GamePlayer
{
    const float LooksAhead = 0.8f, Pull = 70;
    Vector2? thumb;

    /// <summary>The race's world is built first, which takes long on a machine that does much else.</summary>
    public void WaitForRace() => Until(static () => SprintManager.instance is { isRacing: true }, seconds: 180);

    /// <summary>
    /// Rides as a good player does: in the wind shadow of whoever is ahead, then a tap every sixth of a second. Through all lessons.
    /// </summary>
    public void RideRace()
    {
        WaitForRace();
        var race = SprintManager.instance!;
        for (var frame = 0; !race.finish.gameOver; frame++)
        {
            if (frame > 300 / FrameSeconds) Fail("The race doesn't end");
            if (race.racerPlayer.phase is Phase.Opening or Phase.Follow) Steer(race, frame);
            else if (frame % 5 == 0) Sprint(race);
            Frame();
        }
        LiftThumb();
    }

    void Steer(SprintManager race, int frame)
    {
        var me = race.racerPlayer;
        var soon = me.x + MathF.Sin(me.myRigidbody.yaw) * me.currentSpeed * LooksAhead;
        var way = Math.Clamp(race.GetFirstCyclistAhead().x - soon, -1, 1);
        var rest = new Vector2(Device.screen.width / 2, Device.screen.height / 3);
        if (thumb == null) Input.Add(new(InputKind.Down, rest));
        // A thumb never lies quite still.
        thumb = rest + new Vector2(way * Pull, frame % 2) * Screen.scale;
        Input.Add(new(InputKind.Move, thumb.Value));
    }

    void Sprint(SprintManager race)
    {
        LiftThumb();
        if (race.minigameCanvas.sprintButton is not { isActiveAndEnabled: true } button) return;
        Input.Add(new(InputKind.Down, Eyes.PlaceOf(button)));
        Input.Add(new(InputKind.Up, Eyes.PlaceOf(button)));
    }

    void LiftThumb()
    {
        if (thumb is { } at) Input.Add(new(InputKind.Up, at));
        thumb = null;
    }
}
