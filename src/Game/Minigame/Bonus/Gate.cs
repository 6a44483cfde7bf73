namespace Game;

/// <summary>A gate on the road. Whoever rides through it gets what its sign shows.</summary>
public sealed partial class Gate : Component
{
    public ResourceType rewardType;
    public Animator signAnimator;
    public PropView signMesh;
    /// <summary>The cones say how wide the gate is.</summary>
    public bool autoSetCollider = true;
    public Transform leftCone, rightCone;
    public float coneOffset = 0.25f;
    public Trigger trigger;

    readonly List<PropView> parts = [];

    public event Action<ResourceType>? collected;

    public ResourceType type => rewardType;

    protected override void OnCreated() => SetupGate();

    /// <summary>The ground that counts as passed through lies at the right of the object, between the cones.</summary>
    public void SetupGate()
    {
        if (!autoSetCollider) return;
        const float Depth = 1;
        var width = rightCone.localPosition.X - leftCone.localPosition.X - 2 * coneOffset;
        var middle = width * 0.5f + 2 * coneOffset;
        trigger.zone.shape = Footprint.Box(width, Depth, new(middle, 0));
        var sign = signMesh.transform;
        sign.localPosition = sign.localPosition with { X = middle };
    }

    /// <summary>Nothing stands before the eyes of who has just come through.</summary>
    protected override void OnFrame()
    {
        const float GoneAfter = 1.6f;
        if (SprintManager.instance?.racerPlayer is not { } player) return;
        var behind = player.z - transform.position.Z;
        if (behind <= 0 || behind > 4 * GoneAfter) return;
        foreach (var part in parts)
            if (part.prop is { } prop) prop.presence = Math.Clamp(1 - behind / GoneAfter, 0, 1);
    }

    public void OnPlayerEnter()
    {
        AudioPlayer.PlayOneShotSfx2D(AudioLibrary.gate);
        signAnimator.SetTrigger("Collect");
        collected?.Invoke(rewardType);
    }
}
