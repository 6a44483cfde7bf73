using System.Numerics;

namespace Engine;

/// <summary>
/// How the interface lies in the window. It is 1080 units wide and at least 1920 high, scaled to fit; a wider window has
/// margins at its sides. Canvas units count from the middle, pixels from the lower left corner; y points up in both.
/// </summary>
public static class Screen
{
    public const float Width = 1080, LeastHeight = 1920;
    static (int width, int height) measured;
    static float ownScale;
    static Vector2 ownSize;

    /// <summary>The size of the whole window, in pixels.</summary>
    public static Vector2 pixels => new(Math.Max(Device.screen.width, 1), Math.Max(Device.screen.height, 1));

    /// <summary>The size of a canvas that fills the window, in canvas units.</summary>
    public static Vector2 size
    {
        get
        {
            Measure();
            return ownSize;
        }
    }

    /// <summary>Pixels in a canvas unit.</summary>
    public static float scale
    {
        get
        {
            Measure();
            return ownScale;
        }
    }

    /// <summary>What a wide window shows at each side of the canvas, in canvas units. Backdrops reach over it.</summary>
    public static float sideMargin => Math.Max(0, (pixels.X / scale - Width) / 2);

    public static Vector2 ToPixels(Vector2 canvasPoint) => canvasPoint * scale + pixels / 2;
    public static Vector2 FromPixels(Vector2 pixel) => (pixel - pixels / 2) / scale;

    static void Measure()
    {
        if (measured == Device.screen) return;
        measured = Device.screen;
        ownScale = Math.Min(pixels.X / Width, pixels.Y / LeastHeight);
        ownSize = new(Width, Math.Max(LeastHeight, pixels.Y / ownScale));
    }
}
