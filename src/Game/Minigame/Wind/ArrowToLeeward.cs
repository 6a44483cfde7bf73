/*
 * Lays a flat arrow on the road from the player's hands towards the centre of the calm zone. Build
 * has to create the view before Init can give it its mesh. From then on each late frame decides
 * whether the arrow shows, then places, turns and stretches it.
 */
namespace Game;

/// <summary>On the first tracks an arrow on the road leads a player who lost the slipstream back to it.</summary>
public sealed class ArrowToLeeward : Component
{
    /// <summary>Longer arrows for a greater miss: the model's own length.</summary>
    const float ModelLength = 20;

    public Zone leewardMesh;
    public RacerPlayer racerPlayer;
    public Leeward leeward;
    public PropView view;

    public bool isInitialized { get; private set; }
    float aboveSurfaceLevel;

    public void Init(int idTrack, Leeward leeward, RacerPlayer racerPlayer)
    {
        (this.leeward, this.racerPlayer, leewardMesh) = (leeward, racerPlayer, leeward.zone);
        aboveSurfaceLevel = MathF.Max(racerPlayer.controller.handlesPosition.Y / 10, 0.1f);
        var paint = MakePaint(1 - 0.225f * idTrack);
        view.make = () => new(new Mesh(BuildArrow()), paint);
        isInitialized = true;
    }

    protected override void OnLateFrame()
    {
        if (!isInitialized) return;
        view.isVisible = leeward.isExposed && racerPlayer.phase == Phase.Follow;
        if (!view.isVisible) return;
        var hands = racerPlayer.controller.figure.place with { Y = aboveSurfaceLevel } + new Vector3(0, 0, 0.5f);
        var way = (leewardMesh.center - hands) with { Y = 0 };
        transform.position = hands + way / 2;
        transform.rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(way.X, way.Z));
        // The length follows the sideways miss alone: 1 m gives a scale of 0.05, an arrow of 1 m.
        // The floor of 2 cm keeps the scale above zero.
        transform.localScale = new(1, 1, MathF.Max(MathF.Abs(way.X), 0.02f) / ModelLength);
    }

    void Build() =>
        sceneObject.Add(view = new PropView { make = () => throw new InvalidOperationException("Not initialised"), isVisible = false });

    static Material MakePaint(float opacity) => new() { isTransparent = true, opacity = opacity, tint = 0xFFC928 };

    /// <summary>
    /// Lies along +Z from -10 to 10, centred on its origin: the midpoint, the angle and the scale
    /// in OnLateFrame rely on that. Stretching Z alone leaves the widths at 0.18 and 0.52 m.
    /// </summary>
    static MeshData BuildArrow()
    {
        const float Half = ModelLength / 2, Neck = Half * 0.45f;
        var b = new MeshBuilder();
        b.Facet(new(-0.09f, 0, -Half), new(0.09f, 0, -Half), new(0.09f, 0, Neck), new(-0.09f, 0, Neck), Vector3.UnitY);
        b.Facet(new(-0.26f, 0, Neck), new(0.26f, 0, Neck), new(0, 0, Half), Vector3.UnitY);
        return b.Build();
    }
}
