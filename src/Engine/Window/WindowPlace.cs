using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Where the window lies on the desk. The next start puts it there again.</summary>
static class WindowPlace
{
    const string Stored = "window";
    const int LeastWidth = 270, LeastHeight = 480, UsualHeight = 1280;
    /// <summary>The part of the screen's height that a window may have: bars of the desktop need some, too.</summary>
    const float Free = 0.9f;
    /// <summary>What of a title bar has to be seen to move a window by it.</summary>
    const int Grip = 100;

    /// <summary>The window's place when it doesn't fill the screen.</summary>
    static (int x, int y, int width, int height) place;

    public static void Restore()
    {
        Raylib.SetWindowMinSize(LeastWidth, LeastHeight);
        var values = Preferences.GetText(Stored).Split(' ').Select(static text => Preferences.ToNumber(text) ?? 0).ToArray();
        if (values is not [var x, var y, var width, var height, var fills] || !IsSeen(x, y, width, height))
        {
            Center();
            return;
        }
        Put(x, y, width, height);
        if (fills == (int)Fills.Screen) Window.isFullScreen = true;
        if (fills == (int)Fills.Desk) Raylib.MaximizeWindow();
    }

    /// <summary>Notes the window's place. Called now and then, since nobody tells when a window is moved.</summary>
    public static void Note()
    {
        if (fills != Fills.Nothing || Raylib.IsWindowMinimized()) return;
        var corner = Raylib.GetWindowPosition();
        place = ((int)corner.X, (int)corner.Y, Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
    }

    public static void Store()
    {
        Note();
        Preferences.Set(Stored, FormattableString.Invariant($"{place.x} {place.y} {place.width} {place.height} {(int)fills}"));
    }

    enum Fills { Nothing, Desk, Screen }

    static Fills fills => Window.isFullScreen ? Fills.Screen : Raylib.IsWindowMaximized() ? Fills.Desk : Fills.Nothing;

    /// <summary>Makes the window upright and as large as is handy, on the screen where the system puts new windows.</summary>
    static void Center()
    {
        var screen = Raylib.GetCurrentMonitor();
        var (all, corner) =
            (new Vector2(Raylib.GetMonitorWidth(screen), Raylib.GetMonitorHeight(screen)), Raylib.GetMonitorPosition(screen));
        var height = Math.Min(all.Y * Free, UsualHeight * Math.Max(Raylib.GetWindowScaleDPI().Y, 1));
        if (height < LeastHeight) return;
        var width = height * 9 / 16;
        Put((int)(corner.X + (all.X - width) / 2), (int)(corner.Y + (all.Y - height) * 0.4f), (int)width, (int)height);
    }

    static void Put(int x, int y, int width, int height)
    {
        place = (x, y, width, height);
        Raylib.SetWindowSize(width, height);
        Raylib.SetWindowPosition(x, y);
    }

    /// <summary>The screen may be gone, or smaller than it was.</summary>
    static bool IsSeen(int x, int y, int width, int height)
    {
        if (width < LeastWidth || height < LeastHeight) return false;
        for (var i = 0; i < Raylib.GetMonitorCount(); i++)
        {
            var corner = Raylib.GetMonitorPosition(i);
            var (right, bottom) = (corner.X + Raylib.GetMonitorWidth(i), corner.Y + Raylib.GetMonitorHeight(i));
            if (x + width >= corner.X + Grip && x <= right - Grip && y >= corner.Y && y <= bottom - Grip && width <= right - corner.X
                && height <= bottom - corner.Y)
                return true;
        }
        return false;
    }
}
