namespace Game;

/// <summary>Everything that a rider's posture follows from. Angles in radians; to the right is positive.</summary>
public struct RiderPose
{
    /// <summary>Angle of the right crank from its top, growing forward.</summary>
    public float crank;
    /// <summary>0 seated to 1 sprinting out of the saddle.</summary>
    public float sprint;
    public float lean;
    public float steer;
    public float wheels;
    /// <summary>-1 looks back over the left shoulder, 1 over the right one.</summary>
    public float look;
    /// <summary>0 hands on the bar to 1 arms up.</summary>
    public float cheer;
    /// <summary>0 to 1: head and back sink.</summary>
    public float tired;
    /// <summary>0 to 1: arms thrown forward, hips behind the saddle.</summary>
    public float lunge;
    /// <summary>0 riding to 1 standing, with the left foot on the ground.</summary>
    public float stand;
    /// <summary>Grows with the time: breath, and the beat of cheering arms.</summary>
    public float breath;

    const float PedalOut = 0.112f;
    /// <summary>Legs and arms are never quite straight.</summary>
    const float Reach = 0.998f;

    /// <summary>One matrix for each bone, from the mesh into the rider's own space.</summary>
    public readonly void Fill(Span<Matrix4x4> bones)
    {
        var beat = MathF.Sin(crank);
        var lean = this.lean - 0.13f * stand;
        // Under a sprinting rider the bicycle rocks away from the pushing leg.
        var bike = Matrix4x4.CreateRotationZ(-lean + sprint * 0.21f * beat);
        var body = Matrix4x4.CreateRotationZ(-lean * 0.85f - sprint * 0.05f * beat + 0.05f * cheer * MathF.Sin(breath * 0.5f));
        var bar = Matrix4x4.CreateTranslation(-BikeModel.headBottom)
            * Matrix4x4.CreateFromAxisAngle(BikeModel.steeringAxis, steer + sprint * 0.06f * beat)
            * Matrix4x4.CreateTranslation(BikeModel.headBottom) * bike;
        var rolling = Matrix4x4.CreateRotationX(wheels);
        bones[BikeModel.Frame] = bike;
        bones[BikeModel.RearWheel] = rolling * Matrix4x4.CreateTranslation(BikeModel.rearAxle) * bike;
        bones[BikeModel.Steering] = bar;
        bones[BikeModel.FrontWheel] = rolling * Matrix4x4.CreateTranslation(BikeModel.frontAxle) * bar;
        bones[BikeModel.Crank] = Matrix4x4.CreateRotationX(crank) * Matrix4x4.CreateTranslation(BikeModel.bottomBracket) * bike;

        var hips = Vector3.Transform(new(-0.022f * sprint * beat,
            Blend(1.045f, 1.100f) - 0.06f * lunge - 0.05f * stand + 0.012f * sprint * MathF.Cos(2 * crank),
            Blend(-0.175f, 0.015f) - 0.30f * lunge), body);
        var torso = FillTrunk(bones, body, hips, beat);
        for (var side = 0; side < 2; side++)
        {
            FillLeg(bones, side, bike, body, hips);
            FillArm(bones, side, bar, body, torso);
        }
    }

    readonly Matrix4x4 FillTrunk(Span<Matrix4x4> bones, in Matrix4x4 body, Vector3 hips, float beat)
    {
        var rise = Blend(0.68f, 0.40f) + 0.52f * cheer - 0.16f * tired - 0.12f * lunge + 0.05f * tired * MathF.Sin(breath);
        var spine = Vector3.TransformNormal(new(0.03f * beat * (0.4f + sprint), MathF.Sin(rise), MathF.Cos(rise)), body);
        var belly = Vector3.TransformNormal(new(0, -1, 0.5f), body);
        var torso = Basis(hips + spine * 0.035f, spine, belly);
        bones[RiderModel.Torso] = torso;
        bones[RiderModel.Pelvis] = Basis(hips, Vector3.Lerp(spine, Vector3.TransformNormal(new(0, 1, 0.3f), body), 0.35f), belly);
        var neck = Vector3.Transform(new(0, 0.505f, 0.012f), torso);
        // The head stays nearly level, whatever the rest does.
        var up = Vector3.TransformNormal(new(0.05f * look, 1, Blend(0.34f, 0.42f) + 0.5f * tired), body);
        var turn = look * 1.5f;
        bones[RiderModel.Head] = Basis(neck, up, Vector3.TransformNormal(new(MathF.Sin(turn), -0.35f * tired, MathF.Cos(turn)), body));
        bones[RiderModel.Grin] = Matrix4x4.CreateScale(MathF.Max(cheer, 0.001f), RiderModel.mouth) * bones[RiderModel.Head];
        return torso;
    }

    readonly void FillLeg(Span<Matrix4x4> bones, int side, in Matrix4x4 bike, in Matrix4x4 body, Vector3 hips)
    {
        var (right, turn) = (side == 0 ? 1 : -1, crank + side * MathF.PI);
        var pedal = Vector3.Transform(BikeModel.bottomBracket
            + new Vector3(PedalOut * right, BikeModel.CrankLength * MathF.Cos(turn), BikeModel.CrankLength * MathF.Sin(turn)), bike);
        if (side == 1 && stand > 0) pedal = Vector3.Lerp(pedal, new(-0.34f, 0.03f, 0.10f), stand);
        // Toe down, most at the back of the stroke.
        var (down, level) = MathF.SinCos(0.22f + 0.20f * MathF.Sin(turn - 2.2f) + 0.18f * sprint);
        var foot = Basis(default, Vector3.TransformNormal(new(0, level, down), bike),
            Vector3.TransformNormal(new(0.05f * right, -down, level), bike));
        var ankle = pedal - Vector3.TransformNormal(new(0, -0.122f, 0.115f), foot);
        var hip = hips + Vector3.TransformNormal(new(0.082f * right, 0, 0), body);
        var knee = Joint(hip, ref ankle, RiderModel.Thigh, RiderModel.Shin, Vector3.TransformNormal(new(0.10f * right, 0.35f, 1), body));
        var bone = RiderModel.Leg + side * 3;
        bones[bone] = Basis(hip, knee - hip, Vector3.TransformNormal(new(0, 0.4f, 1), body));
        bones[bone + 1] = Basis(knee, ankle - knee, Vector3.TransformNormal(Vector3.UnitZ, body));
        foot.Translation = ankle;
        bones[bone + 2] = foot;
    }

    readonly void FillArm(Span<Matrix4x4> bones, int side, in Matrix4x4 bar, in Matrix4x4 body, in Matrix4x4 torso)
    {
        var right = side == 0 ? 1 : -1;
        var shoulder = Vector3.Transform(new((0.172f - 0.012f * cheer) * right, 0.425f + 0.025f * cheer, 0), torso);
        // Seated on the hoods, sprinting in the drops.
        var grip = Vector3.Transform(Vector3.Lerp(new(0.213f * right, 0.945f, 0.585f), new(0.220f * right, 0.815f, 0.585f), sprint), bar);
        var wrist = grip + Vector3.TransformNormal(new(0, 0.038f, -0.075f), bar);
        if (cheer > 0)
        {
            var pump = MathF.Sin(breath + side);
            wrist = Vector3.Lerp(wrist, shoulder + new Vector3((0.27f + 0.05f * pump) * right, 0.42f + 0.07f * pump, 0.08f), cheer);
        }
        var elbow = Joint(shoulder, ref wrist, RiderModel.UpperArm, RiderModel.Forearm,
            Vector3.TransformNormal(new(0.75f * right, -0.5f, -0.35f), body));
        var bone = RiderModel.Arm + side * 2;
        bones[bone] = Basis(shoulder, elbow - shoulder, -Vector3.UnitY);
        bones[bone + 1] = Basis(elbow, wrist - elbow, -Vector3.UnitY);
    }

    readonly float Blend(float seated, float sprinting) => seated + (sprinting - seated) * sprint;

    /// <summary>y runs along the part, z as nearly to its front as that allows.</summary>
    static Matrix4x4 Basis(Vector3 origin, Vector3 along, Vector3 front)
    {
        var y = Vector3.Normalize(along);
        var z = Vector3.Normalize(front - y * Vector3.Dot(front, y));
        var x = Vector3.Cross(y, z);
        return new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, origin.X, origin.Y, origin.Z, 1);
    }

    /// <summary>The joint between two bones that bends towards the pole. An end out of reach comes nearer.</summary>
    static Vector3 Joint(Vector3 from, ref Vector3 to, float first, float second, Vector3 pole)
    {
        var (line, most) = (to - from, (first + second) * Reach);
        var length = line.Length();
        if (length > most)
        {
            to = from + line * (most / length);
            (line, length) = (to - from, most);
        }
        line /= length;
        var along = (first * first - second * second + length * length) / (2 * length);
        var aside = MathF.Sqrt(MathF.Max(0, first * first - along * along));
        return from + line * along + Vector3.Normalize(pole - line * Vector3.Dot(pole, line)) * aside;
    }
}
