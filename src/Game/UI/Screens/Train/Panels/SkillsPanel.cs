/*
 * Lists the shown rider's skills and leads to the screen where they are upgraded. Init fills the
 * rows for a new rider, while Refresh rewrites them only when his tier has changed since. The
 * button at the top is governed by UpgradeSkillsButton, which adds a minimum tier to the feature's
 * own availability, so the panel has to hand it each new tier.
 */
namespace Game;

/// <summary>The skills of the shown rider, with the way to make them stronger.</summary>
public sealed class SkillsPanel : RiderPanel
{
    const float Header = 94, Gap = 10;

    public readonly Template<SkillInfo> skillInfoTemplate = Template.Of<SkillInfo>();
    public UpgradeSkillsButton upgradeButton;
    public Label skillLevelInfoText;
    readonly List<SkillInfo> skillInfos = [];
    Box skillInfoContainer;
    int tier;

    void Build()
    {
        // Gets no action of its own: a press goes to upgradeButton.OnClick, and that class's
        // onClick leads to OnClickUpgrade.
        var button = Kit.Button(Keys.Upgrade_skills, null, Look.Blue, "skillTrainer");
        upgradeButton = new() { button = button, availability = LocalDefs.instance.skillUpgradesAvailability };
        upgradeButton.onClick += OnClickUpgrade;
        button.clicked += upgradeButton.OnClick;
        button.Add(upgradeButton, upgradeButton.showWhenLocked = Kit.Icon("lock", rimmed: true).At(10, 12, 54, 54, 1, 1));
        var title = new Box { name = "Title" }.Top(0, 84, 16, 380).With(new Row { gap = 22, align = new(0, 0.5f) },
            Kit.Line(Keys.Skills, Lettering.Heading), skillLevelInfoText = Kit.Line(default, Lettering.Label.In(Palette.Slate)));
        skillInfoContainer = new Box { name = "Skills" }.Fill(top: Header);
        skillInfoContainer.Add(new Column { gap = Gap, stretch = true });
        Add(title, button.At(0, 0, 356, 80, 1, 1), skillInfoContainer);
    }

    public override void Init(Cyclist cyclist)
    {
        (this.cyclist, tier) = (cyclist, cyclist.tier);
        upgradeButton.SetCyclistTier(tier);
        SetSkills(cyclist.skills);
        UpdateSkillsLevelInfo();
    }

    /// <summary>Skills grow with the tier only.</summary>
    public override void Refresh()
    {
        if (cyclist.tier == tier) return;
        // Relies on the rows that Init made for this rider; none are added here.
        for (var i = 0; i < cyclist.skills.Count; i++) skillInfos[i].UpdateText(cyclist.skills[i]);
        UpdateSkillsLevelInfo();
        tier = cyclist.tier;
        upgradeButton.SetCyclistTier(tier);
    }

    public void OnClickUpgrade() => SkillsScreen.Open(cyclist);

    /// <summary>
    /// Rows are reused from rider to rider and never removed. After one with 5 skills, one with 3
    /// leaves the last two rows inactive.
    /// </summary>
    void SetSkills(List<Skill> skills)
    {
        while (skillInfos.Count < skills.Count) skillInfos.Add(skillInfoTemplate.Instantiate(skillInfoContainer));
        for (var i = 0; i < skillInfos.Count; i++)
        {
            skillInfos[i].active = i < skills.Count;
            if (i < skills.Count) skillInfos[i].Set(skills[i], i);
        }
        // The last row has no gap below it: 3 skills make 94 + 3 * 118 - 10 = 438.
        this.Sized(0, Header + skills.Count * (108 + Gap) - Gap);
    }

    void UpdateSkillsLevelInfo()
    {
        var (sum, limits) = (cyclist.skills.Sum(static skill => skill.level), RiderPrices.SkillLevelLimits(Defs.game, cyclist.tier));
        var count = cyclist.skills.Count;
        // The cap is the limit for points until the sum reaches it, then the one for gems. With 4
        // skills and limits of 5 and 8, a sum of 12 reads 12 / 20, and a sum of 20 reads 20 / 32.
        // Nothing is shown while all levels are 0.
        var cap = count * (sum < count * limits.forPoints ? limits.forPoints : limits.forGems);
        skillLevelInfoText.text = cyclist.skills.Exists(static skill => skill.level != 0) ? $"{sum} / {cap}" : "";
    }
}

/// <summary>Leads to the rider's skills, once he has risen so far.</summary>
public sealed class UpgradeSkillsButton : FeatureButton
{
    public int visibleAtCyclistTier = 1;
    int cyclistTier;

    public void SetCyclistTier(int tier)
    {
        // Availability is worked out again only when the tier really changes. The field starts at
        // 0, so the first rider of tier 1 or more gets through.
        if (cyclistTier == tier) return;
        cyclistTier = tier;
        UpdateAvailability();
    }

    public override bool IsVisible() => base.IsVisible() && cyclistTier >= visibleAtCyclistTier;
    public override bool IsAvailable() => base.IsAvailable() && cyclistTier >= visibleAtCyclistTier;
    protected override void OnClickUnavailable() => FeatureButtonTrack.Explain(availability!);
}
