/*
 * Shows streaks of wind around the rider while the Leeward component on the same object reports
 * shelter. OnStarted hands the particles to the world, and OnFrame switches them and moves their
 * origin along.
 */
namespace Game;

/// <summary>Air streams past while the player is in the slipstream.</summary>
public sealed class LeewardEffect : Component
{
    readonly Particles particles =
        new(RaceParticles.Wind with { opacity = 0.35f, size = new(0.8f, 0.01f), spread = new(0.8f, 0.5f, 1), velocity = new(0, 0, -6) }, 40)
        {
            rate = 18
        };
    Leeward leeward;
    RaceWorld world;

    protected override void OnStarted()
    {
        (leeward, world) = (Get<Leeward>()!, SprintManager.instance!.world);
        particles.texture = world.wind.texture;
        world.particles.Add(particles);
    }

    protected override void OnFrame()
    {
        // The world's wind texture may not be there yet at the start, so it is asked for until it
        // is.
        particles.texture ??= world.wind.texture;
        particles.isPlaying = leeward.isSheltered;
        particles.origin = leeward.groundTouch.place + new Vector3(0, 0.9f, -1);
    }

    protected override void OnDeactivated() => particles.Pause();
}
