/*
 * Passes messages, failed assertions and exceptions on to static events, each marked with a common
 * prefix. Without a listener a call does nothing.
 */
namespace GameCoreEngine;

/// <summary>The model knows no log. Who hosts it listens here.</summary>
public static class Debug
{
    const string prefix = "[GameCore]";

    public static event Action<string>? logged;
    public static event Action<string>? loggedWarning;
    public static event Action<string>? loggedError;
    public static event Action<bool, string>? asserted;
    public static event Action<Exception>? loggedException;

    /// <summary>
    /// The text is only built when someone listens, as the null-conditional call skips its argument
    /// otherwise.
    /// </summary>
    public static void Log(string message) => logged?.Invoke($"{prefix} {message}");
    public static void LogWarning(string message) => loggedWarning?.Invoke($"{prefix} {message}");
    public static void LogError(string message) => loggedError?.Invoke($"{prefix} {message}");
    /// <summary>
    /// The exception is wrapped to carry the prefix; listeners find the one that was caught, with
    /// its stack trace, in InnerException.
    /// </summary>
    public static void LogException(Exception ex) => loggedException?.Invoke(new GameCoreException(prefix, ex));

    public static void Assert(bool condition, string message)
    {
        // Listeners hear only of failures, so the bool they get is false.
        if (!condition) asserted?.Invoke(false, $"{prefix} {message}");
    }

    /// <summary>Reported, not thrown.</summary>
    public static void AssertLogException(bool condition, string message)
    {
        if (!condition) loggedException?.Invoke(new AssertGameCoreException($"{prefix} {message}"));
    }

    public class GameCoreException(string message, Exception? inner = null) : Exception(message, inner);

    public class AssertGameCoreException(string message) : Exception(message);
}
