namespace Game;

/// <summary>
/// Leads the field at an even speed and swerves to shake off whoever enjoys its slipstream. When the sprint begins its work
/// is done, and it pulls aside.
/// </summary>
public sealed class RacerAIMain : RacerAI
{
    RaceTimers.Timer? turn;
    float changeDirectionAfter, startingXCoord;
    bool turning;

    /// <summary>Seconds between turns, their steering from 0 to 1, and their seconds: least and most.</summary>
    public Vector2 changingDirTime = new(0.45f, 1.2f), turnAnglePercentage = new(0.3f, 0.8f), turnDuration = new(0.3f, 0.8f);
    /// <summary>The player is in its slipstream.</summary>
    public bool shouldEvade = true;
    /// <summary>Everybody gets a second to settle in.</summary>
    public bool followPhaseDelay = true;

    protected override void Build()
    {
        base.Build();
        controller.stoppingSpeed = 3;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        changeDirectionAfter = SprintManager.random.Between(changingDirTime);
        startingXCoord = x;
    }

    protected override void Ride(float seconds)
    {
        base.Ride(seconds);
        if (phase == Phase.Follow && !followPhaseDelay) ChangeDirection(seconds);
    }

    public override void Escape()
    {
        turn?.Stop();
        // Out of the way at once: those behind come fast, and nobody shall crash into a rider who is done.
        controller.handlesTurnSpeed = 60;
        myRigidbody.isSolid = false;
        var away = x - SprintManager.instance!.racerPlayer.x >= 0 ? road.extents : -road.extents;
        FollowXCoord(() => startingXCoord + away, maneuverSpeed, maneuverSlowDownFactorMin);
        controller.StopMovement();
        controller.forbidNextAddendChanges = true;
    }

    void ChangeDirection(float seconds)
    {
        changeDirectionAfter -= seconds;
        if (changeDirectionAfter >= 0 || turning || !shouldEvade) return;
        turning = true;
        var random = SprintManager.random;
        var aside = x - road.middle;
        var side = MathF.Abs(aside) > road.extents / 2 ? (aside >= 0 ? -1 : 1) : random.Between(-1, 1) >= 0 ? 1 : -1;
        var strength = random.Between(turnAnglePercentage);
        if (strength > (turnAnglePercentage.X + turnAnglePercentage.Y) / 2) controller.LookBack(side > 0);
        controller.noInput = false;
        controller.SetXInput(side * strength);
        turn = After(random.Between(turnDuration), EndTurn);
    }

    void EndTurn()
    {
        LetGo();
        changeDirectionAfter = SprintManager.random.Between(changingDirTime);
        turning = false;
    }
}
