/*
 * Passes messages on to the engine's log by severity and adds conveniences on top: colored lines,
 * texts cut into pieces, reported assertions and objects as JSON. All of these but the assertions
 * end in Log, so they count as information, even the red ones.
 */
using SkiaSharp;

namespace Game;

/// <summary>The log of the game. Lines can be colored, and long texts come in pieces.</summary>
public static class Debug
{
    public static readonly SKColor green = new(0, 255, 0), yellow = new(255, 235, 4), red = new(255, 0, 0);

    /// <summary>
    /// Serves to carry the message of a failed assertion to LogException; nothing here throws it.
    /// </summary>
    public sealed class AssertException(string message) : Exception(message);

    public static void Log(object? message) => Engine.Log.Info($"{message}");
    public static void LogWarning(object? message) => Engine.Log.Warning($"{message}");
    public static void LogError(object? message) => Engine.Log.Error($"{message}");
    public static void LogException(Exception error) => Engine.Log.Exception(error);

    public static void LogGreen(object? message) => LogColored(green, message);
    public static void LogYellow(object? message) => LogColored(yellow, message);
    public static void LogRed(object? message) => LogColored(red, message);

    /// <summary>
    /// The color becomes a tag with alpha last, so green opens with &lt;color=#00FF00FF&gt;.
    /// </summary>
    static void LogColored(SKColor color, object? message) =>
        Log($"<color=#{color.Red:X2}{color.Green:X2}{color.Blue:X2}{color.Alpha:X2}>{message}</color>");

    public static void LongLog(string text, int partitionLength = 512)
    {
        // Min shortens the last piece: 1200 characters come as 512, 512 and 176. An empty text
        // logs nothing. The length must be positive, because the loop advances by it.
        for (var at = 0; at < text.Length; at += partitionLength) Log(text.Substring(at, Math.Min(partitionLength, text.Length - at)));
    }

    /// <summary>Reported, not thrown.</summary>
    public static void AssertLogException(bool condition, string message)
    {
        if (!condition) LogException(new AssertException(message));
    }

    /// <summary>Logs anything as JSON, and returns that.</summary>
    public static string LogSerialize<T>(this T obj, bool stringEnums = false)
    {
        var text = obj.Serialize(stringEnums);
        Log(text);
        return text;
    }
}
