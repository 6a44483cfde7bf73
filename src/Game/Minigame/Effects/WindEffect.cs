/*
 * Ties the race's wind particles to the player's sprint: OnStarted finds both through
 * SprintManager, sprintStarted then leads through Begin to Play, and sprintEnded to Pause.
 */
namespace Game;

public enum WindEffectBehaviour { PlayWhileSprinting, PlayWhileInZoneWithStamina }

/// <summary>Streaks of wind while a rider sprints.</summary>
public sealed class WindEffect : Component
{
    public RacerController racerController;
    public Particles windParticles;
    public WindEffectBehaviour effectBehaviour;
    public bool sprintSliderInMid;

    public bool isPlaying { get; private set; }

    protected override void OnStarted()
    {
        windParticles = SprintManager.instance!.world.wind;
        racerController = SprintManager.instance.racerPlayer.controller;
        racerController.sprintStarted += Begin;
        racerController.sprintEnded += Pause;
    }

    public void Play()
    {
        if (isPlaying) return;
        isPlaying = true;
        windParticles.Play();
    }

    public void Pause()
    {
        if (!isPlaying) return;
        isPlaying = false;
        windParticles.Pause();
    }

    void Begin()
    {
        // Asked only at the moment a sprint starts. If sprintSliderInMid turns true later, the
        // streaks stay away until somebody calls Play.
        if (effectBehaviour == WindEffectBehaviour.PlayWhileSprinting || sprintSliderInMid) Play();
    }
}
