using System.Runtime.CompilerServices;

namespace Game;

/// <summary>
/// The services and the model know neither the engine's log nor its folder, nor the player's language, nor how an ad looks. They are told
/// as soon as anything of the game runs, so no program, tool or test can forget it.
/// </summary>
static class ServiceConnections
{
#pragma warning disable CA2255 // The game is the application here, only not the file that starts.
    [ModuleInitializer]
#pragma warning restore CA2255
    internal static void Connect()
    {
        ServiceLog.logged += Log.Info;
        ServiceLog.loggedWarning += Log.Warning;
        ServiceLog.loggedError += Log.Error;
        GameCoreEngine.Debug.logged += Log.Info;
        GameCoreEngine.Debug.loggedWarning += Log.Warning;
        GameCoreEngine.Debug.loggedError += Log.Error;
        GameCoreEngine.Debug.loggedException += static error => Log.Exception(error);
        ContentTexts.translate = static key => key.TryTranslate();
        AdsSdk.panel = SponsorSpot.Show;
        PersistentStorageSettings.appFolder = () => Device.dataFolder;
    }
}
