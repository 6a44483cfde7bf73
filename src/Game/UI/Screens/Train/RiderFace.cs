namespace Game;

/// <summary>The large portrait. The next one pushes it aside.</summary>
public sealed class RiderFace : Widget
{
    const float Way = 900, Seconds = 0.24f, Size = 520;

    readonly Image face = new() { name = "Face", preserveAspect = true, takesTouches = false };
    readonly Image leaving = new() { name = "Leaving", preserveAspect = true, takesTouches = false, active = false };
    readonly ScalarTween slide;
    int from;

    public RiderFace()
    {
        slide = new() { looping = false, clock = Clock.Real, curve = Curve.Line(0, 0, Seconds, 1), apply = Place };
        slide.endReached += _ => leaving.active = false;
        Add(leaving.At(0, 0, Size, Size), face.At(0, 0, Size, Size), slide);
    }

    /// <summary>A finger draws it along a little.</summary>
    public float pull { set => face.shift = new(value * 0.5f, 0); }

    /// <param name="from">-1 or 1 for the side that it comes from, 0 for at once.</param>
    public void Show(int number, int from)
    {
        (leaving.sprite, this.from) = (face.sprite, from);
        face.sprite = Portraits.Get(number);
        leaving.active = from != 0;
        if (from != 0) slide.Play();
    }

    void Place(float t)
    {
        var done = Ease.Out(t);
        face.shift = new(from * Way * (1 - done), 0);
        leaving.shift = new(-from * Way * done, 0);
    }
}
