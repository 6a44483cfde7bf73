/*
 * Holds the player's league team, histories and reset times as the constructor received them, and
 * explains champion energy in a dialog whose buttons lead to the shop or the championships. The
 * newest object is the one found through instance.
 */
namespace Game;

/// <summary>The leagues of contests with other players. So far it only keeps what the start hands over.</summary>
public partial class Pvp
{
    public static Pvp? instance { get; private set; }

    public readonly PvpTeamDb? team;
    public readonly Dictionary<PvpHistoryLeaderboardType, PvpHistoryDb> histories;
    public readonly int dailyResetHour, weeklyResetHour;
    public readonly DayOfWeek weeklyResetDay;

    public Pvp(PvpTeamDb? team, Dictionary<PvpHistoryLeaderboardType, PvpHistoryDb> histories, int dailyResetHour, int weeklyResetHour, DayOfWeek weeklyResetDay)
    {
        (this.team, this.histories) = (team, histories);
        (this.dailyResetHour, this.weeklyResetHour, this.weeklyResetDay) = (dailyResetHour, weeklyResetHour, weeklyResetDay);
        instance = this;
    }

    /// <summary>What champion energy is for, how it grows, and where there is more.</summary>
    public static async Task ShowChampEnergyInfoPopup()
    {
        const ResourceType energy = ResourceType.energy_champ;
        var player = Player.instance;
        // Seconds are shown as minutes: 600 per point reads as 10. The two caps come from the
        // player, not from the shared definitions.
        var rules = Keys.energy_is_generated_v2.Translate(("{number}", $"{Defs.game.one_energy_champ_per_x_seconds / 60}"), ("{number2}", "1"))
            + $"\n{Keys.Cap_for_generation} {player.totalMaxEnergyChamp}.\n" + Keys.you_can_earn.Translate(("{resource}", $"{player.totalMaxEnergyChampReward}"));
        // On the championships screen the second button gets no text, as it would lead to where
        // the player already is.
        var isThere = ScreenManager.instance?.currentScreenType == ScreenType.Pvp;
        var button = await Dialog.ShowFull(energy.GlyphNamed(), Keys.Champ_energy_is_used + "\n", rules, Keys.Get_more + energy.Glyph(), isThere ? "" : Keys.Championships);
        if (button == DialogButton.First) ShopScreen.Open(ShopScreen.Section.ChampEnergy);
        if (button == DialogButton.Second) PvpScreen.Open();
    }
}
