/*
 * Prints the course of a simulated game from the public state of a Manager. It has to be created
 * before the first sitting, as it takes the start time from the manager's clock then. Line is
 * called once at the end of each day, in order, and keeps that day's figures in days; Summary
 * works on this list and needs at least one entry. Nothing here changes the player.
 */
using GameCoreEngine;

namespace Balance;

/// <summary>The pace in figures: a line for each day, and what stands out.</summary>
sealed class Report(Manager manager)
{
    readonly DateTime begin = manager.now;
    /// <summary>
    /// The entry for day n stands at n - 1. Here tracks is the total so far, while tries, played
    /// and energyLasted belong to the one day.
    /// </summary>
    readonly List<(int tracks, int power, int tries, double played, double energyLasted)> days = [];
    /// <summary>
    /// The totals at the last Line, from which the next one gets its daily differences. They may
    /// only be moved on after these are printed and stored.
    /// </summary>
    int newBefore, triesBefore;

    UserDb user => manager.user;

    /// <summary>
    /// Hours are left out, so the times are clear only within the first hour.
    /// </summary>
    public void Tell(DateTime time, string what) => Console.WriteLine($"  {time - begin:mm\\:ss}  {what}");

    /// <summary>
    /// The widths of the headings have to match the formats in Line.
    /// </summary>
    public void Head() => Console.WriteLine("""

         day  level  power   next track               share    gold   gems  upgr.  tech  refr.  shards  tokens  coins   wins  new  tries  played  energy  best rider
        """);

    public void Line(int day)
    {
        // The five strongest, best first. There must be at least one, as riders[0] is read below.
        var riders = manager.team.Take(5).ToList();
        var (name, share) = ("all won", 0.0);
        // A share of 0.80 means 1200 power against a track of 1500. Once there is no next track,
        // it stays at 0.
        if (manager.next is { } next)
            (name, share) = ($"{next.road.id}: {next.track.label}", manager.Power(riders) / (double)next.track.power);
        Console.Write($" {day,4}  {user.level,5}  {manager.Power(riders),5}   {name,-23}{share,6:0.00}  {user.gold,7}  {user.gems,5}");
        Console.Write($"  {user.tier_upgraders,5}  {user.tech_points,4}  {user.refreshers,5}  {user.shards,6}");
        Console.Write($"  {user.event_tokens,6}  {user.club_coins,5}");
        Console.Write($"  {user.races_win,5}  {manager.newTracks - newBefore,3}  {manager.triesOnNew - triesBefore,5}");
        Console.Write($"  {manager.played,6:0}  {manager.energyLasted,6:0}  {riders[0].power}");
        days.Add((manager.newTracks, manager.Power(riders), manager.triesOnNew - triesBefore, manager.played, manager.energyLasted));
        (newBefore, triesBefore) = (manager.newTracks, manager.triesOnNew);
        Console.WriteLine($" (tier {riders[0].tier}/{riders[0].max_tier}, level {riders[0].level})");
    }

    public void Times()
    {
        Console.WriteLine("\nThe server's answers on the last day, in ms: the median, the longest, how many");
        // The slowest median comes first. Ask creates each list with its first time in it, so none
        // is empty.
        foreach (var (operation, times) in manager.answerTimes.OrderByDescending(
            entry => entry.Value.Order().ElementAt(entry.Value.Count / 2)))
            Console.WriteLine($"  {operation,-34}{times.Order().ElementAt(times.Count / 2),7:0.00}{times.Max(),8:0.00}{times.Count,6}");
    }

    public void Summary()
    {
        Console.WriteLine();
        Pace();
        Console.WriteLine($"Spent: {user.spend_resource_gold} gold, {user.spend_resource_gems} gems, {user.spend_resource_energy} energy");
        Console.Write($"Buildings: camp {user.level_camp}, gym {user.level_gym}, merge {user.level_merge}");
        Console.WriteLine($", recruitment {user.level_recruitment}, roadmap {user.level_roadmap}, tech {user.level_techtree}");
        Console.Write($"Researched {user.techs_researched}, merged {user.merge_basic} (to the end {user.merge_final})");
        Console.WriteLine($", season level {manager.player.pass.finished_level}, tech bikes {user.tech_bike_count}");
        Console.WriteLine($"Super tracks finished: {manager.superTracksFinished} of {manager.content.superTracks.Count}");
        Activities();
        League();
        foreach (var (what, times) in manager.refused.OrderByDescending(entry => entry.Value).Take(12))
            Console.WriteLine($"  refused {times} times: {what}");
    }

    /// <summary>What each part of the game takes and brings, all days together.</summary>
    void Activities()
    {
        Console.WriteLine();
        Console.WriteLine(
            $"{"",-20}{"minutes",9}{string.Concat(Manager.counted.Select(type => $"{type,16}"))}{"gold a minute",16}{"share",8}");
        // An activity that costs gold counts as 0 here: 600, 200 and -300 make 800, and the shares
        // are 75, 25 and 0 %.
        var earned = manager.activities.Values.Sum(activity => Math.Max(0.0, activity.sums[0]));
        foreach (var (name, activity) in manager.activities.OrderByDescending(entry => entry.Value.sums[0]))
        {
            Console.Write($"{name,-20}{activity.minutes,9:0}{string.Concat(activity.sums.Select(sum => $"{sum,16}"))}");
            // Under a minute the rate is shown as 0, as dividing by next to nothing would give a
            // meaningless figure.
            Console.WriteLine(
                $"{(activity.minutes < 1 ? 0 : activity.sums[0] / activity.minutes),16:0}{Math.Max(0, activity.sums[0]) / earned,8:0%}");
        }
    }

    /// <summary>Whether the club league's opponents fit him, and how strong its clubs are.</summary>
    void League()
    {
        Console.WriteLine("\nOpponents in the club league: within 70 to 130 % of his power, not stronger than he, his club's league");
        foreach (var (from, to) in new[] { (2, 3), (4, 7), (8, 14), (15, 30), (31, 60), (61, 90), (91, 120) })
        {
            var looks = manager.opponents.FindAll(look => look.day >= from && look.day <= to);
            // Average throws on an empty list, so a span without any looks is passed over.
            if (looks.Count == 0) continue;
            var all = looks.SelectMany(static look => look.strengths).ToList();
            // The average of ones and zeros is the share that fits; exactly 0.7 or 1.3 is outside.
            var near = all.Average(static one => one is > 0.7 and < 1.3 ? 1 : 0);
            var notStronger = all.Average(static one => one <= 1 ? 1 : 0);
            Console.WriteLine($"  day {from,2}-{to,-3}{near,6:0%}{notStronger,6:0%}   {looks.Average(static look => look.league):0.0}");
        }
        // The members of all clubs of one rank are thrown together, which gives one median for
        // each league, the lowest rank first.
        var medians = manager.clubs.Where(static club => club.leagueRank > 0).GroupBy(static club => club.leagueRank)
            .OrderBy(static league => league.Key)
            .Select(static league => league.SelectMany(static club => club.clubMembers!).Select(static member => member.user.highest_power))
            .Select(static powers => Median([.. powers]));
        Console.WriteLine($"Median power by league: {string.Join(", ", medians)}");
    }

    /// <summary>
    /// For an even count the upper of the two in the middle: 10, 20, 30 and 40 give 30. An empty
    /// list throws.
    /// </summary>
    static int Median(List<int> numbers) => numbers.Order().ElementAt(numbers.Count / 2);

    /// <summary>How far he is, how long he waits, and how long a day's energy lasts him.</summary>
    void Pace()
    {
        // A game of 10 days shows only days 1, 2, 3 and 7.
        var marks = new[] { 1, 2, 3, 7, 14, 30, 60, 90, 120 }.Where(day => day <= days.Count);
        Console.WriteLine($"New tracks won by day {string.Join(", ", marks.Select(day => $"{day}: {days[day - 1].tracks}"))}");
        Console.WriteLine($"Power on day {string.Join(", ", marks.Select(day => $"{day}: {days[day - 1].power}"))}");
        // With the road finished, the first day that has the final count is the day of the last
        // win: 10, 18, 20, 20 gives day 3. The days after it would otherwise count as waiting.
        var last = manager.next == null ? days.FindIndex(day => day.tracks == days[^1].tracks) + 1 : days.Count;
        var onRoad = days.Take(last).ToList();
        // Compares each day with the one before, so day 1 is never idle: 10, 18, 18, 20 has one
        // idle day.
        var idle = Enumerable.Range(1, last - 1).Count(i => onRoad[i].tracks == onRoad[i - 1].tracks);
        Console.Write(manager.next == null ? $"Last road won on day {last}. " : "Last road not won yet. ");
        Console.Write($"Days without a new track before: {idle}, at most {manager.longestWait - 1} in a row. ");
        // All tries over all tracks won, so 90 tries for 60 tracks make 1.5.
        Console.WriteLine($"Races for a new track: {onRoad.Sum(day => day.tries) / (double)days[^1].tracks:0.0}");
        // The first day is left out, as its one sitting has a length of its own; it is used only
        // when there is no other.
        var later = days.Skip(1).DefaultIfEmpty(days[0]).ToList();
        Console.Write($"A day's energy lasts {later.Average(day => day.energyLasted):0} minutes, ");
        Console.WriteLine($"all there is to do {later.Average(day => day.played):0}");
    }
}
