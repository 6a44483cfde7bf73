namespace Game;

/// <summary>
/// The player's rider. Up to the sprint it keeps its distance by itself and the player steers; in the sprint it is steered
/// and the player gives it speed, by taps that cost stamina.
/// </summary>
public sealed partial class RacerPlayer : Racer
{
    /// <summary>m/s by which it may differ from its base speed to keep the gap.</summary>
    const float MostRubber = 1;

    public CameraController? cameraController;
    /// <summary>The rider whom the player follows at a distance.</summary>
    public Racer racerAhead;
    public Leeward leeward;
    public float aiOffset;

    public float currentSpeed => controller.currentSpeed;
    public float relativeSpeed => controller.relativeSpeed;
    public bool isSprinting => controller.isSprinting;
    public Vector3 wheelFrontPosition => controller.wheelFrontPosition;
    public Vector3 wheelBackPosition => controller.wheelBackPosition;

    protected override void OnCreated()
    {
        base.OnCreated();
        leeward = SprintManager.instance!.leeward;
        SetRacerAhead(SprintManager.instance.racerAIMain);
    }

    public void SetRacerAhead(Racer racer) => (racerAhead, aiOffset) = (racer, racer.z - z);

    protected override void Ride(float seconds)
    {
        base.Ride(seconds);
        if (controller.isSprinting || racerAhead.phase != Phase.Follow || !rubberBandWorking) return;
        controller.speedAddend += racerAhead.z - z > aiOffset ? seconds : -seconds;
        controller.speedAddend = Math.Clamp(controller.speedAddend, -MostRubber, MostRubber);
    }

    public override void Follow()
    {
        base.Follow();
        leeward.playerEntered += PedalEasily;
        leeward.playerExited += PedalNormally;
    }

    public override void Escape()
    {
        if (!losingInvoked) DoEscapeManeuver();
    }

    public override void Sprint()
    {
        if (losingInvoked) return;
        base.Sprint();
        phase = Phase.Sprint;
        cameraController?.OnSprintStarted();
        controller.StartSprint();
    }

    public override void EndSprint()
    {
        base.EndSprint();
        controller.EndSprint();
    }

    /// <summary>Those who sat behind the player go past and line up behind the rider ahead.</summary>
    public void PlayerFollowersOutrunPlayer()
    {
        foreach (var racer in racers)
        {
            if (racer is not RacerAIFollower follower || follower.target != this) continue;
            After(SprintManager.random.Between(0.2f, 0.7f), () =>
            {
                if (!follower.Exists()) return;
                follower.target = SprintManager.instance!.GetFirstCyclistAhead();
                follower.FollowTarget();
            });
        }
    }

    void PedalEasily() => controller.figure.pace = leeward.playersPedalingAnimSpeedReduction;
    void PedalNormally() => controller.figure.pace = 1;
}
