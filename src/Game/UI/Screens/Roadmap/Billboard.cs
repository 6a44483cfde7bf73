namespace Game;

/// <summary>A board on two posts beside the road: a picture, a few words, and on ink what one should know.</summary>
public sealed class Billboard : Button
{
    const float Posts = 60;
    readonly Image face;

    public readonly Image picture = new() { name = "Picture", preserveAspect = true, takesTouches = false };
    public readonly Label titleText = new("", Lettering.Heading.Sized(36).Outlined()) { align = TextAlign.Center, autoSize = true, maxLines = 3 };
    /// <summary>On the ink.</summary>
    public readonly Plate footText = new() { style = Lettering.Label.Sized(26).In(Palette.White), autoSize = true };

    public Billboard() : this(Look.Blue, null) { }

    public Billboard(Look look, Action? clicked) : base(clicked)
    {
        targetGraphic = face = new Image(Skins.Billboard(look)) { name = "Board" };
        pose = t => face.scale = 1 - 0.03f * t;
        this.Fill().Add(face.Fill(bottom: -Posts).With(picture.Top(16, 84, 16, 190), titleText.Top(14, 92, 104, 14), footText.Top(126, 46, 12, 12)));
        titleText.style = titleText.style.Outlined(look.lip);
    }

    public Billboard Say(string icon, LocalText title, LocalText foot)
    {
        picture.sprite = Icons.GetRimmed(icon);
        titleText.Say(title);
        footText.Say(foot);
        return this;
    }
}
