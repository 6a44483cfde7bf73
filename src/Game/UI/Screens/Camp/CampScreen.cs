/*
 * Ties the camp screen to the living camp. OnCreated finds the camera controller and its reward
 * spots, OnStarted follows the player's events and begins levels, quest, offers and lessons, and
 * OnLateFrame places names and bubbles over the world in each frame. The world may still be
 * loading, so the code checks view?.world, and AwaitWorld lifts the veil once it is ready.
 */
namespace Game;

/// <summary>Home: the ways to everything, over the living camp.</summary>
public sealed partial class CampScreen : UIScreen
{
    readonly List<CampLabel> labels = [];
    CampCameraController? view;

    bool isWorldThere => view?.world is { ready.IsCompleted: true };

    protected override void OnCreated()
    {
        base.OnCreated();
        view = Scenes.Find<CampCameraController>();
        veil.active = !isWorldThere;
        foreach (var spot in view?.rewards.campRewards ?? []) spot.Init(rewardButtonContainer);
        AudioPlayer.PlayMusic(AudioPlayer.library.mainTheme, forceRestart: false);
        AudioLibrary.instance.defaultSnapshot.TransitionTo(1);
    }

    protected override void OnStarted()
    {
        AudioPlayer.PlayOneShotSfx2D(AudioPlayer.library.campScreen);
        AudioPlayer.PlayAmbient(AudioPlayer.library.campAmbient);
        Run(AwaitWorld());
        // Without a player the sounds and AwaitWorld still run, but nothing below does.
        if (Player.instance is not { } player) return;
        Follow(() => player.levelCampChanged += ShowLevels, () => player.levelCampChanged -= ShowLevels);
        Follow(() => player.resourcesChanged += ShowArrow, () => player.resourcesChanged -= ShowArrow);
        Follow(() => player.countryChanged += Dress, () => player.countryChanged -= Dress);
        // The events tell just of changes, so the present state is shown once by hand.
        Dress(player.country);
        ShowLevels();
        quest.Begin();
        ShowOffers();
        BeginLessons();
        if (view?.world is { } world) PaintBridge(world, 0);
    }

    protected override void OnDestroyed()
    {
        AudioPlayer.StopAmbient();
        raceButtonTutorialHand?.Dispose();
        // A set flag means ShowGrowth was cut off before its way back had ended, so the world has
        // to be told to leave the building.
        if (isShowingGrowth) view?.world?.LeaveBuilding();
        foreach (var spot in view?.rewards.campRewards ?? []) spot.Leave();
        base.OnDestroyed();
    }

    protected override void OnLateFrame()
    {
        // Comes before the check, so the buttons fit the window even while there is no world.
        UseWindow();
        if (view?.world is not { } world) return;
        foreach (var label in labels) label.Follow(world);
        var spots = view.rewards.campRewards;
        for (var i = 0; i < spots.Count; i++)
        {
            // Guest i belongs to spot i. This stands before the skip, so a spot that has become
            // free also loses its guest.
            world.ShowGuest(i, spots[i].state == CampReward.State.HasReward);
            if (spots[i].state == CampReward.State.Free) continue;
            var at = world.ToScreen(spots[i].rewardButtonPosition);
            spots[i].rewardButton?.UpdatePosition(new(at.X, at.Y));
            // StepAside has to follow UpdatePosition, as it corrects the place set there.
            if (spots[i].rewardButton is { keepOnScreen: true, direction: not CampRewardButton.Direction.Up } waiting) StepAside(waiting);
        }
    }

    /// <summary>
    /// The bubble of a guest beyond the edge of the screen stays at the edge, and moves over or under the names of buildings.
    /// </summary>
    void StepAside(CampRewardButton bubble)
    {
        const float Half = 70, Air = 8;
        var at = bubble.rectTransform;
        foreach (var label in labels)
        {
            if (!label.active) continue;
            var (name, place) = (label.targetGraphic!.rectTransform, at.center);
            var (aside, above) = (Math.Abs(place.X - name.center.X), place.Y - name.center.Y);
            // A name 60 high needs 70 + 8 + 30 = 108. A bubble 40 above its middle moves up 68,
            // one 40 below moves down 68, and both end 108 away.
            var room = Half + Air + name.size.Y / 2;
            if (aside < Half + name.size.X / 2 && Math.Abs(above) < room)
                at.anchoredPosition += new Vector2(0, above < 0 ? -room - above : room - above);
        }
    }

    /// <summary>The player's own rider, on the road around the camp.</summary>
    void Dress(string? country) => view?.world?.playerOutfit = CyclistDresser.PlayersJersey(country);

    /// <summary>Until the camp stands, the valley of the loading screen stays.</summary>
    IEnumerator<Wait?> AwaitWorld()
    {
        const float Seconds = 0.3f;
        // Remembered before the wait: a world that was there at the start skips the fade, and the
        // names show at once.
        var isThere = isWorldThere;
        if (!isThere) yield return Wait.Until(() => isWorldThere);
        for (var time = 0f; !isThere && time < Seconds; time += Time.unscaledDeltaTime)
        {
            names.opacity = time / Seconds;
            veil.color = veil.color.WithOpacity(1 - names.opacity);
            yield return null;
        }
        names.opacity = 1;
        veil.active = false;
    }

    static void OnClickInbox() => InboxPopup.Show().Forget();
    static void OnClickSettings() => SettingsPopup.Show().Forget();
    static void Visit(ScreenType type) => ScreenManager.instance?.ActivateScreen(type);
}
