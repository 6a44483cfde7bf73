namespace Game;

/// <summary>Where a place in a table leads when the round ends.</summary>
public enum Movement { Up, Stay, Down }

public static class MovementLook
{
    /// <summary>The color of such a place, and the arrow that says the same without it.</summary>
    public static (Look look, string sign) Of(Movement movement) => movement switch
    {
        Movement.Up => (Look.Green, "arrowUp"),
        Movement.Down => (Look.Red, "skillReducer"),
        _ => (Look.Blue, "minus"),
    };
}

/// <summary>
/// A person in a ranking: place or medal, flag, name over a line, up to two small amounts, and the number that counts. 107 high.
/// </summary>
public sealed class PersonRow : Image
{
    static readonly string[] medals = ["medalGold", "medalSilver", "medalBronze"];
    readonly Image medal = new() { name = "Medal", takesTouches = false },
        flag = new() { name = "Flag", preserveAspect = true, takesTouches = false };
    readonly Label placeText = new("", Lettering.Number) { align = TextAlign.Center, wraps = false, autoSize = true };
    /// <summary>Shown as it was written.</summary>
    public readonly Label nameText = new("", Lettering.RowTitle) { isLiteral = true, wraps = false, autoSize = true };
    public readonly Label captionText = new("", Lettering.Caption with { weight = FontWeight.Bold }) { wraps = false, autoSize = true };
    public readonly Label valueText = new("", Lettering.Number.Sized(38)) { align = TextAlign.Right, wraps = false, autoSize = true };
    readonly Label upperText = new("", Lettering.Label) { align = TextAlign.Right, wraps = false, autoSize = true };
    readonly Label lowerText = new("", Lettering.Label) { align = TextAlign.Right, wraps = false, autoSize = true };

    public PersonRow()
    {
        Add(medal.At(14, 4, 84, 84, 0), placeText.At(14, 4, 84, 84, 0), flag.At(112, 16, 60, 42, 0), nameText.Top(14, 44, 186, 436),
            captionText.Top(58, 36, 186, 436), upperText.At(-240, -8, 190, 44, 1, 1), lowerText.At(-240, -52, 190, 44, 1, 1),
            valueText.At(-24, 4, 210, 60, 1));
        this.Sized(0, 107);
    }

    /// <summary>Amounts may hold icons: "4,215 &lt;sprite name=power&gt;". The first three places get medals.</summary>
    /// <param name="emblem">Stands before the value, 66 wide.</param>
    public void Show(int place, string name, string? country, LocalText caption, string value, bool own = false, string upper = "",
        string lower = "", Widget? emblem = null)
    {
        sprite = Skins.Row(own);
        medal.sprite = place is >= 1 and <= 3 ? Icons.Get(medals[place - 1]) : null;
        placeText.text = medal.sprite != null ? "" : place > 0 ? place.ToString("N0") : "–";
        flag.sprite = Flags.Get(country);
        nameText.text = name;
        captionText.Say(caption).color = own ? Palette.Ink : Palette.Slate;
        (valueText.text, upperText.text, lowerText.text) = (value, upper, lower);
        var right = upper.Length > 0 ? 390 : emblem != null ? 312 : 240;
        Add(emblem?.At(-238, 2, 66, 78, 1));
        var isAlone = captionText.text.Length == 0;
        if (isAlone) nameText.Fill(186, 0, right, 7);
        else nameText.Top(14, 44, 186, right);
        flag.At(112, isAlone ? 4 : 16, 60, 42, 0);
        captionText.Top(58, 36, 186, right);
    }

    /// <summary>For somebody of whom no country is known.</summary>
    public void ShowFaceAsFlag(int face)
    {
        flag.sprite = Portraits.Get(face, PortraitForm.Round);
        flag.At(108, 4, 68, 68, 0);
    }

    /// <summary>In place of a place, for lists that rank nobody.</summary>
    public void ShowFace(int face)
    {
        medal.sprite = Portraits.Get(face, PortraitForm.Round);
        placeText.text = "";
    }
}

/// <summary>
/// A line of a table that is seen at once, such as a league: the color of its place and the arrow tell what happens to it when the
/// round ends. 80 high.
/// </summary>
public sealed class TableRow : Image
{
    readonly Image place = new() { name = "Place", takesTouches = false }, arrow = new() { name = "Movement", takesTouches = false };
    readonly Image emblem = new() { name = "Emblem", takesTouches = false },
        flag = new() { name = "Flag", preserveAspect = true, takesTouches = false };
    readonly Label placeText = new("", Lettering.Number) { align = TextAlign.Center, wraps = false, autoSize = true };
    /// <summary>Shown as it was written.</summary>
    public readonly Label nameText = new("", Lettering.Label.Sized(31)) { isLiteral = true, wraps = false, autoSize = true };
    public readonly Label captionText = new("", Lettering.Small) { wraps = false, autoSize = true };
    public readonly Label valueText = new("", Lettering.Number.Sized(44)) { align = TextAlign.Right, wraps = false, autoSize = true };

    public TableRow()
    {
        Add(place.At(8, 3, 62, 62, 0).With(placeText.Fill(4, 0, 4, 0)), arrow.At(78, 3, 46, 46, 0), emblem.At(130, 3, 64, 64, 0),
            flag.At(204, -9, 44, 31, 0, 1), nameText.Top(4, 42, 258, 260), captionText.Top(41, 32, 204, 260),
            valueText.At(-20, 3, 230, 62, 1));
        this.Sized(0, 80);
    }

    public void Show(int place, Movement movement, string emblem, string? country, string name, string caption, string value,
        bool own = false)
    {
        var (look, sign) = MovementLook.Of(movement);
        sprite = Skins.Row(own);
        (this.place.sprite, arrow.sprite, this.emblem.sprite, flag.sprite) =
            (Skins.Ground(look.top, look.face), Icons.Get(sign), Icons.Get(emblem), Flags.Get(country));
        placeText.style = Lettering.Number.Sized(38).Outlined(look.lip);
        placeText.text = place.ToString();
        (nameText.text, captionText.text, valueText.text) = (name, caption, value);
        captionText.color = own ? Palette.Ink : Palette.Slate;
    }
}
