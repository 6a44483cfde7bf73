/*
 * Paints the scene for the current time; no state is kept between frames. Paint turns the clock
 * into one value, behind, 0 while the yellow rider is alone and 1 once he has arrived, and hands
 * it to the drawing methods. Later layers cover earlier ones, so the road comes first and the
 * riders lie over the air.
 */
using SkiaSharp;
using static Game.Shape;

namespace Game;

/// <summary>Five seconds from above: in the wind a rider loses strength, behind another one it comes back.</summary>
sealed class SlipstreamFilm() : DrawnFilm((int)Side, (int)Side)
{
    const float Side = 600, Alone = 1.3f, Arrived = 2.3f, RoadSpeed = 620;
    const uint Grass = 0x8FD95E, GrassDark = 0x7CCB4C, Asphalt = 0x64748F, Calm = 0x8FDBFF, Leader = 0x1F8BEA, Own = 0xFFC928;

    public override float length => 5.5f;

    protected override void Paint()
    {
        // At 1.8 s, halfway between Alone and Arrived, behind is 0.5 and the yellow rider is at x
        // 365.
        var behind = Extensions.SmoothStep(0, 1, Math.Clamp((time - Alone) / (Arrived - Alone), 0, 1));
        DrawRoad();
        DrawCalm(behind);
        DrawWind(behind);
        DrawRider(300, 210, Leader, 0);
        DrawRider(430 - 130 * behind, 395, Own, behind is > 0 and < 1 ? -14 : 0);
        DrawStamina(behind);
    }

    void DrawRoad()
    {
        pen.Fill(Box(0, 0, Side, Side), Grass);
        var way = time * RoadSpeed;
        // Starting up to one period above the frame leaves no gap at the top: after 0.5 s way is
        // 310 and the first stripe begins at -10.
        for (var y = way % 160 - 160; y < Side; y += 160) pen.Fill(Box(0, y, Side, 80), GrassDark);
        pen.Fill(Box(92, 0, 416, Side), Pen.White);
        pen.Fill(Box(102, 0, 396, Side), Asphalt);
        for (var y = way % 200 - 200; y < Side; y += 200) pen.Fill(Box(292, y, 16, 100, 4), Pen.White, 0.55f);
    }

    /// <summary>The lane of still air.</summary>
    void DrawCalm(float behind)
    {
        pen.Fill("M262 250H338L360 600H240z", Calm, 0.45f + 0.3f * behind);
        for (var y = 300 + time * 90 % 70; y < 600; y += 70) pen.Line(Data($"M272 {y + 18}L300 {y}L328 {y + 18}"), Pen.White, 9, 0.8f);
    }

    void DrawWind(float behind)
    {
        for (var i = 0; i < 9; i++)
        {
            var (x, y) = (124 + i * 44, (time * 900 + i * 211) % 760 - 100);
            // Drops streaks 3 to 5, at x 256, 300 and 344, once they pass into the leader's lee.
            if (x is > 240 and < 360 && y > 180) continue;
            pen.Line(Data($"M{x} {y}V{y + 74}"), Pen.White, 6, 0.6f);
        }
        if (behind > 0) return;
        // The wind breaks on whoever rides alone.
        var puff = time * 3 % 1;
        pen.Line(Data($"M{400 - 30 * puff} {330 + 20 * puff}Q430 {300 + 8 * puff} {460 + 30 * puff} {330 + 20 * puff}"),
            Pen.White, 9, 1 - puff);
    }

    void DrawRider(float x, float y, uint jersey, float angle) => pen.Placed(x, y, 1.5f, p =>
    {
        var legs = MathF.Sin(time * 11) * 7;
        p.Line("M0 -44V46", Pen.Ink, 8);
        p.Line("M-17 -30H17", Pen.Ink, 7);
        p.Line(Data($"M-8 {16 + legs}V{30 + legs}M8 {16 - legs}V{30 - legs}"), 0x22385F, 10);
        p.Glyph("M-17 -28L-20 -8M17 -28L20 -8", 0xE2A26C, 6, 3);
        p.Flat(Box(-21, -16, 42, 40, 17), jersey);
        p.Flat(Circle(0, -18, 14, 17), Pen.White);
        p.Line("M-5 -28V-10M5 -28V-10", Pen.Ink, 3);
    }, angle);

    void DrawStamina(float behind)
    {
        // Falls from 0.75 to 0.25 by 1.3 s, waits until 1.8 s, when behind passes 0.5 and the bar
        // turns green, and is full at 3.8 s.
        var left = time < Alone ? 0.75f - 0.5f * time / Alone : 0.25f + 0.75f * Math.Clamp((time - Arrived + 0.5f) / 2, 0, 1);
        pen.Flat(Box(128, 520, 344, 52, 26), 0x22385F, 6);
        // The constant 40 equals the height, so the round ends keep their shape however little is
        // left.
        pen.Fill(Box(134, 526, 40 + 292 * left, 40, 20), behind > 0.5f ? 0x9FF06Bu : 0xF2473Fu);
        Icons.GetRimmed("heart").Paint(pen.canvas, SKRect.Create(84, 506, 78, 78));
        if (time > Arrived) Icons.GetRimmed("checkGreen").Paint(pen.canvas, SKRect.Create(440, 500, 90, 90));
    }
}
