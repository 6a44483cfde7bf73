using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A text in its box. Tags in it are read, unless it is <see cref="isLiteral"/>, as what other players wrote must be.</summary>
public class Label : Graphic, IPointerClick
{
    const float LeastFontSize = 24, SmallestPart = 0.6f;
    readonly TextLayout layout = new() { place = TextPlace.Middle };
    float? smallest, largest;
    Edges ownMargin;
    bool auto;
    Vector2 fitFor;

    public Label() { }

    public Label(string text, TextStyle? style = null)
    {
        if (style != null) layout.style = style;
        layout.text = text;
    }

    /// <summary>A link was clicked; its id. Texts with a listener take touches.</summary>
    public event Action<string>? linkClicked
    {
        add
        {
            takesTouches = true;
            clicked += value;
        }
        remove => clicked -= value;
    }

    Action<string>? clicked;

    public string text { get => layout.text; set => Set(layout.text, value ?? "", static (at, to) => at.text = to); }
    public bool isLiteral { get => layout.isLiteral; set => Set(layout.isLiteral, value, static (at, to) => at.isLiteral = to); }
    public TextStyle style { get => layout.style; set => Set(layout.style, value, static (at, to) => at.style = to); }
    public float fontSize { get => layout.fontSize; set => Set(layout.fontSize, value, static (at, to) => at.fontSize = to); }
    public FontWeight weight { get => layout.weight; set => Set(layout.weight, value, static (at, to) => at.weight = to); }
    public TextAlign align { get => layout.align; set => layout.align = value; }
    public TextPlace place { get => layout.place; set => layout.place = value; }
    public bool wraps { get => layout.wraps; set => Set(layout.wraps, value, static (at, to) => at.wraps = to); }
    public int maxLines { get => layout.maxLines; set => Set(layout.maxLines, value, static (at, to) => at.maxLines = to); }
    public bool ellipsis { get => layout.ellipsis; set => layout.ellipsis = value; }
    public TextOutline? outline { get => layout.outline; set => layout.outline = value; }
    public TextGradient? gradient { get => layout.gradient; set => layout.gradient = value; }
    public override SKColor color { get => layout.color; set => layout.color = value; }
    public int maxVisibleCharacters { get => layout.visibleCharacters; set => layout.visibleCharacters = value; }

    /// <summary>Free room between the box and the text.</summary>
    public Edges margin { get => ownMargin; set => Set(ownMargin, value, (_, to) => ownMargin = to); }

    /// <summary>The sizes between which a fit chooses. Until they are set, the style's size is the largest.</summary>
    public float fontSizeMin { get => smallest ?? Math.Max(LeastFontSize, layout.style.size * SmallestPart); set => smallest = value; }
    public float fontSizeMax { get => largest ?? layout.style.size; set => largest = value; }

    /// <summary>Fits again whenever the text or its box changes.</summary>
    public bool autoSize
    {
        get => auto;
        set
        {
            auto = value;
            fitFor = default;
        }
    }

    /// <summary>The laid out text, in canvas units from the box's upper left corner with y down.</summary>
    public TextLayout laidOut
    {
        get
        {
            FitBox(rectTransform.size);
            return layout;
        }
    }

    public int characterCount => layout.characters.Length;
    public bool isOverflowing => laidOut.overflows;
    public IReadOnlyList<TextLink> links => layout.links;

    /// <summary>
    /// Chooses the largest size at which the text fits its box, once, and returns it. With <paramref name="reduceOnly"/>
    /// it never grows beyond the present size, and shrinks by 10 at most.
    /// </summary>
    public float SetBestSize(bool reduceOnly = false)
    {
        if (reduceOnly)
        {
            if (fontSize < 20) return fontSize;
            fontSizeMax = fontSize;
            fontSizeMin = Math.Clamp(fontSize - 10, 20, 25);
        }
        FitBox(rectTransform.size);
        var found = layout.Fit(Math.Min(fontSizeMin, fontSizeMax), fontSizeMax);
        rectTransform.ContentChanged();
        return found;
    }

    /// <summary>The index of the link under a pixel of the window, or -1.</summary>
    public int LinkAt(Vector2 pixel)
    {
        if (layout.links.Count == 0) return -1;
        var at = FromCorner(rectTransform.FromScreen(pixel));
        return laidOut.LinkAt(at.X, at.Y);
    }

    /// <summary>The upper left corner of a character, seen from the pivot, with y up.</summary>
    public Vector2 CharacterCorner(int index)
    {
        var all = laidOut.characters;
        if (all.Length == 0) return default;
        var box = all[Math.Clamp(index, 0, all.Length - 1)].box;
        var (min, size) = rectTransform.rect;
        return new(min.X + ownMargin.left + box.Left, min.Y + size.Y - ownMargin.top - box.Top);
    }

    public bool Wants(PointerMoment moment) => clicked != null && LinkAt(Pointer.position) >= 0;

    public void OnPointerClick(PointerEvent at)
    {
        if (LinkAt(at.position) is >= 0 and var link) clicked?.Invoke(layout.links[link].id);
    }

    protected internal override float PreferredWidth()
    {
        AskForFullSize();
        return MathF.Ceiling(layout.Measure().Width) + ownMargin.left + ownMargin.right;
    }

    /// <summary>How high the text is when it may be that wide.</summary>
    public float HeightFor(float width) => PreferredHeight(width);

    protected internal override float PreferredHeight(float width)
    {
        AskForFullSize();
        return MathF.Ceiling(layout.Measure(width - ownMargin.left - ownMargin.right).Height) + ownMargin.top + ownMargin.bottom;
    }

    /// <summary>A text that shrank to its box must not ask for a small box for ever.</summary>
    void AskForFullSize()
    {
        if (!auto) return;
        fitFor = default;
        layout.fontSize = fontSizeMax;
    }

    protected internal override void Draw(CanvasSurface surface, SKRect box)
    {
        if (layout.text.Length == 0) return;
        FitBox(new(box.Width, box.Height));
        var own = layout.color;
        if (tint != SKColors.White) layout.color = shownColor;
        surface.Draw(layout, ownMargin.left, ownMargin.top);
        layout.color = own;
    }

    void FitBox(Vector2 size)
    {
        layout.width = size.X - ownMargin.left - ownMargin.right;
        layout.height = size.Y - ownMargin.top - ownMargin.bottom;
        if (!auto || fitFor == size) return;
        fitFor = size;
        layout.Fit(fontSizeMin, fontSizeMax);
    }

    Vector2 FromCorner(Vector2 local)
    {
        var (min, size) = rectTransform.rect;
        return new(local.X - min.X - ownMargin.left, min.Y + size.Y - local.Y - ownMargin.top);
    }

    void Set<T>(T old, T value, Action<TextLayout, T> set)
    {
        if (EqualityComparer<T>.Default.Equals(old, value)) return;
        set(layout, value);
        fitFor = default;
        rectTransform.ContentChanged();
    }
}
