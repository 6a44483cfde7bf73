using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// The sound server of a Linux desktop: PulseAudio, or PipeWire in its place. When it ends, raylib's way to it waits for an answer for
/// ever; this one goes on without sound, and with it as soon as the server is back.
/// </summary>
static unsafe partial class SoundServer
{
    const int Playback = 1, Float32 = 5, Frames = 1024, Waiting = 3, SecondsBetweenTries = 1;
    static Thread? thread;
    static volatile bool closing;

    /// <summary>False where there is none. Otherwise it asks for samples from then on, in a thread of its own.</summary>
    public static bool TryOpen(Action<Span<float>> mix)
    {
        if (!OperatingSystem.IsLinux()) return false;
        try
        {
            var stream = Connect();
            if (stream == 0) return false;
            (closing, thread) = (false, new(() => Play(stream, mix)) { IsBackground = true, Name = "Sound" });
            thread.Start();
            return true;
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            return false;
        }
    }

    /// <summary>A server that doesn't answer any more keeps nobody from leaving.</summary>
    public static void Close()
    {
        closing = true;
        thread?.Join(TimeSpan.FromSeconds(0.5));
        thread = null;
    }

    static void Play(nint stream, Action<Span<float>> mix)
    {
        var (samples, nextTry) = (new float[2 * Frames], 0L);
        while (!closing)
        {
            mix(samples);
            if (stream == 0 && Environment.TickCount64 > nextTry)
            {
                stream = Connect();
                nextTry = Environment.TickCount64 + SecondsBetweenTries * 1000;
                if (stream != 0) Log.Info("The sound server is back");
            }
            if (stream == 0) Thread.Sleep(1000 * Frames / SoundClip.Rate);
            else if (!Write(stream, samples))
            {
                Log.Info("The sound server has gone: the game plays silently until it is back");
                pa_simple_free(stream);
                stream = 0;
            }
        }
        if (stream != 0) pa_simple_free(stream);
    }

    static bool Write(nint stream, float[] samples)
    {
        fixed (float* first = samples) return pa_simple_write(stream, first, (nuint)samples.Length * sizeof(float), out _) >= 0;
    }

    static nint Connect()
    {
        const uint Usual = uint.MaxValue, Bytes = 2 * sizeof(float) * Frames;
        var format = new Format { kind = Float32, rate = SoundClip.Rate, channels = 2 };
        var buffer = new Buffering { longest = Usual, wanted = Waiting * Bytes, before = Usual, step = Bytes, recorded = Usual };
        return pa_simple_new(null, "Tarnwheel", Playback, null, "Game", &format, 0, &buffer, out _);
    }

    struct Format
    {
        public int kind;
        public uint rate;
        public byte channels;
    }

    struct Buffering
    {
        public uint longest, wanted, before, step, recorded;
    }

    [LibraryImport("libpulse-simple.so.0", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint pa_simple_new(string? server, string name, int direction, string? device, string stream, Format* format,
        nint map, Buffering* buffer, out int error);
    [LibraryImport("libpulse-simple.so.0")]
    private static partial int pa_simple_write(nint stream, float* data, nuint bytes, out int error);
    [LibraryImport("libpulse-simple.so.0")]
    private static partial void pa_simple_free(nint stream);
}
