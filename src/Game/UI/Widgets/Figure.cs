namespace Game;

/// <summary>
/// One large picture in soft light, as large as its room: a thing in the middle, or a rider who stands on the lower edge.
/// </summary>
public sealed class Figure : Widget
{
    const float Margin = 40, Largest = 620, LargestRider = 940;
    /// <summary>As much of a rider stands below the room, behind the bar: there his shoulders end at the picture's sides.</summary>
    const float Sunk = 0.07f;

    /// <summary>The light stands still: what moves is drawn anew in every frame.</summary>
    readonly Image light = new(Skins.RewardGlow) { name = "Light", takesTouches = false };
    readonly Image picture = new() { name = "Picture", preserveAspect = true, takesTouches = false };
    readonly Plate nameText = new()
    {
        name = "Name", style = Lettering.Heading.Sized(46).In(Palette.White), ground = Skins.TitleBand,
        padding = new(48, 0, 76, 10), active = false,
    };
    readonly Picture thing;
    Vector2 laidFor;
    bool isRider;

    public Figure(Picture thing)
    {
        (name, this.thing) = ("Figure", thing);
        Add(light, picture, nameText.With(new SizeFitter(width: true, height: false)).At(0, 24, 0, 92, 0.5f, 0));
        Show(null);
    }

    /// <summary>Shows a rider, or without one the thing.</summary>
    /// <param name="named">Also tells who he is, and how strong.</param>
    public void Show(Cyclist? rider, bool named = false)
    {
        isRider = rider?.face_composition is [_, ..];
        picture.sprite = isRider ? Portraits.Get(rider!.face_composition![0]) : thing;
        nameText.active = named && isRider;
        if (nameText.active) nameText.text = $"{TextTags.Literal(rider!.name ?? "")}  {rider.power:N0} {TmpIcons.power}";
        laidFor = default;
    }

    protected override void OnActivated() => Lay();
    protected override void OnFrame() => Lay();

    void Lay()
    {
        var room = rectTransform.size;
        if (room == laidFor) return;
        laidFor = room;
        var size = Math.Min(Math.Min(room.X, room.Y) - Margin, isRider ? LargestRider : Largest);
        picture.At(0, isRider ? -Sunk * size : 0, size, size, 0.5f, isRider ? 0 : 0.5f);
        light.At(0, 0, 1.7f * size, 1.7f * size);
    }
}
