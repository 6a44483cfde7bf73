/*
 * Lays out samples of the kit's components on two templates, with fixed texts and numbers in place
 * of a player's data. Fill places most of its pieces with a cursor, y and column, which its local
 * functions Next and Break move along; FillMore gives its pieces fixed positions. The sizes are
 * chosen for a canvas 1080 wide. Callbacks go to Nothing, so pressing a button here has no effect
 * of its own.
 */
using Engine;
using Game;

/// <summary>The kit's components as screens get them, laid out by the toolkit.</summary>
sealed class KitSheet : Widget
{
    /// <summary>
    /// The inner this.Fill() is the layout call and hands back the widget; the outer one is the
    /// static method below, which adds the samples to it.
    /// </summary>
    [Template("Samples/Kit")]
    void First() => Fill(this.Fill());

    [Template("Samples/Kit2")]
    void Second() => FillMore(this.Fill());

    static void Fill(Widget root)
    {
        root.Add(Kit.Backdrop(Hue.Race),
            Kit.TitleRow("Goat Pass", icon: "podium", back: Nothing, right: Kit.IconButton("info", Nothing).Sized(108, 108)),
            Kit.Resource("energy", Nothing).Top(24, 70, left: 164, right: 700),
            Kit.Resource("gold", Nothing).Top(24, 70, left: 410, right: 430),
            Kit.Resource("gem", Nothing).Top(24, 70, left: 680, right: 190));
        // Amounts are matched to pills by position alone, so the pills have to be found in the
        // order energy, gold, gem. They must already be under root, and Zip stops without an error
        // at the shorter side.
        foreach (var (pill, text) in root.sceneObject.FindAll<ResourcePill>().Zip(["52/60", "128,450", "2,340"]))
            pill.amountText.text = text;

        var y = 300f;
        var column = 0;
        // Puts a widget at the cursor, measured from the top left with a margin of 28, and moves
        // the cursor on by its width and a gap of 16. Five buttons of 192 thus start at 28, 236,
        // 444, 652 and 860, and the last ends at 1052, which leaves 28 on the right.
        void Next(Widget widget, float width, float height)
        {
            root.Add(widget.At(28 + column, -y, width, height, 0, 1));
            column += (int)width + 16;
        }
        // Starts a new row. Nothing measures the old one, so the caller must pass its height plus
        // a gap: 134 after buttons 116 high leaves 18.
        void Break(float by) => (y, column) = (y + by, 0);

        foreach (var (text, look) in new[] { ("Play", Look.Green), ("Simulate", Look.Yellow), ("Double", Look.Purple), ("Quit", Look.Red),
            ("Later", Look.White) })
            Next(Kit.Button(text, Nothing, look), 192, 116);
        Break(134);
        Next(Kit.Button("Upgrade", Nothing, Look.Green, "gold", "9,500", stacked: true), 330, 132);
        Next(Kit.Button("Max", Nothing, Look.Purple, "gem", "180", stacked: true), 280, 132);
        Next(Kit.Button("Race", Nothing, Look.Yellow, "energy", "6"), 356, 132);
        Break(150);
        var locked = Kit.Button("Locked", Nothing, Look.Green, icon: "lock");
        locked.greyed = true;
        Next(locked, 250, 116);
        Next(Kit.IconButton("back", Nothing, Look.Blue), 104, 108);
        var mail = Kit.IconButton("mail", Nothing);
        mail.Add(Kit.Badge("5"));
        Next(mail, 104, 108);
        Next(Kit.Button("Small", Nothing, Look.Green), 200, 80);
        Next(Kit.Button("2,400", Nothing, Look.Yellow, icon: "gold"), 220, 80);
        Break(134);
        Next(Kit.Button("A much longer label than this button has room for", Nothing, Look.Blue), 400, 116);
        Next(Kit.SideButton("calendar", "Daily", Nothing, Look.Yellow), 124, 128);
        Next(Kit.Chip("clock", "2d 14h"), 0, 50);
        // The chip was passed with width 0, so Next moved on by only the gap of 16. This makes
        // room for it by hand, from column 572 to 762; a longer text in the chip needs more.
        column += 190;
        Next(Kit.Tag("skillStarter", "Starter <color=#1B7A30>12</color>"), 0, 62);
        Break(150);
        var bar = Kit.Bar(Look.Green);
        (bar.value, bar.text) = (0.62f, "31 / 50");
        Next(bar, 460, 50);
        var small = Kit.Bar(Look.Red, framed: true);
        small.value = 0.46f;
        Next(small, 300, 48);
        Break(70);
        var row = Kit.Row("skillGolddigger", "Gold digger", "14 % more gold after a win", "+14");
        Next(row, 1024, 108);
        Break(124);
        var own = Kit.Row("power", "Nora Velm", "Chain Gang · level 22", "4,870");
        own.own = true;
        Next(own, 1024, 108);
        Break(130);
        // One number, the rarity from 0 to 3, drives the look and the figures of a card. For Ines
        // with 3 they come to 672, 24, 4 and 5, and she alone gets the leader's mark.
        foreach (var (face, rarity, name) in new[] { (9, 0, "Kip"), (1, 1, "Tomas"), (6, 2, "Zola"), (8, 3, "Ines") })
        {
            var card = new RiderCard();
            card.Show(face, RarityLook.Of(rarity), name, 402 + rarity * 90, 12 + rarity * 4, rarity + 1, rarity + 2);
            card.leaderMark.active = rarity == 3;
            Next(card, 220, 320);
        }
        Break(350);
        var panel = Kit.Panel("Panel");
        panel.body.Add(Kit.Inset().Top(0, 84),
            Kit.Text("850 <sprite name=gold> and <style=powerGreen>12</style> <sprite name=experience>").Top(0, 84, left: 20),
            Kit.Button("Take", Nothing).Bottom(0, 88));
        Next(panel, 460, 330);
        Next(Kit.Reward("gem", "20"), 212, 206);
        Next(Kit.Reward("refresher", "2"), 212, 206);
        // Here y is 1542, the top of the last row. The rewards are 206 high, so 226 puts the toast
        // 20 below them, and 510 keeps it right of the panel, which ends at 488.
        root.Add(Kit.Toast("Copied to the clipboard").At(510, -y - 226, 0, 92, 0, 1));
    }

    static void FillMore(Widget root)
    {
        root.Add(Kit.Backdrop(Hue.Merge));
        var tabs = Kit.Tabs(("Level", new Image(Skins.Panel)), ("Tier", new Box()), ("Train", new Box()), ("Sell", new Box()));
        root.Add(tabs.Top(30, 210, left: 28, right: 28));

        var on = Kit.Switch();
        on.SetWithoutNotify(true);
        var slider = Kit.Slider();
        slider.value = 0.6f;
        var field = Kit.Field("Name of your club", icon: "search");
        var country = Kit.Choice();
        country.SetOptions([new("Netherlands", Flags.Get("NLD")), new("Norway", Flags.Get("NOR"))]);
        root.Add(on.At(28, -270, 140, 72, 0, 1), Kit.Switch().At(190, -270, 140, 72, 0, 1),
            slider.At(450, -270, 440, 73, 0, 1), field.At(28, -370, 500, 92, 0, 1),
            country.At(28, -490, 500, 92, 0, 1), Kit.Section("Gems", "gem").At(0, -610, 0, 72, 0, 1),
            Kit.Strip("Best value").At(560, -510, 0, 56, 0, 1), Kit.PlaceLabel("camp", "Clubhouse 6").At(560, -600, 0, 64, 0, 1));

        var x = 28f;
        foreach (var (state, icon) in new (StoneState, string?)[] { (StoneState.Completed, "bike"), (StoneState.InProgress, null),
            (StoneState.Super, "trophy"), (StoneState.Locked, "lock"), (StoneState.Ready, "podium") })
        {
            var stone = new TrackStone();
            root.Add(stone.At(x, -980, 0, 0, 0, 0));
            stone.Show(state, icon, "13", state == StoneState.Ready ? "Stage 12" : "<sprite name=gold>+140");
            // Moves the anchor to the top left, from where the -980 counts downwards as it does
            // for the neighbours.
            stone.rectTransform.anchorMin = stone.rectTransform.anchorMax = new(0, 1);
            // Stones differ in size by state, so the step is taken from the stone just placed,
            // plus a gap of 40.
            x += TrackStone.SizeOf(state).X + 40;
        }

        root.Add(new Image(Skins.MergeBoard).At(18, -1010, 1044, 220, 0, 1));
        // Cells follow each other every 201, from 42 to 846. A tile of 176 sits in its cell of 192
        // by 190 with 8 free at the sides and 7 above and below, so change both positions
        // together.
        for (var i = 0; i < 5; i++)
        {
            var tile = new MergeTile();
            tile.Show(new[] { "gold", "gems", "energy", "experience", "tech_points" }[i], i);
            tile.matches = i == 1;
            root.Add(new Image(Skins.MergeCell).At(42 + i * 201, -1020, 192, 190, 0, 1), tile.At(50 + i * 201, -1027, 176, 176, 0, 1));
        }

        var window = Kit.Window("Leave the race?", Nothing, height: 440);
        window.body.Add(Kit.Text("You are in <b>4th place</b> with 420 m to go.", align: TextAlign.Center).Top(0, 110),
            Kit.Button("Quit", Nothing, Look.Red).At(0, 0, 300, 124, 0, 0), Kit.Button("Keep riding", Nothing).At(0, 0, 480, 124, 1, 0));
        window.scale = 0.66f;
        var dial = new Speedometer { value = 0.7f };
        dial.speedText.text = "58<size=40>.4";
        root.Add(window.At(-150, -395, 940, 440), dial.At(-40, -1260, 284, 292, 1, 1), new Image(Skins.BottomBar()).Bottom(0, 196));
        // Six tabs of 180 fill the width of 1080 exactly; another one needs a smaller step and
        // width.
        foreach (var (icon, i) in new[] { "shop", "crew", "camp", "road", "merge", "club" }.Select((icon, i) => (icon, i)))
            root.Add(new AreaTab(icon, icon) { lit = i == 2 }.At(i * 180, 0, 180, 196, 0, 0));
    }

    static void Nothing() { }
}
