/*
 * A banner that opens the chain screen and counts down to the end of the chain. Its look is built
 * in the constructor, while everything that depends on the player's progress waits for OnStarted,
 * which also removes the button if no chain is active for him.
 */
namespace Game;

/// <summary>Leads to the chain as long as it is there.</summary>
public sealed class LegendaryChainOfferButton : Widget
{
    public const float Height = 184;
    readonly TimerUI timer = new() { allowPulsing = false };
    /// <summary>Every link is taken.</summary>
    readonly Image check = Kit.Check();

    public LegendaryChainOfferButton()
    {
        name = "Legendary chain";
        var style = Lettering.Heading.Sized(46).In(Palette.White).Outlined(Look.Yellow.lip);
        Add(Kit.Pressable(new Image(Skins.Banner(Look.Yellow)) { name = "Card" }, OnClick).Fill(),
            Kit.Icon("chest", rimmed: true).At(50, 4, 146, 146, 0), Kit.Line(Keys.Legendary_chain, style).Top(34, 64, 226, 250),
            Kit.Line(Keys.Chain_of_legends_subtitle, Lettering.Label.Sized(32)).Top(98, 46, 226, 60), timer.At(-40, 24, 0, 50, 1, 1),
            check.At(150, -44, 60, 65, 0));
        this.Sized(0, Height);
    }

    /// <summary>
    /// The button destroys itself in two cases: at once without active progress, or later when the
    /// countdown reaches its end.
    /// </summary>
    protected override void OnStarted()
    {
        if (Player.instance.legendaryChainProgress is { isActiveForPlayer: true } progress)
            timer.CountdownToTargetTime(progress.endsAt, TimeFormat.StringShort, () => sceneObject.Destroy());
        else sceneObject.Destroy();
        // Compares counts, not orders: 12 claimed of 12 entries shows the check.
        check.active =
            Player.instance.legendaryChainProgress?.entryOrdersClaimed.Count == Defs.currentLegendaryChain?.legendaryChainEntries.Count;
    }

    public void OnClick() => LegendaryChainScreen.Open();
}
