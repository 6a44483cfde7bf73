/*
 * Tells whether a team may start a race and, if not, for which reason. Simulate and
 * RunMinigameTask call the longer CanRace with a power budget they have worked out already; the
 * shorter one works it out itself. The checks go from the roadmap's time over track and team to
 * the energy, and the first refusal is returned, so it hides those that would come later.
 */
namespace Game;

/// <summary>Whether a team may race.</summary>
public static partial class RaceStarter
{
    /// <summary>Where one learns that a team is more than its leader.</summary>
    const int TrackForTwo = 2;

    public enum Result
    {
        Success, NoMainCyclist, LowPower, Maxed, NotEnoughMembers, InvalidTime, NotEnoughEnergy, NotEnoughEnergyServer,
        OtherFail, WonAlready,
    }

    public static Result CanRace(Track track, int timesSimulate)
    {
        var team = track.GetTrackCyclists();
        var budget = GetPowerBudget(track, team, GameMode.Standard, false);
        return CanRace(track, team, budget.team, budget.min, timesSimulate);
    }

    public static Result CanRace(Track track, List<Cyclist?> team, int teamPower, int minPower, int timesSimulate)
    {
        if (CheckRoadmapValidity(track.roadmap) is not Result.Success and var closed) return closed;
        if (CheckTrackConstraints(track, team) is not Result.Success and var barred) return barred;
        if (CheckTeamValidity(team, teamPower, minPower) is not Result.Success and var weak) return weak;
        return CheckEnoughEnergy(track, timesSimulate);
    }

    /// <summary>
    /// Without a roadmap the comparison is null == false, which doesn't hold, so such a track
    /// passes.
    /// </summary>
    public static Result CheckRoadmapValidity(Roadmap? roadmap) => roadmap?.IsTimeValid() == false ? Result.InvalidTime : Result.Success;

    public static Result CheckTrackConstraints(Track track, List<Cyclist?> team)
    {
        if (track.isSuperTrack) return track.isCompleted ? Result.Maxed : Result.Success;
        if (track is { isCompleted: true, roadmap.isEvent: true }) return Result.WonAlready;
        // Empty slots are null and don't count: one rider and a null make 1, which is refused.
        return track.roadmap is { isInitialRoadmap: true } && track.trackNumber == TrackForTwo && team.Count(cyclist => cyclist != null) < 2
            ? Result.NotEnoughMembers
            : Result.Success;
    }

    public static Result CheckTeamValidity(List<Cyclist?> team, int teamPower, int minPower)
    {
        if (team.Count == 0 || team[0] == null) return Result.NoMainCyclist;
        // Equal power is enough.
        return teamPower < minPower ? Result.LowPower : Result.Success;
    }

    public static Result CheckEnoughEnergy(Track track, int timesSimulate) =>
        GetEnergyCostTransaction(track, timesSimulate).CanApply(asCost: true) ? Result.Success : Result.NotEnoughEnergy;

    /// <summary>
    /// A positive amount, to be used with asCost: 3 races at 5 energy make 15.
    /// </summary>
    public static Transaction GetEnergyCostTransaction(Track track, int timesSimulated) =>
        new(ResourceType.energy, timesSimulated * track.energy_cost);
}
