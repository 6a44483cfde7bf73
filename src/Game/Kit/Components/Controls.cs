using SkiaSharp;

namespace Game;

/// <summary>On or off, with a knob that slides. 140 by 72.</summary>
public sealed class Switch : Toggle
{
    const float Seconds = 0.12f;
    readonly Image track = new(), knob = new() { takesTouches = false };
    float at;
    /// <summary>For what is said the other way round, such as "silent": it looks off while it is on.</summary>
    public bool inverted { get; init; }
    bool lit => isOn != inverted;

    public Switch(Action<bool>? changed = null)
    {
        if (changed != null) this.changed += changed;
        show = _ => Dress();
        Add(track.Fill(), knob.At(6, 0, 60, 64, 0));
        this.Sized(140, 72);
    }

    void Dress() => (track.sprite, knob.sprite) = (Skins.Toggle(lit), Skins.ToggleKnob(lit));

    protected override void OnActivated()
    {
        at = lit ? 1 : 0;
        Dress();
        Place();
        base.OnActivated();
    }

    protected override void OnAnimate()
    {
        var goal = lit ? 1 : 0;
        if (at == goal) return;
        var step = Time.unscaledDeltaTime / Seconds;
        at = at < goal ? Math.Min(goal, at + step) : Math.Max(goal, at - step);
        Place();
    }

    void Place() => knob.shift = new(68 * Ease.InOut(at), 0);
}

/// <summary>A row of buttons over a yellow line; the lit one is higher.</summary>
public sealed class TabButton : Button
{
    readonly Image back = new() { name = "Back" };

    public TabButton() : this("") { }

    public TabButton(string text)
    {
        sound = AudioLibrary.tabClick;
        label = new(text, Lettering.RowTitle) { align = TextAlign.Center, wraps = false, autoSize = true };
        Add(back, label);
        lit = false;
    }

    public bool lit
    {
        set
        {
            back.sprite = Skins.Tab(value);
            back.Bottom(0, value ? 86 : 72);
            label!.Bottom(0, value ? 84 : 70, left: 12, right: 12);
            label!.color = value ? Palette.Ink : Palette.White;
        }
    }
}

/// <summary>One of the areas in the bar at the bottom. The open one is yellow and rises over the bar.</summary>
public sealed class AreaTab : Button
{
    /// <summary>How far the open area rises over the bar.</summary>
    public const float Rise = 48, LittleRise = 14;

    readonly Image back = new(Skins.LitTab) { name = "Lit", active = false }, dark, bright;

    public AreaTab(string icon, string text, Action? clicked = null) : base(clicked)
    {
        (dark, bright) = (new() { takesTouches = false }, new() { takesTouches = false, active = false });
        this.icon = icon;
        label = new(text, Lettering.Label.In(Palette.White)) { align = TextAlign.Center, wraps = false, autoSize = true };
        Add(back, dark.At(0, -26, 94, 94, 0.5f, 1), bright, label);
        rise = Rise;
        pose = t => dark.scale = bright.scale = 1 - 0.08f * t;
        lit = false;
    }

    public string icon { set => (dark.sprite, bright.sprite) = (Icons.GetRimmed(value), Icons.Get(value)); }

    public float rise
    {
        get;
        set
        {
            field = value;
            back.Fill(-14, -value, -14, 0);
            var size = value < Rise ? 104 : 124;
            bright.At(0, value - 30 + (124 - size) / 2, size, size, 0.5f, 1);
        }
    }

    public bool lit
    {
        get => back.active;
        set
        {
            (back.active, bright.active, dark.active) = (value, value, !value);
            label!.style = value ? Lettering.Label.Sized(36) : Lettering.Label.In(Palette.White);
            // The yellow of the open area reaches over its neighbours' edges, but not to their names.
            label.Top(value ? 114 : 126, 40, left: 12, right: 12);
            if (flag != null) flag.shift = new(0, value ? 16 : 0);
        }
    }

    /// <summary>Lies over the foot of the icon, and leaves the name free.</summary>
    public Widget? flag { get; set; }
}

/// <summary>A line of text that the player writes, with a frame that is blue while he writes.</summary>
public sealed class TextField : InputField
{
    readonly Image frame = new(Skins.Input()) { name = "Frame" };

    public TextField(string hint = "", string? icon = null) : base(Lettering.Body.Sized(36))
    {
        placeholder.text = hint;
        placeholder.color = Palette.Slate;
        Add(frame.Fill());
        frame.sceneObject.siblingIndex = 0;
        if (icon != null)
        {
            Add(Kit.Icon(icon).At(22, 0, 54, 54, 0));
            textArea.offsetMin = textArea.offsetMin with { X = 90 };
        }
        this.Sized(0, 92);
    }

    protected override void DoStateTransition(SelectionState state, bool instant) => frame.sprite = Skins.Input(isFocused);
}

/// <summary>A speedometer: its needle and green arc follow the value, from 0 to 1.</summary>
public sealed class Speedometer : Graphic
{
    readonly Picture dial = Skins.Dial, needle = Skins.Needle;
    readonly SKPaint arc = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 20, Color = Palette.GoodOnInk };
    public readonly Label speedText = new("", Lettering.Number.Sized(66).In(Palette.White)) { align = TextAlign.Center, wraps = false };
    public readonly Label unitText = new("km/h", Lettering.Small.Sized(26).In(Palette.LabelOnInk)) { align = TextAlign.Center };
    public float value;

    /// <summary>A decimal comma reaches far down.</summary>
    public Speedometer() => Add(speedText.Top(161, 66), unitText.Top(232, 32));

    protected override void Draw(CanvasSurface surface, SKRect box)
    {
        surface.Draw(dial, SKRect.Create(284, 292), color);
        var part = Math.Clamp(value, 0, 1);
        var canvas = surface.skia;
        canvas.DrawArc(new(30, 30, 254, 254), Skins.DialFrom, Math.Min(part, 0.8f) * Skins.DialSweep, false, arc);
        surface.Save();
        canvas.Translate(142, 142);
        canvas.RotateDegrees(Skins.DialFrom + part * Skins.DialSweep);
        surface.Draw(needle, SKRect.Create(-17, -17, 129, 34), color);
        surface.Restore();
    }
}
