/*
 * Builds a gate's cones, arch, sign, trigger zone and collect animation. Place records each view
 * in parts, which OnFrame fades once the player is past. Build has to run before SetupGate, which
 * measures the cones and fits zone and sign between them.
 */
namespace Game;

partial class Gate
{
    const float Width = 3, SignHeight = 2.62f;
    static readonly Lazy<Mesh> signBoard = new(static () =>
    {
        var board = new MeshBuilder { gloss = 0.1f };
        board.Sign(new(-0.62f, -0.38f, -0.06f), new(0.62f, -0.38f, -0.06f), new(0.62f, 0.38f, -0.06f), new(-0.62f, 0.38f, -0.06f),
            new(0, 0, 1, 1));
        return new(board.Build());
    });

    void Build()
    {
        leftCone = Place(coneOffset, 0, new PropView { make = RaceModels.Cone });
        rightCone = Place(coneOffset + Width, 0, new PropView { make = RaceModels.Cone });
        // The colour is read inside the lambda because BonusScene sets rewardType only after
        // Template.Make.
        Place(coneOffset + Width / 2, 0, new PropView { make = () => RaceModels.Gate(ColorOf(rewardType)) });
        // X 0 is provisional: SetupGate moves the sign to 2.5 / 2 + 0.5 = 1.75, the middle of the
        // arch.
        var sign = Place(0, SignHeight,
            signMesh = new PropView { make = () => new Prop(signBoard.Value, ResourceMaterialTable.GetMaterial(rewardType)) });
        var zone = new Zone();
        sceneObject.Add(zone, trigger = new Trigger { zone = zone, onPlayerEnter = OnPlayerEnter }, signAnimator = new Animator()
            .On("Collect", 0.7f, t =>
            {
                sign.localPosition = sign.localPosition with { Y = SignHeight + 1.6f * Ease.Out(t) };
                sign.localRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Tau * Ease.Out(t));
                // Grows to 1.6 at t = 0.6, then shrinks to 0 at t = 1; both formulas give 1.6
                // where they meet.
                sign.localScale = new(t < 0.6f ? 1 + t : 1.6f * (1 - t) / 0.4f);
            }, () => signMesh.isVisible = false));
    }

    Transform Place(float x, float y, PropView view)
    {
        var part = new SceneObject("Part");
        part.transform.localPosition = new(x, y, 0);
        part.Attach(view);
        parts.Add(view);
        part.SetParent(sceneObject);
        return part.transform;
    }

    static Rgb ColorOf(ResourceType type)
    {
        var color = Tint.Of($"{type}").lip;
        return color.Red << 16 | color.Green << 8 | color.Blue;
    }
}
