using Backend;
using Engine;
using Game;
using Modules.GraphQL;

Requirements.FindCultures();
var missing = !Requirements.HasOpenSsl() ? MissingScenes.OpenSsl : !Requirements.CanSave() ? MissingScenes.Place : null;
if (missing != null)
{
    Window.Open("Tarnwheel");
    Stage.ShowInWindow();
    GameStart.SayWhatIsMissing(missing);
    Window.Run();
    return 1;
}

// Opening its file takes the server a moment, in which the window comes up.
var server = ConnectServer();
ServerApi.backend = server;
ContentDownloader.server = new SponsorPictures();
Window.isBusy = () => GraphQLClient.anyPending;

GameStart.Prepare();
Window.Open("Tarnwheel", shown: false);
Stage.ShowInWindow();
GameStart.Boot();
Window.Run();
server.Dispose();
return 0;

// The backend works in this process, unless the settings name another one.
static HttpMessageHandler ConnectServer()
{
    if (Environment.GetEnvironmentVariable("TARNWHEEL_SERVER") is { Length: > 0 } address)
    {
        BackendSettings.instance!.releaseBuildUrl = BackendSettings.instance.releaseBuildAuthenticationUrl = address;
        return new SocketsHttpHandler();
    }
    var backend = new BackendServer(ServerOptions.FromEnvironment(Device.dataFolder));
    backend.problem += Log.Error;
    return backend;
}
