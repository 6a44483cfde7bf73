using SkiaSharp;

namespace Game;

/// <summary>A result across the whole screen, tilted: "Stage won!"</summary>
public class ResultBand : Image
{
    const float Tilt = 3.2f;
    public readonly Label titleText = new() { align = TextAlign.Center, wraps = false, autoSize = true, fontSizeMin = 50 };
    /// <summary>How many times larger the things around the band make it: it ends at the edges of the window all the same.</summary>
    public float enlarged = 1;

    public ResultBand() : this("", Look.Red) { }

    /// <summary>Red for a win, purple for premium things, navy for a defeat.</summary>
    public ResultBand(string title, Look look) : base(Skins.RewardBand(look.face))
    {
        titleText.style = Lettering.Display.Sized(112).Outlined(Colors.Mix(look.lip, Palette.Ink, 0.3f));
        titleText.text = title;
        titleText.angle = Tilt;
        Add(titleText.Fill(220, 0, 220, 6));
        this.Sized(0, 196);
    }

    /// <summary>The band runs off the edges of a wide window, too, and drops by the same height there.</summary>
    protected override void Draw(CanvasSurface surface, SKRect box)
    {
        var margin = (Screen.sideMargin + Screen.Width / 2) / enlarged - Screen.Width / 2;
        var whole = box with { Left = box.Left - margin, Right = box.Right + margin };
        titleText.angle = Tilt * box.Width / whole.Width;
        base.Draw(surface, whole);
    }
}
