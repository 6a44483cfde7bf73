using Engine;
using Game;
using GameCoreEngine;

/// <summary>A player who is logged in and knows everything, without the screens of a start.</summary>
public static class QuickStart
{
    /// <returns>The secret of this device, for the next time. Without one it is a new player.</returns>
    public static async Task<string> LogIn(string? secret = null)
    {
        var api = new ServerApi();
        var login = secret == null ? await api.RegisterOrLoginDevice("Test", null, null) : (await api.LoginDevice(secret))!;
        api.SetAuthorization(login.access_token);
        if (login.new_user) await api.InitUserGameData("android", "-2", "1.0.0");
        AppLocalStorage.instance ??= new() { languageCode = Localization.Localizer.currentLanguage?.languageCode ?? "en" };
        MetaTutorial.SetMetaTutorialFinished();
        AppStartPopupManager.firstLoad = false;
        await Login.StartSession(new Account(login, "", ""));
        AccountLocalStorage.instance ??= new();
        DailyRaceLocalStorage.instance ??= new();
        PvpLocalStorage.instance ??= new();
        await RemoteCatalog.LoadCatalogAsync();
        await new GameCoreManager(new(1, 0, 0), new(1, 0, 0), 1).Init();
        GameCoreManager.instance!.StopLoopRefreshingData();
        return secret ?? login.device_secret;
    }

    /// <summary>The first track with the first rider, as by somebody who has learnt to race.</summary>
    public static async Task<SprintTrack> PrepareFirstTrack()
    {
        await PlayerHandler.SetTutorialComplete(TutorialState.MinigameTutorialFinished);
        var track = Worldmap.instance.initialRoadmap!.sprintTracks.First(static track => track.isTutorial);
        await TrackHelper.SaveTeam(track, [Cyclists.instance.GetCurrentTeam()[0]]);
        return track;
    }
}
