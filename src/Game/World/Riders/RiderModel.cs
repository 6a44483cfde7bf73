/*
 * Builds the mesh of bicycle and rider for one outfit and one fineness. Parts are modelled around
 * their own joint, at the origin of the bone that is set at the time; RiderPose.Fill later
 * supplies the matrices that bring the bones together. Bone, gloss, colour and pushed scale stay
 * set in the shared builder from one method to the next, so the order of the statements decides
 * what a shape belongs to. RiderMeshes has one mesh made for each level of detail, and coarser
 * ones leave out small shapes while the numbering of the bones stays the same.
 */
namespace Game;

/// <summary>
/// A rider on a bicycle: rigid parts, one for each bone, that overlap at the joints in the same colour.
/// </summary>
public static class RiderModel
{
    /// <summary>
    /// Bones after those of the bicycle; limbs: thigh, shin, foot and upper arm, forearm for the right side, then the left.
    /// </summary>
    public const int Grin = 5, Pelvis = 7, Torso = 8, Head = 9, Leg = 10, Arm = 16, Bones = 20;
    /// <summary>Where the grin of a winner opens, on the head.</summary>
    public static readonly Vector3 mouth = new(0, 0.072f, 0.113f);
    /// <summary>
    /// Metres from joint to joint. RiderPose bends knees and elbows with these same lengths, so
    /// mesh and pose must agree. The forearm's rings are plain numbers: a change of Forearm moves
    /// the wrist in the pose but not the hand in the mesh.
    /// </summary>
    public const float Thigh = 0.435f, Shin = 0.435f, UpperArm = 0.285f, Forearm = 0.275f;

    static readonly Rgb shorts = 0x1D2B4A, ink = 0x14233B, sole = 0x1C2740;
    /// <summary>
    /// For shapes mirrored within one bone. This is not the order of the limbs, where 0 is right
    /// and 1 is left.
    /// </summary>
    static readonly int[] sides = [-1, 1];

    public static MeshData Build(Outfit outfit, float detail)
    {
        var b = new MeshBuilder { detail = detail };
        BikeModel.Build(b, new(outfit.main, outfit.frameAccent, 0xF4F6FA, outfit.main.Mix(ink, 0.08f)));
        BuildPelvis(b);
        BuildTorso(b);
        BuildHead(b, outfit);
        // Side 0 takes bones 10 to 12 and 16 to 17, side 1 takes 13 to 15 and 18 to 19, which ends
        // just below Bones. Both sides have the same shape but for the thumb; the pose sets them
        // left and right.
        for (var side = 0; side < 2; side++)
        {
            BuildLeg(b, outfit, Leg + side * 3);
            BuildArm(b, outfit, Arm + side * 2);
        }
        return b.Build();
    }

    /// <summary>
    /// A ring lying across the bone, for lofts along y. v is the height in the jersey's picture and
    /// matters only to the torso.
    /// </summary>
    static Ring Ring(float y, float z, float width, float depth, Rgb color, float v = 0) =>
        new(new(0, y, z), Vector3.UnitX * width, Vector3.UnitZ * depth, color, v);

    /// <summary>y along the spine, z towards the belly.</summary>
    static void BuildPelvis(MeshBuilder b)
    {
        (b.bone, b.gloss, b.color) = (Pelvis, 0, shorts);
        // Reaches up to 0.130, while the pose puts the torso 0.035 above the hips and its lowest
        // ring at about 0.015, so the waist stays closed when the back bends.
        b.Ball(new(0, -0.005f, -0.010f), new(0.165f, 0.135f, 0.138f), 14, 8);
        if (b.detail < 0.5f) return;
        foreach (var side in sides) b.Ball(new(0.072f * side, -0.045f, -0.012f), new(0.090f, 0.092f, 0.100f), 10, 7);
    }

    /// <summary>
    /// Takes no outfit, because the colours come from the jersey's picture: the rings are white,
    /// and v falls from 1 at the hem to 0 at the collar. A ring that is moved needs a v to match
    /// its height, or the picture is stretched there.
    /// </summary>
    static void BuildTorso(MeshBuilder b)
    {
        (b.bone, b.gloss) = (Torso, 0.12f);
        var white = Rgb.White;
        b.Loft([Ring(-0.02f, -0.004f, 0.150f, 0.122f, white, 1), Ring(0.035f, -0.018f, 0.156f, 0.126f, white, 0.90f),
            Ring(0.13f, -0.038f, 0.146f, 0.116f, white, 0.72f), Ring(0.24f, -0.048f, 0.162f, 0.126f, white, 0.50f),
            Ring(0.34f, -0.042f, 0.180f, 0.128f, white, 0.30f), Ring(0.42f, -0.024f, 0.184f, 0.112f, white, 0.17f),
            Ring(0.475f, -0.002f, 0.150f, 0.090f, white, 0.08f), Ring(0.508f, 0.014f, 0.086f, 0.068f, white, 0.035f),
            Ring(0.522f, 0.020f, 0.064f, 0.058f, white, 0.01f), Ring(0.524f, 0.020f, 0.050f, 0.046f, white)],
            16, cell: Jersey.Cell, power: 0.9f);
    }

    /// <summary>y up, z forward. 13% larger than real, with a helmet wider than the head.</summary>
    static void BuildHead(MeshBuilder b, Outfit outfit)
    {
        b.bone = Head;
        // Scales about the neck joint until Pop, the grin included. The field mouth is used by the
        // pose outside this scale, so it is already in enlarged metres and has to follow if 1.13
        // changes.
        b.Push(Matrix4x4.CreateScale(1.13f));
        (b.gloss, b.color) = (0.1f, outfit.skin);
        // Begins below the joint, inside the collar, so that a turning head opens no gap.
        b.Tube(new(0, -0.05f, -0.02f), new(0, 0.08f, 0), 0.056f, 0.052f, 8, false, false);
        b.Ball(new(0, 0.125f, 0.018f), new(0.088f, 0.112f, 0.102f), 12, 8);
        if (b.detail >= 0.7f)
        {
            b.Ball(new(0, 0.108f, 0.122f), new(0.016f, 0.020f, 0.018f), 6, 4);
            foreach (var side in sides) b.Ball(new(0.088f * side, 0.115f, 0.010f), new(0.014f, 0.026f, 0.020f), 6, 4);
            BuildMouth(b);
            BuildGrin(b);
            // BuildGrin leaves its own bone set. Without this line glasses, helmet and hair would
            // shrink to almost nothing with the grin of a rider who isn't cheering.
            b.bone = Head;
        }
        BuildGlasses(b, outfit);
        BuildHelmet(b, outfit);
        (b.gloss, b.color) = (0, outfit.hair);
        // Slightly wider than the skull but set 38 mm further back: it ends at z 0.068 where the
        // face reaches 0.120, so the face stays free.
        b.Ball(new(0, 0.130f, -0.020f), new(0.0905f, 0.088f, 0.088f), b.detail < 0.5f ? 10 : 12, 8);
        // The limbs come next and would otherwise be 13% too large.
        b.Pop();
    }

    /// <summary>
    /// Lofted from side to side; the middle lies 12 mm below the corners, which gives a slight
    /// smile.
    /// </summary>
    static void BuildMouth(MeshBuilder b)
    {
        Rgb lips = 0x8E3B32;
        Ring At(float x, float y, float z, float height, float depth) =>
            new(new(x, y, z), Vector3.UnitY * height, Vector3.UnitZ * depth, lips);
        b.gloss = 0;
        b.Loft([At(-0.032f, 0.070f, 0.098f, 0.002f, 0.012f), At(0, 0.058f, 0.108f, 0.007f, 0.010f),
            At(0.032f, 0.070f, 0.098f, 0.002f, 0.012f)], 6);
    }

    /// <summary>Opens over the closed mouth.</summary>
    static void BuildGrin(MeshBuilder b)
    {
        // Modelled fully open. The pose scales this bone about the mouth by how much the rider
        // cheers, down to a thousandth.
        Rgb inside = 0x5A1622, teeth = Rgb.White;
        Ring At(float x, float y, float z, float height, Rgb color) =>
            new(new(x, y, z), Vector3.UnitY * height, Vector3.UnitZ * 0.010f, color);
        (b.bone, b.gloss) = (Grin, 0);
        b.Loft([At(-0.038f, 0.077f, 0.093f, 0.003f, inside), At(-0.024f, 0.066f, 0.102f, 0.014f, inside),
            At(0, 0.061f, 0.106f, 0.019f, inside), At(0.024f, 0.066f, 0.102f, 0.014f, inside), At(0.038f, 0.077f, 0.093f, 0.003f, inside)],
            8);
        // In the middle the teeth lie 5 mm before the dark inside and 10 mm higher, so they show
        // in front of it and leave it dark below.
        b.Loft(
            [At(-0.034f, 0.076f, 0.099f, 0.003f, teeth), At(0, 0.071f, 0.111f, 0.0085f, teeth), At(0.034f, 0.076f, 0.099f, 0.003f, teeth)],
            6);
    }

    static void BuildGlasses(MeshBuilder b, Outfit outfit)
    {
        Ring At(float x, float y, float z, float height, Vector3 depth, Rgb color) =>
            new(new(x, y, z), Vector3.UnitY * height, depth, color);
        b.gloss = 1;
        // The depth of the rings at 0.05 to either side is slanted outwards, which wraps the lens
        // round the face. The ends, at 0.092, lie just outside the skull's 0.088.
        b.Loft([At(-0.092f, 0.138f, 0.045f, 0.016f, new(0, 0, 0.030f), outfit.second),
            At(-0.05f, 0.136f, 0.094f, 0.027f, new(-0.008f, 0, 0.022f), ink),
            At(0, 0.138f, 0.108f, 0.022f, new(0, 0, 0.018f), ink), At(0.05f, 0.136f, 0.094f, 0.027f, new(0.008f, 0, 0.022f), ink),
            At(0.092f, 0.138f, 0.045f, 0.016f, new(0, 0, 0.030f), outfit.second)], 8);
    }

    static void BuildHelmet(MeshBuilder b, Outfit outfit)
    {
        Ring At(float z, float y, float width, float height) =>
            new(new(0, y, z), Vector3.UnitX * width, Vector3.UnitY * height, outfit.helmet);
        b.gloss = 0.55f;
        b.Loft([At(0.128f, 0.188f, 0.040f, 0.018f), At(0.105f, 0.196f, 0.082f, 0.044f), At(0.05f, 0.200f, 0.108f, 0.072f),
            At(-0.02f, 0.198f, 0.116f, 0.082f),
            At(-0.085f, 0.186f, 0.104f, 0.076f), At(-0.130f, 0.176f, 0.080f, 0.058f), At(-0.150f, 0.168f, 0.056f, 0.036f),
                At(-0.158f, 0.166f, 0.040f, 0.024f)], 14);
        if (b.detail < 0.5f) return;
        var vent = ink.Mix(outfit.helmet, 0.12f);
        b.gloss = 0.2f;
        foreach (var x in (ReadOnlySpan<float>)[-0.060f, 0, 0.060f])
        {
            // Height of the shell above x, from an ellipse: 0.272 in the middle and about 0.258 at
            // 0.060. The 1.17 is nearly the square of the 1.08 by which the middle rings are
            // spread. From about 0.104 outwards the root would be of a negative number and give
            // NaN.
            var top = 0.194f + 0.078f * MathF.Sqrt(1 - x * x * 1.17f / 0.0126f);
            Ring Slit(float dx, float y, float z, float width, float height) =>
                new(new(x * dx, y, z), Vector3.UnitX * width, Vector3.UnitY * height, vent);
            // Vents are no holes but dark strips, mostly sunk in the shell, whose middle stands
            // out by a few millimetres.
            b.Loft([Slit(1, top - 0.022f, 0.082f, 0.004f, 0.006f), Slit(1.08f, top - 0.003f, 0.03f, 0.013f, 0.012f),
                Slit(1.08f, top - 0.001f, -0.04f, 0.014f, 0.012f), Slit(1, top - 0.038f, -0.112f, 0.006f, 0.006f)], 6);
        }
    }

    /// <summary>Limbs: y from joint to joint, z to the side of the knee or elbow.</summary>
    static void BuildLeg(MeshBuilder b, Outfit outfit, int bone)
    {
        var (skin, sock, white) = (outfit.skin, outfit.main, Rgb.White);
        (b.bone, b.gloss) = (bone, 0.04f);
        // Where the colour changes, two rings lie 3 mm apart to keep the edge sharp. The last ring
        // passes the knee by 45 mm and the shin starts as far before it, both in skin, so the bent
        // knee stays closed.
        b.Loft([Ring(-0.05f, 0, 0.060f, 0.060f, shorts), Ring(0, 0, 0.090f, 0.096f, shorts), Ring(0.12f, 0.008f, 0.089f, 0.097f, shorts),
            Ring(0.235f, 0.008f, 0.077f, 0.084f, shorts), Ring(0.238f, 0.008f, 0.079f, 0.086f, outfit.main),
                Ring(0.262f, 0.008f, 0.077f, 0.083f, outfit.main),
            Ring(0.265f, 0.007f, 0.072f, 0.078f, skin), Ring(0.35f, 0.004f, 0.060f, 0.066f, skin),
                Ring(Thigh, 0.004f, 0.054f, 0.058f, skin),
            Ring(Thigh + 0.045f, 0, 0.030f, 0.034f, skin)], 10);
        b.color = skin;
        if (b.detail >= 0.7f) b.Ball(new(0, Thigh, 0.006f), new(0.055f, 0.052f, 0.058f), 10, 6);
        b.bone = bone + 1;
        // Negative z is the back of the leg: the calf is fullest at 0.14.
        b.Loft([Ring(-0.045f, 0.004f, 0.032f, 0.034f, skin), Ring(0, 0.004f, 0.053f, 0.056f, skin),
            Ring(0.07f, -0.014f, 0.058f, 0.064f, skin),
            Ring(0.14f, -0.022f, 0.062f, 0.069f, skin), Ring(0.23f, -0.014f, 0.049f, 0.053f, skin),
                Ring(0.285f, -0.008f, 0.040f, 0.043f, skin),
            Ring(0.288f, -0.008f, 0.043f, 0.046f, white), Ring(0.308f, -0.006f, 0.042f, 0.044f, white),
                Ring(0.311f, -0.006f, 0.041f, 0.044f, sock),
            Ring(Shin, 0, 0.037f, 0.042f, sock), Ring(Shin + 0.03f, 0, 0.030f, 0.036f, sock)], 10);
        BuildShoe(b, outfit, bone + 2);
    }

    static void BuildShoe(MeshBuilder b, Outfit outfit, int bone)
    {
        var shoe = outfit.isPlayers ? Rgb.White : outfit.main.Mix(Rgb.White, 0.75f);
        Ring At(float z, float y, float width, float height) => new(new(0, y, z), Vector3.UnitX * width, Vector3.UnitY * height, shoe);
        (b.bone, b.gloss) = (bone, 0.6f);
        b.Loft([At(-0.075f, -0.060f, 0.026f, 0.024f), At(-0.058f, -0.045f, 0.040f, 0.048f), At(0, -0.040f, 0.044f, 0.056f),
            At(0.07f, -0.062f, 0.046f, 0.040f),
            At(0.14f, -0.076f, 0.048f, 0.030f), At(0.185f, -0.080f, 0.036f, 0.023f), At(0.203f, -0.082f, 0.014f, 0.012f)], 9);
        b.color = sole;
        // The pose puts the pedal at y -0.122, z 0.115 from the ankle, just under this sole. Move
        // one without the other and the shoe floats or sinks in.
        b.Box(new(0, -0.110f, 0.110f), new(0.062f, 0.020f, 0.085f), 0.005f);
    }

    static void BuildArm(MeshBuilder b, Outfit outfit, int bone)
    {
        var (skin, sleeve, cuff) = (outfit.skin, outfit.main, outfit.second);
        var glove = outfit.second.Mix(ink, outfit.isPlayers ? 0 : 0.15f);
        (b.bone, b.gloss) = (bone, 0.12f);
        b.Loft([Ring(-0.066f, 0, 0.034f, 0.036f, sleeve), Ring(-0.040f, 0, 0.062f, 0.064f, sleeve), Ring(0, 0, 0.073f, 0.074f, sleeve),
            Ring(0.07f, 0, 0.068f, 0.069f, sleeve), Ring(0.165f, 0, 0.057f, 0.058f, sleeve), Ring(0.168f, 0, 0.059f, 0.060f, cuff),
            Ring(0.188f, 0, 0.058f, 0.059f, cuff), Ring(0.190f, 0, 0.047f, 0.048f, skin), Ring(UpperArm, 0, 0.041f, 0.041f, skin),
            Ring(UpperArm + 0.03f, 0, 0.026f, 0.026f, skin)], 10);
        b.bone = bone + 1;
        // There is no bone for the hand, so glove and fist belong to the forearm and go on past
        // the wrist at 0.275.
        b.Loft([Ring(-0.03f, 0, 0.026f, 0.026f, skin), Ring(0, 0, 0.041f, 0.042f, skin), Ring(0.08f, 0, 0.045f, 0.045f, skin),
            Ring(0.195f, 0, 0.030f, 0.029f, skin),
            Ring(0.210f, 0, 0.034f, 0.032f, glove), Ring(0.24f, 0, 0.036f, 0.030f, glove), Ring(0.285f, 0.002f, 0.048f, 0.034f, glove),
            Ring(0.318f, 0.004f, 0.046f, 0.033f, glove), Ring(0.330f, 0.004f, 0.030f, 0.022f, glove)], 9);
        BuildFist(b, skin, glove, bone == Arm ? 1 : -1);
    }

    /// <summary>Fingers closed towards the palm, the thumb at the inner side.</summary>
    static void BuildFist(MeshBuilder b, Rgb skin, Rgb glove, int right)
    {
        b.color = skin;
        // Fingers are for the two finest levels; at 0.42 and 0.25 the closed end of the glove has
        // to do.
        if (b.detail < 0.7f)
        {
            if (b.detail >= 0.5f) b.Ball(new(0, 0.336f, 0.010f), new(0.044f, 0.024f, 0.032f), 7, 5);
            return;
        }
        // Centres are 22.5 mm apart and the balls 25 mm wide, so the fingers touch. The second
        // reaches furthest, at about 0.335.
        for (var finger = 0; finger < 4; finger++)
            b.Ball(new((finger - 1.5f) * 0.0225f, 0.336f - 0.003f * MathF.Abs(finger - 1.2f), 0.012f), new(0.0125f, 0.022f, 0.031f), 6, 5);
        b.color = glove;
        // x points to the rider's right when the arm reaches forward, so the right thumb needs a
        // negative x and the left a positive one.
        b.Ball(new(-0.043f * right, 0.278f, 0.012f), new(0.018f, 0.028f, 0.019f), 6, 5);
        b.color = skin;
        b.Ball(new(-0.040f * right, 0.312f, 0.024f), new(0.0135f, 0.025f, 0.015f), 6, 5);
    }
}
