using Backend;
using GameCoreEngine;

namespace Game.Tests;

/// <summary>Tracks of the game as they play there, all on the same road and with the same numbers of power.</summary>
static class Tuning
{
    static readonly GameContent content = new();
    static readonly List<Cyclist> pair = [new(new()), new(new())];
    static readonly DateTime firstDay = new(2026, 3, 2);

    public static SprintTrackDef Easy => Track(3);
    public static SprintTrackDef Normal => Track(11);
    public static SprintTrackDef Hard => Track(20);

    /// <param name="day">Strong rivals ride in another way each day.</param>
    public static SprintTrackDef Track(int id, float balance = 0, int day = 0)
    {
        var track = content.Race(content.lastingRoads[0].sprint_tracks.Find(track => track.id == id)!, firstDay.AddDays(day), balance);
        (track.id, track.slot_req_levels, track.power, track.camera_type) = (20, "1", 1000, 1);
        return track;
    }

    /// <summary>Rides a track as it is ridden in the game, where the slipstream is as wide as the team is strong.</summary>
    public static RaceRun Ride(int id, float balance, Pilot pilot, int day, Action<SprintManager, float>? watch = null)
    {
        _ = new Defs(content.game, [], [], [], null!, [], [], [], [], [], [], null!, [], [], [], []);
        RuntimeStorage.SetValue(RaceKeys.Cyclists, pair);
        return RaceRun.Play(Track(id, balance, day), balance, pilot, day, 30, watch);
    }
}
