using SkiaSharp;

namespace Game;

// Lists that give a thing its looks. The first entry that fits counts; what has none gets null, and whoever asks knows what to do then.

public sealed record NamedIcon(string name, Picture sprite);

public class NamedIconTable(params List<NamedIcon> table)
{
    public virtual Picture? GetIcon(string name) => table.Find(entry => entry.name == name)?.sprite;
}

/// <summary>Its own entries first, then every icon of the game and those that the server has added.</summary>
public sealed class NamedIconTableRemote(params List<NamedIcon> table) : NamedIconTable(table)
{
    public override Picture? GetIcon(string name) => base.GetIcon(name) ?? (Icons.Exists(name) ? Icons.Get(name) : null);
}

public sealed record NamedAsset(string name, object asset);

public sealed class NameAssetTable(params List<NamedAsset> table)
{
    public int count => table.Count;

    /// <summary>Null also where the asset is something else.</summary>
    public T? GetAsset<T>(string name) where T : class => table.Find(entry => entry.name == name)?.asset as T;
}

/// <summary>The name is a key of the texts.</summary>
public sealed record RaritySkin(string name, Rarity rarity, Picture flag, SKColor cardBackgroundTop, SKColor cardBackgroundBottom);

public sealed class RaritySkinList(params List<RaritySkin> skins)
{
    public static RaritySkinList standard { get; } = new(
        [.. new[] { Rarity.Common, Rarity.Rare, Rarity.Epic, Rarity.Legendary }.Select(Make)]);

    public RaritySkin? GetSkin(Rarity rarity) => skins.Find(skin => skin.rarity == rarity);

    static RaritySkin Make(Rarity rarity)
    {
        var look = RarityLook.Of((int)rarity);
        return new($"rarity_{rarity}", rarity, Icons.Get($"{rarity}"), look.top, look.bottom);
    }
}

/// <summary>How a portrait shows the best skill of its rider.</summary>
public sealed record SkillSkin(
    SkillType rarity, bool aura, bool auraSpinning, SKColor textColor, SKColor portraitBackgroundTop, SKColor portraitBackgroundBottom);

public sealed class SkillSkinList(params List<SkillSkin> skins)
{
    /// <summary>In the colors of the skills' tiles. Riders who lead a train shine.</summary>
    public static SkillSkinList standard { get; } = new(
        [.. Enum.GetValues<SkillType>().Where(static type => type == SkillType.NONE || type.Glyph() != TmpIcons.none).Select(Make)]);

    static SkillSkin Make(SkillType type)
    {
        var (tint, leads) = (Tint.Of(type.ToString().Replace("_", "")), type == SkillType.POWER_TRAIN);
        return new(type, leads, leads, tint.words, tint.tile, Colors.Mix(tint.tile, tint.lip, 0.55f));
    }

    /// <summary>A skill without a skin of its own looks like none.</summary>
    public SkillSkin? GetSkin(SkillType type) =>
        skins.Find(skin => skin.rarity == type) ?? skins.Find(skin => skin.rarity == SkillType.NONE);
}

public sealed record SkillTypeIcons(SkillType type, Picture sprite);

public sealed class SkillTypeIconAtlas(params List<SkillTypeIcons> atlas)
{
    public Picture? GetIcon(SkillType type) => atlas.Find(entry => entry.type == type)?.sprite;
}

public sealed record Corners(Picture background, Picture stroke);

public sealed class TrackButtonCorners(params List<Corners> corners)
{
    /// <summary>A code without an entry gets the first one.</summary>
    public (Picture background, Picture stroke) GetSprites(int code)
    {
        var found = corners[code >= 0 && code < corners.Count ? code : 0];
        return (found.background, found.stroke);
    }
}
