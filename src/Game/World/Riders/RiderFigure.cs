namespace Game;

/// <summary>
/// The visible rider of its object. It stands where the object stands (between the last two physics steps when a
/// <see cref="Body"/> is on it or above it), turns its wheels by the way it goes, and pedals by itself.
/// Set the fields; call the methods for what happens once. It all works without a window, unseen.
/// </summary>
public sealed class RiderFigure : Component
{
    const float SeatedCadence = 8.6f, SprintCadence = 11.5f, LungeSeconds = 0.5f, LungeWay = 0.6f;
    /// <summary>Half the width of the road without its verge.</summary>
    const float Asphalt = 5.2f;
    /// <summary>m/s below which a rider who has finished puts a foot down, and how quickly he breathes then.</summary>
    const float Standing = 2.5f, Breathing = 7;

    Outfit? worn;
    RiderMeshes? clothes;
    Prop? prop;
    Body? body;
    RiderPose pose;
    Vector3? lastPlace;
    float speed, cadence, cheerGoal, tiredGoal, lookGoal, lookLeft, lungeLeft;

    /// <summary>Change it at any time; the new clothes appear as soon as they are made.</summary>
    public Outfit outfit = Outfit.Player;
    /// <summary>The world it is drawn in; by itself the one that was made last.</summary>
    public World? world;
    /// <summary>Degrees to the right.</summary>
    public float lean, steer;
    /// <summary>0 seated to 1 sprinting out of the saddle.</summary>
    public float sprint;
    public bool isCycling;
    /// <summary>Playback speed: 0.94 to 1.06 keeps riders out of step, 0.7 saves strength in the slipstream.</summary>
    public float pace = 1;
    public float size = 1;
    /// <summary>Where on a turn of the cranks it begins, in radians.</summary>
    public float startAngle { set => pose.crank = value; }

    /// <summary>Metres a second by which the lunge pushes the whole rider forward now.</summary>
    public float lungeSpeed => lungeLeft <= 0 ? 0 : LungeWay / LungeSeconds * 2 * (lungeLeft / LungeSeconds);
    public bool isIdle => cadence < 0.5f;
    /// <summary>The rider's clothes are made, or there is no window to see them in.</summary>
    public bool isDressed => clothes != null || !Window.isOpen;

    /// <summary>Where it is drawn in this frame.</summary>
    public Vector3 place => body.Exists() ? body.smoothPosition + (transform.position - body.transform.position) : transform.position;
    public float yaw { get; private set; }
    /// <summary>The ground below the rear wheel: where its slipstream begins.</summary>
    public Vector3 rearWheelGround => transform.position + Vector3.TransformNormal(new(0, 0, BikeModel.rearAxle.Z), transform.toWorld);

    /// <summary>Throws the bicycle over the line.</summary>
    public void Lunge() => lungeLeft = LungeSeconds;
    public void Win() => (cheerGoal, tiredGoal) = (1, 0);
    public void Lose() => (cheerGoal, tiredGoal) = (0, 0.7f);
    public void WornOut() => tiredGoal = 1;
    public void LookBack(bool right) => (lookGoal, lookLeft) = (right ? 1 : -1, 0.9f);

    protected override void OnActivated()
    {
        body = sceneObject.FindAbove<Body>();
        lastPlace = null;
        if (prop != null) prop.isVisible = true;
    }

    protected override void OnDeactivated()
    {
        if (prop != null) prop.isVisible = false;
    }

    protected override void OnDestroyed()
    {
        if (prop != null) world?.props.Remove(prop);
        clothes?.TakeOff();
    }

    protected override void OnAnimate()
    {
        var seconds = Time.deltaTime;
        var wanted = isCycling ? (SeatedCadence + (SprintCadence - SeatedCadence) * sprint) * pace : 0;
        cadence = Near(cadence, wanted, seconds * 6);
        lungeLeft = MathF.Max(0, lungeLeft - seconds);
        lookLeft -= seconds;
        pose.crank = (pose.crank + cadence * seconds) % (MathF.Tau * 100);
        (pose.sprint, pose.lean, pose.steer) = (sprint * (1 - cheerGoal), lean * MathF.PI / 180, steer * MathF.PI / 180);
        pose.cheer = Near(pose.cheer, cheerGoal, seconds * 7);
        pose.tired = Near(pose.tired, tiredGoal, seconds * 4);
        pose.look = Near(pose.look, lookLeft > 0 ? lookGoal : 0, seconds * 9);
        pose.lunge = MathF.Sin(MathF.PI * lungeLeft / LungeSeconds);
        pose.stand = Near(pose.stand, !isCycling && speed < Standing && cheerGoal + tiredGoal > 0 ? 1 : 0, seconds * 5);
        pose.breath = (pose.breath + Breathing * seconds) % (MathF.Tau * 100);
    }

    protected override void OnLateFrame()
    {
        var forward = Vector3.TransformNormal(Vector3.UnitZ, transform.toWorld);
        yaw = body.Exists() ? body.smoothYaw : MathF.Atan2(forward.X, forward.Z);
        var now = place;
        if (lastPlace is { } last && (now - last).LengthSquared() < 4)
        {
            var way = Vector3.Dot(now - last, new(MathF.Sin(yaw), 0, MathF.Cos(yaw)));
            pose.wheels = (pose.wheels + way / (BikeModel.WheelRadius * size)) % MathF.Tau;
            if (Time.deltaTime > 0) speed = way / Time.deltaTime;
        }
        if (MathF.Abs(now.X) > Asphalt && now != lastPlace && world is RaceWorld road) road.RaiseDust(rearWheelGround);
        lastPlace = now;
        if (Window.isOpen) Draw(now);
    }

    void Draw(Vector3 at)
    {
        if (worn != outfit) Dress();
        if (prop == null || !world!.isActiveAndEnabled) return;
        var place = Matrix4x4.CreateScale(size) * Matrix4x4.CreateRotationY(yaw) * Matrix4x4.CreateTranslation(at);
        prop.presence = Presence(at);
        if (world is RaceWorld road) prop.shade = 0.8f * road.ShadeAt(at);
        pose.Fill(prop.bones);
        for (var i = 0; i < prop.bones!.Length; i++) prop.bones[i] *= place;
        prop.SetBounds(new(at - new Vector3(1.2f * size, 0, 1.2f * size), at + new Vector3(1.2f, 2.3f, 1.2f) * size));
    }

    /// <summary>From 0 to 1: a rider who comes right before the lens, or between it and the one it films, is hardly seen.</summary>
    float Presence(Vector3 at)
    {
        var eye = world!.shot.position;
        var way = at + Vector3.UnitY - eye;
        var near = Math.Clamp((way.Length() - 0.9f) / 0.8f, 0, 1);
        if (world is not RaceWorld { filmed: { } hero } || hero == this || near == 0) return near;
        var sight = hero.place + Vector3.UnitY - eye;
        var along = Vector3.Dot(way, sight) / sight.LengthSquared();
        if (along is <= 0 or >= 0.95f) return near;
        var beside = (way - sight * along) with { Y = 0 };
        return near * Math.Clamp((beside.Length() - 0.2f) / 0.3f, 0.12f, 1);
    }

    void Dress()
    {
        world ??= World.newest;
        var next = RiderMeshes.Get(outfit);
        if (world == null || !next.IsCompleted) return;
        worn = outfit;
        next.Result.PutOn();
        clothes?.TakeOff();
        clothes = next.Result;
        if (prop != null) world.props.Remove(prop);
        prop = new(clothes.material, clothes.levels) { bones = new Matrix4x4[RiderModel.Bones], castsShadow = true };
        world.props.Add(prop);
    }

    static float Near(float from, float to, float part) => from + (to - from) * Math.Clamp(part, 0, 1);
}
