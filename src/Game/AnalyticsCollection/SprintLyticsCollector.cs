/*
 * Times one race and keeps running sums in fields until a single record is written. OnStarted
 * fills in what is known at the start and subscribes; the events then steer the stopwatches and
 * counters, while OnFrame samples the frame rate and the time in the leeward. End turns the sums
 * into averages and appends the record. It runs from OnFrame once the race is over, or from
 * OnDestroyed if it was left, and inGame keeps it to one run.
 */
using System.Diagnostics;

namespace Game;

/// <summary>Measures a race, and adds one record to the list on this machine when it is over or left.</summary>
public sealed class SprintLyticsCollector : Component
{
    public const string folderPath = "Analytics", fileName = "SprintMinigameData";
    const float HeldScale = 0.1f, NearTop = 0.95f;

    readonly MinigameLytics minigameLytics = new() { sessionId = SessionLytics.currentSessionId };
    readonly Stopwatch whole = new(), playing = new(), sprinting = new();
    /// <summary>The frames' number, and the sum and sum of squares of their rates: a race keeps nothing for each of its frames.</summary>
    double frames, framerates, squaredFramerates;
    SprintManager race;
    float timeInLeeward, timeInFollowPhase, sprintSpeedOverflowed, staminaOnSprintPhaseStart;
    /// <summary>
    /// Counts the pauses open now, not those there have been: Resume takes one off again.
    /// </summary>
    int gamePausedTimes;
    bool inGame, sprintStarted;

    RacerPlayer rider => race.racerPlayer;

    protected override void OnStarted()
    {
        // Without a player inGame stays false, so nothing is measured and no record is written.
        if (Player.instance is not { } player) return;
        race = SprintManager.instance!;
        (minigameLytics.startTime, minigameLytics.playerLevel) = (ServerTime.UtcNow, player.level);
        minigameLytics.powerBalance = RuntimeStorage.GetInt(RaceKeys.TeamPower, -1);
        minigameLytics.trackId = RuntimeStorage.GetValue<Track?>(RaceKeys.Track, null)?.id_track ?? 0;
        Listen();
        whole.Start();
        inGame = true;
        Run(AwaitOpening());
    }

    void Listen()
    {
        Follow(() => Finish.won += OnWon, () => Finish.won -= OnWon);
        Follow(() => Finish.lost += OnLost, () => Finish.lost -= OnLost);
        race.minigameCanvas.gamePaused += Pause;
        race.minigameCanvas.gameUnpaused += Resume;
        race.minigameCanvas.sprintButtonClicked += CountTap;
        race.minigameCanvas.tutorial.gamePaused += paused => (paused ? (Action)Pause : Resume)();
        race.speedManager.speedOverflowed += amount => sprintSpeedOverflowed += amount;
        rider.sprintStarted += OnSprintStarted;
    }

    IEnumerator<Wait?> AwaitOpening()
    {
        yield return Wait.While(() => rider.phase == Phase.Opening);
        if (inGame && gamePausedTimes == 0) playing.Start();
    }

    protected override void OnFrame()
    {
        // While time is held below a tenth of its speed, neither the sampling nor the check for
        // the end takes place.
        if (!inGame || Time.timeScale < HeldScale) return;
        if (gamePausedTimes == 0) Sample(Time.deltaTime);
        if (race.finish.gameOver) End();
    }

    protected override void OnDestroyed()
    {
        if (inGame) End();
    }

    void Sample(float seconds)
    {
        if (seconds <= 0) return;
        var rate = 1.0 / seconds;
        (frames, framerates, squaredFramerates) = (frames + 1, framerates + rate, squaredFramerates + rate * rate);
        if (rider.phase != Phase.Follow) return;
        timeInFollowPhase += seconds;
        if (race.leeward.inside) timeInLeeward += seconds;
    }

    void OnWon() => minigameLytics.result = 1;
    /// <summary>
    /// A forced quit gives 0 and third place 3; a negative place becomes 0 too.
    /// </summary>
    void OnLost(bool forcedQuit, int place) => minigameLytics.result = (short)(forcedQuit ? 0 : Math.Max(place, 0));

    void Pause()
    {
        gamePausedTimes++;
        playing.Stop();
        sprinting.Stop();
    }

    void Resume()
    {
        gamePausedTimes--;
        if (rider.phase != Phase.Opening) playing.Start();
        if (sprintStarted) sprinting.Start();
    }

    void CountTap()
    {
        minigameLytics.sprintTapsAmount++;
        if (rider.relativeSpeed > NearTop) minigameLytics.sprintTapsOver95Amount++;
    }

    void OnSprintStarted()
    {
        staminaOnSprintPhaseStart = rider.stamina / rider.maxStamina;
        sprintStarted = true;
        sprinting.Start();
    }

    void End()
    {
        inGame = false;
        var record = minigameLytics;
        (record.timeDuration, record.timePlaying) = (TimeOf(whole), TimeOf(playing));
        var sprint = TimeOf(sprinting) / 1000;
        if (frames > 0)
        {
            // Rates of 50 and 70 give an average of 60 and a mean square of 3700, so the deviation
            // is the root of 3700 - 3600, which is 10. Math.Max keeps rounding from putting a
            // negative number under the root.
            var average = framerates / frames;
            (record.avgFramerate, record.stDev) =
                ((float)average, (float)Math.Sqrt(Math.Max(squaredFramerates / frames - average * average, 0)));
        }
        if (timeInFollowPhase > 0) record.leewardAcc = timeInLeeward / timeInFollowPhase;
        if (sprintStarted)
        {
            // The rider's distance from the sprint trigger, divided by the seconds on the sprint
            // watch: 200 units in 10 s give 20.
            record.sprintSpeedAvgPercentage = sprint > 0
                ? MathF.Abs(rider.z - race.playerStartSprintTrigger.transform.position.Z) / sprint : 0;
            (record.sprintSpeedOverflowed, record.staminaBetweenPhases) = (sprintSpeedOverflowed, staminaOnSprintPhaseStart);
        }
        PersistentStorageAppend.Append(record, fileName, folderPath);
    }

    static float TimeOf(Stopwatch watch)
    {
        // DeltaMs warns about a stopped watch, so it is started for a moment; that resumes it and
        // keeps its total. Only the first reading covers the whole total, so each watch must be
        // read once.
        watch.Start();
        var time = watch.DeltaMs();
        watch.Stop();
        return time;
    }
}
