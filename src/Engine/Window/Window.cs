using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>The one window: opens it, turns the loop in it, and hands over what the player does.</summary>
public static unsafe class Window
{
    const float FramesPerSecond = 60;
    /// <summary>At the end of the first frame the first scene stands.</summary>
    const int UnseenFrames = 1;
    static readonly (KeyboardKey raylib, Key key)[] keys =
    [
        (KeyboardKey.Escape, Key.Escape), (KeyboardKey.Enter, Key.Enter), (KeyboardKey.KpEnter, Key.Enter), (KeyboardKey.Tab, Key.Tab),
        (KeyboardKey.Backspace, Key.Backspace), (KeyboardKey.Delete, Key.Delete), (KeyboardKey.Left, Key.Left), (KeyboardKey.Right, Key.Right),
        (KeyboardKey.Up, Key.Up), (KeyboardKey.Down, Key.Down), (KeyboardKey.Home, Key.Home), (KeyboardKey.End, Key.End),
        (KeyboardKey.PageUp, Key.PageUp), (KeyboardKey.PageDown, Key.PageDown), (KeyboardKey.Space, Key.Space),
        (KeyboardKey.LeftShift, Key.Shift), (KeyboardKey.RightShift, Key.Shift), (KeyboardKey.LeftControl, Key.Control),
        (KeyboardKey.RightControl, Key.Control), (KeyboardKey.LeftSuper, Key.Control), (KeyboardKey.LeftAlt, Key.Alt),
        (KeyboardKey.A, Key.A), (KeyboardKey.C, Key.C), (KeyboardKey.V, Key.V), (KeyboardKey.X, Key.X), (KeyboardKey.Z, Key.Z),
    ];
    static Vector2 lastPointer;
    static bool paused, closing, wantsOtherSize;
    static volatile bool asked;

    public static bool isOpen { get; private set; }
    public static (int width, int height) size => isOpen ? (Raylib.GetRenderWidth(), Raylib.GetRenderHeight()) : Device.screen;

    /// <summary>First the world, then the interface over it; each restores what the other relies on.</summary>
    public static event Action? drawWorld, drawInterface;
    public static event Action? resized;

    /// <summary>False while the player does something else.</summary>
    public static bool isInFront => !isOpen || Raylib.IsWindowFocused() && !Raylib.IsWindowMinimized();

    /// <summary>True while requests are under way that a closing window waits for.</summary>
    public static Func<bool> isBusy { get; set; } = () => false;

    internal static string Clipboard
    {
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
    }

    /// <summary>
    /// Opens the window. Without a display it says so in one sentence and ends the program with code 1.
    /// Not shown at first, it appears in <see cref="Run"/> when there is something to see.
    /// </summary>
    public static void Open(string title, bool shown = true)
    {
        Device.LimitHeap();
        Fonts.Prepare();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Trace);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | ConfigFlags.VSyncHint | ConfigFlags.HiddenWindow);
        Raylib.InitWindow(540, 960, title);
        isOpen = true;
        Raylib.SetExitKey(KeyboardKey.Null);
        // Only an open window knows the screen, and nobody should see it find its size.
        FitToScreen();
        if (shown) Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        Raylib.SetTargetFPS((int)FramesPerSecond);
        MeasureScreen();
        if (WorldQuality.isSoftwareRenderer) QuickClicks.Watch();
    }

    /// <summary>Turns the loop until the player closes the window.</summary>
    public static void Run()
    {
        // The system ends programs politely: what was pending is still sent.
        using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, AskToClose);
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, AskToClose);
        var clock = Stopwatch.StartNew();
        var last = clock.Elapsed;
        for (var frame = 0; !closing; frame++)
        {
            if (frame == UnseenFrames) Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
            var now = clock.Elapsed;
            var passed = (float)(now - last).TotalSeconds;
            last = now;
            // The flag of a resize is gone with the next poll, and a frame polls several times.
            if (wantsOtherSize) ToggleFullScreen();
            if (size != Device.screen) MeasureScreen();
            PauseWhenHidden();
            Loop.Frame(passed);
            if (paused) Thread.Sleep(50);
            DrawFrame();
            if (frame == UnseenFrames) Speaker.Open();
            closing = asked;
        }
        Loop.SayGoodbye(isBusy, paused);
        isOpen = false;
        Speaker.Close();
        Raylib.CloseWindow();
    }

    public static void Close() => asked = true;

    /// <summary>Over the whole screen at its own resolution, and back.</summary>
    public static void ToggleFullScreen()
    {
        wantsOtherSize = false;
        Raylib.ToggleBorderlessWindowed();
        MeasureScreen();
    }

    static void AskToClose(PosixSignalContext signal) => signal.Cancel = asked = true;

    /// <summary>One picture in the window. The loop does it; tools call it themselves.</summary>
    public static void DrawFrame()
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Color.SkyBlue);
        drawWorld?.Invoke();
        Collect(poll: true);
        drawInterface?.Invoke();
        Collect(poll: true);
        Raylib.EndDrawing();
        Collect(poll: false);
    }

    /// <summary>Reading the devices between the phases of a slow frame keeps short clicks.</summary>
    static void Collect(bool poll)
    {
        if (poll) Raylib.PollInputEvents();
        // The next reading forgets it.
        asked |= Raylib.WindowShouldClose();
        var scale = Raylib.GetWindowScaleDPI();
        var mouse = Raylib.GetMousePosition();
        Vector2 pointer = new(mouse.X * scale.X, size.height - mouse.Y * scale.Y);
        if (pointer != lastPointer) Input.Add(new(InputKind.Move, lastPointer = pointer));
        for (var button = 0; button < 3; button++)
        {
            if (Raylib.IsMouseButtonPressed((MouseButton)button))
            {
                if (button == 0) QuickClicks.Hear();
                Input.Add(new(InputKind.Down, pointer, button));
            }
            if (Raylib.IsMouseButtonReleased((MouseButton)button)) Input.Add(new(InputKind.Up, pointer, button));
        }
        if (QuickClicks.TryTakeLost(out var click)) AddClick(click - Raylib.GetWindowPosition());
        if (Raylib.GetMouseWheelMove() is var wheel and not 0) Input.Add(new(InputKind.Wheel, pointer, wheel: wheel));
        foreach (var (raylib, key) in keys)
        {
            if (Raylib.IsKeyPressed(raylib) || Raylib.IsKeyPressedRepeat(raylib)) Input.Add(new(InputKind.KeyDown, key: key));
            if (Raylib.IsKeyReleased(raylib)) Input.Add(new(InputKind.KeyUp, key: key));
        }
        AddQuickKeys();
        if (Raylib.IsKeyPressed(KeyboardKey.F11)) wantsOtherSize = true;
        while (Raylib.GetCharPressed() is var code and > 0) Input.Add(new(InputKind.Text, code: code));
    }

    /// <summary>Keys that were released before anybody looked: in a slow frame, a sprint would miss them.</summary>
    static void AddQuickKeys()
    {
        while (Raylib.GetKeyPressed() is var code and not 0)
        {
            var pressed = (KeyboardKey)code;
            if (Raylib.IsKeyDown(pressed) || Raylib.IsKeyReleased(pressed)) continue;
            foreach (var (raylib, key) in keys)
            {
                if (raylib != pressed) continue;
                Input.Add(new(InputKind.KeyDown, key: key));
                Input.Add(new(InputKind.KeyUp, key: key));
            }
        }
    }

    /// <summary>From the upper left corner of the window.</summary>
    static void AddClick(Vector2 at)
    {
        if (!Raylib.IsCursorOnScreen() || at.X < 0 || at.Y < 0 || at.X >= size.width || at.Y >= size.height) return;
        Vector2 pointer = new(at.X, size.height - at.Y);
        Input.Add(new(InputKind.Down, pointer));
        Input.Add(new(InputKind.Up, pointer));
    }

    static void PauseWhenHidden()
    {
        var hidden = Raylib.IsWindowMinimized();
        if (hidden == paused) return;
        paused = hidden;
        if (hidden) Input.ReleaseAll();
        Speaker.Mute(hidden);
        Loop.Pause(hidden);
    }

    static void FitToScreen()
    {
        var monitor = Raylib.GetCurrentMonitor();
        var free = Raylib.GetMonitorHeight(monitor) * 0.9f;
        if (free < 400) return;
        var height = (int)Math.Min(free, 1280);
        Raylib.SetWindowSize(height * 9 / 16, height);
        Raylib.SetWindowPosition((Raylib.GetMonitorWidth(monitor) - height * 9 / 16) / 2, (int)((Raylib.GetMonitorHeight(monitor) - height) * 0.4f));
        Raylib.SetWindowMinSize(270, 480);
    }

    static void MeasureScreen()
    {
        Device.screen = size;
        Device.dpi = 96 * Math.Max(Raylib.GetWindowScaleDPI().X, 1);
        resized?.Invoke();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Trace(int level, sbyte* format, sbyte* arguments)
    {
        var text = Logging.GetLogMessage((nint)format, (nint)arguments);
        if (text.StartsWith("GLFW: Failed to initialize") || text.Contains("Error: 65542") || text.Contains("Error: 65543") || text.Contains("Error: 65545"))
        {
            // InitWindow would crash the process next.
            SystemMessage.Alert(OperatingSystem.IsLinux()
                ? "Tarnwheel can't open a window: start it on a desktop (DISPLAY must be set) with OpenGL 3.3 (on Debian: apt-get install libgl1 libgl1-mesa-dri libx11-6 libxrandr2 libxinerama1 libxcursor1 libxi6)."
                : "Tarnwheel can't open a window: it needs a desktop with OpenGL 3.3; a newer graphics driver usually brings it.");
            Environment.Exit(1);
        }
        if (level >= (int)TraceLogLevel.Error) Log.Error(text);
        else Log.Info(text);
    }
}
