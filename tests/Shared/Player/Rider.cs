using System.Diagnostics;
using Backend;

namespace Journeys;

/// <summary>A player who is logged in, with a server of his own and no screen yet. Races are over in a moment.</summary>
sealed class Rider : IDisposable
{
    const float Patience = 30;

    public readonly BackendServer server = new(new() { seed = 5 });
    string? secret;
    public readonly Line line;

    public Rider()
    {
        Midnight.LetPass();
        Device.dataFolder = Scratch.NewFolder();
        Log.written += Ignore;
        NewProcess.Begin();
        ServerApi.backend = line = new(server);
        Finish(LogIn());
    }

    /// <summary>Lost requests are told at length.</summary>
    static void Ignore(LogLevel level, string line) { }

    /// <summary>As at the next start of the game: all that isn't on the server is forgotten.</summary>
    public async Task LogIn() => secret = await QuickStart.LogIn(secret);

    public void Finish(Task task)
    {
        Until(() => task.IsCompleted);
        task.GetAwaiter().GetResult();
    }

    public T Finish<T>(Task<T> task)
    {
        Finish((Task)task);
        return task.Result;
    }

    /// <summary>The race's world is built first, which takes long on a machine that does much else.</summary>
    public void WaitForRace() => Until(static () => SprintManager.instance is { isRacing: true }, seconds: 600);

    /// <summary>Plays on until something holds. The server takes no time of the rider's, and a slow machine gets more.</summary>
    public void Until(Func<bool> test, float seconds = 60)
    {
        var watch = Stopwatch.StartNew();
        for (var passed = 0f; passed < seconds || watch.Elapsed.TotalSeconds < Patience; passed += 1 / 30f)
        {
            if (test()) return;
            SpinWait.SpinUntil(() => !line.isBusy, TimeSpan.FromSeconds(Patience));
            Loop.Frame(1 / 30f);
            Thread.Sleep(1);
        }
        Assert.Fail($"It never came: {string.Join(", ", Scenes.active.roots.Concat(Scenes.persistent.roots))}");
    }

    public void Dispose()
    {
        Scenes.Clear();
        Log.written -= Ignore;
        server.Dispose();
    }
}
