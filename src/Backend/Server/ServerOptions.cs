namespace Backend;

public sealed class ServerOptions
{
    /// <summary>The one file that everything is kept in. None keeps it in memory.</summary>
    public string? file { get; init; }

    /// <summary>The server works inside the game, for whoever sits at this machine: all players in the file are he.</summary>
    public bool isInsideGame { get; init; }

    /// <summary>Moves the server's clock, to try another day or season.</summary>
    public TimeSpan clockOffset { get; init; }

    /// <summary>Makes the same draws again. For tests.</summary>
    public int? seed { get; init; }

    /// <summary>From the settings TARNWHEEL_DATA (a folder) and TARNWHEEL_CLOCK (such as 7.00:00:00 for a week ahead).</summary>
    /// <param name="folder">Where the game keeps its other files, when the server works inside it.</param>
    public static ServerOptions FromEnvironment(string? folder = null)
    {
        var isInsideGame = folder != null;
        folder ??= Environment.GetEnvironmentVariable("TARNWHEEL_DATA") is { Length: > 0 } chosen
            ? chosen
            : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData,
                Environment.SpecialFolderOption.DoNotVerify), "Tarnwheel");
        return new()
        {
            file = Path.Combine(folder, "backend.db"),
            isInsideGame = isInsideGame,
            clockOffset = TimeSpan.TryParse(Environment.GetEnvironmentVariable("TARNWHEEL_CLOCK"), out var offset) ? offset : default,
        };
    }
}
