namespace Game;

/// <summary>
/// A rider on a wide card, in the light of his rarity: his face at the left, his name, and below
/// it whatever the place tells of him. 250 high.
/// </summary>
public sealed class RiderPoster : Image
{
    const float Frame = 8, FaceSize = 270;
    public const float TextLeft = 300, PosterHeight = 250;

    readonly Image ground = new() { name = "Ground", takesTouches = false },
        face = new() { name = "Face", preserveAspect = true, takesTouches = false };
    readonly Label nameText = Kit.Literal("", Lettering.Title.Outlined());

    public RiderPoster() : base(Skins.BlueCard)
    {
        nameText.wraps = false;
        Add(new Box { name = "Poster" }.Fill(Frame, Frame, Frame, Frame + 8)
            .With(new Mask { radius = 30 }, ground.Fill(0, -260, 0, -260), face.At(14, -26, FaceSize, FaceSize, 0, 0)),
            nameText.Top(26, 70, TextLeft, 30));
        this.Sized(0, PosterHeight);
    }

    public void Show(Cyclist rider)
    {
        ground.sprite = Skins.Sunburst(Hue.Of(RarityLook.Of((int)rider.rarity)));
        face.sprite = Portrait.LoadFaceSprite(rider);
        nameText.text = rider.name ?? "";
    }
}
