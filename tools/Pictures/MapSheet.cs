/*
 * Draws one road with six stones and a stage popup over a landscape. Each template method only
 * picks the landscape and leaves the rest to Fill, so road, stones and popup are the same in all
 * five. Fill adds the map first, then the stones, then the popup, so that later pieces lie over
 * earlier ones.
 */
using Engine;
using Game;

/// <summary>A road map with its stones.</summary>
sealed class MapSheet : Widget
{
    [Template("Samples/Valley")]
    void ShowValley() => Fill(MapLandscape.Valley);

    [Template("Samples/Autumn")]
    void ShowAutumn() => Fill(MapLandscape.Autumn);

    [Template("Samples/Coast")]
    void ShowCoast() => Fill(MapLandscape.Coast);

    [Template("Samples/Mountain")]
    void ShowMountain() => Fill(MapLandscape.Mountain);

    [Template("Samples/City")]
    void ShowCity() => Fill(MapLandscape.City);

    void Fill(MapLandscape landscape)
    {
        var map = new RoadMap(landscape);
        // The road starts at y -100 and ends at 1960, beyond both edges of a picture 1920 high, so
        // that neither end shows.
        map.Lay(new(300, -100), new(600, 360), new(840, 650), new(560, 790), new(235, 950), new(470, 1150), new(800, 1230), new(930, 1420),
            new(800, 1520), new(560, 1490), new(330, 1590), new(170, 1740), new(420, 1960));
        this.Fill().Add(map.Fill());
        // Positions are picked by hand to suit the road above and don't follow it if its points
        // change: the stone at (235, 890) belongs to the point (235, 950). They run from the
        // highest y to the lowest, so a stone further down is added later.
        foreach (var (x, y, state, icon, reward) in new (float, float, StoneState, string?, string)[]
        {
            (906, 1450, StoneState.Locked, "lock", "15"), (590, 1446, StoneState.Sponsored, "skillDomestique", "<sprite name=gold>+400"),
            (820, 1164, StoneState.Super, "trophy", "12 / 20"), (486, 1094, StoneState.InProgress, null, "<sprite name=gem>+10"),
            (235, 890, StoneState.Ready, "podium", "Stage 12"), (560, 724, StoneState.Completed, "bike", "<sprite name=gold>+140"),
        })
        {
            var stone = new TrackStone();
            Add(stone.At(x, y, 0, 0, 0, 0));
            stone.Show(state, icon, "13", reward);
            // With the pivot at the middle of the lower edge, x and y name the foot of the stone,
            // whatever its size.
            stone.rectTransform.pivot = new(0.5f, 0);
            (stone.sponsorText.text, stone.sponsorText.active) = ("Aunt Olga's Jam", state == StoneState.Sponsored);
        }
        var popup = Kit.Panel("Stage 12 · Goat Pass");
        popup.ShowNumber("power", "Rivals").text = "1,240";
        var buttons = new Box();
        buttons.Add(new Row { gap = 18, stretch = true }, Kit.Button("5×", null, Look.Purple, icon: "simulate").Flexible(1),
            Kit.Button("Simulate", null, Look.Yellow, icon: "simulate").Flexible(1.9f),
            Kit.Button("Play", null, Look.Green, "energy", "6").Flexible(2.2f));
        popup.body.Add(Kit.Inset().Top(4, 96)
            .With(Kit.Line("<size=28><color=#52637F>Per win</color></size> <sprite name=gold> 850 <sprite name=experience> 12",
                Lettering.Body).Fill(left: 20)), buttons.Bottom(0, 126));
        Add(popup.Bottom(40, 380, left: 28, right: 28));
    }
}
