using System.Diagnostics;

/// <summary>
/// The game as it is delivered, from the click on its icon: when something is seen, and when the player is at home. Needs a display.
/// This assembly rides along with it as a start-up hook.
/// </summary>
static class StartBench
{
    public static void Run() => Start(4);

    /// <summary>New at the first start. Then he has played for some months, and comes home to his camp.</summary>
    public static void Start(int times, params (string name, string value)[] settings)
    {
        var game = Environment.GetEnvironmentVariable("TARNWHEEL_PROGRAM") ?? FindProgram();
        var folder = Scratch.NewFolder();
        Console.WriteLine($"  {game}");
        for (var start = 1; start <= times; start++)
        {
            Console.WriteLine($"  start {start}");
            if (start == 2) SavedGame.Change(Path.Combine(folder, "backend.db"), LatePlayer.Become);
            var info = new ProcessStartInfo(game)
            {
                Environment = { ["TARNWHEEL_DATA"] = folder, ["DOTNET_STARTUP_HOOKS"] = typeof(StartBench).Assembly.Location },
            };
            foreach (var (name, value) in settings) info.Environment[name] = value;
            using var process = Process.Start(info)!;
            process.WaitForExit();
        }
    }

    /// <summary>Built in the same way as this program.</summary>
    static string FindProgram()
    {
        var own = AppContext.BaseDirectory;
        var name = OperatingSystem.IsWindows() ? "Tarnwheel.exe" : "Tarnwheel";
        return own.Replace(Path.Combine("tools", "Bench"), Path.Combine("src", "Tarnwheel")) + name;
    }
}
