namespace Game;

/// <summary>The asphalt as the riders see it: its middle, half its width, and the rim that nobody rides on for long.</summary>
public sealed class Road : Component
{
    public float extents = 5, rimWidth = 1.5f;

    /// <summary>x of the centre line.</summary>
    public float middle => transform.position.X;
}
