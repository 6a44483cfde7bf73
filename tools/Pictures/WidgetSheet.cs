/*
 * Shows the widgets that screens share on one page, filled with sample data. Build creates and
 * places them and gives most of them their content at once. What has to wait for the start is kept
 * in two fields, the action fill and the cards in shown, and OnStarted then runs the one and flips
 * the others. Build must therefore have run before OnStarted.
 */
using Engine;
using Game;
using GameCoreEngine;

/// <summary>The small widgets that screens share.</summary>
sealed class WidgetSheet : Widget
{
    [Template("Samples/Widgets")]
    void Build()
    {
        this.Fill().Add(Kit.Backdrop(Hue.Race));
        Add(Kit.Card().Top(90, 240, left: 28, right: 28));
        var skills = new[] { SkillType.POWER_TRAIN, SkillType.GOLD_DIGGER, SkillType.STARTER, SkillType.EXPLORER, SkillType.DOMESTIQUE };
        for (var i = 0; i < skills.Length; i++)
        {
            // The riders differ in face, country and skill: i = 3 gives face part 15, ITA and
            // EXPLORER.
            var rider = new Cyclist(new()
            {
                name = "Nora", face_composition = [(short)(i * 5)], country = i % 2 == 0 ? "NOR" : "ITA",
                skills = [new() { type = skills[i] }],
            });
            var portrait = new Portrait { cyclistName = Kit.Line("", Lettering.Label, TextAlign.Center) }.WithFlag();
            Add(portrait.At(60 + i * 200, -120, 150, 150, 0, 1).With(portrait.cyclistName!.Bottom(-44, 40)));
            portrait.Init(rider);
        }
        TimerUI running = new(), ready = new(), custom = new();
        running.CountdownForDuration(4000, TimeFormat.String);
        custom.SetCustomText("Free", true);
        var ends = new TimerText(Lettering.Label.In(Palette.White)) { prefix = "Ends in " };
        ends.CountdownForDuration(90000, TimeFormat.StringShort);
        Add(running.At(60, -466, 0, 50, 0, 1), ready.At(560, -466, 0, 50, 0, 1), custom.At(860, -466, 0, 50, 0, 1),
            ends.At(640, -1710, 400, 50, 0, 1));
        ready.timeText.text = "Ready";

        var number = new ChangingNumber(Lettering.Display.Outlined()) { icon = Icons.GetRimmed("power"), iconSize = 90 };
        Add(number.Top(500, 120));
        number.SetNumber(1100);
        // SetNumber comes first because it gives the value that the change to 1312 sets out from.
        number.ChangeNumber(1312);

        UpgradeButton open = new(Nothing) { text = "Upgrade" }, locked = new(Nothing) { text = "Upgrade" };
        locked.SetLocked(true);
        Add(open.At(60, -660, 440, 132, 0, 1), locked.At(560, -660, 440, 132, 0, 1),
            new FunnyLoadingMessager().Top(820, 90, left: 40, right: 40));
        open.Shine(0.5f);

        var rewards = new RewardPanel();
        // The count is set before texts are fetched by index. The loop then writes 250, 500 and
        // 750 for the resource types numbered 1, 2 and 3.
        rewards.SetRewardCount(3);
        for (var i = 0; i < 3; i++)
            rewards.GetText(i).text = new SimpleResource((ResourceType)(i + 1), 250 * (i + 1)).GetDescription(bigGlyph: true);
        Add(Kit.Card().Top(930, 260, left: 28, right: 28).With(rewards.Fill()));

        InfoPopupResourceEntry gold = new(), power = new();
        Add(gold.Top(1220, 164, left: 28, right: 28), power.Top(1400, 164, left: 28, right: 28));
        // Deferred to OnStarted, so ServerTime is read there and the 30 hours count from the
        // start, not from Build.
        fill = () =>
        {
            gold.Init(new SimpleResource(ResourceType.gold, 1500));
            power.Init(new TemporaryResource(ResourceType.power, ServerTime.UtcNow.AddHours(30), 120));
        };

        ResourceCard gems = new(), merge = new();
        Add(gems.At(60, -1600, 250, 262, 0, 1), merge.At(350, -1600, 250, 262, 0, 1));
        gems.Init(new SimpleResource(ResourceType.gems, 40));
        var item = new MergeItemDef { reward_type = ResourceType.gold, maxLevel = 5 };
        // The instance is dropped, so only the effect of constructing it counts. It stands before
        // merge.Init, whose resource has the same type, gold, as the item entered here.
        _ = new Defs(new(), [], [], [], new(), [], [], new() { [item.reward_type] = item }, [], [], [], new(), [], [], [], []);
        merge.Init(new MergeItemResource(ResourceType.gold, 3));
        shown = [gems, merge];

        var rarity = new RarityFlag { trackAvailability = null };
        rarity.Init(RaritySkinList.standard.GetSkin(Rarity.Epic)!);
        Add(new TabSwitcherGym { selectedTabIndex = 1 }.Top(350, 98, left: 28, right: 28), rarity.At(650, -1620, 0, 62, 0, 1));
    }

    /// <summary>
    /// Empty until Build fills it, so the loop in OnStarted then has nothing to flip.
    /// </summary>
    ResourceCard[] shown = [];
    Action? fill;

    static void Nothing() { }

    protected override void OnStarted()
    {
        fill!();
        foreach (var card in shown) card.ShowAndFlip();
        FloatingText.Show("Level up!", 70, new(270, -760, 0), transform);
    }
}
