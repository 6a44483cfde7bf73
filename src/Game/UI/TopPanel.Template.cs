/*
 * Builds the bar with the level badge, the counters, the tooltip and both animators, and lays the
 * counters out again when the room changes. Build fills the counters dictionary on which the
 * numbers, timers and layout of the panel rely. Arrange is called through MakeRoom, when the
 * window, the screen or the visibility of a second-row counter changes, and isOneRow decides
 * between its two layouts.
 */
namespace Game;

partial class TopPanel
{
    const float RowTop = 24, SecondRowTop = 132, PillHeight = 64, Gap = 28;
    /// <summary>The room that is needed at each side for all counters beside each other.</summary>
    const float RoomForOneRow = 400;

    /// <summary>
    /// Lies inside the bar and is shifted sideways by Arrange, while the animator shifts the bar up
    /// and down; with one widget for both, each would overwrite the other's shift.
    /// </summary>
    readonly Box row = new() { name = "Row" };
    /// <summary>
    /// The window size for which Arrange last ran; OnLateFrame compares it with the present one.
    /// </summary>
    Vector2 arrangedFor;

    void Build()
    {
        rectTransform.pivot = new(0.5f, 1);
        this.Top(0, 190);
        var bar = new Box { name = "Counters" }.Fill();
        levelBadge = new LevelBadge();
        var levelButton = new Button(OnClickLevelBadge) { name = "Level" };
        levelButton.takesTouches = true;
        // The shade reaches 3000 beyond both sides, so that it also covers the margins of a wide
        // window.
        bar.Add(new Image(Skins.TopShade).Top(0, 190, left: -3000, right: -3000),
            row.Fill().With(levelButton.At(14, -10, 124, 138, 0, 1).With(levelBadge.Fill())));

        (pvpAvailability, worldMapAvailability, tierUpgradingAvailability) =
            (LocalDefs.instance.leaderboardsAvailability, LocalDefs.instance.worldMapAvailability,
                LocalDefs.instance.tierUpgradingAvailability);
        // Four columns; what is rarer stands in a second row below its neighbour.
        Pill(ResourceType.energy, "energy", OnClickPlusEnergy, 172, 200);
        Pill(ResourceType.gold, "gold", OnClickPlusGold, 400, 222);
        Pill(ResourceType.gems, "gem", OnClickPlusGems, 650, 188);
        Pill(ResourceType.energy_champ, "energyChamp", OnClickChampEnergy, 866, 198);
        Pill(ResourceType.event_tokens, "eventToken", OnClickEventTokens, 400, 222, secondRow: true);
        Pill(ResourceType.tier_upgraders, "tierUpgrader", OnClickTierUpgraders, 650, 188, secondRow: true);
        Pill(ResourceType.power, "powerTemporary", OnClickTemporaryPower, 866, 198, secondRow: true);

        var tooltip = BuildTooltip();
        row.Add(tooltip);
        Add(bar);
        // At t = 0 the bar stands 240 above its place, at t = 1 in it. Once it is fully hidden,
        // the count of flying rewards is reset, so that walks waiting for them can go on.
        Add(animator = new Animator(Clock.Game).Switch(SHOW_BOOL, 0.24f, t => bar.shift = new(0, 240 * (1 - Ease.Out(t))), on: "Shown",
            off: HIDDEN_STATE, offEnd: OnHideAnimEventResetAnimatedTransaction));
        // Begins out of sight, as in the hidden state.
        bar.shift = new(0, 240);

        void Pill(ResourceType type, string icon, Action clicked, float x, float width, bool secondRow = false)
        {
            var pill = Kit.Resource(icon, clicked);
            counters[type] = new(type, pill, secondRow, x);
            // The second row starts hidden. IsShown switches a pill on when its condition holds,
            // and the layout is then done anew.
            pill.active = !secondRow;
            row.Add(pill.At(x, -(secondRow ? SecondRowTop : RowTop), width, PillHeight, 0, 1));
        }
    }

    static bool isOneRow => Screen.sideMargin >= RoomForOneRow;

    /// <summary>In a wide window the second row stands at the end of the first.</summary>
    void Arrange()
    {
        arrangedFor = Screen.pixels;
        scale = Spread.isWindowWide ? Spread.Larger : 1;
        // The right end of what has been placed so far. It starts at the end of the first row and
        // grows with each pill that is moved up.
        var end = Screen.Width - 16;
        foreach (var counter in counters.Values)
        {
            if (!counter.inSecondRow || !counter.pill.active) continue;
            // Cancels the pill's own left and puts it one gap behind the end, raised by 132 - 24 =
            // 108 into the first row. In two rows the pill returns to where Build put it.
            counter.pill.shift = isOneRow ? new(end + Gap - counter.left, SecondRowTop - RowTop) : default;
            if (isOneRow) end += Gap + counter.pill.rectTransform.sizeDelta.X;
        }
        // Moves the row left by half of what was added, which keeps it centred. With event tokens
        // (222) and temporary power (198) the end grows by 28 + 222 + 28 + 198 = 476, so the row
        // shifts by -238. In two rows nothing was added and the shift is 0.
        row.shift = new((Screen.Width - 16 - end) / 2, 0);
    }

    Widget BuildTooltip()
    {
        var panel = new Image(Skins.WhiteCard) { name = "Level tooltip" };
        levelTooltipUserName = Kit.Literal("", Lettering.RowTitle);
        levelTooltipLevel = Kit.Line(default, Lettering.Caption);
        levelTooltipXP = Kit.Line(default, Lettering.Caption);
        medalsText = Kit.Text(default, Lettering.Caption.Sized(44));
        medalsText.autoSize = false;
        panel.Add(new Column { gap = 6, padding = new(26, 20, 26, 30), stretch = true }, new SizeFitter(),
            levelTooltipUserName.Sized(0, 46), levelTooltipLevel.Sized(0, 40), levelTooltipXP.Sized(0, 52), medalsText);
        // Touches pass through the tooltip to what lies below; it needs none itself, as any press
        // closes it.
        var group = new Group { opacity = 0, takesTouches = false };
        panel.At(18, -176, 380, 0, 0, 1).Add(group);
        // Used for both directions. The panel fades in while it grows from 0.9 to 1, and OutBack
        // carries it a little beyond 1 before it settles.
        void Unfold(float t) => (group.opacity, panel.scale) = (t, 0.9f + 0.1f * Ease.OutBack(t));
        tooltipAnimator = new Animator(Clock.Real).Switch(levelTooltipShownBool, 0.16f, Unfold, on: "Shown", off: HIDDEN_STATE);
        panel.Add(tooltipAnimator, tooltipKey = new(() => ShowTooltip(false)) { enabled = false });
        return panel;
    }
}
