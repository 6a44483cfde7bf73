namespace Game;

/// <summary>The player's teammate: gives shelter at the start, then pulls aside and is done for the day.</summary>
public sealed class RacerDomestique : Racer
{
    public float timeFollowing = 1;

    protected override void Build()
    {
        base.Build();
        // Braking harder, it would be ridden into.
        controller.stoppingSpeed = 5;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        After(timeFollowing, PullAside);
    }

    /// <summary>A helper has no part in the sprint.</summary>
    public override void Escape() { }

    void PullAside()
    {
        var goal = x + (SprintManager.random.Next(2) == 0 ? -road.extents : road.extents);
        FollowXCoord(() => goal, maneuverSpeed, maneuverSlowDownFactorMin);
        var seconds = controller.currentSpeed / controller.stoppingSpeed;
        controller.StopMovement();
        After(seconds, () => sceneObject.Destroy());
    }
}
