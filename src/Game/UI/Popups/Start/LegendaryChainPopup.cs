/*
 * Announces the running chain with a golden chest and its first gifts, and opens the chain's own
 * screen at a click. Build places the box for the gifts, and ShowGifts fills it from the current
 * chain when the popup is opened. The box is created with the popup itself, so both methods work
 * on the same one.
 */
namespace Game;

/// <summary>The legendary chain is running.</summary>
public sealed class LegendaryChainPopup : AbstractPopup
{
    const int GiftsShown = 3;
    const float Tile = 170, Link = 96;
    readonly Box gifts = new() { name = "Gifts" };

    public static Task<LegendaryChainPopup> Show() => Open<LegendaryChainPopup>(popup => popup.ShowGifts(), inTurn: true);

    /// <summary>How the chain begins.</summary>
    void ShowGifts()
    {
        gifts.Add(new Row { gap = 8, align = new(0.5f, 0.5f) });
        // Sorted by their order, because the list need not be; a chain with fewer than three
        // entries simply shows fewer.
        foreach (var entry in Defs.currentLegendaryChain.legendaryChainEntries.OrderBy(static entry => entry.order).Take(GiftsShown))
        {
            // The link goes in before its gift, so none is left hanging after the last one.
            if (gifts.sceneObject.children.Count > 0)
                gifts.Add(new Image(Skins.ChainLink) { name = "Link", takesTouches = false }.Sized(Link, Link * 0.45f));
            gifts.Add(Kit.Reward($"{entry.reward.type}", $"{entry.reward.amount:N0}").Sized(Tile, Tile));
        }
    }

    static void OnClick() => LegendaryChainScreen.Open();

    [Template("Popups/LegendaryChainPopup")]
    void Build()
    {
        var window = Kit.Window(Keys.Legendary_chain, OnClickClose, Look.Yellow, 1130);
        var button = Kit.Button(Keys.Show_me, OnClick);
        button.shines = true;
        window.ShowFirst(Kit.LitPoster(new Image(Skins.OpenedChest(ChestKind.Golden)) { name = "Chest", takesTouches = false }, 470, 15,
            700, -80, Look.Yellow), 420, 420).body.Add(
                Kit.Text(Keys.Legendary_chain_popup_text, Lettering.Body, TextAlign.Center).Top(420, 100, 20, 20), gifts.Top(546, 170),
                button.Alone());
        AddWindow(window);
    }
}
