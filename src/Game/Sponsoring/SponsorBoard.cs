/*
 * Builds a framed board on two posts and puts it into the world as two props, one for the frame
 * and posts, one for the picture. A DynamicBanner chooses the picture and its applier paints it
 * onto the face alone, which is why the face has its own mesh and material.
 */
namespace Game;

/// <summary>A board on two posts in the 3D world, for whoever pays for it.</summary>
public sealed class SponsorBoard(World world, DynamicBannerPlace place, Vector3 at, float yaw, float width) : Component
{
    const float Frame = 0.12f, Thick = 0.16f;
    readonly Prop posts = new(new Mesh(Build(width, BuildPosts)), new Material()) { castsShadow = true, isStill = true },
        face = new(new Mesh(Build(width, BuildFace)), new Material());

    protected override void OnCreated()
    {
        // Turned first and moved afterwards, so the board turns about its own foot.
        posts.place = face.place = Matrix4x4.CreateRotationY(yaw) * Matrix4x4.CreateTranslation(at);
        world.props.Add(posts);
        world.props.Add(face);
        var applier = new BannerTextureApplier { renderer = face, anisoLevel = 16 };
        Add(applier, new DynamicBanner { place = place, applier = applier, defaultTexture = SponsorPictures.DrawOwn });
    }

    protected override void OnDestroyed()
    {
        posts.Dispose();
        face.Dispose();
    }

    static MeshData Build(float width, Action<MeshBuilder, float, float> build)
    {
        var b = new MeshBuilder();
        // Twice as wide as high, and over the people's heads.
        build(b, width / 2, width / 4);
        // A width of 4 gives half 2 and high 1, which is half the height: the picture reaches from
        // 1.1 to 3.1 above the ground.
        return b.Build();
    }

    static void BuildPosts(MeshBuilder b, float half, float high)
    {
        var middle = Foot(high) + high;
        b.color = 0x14233B;
        b.Box(new(0, middle, Thick / 2), new(2 * (half + Frame), 2 * (high + Frame), Thick), 0.05f);
        b.color = 0xF7F9FC;
        foreach (var side in new[] { -1, 1 }) b.Box(new(side * half * 0.7f, middle / 2, Thick), new(0.22f, middle, 0.22f), 0.04f);
    }

    static void BuildFace(MeshBuilder b, float half, float high)
    {
        var foot = Foot(high);
        // Slightly in front of the frame, whose front is at z 0, so that the two surfaces don't
        // flicker through each other.
        b.Sign(new(-half, foot, -0.01f), new(half, foot, -0.01f), new(half, foot + 2 * high, -0.01f), new(-half, foot + 2 * high, -0.01f),
            new(0, 0, 1, 1));
    }

    static float Foot(float high) => high * 1.1f;
}
