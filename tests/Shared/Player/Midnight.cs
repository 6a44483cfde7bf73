namespace Journeys;

/// <summary>Seasons, events and daily limits end at midnight: in the middle of a journey only if it moves the clock there.</summary>
static class Midnight
{
    static readonly TimeSpan longestJourney = TimeSpan.FromSeconds(30);

    public static void LetPass()
    {
        var now = DateTime.UtcNow;
        var left = now.Date.AddDays(1) - now;
        if (left < longestJourney) Thread.Sleep(left + TimeSpan.FromSeconds(0.1));
    }
}
