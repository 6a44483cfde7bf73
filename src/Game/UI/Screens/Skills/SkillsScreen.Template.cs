/*
 * Builds the page with a rider's portrait, skills and points, and rearranges it when the window
 * turns wide or narrow. Build makes the three upgrade panels in advance, and Init later shows as
 * many as the rider has skills. In a narrow window portrait and storage scroll with the list; in a
 * wide one they hang on the page itself. FillRoom needs both the width and the rider, so it is
 * called after placing and again from Init.
 */
namespace Game;

partial class SkillsScreen
{
    /// <summary>Nobody has more skills.</summary>
    const int MostSkills = 3;

    public SkillPointsStorage storage;
    public RiderPoster portrait;
    public Box extraSkillPanel;
    public List<UpgradeSkillPanel> upgradePanels;
    readonly Plate powerText = new() { name = "Power", icon = Icons.GetRimmed("power"), iconSize = 74,
        style = Lettering.BigNumber.Sized(62).Outlined(), align = TextAlign.Left };
    readonly TierStars stars = new() { size = 50 };
    StateCard extraSkillCard;
    Spread page;
    ScrollView list;

    [Template("Screens/SkillsScreen")]
    void Build()
    {
        upgradePanels = [.. Enumerable.Range(0, MostSkills).Select(static _ => Template.Make<UpgradeSkillPanel>())];
        extraSkillCard = Kit.StateCard("gift", Keys.Extra_skill);
        extraSkillPanel = new Box { name = "Extra skill" }.Sized(0, 130).With(extraSkillCard.Fill());
        portrait = new RiderPoster()
            .With(stars.At(RiderPoster.TextLeft, -98, 0, 52, 0, 1), powerText.At(RiderPoster.TextLeft, 34, 400, 78, 0, 0));
        list = Kit.ColumnList(out var container, gap: 16, least: 900).Get<ScrollView>()!;
        container.sceneObject.Add([portrait, .. upgradePanels, extraSkillPanel, storage = Template.Make<SkillPointsStorage>()]);
        page = AddPage(ScreenType.Skills, list, beside: true);
        page.placed += isWide =>
        {
            // In a wide window the rider stands under the title with his points.
            const float Left = 40, Width = 960;
            var to = isWide ? page.sceneObject : container.sceneObject;
            portrait.sceneObject.SetParent(to);
            storage.sceneObject.SetParent(to);
            if (isWide)
            {
                portrait.At(Left, -Summary.Y, Width, RiderPoster.PosterHeight, 0, 1);
                storage.At(Left, -Summary.Y - RiderPoster.PosterHeight - 20, Width, SkillPointsStorage.Height, 0, 1);
            }
            else
            {
                // After the change of parent the portrait has to be put back at the top of the
                // list.
                portrait.Sized(0, RiderPoster.PosterHeight).sceneObject.siblingIndex = 0;
                storage.Sized(0, SkillPointsStorage.Height);
            }
            FillRoom();
        };
    }

    /// <summary>In a wide window there is room below a single skill: the rider himself stands there.</summary>
    void FillRoom()
    {
        const float Left = 1020, Card = UpgradeSkillPanel.HeightInWide + 16, Gaps = 50, Extra = 146, Largest = 1.4f;
        // The page can be placed before a rider is known; Init calls again once he is set.
        if (!page.isWide || cyclist == null) return;
        // Enlarges the list to fill the free height, from 1 up to 1.4 times. Two skills need 2 *
        // 388 + 50 + 146 = 972, so a room of 1215 gives 1.25. The 146 is the extra skill's panel,
        // 130 and a gap of 16, which is shown only beside two skills.
        var scale = Math.Clamp((page.rectTransform.size.Y - Spread.Top - BottomPanel.Height) / (cyclist.skills.Count * Card + Gaps
            + (cyclist.skills.Count == 2 ? Extra : 0)), 1, Largest);
        Spread.Enlarge(list, scale);
        pageFigure.active = cyclist.skills.Count == 1;
        pageFigure.Show(cyclist);
        // Starts below the one card at its enlarged height, so it must use the same scale as the
        // list.
        pageFigure.Fill(Left, Spread.Top + Card * scale, 20, BottomPanel.Height);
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
        // Exactly two: a third skill fills the last place, and the offer goes.
        extraSkillPanel.active = cyclist.skills.Count == 2;
        if (isAtTop) extraSkillCard.ShowNext(Kit.Button(Keys.Add_skill, OnClickExtraSkill));
        else
        {
            extraSkillCard.ShowLocked(Keys.Max_tier_required);
            // Lies over the whole locked card. The handler asks isAtTop again and then explains
            // the condition instead of opening the popup.
            extraSkillCard.Add(new Button(OnClickExtraSkill) { name = "Why" }.Fill());
        }
    }
}
