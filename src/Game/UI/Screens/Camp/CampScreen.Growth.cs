namespace Game;

/// <summary>The camp's own building, and how the player sees that something has grown.</summary>
partial class CampScreen
{
    const float WaySeconds = 0.55f, LookSeconds = 1.5f;
    const int WordSize = 60;

    bool isShowingGrowth;

    /// <summary>Asks for the camp's next level. Whoever does so elsewhere comes home to see it grow.</summary>
    public static async Task<bool> UpgradeCamp(Group buttons)
    {
        if (!await Building.Of(ScreenType.Camp).Upgrade(buttons)) return false;
        ScreenManager.instance?.ActivateScreen(ScreenType.Camp);
        return true;
    }

    /// <summary>Names and buildings tell their levels. What has grown since the last visit is shown one after the other.</summary>
    void ShowLevels(int _ = 0)
    {
        if (view?.world is not { } world) return;
        foreach (var label in labels)
            if (!label.HasGrown(world)) label.ShowLevel(world);
        ShowArrow();
        if (!isShowingGrowth && labels.Exists(label => label.HasGrown(world))) Run(ShowGrowth(world));
    }

    void ShowArrow(ResourceType type, int change)
    {
        if (type is ResourceType.gold or ResourceType.gems) ShowArrow();
    }

    void ShowArrow() => home.ShowArrow(Building.Of(ScreenType.Camp).next is { } next && Player.instance.gold >= next.costGold);

    IEnumerator<Wait?> ShowGrowth(CampWorld world)
    {
        isShowingGrowth = true;
        while (labels.Find(label => label.HasGrown(world)) is { } grown)
        {
            // Medals for it come first, one after the other.
            do
            {
                yield return Wait.Until(() => isWorldThere && isQuiet);
                yield return Wait.Seconds(Pause, Clock.Real);
            }
            while (!isQuiet);
            var building = grown.BuildingIn(world);
            for (var time = 0f; time < WaySeconds; time += Time.unscaledDeltaTime)
            {
                world.Approach(building, Ease.InOut(time / WaySeconds));
                yield return null;
            }
            world.Approach(building, 1);
            world.Celebrate(building);
            AudioPlayer.PlayOneShotSfx2D(AudioPlayer.library.upgradeBuildingModel);
            FloatingText.ShowUpgraded(Keys.Upgraded, WordSize, new(0, 420, 0), transform);
            grown.ShowLevel(world);
            yield return Wait.Seconds(LookSeconds, Clock.Real);
            for (var time = 0f; time < WaySeconds; time += Time.unscaledDeltaTime)
            {
                world.Approach(building, Ease.InOut(1 - time / WaySeconds));
                yield return null;
            }
            world.Approach(building, 0);
        }
        foreach (var label in labels) label.ShowLevel(world);
        isShowingGrowth = false;
    }
}
