using System.Text;
using SkiaSharp;

namespace Engine;

public enum FontWeight { Thin, Light, Regular, Medium, SemiBold, Bold }

/// <summary>
/// The game's typeface in its weights, each opened when it is first used. It lies in the resources of an assembly beside the
/// program, behind an index of names, offsets and sizes.
/// </summary>
public static class Fonts
{
    const string Assembly = "Avalonia.Fonts.Inter.dll";
    const string Resource = "!AvaloniaResources";
    static readonly Lazy<Dictionary<string, (nint at, int size)>> files = new(ReadIndex);
    static readonly Lazy<FontFace>[] faces = [.. Enum.GetValues<FontWeight>().Select(weight => new Lazy<FontFace>(() => Open(weight)))];

    /// <summary>For code that draws single glyphs by Skia itself.</summary>
    public static SKTypeface Typeface(FontWeight weight) => Get(weight).typeface;

    /// <summary>Draws a first text on another thread, unseen, while the window opens: it costs as much as a hundred others.</summary>
    internal static void Prepare() => Task.Run(() =>
    {
        using var unseen = CanvasSurface.InMemory(64, 64);
        unseen.Begin(1);
        unseen.Draw(new TextLayout { text = "1<b>1</b>", outline = new(SKColors.Black) });
        unseen.End();
    });

    internal static FontFace Get(FontWeight weight) => faces[(int)weight].Value;

    static FontFace Open(FontWeight weight)
    {
        return files.Value.TryGetValue($"Inter-{weight}.ttf", out var file)
            ? new FontFace(file.at, file.size)
            : throw new FileNotFoundException($"No Inter {weight} in {Assembly}");
    }

    static unsafe Dictionary<string, (nint at, int size)> ReadIndex()
    {
        // The runtime maps the file into memory and leaves it there, so the fonts can be used where they lie.
        var assembly = System.Reflection.Assembly.LoadFile(Path.Combine(AppContext.BaseDirectory, Assembly));
        var stream = (UnmanagedMemoryStream)assembly.GetManifestResourceStream(Resource)!;
        var start = stream.PositionPointer;
        using var reader = new BinaryReader(stream, Encoding.UTF8);
        var data = start + sizeof(int) + reader.ReadInt32();
        reader.ReadInt32();
        Dictionary<string, (nint, int)> found = [];
        for (var left = reader.ReadInt32(); left > 0; left--)
        {
            var name = Path.GetFileName(reader.ReadString());
            found[name] = ((nint)(data + reader.ReadInt32()), reader.ReadInt32());
        }
        return found;
    }
}
