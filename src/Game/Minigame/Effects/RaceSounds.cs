namespace Game;

/// <summary>What the player's own riding sounds like: the slipstream catches him, and the crowd rises as the line comes near.</summary>
public sealed class RaceSounds : Component
{
    const float Murmur = 0.15f;
    readonly SoundSource crowd = new() { group = AudioLibrary.sounds, loop = true, volume = 0 };
    SprintManager race;

    protected override void OnCreated() => sceneObject.Add(crowd);

    protected override void OnStarted()
    {
        race = SprintManager.instance!;
        race.leeward.playerEntered += static () => AudioPlayer.PlayOneShotSfx2D(AudioLibrary.slipstream);
        race.playerStartSprintTrigger.playerEntered += () => AudioPlayer.Play(crowd, AudioLibrary.sprintCrowd);
        Finish.finished += LeaveToFanfare;
    }

    protected override void OnDestroyed() => Finish.finished -= LeaveToFanfare;

    protected override void OnFrame()
    {
        if (!crowd.isPlaying) return;
        var (start, line) = (race.playerStartSprintTrigger.transform.position.Z, race.finish.transform.position.Z);
        var ridden = Math.Clamp((race.racerPlayer.z - start) / (line - start), 0, 1);
        crowd.volume = Murmur + (1 - Murmur) * ridden * ridden;
    }

    void LeaveToFanfare() => AudioPlayer.Stop(crowd);
}
