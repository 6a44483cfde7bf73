using Backend;
using Engine;
using Game;
using Modules.GraphQL;

// The backend works in this process, unless the settings name another one.
if (Environment.GetEnvironmentVariable("TARNWHEEL_SERVER") is { Length: > 0 } address)
{
    BackendSettings.instance!.releaseBuildUrl = BackendSettings.instance.releaseBuildAuthenticationUrl = address;
}
else
{
    var backend = new BackendServer(ServerOptions.FromEnvironment(Device.dataFolder));
    backend.problem += Log.Error;
    ServerApi.backend = backend;
}

Window.Open("Tarnwheel");
Window.Run();
ServerApi.backend?.Dispose();
