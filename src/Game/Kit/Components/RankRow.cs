/*
 * Lays out place, name and flag once, and Show then fills them for one racer. Show sets both
 * variants of everything that depends on own, so a row can be shown again for somebody else.
 */
namespace Game;

/// <summary>A line of the ranking in a race.</summary>
public class RankRow : Image
{
    public readonly Label placeText = new("", Lettering.Number.Sized(36)) { align = TextAlign.Center, wraps = false };
    public readonly Label nameText = new("", Lettering.Label.Sized(31)) { isLiteral = true, wraps = false, autoSize = true };
    public readonly Image flag = new() { name = "Flag", preserveAspect = true, takesTouches = false };

    public RankRow() => Add(placeText.At(0, 2.5f, 72, 62, 0), nameText.Fill(left: 86, right: 74, bottom: 5), flag.At(-22, 3, 42, 28, 1));

    public void Show(int place, string name, string country, bool own)
    {
        // Place 1 takes the first color, as does 0 or less; places beyond the last color start
        // over from the first.
        sprite = Skins.RankRow(Skins.RankColors[Math.Max(place - 1, 0) % Skins.RankColors.Length], own);
        (placeText.text, placeText.color) = (place.ToString(), own ? Palette.Yellow : Palette.White);
        (nameText.text, nameText.color) = (name, own ? Palette.Ink : Palette.White);
        nameText.style = nameText.style.Sized(own ? 37 : 31);
        flag.sprite = Flags.Get(country);
    }
}
