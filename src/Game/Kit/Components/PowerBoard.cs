/*
 * Shows two power figures side by side with a verdict mark between them. The constructor places
 * the children once; after that the enough setter alone recolors ground, mark and texts together.
 * Callers fill in the captions and numbers and decide the verdict themselves, as nothing here
 * compares the two.
 */
namespace Game;

/// <summary>The team's power beside the power that a race asks for. 1024 by 200.</summary>
public class PowerBoard : Image
{
    public readonly Label teamCaption = new() { wraps = false, autoSize = true };
    public readonly ChangingNumber teamText = new() { align = TextAlign.Left };
    public readonly Label neededCaption = new("", Lettering.Label.Sized(32).In(Palette.LabelOnInk)) { wraps = false, autoSize = true };
    public readonly ChangingNumber neededText = new(Lettering.Display.Sized(76)) { align = TextAlign.Left };
    readonly Image check = new() { name = "Check", takesTouches = false };

    public PowerBoard()
    {
        // Dresses the board before its first use: the check has no sprite and the team's labels no
        // style of their own until this setter runs.
        enough = true;
        Add(Kit.Icon("power", rimmed: true).At(54, -20, 106, 106, 0), teamCaption.Top(18, 42, left: 176, right: 520),
            teamText.Top(60, 112, left: 166, right: 510), Kit.Icon("power", rimmed: true).At(660, -24, 74, 74, 0),
            neededCaption.Top(26, 42, left: 676, right: 40), neededText.Top(66, 96, left: 744, right: 40),
            new Image(Skins.Disc) { takesTouches = false }.At(520, 4, 96, 104, 0).With(check.Fill(13, 13, 13, 21)));
    }

    /// <summary>Whether the team is strong enough.</summary>
    public bool enough
    {
        // Replaces whole styles, so a style set from outside on these three labels lasts only
        // until the next call.
        set
        {
            var look = value ? Look.Green : Look.Red;
            sprite = Skins.PowerBoard(look);
            check.sprite = Icons.Get(value ? "checkGreen" : "alert");
            teamCaption.style = Lettering.Label.Sized(34).Outlined(look.lip);
            teamText.style = Lettering.Display.Sized(104).Outlined(look.lip);
            neededText.style = Lettering.Display.Sized(76).In(value ? Palette.GoodOnInk : Palette.BadOnInk);
        }
    }
}
