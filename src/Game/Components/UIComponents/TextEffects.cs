/*
 * Three effects for a label on the same object, each working on its own. The typewriter changes
 * how many characters are visible, either from a percentage set from outside or by a routine of
 * its own. The blink fades the label's color there and back, one blink at a time. The warp shifts
 * and turns the letters of a finished layout, so it works in the late frame and only when the
 * layout's version is new.
 */
using SkiaSharp;

namespace Game;

/// <summary>Shows a text letter by letter, at its own speed or as an animation tells it.</summary>
public sealed class RichTextTypeWriter : Component
{
    /// <summary>Then <see cref="revealedTextFraction"/> says how much is seen.</summary>
    public bool isAnimated = true;
    /// <summary>Characters a second; 0 for one a frame.</summary>
    public int revealSpeed = 5;
    public int initialDelay;
    float fraction = 100;

    /// <summary>In percent.</summary>
    public float revealedTextFraction
    {
        get => fraction;
        set
        {
            fraction = value;
            // Round takes halves to the even number: 50 percent of 21 characters is 10.5 and shows
            // 10. When not animated, the value is only stored, so it can't disturb the routine's
            // count.
            if (isAnimated && Get<Label>() is { } text) text.maxVisibleCharacters = (int)MathF.Round(value / 100 * text.characterCount);
        }
    }

    protected override void OnStarted()
    {
        if (isAnimated || Get<Label>() is not { } text) return;
        (fraction, text.maxVisibleCharacters) = (0, 0);
        Run(Reveal(text));
    }

    IEnumerator<Wait?> Reveal(Label text)
    {
        yield return Wait.Seconds(initialDelay);
        // A speed of 5 waits 0.2 seconds after each letter; the check for 0 also avoids a division
        // by zero.
        var pause = revealSpeed > 0 ? Wait.Seconds(1f / revealSpeed) : Wait.Frame;
        // Both counts are read anew on each pass, so a text that grows meanwhile is still revealed
        // to its end.
        while (text.maxVisibleCharacters < text.characterCount)
        {
            text.maxVisibleCharacters++;
            yield return pause;
        }
    }
}

/// <summary>Blinks a text in another color, as for a mistake.</summary>
public sealed class ColorBlinkText : Component
{
    public SKColor regularColor = SKColors.White, blinkColor = SKColors.Red;
    public float timeToBlink = 0.2f, timeAtBlinkColor = 1, timeToGetBack = 2;
    Label? text;

    protected override void OnStarted() => Text().color = regularColor;

    /// <summary>What isn't given is as the fields say; the text stays.</summary>
    public void Show(string? text = null, SKColor? blinkColor = null, SKColor? regularColor = null,
        float? timeToBlink = null, float? timeAtBlinkColor = null, float? timeToGetBack = null)
    {
        if (text != null) Text().text = text;
        // Two blinks at once would both write the color. The new one fades from whatever color the
        // stopped one left, so nothing jumps.
        StopAll();
        Run(Blink(blinkColor ?? this.blinkColor, regularColor ?? this.regularColor,
            timeToBlink ?? this.timeToBlink, timeAtBlinkColor ?? this.timeAtBlinkColor, timeToGetBack ?? this.timeToGetBack));
    }

    Label Text() => text ??= Get<Label>()!;

    IEnumerator<Wait?> Blink(SKColor blink, SKColor regular, float there, float stay, float back)
    {
        // The inner fade is stepped by hand and its waits handed on, so the next phase begins only
        // when it has ended.
        for (var fade = FadeTo(blink, there); fade.MoveNext();) yield return fade.Current;
        yield return Wait.Seconds(stay);
        for (var fade = FadeTo(regular, back); fade.MoveNext();) yield return fade.Current;
    }

    IEnumerator<Wait?> FadeTo(SKColor color, float seconds)
    {
        var start = Text().color;
        for (var time = 0f; time < seconds;)
        {
            time += Time.deltaTime;
            Text().color = Colors.Mix(start, color, time / seconds);
            yield return null;
        }
        // The last step may overshoot the time, so the exact color is set here. With 0 seconds the
        // loop is skipped, and with it the division, and the color changes at once.
        Text().color = color;
    }
}

/// <summary>Bends a line of text along a curve, from 0 at its left end to 1 at its right one.</summary>
public sealed class RichTextWarpText : Component
{
    public Curve vertexCurve = new(new CurveKey(0, 0, 0, 4), new CurveKey(0.5f, 1), new CurveKey(1, 0, -4));
    public float yCurveScaling = 1;
    int warped = -1;

    protected override void OnLateFrame()
    {
        const float Near = 0.001f;
        if (Get<Label>() is not { } label || label.laidOut.version == warped) return;
        var text = label.laidOut;
        // Remembered before bending, so each layout is bent once; a change to the curve or its
        // scaling shows only with the next layout.
        warped = text.version;
        text.ResetCharacters();
        var (left, width) = (text.bounds.Left, text.bounds.Width);
        if (width <= 0) return;
        for (var i = 0; i < text.characters.Length; i++)
        {
            var letter = text.characters[i];
            if (!letter.isVisible) continue;
            // The middle of the letter as a share of the line's width, which is the curve's 0 to
            // 1.
            var at = (letter.x + letter.width / 2 - left) / width;
            var (up, next) = (vertexCurve.At(at) * yCurveScaling, vertexCurve.At(at + Near) * yCurveScaling);
            text.Move(i, 0, -up, -MathF.Atan2(next - up, Near * width) * 180 / MathF.PI);
        }
    }
}
