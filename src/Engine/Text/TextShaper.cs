using System.Globalization;
using HarfBuzzSharp;

namespace Engine;

/// <summary>A glyph and where it stands, in parts of the font size, seen from the left edge of its letter on the baseline.</summary>
readonly record struct Glyph(ushort id, float x, float y);

/// <summary>
/// Turns letters into glyphs: kerning, digits of one width, joined and composed letters, and other fonts where the game's own lacks
/// something. Nothing here depends on the font size, so that fitting a text into a box measures the same glyphs again and again.
/// </summary>
sealed class TextShaper
{
    [ThreadStatic] static HarfBuzzSharp.Buffer? shared;
    static readonly Feature[] features = [Feature.Parse("tnum")];
    /// <summary>Up to here the game's typeface has every letter.</summary>
    const char LastPlainLetter = '\u017F';

    /// <summary>
    /// The width, glyphs and typeface of one letter. A letter that was joined to the one before has no glyph and no width.
    /// </summary>
    public struct Letter
    {
        public float width;
        public int firstGlyph, glyphCount;
        public byte face;
        public bool rightToLeft;
    }

    readonly List<FontFace> faceList = [];
    Letter[] letters = [];
    Glyph[] glyphs = [];
    int glyphCount;

    public ReadOnlySpan<Letter> shaped => letters;
    public ReadOnlySpan<Glyph> Glyphs(in Letter letter) => glyphs.AsSpan(letter.firstGlyph, letter.glyphCount);
    public FontFace Face(in Letter letter) => faceList[letter.face];

    public void Shape(RichText text, FontWeight weight)
    {
        faceList.Clear();
        glyphCount = 0;
        if (letters.Length < text.count) letters = new Letter[text.count];
        Array.Clear(letters, 0, text.count);
        for (var start = 0; start < text.count;)
        {
            ref readonly var format = ref text.Format(start);
            if (format.sprite != null || text.letters[start] == '\n')
            {
                start++;
                continue;
            }
            var main = Fonts.Get(format.bold && weight < FontWeight.Bold ? FontWeight.Bold : weight);
            var face = FaceFor(text.letters, start, main, main);
            var end = start + 1;
            while (end < text.count && text.letters[end] != '\n' && text.Format(end) is { sprite: null } next && next.bold == format.bold
                && FaceFor(text.letters, end, main, face) == face) end++;
            Shape(text.letters, start, end, face);
            start = end;
        }
        JoinRightToLeft(text.letters);
    }

    void Shape(ReadOnlySpan<char> text, int start, int end, FontFace face)
    {
        var buffer = shared ??= new();
        buffer.ClearContents();
        buffer.AddUtf16(text, start, end - start);
        buffer.GuessSegmentProperties();
        var backwards = buffer.Direction == Direction.RightToLeft;
        face.Shape(buffer, features);

        var faceIndex = (byte)IndexOf(face);
        for (var i = start; i < end; i++) (letters[i].face, letters[i].rightToLeft) = (faceIndex, backwards);
        var infos = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        if (glyphs.Length < glyphCount + infos.Length) Array.Resize(ref glyphs, Math.Max(glyphCount + infos.Length, glyphs.Length * 2));
        for (var i = 0; i < infos.Length; i++)
        {
            ref var letter = ref letters[(int)infos[i].Cluster];
            if (letter.glyphCount++ == 0) letter.firstGlyph = glyphCount;
            var (x, y) = (places[i].XOffset / face.unitsPerEm, -places[i].YOffset / face.unitsPerEm);
            glyphs[glyphCount++] = new((ushort)infos[i].Codepoint, letter.width + x, y);
            letter.width += places[i].XAdvance / face.unitsPerEm;
        }
    }

    static FontFace FaceFor(ReadOnlySpan<char> text, int at, FontFace main, FontFace before)
    {
        var letter = text[at];
        if (letter <= LastPlainLetter) return main;
        if (BelongsToLetterBefore(letter)) return before;
        var isPair = at + 1 < text.Length && char.IsSurrogatePair(letter, text[at + 1]);
        var code = isPair ? char.ConvertToUtf32(letter, text[at + 1]) : letter;
        return main.Has(code) ? main : SystemFonts.Find(code) ?? main;
    }

    /// <summary>Marks, joiners and the second halves of pairs.</summary>
    static bool BelongsToLetterBefore(char letter) => letter is '\u200D' or (>= '\uFE00' and <= '\uFE0F') || char.IsLowSurrogate(letter)
        || char.GetUnicodeCategory(letter) == UnicodeCategory.NonSpacingMark;

    int IndexOf(FontFace face)
    {
        var index = faceList.IndexOf(face);
        if (index >= 0) return index;
        faceList.Add(face);
        return faceList.Count - 1;
    }

    /// <summary>Blanks between two words that run to the left run to the left as well.</summary>
    void JoinRightToLeft(ReadOnlySpan<char> text)
    {
        for (var i = 1; i < text.Length; i++)
        {
            if (text[i] != ' ' || !letters[i - 1].rightToLeft) continue;
            var next = i;
            while (next < text.Length && text[next] == ' ') next++;
            if (next < text.Length && letters[next].rightToLeft) letters[i].rightToLeft = true;
        }
    }
}
