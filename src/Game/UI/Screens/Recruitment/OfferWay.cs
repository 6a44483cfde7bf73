namespace Game;

/// <summary>One way to meet new riders before the time has come: what it brings, and its price on the button.</summary>
public sealed class OfferWay : Image
{
    public readonly PushButton button;
    readonly Label text = Kit.Text(default, Lettering.RowTitle);

    /// <summary>How many the player has.</summary>
    readonly Plate stock = Kit.Chip();

    public OfferWay() : this("refresher", Look.Green, static () => { }) { }

    /// <param name="explain">Where the thing comes from that is paid.</param>
    public OfferWay(string icon, Look look, Action clicked, Action? explain = null) : base(Skins.Row())
    {
        button = Kit.Button("", clicked, look, icon);
        button.name = $"With {icon}";
        stock.active = explain != null;
        var picture = explain == null ? (Widget)new Box() : new Button(explain);
        picture.name = "Stock";
        this.Sized(0, 130).With(picture.At(14, 3, 100, 110, 0).With(Kit.Icon(icon).At(0, 6, 88, 88), stock.At(0, -4, 0, 44, 0.5f, 0)),
            text.Fill(124, 8, 320, 16), button.At(-14, 3, 290, 106, 1));
    }

    public void Show(string brings, int count, string price, bool isPossible, int owned = 0)
    {
        text.text = brings.Replace("{number}", $"{count}");
        (button.text, stock.text) = (price, $"{owned}x");
        button.greyed = !isPossible;
    }
}
