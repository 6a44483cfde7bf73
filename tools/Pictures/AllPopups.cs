/*
 * Walks through popup examples and judges the texts on show by their laid-out letters. Examples
 * gives each popup's key with the arguments to try, the waiting flags tell whether a server answer
 * is still due, and Close clears the popups away. Faults and AllFaults share one check, over
 * popups only or over everything. It compares boxes that Lines and InCanvas bring into common
 * canvas units, so labels from different parents can be held against each other.
 */
using System.Numerics;
using Engine;
using Game;
using SkiaSharp;

/// <summary>Popups in one game, one after the other, and what is wrong with their texts: too small, cut, or over each other.</summary>
static class AllPopups
{
    /// <summary>
    /// The first is in real pixels, the second in canvas units: boxes may share up to 3 in either
    /// direction before they count as lying over each other.
    /// </summary>
    const float LeastPixels = 10.95f, Shared = 3;

    /// <summary>What is seen besides the first example, by the names of what its Show takes.</summary>
    static readonly (string popup, string with)[] more =
    [
        ("CampSeasonPassPopup", "unclaimedReward=1"), ("CampSeasonPassPopup", "showSeasonPassSumary=1"), ("UserDetailPopup", "userId=self"),
        ("CampOfferPopup", "trade=1"), ("CampOfferPopup", "trade=2"), ("CampOfferPopup", "trade=3"), ("DailyRewardPopup", "reward=2"),
        ("SuperTrackPopup", "reward=4"), ("AchievementPopup", "reward=3"), ("AchievementPopup", "reward=-1"),
        ("LeagueInfoPopup", "leagueRank=4"), ("LegalPopup", "link=pp"),
        ("Dialog", "firstButtonText=OK"), ("TradeOfferInfoPopup", "trade=1"), ("TradeOfferInfoPopup", "trade=2"),
        ("TradeOfferInfoPopup", "trade=9"), ("EventLeaderboardPopup", "roadmap=event"),
    ];

    public static IEnumerable<(string name, Dictionary<string, string> with)> Examples(IEnumerable<string> keys)
    {
        // A technology has to be pressed for this one: "screen techtree-chain+104" does so.
        foreach (var key in keys.Where(static key => key != "Popups/UpgradeTechDialog"))
        {
            // First without arguments, then once for each fitting pair: a key ending in
            // "/DailyRewardPopup" comes twice, the second time with reward=2. The slash in the
            // comparison keeps "Dialog" from fitting a key that merely ends in that word.
            yield return (key, []);
            foreach (var (_, with) in more.Where(each => key.EndsWith($"/{each.popup}", StringComparison.Ordinal)))
                yield return (key, new() { [with.Split('=')[0]] = with.Split('=')[1] });
        }
    }

    /// <summary>A popup waits for the server: a wheel turns in it.</summary>
    public static bool isWaiting => Shown().SelectMany(static root => root.FindAll<AbstractPopup>())
        .Any(static popup => IsWaiting(popup.sceneObject));

    /// <summary>A popup or the screen waits for the server.</summary>
    public static bool isAnyWaiting => Shown().Any(IsWaiting);

    /// <summary>
    /// Goes by the picture's name alone: renaming "wheel" in a layout would make everything look
    /// finished.
    /// </summary>
    static bool IsWaiting(SceneObject part) => part.FindAll<Image>().Exists(static picture => picture.name == "wheel");

    public static void Close()
    {
        // Listed before anything is released, since releasing changes the tree being walked.
        // Exists is asked again because a popup may have gone with one released before it.
        foreach (var popup in Shown().SelectMany(static root => root.FindAll<AbstractPopup>(inactive: true)).ToList())
            if (popup.Exists()) Address.ReleaseInstance(popup);
    }

    public static IEnumerable<string> Faults() =>
        Faults(Shown().SelectMany(static root => root.FindAll<AbstractPopup>()).Select(static popup => popup.sceneObject));

    /// <summary>Of all that is to be seen.</summary>
    public static IEnumerable<string> AllFaults() => Faults(Shown());

    static IEnumerable<string> Faults(IEnumerable<SceneObject> among)
    {
        // A label inside nested popups is found more than once; without Distinct it would be
        // reported as lying over itself.
        var labels = among.SelectMany(static part => part.FindAll<Label>())
            .Where(static label => label.text.Length > 0 && Eyes.IsVisible(label)).Distinct().ToList();
        // The canvas has its origin in the middle: 1080 pixels at a scale of 1.5 reach from -360
        // to 360.
        var window = SKRect.Create(-Screen.pixels.X / 2 / Screen.scale, -Screen.size.Y / 2, Screen.pixels.X / Screen.scale, Screen.size.Y);
        foreach (var label in labels)
        {
            // Sizes of one pixel or less are passed over, as with something shrunk almost to
            // nothing.
            if (PixelsOf(label) is > 1 and < LeastPixels and var size) yield return $"{size:0.#} px: {label.text}";
            if (IsCut(label)) yield return $"cut: {label.text}";
            if (Seen(label) is { IsEmpty: false } own && !window.Contains(own)) yield return $"beyond the window: {label.text}";
        }
        // j stays below i, so each pair is compared once and no label with itself.
        for (var i = 0; i < labels.Count; i++)
            for (var j = 0; j < i; j++)
                if (Lines(labels[i]).Any(one => Lines(labels[j]).Any(other => Overlap(one, other))))
                    yield return $"over each other: {labels[j].text} | {labels[i].text}";
    }

    /// <summary>Ends with "…", or runs over its box at the side.</summary>
    static bool IsCut(Label label)
    {
        // A line below 0 marks a letter that found no place; left-out blanks don't count as a cut.
        foreach (ref readonly var letter in label.laidOut.characters)
            if (letter.line < 0 && !char.IsWhiteSpace(letter.letter)) return true;
        return label.laidOut.bounds.Width > label.laidOut.width + 1;
    }

    static bool Overlap(SKRect one, SKRect other) =>
        SKRect.Intersect(one, other) is var both && both.Width > Shared && both.Height > Shared;

    static float PixelsOf(Label label)
    {
        // The smallest visible letter or digit decides. If there is none, the start value stays
        // and lies far above the limit.
        var (place, smallest) = (label.rectTransform.toCanvas, float.MaxValue);
        foreach (ref readonly var letter in label.laidOut.characters)
            if (char.IsLetterOrDigit(letter.letter) && letter.isVisible) smallest = Math.Min(smallest, letter.size);
        // The length of the transformed x axis is the scale even when the label is turned. Letters
        // of 20 on a canvas scale of 0.5 and a screen scale of 1.2 make 12 pixels.
        return smallest * new Vector2(place.M11, place.M12).Length() * Screen.scale;
    }

    /// <summary>
    /// Starts from the first line itself, because a union with the empty box would pull in the
    /// point 0,0. Without visible lines it stays empty, and the window check is skipped.
    /// </summary>
    static SKRect Seen(Label label) =>
        Lines(label).Aggregate(SKRect.Empty, static (all, line) => all.IsEmpty ? line : SKRect.Union(all, line));

    /// <summary>
    /// The lines of a text from the capitals' upper edge down to the line, in canvas units of the
    /// scene; as far as the lists around it show them.
    /// </summary>
    static List<SKRect> Lines(Label label)
    {
        Dictionary<int, SKRect> lines = [];
        foreach (ref readonly var letter in label.laidOut.characters)
        {
            if (!letter.isVisible) continue;
            var box = new SKRect(letter.x, letter.baseline - 0.7f * letter.size, letter.x + letter.width, letter.baseline);
            lines[letter.line] = lines.TryGetValue(letter.line, out var known) ? SKRect.Union(known, box) : box;
        }
        var (min, size) = label.rectTransform.rect;
        // Letters are measured downwards from the top, the canvas upwards, so the box is turned
        // over. With min.Y -50, height 100 and no margin, a box from 16 to 30 becomes 20 to 34,
        // and Top then holds the lower edge.
        var seen = lines.Values.Select(box => InCanvas(label.rectTransform, new(min.X + label.margin.left + box.Left,
            min.Y + size.Y - label.margin.top - box.Bottom,
            min.X + label.margin.left + box.Right, min.Y + size.Y - label.margin.top - box.Top))).ToList();
        // Goes up through all parents, so a list inside another list cuts the lines twice.
        for (var at = label.sceneObject.parent; at != null; at = at.parent)
            if (at.Get<ScrollView>() is { } list)
            {
                var ((corner, room), closed) = (list.rectTransform.rect, list.mask.insets);
                // Top is the lower edge here as well, so raising it to the upper edge of "Own"
                // takes away the part that line covers.
                var around = InCanvas(list.rectTransform, new(corner.X + closed.left, corner.Y + closed.bottom,
                    corner.X + room.X - closed.right, corner.Y + room.Y - closed.top));
                // The player's own line lies over the end of a long list.
                if (list.sceneObject.parent?.children.FirstOrDefault(
                    static part => part is { name: "Own", active: true })?.Get<Widget>() is { } own)
                    around.Top = Math.Max(around.Top, own.rectTransform.corners.upperLeft.Y);
                // Lines scrolled out of the list drop out, so they count neither as overlapping
                // nor as beyond the window.
                seen = [.. seen.Select(line => SKRect.Intersect(line, around)).Where(static line => !line.IsEmpty)];
            }
        return seen;
    }

    static SKRect InCanvas(RectTransform at, SKRect box)
    {
        var (place, one, other) = (at.toCanvas, new Vector2(box.Left, box.Top), new Vector2(box.Right, box.Bottom));
        (one, other) = (Vector2.Transform(one, place), Vector2.Transform(other, place));
        // Sorts the corners again, because a mirroring transform would swap them and leave a box
        // with negative width or height.
        return new(Math.Min(one.X, other.X), Math.Min(one.Y, other.Y), Math.Max(one.X, other.X), Math.Max(one.Y, other.Y));
    }

    static IEnumerable<SceneObject> Shown() => Scenes.active.roots.Concat(Scenes.persistent.roots);
}
