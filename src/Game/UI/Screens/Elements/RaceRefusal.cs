namespace Game;

/// <summary>Why a race didn't start, told in the same words wherever it was to be started.</summary>
public static class RaceRefusal
{
    /// <summary>A lost connection has a notice of its own, so nothing is left to say.</summary>
    public static RaceStarter.Result Of(Exception error, string what)
    {
        Log.Error(what);
        // Whether the energy was taken, only the server knows.
        AppManager.instance?.energyGenerator?.Refresh();
        if (ConnectionLost.Tell(error)) return RaceStarter.Result.Success;
        Log.Exception(error);
        return RaceStarter.Result.OtherFail;
    }

    /// <summary>What the team lacks is for the screen itself to say. From an event that is over one can go back.</summary>
    public static async Task Tell(RaceStarter.Result result, UIScreen? screen)
    {
        switch (result)
        {
            case RaceStarter.Result.NoMainCyclist:
                await Dialog.ShowAlert(Keys.info.Translate(), Keys.no_main_cyclist_set.Translate());
                break;
            case RaceStarter.Result.Maxed:
                await Dialog.Show(Keys.maxed.Translate(), Keys.max_races_reached.Translate());
                break;
            case RaceStarter.Result.WonAlready:
                await Dialog.Show(Keys.Track_info, Keys.Event_track_play_limitation);
                break;
            case RaceStarter.Result.InvalidTime:
                var choice = await Dialog.Show(Keys.event_finished.Translate(), Keys.new_event_start_soon.Translate(),
                    Keys.go_back.Translate());
                if (choice == DialogButton.First && screen.Exists()) screen!.GoBack();
                break;
            case RaceStarter.Result.NotEnoughEnergy:
                await InsufficientResourcesDialog.Show(ResourceType.energy);
                break;
            case RaceStarter.Result.NotEnoughEnergyServer:
                AppManager.instance?.energyGenerator?.Refresh();
                await InsufficientResourcesDialog.Show(ResourceType.energy);
                break;
            case RaceStarter.Result.OtherFail:
                await Dialog.ShowAlert("", Keys.unspecified_error.Translate());
                break;
        }
    }
}
