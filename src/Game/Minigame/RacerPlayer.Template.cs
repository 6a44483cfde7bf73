/*
 * Tags the player's rider, by which RacerController knows whose phases to time, and adds looping
 * sound sources and wind.
 */
namespace Game;

partial class RacerPlayer
{
    protected override void Build()
    {
        base.Build();
        sceneObject.tag = nameof(Tags.Player);
        sceneObject.Add(
            controller.cyclistAudioSource = new() { group = AudioLibrary.sounds, loop = true },
            controller.bicycleAudioSource = new() { group = AudioLibrary.sounds, loop = true },
            new WindEffect());
    }
}
