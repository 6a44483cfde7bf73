/*
 * Lets the player write, select and copy text: a TextEditor holds the text, caret and selection, a
 * Label shows the letters, and a TextCursor draws the selection and caret. While the field has the
 * focus, Keyboard hands typed text to Type and keys to Press, and it reports gain and loss of
 * focus through FocusChanged. Typed and pasted text passes Insert, and edits by key end in Edit,
 * which shows the text, scrolls to the caret and raises changed. An index in the editor is also an
 * index into the label's laid out characters, so pointer, arrow keys and drawing ask the label
 * where a letter lies.
 */
using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>One or more lines that the player writes in or, if it is read-only, selects and copies from.</summary>
public class InputField : Selectable, IDrag
{
    const char Dot = '•', Joiner = '\u200D';
    const float DoubleClickSeconds = 0.35f, LinesMargin = 20;
    readonly TextEditor editor = new();
    readonly Box area = new() { name = "Area" }, inner = new() { name = "Text" };
    readonly TextCursor cursor;
    bool password;
    /// <summary>
    /// Infinitely long ago, so that the first press can't count as the second of a double click.
    /// </summary>
    double lastPress = double.NegativeInfinity;

    public InputField(TextStyle? style = null)
    {
        // Literal, because a tag that was read instead of shown would shift the label's characters
        // against the editor's indices.
        label = new("", style) { isLiteral = true, wraps = false };
        placeholder = new("", style) { wraps = false, ellipsis = true };
        cursor = new(this);
        label.overflows = cursor.overflows = true;
        // Cursor and label both fill inner, so its shift scrolls them together while the
        // placeholder stays where it is.
        Add(area.Fill(left: 30, right: 30)
            .With(new Mask { insets = new(-4) }, placeholder.Fill(), inner.Fill().With(cursor.Fill(), label.Fill())));
    }

    public Label label { get; }
    /// <summary>Shown while nothing is written.</summary>
    public Label placeholder { get; }
    public SKColor caretColor = new(0xFF1F8BEA), selectionColor = new(0x661F8BEA);

    /// <summary>Enter begins a new line, unless it <see cref="submitsOnEnter"/>; then Shift and Enter do.</summary>
    public bool isMultiline
    {
        // The label's wrapping is the only place where this is kept.
        get => label.wraps;
        set
        {
            label.wraps = placeholder.wraps = value;
            label.place = placeholder.place = value ? TextPlace.Top : TextPlace.Middle;
            var room = value ? LinesMargin : 0;
            textArea.offsetMin = textArea.offsetMin with { Y = room };
            textArea.offsetMax = textArea.offsetMax with { Y = -room };
        }
    }

    public bool submitsOnEnter = true;
    public bool readOnly;
    /// <summary>0: none.</summary>
    public int characterLimit;
    /// <summary>What may be written; a line feed never in a single line.</summary>
    public Func<char, bool>? allows;
    /// <summary>What is written instead of a typed letter.</summary>
    public Func<char, char>? replaces;

    public event Action<string>? changed;
    /// <summary>Enter was pressed. Where nobody listens, it is meant for what lies around the field.</summary>
    public event Action<string>? submitted;
    public event Action? focused;
    /// <summary>The player went on to something else.</summary>
    public event Action<string>? editEnded;

    public bool isPassword
    {
        get => password;
        set
        {
            password = value;
            Show();
        }
    }

    public bool isFocused => Keyboard.focus == this;

    public string text
    {
        get => editor.text;
        set
        {
            // Null counts as empty, and setting the same text again raises nothing.
            if (editor.text == (value ?? "")) return;
            SetWithoutNotify(value ?? "");
            changed?.Invoke(editor.text);
        }
    }

    /// <summary>Where the text lies within the field.</summary>
    public RectTransform textArea => area.rectTransform;

    internal TextEditor edited => editor;

    /// <summary>
    /// Takes the value as it is: allows, replaces and characterLimit are applied in Insert only.
    /// </summary>
    public void SetWithoutNotify(string value)
    {
        editor.Set(value);
        Show();
    }

    /// <summary>Puts the caret into the field.</summary>
    public void Focus()
    {
        // The focused event is raised inside Keyboard.Focus, before the caret goes to the end.
        if (!IsInteractable()) return;
        Keyboard.Focus(this);
        editor.MoveTo(editor.text.Length, false);
        Follow();
    }

    public void Unfocus()
    {
        // Without the check, a field that is deactivated would take the focus from another one.
        if (isFocused) Keyboard.Focus(null);
    }

    public override void OnPointerDown(PointerEvent at)
    {
        base.OnPointerDown(at);
        // Read before the focus is taken, or else a press that only brings the focus back could
        // pass for a double click. Presses at 10.0 and 10.3 seconds select a word if the focus
        // stayed here between them; at 10.0 and 10.4 they only move the caret.
        var wasFocused = isFocused;
        Keyboard.Focus(this);
        var again = wasFocused && Time.unscaledTime - lastPress < DoubleClickSeconds;
        lastPress = Time.unscaledTime;
        if (again) editor.SelectWord(IndexAt(at.position));
        else editor.MoveTo(IndexAt(at.position), Keyboard.IsHeld(Key.Shift));
        Follow();
    }

    /// <summary>The first drag may be meant for the list around it.</summary>
    public override bool Wants(PointerMoment moment) => base.Wants(moment) && (moment != PointerMoment.Drag || isFocused);

    public bool dragsAtOnce => true;

    public void OnDrag(PointerEvent at)
    {
        // Moves the caret but keeps the other end of the selection where the press put it.
        editor.MoveTo(IndexAt(at.position), true);
        Follow();
    }

    protected internal override void OnDeactivated()
    {
        Unfocus();
        base.OnDeactivated();
    }

    /// <summary>
    /// Called by Keyboard.Focus once the focus has already changed, the old field before the new
    /// one. In editEnded isFocused is therefore false, and a listener may focus again. Losing the
    /// focus drops the selection but leaves the text and caret.
    /// </summary>
    internal void FocusChanged(bool on)
    {
        isSelected = on;
        cursor.Wake();
        if (on)
        {
            focused?.Invoke();
            return;
        }
        editor.MoveTo(editor.caret, false);
        editEnded?.Invoke(editor.text);
    }

    internal void Type(string typed)
    {
        if (readOnly) return;
        Insert(typed);
    }

    /// <summary>
    /// Cases that only move the caret or select break and reach Follow at the end; edits return,
    /// since Edit follows by itself. The order of the Enter cases matters: the first takes what
    /// begins a new line, and all other Enters submit, also in a read-only field.
    /// </summary>
    internal void Press(Key key)
    {
        var (shift, control) = (Keyboard.IsHeld(Key.Shift), Keyboard.IsHeld(Key.Control));
        switch (key)
        {
            case Key.Escape: Unfocus(); return;
            case Key.Tab: FocusNext(shift ? -1 : 1); return;
            case Key.Enter when !readOnly && isMultiline && (shift || !submitsOnEnter): Insert("\n"); return;
            case Key.Enter: Submit(); return;
            case Key.Left: editor.Step(-1, shift, control); break;
            case Key.Right: editor.Step(1, shift, control); break;
            case Key.Up: editor.MoveTo(OtherLine(-1), shift); break;
            case Key.Down: editor.MoveTo(OtherLine(1), shift); break;
            case Key.Home: editor.MoveTo(control ? 0 : Line().first, shift); break;
            case Key.End: editor.MoveTo(control ? editor.text.Length : Line().end, shift); break;
            case Key.A when control: editor.SelectAll(); break;
            case Key.C when control: Copy(); return;
            // Read-only text is copied but stays; a password is neither copied nor cut.
            case Key.X when control:
                Copy();
                if (!readOnly && !password) Edit(editor.Delete(0, false));
                return;
            case Key.V when control && !readOnly: Insert(Device.clipboard); return;
            case Key.Z when control && !readOnly: Edit(editor.Undo()); return;
            case Key.Backspace when !readOnly: Edit(editor.Delete(-1, control)); return;
            case Key.Delete when !readOnly: Edit(editor.Delete(1, control)); return;
            default: return;
        }
        Follow();
    }

    void Insert(string typed)
    {
        // The selection is about to be replaced, so its letters count as free: with a limit of 10,
        // 8 letters written and 3 of them selected, 5 more have room.
        var room = characterLimit > 0 ? characterLimit - editor.text.Length + editor.selectionLength : int.MaxValue;
        Edit(editor.Insert(Allowed(typed), room));
    }

    string Allowed(string typed)
    {
        var kept = new System.Text.StringBuilder(typed.Length);
        foreach (var key in typed)
        {
            // Replaced first, so the checks below judge the letter that will really be written. A
            // pasted carriage return is a control character and drops out: "a\r\nb" becomes "a\nb"
            // with several lines and "ab" in a single one.
            var letter = replaces?.Invoke(key) ?? key;
            // What was copied elsewhere can bring letters that nobody sees. One of them joins emoji.
            var isText = letter == '\n' ? isMultiline : letter == Joiner
                || char.GetUnicodeCategory(letter) is not (UnicodeCategory.Control or UnicodeCategory.Format);
            if (isText && (allows == null || allows(letter))) kept.Append(letter);
        }
        return kept.ToString();
    }

    /// <summary>
    /// Takes the editor's answer whether anything changed. Show must come before Follow, which
    /// measures the caret in the new layout, and listeners come last, so they find the field up to
    /// date and may set the text again.
    /// </summary>
    void Edit(bool different)
    {
        if (!different) return;
        Show();
        Follow();
        changed?.Invoke(editor.text);
    }

    void Submit()
    {
        // Decided before any listener runs, as those of editEnded could change it. Keyboard raises
        // no accept of its own while a field has the focus, so Enter is passed on from here.
        var isLast = submitted == null && !isMultiline;
        // Before it: who refuses the text may put the caret back.
        if (!isMultiline) Unfocus();
        submitted?.Invoke(editor.text);
        if (isLast) Keyboard.Accept();
    }

    void Copy()
    {
        // A password never leaves its field.
        if (!password && editor.selectionLength > 0) Device.clipboard = editor.selection;
    }

    void FocusNext(int way)
    {
        var top = sceneObject;
        while (top.parent != null) top = top.parent;
        var fields = top.FindAll<InputField>().FindAll(static f => f.IsInteractable() && !f.readOnly);
        // The count is added because a remainder can be negative in C#: from the first of 3
        // fields, going back gives (0 - 1 + 3) % 3 = 2, the last one. A field that is alone keeps
        // the focus.
        if (fields.Count > 1) fields[(fields.IndexOf(this) + way + fields.Count) % fields.Count].Focus();
    }

    void Show()
    {
        // One dot for each char of the text, so that caret and selection indices stay valid for
        // the label.
        label.text = password ? new string(Dot, editor.text.Length) : editor.text;
        placeholder.active = editor.text.Length == 0;
    }

    /// <summary>Keeps the caret within what is seen of a long text.</summary>
    void Follow()
    {
        cursor.Wake();
        var caret = CaretBox(editor.caret);
        var size = textArea.size;
        var at = inner.shift;
        // Moves the text no further than needed. In an area 300 wide, a caret at 500 allows -500
        // to -206, so a shift of 0 becomes -206 and the caret stands 6 before the right edge. Back
        // at 100, the range is -100 to 194 and the shift becomes -100. The inner Math.Max keeps
        // the upper bound from falling below the lower one in a very narrow area, where Math.Clamp
        // would throw.
        at.X = isMultiline ? 0 : Math.Clamp(at.X, -caret.Left, Math.Max(size.X - caret.Right - 6, -caret.Left));
        // Here a positive shift moves the text up: with an area 200 high and a caret from 240 to
        // 280, the shift must lie between 80 and 240.
        at.Y = isMultiline ? Math.Clamp(at.Y, Math.Max(caret.Bottom - size.Y, 0), Math.Max(caret.Top, 0)) : 0;
        inner.shift = at;
    }

    /// <summary>Where the caret stands before a letter, from the upper left corner of the text with y down.</summary>
    internal SKRect CaretBox(int index)
    {
        var line = Line(index);
        var letters = label.laidOut.characters;
        // Before a letter it is that letter's left edge, at the end of a line the last letter's
        // right edge, and in an empty line the line's start. The box has no width; Draw gives the
        // caret its thickness.
        var x = index < line.end ? letters[index].x
            : line.end > line.first ? letters[line.end - 1].x + letters[line.end - 1].width
            : line.left;
        return new(x, line.baseline - line.ascent, x, line.baseline + line.descent);
    }

    internal TextLine Line(int index)
    {
        var lines = label.laidOut.lines;
        // Searches from the bottom, so an index where one line ends and the next begins belongs to
        // the lower: with lines beginning at 0 and 5, index 5 is in the second.
        for (var i = lines.Length - 1; i > 0; i--)
            if (lines[i].first <= index) return lines[i];
        return lines.Length > 0 ? lines[0] : default;
    }

    TextLine Line() => Line(editor.caret);

    int OtherLine(int way)
    {
        var caret = CaretBox(editor.caret);
        // Aims one caret height above or below the middle of the caret and lets IndexAt choose the
        // line. Up from the first of several lines leads to the start of the text; down from the
        // last one stays in it.
        return IndexAt(caret.Left, caret.MidY + way * caret.Height);
    }

    int IndexAt(Vector2 pixel)
    {
        var (min, size) = label.rectTransform.rect;
        var at = label.rectTransform.FromScreen(pixel) - min;
        // Turns y around, as the rect counts up from its lower edge and the layout down from its
        // upper one.
        return IndexAt(at.X, size.Y - at.Y);
    }

    int IndexAt(float x, float y)
    {
        var text = label.laidOut;
        if (text.lines.Length == 0) return 0;
        if (isMultiline && y < text.lines[0].baseline - text.lines[0].ascent) return 0;
        // Stays the choice when the point lies below all lines; otherwise the first line whose
        // lower edge is below the point wins.
        var line = text.lines[^1];
        foreach (var each in text.lines)
            if (y < each.baseline + each.descent)
            {
                line = each;
                break;
            }
        // The nearer side of a letter counts: for one at 10 that is 8 wide, an x of 13 gives the
        // place before it and 15 goes on to the next.
        for (var i = line.first; i < line.end; i++)
            if (x < text.characters[i].x + text.characters[i].width / 2) return i;
        return line.end;
    }
}

/// <summary>The selection and the caret, behind the letters of a field.</summary>
sealed class TextCursor(InputField field) : Graphic
{
    const float BlinkSeconds = 1.06f, CaretWidth = 4;
    double since;

    /// <summary>A caret that moves is seen.</summary>
    public void Wake() => since = Time.unscaledTime;

    protected internal override void Draw(CanvasSurface surface, SKRect box)
    {
        if (!field.isFocused) return;
        var text = field.edited;
        if (text.selectionLength > 0)
            foreach (var line in field.label.laidOut.lines)
            {
                var (from, to) = (Math.Max(line.first, text.selectionStart), Math.Min(line.end, text.selectionEnd));
                // Skips lines outside the selection and one that begins just where it ends. An
                // empty line in between has from equal to to and is kept, showing as a strip of
                // CaretWidth.
                if (from > to || from == text.selectionEnd) continue;
                // At the line's end CaretBox could answer with the start of the next line, so the
                // edge is taken from the line itself.
                var right = to < line.end ? field.CaretBox(to).Left : line.left + line.width;
                var left = from < line.end ? field.CaretBox(from).Left : right;
                surface.Fill(new(left, line.baseline - line.ascent, Math.Max(right, left + CaretWidth), line.baseline + line.descent),
                    field.selectionColor);
            }
        // Shown for the first 0.53 seconds of each 1.06. A read-only field shows its selection but
        // no caret.
        if (field.readOnly || (Time.unscaledTime - since) % BlinkSeconds > BlinkSeconds / 2) return;
        var caret = field.CaretBox(text.caret);
        surface.Fill(SKRect.Create(caret.Left - CaretWidth / 2, caret.Top, CaretWidth, caret.Height), field.caretColor, CaretWidth / 2);
    }
}
