namespace Game;

/// <summary>The window of a dialog or popup: header in a color, round close button, room for text and buttons.</summary>
public class DialogWindow : Image
{
    const float Width = 940, Side = 44, BodyTop = Skins.DialogHeader + Skins.DialogLine + 30, BodyBottom = 48;
    /// <summary>Between a picture and the rest beside it, and how low such a window becomes at most.</summary>
    const float BesideGap = 36, LeastBeside = 640, LeastList = 780, MostList = 1300;

    public readonly Label headerText = new("", Lettering.DialogTitle) { align = TextAlign.Center, wraps = false, autoSize = true };
    public readonly Box body = new() { name = "Body" };
    public readonly PushButton closeButton = Kit.IconButton("close", null, Look.White);
    Look ownLook = Look.Blue;
    Vector2? wideSize;
    Widget? picture;
    float tallHeight, pictureTop, pictureHeight, pictureRoom, besideWidth;
    bool isWide, pictureGrows;

    public DialogWindow() : this("", Look.Blue) { }

    public DialogWindow(string title, Look look)
    {
        headerText.text = title;
        this.look = look;
        Add(headerText.Top(4, Skins.DialogHeader - 8, left: 110, right: 110),
            body.Fill(Side, BodyTop, Side, BodyBottom),
            closeButton.At(26, 30, 104, 108, 1, 1));
    }

    /// <summary>Red warns, purple sells.</summary>
    public Look look
    {
        get => ownLook;
        set
        {
            ownLook = value;
            sprite = Skins.Dialog(value);
            headerText.style = Lettering.DialogTitle.Outlined(value.lip);
        }
    }

    /// <summary>The height in a tall window of the game. A wide one makes of it what fits there.</summary>
    public float height
    {
        get => tallHeight;
        set
        {
            tallHeight = value;
            Arrange(isWide);
        }
    }

    /// <summary>In a wide window of the game it has this size. The usual one has room for two columns of a list.</summary>
    public DialogWindow Wide(float width = 1800, float height = 1200)
    {
        wideSize = new(width, height);
        Arrange(isWide);
        return this;
    }

    /// <summary>Makes a window with a list only as high as the list, in a wide window of the game.</summary>
    /// <param name="around">What else there is above and below the list.</param>
    public void FitWide(float list, float around = 0)
    {
        if (wideSize is { } wide) Wide(wide.X, Math.Clamp(BodyTop + BodyBottom + around + list, LeastList, MostList));
    }

    /// <summary>For a window that arranges itself, in place of all this.</summary>
    public Action<bool>? arrange;

    /// <summary>The window has its size, in a wide window of the game (true) or in a tall one: a popup can place its own parts.</summary>
    public event Action<bool>? placed;

    /// <summary>
    /// What one sees first lies at the upper edge of the body. In a wide window of the game it stands at the left of all
    /// else, as high as that, and the rest moves up.
    /// </summary>
    /// <param name="room">Where the rest begins below it.</param>
    /// <param name="beside">Its width at the left of the rest.</param>
    /// <param name="grows">False for texts: they stay as high as they are, and stand in the middle.</param>
    public DialogWindow ShowFirst(Widget picture, float height = 230, float room = 250, float beside = 430, float top = 0,
        bool grows = true)
    {
        (this.picture, pictureTop, pictureHeight, pictureRoom, besideWidth, pictureGrows) = (picture, top, height, room, beside, grows);
        Add(picture);
        picture.sceneObject.siblingIndex = body.sceneObject.siblingIndex;
        Arrange(isWide);
        return this;
    }

    /// <summary>For whoever knows the shape of the game's window, at first and whenever it changes.</summary>
    public void Arrange(bool isWide)
    {
        this.isWide = isWide;
        if (arrange != null)
        {
            arrange(isWide);
            return;
        }
        var isBeside = isWide && picture is { active: true };
        rectTransform.sizeDelta = isWide && wideSize is { } wide ? wide : new(Width, tallHeight);
        body.Fill(Side, BodyTop, Side, BodyBottom);
        picture?.Top(BodyTop + pictureTop, pictureHeight, Side, Side);
        if (picture is Poster poster) poster.isBeside = isBeside;
        if (isBeside) PlaceBeside();
        placed?.Invoke(isWide);
    }

    void PlaceBeside()
    {
        var needed = tallHeight - pictureRoom;
        var height = Math.Max(needed, LeastBeside);
        rectTransform.sizeDelta = new(Width + besideWidth + BesideGap, height);
        body.Fill(Side + besideWidth + BesideGap, BodyTop - pictureRoom + (height - needed) / 2, Side, BodyBottom);
        picture!.At(Side, (BodyBottom - BodyTop) / 2, besideWidth, pictureGrows ? height - BodyTop - BodyBottom : pictureHeight, 0);
    }
}
