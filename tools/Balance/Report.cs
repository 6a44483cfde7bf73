using Backend;
using GameCoreEngine;

namespace Balance;

/// <summary>The pace in figures: a line for each day, and what stands out.</summary>
sealed class Report(Manager manager)
{
    readonly DateTime begin = manager.now;

    public void Tell(DateTime time, string what) => Console.WriteLine($"  {time - begin:mm\\:ss}  {what}");

    public void Head() => Console.WriteLine("""

         day  level  power   next track            balance    gold   gems  energy  upgr.  tech  refr.  shards  tokens   wins  best rider
        """);

    public void Line(int day)
    {
        var user = manager.user;
        var riders = manager.team.Take(5).ToList();
        var (name, balance) = manager.next is { } next ? ($"{next.road.id}: {next.track.label}", manager.Balance(next.road, next.track)) : ("all won", 0);
        Console.WriteLine($" {day,4}  {user.level,5}  {manager.Power(riders),5}   {name,-22}{balance,6:0.00}  {user.gold,7}  {user.gems,5}  {user.energy,6}  {user.tier_upgraders,5}  {user.tech_points,4}  {user.refreshers,5}  "
            + $"{user.shards,6}  {user.event_tokens,6}  {user.races_win,5}  {riders[0].power} (tier {riders[0].tier}/{riders[0].max_tier}, level {riders[0].level})");
    }

    public void Summary()
    {
        var user = manager.user;
        Console.WriteLine($"""

            Longest wait for a new track: {Math.Max(manager.longestWait, manager.day - manager.lastNewTrackDay)} days
            Spent: {user.spend_resource_gold} gold, {user.spend_resource_gems} gems, {user.spend_resource_energy} energy
            Buildings: camp {user.level_camp}, gym {user.level_gym}, merge {user.level_merge}, recruitment {user.level_recruitment}, roadmap {user.level_roadmap}, tech {user.level_techtree}
            Researched {user.techs_researched}, merged {user.merge_basic} (to the end {user.merge_final}), season level {manager.player.pass.finished_level}, tech bikes {user.tech_bike_count}
            """);
        foreach (var (what, times) in manager.refused.OrderByDescending(entry => entry.Value).Take(12)) Console.WriteLine($"  refused {times} times: {what}");
    }
}
