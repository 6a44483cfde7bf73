namespace Game;

/// <summary>Two sides of a contest: blue at the left for us, red at the right for them, with the scores in between. 1024 by 230.</summary>
public sealed class VersusBoard : Image
{
    public readonly Label ourScore = Score(Look.Blue, TextAlign.Right), theirScore = Score(Look.Red, TextAlign.Left);
    readonly Image ourPicture = Picture(), theirPicture = Picture();
    readonly Label ourName = Name(Look.Blue, TextAlign.Left), theirName = Name(Look.Red, TextAlign.Right);

    public VersusBoard() : base(Skins.Versus)
    {
        Add(ourPicture.At(34, -72, 120, 120, 0, 1), theirPicture.At(-34, -72, 120, 120, 1, 1),
            Half(0, 0.5f).With(ourName.Top(16, 48, 40, 20), ourScore.Top(66, 126, 166, 36)), Half(0.5f, 1).With(theirName.Top(16, 48, 40, 40), theirScore.Top(66, 126, 36, 166)));
        this.Sized(1024, 230);
    }

    /// <summary>Names are shown as they were written; pictures are emblems or faces.</summary>
    public void Show(Picture ours, string ourName, string ourScore, Picture theirs, string theirName, string theirScore)
    {
        (ourPicture.sprite, theirPicture.sprite) = (ours, theirs);
        (this.ourName.text, this.theirName.text) = (ourName, theirName);
        (this.ourScore.text, this.theirScore.text) = (ourScore, theirScore);
    }

    static Box Half(float from, float to)
    {
        var half = new Box().Fill();
        (half.rectTransform.anchorMin, half.rectTransform.anchorMax) = (new(from, 0), new(to, 1));
        return half;
    }

    static Image Picture() => new() { name = "Picture", preserveAspect = true, takesTouches = false };
    static Label Name(Look look, TextAlign align) => new("", Lettering.Heading.Sized(38).Outlined(look.lip)) { isLiteral = true, align = align, wraps = false, autoSize = true };
    static Label Score(Look look, TextAlign align) => new("", Lettering.Display.Sized(100).Outlined(look.lip)) { align = align, wraps = false, autoSize = true };
}

/// <summary>
/// Chests stand on the bar over the points that open them. What is ready shines until it is pressed; opened ones have a check mark.
/// 204 high.
/// </summary>
public sealed class ChestBar : Widget
{
    readonly (string icon, int needed, Button button, Image picture, Image burst, Image check)[] chests;
    readonly int most;
    public readonly Bar bar = new(Look.Yellow);

    public ChestBar(int most, Action<int> clicked, params ReadOnlySpan<(string icon, int needed)> chests)
    {
        this.most = most;
        this.chests = new (string, int, Button, Image, Image, Image)[chests.Length];
        Add(bar.Top(118, 46));
        for (var i = 0; i < chests.Length; i++)
        {
            var (index, (icon, needed)) = (i, chests[i]);
            var button = new Button(() => clicked(index)) { name = icon };
            var (picture, burst, check) = (Kit.Icon(icon), new Image(Skins.Burst) { takesTouches = false }, Kit.Check());
            button.Add(burst.At(0, 6, 172, 172), picture.Fill(), check.At(14, 8, 52, 56, 1, 1));
            button.pose = t => picture.scale = 1 - 0.06f * t;
            Add(AtPart(button.At(0, 8, 124, 124, 0.5f, 1), needed), AtPart(Kit.Line(needed.ToString("N0"), Lettering.Label, TextAlign.Center).At(0, -164, 140, 40, 0.5f, 1), needed));
            this.chests[i] = (icon, needed, button, picture, burst, check);
        }
        this.Sized(0, 204);
        Show(0, 0);
    }

    /// <summary>How many of the chests, from the left, are opened already.</summary>
    public void Show(int points, int opened)
    {
        bar.value = (float)points / most;
        for (var i = 0; i < chests.Length; i++)
        {
            var (icon, needed, _, picture, burst, check) = chests[i];
            check.active = i < opened;
            burst.active = i >= opened && points >= needed;
            picture.sprite = Icons.Get(i < opened && Icons.Exists(icon + "Opened") ? icon + "Opened" : icon);
        }
    }

    T AtPart<T>(T widget, int needed) where T : Widget
    {
        var (at, part) = (widget.rectTransform, (float)needed / most);
        (at.anchorMin, at.anchorMax) = (new(part, 1), new(part, 1));
        return widget;
    }
}
