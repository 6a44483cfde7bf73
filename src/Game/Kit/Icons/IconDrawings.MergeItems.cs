/*
 * Turns the name of a merge item into a drawing. FindMergeItem splits the name into prefix, kind
 * and level, Goods looks up the pictures and colors of the kind, and the returned action draws a
 * Pile, either alone or on a Tile. A null result means that the name is not one of these.
 */
using static Game.Shape;

namespace Game;

/// <summary>
/// What lies on the merge board: "mergeItemGold0" is the first gold item on its tile, "mergePileGold0" the goods alone.
/// One piece, then two, then three, then a full container, which gets more precious with each level.
/// </summary>
static partial class IconDrawings
{
    static Action<Pen>? FindMergeItem(string name)
    {
        var tile = name.StartsWith("mergeItem", StringComparison.OrdinalIgnoreCase);
        if (!tile && !name.StartsWith("mergePile", StringComparison.OrdinalIgnoreCase)) return null;
        // Both prefixes are nine letters long, so one cut serves both. "mergeItemGold0" leaves
        // "Gold" as the kind and "0" as the level.
        var kind = name[9..].TrimEnd("0123456789".ToCharArray());
        // An unknown kind gives null even after a fitting prefix, as with "mergeItemRandom", which
        // has a drawing method of its own.
        if (Goods(kind) is not { } goods) return null;
        // A name without digits fails to parse, which leaves level at 0, the single piece.
        _ = int.TryParse(name.AsSpan(9 + kind.Length), out var level);
        return tile ? p => Tile(p, goods, level) : p => Pile(p, goods, level);
    }

    static (Action<Pen> piece, Action<Pen> container, uint tint, uint lip)? Goods(string kind) => kind.ToLowerInvariant() switch
    {
        "gold" => (Gold, Bag, 0xFFF0C0, 0xE0A21A),
        "gem" or "gems" => (Gem, Bag, 0xFFE0EE, 0xD8498F),
        "energy" => (Energy, Crate, 0xD9F0FF, 0x2C8FD6),
        "experience" => (Experience, Book, 0xDDE9FF, 0x3C74CF),
        "tierupgrader" or "tierupgraders" => (TierUpgrader, Toolbox, 0xE4F7D8, 0x3E9E40),
        "techpoint" or "techpoints" => (TechPoint, Toolbox, 0xD6F5F1, 0x1B9C90),
        _ => null,
    };

    static void Tile(Pen p, (Action<Pen> piece, Action<Pen> container, uint tint, uint lip) goods, int level)
    {
        // The lip reaches down to y 61 and the tinted face over it only to 56, so a strip of 5
        // shows as the tile's thickness.
        p.Flat(Box(3, 4, 58, 57, 12), goods.lip);
        p.Flat(Box(3, 3, 58, 53, 12), goods.tint);
        p.Placed(4, 1.5f, 0.875f, pen => Pile(pen, goods, level));
    }

    static void Pile(Pen p, (Action<Pen> piece, Action<Pen> container, uint tint, uint lip) goods, int level)
    {
        var (piece, container, _, _) = goods;
        switch (level)
        {
            case 0:
                Put(piece, 0.5f, 0.5f, 0.66f);
                break;
            case 1:
                Put(piece, 0.36f, 0.4f, 0.52f);
                Put(piece, 0.63f, 0.6f, 0.54f);
                break;
            case 2:
                Put(piece, 0.5f, 0.29f, 0.48f);
                Put(piece, 0.29f, 0.65f, 0.5f);
                Put(piece, 0.71f, 0.65f, 0.5f);
                break;
            case 3:
                Put(piece, 0.35f, 0.26f, 0.38f);
                Put(piece, 0.65f, 0.24f, 0.38f);
                // The container follows the pieces, which look out from behind it.
                Put(container, 0.5f, 0.6f, 0.68f);
                break;
            default:
                Put(piece, 0.25f, 0.27f, 0.34f);
                Put(piece, 0.5f, 0.2f, 0.36f);
                Put(piece, 0.75f, 0.27f, 0.34f);
                Put(level switch { 4 => Chest, 5 => GoldenChest, _ => DiamondChest }, 0.5f, 0.6f, 0.74f);
                // Stars begin after level 6: level 7 gets one at 0.2 and level 10 four, up to 0.8.
                // Below 7 the loop does not run.
                for (var star = 0; star < level - 6; star++) Put(TierStar, 0.2f + star * 0.2f, 0.9f, 0.22f);
                break;
        }

        void Put(Action<Pen> icon, float x, float y, float size) =>
            p.Placed((x - size / 2) * Icons.Size, (y - size / 2) * Icons.Size, size, icon);
    }
}
