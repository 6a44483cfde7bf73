namespace Game;

/// <summary>
/// A thing in a list: picture, name over one line, and at the right edge what one can do. Its Show methods are the states that things
/// have in this game, so that they look alike everywhere; each may follow any other. 130 high.
/// </summary>
public class StateCard : Image
{
    public const float ActionWidth = 320;
    /// <summary>For more than one button at the right edge.</summary>
    public float actionWidth
    {
        get;
        set
        {
            field = value;
            Arrange();
            LayTexts();
        }
    } = ActionWidth;
    const float Greyed = 0.85f, TextLeft = 128;

    protected readonly Box body = new() { name = "Body" }, action = new() { name = "Action" };
    public readonly Image picture = new() { name = "Picture", preserveAspect = true, takesTouches = false };
    public readonly Label titleText = new("", Lettering.RowTitle) { wraps = false, autoSize = true };
    public readonly Label captionText = new("", Lettering.Caption) { wraps = false, autoSize = true };
    /// <summary>The time that is left, or that it would take. Give it a text or an end to count down to.</summary>
    public readonly TimerText timer = Kit.Timer();
    readonly Image check = Kit.Check(), smallLock = Kit.Icon("lock");
    readonly Box rays = new() { name = "Rays" };
    readonly ScalarTween sway;
    Label? note;
    LocalText caption;
    bool hasAction;

    public StateCard() : this("", default) { }

    public StateCard(string icon, LocalText title, LocalText caption = default)
    {
        if (icon.Length > 0) picture.sprite = Icons.Get(icon);
        titleText.Say(title);
        this.caption = caption;
        sway = Motion.Sway(t => picture.angle = 5 * t);
        picture.Add(sway);
        Add(body.Fill());
        rays.Fill(bottom: 8).Add(new Mask { radius = 36 }, new Image(Skins.Halo) { takesTouches = false }.At(-46, 0, 220, 220, 0));
        body.Add(rays, picture, titleText, captionText, timer, action, check, smallLock);
        this.Sized(0, 130);
        Arrange();
        ShowPlain();
    }

    /// <summary>The line under the name, where the state doesn't say something itself.</summary>
    public void SetCaption(LocalText text)
    {
        captionText.Say(caption = text);
        LayTexts();
    }

    /// <summary>Nothing to do here: a number or a mark at the right edge, or nothing.</summary>
    public void ShowPlain(Widget? right = null) => Dress(Skins.BlueCard, right);

    /// <summary>The next one, or the player's own: yellow. One in a list.</summary>
    public void ShowNext(Widget? right = null) => Dress(Skins.YellowCard, right);

    /// <summary>Open and not begun: a green button with its price.</summary>
    public PushButton ShowOpen(LocalText text, Action clicked, string? resource = null, LocalText price = default)
    {
        var button = resource == null ? Kit.Button(text, clicked) : Kit.Button(text, clicked, Look.Green, resource, price);
        Dress(Skins.BlueCard, button);
        return button;
    }

    /// <summary>Waits for the player: yellow, with light behind its picture, and "Claim".</summary>
    public PushButton ShowReady(Action claim)
    {
        var button = Kit.Button(Keys.Claim, claim);
        Dress(Skins.YellowCard, button);
        rays.active = true;
        return button;
    }

    /// <summary>Under way: the picture moves, the timer tells how long, and gems end it at once.</summary>
    public PushButton? ShowRunning(Action? speedUp, LocalText gems)
    {
        var button = speedUp == null ? null : Kit.Button(Keys.Speed_up, speedUp, Look.Purple, "gem", gems);
        Dress(Skins.BlueCard, button);
        (timer.active, sway.enabled) = (true, true);
        LayTexts();
        return button;
    }

    /// <summary>Grey, with a lock at the right. The condition takes the place of the caption.</summary>
    public void ShowLocked(LocalText condition)
    {
        Dress(Skins.BlueCard, Kit.Icon("lock"));
        Grey(Greyed);
        captionText.Say(condition);
        LayTexts();
    }

    /// <summary>Could be bought: in full color, so that one wants it, with a small lock in its corner.</summary>
    public void ShowUnpaid(Widget? offer = null)
    {
        Dress(Skins.BlueCard, offer);
        smallLock.active = true;
    }

    /// <summary>Claimed or finished: the goods have faded behind a check mark.</summary>
    public void ShowDone(Widget? right = null)
    {
        Dress(Skins.BlueCard, right);
        picture.color = Palette.White.Fade(0.6f);
        check.active = true;
    }

    /// <summary>Along the lower edge: what it means, or how much there is. The card is higher by that.</summary>
    public void ShowNote(LocalText text, float height)
    {
        if (note == null) Add(note = Kit.Text(default, Lettering.Caption));
        note.Bottom(20, height, 30, 30).Say(text);
        body.Fill(bottom: height);
    }

    /// <summary>Where everything but the texts stands.</summary>
    protected virtual void Arrange()
    {
        picture.At(22, 4, 84, 84, 0);
        check.At(70, -20, 46, 50, 0);
        smallLock.At(70, -22, 46, 46, 0);
        action.At(-18, 4, actionWidth, 96, 1);
        timer.At(-actionWidth - 34, 4, 0, 52, 1);
    }

    protected virtual void Grey(float part) => picture.grey = part;

    void Dress(Picture ground, Widget? right)
    {
        sprite = ground;
        foreach (var old in action.sceneObject.children) old.Destroy();
        hasAction = right != null;
        if (right != null) action.Add(right.Fill());
        rays.active = timer.active = sway.enabled = check.active = smallLock.active = false;
        (picture.color, picture.angle) = (Palette.White, 0);
        Grey(0);
        captionText.Say(caption);
        captionText.color = ground == Skins.YellowCard ? Palette.Ink.Fade(0.75f) : Palette.Slate;
        LayTexts();
    }

    protected virtual void LayTexts()
    {
        var right = (hasAction ? actionWidth + 36 : 26) + (timer.active ? 190 : 0);
        if (captionText.text.Length == 0) titleText.Fill(TextLeft, 0, right, 8);
        else titleText.Top(20, 44, TextLeft, right);
        captionText.Top(65, 36, TextLeft, right);
    }
}

/// <summary>
/// A large card with a road at its left, on which its vehicle drives out and back while the time passes; the goods stand over the
/// button. 240 high.
/// </summary>
public sealed class SceneCard : StateCard
{
    const float Way = 440, Side = 344, WindBehind = 111;
    readonly Image scene = new() { name = "Scene", takesTouches = false },
        wind = new(Skins.Wind) { name = "Wind", takesTouches = false, active = false };
    readonly Plate goods = new() { name = "Goods", style = Lettering.BigNumber, iconSize = 88, gap = 16 };

    public SceneCard() : this("", default, "", "") { }

    /// <summary>The things beside the road are those of the road maps: "windmill", "fir", "palm".</summary>
    public SceneCard(string vehicle, LocalText title, string resource, string amount, params string[] things) : base("", title)
    {
        if (vehicle.Length > 0) picture.sprite = Icons.GetRimmed(vehicle);
        if (resource.Length > 0) goods.icon = Icons.Get(resource);
        goods.text = amount;
        scene.sprite = Skins.Roadside(things);
        titleText.style = Lettering.Heading.Outlined();
        body.Add(goods, scene, wind);
        scene.sceneObject.siblingIndex = 1;
        wind.sceneObject.siblingIndex = 2;
        scene.Fill(7, 7, Side, 7);
        wind.At(116, -161, 130, 70, 0, 1);
        wind.rectTransform.pivot = new(0.5f);
        goods.At(-20, -14, 310, 92, 1, 1);
        this.Sized(0, 240);
    }

    /// <summary>How much of the time has passed, 0 to 1: out during the first half, back during the second.</summary>
    public float passed
    {
        set
        {
            var (x, way) = value < 0.5f ? (2 * value, 1) : (2 - 2 * value, -1);
            // A truck that is back stands as it stood before.
            if (value >= 1) way = 1;
            // The wind needs room between the truck and the end of the road.
            wind.active = value is > 0 and < 1 && (way > 0 ? Way * x > 60 : Way * x < 320);
            (picture.shift, wind.shift) = (new(Way * x, 0), new(Way * x - WindBehind * way, 0));
            picture.rectTransform.localScale = wind.rectTransform.localScale = new(way, 1, 1);
        }
    }

    protected override void Arrange()
    {
        base.Arrange();
        picture.At(116, -144, 164, 164, 0, 1);
        picture.rectTransform.pivot = new(0.5f);
        action.At(-20, 28, 310, 112, 1, 0);
        timer.At(-Side - 28, -24, 0, 52, 1, 1);
    }

    protected override void Grey(float part)
    {
        base.Grey(part);
        if (scene != null) scene.grey = part;
    }

    protected override void LayTexts() => titleText.Top(18, 58, 34, Side + 190);
}
