namespace Game;

partial class SkillsScreen
{
    /// <summary>Nobody has more skills.</summary>
    const int MostSkills = 3;

    public SkillPointsStorage storage;
    public RiderPoster portrait;
    public Box extraSkillPanel;
    public List<UpgradeSkillPanel> upgradePanels;
    readonly Plate powerText = new() { name = "Power", icon = Icons.GetRimmed("power"), iconSize = 74, style = Lettering.BigNumber.Sized(62).Outlined(), align = TextAlign.Left };
    readonly TierStars stars = new() { size = 50 };
    StateCard extraSkillCard;

    [Template("Screens/SkillsScreen")]
    void Build()
    {
        upgradePanels = [.. Enumerable.Range(0, MostSkills).Select(static _ => Template.Make<UpgradeSkillPanel>())];
        extraSkillCard = Kit.StateCard("gift", Keys.Extra_skill);
        extraSkillPanel = new Box { name = "Extra skill" }.Sized(0, 130).With(extraSkillCard.Fill());
        portrait = new RiderPoster().With(stars.At(RiderPoster.TextLeft, -98, 0, 52, 0, 1), powerText.At(RiderPoster.TextLeft, 34, 400, 78, 0, 0));
        var list = Kit.List(out var container, gap: 16);
        container.sceneObject.Add([portrait, .. upgradePanels, extraSkillPanel, storage = Template.Make<SkillPointsStorage>()]);
        AddPage(ScreenType.Skills, list.Get<ScrollView>()!);
    }

    void ShowRider()
    {
        portrait.Show(cyclist);
        powerText.text = $"{cyclist.power:N0}";
        (stars.tier, stars.maxTier) = (cyclist.tier, cyclist.max_tier);
        stars.Sized(stars.maxTier * 48 + 2, 52);
    }

    void ShowExtraSkill()
    {
        extraSkillPanel.active = cyclist.skills.Count == 2;
        if (isAtTop) extraSkillCard.ShowNext(Kit.Button(Keys.Add_skill, OnClickExtraSkill));
        else
        {
            extraSkillCard.ShowLocked(Keys.Max_tier_required);
            extraSkillCard.Add(new Button(OnClickExtraSkill) { name = "Why" }.Fill());
        }
    }
}
