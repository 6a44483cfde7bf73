/*
 * Builds two sample pages of lists: one with a card for each state that it can show, one with rows
 * of people, clubs and trucks. Kit.List hands back the list through an out variable while the page
 * is being put together, and the entries are added to it afterwards. Their order in the list is
 * the order of the calls. Local functions make a card, add it and return it, so that the caller
 * can set its state.
 */
using Engine;
using Game;

/// <summary>Cards in every state, and the rows of lists.</summary>
sealed class CardSheet : Widget
{
    [Template("Samples/Cards")]
    void States()
    {
        var summary = Kit.Summary("podium", "Task: Win races");
        (summary.bar.value, summary.bar.text) = (0.94f, "202 / 215");
        (summary.timer.text, summary.timer.active) = ("12d 4h", true);
        this.Fill().Add(Kit.Backdrop(Hue.Race), Kit.TitleRow("Cards", "seasonPass", Nothing,
            Kit.TitleButtons(Kit.IconButton("info", Nothing), Kit.IconButton("trophy", Nothing))),
            summary, Kit.List(out var cards, gap: 14).Fill(top: 452));

        Next("gift", "Ready", "+2 tech points").ShowReady(Nothing);
        var running = Next("tierUpgrader", "Running", "Tier 6");
        running.ShowRunning(Nothing, "90");
        // A written time stands in for a countdown, so the picture doesn't depend on the clock.
        running.timer.text = "1d 4h";
        Next("shard", "Open", "+1 power, at once").ShowOpen("Train", Nothing, "gold", "1,250");
        Next("skillTrainer", "Own or next", "").ShowNext(Kit.Number("4,870 <sprite name=power>", TextAlign.Right));
        Next("techTree", "Locked", "").ShowLocked("Player level 34");
        Next("skillGolddigger", "Unpaid", "+10 gold").ShowUnpaid(Kit.Button("Tour", Nothing, Look.Purple, icon: "lock"));
        Next("merge", "Done", "Merge 250 items").ShowDone(Kit.Caption("Claimed", TextAlign.Right));

        // Returns the card before it has any state; each call above follows up with one of the
        // Show methods.
        StateCard Next(string icon, string title, string caption)
        {
            var card = Kit.StateCard(icon, title, caption);
            cards.sceneObject.Add(card);
            return card;
        }
    }

    [Template("Samples/Rows")]
    void Rows()
    {
        // The tops follow from the heights: the first band ends at 432 + 150 = 582 and the next
        // starts at 590, which ends at 766, just above the list at 770.
        this.Fill().Add(Kit.Backdrop(Hue.Club), Kit.TitleRow("Rows", "podium", Nothing),
            Kit.Summary(("5 / 7", "Open groups"), ("21 / 26", "Open techs"), ("64 / 158", "Upgrades")),
            Kit.NumberBand("power", "2,840", "Team power").Top(432, 150),
            Kit.NumberBand("power", "803", right: Kit.IconButton("info", Nothing).Sized(80, 84)).Top(590, 176),
            Kit.List(out var rows, gap: 8).Fill(top: 770));
        // The second person is marked as the player's own. The third, at place 1204, has no role
        // and no points, to show a row with a long number and empty fields.
        foreach (var (place, name, country, role) in new[] { (1, "GearGina", "NLD", "Leader"), (2, "Penny Pedal", "BEL", "Assistant"),
            (1204, "Wheelie Nelson", "GBR", "") })
        {
            var row = new PersonRow();
            row.Show(place, name, country, role, "4,215 <sprite name=power>", own: place == 2,
                upper: place < 3 ? "268 <sprite name=clubPoint>" : "", lower: place < 3 ? "51 <sprite name=leaguePoint>" : "");
            rows.sceneObject.Add(row);
        }
        // Covers rising, staying and falling, with place 10 for two digits; the second row is the
        // own one again.
        foreach (var (place, name, country, movement) in new[] { (1, "Spoke Folk", "DNK", Movement.Up),
            (2, "Chain Gang", "NLD", Movement.Up), (5, "Hill Snails", "CHE", Movement.Stay), (10, "Old Socks", "DEU", Movement.Down) })
        {
            var row = new TableRow();
            row.Show(place, movement, "eliteLeague", country, name, "61,340 <sprite name=power>   90 <sprite name=prestige>",
                "386 <sprite name=leaguePoint>", own: place == 2);
            rows.sceneObject.Add(row);
        }
        // The three scenes are made from left to right, which is also their order in the list,
        // below the rows.
        var (idle, away, locked) = (Scene("labTruck", "Lab truck"), Scene("techTruck", "Tech truck"), Scene("tierTruck", "Upgrader truck"));
        idle.ShowReady(Nothing);
        // The card shows 0.32 of the way as passed; time text and share are set separately and
        // aren't computed from each other.
        away.ShowRunning(Nothing, "20");
        (away.timer.text, away.passed) = ("1h 21m", 0.32f);
        locked.ShowLocked("Player level 34");

        SceneCard Scene(string truck, string name)
        {
            var card = Kit.SceneCard(truck, name, "techPoint", "+2", "roundTree", "windmill", "house", "fir");
            rows.sceneObject.Add(card);
            return card;
        }
    }

    /// <summary>
    /// Stands for each action that a button or card asks for, so pressing one changes nothing.
    /// </summary>
    static void Nothing() { }
}
