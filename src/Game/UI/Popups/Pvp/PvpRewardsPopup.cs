/*
 * Explains duels on the first tab and lists the prizes of the daily, weekly and monthly leagues on
 * the three others. Init hands each league's definitions and the player's position to SetRewards,
 * which sorts the lines, notes his own in marked and fills the list. IsFor decides both that index
 * and the look of the row. Leagues count from 0 but their tabs from 1, which HandleTabChanged
 * evens out.
 */
namespace Game;

/// <summary>How duels work, and what each place of a league wins. The player's own place is marked.</summary>
public sealed class PvpRewardsPopup : AbstractPopup
{
    const float RowHeight = 84;

    public Label explanationText;
    public Tabs tabs;
    readonly LongList[] leagues = [Kit.LongList(side: 0), Kit.LongList(side: 0), Kit.LongList(side: 0)];
    /// <summary>
    /// Per league the index of the player's line after sorting, or -1 when no line covers his
    /// position.
    /// </summary>
    readonly int[] marked = new int[3];

    public static Task Show(int dailyPosition, int weeklyPosition, int monthlyPosition) =>
        Open<PvpRewardsPopup>(popup => popup.Init(dailyPosition, weeklyPosition, monthlyPosition));

    void Init(int dailyPosition, int weeklyPosition, int monthlyPosition)
    {
        SetRewards(0, Defs.game.daily_league_rewards, dailyPosition);
        SetRewards(1, Defs.game.weekly_league_rewards, weeklyPosition);
        SetRewards(2, Defs.game.monthly_league_rewards, monthlyPosition);
        var (pvp, icon) = (Defs.game.pvp, TmpIcons.energyChamp.Big());
        explanationText.text = Keys.pvp_explanation.Translate(("{number1}", $"{pvp.pvp_energy_cost_low}"),
            ("{number2}", $"{pvp.pvp_energy_percentage_power_reduction}"),
            ("{number3}", $"{pvp.pvp_energy_cost_standard}"), ("{number4}", $"{pvp.pvp_energy_cost_high}"),
            ("{number5}", $"{pvp.pvp_energy_percentage_power_bonus}"), ("{icon}", icon), ("{icon}", icon), ("{icon}", icon));
        // Subscribed after marked is filled: the zeros of a new array would pass for the first
        // line being his.
        tabs.tabOpened += HandleTabChanged;
    }

    void SetRewards(int league, List<PvpRewardDef> definitions, int position)
    {
        // The index in marked is only right for this sorted copy, so the rows are made from it as
        // well. Should lines overlap, FindIndex takes the one that begins first.
        List<PvpRewardDef> lines = [.. definitions.OrderBy(static line => line.position_min)];
        marked[league] = lines.FindIndex(line => IsFor(line, position));
        leagues[league].Set(lines.Count, RowHeight, i => MakeRow(lines[i], IsFor(lines[i], position)), own: marked[league]);
    }

    /// <summary>A line that ends before it begins is for all further places.</summary>
    public static bool IsFor(PvpRewardDef line, int position) =>
        position >= line.position_min && (position <= line.position_max || line.position_max < line.position_min);

    static Image MakeRow(PvpRewardDef line, bool own)
    {
        var (min, max) = (line.position_min, line.position_max);
        // 5 to 5 reads "5", 101 to 0 reads "101+", and 4 to 10 uses the translated text with both
        // numbers.
        var places = min == max ? $"{min:N0}" : min > max ? $"{min:N0}+"
            : Keys.places_from_to.Translate(("{number1}", $"{min:N0}"), ("{number2}", $"{max:N0}"));
        // Only a line for a single place gets a medal; one for places 1 to 3 has none.
        var medal = min == max ? min switch { 1 => "medalGold", 2 => "medalSilver", 3 => "medalBronze", _ => null } : null;
        return new Image(Skins.Row(own)).With(medal == null ? null : Kit.Icon(medal).At(14, 3, 64, 64, 0),
            Kit.Line($"{Keys.Position} {places}", Lettering.RowTitle).Fill(94, 0, 330, 7),
            Kit.Line($"{line.reward.amount:N0} {line.reward.type.Glyph().Big()}", Lettering.Number.Sized(40), TextAlign.Right)
                .Fill(500, 0, 24, 7));
    }

    /// <summary>The first one is the explanation.</summary>
    void HandleTabChanged(int index)
    {
        // Tab 2 is the weekly league, at index 1. Without a line of his own the list stays where
        // it is.
        if (index > 0 && marked[index - 1] >= 0) leagues[index - 1].GoTo(marked[index - 1]);
    }

    [Template("Popups/PvpRewardsPopup")]
    void Build()
    {
        var window = Kit.Window(Keys.Rewards, OnClickClose, height: 980).Wide(1500, 900);
        explanationText = Kit.Text(default, Lettering.Body);
        var poster = Kit.Poster("pvp", Look.Red);
        // The layout waits for the placing, as only then is it known whether the poster stands
        // beside the text or above it.
        window.placed += isWide =>
        {
            poster.isBeside = isWide;
            if (isWide) poster.At(16, -5, 430, 540, 0);
            else poster.Top(26, 230, 16, 16);
            if (isWide) explanationText.Fill(490, 26, 30, 16);
            else explanationText.Top(290, 330, 30, 30);
        };
        tabs = Kit.Tabs((Keys.Info, new Box().With(poster, explanationText)),
            (Keys.Daily_score, leagues[0]), (Keys.Weekly_score, leagues[1]), (Keys.Monthly_score, leagues[2]));
        window.body.Add(tabs.sceneObject.Get<Widget>()!.Fill(-16, -10, -16, -26));
        AddWindow(window);
    }
}
