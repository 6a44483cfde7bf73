/*
 * Describes the looks and motions of confetti, wind, dust and smoke as shared settings without any
 * running state. A particle system such as those of RaceWorld takes one of them and adds its own
 * origin, rate and number.
 */
namespace Game;

/// <summary>What flies through the air of the game's worlds.</summary>
public static class RaceParticles
{
    /// <summary>
    /// RaceWorld lets it start 5 m above the camera and 9 m ahead; the long life gives it time to
    /// come down.
    /// </summary>
    public static readonly ParticleStyle Confetti = new()
    {
        colors = [0xFFC928, 0xFF5FA2, 0x2F7BE8, 0xFFFFFF, 0x2FB457, 0xE8413C, 0x8A4FE0], life = 6, velocity = new(0, -0.9f, 0),
            scatter = new(0.6f, 0.4f, 0.6f),
        spread = new(7, 3, 14), gravity = 0.5f, drag = 0.45f, landsOnGround = true,
    };

    /// <summary>
    /// Moves against the riders, who go towards positive z. At a speed of about 16 a streak covers
    /// some 11 m in its life.
    /// </summary>
    public static readonly ParticleStyle Wind = new()
    {
        form = ParticleStyle.Form.Streak, opacity = 0.55f, size = new(1.6f, 0.016f), life = 0.7f, velocity = new(0, 0, -16),
            scatter = new(0, 0, 4), spread = new(5, 1.6f, 8),
    };

    /// <summary>Where a wheel leaves the asphalt.</summary>
    public static readonly ParticleStyle Dust = new()
    {
        form = ParticleStyle.Form.Puff, colors = [0xE8DCC0, 0xD9CFB4], opacity = 0.5f, size = new(0.12f, 0.12f), growth = 5, life = 0.9f,
            velocity = new(0, 0.5f, -0.5f),
        scatter = new(0.4f, 0.3f, 0.4f), spread = new(0.1f, 0.02f, 0.1f), drag = 0.6f,
    };

    /// <summary>Rises from a building that has just grown.</summary>
    public static readonly ParticleStyle Smoke = new()
    {
        form = ParticleStyle.Form.Puff, colors = [0xFFFFFF, 0xF1E6CE], opacity = 0.8f, size = new(0.5f, 0.5f), growth = 4, life = 1.4f,
            velocity = new(0, 1.6f, 0),
        scatter = new(2.4f, 1, 2.4f), spread = new(2, 0.3f, 2), drag = 0.7f,
    };
}
