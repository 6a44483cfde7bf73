using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Draws all canvases, lowest first, and finds what lies under a point of the window.</summary>
public static partial class Stage
{
    /// <summary>How far shadows, badges and the like reach over the box that they belong to.</summary>
    const float Overhang = 60;
    /// <summary>Components that came since the last picture, as with a new screen or popup.</summary>
    const int ManyArrivals = 40;
    static CanvasSurface surface = null!;
    static Matrix3x2 toPixels;
    static Graphic? drawing;
    static (int, int) drawnFor;

    /// <summary>From now on the open window shows the interface, over what else it draws.</summary>
    public static void ShowInWindow()
    {
        CanvasSurface? window = null;
        Window.drawInterface += () => DrawFrame(window ??= CanvasSurface.OnWindow());
    }

    /// <summary>One whole picture of the interface, in the window or in memory.</summary>
    public static void DrawFrame(CanvasSurface to)
    {
        to.Begin(Screen.scale, Screen.sideMargin * Screen.scale);
        if (Lifecycle.TakeArrivals() > ManyArrivals || drawnFor != Device.screen) to.Prepare(static surface => Draw(surface));
        drawnFor = Device.screen;
        Draw(to);
        to.End();
    }

    /// <summary>Draws the interface into a surface that was begun. What lies outside a scrolled list's window costs nothing.</summary>
    public static void Draw(CanvasSurface to)
    {
        surface = to;
        toPixels = Matrix3x2.CreateScale(Screen.scale, -Screen.scale) * Matrix3x2.CreateTranslation(Screen.pixels / 2);
        var window = Area.Of(Screen.FromPixels(Vector2.Zero), Screen.FromPixels(Screen.pixels));
        var canvases = Canvas.All;
        for (var i = SoftBackground.LowestToDraw(canvases); i < canvases.Count; i++)
        {
            var levels = to.skia.SaveCount;
            try
            {
                Draw(canvases[i], window);
            }
            catch (Exception error)
            {
                // Without that widget the rest can be seen again.
                Log.Exception(error, $"drawing {drawing ?? (Component)canvases[i]}");
                if (drawing != null) drawing.enabled = false;
                drawing = null;
                to.skia.RestoreToCount(levels);
            }
        }
    }

    /// <summary>A popup's background or a screen's backdrop hides all that is below, so worlds needn't be drawn.</summary>
    public static bool hidesWorld => WorldCover.fillsWindow || SoftBackground.LowestToDraw(Canvas.All) > 0;

    static void Draw(Canvas canvas, Area seen)
    {
        var at = canvas.rectTransform;
        var opacity = OpacityAbove(at);
        if (opacity <= 0) return;
        if (opacity < 1)
        {
            Use(Matrix3x2.Identity, Vector2.Zero);
            surface.Layer(opacity, bounds: seen.Upright());
        }
        if (at.ParentRect is { } above) Draw(at, above.toCanvas, above.size, above.pivot, seen, isCanvas: true);
        else Draw(at, Matrix3x2.Identity, Screen.size, new(0.5f), seen, isCanvas: true);
        if (opacity < 1) surface.Restore();
    }

    internal static float OpacityAbove(RectTransform at)
    {
        var opacity = 1f;
        for (var above = at.ParentRect; above != null && at.group is not { ignoresGroupsAbove: true }; above = above.ParentRect)
            if (above.group is { enabled: true } group)
            {
                opacity *= group.opacity;
                if (group.ignoresGroupsAbove) break;
            }
        return opacity;
    }

    static void Draw(RectTransform at, in Matrix3x2 above, Vector2 around, Vector2 pivotAbove, Area seen, bool isCanvas = false)
    {
        if (!at.sceneObject.active || at.canvas is { enabled: true } && !isCanvas) return;
        var size = at.SizeWithin(around);
        var place = at.Matrix(around, pivotAbove) * above;
        if (at.snaps) place.Translation = Vector2.Round(place.Translation * surface.scale) / surface.scale;
        var box = Area.Of(place, -at.pivot * size, size);
        if (at.ParentRect?.layout != null && !box.Grown(Overhang).Touches(seen)) return;

        var group = at.group is { enabled: true } && (at.group.opacity < 1 || at.group.grey > 0) ? at.group : null;
        if (group != null)
        {
            if (group.opacity <= 0) return;
            Use(Matrix3x2.Identity, Vector2.Zero);
            surface.Layer(group.opacity, group.grey, Bounds(at, place, size).Within(seen).Upright());
        }
        var graphic = at.widget is Graphic { enabled: true } found ? found : null;
        var mask = at.mask is { enabled: true } ? at.mask : null;
        if (graphic != null && (mask == null || mask.kind == MaskKind.Rectangle || mask.showsShape))
            Draw(graphic, at, place, size, box, seen);
        if (at.sceneObject.children.Count > 0)
        {
            at.Tidy(size);
            if (mask != null) DrawMasked(mask, graphic, at, place, size, seen);
            else DrawChildren(at, place, size, seen);
        }
        if (group != null) surface.Restore();
    }

    static void Draw(Graphic graphic, RectTransform at, in Matrix3x2 place, Vector2 size, Area box, Area seen)
    {
        // A backdrop also fills the margins of a wide window.
        if (!graphic.overflows && !box.Grown(Overhang, Screen.sideMargin).Touches(seen)) return;
        Use(place, new(-at.pivot.X * size.X, (1 - at.pivot.Y) * size.Y));
        drawing = graphic;
        graphic.Draw(surface, new(0, 0, size.X, size.Y));
        drawing = null;
    }

    static void DrawChildren(RectTransform at, in Matrix3x2 place, Vector2 size, Area seen)
    {
        var children = at.sceneObject.children;
        for (var i = 0; i < children.Count; i++)
            if (children[i].rectTransform is { } child) Draw(child, place, size, at.pivot, seen);
    }

    static void DrawMasked(Mask mask, Graphic? shape, RectTransform at, in Matrix3x2 place, Vector2 size, Area seen)
    {
        if (mask.kind == MaskKind.Rectangle)
        {
            var hole = mask.insets;
            Vector2 min = new Vector2(hole.left, hole.bottom) - at.pivot * size,
                inside = size - new Vector2(hole.left + hole.right, hole.top + hole.bottom);
            seen = Area.Of(place, min, inside).Within(seen);
            if (inside.X <= 0 || inside.Y <= 0 || seen.isEmpty) return;
            surface.Save();
            Use(place, new(-at.pivot.X * size.X, (1 - at.pivot.Y) * size.Y));
            surface.Clip(new(hole.left, hole.top, size.X - hole.right, size.Y - hole.bottom), mask.radius);
            DrawChildren(at, place, size, seen);
            surface.Restore();
            return;
        }
        Use(Matrix3x2.Identity, Vector2.Zero);
        surface.Layer(bounds: seen.Upright());
        DrawChildren(at, place, size, seen);
        surface.MaskLayer(mask.kind == MaskKind.OutsideShape);
        if (shape != null)
        {
            Use(place, new(-at.pivot.X * size.X, (1 - at.pivot.Y) * size.Y));
            shape.Draw(surface, new(0, 0, size.X, size.Y));
        }
        surface.Restore();
        surface.Restore();
    }

    /// <summary>The only place where y turns over: drawing goes on from this corner in canvas units, with y down.</summary>
    static void Use(in Matrix3x2 place, Vector2 corner)
    {
        var m = Matrix3x2.CreateScale(1, -1) * Matrix3x2.CreateTranslation(corner) * place * toPixels;
        var matrix = new SKMatrix(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);
        surface.skia.SetMatrix(in matrix);
    }

    /// <summary>
    /// The area that a tree covers with all that it draws, so that a see-through part of the screen needs no picture of the whole.
    /// </summary>
    static Area Bounds(RectTransform at, in Matrix3x2 place, Vector2 size)
    {
        var all = Area.Of(place, -at.pivot * size, size).Grown(Overhang);
        at.Tidy(size);
        var children = at.sceneObject.children;
        for (var i = 0; i < children.Count; i++)
        {
            if (!children[i].active || children[i].rectTransform is not { canvas: null } below) continue;
            var inside = below.SizeWithin(size);
            all = all.With(Bounds(below, below.Matrix(size, at.pivot) * place, inside));
        }
        return all;
    }
}
