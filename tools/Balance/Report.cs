using Backend;
using GameCoreEngine;

namespace Balance;

/// <summary>The pace in figures: a line for each day, and what stands out.</summary>
sealed class Report(Manager manager)
{
    readonly DateTime begin = manager.now;

    UserDb user => manager.user;

    public void Tell(DateTime time, string what) => Console.WriteLine($"  {time - begin:mm\\:ss}  {what}");

    public void Head() => Console.WriteLine("""

         day  level  power   next track               share    gold   gems  energy  upgr.  tech  refr.  shards  tokens   wins  best rider
        """);

    public void Line(int day)
    {
        var riders = manager.team.Take(5).ToList();
        var (name, share) = ("all won", 0.0);
        if (manager.next is { } next)
            (name, share) = ($"{next.road.id}: {next.track.label}", manager.Power(riders) / (double)next.track.power);
        Console.Write($" {day,4}  {user.level,5}  {manager.Power(riders),5}   {name,-23}{share,6:0.00}  {user.gold,7}  {user.gems,5}");
        Console.Write($"  {user.energy,6}  {user.tier_upgraders,5}  {user.tech_points,4}  {user.refreshers,5}  {user.shards,6}");
        Console.Write($"  {user.event_tokens,6}  {user.races_win,5}  {riders[0].power}");
        Console.WriteLine($" (tier {riders[0].tier}/{riders[0].max_tier}, level {riders[0].level})");
    }

    public void Summary()
    {
        Console.WriteLine();
        Console.WriteLine($"Longest wait for a new track: {Math.Max(manager.longestWait, manager.day - manager.lastNewTrackDay)} days");
        Console.WriteLine($"Spent: {user.spend_resource_gold} gold, {user.spend_resource_gems} gems, {user.spend_resource_energy} energy");
        Console.Write($"Buildings: camp {user.level_camp}, gym {user.level_gym}, merge {user.level_merge}");
        Console.WriteLine($", recruitment {user.level_recruitment}, roadmap {user.level_roadmap}, tech {user.level_techtree}");
        Console.Write($"Researched {user.techs_researched}, merged {user.merge_basic} (to the end {user.merge_final})");
        Console.WriteLine($", season level {manager.player.pass.finished_level}, tech bikes {user.tech_bike_count}");
        foreach (var (what, times) in manager.refused.OrderByDescending(entry => entry.Value).Take(12))
            Console.WriteLine($"  refused {times} times: {what}");
    }
}
