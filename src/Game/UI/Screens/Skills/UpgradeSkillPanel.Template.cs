/*
 * Builds and refreshes the card of one skill: its level, its effect and two buttons that raise it
 * for points or for gems. ShowSkill, ShowLevel and ShowPrices write the contents, while
 * UpdateButtonsPanel decides by the level what is visible and how high the card is. OnLateFrame
 * calls the latter again when the width crosses its limit. All of them read the skill, so it must
 * be set first.
 */
namespace Game;

partial class UpgradeSkillPanel
{
    const float Left = 176, Maxed = 172, Open = 326, NextLine = 46;
    /// <summary>The height where it also tells what the next level brings, in a wide window.</summary>
    public const float HeightInWide = Open + NextLine;

    public readonly ScaleTween scaleTween =
        new() { looping = false, clock = Clock.Real, curve = new(new(0, 1), new(0.18f, 1.06f), new(0.42f, 1)) };
    public PushButton upgradePointsButton, upgradeGemsButton;
    public Widget maxedLabel, buttonsPanel;
    Image tile, icon;
    Label nameText, descriptionText, nextText;
    bool isWide;
    Bar levelPanel;

    void Build()
    {
        // Both buttons share one handler; its argument says whether gems pay.
        upgradePointsButton = Kit.Button(default, () => OnClickUpgrade(false), Look.Green, "gold", default(LocalText), stacked: true);
        upgradeGemsButton = Kit.Button(default, () => OnClickUpgrade(true), Look.Purple, "gem", default(LocalText), stacked: true);
        maxedLabel = new Box { name = "Maxed" }.With(Kit.Icon("checkGreen").At(0, 0, 58, 58, 1),
            Kit.Line(Keys.Maxed, Lettering.Label.In(Palette.Good), TextAlign.Right).Fill(0, 0, 70, 0));
        buttonsPanel = new Box { name = "Buttons" }
            .With(new Row { gap = 16, stretch = true }, upgradePointsButton.Flexible(), upgradeGemsButton.Flexible());
        Add(inputGroup, scaleTween, Kit.Card(onColor: true).Fill(),
            (tile = new() { name = "Tile", takesTouches = false }).At(24, -20, 124, 124, 0, 1),
            (icon = new() { name = "Icon", preserveAspect = true, takesTouches = false }).At(36, -32, 100, 100, 0, 1),
            nameText = Kit.Heading(default), descriptionText = Kit.Line(default, Lettering.Caption.Sized(32)), levelPanel = Kit.Bar(),
            nextText = Kit.Line(default, Lettering.Caption.Sized(32).In(Palette.Good)),
            maxedLabel.At(-26, -86, 260, 60, 1, 1), buttonsPanel.Bottom(24, 136, 22, 22));
        nameText.Top(22, 58, Left, 380);
        levelPanel.At(-26, -26, 330, 50, 1, 1);
    }

    void ShowSkill()
    {
        (tile.sprite, icon.sprite) = (Skins.IconTile(Tint.Of(skill.type.ToString().Replace("_", ""))), Icons.Get(skill.type.ToString()));
        nameText.text = Keys.Skill_name_of_skill.Translate(("{skillName}", skill.name));
        // Points are counted for each skill apart, so the price carries the skill's own icon.
        upgradePointsButton.price.icon = icon.sprite;
        upgradePointsButton.text = upgradeGemsButton.text = Keys.Plus_number_effect.Translate(("{number}", $"{upgradeAmount:N0}"));
    }

    void ShowLevel(int level)
    {
        levelPanel.active = level > 0;
        // The cast keeps whole-number division from giving 0 below the cap. With a soft cap of 10,
        // level 7 gives 0.7 and "7 / 10", while level 12 gives 1.2 and "10 + 2".
        levelPanel.value = level / (float)softCap;
        // Levels that gems have added stand out.
        levelPanel.look = level > softCap ? Look.Purple : Look.Green;
        levelPanel.text = level <= softCap ? $"{level} / {softCap}" : $"{softCap} + {level - softCap}";
        // The strength is read from the skill and not worked out from the level passed in, so the
        // skill must already be up to date.
        descriptionText.text = $"{Keys.Effect}: {SkillHelper.GetFormattedDescription(skill.type, skill.strength)}";
    }

    /// <summary>A wide card also tells what the next level brings, below what there is.</summary>
    protected override void OnLateFrame()
    {
        const float Least = 1060;
        // Goes on only when the width has crossed the limit since the last frame; exactly 1060
        // still counts as narrow.
        if (isWide == rectTransform.size.X > Least) return;
        isWide = !isWide;
        UpdateButtonsPanel(skill.level);
    }

    void UpdateButtonsPanel(int level)
    {
        var isMaxed = level >= hardCap;
        (maxedLabel.active, buttonsPanel.active) = (isMaxed, !isMaxed);
        // From the soft cap on points no longer help, and up to the hard cap only the gem button
        // can be left.
        upgradePointsButton.active = level < softCap;
        upgradeGemsButton.active = RiderPrices.SkillTakesGems(level, softCap);
        nextText.active = isWide && !isMaxed;
        nextText.text = $"{Keys.Next_level}: {SkillHelper.GetFormattedDescription(skill.type, skill.strength + upgradeAmount)}";
        // The label of a maxed skill reaches 26 + 260 = 286 in from the right, so the text stops
        // at 290.
        descriptionText.Top(86, 48, Left, isMaxed ? 290 : 26);
        nextText.Top(86 + NextLine, 48, Left, 26);
        // Gives 172 when maxed, 372 with the line about the next level and 326 without it. It
        // reads nextText.active, so that has to be set before. FillRoom of the skills screen
        // counts on the 372.
        this.Sized(0, isMaxed ? Maxed : nextText.active ? HeightInWide : Open);
    }

    void ShowPrices()
    {
        upgradePointsButton.price.text = $"{pointsCost:N0}";
        upgradeGemsButton.price.text = $"{gemsCost:N0}";
        ShowWhatIsTooDear();
    }

    void ShowWhatIsTooDear()
    {
        // Having exactly the price is enough. The two buttons look into different purses: the
        // points of this one skill, and the player's gems.
        upgradePointsButton.tooDear = SkillPoints.instance.GetPoints(skill.type) < pointsCost;
        upgradeGemsButton.tooDear = Player.instance.gems < gemsCost;
    }
}
