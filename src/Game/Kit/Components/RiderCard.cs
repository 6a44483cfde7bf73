namespace Game;

/// <summary>
/// A rider as a card: face, name, power, tier, level. Laid out for 220 by 320 and scaled to its box, which should keep that shape.
/// In a small one the texts stay large enough to be read.
/// </summary>
public class RiderCard : Widget
{
    public const float Width = 220, Height = 320;

    readonly Image card = new() { name = "Card" };
    readonly Box all = new() { name = "All" };
    public readonly Label nameText = new("", Lettering.Label.Sized(25).In(Palette.White))
    {
        align = TextAlign.Center, wraps = false, autoSize = true, isLiteral = true, ellipsis = true
    };
    public readonly Plate powerText =
        new() { style = Lettering.Number.Sized(34).In(Palette.White), icon = Icons.GetRimmed("power"), iconSize = 34, gap = 3 };
    public readonly Plate levelText =
        new() { style = Lettering.Small.Sized(26).In(Palette.White), ground = Skins.Chip(framed: true, 18), padding = new(15, 4, 15, 4) };
    public readonly TierStars stars = new() { size = 34 };
    /// <summary>The tier as a number, where there are more stars than room.</summary>
    readonly Plate tierText = new() { style = Lettering.Small.Sized(26).In(Palette.White), ground = Skins.Chip(framed: true, 18),
        icon = Icons.Get("tierStar"), iconSize = 30, gap = 4, padding = new(12, 4, 14, 4) };
    public readonly Image leaderMark = new(Icons.Get("jerseyLeader")) { name = "Leader", active = false, takesTouches = false };

    public RiderCard() => Add(all.At(0, 0, Width, Height).With(
        card.Fill(),
        nameText,
        powerText.Top(243, 40),
        stars.Bottom(-8, 34),
        tierText.With(new SizeFitter(width: true, height: false)).At(0, -12, 0, 44, 0.5f, 0),
        levelText.With(new SizeFitter(width: true, height: false)).At(-8, 10, 0, 50, 0, 1),
        leaderMark.At(14, 18, 70, 70, 1, 1)));

    /// <summary>On a card as small as this only the face and the power have room.</summary>
    bool isTiny => all.scale < 0.65f;

    int face;
    string wholeName = "";
    RarityLook rarity = RarityLook.Common;
    bool isChosen;

    /// <summary>Framed in yellow.</summary>
    public bool chosen
    {
        get => isChosen;
        set
        {
            isChosen = value;
            card.sprite = Skins.CyclistCard(face, rarity, value);
        }
    }

    public void Show(int face, RarityLook rarity, string name, int power, int level, int tier, int maxTier)
    {
        (this.face, this.rarity) = (face, rarity);
        chosen = isChosen;
        wholeName = name;
        ShowName();
        powerText.text = power.ToString("N0");
        levelText.text = level.ToString();
        (stars.tier, stars.maxTier, tierText.text) = (tier, maxTier, $"{tier}/{maxTier}");
        tierText.active = maxTier >= IntConstant.maxTierAsStringFromValue;
        stars.active = !tierText.active;
    }

    protected override void OnActivated() => Fit();

    /// <summary>Fits the card to its box, when that has changed.</summary>
    public void Fit()
    {
        if (rectTransform.size.X < 1) return;
        all.scale = rectTransform.size.X / Width;
        var least = Lettering.Small.size / all.scale;
        var size = Math.Max(25, least);
        (nameText.style, nameText.fontSizeMin) = (nameText.style.Sized(size), least);
        nameText.Top(217.5f - 0.225f * size, 1.25f * size, left: 10, right: 10);
        levelText.style = tierText.style = levelText.style.Sized(Math.Max(26, least));
        powerText.style = powerText.style.Sized(powerText.iconSize = Math.Max(34, least));
        ShowName();
        if (!isTiny) return;
        levelText.active = false;
        powerText.Top(222, 60);
    }

    /// <summary>Where there is no room for both names, the last one.</summary>
    void ShowName()
    {
        nameText.text = isTiny ? "" : wholeName;
        if (nameText.isOverflowing && wholeName.IndexOf(' ') is > 0 and var end) nameText.text = wholeName[(end + 1)..];
    }
}
