namespace Game;

public enum Phase { Opening, Follow, Escape, Sprint, Lunge, Finish }

/// <summary>
/// What a rider does in the race; how it moves is up to its <see cref="RacerController"/>. Riders decide and steer in the
/// physics step, all of them before the first one moves: so a race runs alike at every frame rate.
/// </summary>
public abstract partial class Racer : Component
{
    const float LungeDistance = 10;
    /// <summary>All that are in the race, in the order in which they came.</summary>
    public static readonly List<Racer> racers = [];

    readonly RaceTimers timers = new();
    Maneuver? maneuver;

    /// <summary>How strongly it steers in its own maneuvers, and the least part of that near the goal.</summary>
    public float maneuverSpeed = 1.5f, maneuverSlowDownFactorMin = 0.01f;
    public Body myRigidbody;
    public RacerController controller;
    public Finish finish;
    public Road road;

    public event Action? sprintStarted, sprintEnded;

    public string racerName { get; private set; } = "";
    /// <summary>Three letters.</summary>
    public string racerCountry { get; private set; } = "";
    public Phase phase { get; protected set; }
    public bool isPlayer => this.CompareTag(Tags.Player);
    public float x => transform.position.X;
    public float z => transform.position.Z;

    protected override void OnCreated()
    {
        racers.Add(this);
        controller.figure.pace = SprintManager.random.Between(0.94f, 1.06f);
    }

    protected override void OnDestroyed() => racers.Remove(this);

    protected override void OnStarted()
    {
        (finish, road) = (SprintManager.instance!.finish, SprintManager.instance.road);
        After(SprintManager.random.Between(0, 0.5f), StartCycling);
    }

    protected sealed override void OnPhysicsStep()
    {
        var seconds = Time.fixedDeltaTime;
        if (SprintManager.instance is not { isRacing: true } || seconds <= 0) return;
        timers.Pass(seconds);
        Ride(seconds);
        Steer();
        controller.Move(seconds);
    }

    /// <summary>The rider's decisions, once in each physics step.</summary>
    protected virtual void Ride(float seconds)
    {
        if (phase != Phase.Sprint || finish.transform.position.Z - z >= LungeDistance) return;
        phase = Phase.Lunge;
        controller.Lunge();
    }

    public virtual void StartCycling() => controller.Cycle(true);
    public virtual void Follow() => phase = Phase.Follow;
    public abstract void Escape();
    public virtual void Sprint() => sprintStarted?.Invoke();
    public virtual void EndSprint() => sprintEnded?.Invoke();

    public void Win()
    {
        controller.Win();
        CrossLine();
    }

    public void Lose()
    {
        controller.Lose();
        CrossLine();
    }

    void CrossLine()
    {
        controller.Cycle(false);
        controller.StopMovement();
        phase = Phase.Finish;
    }

    public void MoveForwardByColliderSize(float fraction) => MoveByVector(new(0, 0, Length * fraction));
    public void MoveByVector(Vector3 way) => myRigidbody.Teleport(transform.position + way);

    public void SetRacerNameAndCountry(string name, string country) => (racerName, racerCountry) = (name, country);

    public void GenerateRacerNameByCountry(string country)
    {
        var name = country;
        // Two of the same name can't be told apart in the ranking. A short list may have no other.
        if (CyclistNames.isInitialized)
            for (var draws = 5; draws > 0 && (name == country || IsTaken(name)); draws--) name = CyclistNames.GenerateCyclistName(country);
        SetRacerNameAndCountry(name, country);
    }

    static bool IsTaken(string name) => racers.Exists(racer => racer.racerName == name);

    /// <summary>Steers towards a place across the road as long as the condition holds. A new goal replaces the one before.</summary>
    public void GoToXCoordWhile(Func<float> getTargetX, Func<bool> condition, float maneuverSpeed, float slowDownFactorMin,
        float slowDownWhenClose, Action? ended = null) =>
        maneuver = new(getTargetX, condition, maneuverSpeed, slowDownFactorMin, slowDownWhenClose, ended);

    public void FollowXCoord(Func<float> getTargetX, float maneuverSpeed, float slowDownFactorMin) =>
        GoToXCoordWhile(getTargetX, () => !finish.gameOver, maneuverSpeed, slowDownFactorMin, 1, LetGo);

    /// <summary>Out of the line, into a lane of its own for the sprint.</summary>
    public void DoEscapeManeuver()
    {
        var lanes = SprintManager.instance!.sprintTracks;
        FollowXCoord(() => lanes.GetSprintTrack(this), maneuverSpeed, maneuverSlowDownFactorMin);
    }

    /// <summary>The handlebar straightens by itself.</summary>
    protected void LetGo()
    {
        controller.SetXInput(0);
        controller.noInput = true;
    }

    /// <summary>Calls something after some seconds of the race.</summary>
    protected RaceTimers.Timer After(float seconds, Action call) => timers.Add(seconds, call);

    void Steer()
    {
        if (maneuver is not { } now) return;
        if (!now.condition())
        {
            maneuver = null;
            now.ended?.Invoke();
            return;
        }
        controller.noInput = false;
        controller.SetXInput(now.Input(x, road.extents));
    }
}
