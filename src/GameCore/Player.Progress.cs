/*
 * Records races and tutorial steps in the player's row and answers questions about his progress.
 * SaveTrackPlayed updates the track first, since the steps after it read its new number of wins,
 * and raises trackPlayed last.
 */
namespace GameCoreEngine;

public partial class Player
{
    /// <summary>Records a race, or a batch of simulated ones.</summary>
    public void SaveTrackPlayed(Track track, bool won, bool simulated, int power, int timesSimulated)
    {
        if (simulated) track.SaveSimulated(timesSimulated, won);
        else track.SavePlayed(timesSimulated, won);

        var wins = track.won;
        if (won)
        {
            shouldRefreshClubInfo = true;
            // In a batch, the wins equal its size when all of them came from it: 5 after a batch
            // of 5 is a first win, 7 is not.
            var areFirstWins = wins == 1 || simulated && wins == timesSimulated;
            if (areFirstWins || track.isSuperTrack) track.SetState(track.roadmap!.GetNewTrackState(track));
        }
        if (wins > track_singularity) track_singularity = wins;
        playerDb.highest_power = Math.Max(playerDb.highest_power, power);
        trackPlayed?.Invoke(track, won, simulated, power, timesSimulated);
    }

    public int GetProspectCapacity() => RosterRules.MaxProspects(Defs.game, UpgradeDefs.recruitment, playerDb, ServerTime.UtcNow);

    public int GetQuestCounter(QuestObjectiveType type) => QuestRules.Counter(playerDb, type);

    /// <summary>Whether all of the given steps are done.</summary>
    public bool IsTutorialComplete(TutorialState tutorialState) => ((TutorialState)tutorial_state).HasFlag(tutorialState);

    /// <summary>Notes a finished tutorial. True where that was new.</summary>
    public bool SetTutorialComplete(TutorialState tutorialState)
    {
        // With several steps given at once, one that is missing is enough to make the call new.
        if (IsTutorialComplete(tutorialState)) return false;
        playerDb.tutorial_state |= (int)tutorialState;
        return true;
    }

    bool HasTest(AbTest test) => a_b_testing.HasFlag(test);
}
