using SkiaSharp;

namespace Game;

/// <summary>
/// A technology: hexagon with its icon, level in the corner, name, and below it the one thing to do. 300 by 260; the middle of the
/// hexagon lies <see cref="Middle"/> under its upper edge.
/// </summary>
public sealed class TechNode : Button
{
    public const float Width = 300, Height = 260, Middle = 87;
    readonly Image hexagon = new() { name = "Hexagon", takesTouches = false }, picture;
    readonly Box halo = Kit.Turning(new(Skins.Halo) { name = "Halo", takesTouches = false }, 40);
    readonly Plate levelText = Kit.Chip(framed: true);
    readonly Box action = new() { name = "Action" };

    public TechNode(string icon, LocalText name, Action? clicked = null) : base(clicked)
    {
        picture = Kit.Icon(icon);
        label = Kit.Line(name, Lettering.Label.Sized(31), TextAlign.Center);
        halo.active = false;
        Add(halo.At(0, 80, 330, 330, 0.5f, 1), hexagon.At(0, 0, 164, 174, 0.5f, 1).With(picture.Fill(36, 32, 36, 44)),
            new Image(Skins.PlaceLabel) { takesTouches = false }.At(0, -144, 290, 68, 0.5f, 1).With(label.Fill(18, 0, 18, 6)),
            levelText.At(64, 0, 0, 54, 0.5f, 1), action.Top(204, 80));
        pose = t => hexagon.scale = 1 - 0.04f * t;
        this.Sized(Width, Height);
        Show(NodeState.Open);
    }

    /// <summary>Green is done, yellow open, navy locked. The level may be empty.</summary>
    public void Show(NodeState state, string level = "")
    {
        hexagon.sprite = Skins.TechNode(state);
        levelText.icon = state == NodeState.Done ? Icons.GetRimmed("check") : null;
        (levelText.text, levelText.active) = (level, level.Length > 0);
    }

    /// <summary>
    /// Under the name: a timer, a strip, or a button of 80 with its width. With light behind the node it is the next thing to do.
    /// </summary>
    public void Offer(Widget? what, bool calls = false)
    {
        halo.active = calls;
        foreach (var old in action.sceneObject.children) old.Destroy();
        if (what?.rectTransform.sizeDelta is { } size) action.Add(what.At(0, 0, size.X, size.Y, 0.5f, 1));
    }
}

/// <summary>
/// The lines of a tree, behind its nodes. They go from the middle of one hexagon to that of another, in canvas units from the upper
/// left corner with y down.
/// </summary>
public sealed class TechLines : Graphic
{
    const float Thick = 14, Rim = 5, NameBelow = 90, Bleed = Thick;
    readonly List<(SKRect box, Picture rim, Picture line)> lines = [];

    /// <summary>For a tree that grows to the right: a line changes its height halfway, where no names are.</summary>
    public bool growsRight;

    /// <summary>Green after what is done, yellow where it goes on, navy to what is locked.</summary>
    public void Lay(params ReadOnlySpan<(Vector2 from, Vector2 to, NodeState state)> ways)
    {
        lines.Clear();
        foreach (var (from, to, state) in ways)
        {
            // Branches leave a node beside its name; lines that come together enter at the side of the hexagon.
            var leaves = Math.Abs(to.X - Screen.Width / 2) > Math.Abs(from.X - Screen.Width / 2);
            var start = leaves ? new Vector2(from.X, from.Y + NameBelow) : from;
            var corner = leaves ? new Vector2(to.X, start.Y) : new(from.X, to.Y);
            var next = corner;
            if (growsRight) (start, corner, next) = (from, new((from.X + to.X) / 2, from.Y), new((from.X + to.X) / 2, to.Y));
            // Upright and level lines need room for their thickness, too.
            var (min, max) = (Vector2.Min(start, to) - new Vector2(Thick), Vector2.Max(start, to) + new Vector2(Thick));
            var way = Shape.Data(
                $"M{start.X - min.X} {start.Y - min.Y}L{corner.X - min.X} {corner.Y - min.Y}L{next.X - min.X} {next.Y - min.Y}"
                    + $"L{to.X - min.X} {to.Y - min.Y}");
            var color = state switch { NodeState.Done => Look.Green.face, NodeState.Open => Palette.Yellow, _ => Palette.Navy };
            lines.Add((new(min.X, min.Y, max.X, max.Y), Line(Palette.White, Thick + 2 * Rim), Line(color, Thick)));

            Picture Line(SKColor color, float thick) => new((canvas, _) => new SkinBrush(canvas).Line(way, color, thick)) { bleed = Bleed };
        }
    }

    protected override void Draw(CanvasSurface surface, SKRect box)
    {
        foreach (var (place, rim, _) in lines) surface.Draw(rim, place, color, grey);
        foreach (var (place, _, line) in lines) surface.Draw(line, place, color, grey);
    }
}

/// <summary>A part of something large: its picture, its name, and how far it is or what it takes to open it.</summary>
public sealed class TechPart : Button
{
    readonly string icon;
    readonly Image hexagon = new() { takesTouches = false }, picture;
    readonly Label captionText = Kit.Line(default, Lettering.Caption);

    public TechPart(string icon, Action? clicked) : base(clicked)
    {
        this.icon = name = icon;
        var face = new Image(Skins.PlaceLabel);
        (targetGraphic, pose) = (face, t => face.scale = 1 - 0.03f * t);
        label = Kit.Line(default, Lettering.Label.Sized(28));
        Add(face.Fill().With(hexagon.At(-8, 2, 104, 110, 0).With((picture = Kit.Icon(icon)).Fill(20, 18, 20, 26)),
            label.Top(10, 38, 100, 14), captionText.Top(47, 34, 102, 18)));
        this.Sized(262, 96);
    }

    public void Show(LocalText name, LocalText caption, bool isLocked)
    {
        hexagon.sprite = Skins.TechNode(isLocked ? NodeState.Locked : NodeState.Open);
        picture.sprite = Icons.Get(isLocked ? "lock" : icon);
        captionText.style = Lettering.Caption.In(isLocked ? Palette.Slate : Palette.Good) with { weight = FontWeight.Bold };
        label!.Say(name);
        captionText.Say(caption);
        if (captionText.text.Length == 0) label!.Fill(100, 0, 14, 10);
        else label!.Top(10, 38, 100, 14);
    }
}

/// <summary>
/// White lines from labels to what they mean, each with a dot at its end. They may move in every frame; in canvas
/// units from the upper left corner with y down.
/// </summary>
public sealed class PartLines : Graphic
{
    const float Thick = 7, Dot = 15, Eye = 9;
    readonly List<(Vector2 from, Vector2 to)> lines = [];

    public void Lay(params IEnumerable<(Vector2 from, Vector2 to)> ways)
    {
        lines.Clear();
        lines.AddRange(ways);
    }

    protected override void Draw(CanvasSurface surface, SKRect box)
    {
        using var paint = new SKPaint { IsAntialias = true, StrokeWidth = Thick, StrokeCap = SKStrokeCap.Round };
        foreach (var (from, to) in lines)
        {
            paint.Color = Palette.White;
            surface.skia.DrawLine(from.X, from.Y, to.X, to.Y, paint);
            surface.skia.DrawCircle(to.X, to.Y, Dot, paint);
            paint.Color = Palette.Ink;
            surface.skia.DrawCircle(to.X, to.Y, Eye, paint);
        }
    }
}
