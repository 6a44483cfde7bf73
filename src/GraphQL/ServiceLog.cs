namespace Modules.GraphQL;

/// <summary>The services know no engine, so the game connects its log here. Credentials are masked in every line.</summary>
public static class ServiceLog
{
    public static event Action<string>? logged;
    public static event Action<string>? loggedWarning;
    public static event Action<string>? loggedError;

    public static void Info(string text) => logged?.Invoke(Secrets.Mask(text));
    public static void Warning(string text) => loggedWarning?.Invoke(Secrets.Mask(text));
    public static void Error(string text) => loggedError?.Invoke(Secrets.Mask(text));
    public static void Exception(Exception error) => Error(error.ToString());
}
