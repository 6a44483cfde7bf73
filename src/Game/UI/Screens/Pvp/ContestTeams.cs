/*
 * Shows the two sides of a contest as panels that slide in from the left and the right edge. Lay
 * places both panels for a narrow or wide window and remembers which it is, Init fills them with
 * the player's riders and the opponents' faces, and Show moves them between out of sight and in
 * place. Lay has to run before Init, because Init reads the width of the player's panel and the
 * remembered window kind to size the cards. Init ends with both panels out of sight, so nothing is
 * seen until Show is called with a larger part.
 */
namespace Game;

/// <summary>
/// Who rides against whom: the player's team over the road, everybody else under it. They come
/// from both sides and leave when it is decided.
/// </summary>
public sealed class ContestTeams : Widget
{
    const float OwnHeight = 404, OthersHeight = 520, WideHeight = 620, Side = 36, Gap = 14, FaceSize = 128, FaceRow = 200;
    const int FacesInRow = 5;

    readonly Box own = new() { name = "Own team" }, others = new() { name = "Opponents" }, faces = new() { name = "Faces" };
    bool isWide;

    public ContestTeams() => Add(own, others);

    /// <summary>In a wide window they stand side by side, over the road.</summary>
    public void Lay(bool isWide)
    {
        const float Middle = 12;
        this.isWide = isWide;
        if (isWide)
        {
            own.Top(0, WideHeight, 0, Middle).Across(0, 0.5f);
            others.Top(0, WideHeight, Middle).Across(0.5f, 1);
        }
        else
        {
            own.Top(0, OwnHeight);
            others.Top(OwnHeight + ContestFilm.Height + 60, OthersHeight);
        }
        LayFaces();
    }

    void LayFaces()
    {
        const float Name = 100;
        var count = faces.sceneObject.children.Count;
        // Rounds up: 5 faces make one row, 6 make two, none make none.
        var rows = (count + FacesInRow - 1) / FacesInRow;
        faces.At(0, -Name / 2 + 10, 0, rows * FaceRow);
        // Fewer faces are drawn larger. Wide, two rows give 1.25, four or five faces 1.35 and up
        // to three 2; narrow, the steps are 1, 1.2 and 1.6.
        if (isWide) faces.scale = rows > 1 ? 1.25f : count > 3 ? 1.35f : 2;
        else faces.scale = count > 4 ? 1 : count > 3 ? 1.2f : 1.6f;
    }

    /// <summary>Where the road lies between them, or below them in a wide window.</summary>
    public const float RoadTop = OwnHeight + 30, WideRoadTop = WideHeight + 30;

    public void Init(PvpContestResult contest)
    {
        var places = PvpTeam.LoadTeam();
        // Only riders get cards, while the power budget below is reckoned from all places, empty
        // ones included.
        List<Cyclist> team = [.. places.OfType<Cyclist>()];
        var power = Kit.Line($"{RaceStarter.GetPowerBudget(places, GameMode.PvP).team:N0} {TmpIcons.power}",
            Lettering.Display.Sized(70).Outlined(Look.Blue.lip), TextAlign.Right);
        var riders = new Box { name = "Riders" }.Fill(Side, 104, Side, 34).With(new Row { gap = Gap, align = new(0.5f) });
        own.Add(new Image(Skins.FightSide(Look.Blue)).Fill(), Name(contest.self.name, Look.Blue, 420),
            power.Top(14, 84, 560, Side), riders);
        // What is left after both margins and the gaps is shared out: a panel 1000 wide gives 5
        // riders 174.4 each, which the narrow limit cuts to 172. The divisor stays at least 1 for
        // an empty team.
        var room = (own.rectTransform.size.X - 2 * Side - Gap * (team.Count - 1)) / Math.Max(team.Count, 1);
        var width = Math.Min(room, isWide ? 300 : 172);
        foreach (var rider in team)
        {
            var card = new RiderCard().Sized(width, width * RiderCard.Height / RiderCard.Width);
            card.Show(rider);
            riders.Add(card);
        }
        others.Add(new Image(Skins.FightSide(Look.Red)).Fill(), Name(Localization.Keys.Opponents, Look.Red, Side), faces);
        // The order in which the server names the contestants would tell who wins.
        foreach (var (i, opponent) in contest.contestants.Where(contestant => contestant != contest.self)
            .OrderBy(static contestant => contestant.userId).Index())
            faces.Add(MakeOpponent(opponent, i, contest.contestants.Count - 1));
        // Lay ran while there were no faces yet, so rows and scale are worked out again now that
        // they can be counted.
        LayFaces();
        Show(0);
    }

    /// <summary>From 0, when nobody is there, to 1.</summary>
    public void Show(float part)
    {
        // The easing overshoots 1 shortly before the end, which makes the distance negative: the
        // panels run a little past their places and settle back.
        var away = (1 - Ease.OutBack(part)) * (1100 + Screen.sideMargin);
        (own.shift, others.shift) = (new(-away, 0), new(away, 0));
    }

    static Label Name(LocalText name, Look look, float right)
    {
        var label = Kit.Line(name, Lettering.Heading.Sized(54).Outlined(look.lip)).Top(20, 70, Side, right);
        label.isLiteral = true;
        return label;
    }

    static Box MakeOpponent(PvpContestant opponent, int index, int count)
    {
        // The last row may be shorter and is centred by its own length. With 7 opponents, index 5
        // and 6 are in row 1 with inRow 2, so x is -98 and 98.
        var (row, inRow) = (index / FacesInRow, Math.Min(FacesInRow, count - index / FacesInRow * FacesInRow));
        var x = (index % FacesInRow - (inRow - 1) / 2f) * 196;
        var name = Kit.Line("", Lettering.Small.In(Palette.White).Outlined(Look.Red.lip), TextAlign.Center);
        (name.isLiteral, name.text) = (true, opponent.name);
        return new Box { name = opponent.name }.At(x, -row * FaceRow, 188, 180, 0.5f, 1).With(
            Kit.Face(Clubs.GetFace(null, opponent.userId), PortraitForm.Round).At(0, 0, FaceSize, FaceSize, 0.5f, 1),
            Kit.Flag(opponent.country).At(50, -92, 52, 36, 0.5f, 1), name.Bottom(8, 38));
    }
}
