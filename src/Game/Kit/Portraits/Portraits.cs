using System.Collections.Concurrent;

namespace Game;

public enum PortraitForm
{
    /// <summary>The rider alone, to stand on a card.</summary>
    Bare,
    /// <summary>On a pale square with round corners, for rows.</summary>
    Square,
    /// <summary>In a circle with a white edge, for chats and rankings.</summary>
    Round,
}

/// <summary>The riders' faces by number, in a box of 240 by 240. Each is drawn at its first use.</summary>
public static class Portraits
{
    public const float Size = 240;
    public const int Tutor = -1, Hermit = -2;

    static readonly ConcurrentDictionary<(int, PortraitForm), Picture> pictures = new();
    static readonly uint[] grounds = [0xFFE27A, 0x8FD8FF, 0xD6BBFF, 0xA9EF92, 0xFFC3BC, 0xC3D2E4];

    public static int count => Cast.riders.Length;

    /// <summary>A number without a face gets one of the others, always the same.</summary>
    public static Picture Get(int face, PortraitForm form = PortraitForm.Bare) =>
        pictures.GetOrAdd((face is Tutor or Hermit ? face : (face & int.MaxValue) % count, form), static key => Make(key.Item1, key.Item2));

    static Picture Make(int face, PortraitForm form) => new((canvas, box) =>
    {
        canvas.Scale(box.Width / Size, box.Height / Size);
        Draw(new Pen(canvas), face, form);
    }) { size = new(Size, Size) };

    static void Draw(Pen pen, int face, PortraitForm form)
    {
        var looks = face switch { Tutor => Cast.tutor, Hermit => Cast.hermit, _ => Cast.riders[face] };
        if (form == PortraitForm.Bare)
        {
            new FaceDrawing(pen, looks).Draw();
            return;
        }
        if (form == PortraitForm.Round) pen.Dot(120, 120, 120, Pen.White);
        var frame = form == PortraitForm.Round ? Shape.Circle(120, 120, 110) : Shape.Box(0, 0, Size, Size, 44);
        pen.Inside(frame, () =>
        {
            pen.Fill(frame, grounds[(face & int.MaxValue) % grounds.Length]);
            pen.Placed(-9, 4, 1.075f, p => new FaceDrawing(p, looks).Draw());
        });
    }
}
