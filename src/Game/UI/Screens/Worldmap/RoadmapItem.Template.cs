/*
 * Builds and lays out a road's item: island, cup, plate and the ferry route to the next one. Build
 * makes the lasting parts, Lay places them for one side of the column, and the Show methods then
 * add their rows to the plate. These rows hang from the field line, which Lay sets, so Lay has to
 * run first. Lay itself reads the road and its availability, which Init stores before.
 */
namespace Game;

partial class RoadmapItem
{
    /// <summary>
    /// Whole is the width of the land, Width that of the island in it. Under and Beach say how far
    /// a sideways route reaches beneath the plate and into the next island.
    /// </summary>
    const float Height = 270, Width = 560, Head = 66, Whole = 1024, Under = 40, Beach = 50;
    /// <summary>The ferry to the next island, which lies on the other side.</summary>
    static readonly Picture toRight = Islands.Route(bend: 150, new(16, 15), new(496, 295)),
        toLeft = Islands.Route(bend: 150, new(496, 15), new(16, 295));

    /// <summary>What the last track of an event brings.</summary>
    readonly Image promoImage = new() { name = "Promotion", preserveAspect = true, takesTouches = false };
    readonly Image route = new() { name = "Route", takesTouches = false }, island = new() { name = "Island" },
        plate = new() { name = "Plate" };
    /// <summary>The island, in the middle of a wide column.</summary>
    readonly Box land = new() { name = "Land" };
    Label nameText;
    BadgeAlertUI badge;
    ScalarTween highlightTween;
    /// <summary>Where the next line of the plate begins.</summary>
    float line;
    /// <summary>
    /// Kept for ShowProgress, whose text must be readable on the yellow card as well.
    /// </summary>
    bool isNext;
    /// <summary>
    /// islandSide is the distance from the item's middle to the island's. plateSize is the plate's
    /// scale at rest, which SinkUnder changes.
    /// </summary>
    float islandSide, plateSize = 1;

    /// <summary>The island's middle in the list.</summary>
    public Vector2 islandPlace => rectTransform.anchoredPosition + new Vector2(islandSide, 0);

    void Build()
    {
        this.Sized(0, Height);
        clicked += OnClick;
        badge = BadgeAlertUI.For(BadgeAlertReceiver.CountMode.Exclamation);
        nameText = Kit.Line(default, Lettering.Heading);
        plate.Add(nameText);
        targetGraphic = plate;
        // Multiplies by plateSize, so a plate that has shrunk below the title doesn't jump back to
        // full size when the pose changes.
        pose = t => (plate.scale, island.scale) = (plateSize * (1 - 0.02f * t), 1 - 0.02f * t);
        // One swing that dies away: scale 1.045 at t = 0.25, 1 at 0.5, 0.985 at 0.75, and exactly
        // 1 at the end.
        highlightTween = new() { looping = false, curve = Curve.Line(0, 0, 0.9f, 1), clock = Clock.Real,
            apply = t => scale = 1 + 0.06f * MathF.Sin(2 * MathF.PI * t) * (1 - t) };
        // No wider than its dashes: a large picture costs time even where it shows nothing.
        Add(land.At(0, 0, Whole, Height).With(route.At(256, -120, 512, 310, 0, 1)), highlightTween);
    }

    /// <summary>
    /// across is 0 when the next island lies below; otherwise its sign tells the side and its size
    /// the distance from land to land.
    /// </summary>
    void Lay(bool isRight, bool isNext, float across)
    {
        this.isNext = isNext;
        route.sprite = isRight ? toLeft : toRight;
        if (across != 0)
        {
            // From under the plate to the next island's beach.
            var length = MathF.Abs(across) - Whole + Under + Beach;
            // With across = 1100 the length is 1100 - 1024 + 40 + 50 = 166. The route runs from
            // 984, under the plate, to 1150, which is 50 into the next land. To the left it is the
            // mirror image, from -126 to 40.
            route.sprite = Islands.Route(bend: 24, new(8, 40), new(length - 8, 40));
            route.At(across > 0 ? Whole - Under : Under - length, -Height / 2 + 40, length, 80, 0, 1);
        }
        // The island touches one edge of the land, so its middle is (1024 - 560) / 2 = 232 away
        // from the land's.
        islandSide = (Whole - Width) / 2 * (isRight ? 1 : -1);
        island.sprite = Islands.Of(roadmap.background, isEvent, isRight, availability switch
        {
            Roadmap.Availability.Available or Roadmap.Availability.NAStartTime => IslandLight.Bright,
            Roadmap.Availability.NAEndTime => IslandLight.Grey,
            _ => IslandLight.Clouded,
        });
        Put(island, 0, 0, Width, Height);
        if (CupName() is { } cup)
        {
            var picture = Kit.Icon(cup, rimmed: true);
            Put(isNext ? Kit.Gleaming(picture) : picture, isNext ? 186 : isEvent ? 160 : 196, isNext ? 10 : 30, isNext ? 176 : 150,
                isNext ? 176 : 150);
        }
        if (isEvent) Put(promoImage, 292, 96, 112, 112);
        plate.sprite = isNext ? Skins.YellowCard : Skins.BlueCard;
        Put(plate, 500, isEvent ? 20 : 44, 496, isEvent ? 236 : 182);
        // The plate is scaled about its middle, both by the pose and by SinkUnder.
        plate.rectTransform.MovePivot(new(0.5f));
        if (isNext) nameText.style = Lettering.Heading.Sized(54);
        // An event's text begins below its head of 66. After the name, the next row stands at 142
        // for an event and at 86 for a road.
        line = isEvent ? 78 : 22;
        nameText.Top(line, 58, 34, 24);
        line += 64;

        void Put(Widget part, float x, float y, float width, float height)
        {
            // The lasting parts join the land on their first placing; after that they are only
            // moved.
            if (part.sceneObject.parent != land.sceneObject) land.Add(part);
            // Positions are given for an island on the left. On the right they count from the
            // right edge: the plate at 500 then covers 28 to 524 instead of 500 to 996.
            part.At(isRight ? -x : x, -y, width, height, isRight ? 1 : 0, 1);
        }
    }

    /// <summary>
    /// Falls back to the token when the road names no picture or one that doesn't exist.
    /// </summary>
    void ShowPromotion() =>
        promoImage.sprite = Icons.GetRimmed(roadmap.promo_img is { Length: > 0 } picture && Icons.Exists(picture) ? picture : "eventToken");

    /// <summary>An event shows its emblem. What isn't open yet keeps its cup a secret.</summary>
    string? CupName()
    {
        if (isEvent) return roadmap.Emblem();
        var cup = roadmap.cup_img;
        if (string.IsNullOrEmpty(cup) || !Icons.Exists(cup)) return null;
        return isAvailable ? cup : "HiddenCup";
    }

    void ShowHead(LocalText text, Look look, DateTime? until)
    {
        plate.Add(new Image(Skins.CardHead(look)) { name = "Head" }.Top(0, Head),
            Kit.Line(text, Lettering.Label.Sized(32).On(look) with { skewed = true }).Top(0, Head - 4, 34, 250));
        // Without a date, as for an event that has ended, the head has no timer.
        if (until is not { } end) return;
        var timer = Kit.Timer();
        timer.CountdownToTargetTime(end, TimeFormat.StringShort);
        plate.Add(timer.At(-40, -8, 0, 50, 1, 1));
    }

    void ShowStatus(LocalText text, string icon)
    {
        // Green needs both the check and an open road: an ended event with all tracks won keeps
        // its check, but in slate.
        var style = icon == "checkGreen" && isAvailable ? Lettering.RowTitle.In(Palette.Good) : Lettering.Label.In(Palette.Slate);
        plate.Add(Kit.Icon(icon).At(30, -line, 56, 56, 0, 1), Kit.Line(text, style).Top(line + 2, 52, 100, 24));
    }

    void ShowComing() => plate.Add(Kit.Line(Keys.Coming_soon, Lettering.Label.In(Palette.Slate)).Top(line + 2, 52, 34, 150),
        Kit.Line("?/??", Lettering.Number.Sized(40), TextAlign.Right).Top(line + 2, 52, 330, 32));

    /// <summary>
    /// all can't be 0 here: a road without tracks has won == all and is shown as completed instead.
    /// </summary>
    void ShowProgress(string text, int done, int all)
    {
        var bar = Kit.Bar(Look.Green);
        (bar.value, bar.text) = ((float)done / all, $"{done}/{all}");
        plate.Add(Kit.Line(text, Lettering.Label.In(isNext ? Palette.Ink : Palette.Slate)).Top(line, 52, 34, 290),
            bar.Top(line + 2, 50, 214, 28));
    }

    /// <summary>
    /// Shares OnClick with the item itself, so button and island both lead to the shop.
    /// </summary>
    void ShowEarlyAccess() => plate.Add(Kit.Button(Keys.Early_access, OnClick, Look.Purple, "key").Top(line - 4, 84, 30, 30));

    /// <summary>In a wide window the title lies over the sea: the plate ends below it.</summary>
    public void SinkUnder(TitleRow? title)
    {
        var size = title?.SizeBelow(plate.rectTransform) ?? 1;
        // Called every frame, so the scale is written only on a change; otherwise it would
        // overwrite the pose.
        if (size != plateSize) plate.scale = plateSize = size;
    }

    /// <summary>Ends the route here: nothing lies beyond.</summary>
    public void EndRoute() => route.active = false;
}
