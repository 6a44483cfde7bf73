using SkiaSharp;

namespace Game;

/// <summary>The colors of a thing that can be pressed or filled: top and bottom of its face, the lip it stands on, and its text.</summary>
public sealed record Look(SKColor top, SKColor face, SKColor lip, SKColor text)
{
    /// <summary>The main action, real money, free things.</summary>
    public static readonly Look Green = new(0xFF86E552, 0xFF36B83C, 0xFF1B7A30, Palette.White);
    /// <summary>The second action, simulating, small prices in gold.</summary>
    public static readonly Look Yellow = new(0xFFFFE268, 0xFFFFBE1A, 0xFFC67A00, Palette.Ink);
    /// <summary>Premium things, paying with gems, watching an ad.</summary>
    public static readonly Look Purple = new(0xFFBC90FF, 0xFF8246EA, 0xFF4F1FA6, Palette.White);
    /// <summary>Refusing, quitting, selling, deleting.</summary>
    public static readonly Look Red = new(0xFFFF8376, 0xFFE93B36, 0xFFA31B26, Palette.White);
    /// <summary>Finding one's way: back, arrows, menu, pause.</summary>
    public static readonly Look Blue = new(0xFF62C8FF, 0xFF1F8BEA, 0xFF0E55A6, Palette.White);
    /// <summary>Neutral: close, information, later.</summary>
    public static readonly Look White = new(0xFFFFFFFF, 0xFFE6EFF9, 0xFFA9BDD6, Palette.Ink);
    /// <summary>What can't be used now.</summary>
    public static readonly Look Grey = new(0xFFCFD9E5, 0xFFB4C1D2, 0xFF8596AD, Palette.Disabled);
    public static readonly Look Navy = new(0xFF35558C, 0xFF1F3560, 0xFF0E1A30, Palette.White);

    /// <summary>White text needs an outline in the color of the lip; dark text has none.</summary>
    public bool outlinesText => text == Palette.White;
}

/// <summary>A cyclist's rarity on a card: top and bottom of the ground, and the band with the name.</summary>
public sealed record RarityLook(SKColor top, SKColor bottom, SKColor band)
{
    public static readonly RarityLook
        Common = new(0xFFC5D5E6, 0xFF7F98B5, 0xFF52698A),
        Rare = new(0xFF74D3FF, 0xFF1E7FE6, 0xFF0D4E9E),
        Epic = new(0xFFD09BFF, 0xFF7B35E0, 0xFF4A1A9C),
        Legendary = new(0xFFFFE873, 0xFFFFA51F, 0xFFCC4A10);

    /// <summary>By the number that a rider's row holds; anything unknown looks common.</summary>
    public static RarityLook Of(int rarity) => rarity switch { 1 => Rare, 2 => Epic, 3 => Legendary, _ => Common };
}

/// <summary>What goods lie on: the pale bottom of their tile and its lip.</summary>
public sealed record Tint(SKColor tile, SKColor lip)
{
    public static readonly Tint
        Gold = new(0xFFFFF0C0, 0xFFE0A21A), Gem = new(0xFFFFE0EE, 0xFFD8498F), Energy = new(0xFFD9F0FF, 0xFF2C8FD6),
        Experience = new(0xFFDDE9FF, 0xFF3C74CF), Tier = new(0xFFE4F7D8, 0xFF3E9E40), Tech = new(0xFFD6F5F1, 0xFF1B9C90),
        Purple = new(0xFFEBDDFF, 0xFF4F1FA6), Red = new(0xFFFFE0D2, 0xFFC4402A), Plain = new(0xFFE6EFF9, 0xFFA9BDD6);

    /// <summary>For words on white, where the lip of gold is too pale.</summary>
    public SKColor words => this == Gold ? Look.Yellow.lip : lip;

    /// <summary>By the name of a resource or skill, in any spelling that <see cref="Icons"/> knows.</summary>
    public static Tint Of(string name)
    {
        bool Has(string part) => name.Contains(part, StringComparison.OrdinalIgnoreCase);
        if (Has("champ") || Has("event") || Has("power") || Has("reducer")) return Red;
        if (Has("gold")) return Gold;
        if (Has("gem")) return Gem;
        if (Has("energy") || Has("domestique") || Has("badLuck")) return Energy;
        if (Has("experience") || Has("club") || Has("expert") || Has("team")) return Experience;
        if (Has("tier") || Has("starter") || name.Replace("_", "") is "refresher" or "refreshers") return Tier;
        if (Has("tech") || Has("explorer")) return Tech;
        if (Has("prestige") || Has("refresher") || Has("shard") || Has("cyclist") || Has("prospect")) return Purple;
        return Has("merge") || Has("trainer") ? Gold : Plain;
    }
}

/// <summary>The backdrop of an area, from the top down to 72 % of the height.</summary>
public sealed record Hue(SKColor top, SKColor bottom)
{
    public static readonly Hue
        Race = new(0xFF1A7BE0, 0xFF7FD0FF), Merge = new(0xFF0FA5A8, 0xFF8CEBD8), Shop = new(0xFF6430CF, 0xFFC9A6FF),
        Club = new(0xFF1F56AE, 0xFF8FC4FF), Pvp = new(0xFFC4262E, 0xFFFF9A6B), Legendary = new(0xFFFF9A1F, 0xFFFFD84A),
        Night = new(0xFF35558C, 0xFF1A2D52);

    /// <summary>Behind a single cyclist, by rarity.</summary>
    public static Hue Of(RarityLook rarity) => rarity == RarityLook.Legendary ? Legendary : new(rarity.bottom, rarity.top);
}
