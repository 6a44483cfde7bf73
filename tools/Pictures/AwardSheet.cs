/*
 * Builds sample pages for progress and rewards out of the widgets that Kit makes, with fixed texts
 * and states instead of a player's data. Each template method fills the page with a backdrop first
 * and then adds its parts over it. Buttons get Nothing as their action, so they look alive but do
 * nothing. Chest builds on Leagues; the other pages stand alone.
 */
using System.Numerics;
using Engine;
using Game;

/// <summary>Trees, roads of rewards, medals and leagues.</summary>
sealed class AwardSheet : Widget
{
    [Template("Samples/Tree")]
    void Tree()
    {
        // Added to the page before the nodes, so that they lie over the lines; its lines are laid
        // at the end.
        var lines = new TechLines();
        this.Fill().Add(Kit.Backdrop(Hue.Merge), Kit.TitleRow("Chain", "chain", Nothing), lines.Fill());
        Put(540, 560, "power", "Waxed links", NodeState.Done, "7 / 7");
        Put(360, 844, "skillTeamplayer", "Clean cogs", NodeState.Open, "4 / 7").Offer(Timer());
        Put(720, 844, "skillGolddigger", "Lucky link", NodeState.Open, "3 / 7")
            .Offer(Kit.Button("Claim", Nothing).Sized(200, 80), calls: true);
        Put(360, 1128, "power", "Silent chain", NodeState.Open, "2 / 7").Offer(Kit.Strip("Research", Look.Blue));
        Put(720, 1128, "skillStarter", "Chain of gold", NodeState.Locked, "")
            .Offer(Kit.Button("Unlock", Nothing, Look.Purple, icon: "gem").Sized(230, 80));
        Put(540, 1412, "tierStar", "Titanium rivets", NodeState.Open, "0 / 7").Offer(Kit.Strip("New"));
        // The ends repeat the places given to Put above, so a node that moves must be changed here
        // too, or its lines will miss it.
        lines.Lay((At(540, 560), At(360, 844), NodeState.Done), (At(540, 560), At(720, 844), NodeState.Done),
            (At(360, 844), At(360, 1128), NodeState.Open),
            (At(720, 844), At(720, 1128), NodeState.Locked), (At(360, 1128), At(540, 1412), NodeState.Open));

        // Here x is the middle of the node and y its distance from the top of the page. At wants
        // the left edge, and a y that grows upwards: 540, 560 becomes 390, -560 for a node 300
        // wide.
        TechNode Put(float x, float y, string icon, string name, NodeState state, string level)
        {
            var node = Kit.TechNode(icon, name, Nothing);
            node.Show(state, level);
            Add(node.At(x - 150, -y, 300, 260, 0, 1));
            return node;
        }

        // Lines meet a node at its Middle below the top edge, and their y grows downwards, so it
        // isn't negated as in Put.
        static Vector2 At(float x, float y) => new(x, y + TechNode.Middle);

        // A fixed text in place of a running time keeps the picture the same at each run.
        static TimerText Timer()
        {
            var timer = Kit.Timer();
            timer.text = "48m 12s";
            return timer;
        }
    }

    [Template("Samples/Reward road")]
    void Road()
    {
        var summary = Kit.Summary("podium", "Task: Win races");
        (summary.bar.value, summary.bar.text) = (0.94f, "202 / 215");
        var road = Kit.RewardRoad();
        // The numbers 0 to 2 are the same tracks that each step fills with Put below.
        road.SetHead(0, "Free", false);
        road.SetHead(1, "Classic", true);
        road.SetHead(2, Kit.Button("Tour", Nothing, Look.Purple, icon: "lock"));
        this.Fill()
            .Add(Kit.Backdrop(Hue.Shop), Kit.TitleRow("Season pass", "seasonPass", Nothing), road.Fill(top: 466, bottom: 196), summary);
        var goods = new[] { ("gold", 3000), ("techPoint", 2), ("gem", 20), ("shard", 6), ("energy", 20) };
        // Steps are made on demand from their index, so all that a step shows must follow from i.
        road.Set(40, 2, i =>
        {
            // The first two steps are done, the third is open and the rest are locked; the level
            // shown is i + 16, so the open one is 18.
            var step = new RewardStep(i + 16, i < 2 ? NodeState.Done : i == 2 ? NodeState.Open : NodeState.Locked);
            // The five goods repeat: step 7 has 7 % 5 = 2, which is 20 gems, then 60 on the second
            // track and 100 on the third.
            var (resource, amount) = goods[i % 5];
            step.Put(0, resource, $"{amount:N0}", i == 0 ? RewardState.Claimed : i == 1 ? RewardState.Ready : RewardState.Future, Nothing);
            // Compares i itself and not the remainder, so the merging reward comes once, at i = 4,
            // and not at 9 or 14.
            step.Put(1, i == 4 ? "automerge" : resource, i == 4 ? "Merges by itself" : $"{amount * 3:N0}",
                i == 0 ? RewardState.Ready : RewardState.Future, Nothing);
            step.Put(2, resource, $"{amount * 5:N0}", RewardState.Future, isLocked: true);
            return step;
        });
    }

    [Template("Samples/Contests")]
    void Contests()
    {
        var tabs = Kit.Tabs(("Info", new Box()), ("League", new Box()), ("Upgrades", new Box()));
        this.Fill().Add(Kit.Backdrop(Hue.Club), Kit.TitleRow("Contests", "pvp", Nothing), tabs.Top(292, 98, 28, 28),
            Kit.Medal("PvpMedalGold", 2).At(220, -440, 104, 104, 0, 1), Kit.Medal("ZelYellow", 14).At(350, -440, 104, 104, 0, 1),
            Kit.Medal("PellornDiamond").At(480, -440, 104, 104, 0, 1));
    }

    [Template("Samples/Islands")]
    void World()
    {
        // The route's points lie close to the middles of the islands placed below. The first
        // island's middle is at 28 + 560 / 2 = 308 across and 60 + 270 / 2 = 195 down, against the
        // point 300, 200.
        this.Fill().Add(Kit.Sea(),
            new Image(Islands.Route(150, new(300, 200), new(780, 500), new(310, 800), new(770, 1080), new(310, 1360))).Fill());
        foreach (var kind in Enum.GetValues<IslandKind>())
        {
            // The number of the kind sets both the height and the side: even ones hang on the left
            // edge, odd ones on the right, each 290 below the one before.
            var (i, right) = ((int)kind, (int)kind % 2 == 1);
            Add(new Image(Islands.Get(kind, right, i == 4 ? IslandLight.Clouded : IslandLight.Bright))
                .At(right ? -28 : 28, -60 - i * 290, 560, 270, right ? 1 : 0, 1));
        }
        var banner = Kit.Banner(Kit.Icon("masterLeague", rimmed: true));
        (banner.titleText.text, banner.flag.sprite) = ("Chain Gang", Flags.Get("NLD"));
        banner.facts.Add(Kit.Chip("people", "18/25").Sized(0, 62), Kit.Chip("power", "61,340").Sized(0, 62));
        Add(banner.Top(1530, 214, 24, 24));
    }

    [Template("Samples/Chest")]
    void Chest()
    {
        // The standings serve as the page behind, so that the dimming has something to darken;
        // they must come first.
        Leagues();
        Add(Kit.Dim(), Kit.OpenedChest(ChestKind.Golden), Kit.Reward("gold", "+4,800").At(0, -1060, 192, 210, 0.5f, 1),
            Kit.Button("Claim", Nothing).Bottom(120, 156, 150, 150));
    }

    [Template("Samples/Standings")]
    void Leagues()
    {
        this.Fill().Add(Kit.Backdrop(Hue.Pvp));
        for (var i = 0; i < 3; i++)
        {
            // Each array here and below needs an entry for each of the three cards.
            var card = Kit.Standings(new[] { "Day", "Week", "Month" }[i], new[] { Look.Yellow, Look.Blue, Look.Purple }[i]);
            (card.scoreText.text, card.timer.text) = ("4,120 <sprite name=pvpScore>", "2d 3h");
            card.ShowLeader(1, "SpinDoctor", "9,640");
            card.ShowLeader(2, "Baron von Bike", "9,120");
            card.ShowLeader(3, "VeloVera", "8,800");
            // Places of one, two and four digits show whether the field for them is wide enough.
            card.ShowOwn(new[] { 4, 12, 1370 }[i], "Penny Pedal", "4,120");
            // Cards are 332 wide and 346 apart, which leaves gaps of 14; the third ends at 28 +
            // 692 + 332 = 1052.
            Add(card.At(28 + i * 346, -292, 332, 404, 0, 1));
        }
    }

    static void Nothing() { }
}
