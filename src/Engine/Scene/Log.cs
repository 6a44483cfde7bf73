/*
 * Passes lines to the listeners of the event, or to standard error when there are none, where Info
 * is dropped. Exception holds back repeats of the same text under a lock.
 */
namespace Engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>Lines come from any thread. Where they go is the program's choice; by default to standard error.</summary>
public static class Log
{
    const int QuietMilliseconds = 10_000, MostRemembered = 200;
    /// <summary>
    /// By full text: when it was last written, and how often it was held back since.
    /// </summary>
    static readonly Dictionary<string, (long at, int times)> told = [];

    public static event Action<LogLevel, string>? written;

    public static void Info(string text) => Write(LogLevel.Info, text);
    public static void Warning(string text) => Write(LogLevel.Warning, text);
    public static void Error(string text) => Write(LogLevel.Error, text);

    /// <summary>What fails in every frame is told every ten seconds only.</summary>
    public static void Exception(Exception error, string? where = null)
    {
        var text = where == null ? $"{error}" : $"{where}: {error}";
        var more = 0;
        lock (told)
        {
            var now = Environment.TickCount64;
            if (told.TryGetValue(text, out var last) && now - last.at < QuietMilliseconds)
            {
                // The time stays that of the last written line, so a steady failure comes through
                // again: told at 0 ms, counted until 9,999, told with its count at 10,000.
                told[text] = last with { times = last.times + 1 };
                return;
            }
            // Bounds the memory; the count of the present text was read before and survives.
            if (told.Count >= MostRemembered) told.Clear();
            told[text] = (now, 0);
            more = last.times;
        }
        // Outside the lock, so that a slow listener doesn't hold up other threads.
        Write(LogLevel.Error, more > 0 ? $"{text}\n(and {more} times before)" : text);
    }

    static void Write(LogLevel level, string text)
    {
        if (written != null) written(level, text);
        else if (level != LogLevel.Info) Console.Error.WriteLine($"{level}: {text}");
    }
}
