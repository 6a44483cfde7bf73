namespace Game;

/// <summary>A board on two posts beside the road: a picture, a few words, and on ink what one should know.</summary>
public sealed class Billboard : Button
{
    /// <summary>The board itself ends so far over the foot of its posts; its lower third is ink.</summary>
    const float Posts = 60, Foot = 74, Lip = 8, InkPart = 0.32f;
    readonly Image face;

    public readonly Image picture = new() { name = "Picture", preserveAspect = true, takesTouches = false };
    public readonly Label titleText =
        new("", Lettering.Heading.Sized(36).Outlined()) { align = TextAlign.Center, autoSize = true, maxLines = 3 };
    /// <summary>The text on the dark foot of the board. It can count down.</summary>
    public readonly TimerText footText = new(Lettering.Label.Sized(28).In(Palette.White));

    public Billboard() : this(Look.Blue, null) { }

    public Billboard(Look look, Action? clicked) : base(clicked)
    {
        targetGraphic = face = new Image(Skins.Billboard(look)) { name = "Board" };
        pose = t => face.scale = 1 - 0.03f * t;
        this.Fill().Add(face.Fill(bottom: -Posts).With(picture, titleText, footText));
        titleText.style = titleText.style.Outlined(look.lip);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        var board = face.rectTransform.size.Y - Foot;
        var ink = board * InkPart;
        var width = face.rectTransform.size.X;
        var pictureWide = width > 700 ? 220 : width > 300 ? 84 : 62;
        picture.Top(14, board - ink - 26, 14, width - 14 - pictureWide);
        titleText.Top(12, board - ink - 22, pictureWide + 20, 12);
        footText.Bottom(Foot + Lip + 4, ink - Lip - 8, 14, 14);
    }

    public Billboard Say(string icon, LocalText title, LocalText foot)
    {
        picture.sprite = Icons.GetRimmed(icon);
        titleText.Say(title);
        footText.Say(foot);
        return this;
    }
}
