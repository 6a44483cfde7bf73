namespace Engine;

/// <summary>
/// Two fingers that spread or close on a touchpad. The window's own events don't tell of them; where X11 does, a thread hears it.
/// </summary>
static unsafe class Pinches
{
    const int Began = 27, Changed = 28, Ended = 29, SpreadAt = 152;
    static readonly Lock gate = new();
    /// <summary>How far the fingers are apart, as a part of where they began.</summary>
    static double spread = 1;
    static double untold = 1;

    public static void Watch() => X11.Listen("Touchpad", minor: 4, inWindow: true, [Began, Changed, Ended], Hear);

    /// <summary>By how much the fingers have spread since the last look.</summary>
    public static bool TryTake(out float factor)
    {
        lock (gate) (factor, untold) = ((float)untold, 1);
        return factor != 1;
    }

    static void Hear(nint display, int kind, byte* data)
    {
        var now = kind == Changed ? *(double*)(data + SpreadAt) : 1;
        if (now <= 0) return;
        lock (gate)
        {
            if (kind == Changed) untold *= now / spread;
            spread = now;
        }
    }
}
