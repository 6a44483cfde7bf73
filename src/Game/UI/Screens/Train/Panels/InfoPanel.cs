/*
 * Shows a rider's facts in two rows of three, and offers his level and tier as separate chips for
 * the screen to place. Build creates the labels once; Refresh fills them from the current rider
 * and can be called again whenever he changes. The hiring time is hidden if it is unknown, the
 * base power is worked out if it isn't stored, and the tier appears as stars or as a number.
 */
namespace Game;

/// <summary>Who the rider is and what he has done. His level and his tier stand beside his face.</summary>
public sealed class InfoPanel : RiderPanel
{
    const float StarsWidth = 186;
    /// <summary>The last facts are the longest.</summary>
    static readonly float[] edges = [0, 310, 620, 994];

    public readonly Label levelText = Kit.Line(default, Lettering.Number.Sized(46).In(Palette.White), TextAlign.Center);
    public readonly Label tierText = Kit.Line(default, Lettering.Number.Sized(38).In(Palette.White), TextAlign.Center);
    readonly TierStars stars = new();
    Label racesPlayedText, racesWonText, trainingPointsText, basePowerText, potentialPowerText, hiredTimeText;
    Widget hiredTimePanel;

    /// <summary>The two facts that the screen shows beside the face.</summary>
    public Widget levelFact { get; private set; }
    public Widget tierFact { get; private set; }

    void Build()
    {
        Widget[] facts = [Fact("bike", out racesPlayedText), Fact("trophy", out racesWonText), Fact("training", out trainingPointsText),
            Fact("power", out basePowerText), Fact("arrowUp", out potentialPowerText),
            hiredTimePanel = Fact("calendar", out hiredTimeText)];
        // Three facts fill a row. For i = 4 the row is 1, so y is -66, and the column runs from
        // 310 / 994 to 620 / 994.
        for (var i = 0; i < facts.Length; i++)
            facts[i].At(0, -66 * (i / 3), 0, 62, 0, 1).Across(edges[i % 3] / edges[3], edges[i % 3 + 1] / edges[3]);
        Add(Kit.Card().Fill(), new Box().Fill(20, 14, 10, 20).With(facts));
        // The two chips are made here but not added to this panel, so they appear only where the
        // screen puts them.
        levelFact = Chip(Keys.Level, levelText);
        tierFact = Chip(Keys.Tier, tierText);
        tierFact.Add(stars.Top(54, 50, 8, 8));
        this.Sized(0, 164);
    }

    static Widget Fact(string icon, out Label text)
    {
        text = Kit.Line(default, Lettering.RowTitle);
        return new Box { name = icon }.With(Kit.Icon(icon).At(0, 0, 58, 58, 0), text.Fill(64, 0, 14, 0));
    }

    static Image Chip(LocalText name, Label value) => new Image(Skins.Chip(framed: true)).With(
        Kit.Line(name, Lettering.Small.Sized(26).In(Palette.LabelOnInk), TextAlign.Center).Top(18, 32, 12, 12), value.Top(50, 56, 12, 12));

    public override void Refresh()
    {
        levelText.text = $"{cyclist.level} / {cyclist.maxLevel}";
        ShowTier();
        Say(racesPlayedText, $"{cyclist.races_played:N0}", Keys.Races);
        Say(racesWonText, $"{cyclist.races_won:N0}", Keys.Races_won);
        Say(trainingPointsText, $"{cyclist.training_points:N0}", Keys.Training);
        Say(basePowerText, $"{GetBasePower():N0}", Keys.Base_power);
        Say(potentialPowerText, $"{Cyclist.GetPotentialPower(cyclist):N0}", Keys.Potential);
        var hired = GetHiredText(cyclist.hiredAt);
        // GetHiredText gives an empty text for a rider without a hiring date, and the whole fact
        // is then hidden.
        hiredTimePanel.active = hired.Length > 0;
        // The time ends the sentence that the label begins.
        if (hired.Length > 0) Say(hiredTimeText, char.ToLower(hired[0]) + hired[1..], Keys.Hired);
    }

    public static void ShowInfoPopup() =>
        Tell(Keys.Power_info, Keys.power_info_popup_dialog.Translate(("{resource}", ResourceType.power.GlyphTitled())));

    public static string GetHiredText(DateTime? hiredAt)
    {
        if (hiredAt is not { } since) return "";
        // Full spans of 24 hours are counted, not calendar days: 30 hours are 1.25 days and give
        // 1, while 23 hours give "today" even across midnight.
        var days = Math.Floor((ServerTime.UtcNow - since).TotalDays);
        return days < 1 ? Keys.today.Translate() : Keys.days_ago.Translate(("{number}", $"{days:N0}"));
    }

    /// <summary>Rows of long ago don't say it, but what came to it is known.</summary>
    int GetBasePower()
    {
        // A stored value above zero wins; otherwise it is worked back from the present power.
        if (cyclist.base_power > 0) return cyclist.base_power;
        var levels = cyclist.level - 1;
        // Each tier reached adds 10 * tier - 1 levels to those above level 1. At level 5 and tier
        // 2 that is 4 + 9 + 19 = 32 levels, whose power is taken off together with that of two
        // tiers.
        for (var tier = 1; tier <= cyclist.tier; tier++) levels += 10 * tier - 1;
        return cyclist.power - levels * Defs.game.cyclist_power_per_level - cyclist.tier * Defs.game.cyclist_power_per_tier;
    }

    /// <summary>A row of stars, or a number where they would be too many.</summary>
    void ShowTier()
    {
        // Stars are used only while the highest tier is below the limit; from there on the number
        // takes their place.
        stars.active = cyclist.max_tier < IntConstant.maxTierAsStringFromValue;
        tierText.text = stars.active ? "" : $"{cyclist.tier} / {cyclist.max_tier} {TmpIcons.tierLearned}";
        (stars.tier, stars.maxTier) = (cyclist.tier, cyclist.max_tier);
        // The stars share the width, and each gets 6 more because neighbours overlap by 6. With 3
        // stars, 62 + 6 is cut to 42; with 6, each is 31 + 6 = 37. At least 1 is divided by, so a
        // highest tier of 0 does no harm.
        stars.size = Math.Min(42, StarsWidth / Math.Max(1, (int)cyclist.max_tier) + 6);
        stars.overlap = 6;
    }

    static void Say(Label text, string value, LocalText name) => text.text = $"<size=26><color=#52637F>{name}</color></size> {value}";
}
