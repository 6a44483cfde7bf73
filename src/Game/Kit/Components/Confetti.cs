/*
 * Simulates and paints a burst of paper without a scene object for each piece. The constructor
 * gives each piece a random throw, OnAnimate moves them and destroys the scene object once age
 * passes Life, and Draw paints the same array with one opacity for all.
 */
using SkiaSharp;

namespace Game;

/// <summary>Throws up a handful of colored paper from its middle, lets it fall, and is gone.</summary>
public sealed class Confetti : Graphic
{
    const float Life = 3.2f, Gravity = 1500, Drag = 1.6f, FadeFrom = 2.4f;

    struct Piece
    {
        public Vector2 at, speed;
        public float angle, spin, flutter;
        public Picture paper;
    }

    readonly Piece[] pieces;
    float age;

    public Confetti() : this(60) { }

    public Confetti(int count, float strength = 1300)
    {
        takesTouches = false;
        pieces = new Piece[count];
        var random = Random.Shared;
        for (var i = 0; i < count; i++)
        {
            // Up to 1.1 radians, about 63 degrees, to either side of straight up; cosine goes to
            // Y, so Y points up here.
            var (sin, cos) = MathF.SinCos((random.NextSingle() - 0.5f) * 2.2f);
            pieces[i] = new()
            {
                speed = new Vector2(sin, cos) * strength * (0.45f + random.NextSingle() * 0.75f), paper = Skins.Confetti(i),
                angle = random.NextSingle() * 360, spin = (random.NextSingle() - 0.5f) * 700, flutter = random.NextSingle() * 6,
            };
        }
    }

    protected override void OnAnimate()
    {
        var seconds = Time.unscaledDeltaTime;
        age += seconds;
        if (age > Life) sceneObject.Destroy();
        // Exponential decay slows paper equally at any frame rate: a second leaves e^-1.6, about a
        // fifth.
        var kept = MathF.Exp(-Drag * seconds);
        for (var i = 0; i < pieces.Length; i++)
        {
            // Piece is a struct: without ref the changes would be lost with a copy.
            ref var piece = ref pieces[i];
            piece.speed = piece.speed * kept - new Vector2(0, Gravity * seconds);
            piece.at += piece.speed * seconds;
            piece.angle += piece.spin * seconds;
        }
    }

    protected override void Draw(CanvasSurface surface, SKRect box)
    {
        // Opaque until 2.4 seconds, half at 2.8, gone at 3.2.
        var shown = color.WithOpacity(Math.Clamp((Life - age) / (Life - FadeFrom), 0, 1));
        foreach (ref var piece in pieces.AsSpan())
        {
            surface.Save();
            // Skia's Y grows downward, hence the minus.
            surface.skia.Translate(box.MidX + piece.at.X, box.MidY - piece.at.Y);
            surface.skia.RotateDegrees(piece.angle);
            // Paper that turns over shows its edge for a moment.
            surface.skia.Scale(1, 0.25f + 0.75f * MathF.Abs(MathF.Cos(age * 7 + piece.flutter)));
            surface.Draw(piece.paper, new SKRect(-11, -7, 11, 7), shown);
            surface.Restore();
        }
    }
}
