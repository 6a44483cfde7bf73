namespace Game;

/// <summary>
/// What the player's own riding sounds like: the slipstream catches him, he passes others or has no breath
/// left, and the crowd rises as the line comes near.
/// </summary>
public sealed class RaceSounds : Component
{
    const float Murmur = 0.15f, Near = 1.6f;
    readonly SoundSource crowd = new() { group = AudioLibrary.sounds, loop = true, volume = 0 };
    SprintManager race;
    int place;
    bool isBreathless, isSheltered;

    protected override void OnCreated() => sceneObject.Add(crowd);

    protected override void OnStarted()
    {
        race = SprintManager.instance!;
        race.playerStartSprintTrigger.playerEntered += () => AudioPlayer.Play(crowd, AudioLibrary.sprintCrowd);
        race.racerPlayer.onStaminaRunOut += HearBreath;
        race.placement.placementUpdated += HearPassing;
        Finish.finished += LeaveToFanfare;
    }

    protected override void OnDestroyed() => Finish.finished -= LeaveToFanfare;

    protected override void OnFrame()
    {
        if (race.leeward.isSheltered && !isSheltered) AudioPlayer.PlayOneShotSfx2D(AudioLibrary.slipstream);
        isSheltered = race.leeward.isSheltered;
        if (!crowd.isPlaying) return;
        var (start, line) = (race.playerStartSprintTrigger.transform.position.Z, race.finish.transform.position.Z);
        var ridden = Math.Clamp((race.racerPlayer.z - start) / (line - start), 0, 1);
        crowd.volume = Murmur + (1 - Murmur) * ridden * ridden;
    }

    void HearPassing(List<Racer> riders)
    {
        var now = riders.FindIndex(static rider => rider.isPlayer);
        // The overtaken rider is heard where he falls behind.
        if (now < place && race.isRacing) AudioPlayer.PlaySpecial(AudioLibrary.overtaken, riders[now + 1].transform.position, volume: Near);
        place = now;
    }

    void HearBreath()
    {
        if (!isBreathless) AudioPlayer.PlayOneShotSfx2D(AudioLibrary.breathless);
        isBreathless = true;
    }

    void LeaveToFanfare() => AudioPlayer.Stop(crowd);
}
