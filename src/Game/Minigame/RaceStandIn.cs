/*
 * Takes the place of a race in the flow of the game. As soon as it starts, Win reports a victory
 * on the stored track, books the reward, completes the race tutorial if that is still open, and
 * loads the meta scene with the screen to show there. What it needs and what it leaves behind both
 * go through RuntimeStorage.
 */
namespace Game;

/// <summary>Stands where the race will be: the player wins at once, and goes on to what follows a race.</summary>
sealed class RaceStandIn : Component
{
    /// <summary>As long as nothing follows a race. Then the track names its own scene.</summary>
    public const string scene = "RaceStandIn";

    [Scene(scene)]
    static IEnumerable<SceneObject> BuildScene()
    {
        var race = new SceneObject("Race");
        race.Attach(new RaceStandIn());
        return [race];
    }

    protected override void OnStarted() => Win().Forget();

    static async Task Win()
    {
        // The names must stay equal to those in RaceKeys, under which a race looks for the same
        // values. Without a track nothing is reported or paid, but the tutorial and the way home
        // still follow.
        if (RuntimeStorage.GetValue<Track?>("minigame_track_data", null) is { } track)
        {
            var team = RuntimeStorage.GetValue<List<Cyclist>>("minigame_selected_cyclists", []);
            var power = RuntimeStorage.GetInt("minigame_team_power", track.power);
            var reward = new Transaction(gold: track.win_gold, experience: track.win_xp);
            var answer = await ConnectionLost.Try(() => ServerApi.instance!.MinigameCompleted(track.id_track, reward, team, 1, power, power));
            // No answer counts like a refusal: progress and reward are booked only after the
            // server has agreed.
            if (answer?.success == true)
            {
                Player.instance.SaveTrackPlayed(track, true, false, power, 1);
                PlayerResources.Apply(reward);
            }
        }
        // Kept in a variable because the tutorial is completed below, while the choice of the
        // start screen still needs the state from before.
        var isFirst = !Player.instance.IsTutorialComplete(TutorialState.MinigameTutorialFinished);
        if (isFirst)
        {
            await PlayerHandler.SetTutorialComplete(TutorialState.MinigameTutorialFinished);
            var payload = new Bundle();
            payload.PutData("is_first_run", true);
            RuntimeStorage.SetValue("start_screen_payload", payload);
        }
        RuntimeStorage.SetValue("start_screen", isFirst ? ScreenType.Username : ScreenType.Roadmap);
        await SceneLoader.Load(SceneLoader.metaScene, showLoading: false);
    }
}
