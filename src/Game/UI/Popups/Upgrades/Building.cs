/*
 * Describes a building that can be upgraded and carries the upgrade through. Of ties a screen type
 * to its table of levels, its server call and the player's field, so that the other methods work
 * alike for all five buildings. Upgrade asks, checks the resources, has the price confirmed and
 * calls the server; the local player changes only after an answer has come. The level isn't stored
 * here but read from the player each time.
 */
namespace Game;

/// <summary>A building whose level the player raises: what each level costs and does, and who raises it.</summary>
public sealed class Building
{
    /// <summary>
    /// The length of the cycle in which the gym's effects repeat; see GetGymEffect.
    /// </summary>
    const int CyclistsForLevel = 5;

    public ScreenType screen { get; private init; }
    public LocalText name { get; private init; }
    /// <summary>The title of the question whether the building grows.</summary>
    public LocalText title { get; private init; }
    Func<Player, int> getLevel { get; init; }
    Action<Player, short> setLevel { get; init; }
    Func<bool, Task<UpgradeResponse?>> upgrade { get; init; }
    List<Level> levels { get; init; }

    /// <summary>
    /// The effect is a function, so its text is put together on each read and not when the table is
    /// made.
    /// </summary>
    public sealed record Level(int level, int costGold, int costGems, Func<string> describe)
    {
        public string effect => describe();
    }

    public int level => getLevel(Player.instance);
    /// <summary>The next level; null at the top.</summary>
    public Level? next => Find(level + 1);
    /// <summary>
    /// Gives null for a level without a row. That is how next tells that the top is reached, and
    /// how the dialog finds that nothing comes later.
    /// </summary>
    public Level? Find(int level) => levels.Find(row => row.level == level);

    /// <summary>All levels from the first that has to be paid.</summary>
    public IEnumerable<Level> all => levels.Where(static row => row.level > 1).OrderBy(static row => row.level);

    /// <summary>
    /// Of binds the upgrade call to the instance it finds at that moment, so the server must exist
    /// before a building is made.
    /// </summary>
    static ServerApi server => ServerApi.instance!;

    /// <summary>
    /// Makes a new object on each call. Only the five types below are known; another, such as Club,
    /// throws.
    /// </summary>
    public static Building Of(ScreenType screen) => screen switch
    {
        ScreenType.Camp => new()
        {
            screen = screen, name = Keys.Camp, title = Keys.Camp_upgrade, levels = Typed(UpgradeDefs.camp),
            upgrade = server.UpgradeCampAuthorized,
            getLevel = static player => player.level_camp, setLevel = static (player, level) => player.level_camp = level,
        },
        ScreenType.Gym => new()
        {
            screen = screen, name = Keys.Gym, title = Keys.Gym_upgrade, levels = [
                .. UpgradeDefs.gym.Select(static row => new Level(row.level, row.costGold, row.costGems, () => GetGymEffect(row.level)))],
            upgrade = server.UpgradeGymAuthorized, getLevel = static player => player.level_gym,
            setLevel = static (player, level) => player.level_gym = level,
        },
        ScreenType.Merge => new()
        {
            screen = screen, name = Keys.Merge, title = Keys.Merge_upgrade, levels = Typed(UpgradeDefs.merge),
            upgrade = server.UpgradeMergeAuthorized,
            getLevel = static player => player.level_merge, setLevel = static (player, level) => player.level_merge = level,
        },
        ScreenType.Recruitment => new()
        {
            screen = screen, name = Keys.Recruitment, title = Keys.Recruitment_upgrade, levels = Typed(UpgradeDefs.recruitment),
            upgrade = server.UpgradeRecruitmentAuthorized,
            getLevel = static player => player.level_recruitment, setLevel = static (player, level) => player.level_recruitment = level,
        },
        ScreenType.Techtree => new()
        {
            screen = screen, name = Keys.Tech_tree, title = Keys.Techtree_upgrade, levels = Typed(UpgradeDefs.techtree),
            upgrade = server.UpgradeTechtreeAuthorized,
            getLevel = static player => player.level_techtree, setLevel = static (player, level) => player.level_techtree = level,
        },
        _ => throw new ArgumentOutOfRangeException(nameof(screen), screen, "This is no building that grows"),
    };

    /// <summary>Asks, takes the price, and raises the level. True when it has grown: then the screen shows it.</summary>
    /// <param name="buttons">What can't be pressed meanwhile.</param>
    public async Task<bool> Upgrade(Group buttons)
    {
        // Taken before the first wait, so that price, confirmation and expected level come from
        // one row, even if the player's level changes while the dialog is open.
        var offered = next;
        var answer = await UpgradeDialog.Show(this);
        // At the top there is no next level: the dialog still opens to say so, and whatever the
        // answer, nothing is bought.
        if (answer == DialogButton.Close || offered is not { } wanted) return false;
        var withGems = answer == DialogButton.Second;
        var (cost, currency) = withGems ? (wanted.costGems, ResourceType.gems) : (wanted.costGold, ResourceType.gold);
        // The order matters: the confirmation is asked only if the resources suffice, and the
        // server only after both.
        if (!await ResourcesHandler.CheckEnoughResources(cost, currency)
            || !await ConfirmUpgradeDialog.Show(cost, currency, wanted.level, name))
            return false;
        // Without a response the method ends here, before the local price is taken or the level
        // set.
        if (await buttons.Ask(() => upgrade(withGems), static _ => TellFailed()) is not { } raised) return false;
        // A difference is only logged. The server's level wins: if 4 was expected and 5 comes
        // back, the player gets 5, while the price stays that of level 4.
        if (raised.level != wanted.level)
            Log.Error($"{screen} is upgraded to level {raised.level} on BE, but client expected level {wanted.level}");
        var player = Player.instance;
        // Brings the player's local resources in line with the price of the chosen currency.
        PlayerResources.Apply(new Transaction(currency, cost), asCost: true);
        setLevel(player, raised.level);
        player.city_upgrade++;
        return true;
    }

    /// <summary>Tells a player whose level is too low that levels come from races.</summary>
    public static async Task ExplainLevel(int playerLevel)
    {
        var dialog = Dialog.ShowAndGetDialog(Keys.Upgrade,
            Keys.Cant_upgrade_dialog.Translate(("{resource}", TmpIcons.level), ("{number}", $"{playerLevel}")),
            firstButtonText: Keys.Race);
        dialog.SetIcon(Icons.Get("lock"));
        // Only the first button leads to the races; closing the dialog in another way leaves the
        // player where they are.
        if (await dialog.WaitUntilClosed() == DialogButton.First) ScreenManager.instance?.ActivateScreen(ScreenType.Roadmap);
    }

    static void TellFailed() => Dialog.ShowAlert(Keys.Error, Keys.Upgrade_failed, Keys.Cancel).Forget();

    /// <summary>
    /// Each level keeps its row in the closure, so GetEffect fills in that row's text when the
    /// effect is read.
    /// </summary>
    static List<Level> Typed(IEnumerable<UpgradeTypedDef> rows) =>
        [.. rows.Select(static row => new Level(row.level, row.costGold, row.costGems, () => GetEffect(row)))];

    /// <summary>What one step of each effect is worth.</summary>
    static string GetEffect(UpgradeTypedDef row) => row.description.Substitute(
        ("{maxSmileys}", "1"), ("{smileySintervalReduction}", "1"), ("{smileysDayLimit}", "2"), ("{smileysExtraCoins}", "3"),
        ("{extraMergeSlot}", "1"), ("{mergeFinalRewardBoost}", "10"), ("{mergeFinalGoldRewardBoost}", "10"),
        ("{extraRecruitSlot}", "1"), ("{higherMaxTier}", "1"), ("{higherStartTierChance}", "25"),
        ("{higherStartTierBonus}", "1"), ("{higherPossibleStartingLevel}", "1"), ("{numberMaxBasePower}", "5"),
        ("{higherStartTrainingPoints}", "10"), ("{value}", $"{row.value}"), ("{researchNumber}", "1")).SubstituteSprites();

    /// <summary>Every fifth level is another place; the others make levels cheaper for riders of one tier more.</summary>
    static string GetGymEffect(int level)
    {
        // Counted from level 1, which is free. Level 6 makes 5 steps, and 5 % 5 is 0: another
        // place. Level 7 makes 6 steps, and 6 / 5 gives tier 1. Levels 2 to 5 make 1 to 4 steps
        // and show the text for zero instead of a digit.
        var steps = level - 1;
        return steps % CyclistsForLevel == 0
            ? Keys.Effect_increases_v2.Translate(("{number}", "1"))
            : Keys.Effect_upgrade_v2.Translate(("{number}", Formatting.Percent(10)),
                ("{number2}", steps < CyclistsForLevel ? Keys.Zero : $"{steps / CyclistsForLevel}"), ("{resource}", TmpIcons.tierLearned));
    }
}
