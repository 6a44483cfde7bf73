namespace Game;

/// <summary>
/// The one picture of a window, on a ground of rays. Without a ground it stands in soft light, until it gets a place beside the rest.
/// </summary>
public sealed class Poster : Image
{
    /// <summary>The picture's size beside the rest of a wide window.</summary>
    const float BesideSize = 290;

    readonly Widget picture;
    readonly Widget? light;
    readonly float size, y;
    Look ownLook;
    bool hasGround;

    public Poster(Widget picture, Look look) : this(picture, 180, 0, look, null) { }

    /// <param name="size">Of the picture, whose middle lies so far above that of the poster.</param>
    /// <param name="light">Already in its place.</param>
    public Poster(Widget picture, float size, float y, Look look, Widget? light)
    {
        (name, takesTouches) = ("Poster", false);
        (this.picture, this.light, this.size, this.y, ownLook) = (picture, light, size, y, look);
        Add(light, picture);
        isBeside = false;
    }

    public Look look
    {
        set
        {
            ownLook = value;
            if (hasGround) sprite = Skins.Poster(value);
        }
    }

    /// <summary>At the left of a wide window, as high as all the rest.</summary>
    public bool isBeside
    {
        set
        {
            hasGround = value || light == null;
            sprite = hasGround ? Skins.Poster(ownLook) : null;
            if (light != null) light.active = !value;
            picture.At(0, value ? 0 : y, size, size).scale = value ? BesideSize / size : 1;
        }
    }
}
