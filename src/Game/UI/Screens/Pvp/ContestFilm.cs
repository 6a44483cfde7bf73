namespace Game;

/// <summary>A contest in three seconds: everybody's captain on one road, until the first one is at the flag.</summary>
public sealed class ContestFilm : Widget
{
    const float Seconds = 3, FaceSize = 76, OwnSize = 104, Start = 20, BehindLeader = 74;

    bool isSkipped;
    readonly Box road = new() { name = "Road" };
    readonly List<(Widget face, int position, float form)> riders = [];

    public ContestFilm()
    {
        Add(new Image(Skins.Ground(new(0xFF8BDD52), new(0xFF4FB52F))) { name = "Meadow" }.Fill(), new Image(Skins.Ground(new(0xFF4A6285), new(0xFF3B5072))) { name = "Asphalt" }.Fill(0, 44, 0, 44),
            Kit.Icon("finish", rimmed: true).At(-26, 0, 130, 130, 1), road.Fill());
        for (var i = 0; i < 9; i++) Add(new Image(Skins.Round) { name = "Line", color = Palette.White.WithAlpha(150), takesTouches = false }.At(40 + i * 96, 0, 52, 8, 0));
        road.sceneObject.SetAsLastSibling();
    }

    public void Init(PvpContestResult contest)
    {
        var random = new Random(contest.contestants.Count + contest.score);
        // The player rides in front of the others, so that he is never lost.
        foreach (var contestant in contest.contestants.OrderBy(contestant => contestant == contest.self))
        {
            var isOwn = contestant == contest.self;
            var size = isOwn ? OwnSize : FaceSize;
            var face = Kit.Face(isOwn ? OwnFace() : Clubs.GetFace(null, contestant.userId), PortraitForm.Round);
            var lane = (contestant.position * 7 % contest.contestants.Count / (contest.contestants.Count - 1f) - 0.5f) * 120;
            var rider = new Box { name = contestant.name }.At(Start, isOwn ? 0 : lane, size, size, 0);
            if (isOwn) rider.Add(new Image(Skins.Round) { color = Palette.Yellow, takesTouches = false }.Fill(-8, -8, -8, -8));
            road.Add(rider.With(face.Fill()));
            riders.Add((rider, contestant.position, random.NextSingle()));
        }
        Show(0);
    }

    public Routine Play() => Run(Ride());
    public void Skip() => isSkipped = true;

    IEnumerator<Wait?> Ride()
    {
        for (var time = 0f; time < Seconds && !isSkipped; time += Time.deltaTime)
        {
            Show(time / Seconds);
            yield return null;
        }
        Show(1);
    }

    /// <summary>Everybody has his moment in front, but at the end only the places count.</summary>
    void Show(float part)
    {
        var way = rectTransform.size.X - 250;
        foreach (var (rider, position, form) in riders)
        {
            var behind = BehindLeader * (position - 1) * part * part;
            var surge = 150 * MathF.Sin(MathF.PI * part) * MathF.Sin(part * 7 + form * 9);
            rider.shift = new(Math.Max(way * Ease.InOut(part) - behind + surge * part, 0), 5 * MathF.Abs(MathF.Sin(part * 40 + form * 6)) * (1 - part));
        }
    }

    static int OwnFace() => Cyclists.instance.GetCurrentTeam().MaxBy(static rider => rider.power)?.face_composition is [var face, ..] ? face : 0;
}
