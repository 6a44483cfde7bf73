using System.Diagnostics;
using System.Numerics;
using System.Reflection;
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
        (KeyboardKey.Backspace, Key.Backspace), (KeyboardKey.Delete, Key.Delete), (KeyboardKey.Left, Key.Left),
        (KeyboardKey.Right, Key.Right), (KeyboardKey.Up, Key.Up), (KeyboardKey.Down, Key.Down), (KeyboardKey.Home, Key.Home),
        (KeyboardKey.End, Key.End), (KeyboardKey.PageUp, Key.PageUp), (KeyboardKey.PageDown, Key.PageDown), (KeyboardKey.Space, Key.Space),
        (KeyboardKey.LeftShift, Key.Shift), (KeyboardKey.RightShift, Key.Shift), (KeyboardKey.LeftControl, Key.Control),
        (KeyboardKey.RightControl, Key.Control), (KeyboardKey.LeftSuper, Key.Control), (KeyboardKey.LeftAlt, Key.Alt),
    ];
    static Vector2 lastPointer;
    static PointerShape shownPointer;
    static bool paused, closing, wantsOtherSize;
    static volatile bool asked;

    public static bool isOpen { get; private set; }
    /// <summary>In pixels of its picture, which can be others than those that the mouse is counted in.</summary>
    public static (int width, int height) size => isOpen ? (Raylib.GetRenderWidth(), Raylib.GetRenderHeight()) : Device.screen;

    /// <summary>First the world, then the interface over it; each restores what the other relies on.</summary>
    public static event Action? drawWorld, drawInterface;
    public static event Action? resized, fullScreenChanged;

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
        ShowIcon();
        // Only an open window knows the screens, and nobody should see it find its place.
        WindowPlace.Restore();
        if (shown) Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        Raylib.SetTargetFPS((int)FramesPerSecond);
        MeasureScreen();
        if (WorldQuality.isSoftwareRenderer) QuickClicks.Watch();
        Pinches.Watch();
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
            if (frame % (int)FramesPerSecond == 0) WindowPlace.Note();
            Input.hasFocus = Raylib.IsWindowFocused();
            PauseWhenHidden();
            Loop.Frame(passed);
            ShowPointer();
            if (paused) Thread.Sleep(50);
            DrawFrame();
            if (frame == UnseenFrames) Speaker.Open();
            closing = asked;
        }
        Loop.SayGoodbye(isBusy, paused);
        WindowPlace.Store();
        isOpen = false;
        Speaker.Close();
        Raylib.CloseWindow();
    }

    public static void Close() => asked = true;

    /// <summary>Whether the window fills the whole screen, at its own resolution. A change comes with the next frame.</summary>
    public static bool isFullScreen
    {
        get => isOpen && Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode) != wantsOtherSize;
        set => wantsOtherSize ^= isOpen && value != isFullScreen;
    }

    static void ToggleFullScreen()
    {
        wantsOtherSize = false;
        WindowPlace.Note();
        Raylib.ToggleBorderlessWindowed();
        MeasureScreen();
        fullScreenChanged?.Invoke();
    }

    static void ShowPointer()
    {
        if (Pointer.shape == shownPointer) return;
        shownPointer = Pointer.shape;
        Raylib.SetMouseCursor(shownPointer switch
        {
            PointerShape.Hand => MouseCursor.PointingHand,
            PointerShape.Text => MouseCursor.IBeam,
            _ => MouseCursor.Default,
        });
    }

    static void AskToClose(PosixSignalContext signal) => signal.Cancel = asked = true;

    /// <summary>Draws one picture in the window. The loop does it; tools call it themselves.</summary>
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
        var mouse = Raylib.GetMousePosition();
        Vector2 pointer = new(mouse.X * size.width / Raylib.GetScreenWidth(),
            size.height - mouse.Y * size.height / Raylib.GetScreenHeight());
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
        if (Pinches.TryTake(out var spread)) Input.Add(new(InputKind.Pinch, pointer, spread: spread));
        foreach (var (raylib, key) in keys)
        {
            if (Raylib.IsKeyPressed(raylib) || Raylib.IsKeyPressedRepeat(raylib)) Input.Add(new(InputKind.KeyDown, key: key));
            if (Raylib.IsKeyReleased(raylib)) Input.Add(new(InputKind.KeyUp, key: key));
        }
        AddNewKeys();
        while (Raylib.GetCharPressed() is var code and > 0) Input.Add(new(InputKind.Text, code: code));
    }

    static void AddNewKeys()
    {
        while (Raylib.GetKeyPressed() is var code and not 0)
        {
            var pressed = (KeyboardKey)code;
            if (pressed == KeyboardKey.F11) isFullScreen = !isFullScreen;
            // Windows reports AltGr, which writes letters, as Ctrl and Alt.
            if (Input.IsHeld(Key.Control) && !Raylib.IsKeyDown(KeyboardKey.RightAlt)) AddStroke(KeyLayout.Find(pressed));
            // Keys that were released before anybody looked: in a slow frame, a sprint would miss them.
            if (Raylib.IsKeyDown(pressed) || Raylib.IsKeyReleased(pressed)) continue;
            foreach (var (raylib, key) in keys)
                if (raylib == pressed) AddStroke(key);
        }
    }

    static void AddStroke(Key key)
    {
        if (key == Key.None) return;
        Input.Add(new(InputKind.KeyDown, key: key));
        Input.Add(new(InputKind.KeyUp, key: key));
    }

    /// <summary>Adds a click at a place that is counted from the upper left corner of the window.</summary>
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
        Speaker.Mute(hidden);
        Loop.Pause(hidden);
    }

    /// <summary>Shows the game's icon in title bar and task bar. The program brings it along.</summary>
    static void ShowIcon()
    {
        using var file = Assembly.GetEntryAssembly()?.GetManifestResourceStream("icon.png");
        if (file == null) return;
        using var read = new MemoryStream();
        file.CopyTo(read);
        var image = Raylib.LoadImageFromMemory(".png", read.ToArray());
        Raylib.SetWindowIcon(image);
        Raylib.UnloadImage(image);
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
        if (text.StartsWith("GLFW: Failed to initialize") || text.Contains("Error: 65542") || text.Contains("Error: 65543")
            || text.Contains("Error: 65545"))
        {
            // InitWindow would crash the process next.
            SystemMessage.Alert(OperatingSystem.IsLinux()
                ? "Tarnwheel can't open a window: start it on a desktop (DISPLAY must be set) with OpenGL 3.3 (on Debian: apt-get "
                    + "install libgl1 libgl1-mesa-dri libx11-6 libxrandr2 libxinerama1 libxcursor1 libxi6)."
                : "Tarnwheel can't open a window: it needs a desktop with OpenGL 3.3; a newer graphics driver usually brings it.");
            Environment.Exit(1);
        }
        if (level >= (int)TraceLogLevel.Error) Log.Error(text);
        else Log.Info(text);
    }
}
