using System.Text.RegularExpressions;
using SkiaSharp;

namespace Game;

/// <summary>Fills its screen, and the margins that a wide window has beside it.</summary>
public sealed class Backdrop : Image
{
    public Backdrop(Picture picture) : base(picture) => Add(new WorldCover());

    protected override void Draw(CanvasSurface surface, SKRect box) =>
        base.Draw(surface, box with { Left = box.Left - Screen.sideMargin, Right = box.Right + Screen.sideMargin });
}

/// <summary>Repeats a picture sideways at the height of its box, from one edge of the window to the other.</summary>
public sealed class Tiles(Picture picture) : Graphic
{
    protected override void Draw(CanvasSurface surface, SKRect box)
    {
        var step = picture.size.Width * box.Height / picture.size.Height;
        var first = -MathF.Ceiling(Screen.sideMargin / step) * step;
        surface.Save();
        surface.Clip(new(-Screen.sideMargin, -box.Height, box.Right + Screen.sideMargin, 2 * box.Height));
        // Each reaches under the next, or the ground shines through between them.
        for (var x = first; x < box.Right + Screen.sideMargin; x += step)
            surface.Draw(picture, SKRect.Create(x, 0, step + 2, box.Height), color, grey);
        surface.Restore();
    }
}

/// <summary>The title of a screen: back button, leaning band, and one thing at the right.</summary>
public sealed class TitleRow : Widget
{
    public readonly Plate band = new()
    {
        name = "Title", style = Lettering.Title.In(Palette.White), ground = Skins.TitleBand, padding = new(48, 0, 84, 10), gap = 18,
        iconSize = 70, autoSize = true, align = TextAlign.Left,
    };

    public TitleRow(string title, string? icon, Action? back, Component? right)
    {
        if (icon != null) band.icon = Icons.GetRimmed(icon);
        band.text = title;
        Add(new Row { align = new(0, 0.5f) },
            back == null ? null : Kit.IconButton("back", back, Look.Blue).Sized(104, 108),
            band.Sized(0, 110), new Box().Flexible(), right);
        Lay(isWide: false);
    }

    /// <summary>Below the bar of the game. In a wide window it takes the whole width, or only some of it.</summary>
    public void Lay(bool isWide, float left = 40, float width = 0)
    {
        const float Height = 112;
        if (!isWide) this.Top(158, Height, 24, 24);
        else if (width == 0) this.Top(Spread.Top, Height, left, left);
        else this.At(left, -Spread.Top, width, Height, 0, 1);
    }

    public string title { get => band.text; set => band.text = value; }

    /// <summary>
    /// How small a part of a map has to be to end below the title, when it would lie under it otherwise: what is to be read there is never
    /// half covered.
    /// </summary>
    /// <param name="part">Turned and scaled round its middle.</param>
    public float SizeBelow(RectTransform part)
    {
        const float Gap = 8;
        var place = rectTransform.toCanvas;
        var own = part.toCanvas;
        var middle = Vector2.Transform(part.rect.min + part.size / 2, own);
        // As large as it would be by itself, also on a map that is seen from afar.
        var half = part.size / 2 * new Vector2(own.M11, own.M12).Length() / part.localScale.X;
        // The band may still be on its way to its place.
        var end = band.rectTransform.corners.lowerRight - band.shift * place.M22;
        return middle.X - half.X > end.X ? 1 : Math.Clamp((end.Y - Gap * place.M22 - middle.Y) / half.Y, 0.01f, 1);
    }

    protected override void OnActivated() => Run(SlideIn());

    IEnumerator<Wait?> SlideIn()
    {
        const float Seconds = 0.22f, Way = 760;
        for (var time = 0f; time < Seconds; time += Time.unscaledDeltaTime)
        {
            band.shift = new(-Way * (1 - Ease.Out(time / Seconds)), 0);
            yield return null;
        }
        band.shift = default;
    }
}

/// <summary>A panel with a yellow header, or without one. What belongs in it goes into <see cref="body"/>.</summary>
public class Panel : Image
{
    public readonly Label titleText = new("", Lettering.Heading) { wraps = false, autoSize = true, active = false };
    public readonly Box body = new() { name = "Body" };

    public Panel() : this("") { }

    public Panel(string title)
    {
        titleText.text = title;
        titleText.active = title.Length > 0;
        sprite = titleText.active ? Skins.PanelWithHeader() : Skins.Panel;
        Add(titleText.Top(0, Skins.PanelHeader, left: 126, right: 40),
            body.Fill(26, titleText.active ? Skins.PanelHeader + 20 : 24, 26, 30));
    }

    /// <summary>One number on ink at the right end of the header, such as the rivals' power, under what it is.</summary>
    public Plate ShowNumber(string icon, LocalText caption, float width = 340)
    {
        const float Caption = 32;
        var number = new Plate { style = Lettering.Number.Sized(44).In(Palette.GoodOnInk), icon = Icons.GetRimmed(icon), iconSize = 42 };
        titleText.Top(0, Skins.PanelHeader, left: 126, right: width + 30);
        sprite = Skins.PanelWithHeader(width);
        Add(Kit.Line(caption, Lettering.Small.Sized(25).In(Palette.LabelOnInk), TextAlign.Center).At(-14, -6, width - 60, Caption, 1, 1),
            number.At(-14, -Caption, width - 60, Skins.PanelHeader - Caption, 1, 1));
        return number;
    }
}

/// <summary>A line of a list: icon tile, title over a caption, a number at the right.</summary>
public class ListRow : Image
{
    public readonly Image tile = new() { name = "Tile", takesTouches = false },
        icon = new() { name = "Icon", preserveAspect = true, takesTouches = false };
    public readonly Label titleText = new("", Lettering.RowTitle) { wraps = false, autoSize = true };
    public readonly Label captionText = new("", Lettering.Caption) { wraps = false, autoSize = true };
    public readonly Label valueText = new("", Lettering.Number) { align = TextAlign.Right, wraps = false };
    bool isOwn;

    public ListRow()
    {
        own = false;
        Add(tile.At(10, 4, 90, 90, 0), icon.At(18, 4, 74, 74, 0),
            titleText.Top(14, 42, left: 126, right: 210), captionText.Top(56, 34, left: 126, right: 210),
            valueText.Fill(left: 600, right: 26, bottom: 7));
        this.Sized(0, 108);
    }

    /// <summary>The player's own row is yellow.</summary>
    public bool own
    {
        get => isOwn;
        set
        {
            isOwn = value;
            sprite = Skins.Row(value);
            captionText.color = value ? Palette.Ink.Fade(0.75f) : Palette.Slate;
        }
    }

    public void Show(string iconName, LocalText title, LocalText caption, LocalText value = default)
    {
        (tile.sprite, icon.sprite) = (Skins.IconTile(Tint.Of(iconName)), Icons.Get(iconName));
        titleText.Say(title);
        captionText.Say(caption);
        valueText.Say(value);
        if (captionText.text.Length == 0) titleText.Fill(left: 126, right: 210, bottom: 7);
        else titleText.Top(14, 42, left: 126, right: 210);
    }
}

/// <summary>What is won or waits: goods over their amount.</summary>
public class RewardTile : Image
{
    public readonly Image icon = new() { name = "Icon", preserveAspect = true, takesTouches = false };
    public readonly Label amountText = new("", Lettering.BigNumber) { align = TextAlign.Center, wraps = false, autoSize = true };

    public RewardTile() => Add(icon.Fill(), amountText.Fill());
    public RewardTile(string resource, string amount) : this() => Show(resource, amount);

    public void Show(string resource, string amount, bool rays = false)
    {
        sprite = Skins.RewardTile(Tint.Of(resource), rays);
        icon.sprite = Icons.Get(resource);
        amountText.text = amount;
    }

    protected override void OnActivated()
    {
        var (width, height) = (rectTransform.size.X, rectTransform.size.Y);
        var size = Math.Min(width * 0.55f, height * 0.52f);
        icon.Top(height * 0.11f, size, left: (width - size) / 2, right: (width - size) / 2);
        amountText.Top(height * 0.11f + size, height * 0.28f, left: 10, right: 10);
        amountText.style = Lettering.BigNumber.Sized(Math.Min(62, height * 0.2f));
    }
}

/// <summary>An amount with its icon, as texts name them ("+20 &lt;sprite name=gem&gt;"), shown as goods on a tile.</summary>
public sealed partial class GoodsText : Label
{
    readonly RewardTile tile = new();
    string seen = "";

    public GoodsText() => Add(tile.Fill());

    [GeneratedRegex("^([^<]*).*<sprite name=(\\w+)>")]
    private static partial Regex Goods { get; }

    protected override void OnLateFrame()
    {
        if (text == seen) return;
        seen = text;
        var goods = Goods.Match(text);
        tile.Show(goods.Groups[2].Value, goods.Groups[1].Value.Trim(), rays: true);
    }

    /// <summary>The text itself isn't drawn: the tile shows what it says.</summary>
    protected override void Draw(CanvasSurface surface, SKRect box) { }
}
