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

/// <summary>
/// The first three of a ranking and the player's own place, under a head with his score and the time that is left. 332 by 404. A press
/// on somebody tells who it was; elsewhere it is on the whole table.
/// </summary>
public sealed class Standings : Image
{
    static readonly string[] medals = ["medalGold", "medalSilver", "medalBronze"];
    readonly (Label name, Label points)[] lines = new (Label, Label)[4];
    readonly Image[] grounds = new Image[4];
    readonly ChangingNumber place = new(Lettering.Label) { name = "Own place" };
    readonly Label nobodyText = new("", Lettering.Small.Sized(27).In(Palette.Slate)) { align = TextAlign.Center, active = false };
    readonly Widget loading = Kit.Spinner();
    /// <summary>How many places the player has gained, for a moment.</summary>
    readonly Plate rise = Kit.Chip(MovementLook.Of(Movement.Up).sign, framed: true);
    public readonly ChangingNumber scoreText;
    /// <summary>For the place, from 1.</summary>
    public event Action<int>? leaderClicked;
    public event Action? clicked;

    public readonly TimerText timer = new(Lettering.Small.In(Palette.White)) { name = "Timer", ground = Skins.Chip(), padding = new(14, 0, 14, 0), autoSize = false };

    public Standings(LocalText name, Look look) : base(Skins.BlueCard)
    {
        scoreText = new(Lettering.Number.Sized(44).On(look)) { name = "Score" };
        Add(new Button(() => clicked?.Invoke()) { name = "Table" }.Top(0, 108).With(new Image(Skins.ButtonFace(look)) { takesTouches = false }.Fill(),
            Kit.Line(name, Lettering.Label.Sized(32).On(look) with { skewed = true }).At(22, -10, 150, 44, 0, 1),
            timer.With(new SizeFitter(width: true, height: false)).At(-12, -10, 0, 44, 1, 1), scoreText.Top(54, 52, 10, 10)));
        for (var i = 0; i < 4; i++)
        {
            var isOwn = i == 3;
            var line = grounds[i] = new Image(isOwn ? Skins.Row(own: true) : Skins.Inset) { takesTouches = false };
            var bottom = isOwn ? 6 : 0;
            lines[i] = (new("", Lettering.Small) { isLiteral = true, wraps = false, autoSize = true, ellipsis = true }, Kit.Line("", Lettering.Small, TextAlign.Right));
            Add(line.Top(124 + i * 62 + bottom, 56 + bottom, 10, 10).With(isOwn ? place.At(8, 3, 62, 48, 0) : Kit.Icon(medals[i]).At(4, 0, 48, 48, 0),
                lines[i].name.Fill(isOwn ? 76 : 54, 0, 84, bottom), lines[i].points.Fill(214, 0, 12, bottom)));
            var leader = i + 1;
            line.Add(new Button(isOwn ? () => clicked?.Invoke() : () => leaderClicked?.Invoke(leader)) { name = $"Place {leader}" }.Fill());
        }
        Add(nobodyText.Top(124, 180, 20, 20), loading.At(0, -214, 110, 110, 0.5f, 1), rise.With(new SizeFitter(width: true, height: false)).At(0, -22, 0, 50, 0.5f, 0));
        rise.active = timer.active = loading.active = false;
        this.Sized(332, 404);
    }

    /// <summary>Of the first three, by their place. There may be fewer.</summary>
    public void ShowLeader(int place, string name, string points, bool own = false)
    {
        (lines[place - 1].name.text, lines[place - 1].points.text) = (name, points);
        grounds[place - 1].sprite = own ? Skins.Row(own: true) : Skins.Inset;
    }

    /// <summary>Until it is filled or cleared.</summary>
    public void ShowLoading()
    {
        Clear();
        loading.active = true;
    }

    /// <summary>Nobody leads, or nobody knows. A note can say why.</summary>
    public void Clear(LocalText note = default)
    {
        loading.active = false;
        nobodyText.Say(note);
        nobodyText.active = nobodyText.text.Length > 0;
        for (var i = 1; i <= medals.Length; i++)
        {
            ShowLeader(i, "", "");
            grounds[i - 1].active = !nobodyText.active;
        }
    }

    /// <summary>Who has stood elsewhere before moves there, and is told how far he has come.</summary>
    public void ShowOwn(int place, string name, string points)
    {
        (lines[3].name.text, lines[3].points.text) = (name, points);
        var before = this.place.number;
        if (place <= 0 || before <= 0)
        {
            this.place.SetNumber(Math.Max(place, 0));
            if (place <= 0) this.place.text = "–";
            return;
        }
        this.place.ChangeNumber(place);
        if (place < before) Run(Rise(before - place));
    }

    IEnumerator<Wait?> Rise(int places)
    {
        const float Hop = 0.6f, Shown = 3;
        (rise.text, rise.active) = ($"{places:N0}", true);
        for (var time = 0f; time < Hop; time += Time.unscaledDeltaTime)
        {
            grounds[3].shift = new(0, 16 * Ease.Hop(time / Hop));
            rise.scale = Ease.OutBack(time / Hop, 0.2f);
            yield return null;
        }
        (grounds[3].shift, rise.scale) = (default, 1);
        yield return Wait.Seconds(Shown);
        rise.active = false;
    }
}

/// <summary>The head of an area with a name of its own: emblem and division, name, flag, and chips with its numbers. 214 high.</summary>
public sealed class Banner : Image
{
    public readonly Label titleText;
    public readonly Image flag = new() { name = "Flag", preserveAspect = true, takesTouches = false };
    /// <summary>For chips, side by side under the name.</summary>
    public readonly Box facts = new() { name = "Facts" };

    /// <param name="emblem">144 by 156.</param>
    public Banner(Widget emblem, Look look) : base(Skins.Banner(look))
    {
        titleText = new("", Lettering.Title.Sized(66).Outlined(look.lip)) { isLiteral = true, wraps = false, autoSize = true };
        Add(emblem.At(30, 12, 144, 156, 0), titleText.Top(26, 80, 300, 130), flag.At(-34, -40, 78, 54, 1, 1),
            facts.Bottom(34, 62, 300, 40).With(new Row { gap = 26, align = new(0, 0.5f) }));
        this.Top(160, 214, 24, 24);
    }
}
