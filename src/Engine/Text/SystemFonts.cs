/*
 * Finds a font face for a character code: first among the faces already opened, then through
 * Skia's font manager, then in the font files of the system. The files are queued once, best rank
 * first, and opened one by one until a face has the character; a later search goes on where this
 * one stopped. The static state is guarded by one lock, which Find holds while the private methods
 * run.
 */
using SkiaSharp;

namespace Engine;

/// <summary>
/// For letters that the game's typeface lacks. On Linux Skia sees no fonts of the system, so their folders are searched here, likely
/// ones first. Which font has a letter is kept, and so is that none has it.
/// </summary>
static class SystemFonts
{
    static readonly string[] folders =
    [
        "/usr/share/fonts", "/usr/local/share/fonts",
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".fonts"),
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "fonts"),
    ];
    static readonly Lock gate = new();
    static readonly Dictionary<int, FontFace?> answers = [];
    static readonly List<FontFace> opened = [];
    static Queue<string>? files;

    public static FontFace? Find(int code)
    {
        lock (gate)
        {
            if (answers.TryGetValue(code, out var known)) return known;
            return answers[code] = opened.Find(face => face.Has(code)) ?? Ask(code) ?? Search(code);
        }
    }

    static FontFace? Ask(int code)
    {
        if (SKFontManager.Default.MatchCharacter(null, SKFontStyle.Bold, null, code) is not { } typeface) return null;
        var face = new FontFace(typeface);
        opened.Add(face);
        return face;
    }

    static FontFace? Search(int code)
    {
        files ??= new(List());
        while (files.TryDequeue(out var file))
        {
            if (Open(file) is not { } face) continue;
            // Kept even without this letter: its file has left the queue, so a later code can
            // reach this face through the list alone.
            opened.Add(face);
            if (face.Has(code)) return face;
        }
        return null;
    }

    static FontFace? Open(string file)
    {
        try
        {
            return SKTypeface.FromFile(file) is { } typeface ? new FontFace(typeface) : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidOperationException)
        {
            // A file that can't be read counts as one without a face, and the search goes on.
            return null;
        }
    }

    static IEnumerable<string> List()
    {
        var options = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        return folders.Where(Directory.Exists)
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*", options))
            .Where(file => Path.GetExtension(file).ToLowerInvariant() is ".ttf" or ".otf" or ".ttc")
            .OrderByDescending(Rank);
    }

    /// <summary>
    /// Higher comes first: NotoSans-Bold gets 4 + 2 + 2 = 8, SansMono-Oblique 4 - 3 - 8 = -7. Equal
    /// ranks keep the order of the folders, as the sort is stable.
    /// </summary>
    static int Rank(string file)
    {
        var name = Path.GetFileNameWithoutExtension(file);
        bool Has(string part) => name.Contains(part, StringComparison.OrdinalIgnoreCase);
        return (Has("Sans") ? 4 : 0) + (Has("Noto") ? 2 : 0) + (Has("Bold") ? 2 : 0)
            - (Has("Mono") ? 3 : 0) - (Has("Italic") || Has("Oblique") ? 8 : 0) - (Has("Condensed") || Has("Light") || Has("Thin") ? 3 : 0);
    }
}
