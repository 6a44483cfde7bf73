/*
 * Runs a BackendServer behind a port until Ctrl+C; command-line options win over the environment's
 * settings.
 */
using System.Net;
using Backend;

// dotnet run --project src/Backend.Host [-- --port 5280] [--file saves.db] [--clock 7.00:00:00]
string? Option(string name) => args.SkipWhile(arg => arg != $"--{name}").ElementAtOrDefault(1);

var settings = ServerOptions.FromEnvironment();
using var server = new BackendServer(new()
{
    file = Option("file") ?? settings.file,
    clockOffset = Option("clock") is { } offset ? TimeSpan.Parse(offset) : settings.clockOffset,
});
server.problem += Console.Error.WriteLine;
var number = int.Parse(Option("port") ?? "5280");
using var port = Open(number);
if (port == null)
{
    Console.Error.WriteLine($"Another program listens at port {number}. Choose one with --port.");
    return 1;
}
Console.WriteLine($"The backend listens at {port.address}");
Console.WriteLine($"A game uses it with TARNWHEEL_SERVER={port.address}");

using var end = new ManualResetEventSlim();
Console.CancelKeyPress += (_, key) =>
{
    // Keeps the process alive, so that the main thread wakes from its wait and disposes of the
    // port first, then the server.
    key.Cancel = true;
    end.Set();
};
end.Wait();
return 0;

// Gives null only for an HttpListenerException, which the caller turns into exit code 1; other
// exceptions pass through.
BackendPort? Open(int number)
{
    try
    {
        return new(server, number);
    }
    catch (HttpListenerException)
    {
        return null;
    }
}
