/*
 * Fills a screen with the player's trophies and medals. The trophy lists and the flag that marks
 * them as outdated are static, so they outlive the screen and spare the next opening a request.
 * Init starts Fill, which lets Listen notice a change of player, downloads if the flag is up, then
 * draws. Later wins raise the flag through the events that Listen subscribed to, but don't redraw
 * an open screen.
 */
namespace Game;

/// <summary>What the player has won on the roads.</summary>
public sealed partial class TrophyRoomScreen : UIScreen
{
    /// <summary>Asked for once, and again after a trophy was won.</summary>
    static List<TrophyDef> standardTrophies = [], eventTrophies = [];
    static bool areTrophiesOutdated = true;
    /// <summary>The player for whom the trophies were fetched.</summary>
    static Player? owner;

    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.TrophyRoom);

    public override void Init(Intent intent)
    {
        base.Init(intent);
        Fill().Forget("the trophies");
    }

    async Task Fill()
    {
        // Comes before the flag is read: for another player it raises the flag, or the former
        // player's lists would be shown.
        Listen();
        if (areTrophiesOutdated) await Download();
        if (!this.Exists()) return;
        loadingAnimation.active = false;
        ShowAll();
        // A failed download puts the flag back up, so the room isn't called empty when the server
        // gave no answer.
        if (content.sceneObject.children.Count == 0 && !areTrophiesOutdated) ShowEmpty();
    }

    void ShowAll()
    {
        foreach (var old in content.sceneObject.children.ToArray()) old.Destroy();
        ConstructTrophies(standardTrophies, Keys.Trophies_category_standard, "trophy");
        ConstructTrophies(eventTrophies, Keys.Trophies_category_event, "event");
        ConstructMedals();
        FillRoom();
    }

    static void Listen()
    {
        if (owner == Player.instance) return;
        // owner never goes back to null, so this static event is subscribed to just once.
        if (owner == null) TrackButtonSimple.globalFirstRewardClaimed += CheckDownloadNecessity;
        (owner, areTrophiesOutdated) = (Player.instance, true);
        owner.trackPlayed += CheckDownloadNecessity;
    }

    static async Task Download()
    {
        // Lowered before the request, so that a win during the wait can raise it again and isn't
        // lost.
        areTrophiesOutdated = false;
        try
        {
            var trophies = await ConnectionLost.Try(static () => ServerApi.instance!.GetTrophyRoom()) ?? [];
            standardTrophies = NewestFirst(TrophyType.STANDARD);
            eventTrophies = NewestFirst(TrophyType.EVENT);

            List<TrophyDef> NewestFirst(TrophyType type) =>
                [.. trophies.Where(trophy => trophy.type == type).OrderByDescending(static trophy => trophy.acquiredDate)];
        }
        catch (Exception error)
        {
            areTrophiesOutdated = true;
            Asking.Tell(error);
        }
    }

    static void CheckDownloadNecessity(Track track, bool won, bool simulated, int power, int timesSimulated)
    {
        var wins = track.won;
        // Simulated races count together: 5 wins in 5 races on a track never won before give 5 ==
        // 5; after 2 earlier wins it is 7, and nothing new was earned.
        if (won && (wins == 1 || simulated && wins == timesSimulated)) CheckDownloadNecessity(track);
    }

    /// <summary>The trophy comes with the first reward.</summary>
    static void CheckDownloadNecessity(Track track)
    {
        if (track is SprintTrack sprint && (sprint.is_subfinal || track.roadmap?.finalTrack == track)) areTrophiesOutdated = true;
    }

    static void OnClickTrophy(TrophyDef trophy) =>
        Dialog.Show(Keys.Trophy, $"{TrackHelper.TranslateLabel(trophy.name)}\n\n{Keys.Finished}: {trophy.acquiredDate.ToLocalTime():d}")
            .Forget();

    static void OnClickMedal(MedalType type) =>
        Dialog.Show(MedalsManager.IsJerseyMedalType(type) ? Keys.Jersey : Keys.Medal, MedalsManager.TypeToDescription(type)).Forget();
}
