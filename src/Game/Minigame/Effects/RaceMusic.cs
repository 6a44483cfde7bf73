namespace Game;

/// <summary>Drives on behind the leader, lets go at the sprint, and leaves the line to the fanfare.</summary>
public sealed class RaceMusic : Component
{
    const float FanfareSeconds = 4;

    protected override void OnStarted()
    {
        Follow(() => Finish.finished += Rest, () => Finish.finished -= Rest);
        SprintManager.instance!.playerStartSprintTrigger.playerEntered += static () => AudioPlayer.PlayMusic(AudioLibrary.sprintTheme);
        if (Speaker.isOpen) AudioLibrary.sprintTheme.Load();
        Run(Begin(SprintManager.instance));
    }

    static IEnumerator<Wait?> Begin(SprintManager race)
    {
        yield return Wait.Until(() => race.isRacing);
        AudioPlayer.PlayMusic(AudioLibrary.raceTheme);
    }

    /// <summary>Whoever leaves the race before its fanfare is over hears the music, too.</summary>
    static void Rest()
    {
        AudioPlayer.PauseMusic();
        AudioPlayer.instance?.Run(GoHome());
    }

    /// <summary>The camp goes on with it, unless the next race has begun.</summary>
    static IEnumerator<Wait?> GoHome()
    {
        yield return Wait.Seconds(FanfareSeconds, Clock.Real);
        if (AudioPlayer.instance?.musicAudioSource.isPaused == true) AudioPlayer.PlayMusic(AudioLibrary.instance.mainTheme);
    }
}
