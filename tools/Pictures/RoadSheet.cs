/*
 * Draws roads straight from the content, with no player, login or server. Fill lays the landscape
 * and its path first, then adds a stone for each track and a board for each billboard, text and
 * quest giver. Put and Board shift the content's coordinates by the same Middle and Foot, so that
 * all of it fits together.
 */
using System.Numerics;
using Backend;
using Engine;
using Game;
using GameCoreEngine;

/// <summary>The roads of the content with all that stands on them, to see whether they look good. Use --height 3600.</summary>
sealed class RoadSheet : Widget
{
    const float Middle = 540, Foot = 220;
    static readonly GameContent content = new();

    [Template("Samples/Road 1")]
    void ShowFirst() => Fill(content.roadmaps[0]);

    [Template("Samples/Road 2")]
    void ShowSecond() => Fill(content.roadmaps[1]);

    /// <summary>
    /// Takes the first road with an end time; the content must have one at this moment.
    /// </summary>
    [Template("Samples/Event")]
    void ShowEvent() => Fill(content.Roadmaps(DateTime.UtcNow).Find(road => road.endTime != null)!);

    void Fill(RoadmapDef road)
    {
        var map = new RoadMap(MapLandscape.Of(road.background));
        // The path begins at a fixed point and passes 40 below each stone's y. A track at 100, 300
        // has its stone at 640, 520 and its path point at 640, 480. Super tracks are not on the
        // path.
        map.Lay([new(60, -100), .. road.sprint_tracks.Select(track => new Vector2(Middle + track.layout!.x, Foot + track.layout.y - 40))]);
        this.Fill().Add(map.Fill());
        foreach (var track in road.sprint_tracks) Put(track, track.first_reward, StoneState.InProgress);
        foreach (var track in road.super_tracks!) Put(track, null, StoneState.Super);
        foreach (var place in (road.commercial_places ?? []).Concat(road.bonus_minigame_commercial_places ?? []))
            Board("Billboard", place.x, place.y, place.width, place.height);
        foreach (var text in road.decorators ?? []) Board(text.text!, text.x, text.y, text.width, text.height);
        if (road.quest_giver is { } giver) Board("Quests", giver.x, giver.y, giver.width, giver.height);
    }

    /// <summary>
    /// The stone has no size of its own here, and its pivot in the middle centres it on the point.
    /// Without a reward it shows the label; a reward list must hold at least one entry, and only
    /// the first is shown.
    /// </summary>
    void Put(TrackDef track, List<Resource>? reward, StoneState state)
    {
        var layout = track.layout!;
        var stone = new TrackStone();
        Add(stone.At(Middle + layout.x, Foot + layout.y, 0, 0, 0, 0));
        stone.rectTransform.pivot = new(0.5f, 0.5f);
        stone.Show(state, layout.image, track.label.Split(' ')[0], reward == null ? track.label
            : $"<sprite name={reward[0].type}>+{reward[0].amount}");
    }

    /// <summary>
    /// The content gives the centre, At wants the corner. The halves are whole numbers: at x 0 a
    /// width of 301 begins at 540 - 150 = 390.
    /// </summary>
    void Board(string text, int x, int y, int width, int height) =>
        Add(Kit.Inset().At(Middle + x - width / 2, Foot + y - height / 2, width, height, 0, 0)
            .With(Kit.Line(text, Lettering.Label).Fill()));
}
