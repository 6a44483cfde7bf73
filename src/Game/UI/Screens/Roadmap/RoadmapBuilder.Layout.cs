using SkiaSharp;

namespace Game;

partial class RoadmapBuilder
{
    const int SignHeight = 160;

    QuestGiverDef? visibleGiver => QuestGiverBuilder.IsQuestGiverAvailable() ? roadmap.questGiverDef : null;

    /// <summary>Where the last stone stands if all are won and another one will come.</summary>
    TrackLayout? lastWon =>
        roadmap is { nextTrackAt: not null, sprintTracks: [.., { isCompleted: true, layout: { } last }] } ? last : null;

    void SetHeader()
    {
        header.title = roadmap.label;
        header.band.icon = Icons.GetRimmed(Icons.Exists(roadmap.roadmap_header_img) ? roadmap.roadmap_header_img : "road");
        completedTracksText.text = $"{roadmap.sprintTracks.Count(static track => track.isCompleted)} / {roadmap.sprintTracks.Count}";
        timerUI.active = roadmap.isEvent;
        if (roadmap.end_time is { } end)
            timerUI.CountdownToTargetTime(end, TimeFormat.StringShort, () => timerUI.SetCustomText(Keys.Ended, run: false));
    }

    /// <summary>Room for everything that will be shown, with the road's start at the lower edge.</summary>
    void SetContainerSize()
    {
        SKRect? all = null;
        void Include(int x, int y, int width, int height)
        {
            var box = SKRect.Create(x - width / 2f, y - height / 2f, width, height);
            all = all is { } before ? SKRect.Union(before, box) : box;
        }
        foreach (var track in roadmap.allTracks.Where(TrackButtonUI.ShouldBeVisible))
        {
            var size = TrackButtonUI.SizeOf(track);
            Include(track.layout!.x, track.layout.y, (int)size.X, (int)size.Y);
        }
        foreach (var text in roadmap.decorators ?? [])
            if (!text.foreground && IsDecoratorVisible(text, roadmap)) Include(text.x, text.y, text.width, text.height);
        foreach (var place in (roadmap.commercialPlaces ?? []).Concat(roadmap.bonusMinigameCommercialPlaces ?? []))
            if (CommercialBuilder.IsPlaceVisible(place, roadmap)) Include(place.x, place.y, place.width, place.height);
        if (visibleGiver is { } giver) Include(giver.x, giver.y, giver.width, giver.height);
        if (lastWon != null) Include(lastWon.x, SignAbove(lastWon.y), 0, SignHeight);

        var bounds = all ?? default;
        var width = bounds.Width + containerPadding.left + containerPadding.right;
        // A map that is only a little wider than the screen is moved, not scrolled.
        scrollRect.horizontal = width > Screen.Width * 1.1f;
        // An event has buttons of its own at the left.
        offset = new(-bounds.MidX + (roadmap.isEvent ? RoomForButtons : 0), -bounds.Top + containerPadding.bottom);
        var height = bounds.Height + containerPadding.top + containerPadding.bottom;
        scrollRect.content.sizeDelta = new(Math.Max(width, Screen.Width), height);
    }

    /// <summary>The country that the races of this road are ridden in.</summary>
    void LoadBackground()
    {
        country =
            new(MapLandscape.Of(string.IsNullOrEmpty(roadmap.background) ? backgroundDefault : roadmap.background)) { name = "Country" };
        scrollRect.content.sceneObject.Add(country.Fill(top: -Beyond, bottom: -Beyond));
        country.sceneObject.SetAsFirstSibling();
    }

    /// <summary>Lets the road wind from one side of its room to the other, and the country go on to the edges of a wide window.</summary>
    public void Stretch(float room, float left, float right)
    {
        const float PathWidth = 640, StoneRoom = 470, Most = 2.2f;
        (winding, seen) = (Math.Clamp((room - StoneRoom) / PathWidth, 1, Most), (left, right));
        if (roadmap != null) Wind();
    }

    /// <summary>Puts everything where it belongs across the road's width.</summary>
    void Wind()
    {
        foreach (var (thing, x) in places)
            thing.rectTransform.anchoredPosition = thing.rectTransform.anchoredPosition with { X = Across(x) };
        foreach (var lay in links) lay();
        var middle = new Vector2(scrollRect.content.sizeDelta.X / 2, Beyond - StoneFoot);
        // Where the road winds further, more grows beside it, but not behind what is to be read.
        Vector2[] taken = winding == 1 ? [] : [.. places.Where(static place => place.thing is not TrackButtonSimple)
            .Select(place => middle + place.thing.rectTransform.anchoredPosition)];
        country.Lay(roadmap.skinType == Roadmap.SkinType.Default ? StopsOfRoad(middle) : [], taken, seen);
    }

    Vector2[] StopsOfRoad(Vector2 middle)
    {
        Vector2[] stones = [.. roadmap.sprintTracks.Select(track => middle + PlaceOf(track))];
        if (stones.Length == 0) return [];
        // From where the player comes, in a bend before the first stone.
        var first = stones[0];
        var side = first.X > middle.X ? -1 : 1;
        return [new(first.X + side * 330, -120), new(first.X + side * 330, Beyond - 120),
            new(first.X + side * 250, Beyond + offset.Y * 0.4f), .. stones];
    }

    /// <summary>Where a thing stands on the winding road, from the middle of the map. An event's own buttons keep their room.</summary>
    float Across(float x)
    {
        var middle = roadmap.isEvent ? RoomForButtons : 0;
        return middle + (x - middle) * winding;
    }

    Vector2 PlaceOf(Track track) => new(Across(offset.X + track.layout!.x), offset.Y + track.layout.y);

    void BuildDecorators()
    {
        foreach (var decorator in roadmap.decorators ?? [])
            if (IsDecoratorVisible(decorator, roadmap) && MakeDecorator(decorator) is { } made)
            {
                (decorator.foreground ? contentForegroundDecorators : contentGeneral)
                    .Add(AtPlace(made, decorator.x, decorator.y, decorator.width, decorator.height));
                made.angle = decorator.rotation;
                Place(made);
            }
    }

    /// <summary>Words are painted beside the road, as fans do.</summary>
    static Widget? MakeDecorator(RoadmapDecorator decorator)
    {
        var image = string.IsNullOrEmpty(decorator.image) ? decorator.image_address : decorator.image;
        if (string.IsNullOrEmpty(image))
        {
            if (string.IsNullOrEmpty(decorator.text)) return null;
            var color = SKColor.TryParse(decorator.color_font, out var wanted) ? wanted : Palette.White;
            return Painted(decorator.text.TryTranslate(), color);
        }
        if (!Icons.Exists(image)) return null;
        var picture = Kit.Icon(image);
        if (decorator.flip) picture.rectTransform.localScale = new(-1, 1, 1);
        return picture;
    }

    static Label Painted(LocalText words, SKColor color) =>
        Kit.Text(words, Lettering.Heading.Sized(40).Outlined(Palette.Ink.Fade(0.55f)) with { color = color }, TextAlign.Center);

    /// <summary>Draws the lines from each track to the one before it.</summary>
    void DrawLines()
    {
        foreach (var track in roadmap.sprintTracks)
        {
            if (track.parent?.layout == null || track.layout!.hide_connection) continue;
            var line = new Image(Skins.Round) { name = "Line", color = Palette.White, takesTouches = false };
            contentGeneral.Add(AtPlace(line, track.layout.x, track.layout.y, 0, 16));
            line.rectTransform.pivot = new(0, 0.5f);
            links.Add(() =>
            {
                var way = PlaceOf(track.parent) - PlaceOf(track);
                line.rectTransform.sizeDelta = new(way.Length(), 16);
                line.angle = Degrees(way);
            });
        }
    }

    void BuildSprintTracks()
    {
        foreach (var track in roadmap.sprintTracks.Where(TrackButtonUI.ShouldBeVisible))
        {
            var button = new TrackButtonSimple { name = $"TrackButton{track.id_track}" };
            button.Init(track);
            trackButtons.Add(button);
            Add(button, track);
        }
    }

    void BuildSuperTracks()
    {
        foreach (var track in roadmap.superTracks.Where(TrackButtonUI.ShouldBeVisible))
        {
            var button = new TrackButtonSuper { name = $"SupertrackButton{track.id_track}" };
            button.Init(track, TrackButtonSuper.ShouldHaveArrow(track) ? SetArrowToSuperTrack(track) : null);
            superTrackButtons.Add(button);
            Add(button, track);
        }
    }

    /// <summary>Tells whoever has won all tracks of a road that grows by the day when the next one opens.</summary>
    void AnnounceNextTrack()
    {
        if (roadmap.nextTrackAt is not { } next || lastWon is not { } last) return;
        var timer = Kit.Timer();
        timer.CountdownToTargetTime(next, TimeFormat.StringShort);
        var sign = new Box { name = "Road works" }
            .With(Painted(Keys.Decorator_more_tracks_coming_soon, Palette.White).Top(0, 100), timer.At(0, 0, 0, 50, 0.5f, 0));
        contentGeneral.Add(AtPlace(sign, last.x, SignAbove(last.y), 420, SignHeight));
    }

    /// <summary>Above the last stone, or above who stands there with a quest, as on an event's first day.</summary>
    int SignAbove(int stone)
    {
        const int Above = 200, Gap = 40;
        return visibleGiver is { } giver && Math.Abs(giver.y - stone - Above) < (giver.height + SignHeight) / 2
            ? giver.y + (giver.height + SignHeight) / 2 + Gap : stone + Above;
    }

    void Add(TrackButton button, Track track)
    {
        var size = button.rectTransform.sizeDelta;
        contentGeneral.Add(AtPlace(button, track.layout!.x, track.layout.y, size.X, size.Y));
        things.Add(button);
        button.clicked += clicked;
        button.doubleClicked += doubleClicked;
        button.pointerDragged += dragged;
        button.pointerDragged += PassDragEventToScroller;
    }

    /// <summary>An arrow straight up, down or sideways, from the edge of one stone to that of the other.</summary>
    Widget? SetArrowToSuperTrack(SuperTrack track)
    {
        if (track.required_track_id is not { } id
            || roadmap.sprintTracks.Find(sprint => sprint.id_track == id) is not { layout: { } from } required)
            return null;
        var arrow = new Image(Skins.PathArrow) { name = $"Arrow{id}->{track.id_track}", takesTouches = false };
        contentGeneral.Add(AtPlace(arrow, from.x, from.y, 0, 46));
        arrow.rectTransform.pivot = new(0, 0.5f);
        links.Add(Lay);
        return arrow;

        void Lay()
        {
            var way = PlaceOf(track) - PlaceOf(required);
            var quarter = (int)MathF.Round((Degrees(way) + 45 + 360) % 360) / 90;
            var isUpright = quarter % 2 != 0;
            var direction = quarter switch { 1 => Vector2.UnitY, 2 => -Vector2.UnitX, 3 => -Vector2.UnitY, _ => Vector2.UnitX };
            var (start, end) = (TrackButtonUI.SizeOf(required), TrackButtonUI.SizeOf(track));
            var begin = arrowMargin + (isUpright ? start.Y : start.X) / 2;
            var length = MathF.Abs(isUpright ? way.Y : way.X) - begin - (isUpright ? end.Y : end.X) / 2 - arrowMargin;
            arrow.rectTransform.anchoredPosition = PlaceOf(required) + direction * begin;
            arrow.rectTransform.sizeDelta = new(Math.Max(length, 30), 46);
            arrow.angle = quarter * 90;
        }
    }

    /// <summary>The angle of a way, to the left from the x axis.</summary>
    static float Degrees(Vector2 way) => way.LengthSquared() < 1e-7f ? 0 : MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;

    /// <summary>Places a thing by its middle, in the layout's coordinates.</summary>
    T AtPlace<T>(T thing, int x, int y, float width, float height) where T : Widget => AtPlace(thing, offset, x, y, width, height);

    internal static T AtPlace<T>(T thing, Vector2 offset, int x, int y, float width, float height) where T : Widget
    {
        thing.At(0, 0, width, height, 0.5f, 0);
        thing.rectTransform.pivot = new(0.5f, 0.5f);
        thing.rectTransform.anchoredPosition = offset + new Vector2(x, y);
        return thing;
    }
}
