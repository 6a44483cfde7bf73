using System.Collections.Concurrent;
using SkiaSharp;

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

    static readonly ConcurrentDictionary<(int, PortraitForm), SKPicture> pictures = new();
    static readonly uint[] grounds = [0xFFE27A, 0x8FD8FF, 0xD6BBFF, 0xA9EF92, 0xFFC3BC, 0xC3D2E4];

    public static int count => Cast.riders.Length;

    /// <summary>A number without a face gets one of the others, always the same.</summary>
    public static SKPicture Get(int face, PortraitForm form = PortraitForm.Bare) =>
        pictures.GetOrAdd((face is Tutor or Hermit ? face : (face & int.MaxValue) % count, form), static key => Record(key.Item1, key.Item2));

    static SKPicture Record(int face, PortraitForm form)
    {
        using var recorder = new SKPictureRecorder();
        var pen = new Pen(recorder.BeginRecording(new SKRect(0, 0, Size, Size)));
        var looks = face switch { Tutor => Cast.tutor, Hermit => Cast.hermit, _ => Cast.riders[face] };
        var ground = grounds[(face & int.MaxValue) % grounds.Length];
        switch (form)
        {
            case PortraitForm.Square: Framed(Shape.Box(0, 0, Size, Size, 44)); break;
            case PortraitForm.Round:
                pen.Dot(120, 120, 120, Pen.White);
                Framed(Shape.Circle(120, 120, 110));
                break;
            default: new FaceDrawing(pen, looks).Draw(); break;
        }
        return recorder.EndRecording();

        void Framed(Shape frame) => pen.Inside(frame, () =>
        {
            pen.Fill(frame, ground);
            pen.Placed(-9, 4, 1.075f, p => new FaceDrawing(p, looks).Draw());
        });
    }
}
