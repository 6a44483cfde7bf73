namespace Game;

/// <summary>A rival who sits on somebody's wheel until the sprint.</summary>
public sealed class RacerAIFollower : RacerAI
{
    float wantedGap = -1;

    /// <summary>The rider whose line is followed at a distance.</summary>
    public Racer? target;
    public float followingManeuverSpeed = 0.8f, followingManeuverSlowDownFactorMin = 0.0001f;
    /// <summary>The higher, the nearer to the line it still steers fully.</summary>
    public float slowDownWhenClose = 5;
    public bool holdDistance = true;

    protected override void OnStarted()
    {
        base.OnStarted();
        FollowTarget();
    }

    public void FollowTarget()
    {
        if (target == null) return;
        GoToXCoordWhile(() => target.x, () => phase is Phase.Opening or Phase.Follow,
            followingManeuverSpeed, followingManeuverSlowDownFactorMin, slowDownWhenClose, LetGo);
    }

    protected override void Ride(float seconds)
    {
        base.Ride(seconds);
        if (holdDistance && target.Exists()) HoldDistance(target.z - z, seconds);
    }

    public override void Sprint()
    {
        base.Sprint();
        holdDistance = false;
    }

    void HoldDistance(float gap, float seconds)
    {
        if (wantedGap < 0) wantedGap = MathF.Abs(gap);
        var wanted = gap > wantedGap ? 1 : -1;
        // Without this the rider would swing about his place.
        if (controller.speedAddend * wanted < 0) controller.speedAddend /= 2;
        controller.speedAddend += wanted * seconds;
    }
}
