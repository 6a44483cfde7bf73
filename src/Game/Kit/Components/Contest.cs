namespace Game;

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
    /// <summary>One of the first three was pressed; with his place, from 1.</summary>
    public event Action<int>? leaderClicked;
    public event Action? clicked;

    public readonly TimerText timer =
        new(Lettering.Small.In(Palette.White)) { name = "Timer", ground = Skins.Chip(), padding = new(14, 0, 14, 0), autoSize = false };

    public Standings(LocalText name, Look look) : base(Skins.BlueCard)
    {
        scoreText = new(Lettering.Number.Sized(44).On(look)) { name = "Score" };
        Add(new Button(() => clicked?.Invoke()) { name = "Table" }.Top(0, 108).With(
            new Image(Skins.ButtonFace(look)) { takesTouches = false }.Fill(),
            Kit.Line(name, Lettering.Label.Sized(32).On(look) with { skewed = true }).At(22, -10, 150, 44, 0, 1),
            timer.With(new SizeFitter(width: true, height: false)).At(-12, -10, 0, 44, 1, 1), scoreText.Top(54, 52, 10, 10)));
        for (var i = 0; i < 4; i++)
        {
            var isOwn = i == 3;
            var line = grounds[i] = new Image(isOwn ? Skins.Row(own: true) : Skins.Inset) { takesTouches = false };
            var bottom = isOwn ? 6 : 0;
            // Long names take two lines.
            lines[i] = (new("", Lettering.Small) { isLiteral = true, autoSize = true, maxLines = 2, ellipsis = true },
                Kit.Line("", Lettering.Small, TextAlign.Right));
            Add(line.Top(124 + i * 62 + bottom, 56 + bottom, 10, 10).With(
                isOwn ? place.At(8, 3, 62, 48, 0) : Kit.Icon(medals[i]).At(4, 0, 48, 48, 0),
                lines[i].name, lines[i].points.Fill(214, 0, 12, bottom)));
            var leader = i + 1;
            line.Add(new Button(isOwn ? () => clicked?.Invoke() : () => leaderClicked?.Invoke(leader)) { name = $"Place {leader}" }.Fill());
        }
        Add(nobodyText.Top(124, 180, 20, 20), loading.At(0, -214, 110, 110, 0.5f, 1),
            rise.With(new SizeFitter(width: true, height: false)).At(0, -22, 0, 50, 0.5f, 0));
        rise.active = timer.active = loading.active = false;
        this.Sized(332, 404);
    }

    /// <summary>Fills the place of one of the first three. There may be fewer.</summary>
    public void ShowLeader(int place, string name, string points, bool own = false)
    {
        Fill(place - 1, name, points, left: 48, bottom: 0);
        grounds[place - 1].sprite = own ? Skins.Row(own: true) : Skins.Inset;
    }

    /// <summary>The name takes all the room that the points leave.</summary>
    void Fill(int line, string name, string points, float left, float bottom)
    {
        var (nameText, pointsText) = lines[line];
        (nameText.text, pointsText.text) = (name, points);
        nameText.Fill(left, -4, pointsText.laidOut.Measure().Width + 20, bottom - 4);
    }

    /// <summary>Shows that the ranking is being fetched, until it is filled or cleared.</summary>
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
        // Whoever is far behind needs more room for his place.
        Fill(3, name, points, left: place <= 0 ? 58 : place < 1000 ? 76 : 88, bottom: 6);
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
public class Banner : Image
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

    public Plate AddFact(string icon)
    {
        var fact = Kit.Chip(icon).Sized(0, 62);
        (fact.style, fact.iconSize) = (Lettering.Label.In(Palette.White), 46);
        facts.Add(fact);
        return fact;
    }
}
