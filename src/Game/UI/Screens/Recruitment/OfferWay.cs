using Localization;

namespace Game;

/// <summary>One way to meet new riders before the time has come: what it brings, and its price on the button.</summary>
public sealed class OfferWay : Image
{
    public readonly PushButton button;
    readonly Label text = Kit.Text(default, Lettering.RowTitle);

    public OfferWay() : this("refresher", Look.Green, static () => { }) { }

    public OfferWay(string icon, Look look, Action clicked) : base(Skins.Row())
    {
        button = Kit.Button("", clicked, look, icon);
        this.Sized(0, 130).With(Kit.Icon(icon).At(18, 3, 90, 90, 0), text.Fill(124, 8, 320, 16), button.At(-14, 3, 290, 106, 1));
    }

    public void Show(string brings, int count, string price, bool isPossible)
    {
        text.text = brings.Replace("{number}", $"{count}");
        button.text = price;
        button.greyed = !isPossible;
    }
}
