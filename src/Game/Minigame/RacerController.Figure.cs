/*
 * Hands the rider's gestures on to his figure and keeps his sounds in step with it. BlendSprint
 * moves the figure towards the goal in posture at an even rate: over 0.5 seconds, a step of 0.02
 * covers 0.04 of the way from 0 to 1.
 */
namespace Game;

partial class RacerController
{
    /// <summary>Null for all riders but the one whom one hears.</summary>
    public SoundSource? cyclistAudioSource, bicycleAudioSource;

    (float goal, float seconds) posture = (0, 1);
    /// <summary>
    /// Null differs from both true and false, so the first UpdateAudio counts as a change and
    /// starts the fitting bicycle sound.
    /// </summary>
    bool? wasIdle;

    public virtual void Cycle(bool on) => figure.isCycling = on;
    public virtual void Lunge() => figure.Lunge();
    public virtual void Win() => figure.Win();
    public virtual void Lose() => figure.Lose();
    public virtual void WornOut() => figure.WornOut();
    public virtual void LookBack(bool right) => figure.LookBack(right);

    /// <summary>Out of the saddle, and back.</summary>
    void BlendSprint(float seconds) =>
        figure.sprint = Towards(figure.sprint, posture.goal, posture.seconds > 0 ? seconds / posture.seconds : 1);

    protected virtual void UpdateAudio()
    {
        var isIdle = figure.isIdle;
        var changed = wasIdle != isIdle;
        wasIdle = isIdle;
        if (bicycleAudioSource != null)
        {
            if (changed) AudioPlayer.Play(bicycleAudioSource, isIdle ? AudioLibrary.bicycleRatchet : AudioLibrary.bicycleLoop);
            // Half the top speed gives 0.6, the full one 1.2. A time scale of 0 brings the pitch
            // to 0 as well.
            bicycleAudioSource.pitch = Time.timeScale * currentSpeed * 1.2f / maxSpeed;
        }
        if (cyclistAudioSource == null) return;
        cyclistAudioSource.pitch = Time.timeScale;
        if (changed && isIdle) AudioPlayer.Stop(cyclistAudioSource, AudioLibrary.cyclistPanting);
        // Panting grows louder as he leaves the saddle; any other clip on this source keeps its
        // own volume.
        if (cyclistAudioSource.clip == AudioLibrary.cyclistPanting) cyclistAudioSource.volume = figure.sprint;
    }
}
