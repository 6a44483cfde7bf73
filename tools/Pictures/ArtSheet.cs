/*
 * Shows the game's sets of small pictures as labelled grids, one sample template for each set.
 * Each template only picks the names, a way to make a picture from a name, and the sizes; Fill
 * builds the backdrop and the grid from them. The label is the very name that the picture was made
 * from, so it can be copied into code.
 */
using Engine;
using Game;

/// <summary>All that the game has in small pictures: with their names, to choose from.</summary>
sealed class ArtSheet : Widget
{
    [Template("Samples/Icons")]
    void ShowIcons() => Fill(Icons.names.Where(name => name != "None"), name => Kit.Icon(name), 73, 56);

    [Template("Samples/RimmedIcons")]
    void ShowRimmed() => Fill(Icons.names.Where(name => name != "None"), name => Kit.Icon(name, rimmed: true), 73, 56);

    [Template("Samples/Badges")]
    void ShowBadges() => Fill(Enum.GetNames<GameCoreEngine.AchievementType>(), name => Kit.Icon(name), 196, 170);

    /// <summary>
    /// Faces have numbers and no names, so the number travels as text and is parsed again for the
    /// picture.
    /// </summary>
    [Template("Samples/Faces")]
    void ShowFaces() => Fill(Enumerable.Range(0, Portraits.count).Select(face => $"{face}"), face => Kit.Face(int.Parse(face)), 148, 138);

    [Template("Samples/Winners")]
    void ShowWinners() => Fill(
        ["JerseyYellow", "JerseyGreen", "ZelDot", "SolvaneWhite", "KarvelRed", "PellornGold", "NLD", "BEL", "COL", "GBR", "JPN", "default"],
        name => new Image(Winners.Get(name)) { preserveAspect = true }, 340, 250);

    [Template("Samples/MapThings")]
    void ShowThings() => Fill(MapProps.names, name => Kit.Icon(name), 180, 150);

    [Template("Samples/Flags")]
    void ShowFlags() => Fill(Flags.codes, code => Kit.Flag(code), 70, 60);

    void Fill(IEnumerable<string> names, Func<string, Widget> picture, float cell, float size)
    {
        var grid = new Box();
        // Pictures of 100 units or more get 28 more in height for the name: badges have cells of
        // 196 by 224, icons of 73 by 73.
        grid.Add(new Grid { cell = new(cell, cell + (size < 100 ? 0 : 28)), gap = new(4, 2) });
        foreach (var name in names)
            grid.Add(new Box().With(picture(name).Top(0, size), new Label(name, Lettering.Small.Sized(15)) { align = TextAlign.Center,
                wraps = false, autoSize = true, fontSizeMin = 7 }.Top(size, 20)));
        this.Fill().Add(Kit.Backdrop(new(new(0xFF8FC4FF), new(0xFFDDF0FF))), grid.Fill(12, 12, 12, 12));
    }
}
