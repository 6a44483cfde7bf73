/*
 * Fills a new AudioPlayer's fields and attaches its three sources, of which music and ambience
 * loop, under the name that AudioPlayer.instance asks for.
 */
namespace Game;

partial class AudioPlayer
{
    [Template("AudioPlayer")]
    void Build()
    {
        _library = AudioLibrary.instance;
        (musicGroup, sfx2DGroup) = (AudioLibrary.music, AudioLibrary.effects2D);
        sceneObject.Attach(musicAudioSource = new() { group = musicGroup, loop = true });
        sceneObject.Attach(ambientAudioSource = new() { group = AudioLibrary.sounds, loop = true });
        sceneObject.Attach(sfx2DAudioSource = new() { group = sfx2DGroup });
    }
}
