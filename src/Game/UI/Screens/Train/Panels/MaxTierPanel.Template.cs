/*
 * Draws the offer to raise a rider's highest tier in the form that its mode asks for. ShowMode
 * rebuilds the card's contents on each call: a waiting line when disabled, two priced ways when
 * idle, a countdown with a speedup while upgrading, and a claim button at the end. UpdateTime then
 * keeps the time and the speedup price current.
 */
namespace Game;

partial class MaxTierPanel
{
    const float NoteHeight = 84;

    /// <summary>
    /// Each is null unless the present mode shows it; speedupButton serves both the idle and the
    /// upgrading mode.
    /// </summary>
    public PushButton? upgradeButton, speedupButton, claimButton;
    readonly StateCard card = Kit.StateCard("tierUpgrader", Keys.Plus_max_tier_text);
    Widget waiting;
    Label timeText => card.timer;

    void Build() => Add(waiting = WaitingLine("tierUpgrader", Keys.Plus_max_tier_text, ShowInfo), card.Fill());

    void ShowMode()
    {
        (card.active, waiting.active) = (mode != Mode.Disabled, mode == Mode.Disabled);
        // Only the idle card carries a note, which makes it 130 + 84 = 214 high.
        this.Sized(0, waiting.active ? Line : 130 + (mode == Mode.Idle ? NoteHeight : 0));
        // Cleared first, so that no button of the former mode is still referred to; the branches
        // below set those that the new mode has.
        upgradeButton = speedupButton = claimButton = null;
        var aim = $"{Keys.tier.Translate()} {cyclist.max_tier + 1}";
        card.actionWidth = mode == Mode.Idle ? 552 : StateCard.ActionWidth;
        card.SetCaption(mode == Mode.Idle ? $"{aim}: {Formatting.TimeSpanString(upgradingDuration, 1)}" : aim);
        card.ShowNote(mode == Mode.Idle
            ? $"{GetExplanation()}\n{Keys.storage.Translate()}: {Player.instance.tier_upgraders} {TmpIcons.tierUpgrader}" : "",
            mode == Mode.Idle ? NoteHeight : 0);
        if (mode == Mode.Idle) ShowWays();
        if (mode == Mode.Upgrading) speedupButton = card.ShowRunning(Speedup, "");
        if (mode == Mode.Claim) claimButton = card.ShowReady(Claim);
    }

    /// <summary>Shows the two ways to a higher limit: for upgraders with patience, or for gems without.</summary>
    void ShowWays()
    {
        upgradeButton = Kit.Button(default, StartUpgrading, Look.Green, "tierUpgrader", $"{upgraderCost}");
        // Nothing runs yet, so the price covers the full duration.
        speedupButton = Kit.Button(default, Speedup, Look.Purple, "gem", $"{GetSpeedupCost(upgradingDuration):N0}");
        (upgradeButton.icon, speedupButton.icon) = ("clock", "sprint");
        upgradeButton.tooDear = Player.instance.tier_upgraders < upgraderCost;
        card.ShowPlain(Buttons(upgradeButton, speedupButton));
    }

    /// <summary>
    /// Needs the speedup button, so ShowMode must have run for a mode that has one.
    /// </summary>
    void UpdateTime(Timer running, TimeSpan remaining)
    {
        timeText.text = Formatting.TimeSpanString(remaining, 2);
        var cost = GetSpeedupCost(remaining);
        speedupButton!.price.text = $"{cost:N0}";
        // The button goes away once the remaining time costs nothing.
        speedupButton.active = cost > 0;
    }
}
