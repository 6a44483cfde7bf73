/*
 * Gives a player a half-researched tech tree and opens its screen; the rest of the name says what
 * is pressed there. Open writes player, groups and records after the login and before the
 * timekeeper starts and the home screen loads. Only when that screen has settled does it open the
 * tree and press a group, the upgrade button or a single technology, with pauses between.
 */
using Game;
using GameCoreEngine;

/// <summary>
/// The tech tree of somebody who has come far: "techtree", "techtree-chain" and so on, "techtree-chain+104" with a pressed technology.
/// Only this game believes it, not the server.
/// </summary>
static class TechtreePictures
{
    const string Name = "techtree";

    /// <summary>
    /// Only the beginning is checked; an unknown group passes here and fails in Open.
    /// </summary>
    public static bool Has(string name) => name.StartsWith(Name, StringComparison.Ordinal);

    public static async Task Open(string name)
    {
        await QuickStart.LogIn();
        await QuickStart.PrepareFirstTrack();
        var player = Player.instance;
        if (name == "techtree-first")
        {
            player.tech_bike_count = 1;
            TimekeeperManager.instance.Init();
            await SceneLoader.Home(ScreenType.Camp);
            return;
        }
        (player.gold, player.gems, player.tech_points, player.level, player.tech_bike_count, player.level_techtree) =
            (128450, 2340, 46, 27, 3, 4);
        Techtree.instance!.techGroupRecordDbs.Add(new() { type = TechGroupType.WHEELS });
        var records = Techtree.instance.techTreeRecordDbs;
        // Records 102 and 103 must stay in this list, as their finish times are set below.
        foreach (var (id, level) in new[] { (101, 7), (102, 4), (103, 3), (104, 2), (201, 5), (202, 2), (301, 3), (401, 2),
            (501, 1), (503, 1) })
            records.Add(new() { techTreeId = id, level = level });
        // Runs after the list above, so that it fills only the gaps and keeps those levels.
        if (name.StartsWith("techtree-all", StringComparison.Ordinal)) ResearchAll(player, records);
        // One upgrade is still running and the next is already over, so one picture shows both.
        records.Find(static record => record.techTreeId == 102)!.upgradeFinishedAt = ServerTime.UtcNow.AddMinutes(48);
        records.Find(static record => record.techTreeId == 103)!.upgradeFinishedAt = ServerTime.UtcNow.AddMinutes(-1);
        TimekeeperManager.instance.Init();
        await SceneLoader.Home(ScreenType.Roadmap);
        while (ScreenManager.instance is not { inTransition: false, currentScreen: not null }) await Engine.Wait.Frame;
        await Engine.Wait.Seconds(0.3f);
        if (name == "techtree-closed")
            LocalDefs.instance.techtreeAvailability = new AvailabilityTrack { name = "tech tree", availableAt = 15 };
        TechtreeScreen.Open();
        if (name is Name or "techtree-all" or "techtree-closed") return;
        await Engine.Wait.Seconds(1.5f);
        var screen = (TechtreeScreen)ScreenManager.instance!.currentScreen!;
        // The group is the last part of the name, or the last but one if a plus follows: both
        // "techtree-chain" and "techtree-chain+104" give "chain", which matches CHAIN as case is
        // ignored.
        if (name == "techtree-free") screen.techGroupsView.OnClickFreeView();
        else if (name.StartsWith("techtree-upgrade", StringComparison.Ordinal)) screen.OnClickUpgrade();
        else screen.techGroupsView.groups.Find(box => name.Split('-', '+')[^(name.Contains('+') ? 2 : 1)]
            .Equals($"{box.type}", StringComparison.OrdinalIgnoreCase))!.OnClick();
        if (!name.Contains('+')) return;
        await Engine.Wait.Seconds(1);
        // Flashes the chain, whichever group the name has opened.
        if (name.EndsWith("+done", StringComparison.Ordinal))
        {
            screen.bicycleHandler.activeBicycle.Flash(TechGroupType.CHAIN);
            return;
        }
        // For an upgrade any other text after the plus opens the full list. Otherwise the plus is
        // part of the comparison, so "+104" finds 104 but not a technology 4.
        if (name.StartsWith("techtree-upgrade", StringComparison.Ordinal)) Engine.Scenes.Find<UpgradeDialog>()!.OnClickShowAllUpgrades();
        else
            screen.techTreeView.treeBuilder.tree.Find(node => name.EndsWith($"+{node.definition.id}", StringComparison.Ordinal))!.OnClick();
    }

    /// <summary>
    /// Overwrites the level and number of bikes that Open has set.
    /// </summary>
    static void ResearchAll(Player player, List<TechTreeRecordDb> records)
    {
        (player.level, player.tech_bike_count) = (60, 6);
        foreach (var group in Defs.techGroups.Keys) Techtree.instance!.techGroupRecordDbs.Add(new() { type = group });
        // The check sees records added on the way, so an id gets no second one.
        foreach (var def in Defs.techTrees.Where(def => !records.Exists(record => record.techTreeId == def.id)))
            records.Add(new() { techTreeId = def.id, level = 2 });
    }
}
