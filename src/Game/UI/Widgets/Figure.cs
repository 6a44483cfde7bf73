namespace Game;

/// <summary>One large picture in soft light, as large as its room: a thing in the middle, or a rider who stands on the lower edge.</summary>
public sealed class Figure : Widget
{
    const float Margin = 40, Largest = 620, LargestRider = 940;

    /// <summary>The light stands still: what moves is drawn anew in every frame.</summary>
    readonly Image light = new(Skins.RewardGlow) { name = "Light", takesTouches = false };
    readonly Image picture = new() { name = "Picture", preserveAspect = true, takesTouches = false };
    readonly Picture thing;
    Vector2 laidFor;
    bool isRider;

    public Figure(Picture thing)
    {
        (name, this.thing) = ("Figure", thing);
        Add(light, picture);
        Show(null);
    }

    /// <summary>Shows a rider, or without one the thing.</summary>
    public void Show(Cyclist? rider)
    {
        isRider = rider?.face_composition is [_, ..];
        picture.sprite = isRider ? Portraits.Get(rider!.face_composition![0]) : thing;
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
        picture.At(0, 0, size, size, 0.5f, isRider ? 0 : 0.5f);
        light.At(0, 0, 1.7f * size, 1.7f * size);
    }
}
