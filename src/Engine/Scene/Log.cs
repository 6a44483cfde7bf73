namespace Engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>Lines come from any thread. Where they go is the program's choice; by default to standard error.</summary>
public static class Log
{
    public static event Action<LogLevel, string>? written;

    public static void Info(string text) => Write(LogLevel.Info, text);
    public static void Warning(string text) => Write(LogLevel.Warning, text);
    public static void Error(string text) => Write(LogLevel.Error, text);
    public static void Exception(Exception error, string? where = null) => Write(LogLevel.Error, where == null ? $"{error}" : $"{where}: {error}");

    static void Write(LogLevel level, string text)
    {
        if (written != null) written(level, text);
        else if (level != LogLevel.Info) Console.Error.WriteLine($"{level}: {text}");
    }
}
