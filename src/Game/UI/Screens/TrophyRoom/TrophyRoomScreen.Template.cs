/*
 * Builds the shelves of the trophy room: cups in rows of three, and medals grouped by type with
 * their count. ConstructTrophies and ConstructMedals each add a titled part to the content, and
 * Shelf spreads the entries over a board. In a wide window everything is larger, and FillRoom may
 * put a picture under the shorter column. Sizes are fixed when the widgets are made, so a change
 * of width has to build them anew through ShowAll.
 */
namespace Game;

partial class TrophyRoomScreen
{
    const int TrophiesInRow = 3, MedalsInRow = 5, MedalsInWideRow = 4;

    const float Gap = 26, LargeInWide = 1.45f;

    RectTransform content;
    Spread page;
    Widget loadingAnimation;
    /// <summary>Of cups and medals: a wide window has room for large ones.</summary>
    float size = 1;

    [Template("Screens/TrophyRoomScreen")]
    void Build()
    {
        page = AddPage(ScreenType.TrophyRoom, Kit.ColumnList(out content, gap: Gap));
        page.placed += isWide =>
        {
            size = isWide ? LargeInWide : 1;
            // While the spinner is active there is nothing to lay out again; only the size is kept
            // for later.
            if (!loadingAnimation.active) ShowAll();
        };
        Add(loadingAnimation = Kit.Spinner().At(0, 0, 150, 150));
    }

    /// <summary>Puts a large picture below the shorter one of two columns, where a few things leave half of it free.</summary>
    void FillRoom()
    {
        const float Least = 480;
        var parts = content.sceneObject.children;
        // Empty content has no column to fill, and with more than two parts there is no single
        // shorter one. The picture itself becomes a child of content, so this must run only once
        // after each rebuild.
        if (!page.isWide || parts.Count is 0 or > 2) return;
        // A single part leaves the right column empty, hence height 0 and column 1. For two, the
        // tuples compare by height first: 900 and 400 give (400, 1), the right one; equal heights
        // give the left.
        var (shorter, column) = parts.Count == 1 ? (0, 1)
            : parts.Select(static (part, i) => (part.rectTransform!.preferredHeight, i)).Min();
        // What is left of the page's height below the shorter column, after the top, the bottom
        // panel and fixed margins.
        var room = page.rectTransform.size.Y - Spread.Top - 136 - BottomPanel.Height - 60 - shorter;
        if (room <= Least) return;
        // The picture's light lies behind the shelves.
        var figure = new Figure(Icons.GetRimmed("podium")).Top(shorter + 2 * Gap, room).Across(column / 2f, (column + 1) / 2f).Free();
        // Spans half the width: column 1 reaches from 0.5 to 1.
        content.Add(figure);
        figure.sceneObject.siblingIndex = 0;
    }

    void ConstructTrophies(List<TrophyDef> trophies, string title, string icon)
    {
        // Leaves out the title as well, so that no heading stands over nothing.
        if (trophies.Count == 0) return;
        var part = AddPart(title, icon);
        // Seven cups make shelves of 3, 3 and 1. A shelf is 320 high, or 88 + 232 * 1.45 = 424.4
        // in a wide window.
        foreach (var some in trophies.Chunk(TrophiesInRow)) part.Add(Shelf(some.Select(Entry), TrophiesInRow, 88 + 232 * size, 88));
    }

    void ConstructMedals()
    {
        // One entry for each type, in the order of the enum's values; medals of undefined type are
        // left out before grouping.
        var groups = Player.instance.medals.Where(static medal => medal.medalType != MedalType.Undefined)
            .GroupBy(static medal => medal.medalType).OrderBy(static group => group.Key).ToList();
        if (groups.Count == 0) return;
        var part = AddPart(Keys.Trophies_category_medal, "medalGold");
        // Beside the cups they stand on the same shelves.
        var (inRow, height, edge) = page.isWide ? (MedalsInWideRow, 88 + 232 * size, 88) : (MedalsInRow, 36 + 164 * size, 36);
        // Twelve types fill 5, 5 and 2 places, or three shelves of 4 in a wide window.
        foreach (var some in groups.Chunk(inRow))
            part.Add(Shelf(some.Select(group => Entry(group.Key, group.Count())), inRow, height, edge));
    }

    Box AddPart(string title, string icon)
    {
        var part = new Box { name = title }.With(new Column { gap = Gap, stretch = true }, new SizeFitter(),
            new Box { name = "Title" }.Sized(0, 72).With(Kit.Section(title, icon).At(-28, 0, 0, 72, 0)));
        content.Add(part);
        return part;
    }

    /// <summary>Things stand on it from the left; the names are on its edge.</summary>
    Widget Shelf(IEnumerable<Widget> entries, int capacity, float height, float edge)
    {
        var beyond = page.isWide ? 0 : -8;
        var shelf = new Box { name = "Shelf" }.Sized(0, height)
            .With(new Image(Skins.Shelf) { name = "Board", takesTouches = false }.Bottom(0, edge, beyond, beyond));
        var index = 0;
        foreach (var entry in entries)
        {
            // The share comes from the capacity and not from the number of entries, so a lone cup
            // keeps the left third. The second of three reaches from 1/3 to 2/3; without the cast,
            // whole-number division would give 0 for each left edge.
            var at = entry.Fill().rectTransform;
            (at.anchorMin, at.anchorMax) = (new((float)index / capacity, 0), new((index + 1f) / capacity, 1));
            index++;
            shelf.Add(entry);
        }
        return shelf;
    }

    /// <summary>
    /// A trophy without an image, or with one that has no icon, gets the common cup.
    /// </summary>
    Widget Entry(TrophyDef trophy, int place)
    {
        // The light goes from cup to cup, not over all at once.
        var icon = Icons.Exists(trophy.image ?? "") ? trophy.image! : "trophy";
        // The place counts within one shelf, because Select passes the index in its chunk: the
        // intervals are 5, 5.6 and 6.2, and start again on the next shelf.
        var cup = Kit.Gleaming(Kit.Icon(icon, rimmed: true), every: 5 + 0.6f * place);
        var name = Kit.Text(TrackHelper.TranslateLabel(trophy.name), Lettering.Label.Sized(26), TextAlign.Center);
        // Pressing shrinks only the cup, down to 95 %, while the name keeps its size.
        return new Button(() => OnClickTrophy(trophy)) { name = trophy.name, pose = t => cup.scale = 1 - 0.05f * t, targetGraphic = cup }
            .With(
                cup.At(0, 78, 220 * size, 220 * size, 0.5f, 0), name.Bottom(12, 66, 14, 14));
    }

    Widget Entry(MedalType type, int count)
    {
        var medal = Kit.Medal($"{type}", count);
        var button =
            new Button(() => OnClickMedal(type)) { name = $"{type}", pose = t => medal.scale = 1 - 0.05f * t, targetGraphic = medal };
        // The name needs a strip of 66, which fits on the wide shelf's edge of 88 but not on the
        // narrow one's 36, so there the medal stands alone.
        return page.isWide
            ? button.With(medal.At(0, 84, 190 * size, 190 * size, 0.5f, 0),
                Kit.Text(MedalsManager.TypeToDescription(type), Lettering.Label.Sized(26), TextAlign.Center).Bottom(12, 66, 14, 14))
            : button.With(medal.At(0, 30, 150 * size, 150 * size, 0.5f, 0));
    }

    /// <summary>
    /// Added to the screen itself and not to content, so clearing the shelves wouldn't remove it.
    /// </summary>
    void ShowEmpty() => Add(new Spread().With(Kit.Empty("trophy", Keys.Trophy_room_empty, Kit.Button(Keys.Race, RoadmapScreen.Open))
        .Fill(top: 290, bottom: BottomPanel.Height)));
}
