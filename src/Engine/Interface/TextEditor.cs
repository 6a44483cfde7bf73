/*
 * Keeps a text together with two indexes into its chars, the caret and the anchor, and the
 * selection is what lies between them. Moves set the caret and, unless they select, pull the
 * anchor along. Insert and Delete both change the text through Replace, which first stores the old
 * state for Undo. Set starts afresh and forgets those states.
 */
using System.Globalization;

namespace Engine;

/// <summary>A text with a caret and a selection. What looks like one letter is never cut in two.</summary>
sealed class TextEditor
{
    const int MostUndos = 100;
    readonly List<(string text, int caret)> past = [];
    /// <summary>
    /// The end of the selection that stays put while the caret moves; it may lie on either side,
    /// and equals the caret when nothing is selected.
    /// </summary>
    int anchor;

    public string text { get; private set; } = "";
    public int caret { get; private set; }
    public int selectionStart => Math.Min(anchor, caret);
    public int selectionEnd => Math.Max(anchor, caret);
    public int selectionLength => selectionEnd - selectionStart;
    public string selection => text[selectionStart..selectionEnd];

    public void Set(string to)
    {
        text = to;
        past.Clear();
        anchor = caret = Math.Min(caret, to.Length);
    }

    public void MoveTo(int index, bool select)
    {
        caret = Math.Clamp(index, 0, text.Length);
        if (!select) anchor = caret;
    }

    public void SelectAll() => (anchor, caret) = (0, text.Length);

    /// <summary>
    /// Grows both ways up to white space: in "ab cd" index 2 selects "ab", and index 3 selects
    /// "cd".
    /// </summary>
    public void SelectWord(int index)
    {
        index = Math.Clamp(index, 0, text.Length);
        var (from, to) = (index, index);
        while (from > 0 && !char.IsWhiteSpace(text[from - 1])) from--;
        while (to < text.Length && !char.IsWhiteSpace(text[to])) to++;
        (anchor, caret) = (from, to);
    }

    public void Step(int way, bool select, bool wholeWord)
    {
        // Without select, an existing selection only collapses to its edge on the side of the
        // step.
        if (selectionLength > 0 && !select) MoveTo(way < 0 ? selectionStart : selectionEnd, false);
        else MoveTo(Next(way, wholeWord), select);
    }

    public bool Insert(string typed, int room)
    {
        // Room counts chars, not letters: a letter of two chars with room for 1 is dropped whole,
        // and the selection then stays.
        if (typed.Length > room) typed = typed[..Whole(typed, Math.Max(room, 0))];
        if (typed.Length == 0) return false;
        Replace(selectionStart, selectionEnd, typed);
        return true;
    }

    /// <summary>Takes the selection away or, without one, what lies before or behind the caret.</summary>
    public bool Delete(int way, bool wholeWord)
    {
        var (from, to) = (selectionStart, selectionEnd);
        // Next may lie on either side of the caret, hence the ordering. Both are equal at the end
        // of the text, and nothing is stored for Undo.
        if (from == to) (from, to) = (Math.Min(caret, Next(way, wholeWord)), Math.Max(caret, Next(way, wholeWord)));
        if (from == to) return false;
        Replace(from, to, "");
        return true;
    }

    public bool Undo()
    {
        if (past.Count == 0) return false;
        (text, caret) = past[^1];
        anchor = caret;
        past.RemoveAt(past.Count - 1);
        return true;
    }

    void Replace(int from, int to, string by)
    {
        past.Add((text, caret));
        if (past.Count > MostUndos) past.RemoveAt(0);
        text = string.Concat(text.AsSpan(0, from), by, text.AsSpan(to));
        anchor = caret = from + by.Length;
    }

    int Next(int way, bool wholeWord)
    {
        if (way == 0) return caret;
        // A whole-word step goes on from here to the next start of a word or end of the text: in
        // "ab cd" from 0 to 3. It adds way to the index, so way must be 1 or -1.
        var at = way > 0 ? After(caret) : Whole(text, caret - 1);
        if (!wholeWord) return at;
        while (at > 0 && at < text.Length && !(char.IsWhiteSpace(text[at - 1]) && !char.IsWhiteSpace(text[at]))) at += way;
        return at;
    }

    int After(int index) => index >= text.Length ? text.Length : index + StringInfo.GetNextTextElementLength(text.AsSpan(index));

    /// <summary>The last border between letters at or before an index.</summary>
    static int Whole(string text, int index)
    {
        // Borders are found only by going forward from the start. A negative index gives 0.
        var at = 0;
        while (at < index && at + StringInfo.GetNextTextElementLength(text.AsSpan(at)) is var next && next <= index) at = next;
        return Math.Max(at, 0);
    }
}
