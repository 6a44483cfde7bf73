/*
 * Plays the race's wind on the AudioPlayer's ambient source and sets its volume in each frame from
 * the player's speed, then gives the source back as loud as it was found.
 */
namespace Game;

/// <summary>The wind in the player's ears: louder with the speed, softer behind another rider.</summary>
public sealed class SprintWindSoundController : Component
{
    const float Shelter = 0.4f, ShelterWidth = 3;
    float maxVolume;

    static SoundSource? Source => AudioPlayer.instance?.ambientAudioSource;

    protected override void OnStarted()
    {
        AudioPlayer.PlayAmbient(AudioLibrary.instance.minigameWindAmbient);
        // Has to be read after PlayAmbient and before the first OnFrame, which overwrites the
        // volume.
        maxVolume = Source?.volume ?? 0;
    }

    protected override void OnFrame()
    {
        if (Source is not { } source) return;
        var manager = SprintManager.instance!;
        var player = manager.racerPlayer;
        source.volume = player.relativeSpeed * maxVolume;
        // Only the distance sideways counts: straight behind the leader 0.4 of the wind is left,
        // 0.9 aside 0.9 / 3 + 0.4 = 0.7, and from 1.8 on all of it.
        if (player.phase is Phase.Opening or Phase.Follow)
            source.volume *= MathF.Min(MathF.Abs(player.x - manager.racerAIMain.x) / ShelterWidth + Shelter, 1);
    }

    protected override void OnDestroyed()
    {
        if (Source is not { } source) return;
        source.volume = maxVolume;
        AudioPlayer.StopAmbient(only: AudioLibrary.instance.minigameWindAmbient);
    }
}
