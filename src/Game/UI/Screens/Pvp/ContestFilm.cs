/*
 * Plays a short film of a contest in which the road moves and the riders stay in view. Init puts a
 * face on the road for each contestant, and Play starts Ride, which turns time into a part from 0
 * to 1. Show moves flag, lines and scenery by that part and keeps it in shown. OnLateFrame places
 * the riders from shown, so they follow a resized window even after the film has ended. Skip makes
 * Ride jump to the end, where the riders stand in the order of the contest.
 */
using SkiaSharp;

namespace Game;

/// <summary>A contest in a few seconds: everybody's captain on one road, until the first one is at the flag.</summary>
public sealed class ContestFilm : Widget
{
    public const float Height = 360;
    const float Seconds = 4.2f, FaceSize = 72, OwnSize = 98, Verge = 92, Shoulder = 20, Start = 24, BehindLeader = 72, FlagRoom = 240,
        Distance = 5200, LineGap = 110, ThingGap = 236;
    static readonly string[] things = ["roundTree", "fans", "house", "fir", "fans", "windmill", "bush", "fans", "cow", "poplar"];

    readonly Box scenery = new() { name = "Scenery" }, lines = new() { name = "Lines" }, road = new() { name = "Road" };
    readonly Widget finish = Kit.Icon("finish", rimmed: true), edge = Plain("Edge", Palette.White),
        asphalt = Plain("Asphalt", new(0xFF4A6285));
    readonly Plate ownPlace = Kit.Chip();
    readonly List<(Widget face, int position, float form)> riders = [];
    Widget? own;
    float shown;
    /// <summary>
    /// The size of the last layout; a difference makes OnLateFrame call Lay.
    /// </summary>
    Vector2 laidFor;

    public ContestFilm()
    {
        Add(new Mask { radius = 44 }, Plain("Meadow", new(0xFF7FD45A)).Fill(), edge, asphalt, lines, scenery,
            finish.At(-26, -30, 150, 150, 1), road);
        // The lines reach 25 * 110 + 56 = 2806. As they are all alike, Show needs to move them by
        // one gap at most and can then start over unseen.
        for (var i = 0; i < 26; i++)
            lines.Add(new Image(Skins.Round) { name = "Line", color = Palette.White.WithAlpha(150), takesTouches = false }
                .At(i * LineGap, 0, 56, 8, 0));
        // Twice, for the widest windows.
        foreach (var thing in things.Concat(things)) scenery.Add(Kit.Icon(thing).At(0, -6, 104, 104, 0, 0));
    }

    public bool isSkipped { get; private set; }

    public void Init(PvpContestResult contest)
    {
        // The seed comes from the contest, so the same result gives the riders the same form each
        // time.
        var random = new Random(contest.contestants.Count + contest.score);
        // The player rides in front of the others, so that he is never lost.
        foreach (var contestant in contest.contestants.OrderBy(contestant => contestant == contest.self))
        {
            var isOwn = contestant == contest.self;
            var size = isOwn ? OwnSize : FaceSize;
            var face = Kit.Face(isOwn ? OwnFace() : Clubs.GetFace(null, contestant.userId), PortraitForm.Round);
            // Scatters the ranking over lanes between -54 and 54: of 10 riders, the third gets 21
            // % 10 = 1 and so -42, the fourth 28 % 10 = 8 and so 42. The player's own rider keeps
            // to the middle instead.
            var lane = (contestant.position * 7 % contest.contestants.Count / (contest.contestants.Count - 1f) - 0.5f) * 108;
            var rider = new Box { name = contestant.name }.At(Start, isOwn ? 0 : lane, size, size, 0);
            if (isOwn)
            {
                own = rider;
                rider.Add(new Image(Skins.Round) { color = Palette.Yellow, takesTouches = false }.Fill(-8, -8, -8, -8),
                    ownPlace.With(new SizeFitter(width: true, height: false)).At(0, 30, 0, 46, 0.5f, 1));
            }
            road.Add(rider.With(face.Fill()));
            riders.Add((rider, contestant.position, random.NextSingle()));
        }
        // The face was added after the badge and would cover it.
        if (own != null) ownPlace.sceneObject.SetAsLastSibling();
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
        // Reached when the time is up and after a skip alike, so the film ends on exactly 1.
        Show(1);
    }

    /// <summary>Keeps the riders at their places: the window may become wider or narrower at any time.</summary>
    protected override void OnLateFrame()
    {
        if (laidFor != rectTransform.size) Lay();
        ShowRiders(shown);
    }

    /// <summary>Places the riders, the road and what stands beside it. On a broad road all of them are larger.</summary>
    void Lay()
    {
        laidFor = rectTransform.size;
        // Up to a height of 360 nothing grows. At 540 grown is 1.5 and the verge 92 * 1.5 = 138;
        // the verge stops at 1.7 times its size, while the riders grow on to 2.
        var (grown, verge) = (Math.Clamp(laidFor.Y / Height, 1, 2), Verge * Math.Clamp(laidFor.Y / Height, 1, 1.7f));
        edge.Fill(0, verge - 8, 0, Shoulder - 8);
        asphalt.Fill(0, verge, 0, Shoulder);
        lines.Fill(0, verge, 0, Shoulder);
        scenery.At(0, 0, laidFor.X, Verge, 0, 1).scale = verge / Verge;
        finish.scale = Math.Min(grown, 1.5f);
        // Back to 1 before Enlarge gets the new factor, so that a second layout doesn't start from
        // the scale of the last.
        road.scale = 1;
        Spread.Enlarge(road.Fill(0, verge, 0, Shoulder), grown);
    }

    /// <summary>
    /// left is the way still to go: 5200 at part 0, 2600 at 0.5 and 0 at 1, where the flag stands
    /// in its own place. The sine makes the speed 0 at both ends and twice the average in the
    /// middle.
    /// </summary>
    void Show(float part)
    {
        shown = part;
        // Slow at the start and at the flag.
        var left = Distance * (1 - part + MathF.Sin(2 * MathF.PI * part) / (2 * MathF.PI));
        finish.shift = new(left, 0);
        lines.shift = new(left % LineGap - LineGap, 0);
        // The row repeats after 20 * 236 = 4720. The first thing starts at 5200 % 4720 - 120 =
        // 360. At -120 a thing 104 wide is past the left edge, so it can jump to the far end from
        // there.
        foreach (var (i, thing) in scenery.sceneObject.children.Index())
            thing.Get<Widget>()!.shift = new((i * ThingGap + left) % (2 * things.Length * ThingGap) - 120, 0);
    }

    /// <summary>Everybody has his moment in front, but at the end only the places count.</summary>
    void ShowRiders(float part)
    {
        var way = road.rectTransform.size.X - FlagRoom;
        // The front rider covers 55 percent of the way in the first 0.3 of the film, holds until
        // 0.65 and covers the rest by the end.
        var leader = way * (0.55f * Ease.InOut(Math.Min(part / 0.3f, 1)) + 0.45f * Ease.InOut(Math.Clamp((part - 0.65f) / 0.35f, 0, 1)));
        foreach (var (rider, position, form) in riders)
        {
            // The factor with MathF.PI is 0 at both ends, so the surges die out: on a wide enough
            // road the third ends 2 * 72 = 144 behind the first. Max keeps riders from falling
            // back behind the start.
            var surge = 170 * MathF.Sin(MathF.PI * part) * (MathF.Sin(part * 8 + form * 9) - 0.4f);
            rider.shift = new(Math.Max(leader - BehindLeader * (position - 1) * part * part * part + surge, 0),
                5 * MathF.Abs(MathF.Sin(part * 56 + form * 6)) * (1 - part));
        }
        // Counts who is ahead at this moment, not the final place; the badge is hidden at the very
        // start and at the end.
        if (own != null) ownPlace.text = $"#{1 + riders.Count(rider => rider.face.shift.X > own.shift.X)}";
        ownPlace.active = part is > 0.05f and < 1;
    }

    static Image Plain(string name, SKColor color) => new(Skins.Plain) { name = name, color = color, takesTouches = false };

    /// <summary>
    /// The first rider found in the saved team lends his face; without a rider or face parts it is
    /// 0.
    /// </summary>
    static int OwnFace() => PvpTeam.LoadTeam().Find(static rider => rider != null)?.face_composition is [var face, ..] ? face : 0;
}
