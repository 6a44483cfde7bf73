using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>The sound device, if there is one. Everything plays and lasts as long without it.</summary>
public static unsafe partial class Speaker
{
    static readonly TimeSpan longestGoodbye = TimeSpan.FromSeconds(1);
    static readonly Lock gate = new();
    static readonly List<Voice> voices = [];
    static AudioStream stream;
    static volatile bool muted;

    public static bool isOpen { get; private set; }
    public static float listenerVolume { get; set; } = 1;
    /// <summary>Where the player's ears are in the 3D world.</summary>
    public static Func<(Vector3 position, Vector3 right)> listener { get; set; } = () => (Vector3.Zero, Vector3.UnitX);

    /// <summary>Takes some 100 ms, so the window opens it after its first picture.</summary>
    public static void Open()
    {
        if (isOpen) return;
        if (SoundServer.TryOpen(Mix))
        {
            isOpen = true;
            return;
        }
        Quieten();
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
        {
            Log.Info("No sound device: the game plays silently");
            return;
        }
        Raylib.SetAudioStreamBufferSizeDefault(1024);
        stream = Raylib.LoadAudioStream(SoundClip.Rate, 32, 2);
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.PlayAudioStream(stream);
        isOpen = true;
    }

    /// <summary>A minimised game is not heard. Its sounds go on unheard.</summary>
    internal static void Mute(bool mute) => muted = mute;

    public static void Close()
    {
        if (!isOpen) return;
        isOpen = false;
        SoundServer.Close();
        if (!Raylib.IsAudioDeviceReady()) return;
        // A device that is gone may never answer.
        Task.Run(static () =>
        {
            Raylib.UnloadAudioStream(stream);
            Raylib.CloseAudioDevice();
        }).Wait(longestGoodbye);
    }

    internal static void Add(Voice voice)
    {
        if (!isOpen) return;
        lock (gate) voices.Add(voice);
    }

    internal static (float gain, float pan) Place(Vector3 position, float gain, float blend)
    {
        var (ears, right) = listener();
        var away = position - ears;
        var distance = away.Length();
        var near = 1 / (1 + MathF.Max(0, distance - 2) * 0.12f);
        var side = distance < 0.5f ? 0 : Vector3.Dot(away / distance, right) * 0.6f;
        return (gain * float.Lerp(1, near, blend), side * blend);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* buffer, uint frames) => Mix(new(buffer, (int)frames * 2));

    static void Mix(Span<float> stereo)
    {
        stereo.Clear();
        lock (gate)
        {
            for (var i = voices.Count - 1; i >= 0; i--)
                if (!voices[i].Mix(stereo)) voices.RemoveAt(i);
        }
        // A soft ceiling: many coins at once must not crackle.
        if (muted) stereo.Clear();
        foreach (ref var sample in stereo) sample = MathF.Tanh(sample);
    }

    /// <summary>Without a sound card ALSA writes sixty lines to the terminal.</summary>
    static void Quieten()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            SetAlsaErrorHandler(&Ignore);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            // No ALSA, no lines.
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore(byte* file, int line, byte* function, int code, byte* format) { }

    [LibraryImport("libasound.so.2", EntryPoint = "snd_lib_error_set_handler")]
    private static partial int SetAlsaErrorHandler(delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void> handler);
}
