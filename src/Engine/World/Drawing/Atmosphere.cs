using System.Numerics;

namespace Engine;

/// <summary>Light, haze and sky of a world.</summary>
public sealed record Atmosphere
{
    /// <summary>From the ground towards the sun.</summary>
    public Vector3 sun { get; init; } = new(-0.52f, 0.78f, -0.42f);
    public Vector3 sunLight { get; init; } = new(1.16f, 1.00f, 0.74f);
    public Vector3 skyLight { get; init; } = new(0.29f, 0.39f, 0.56f);
    public Vector3 groundLight { get; init; } = new(0.32f, 0.32f, 0.27f);
    public Vector3 haze { get; init; } = new(0.80f, 0.91f, 0.97f);
    /// <summary>The haze's colour where one looks towards the sun.</summary>
    public Vector3 sunnyHaze { get; init; } = new(1, 0.95f, 0.82f);
    /// <summary>Metres of clear air, then how fast the haze thickens, and how much it hides at most.</summary>
    public Vector3 hazeReach { get; init; } = new(25, 0.0075f, 0.92f);
    /// <summary>0 to 1: how much of the sunlight is lost under the clouds that drift over the land.</summary>
    public float clouds { get; init; }
    /// <summary>
    /// Colour of the ground in a shadow, where shadows are laid over it instead of being taken from the light.
    /// </summary>
    public Rgb shadow { get; init; } = 0x1E3A70;
}
