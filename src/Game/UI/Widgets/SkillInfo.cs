/*
 * Shows one skill as a row with icon, name and effect, and a button that opens a dialog about it.
 * Set comes first: it stores the skill and its strength, writes the texts and colors the row by
 * its place in the list. UpdateText then measures a new strength against the stored one and lets
 * the difference float up from the row.
 */
using SkiaSharp;

namespace Game;

/// <summary>One skill of a rider: its name, what it brings, and more about it on demand. 108 high.</summary>
public sealed class SkillInfo : Image
{
    const int GainSize = 90;
    const float Height = 108;

    public SkillTextPainter skillTextPainter = SkillTextPainter.standard;
    /// <summary>Every second line has the other one.</summary>
    public SKColor evenOrderBackgroundColor = Palette.White, oddOrderBackgroundColor = Palette.Cream;
    public readonly Image tile = new() { name = "Tile", takesTouches = false },
        icon = new() { name = "Icon", preserveAspect = true, takesTouches = false };
    public readonly Label nameText = new("", Lettering.RowTitle) { wraps = false, autoSize = true };
    public readonly Label skillInfoText = new("", Lettering.Caption.Sized(29)) { wraps = false, autoSize = true };
    Skill skill;
    /// <summary>
    /// The strength last written to the row, from which UpdateText counts the gain.
    /// </summary>
    int shownStrength;

    public SkillInfo() : base(Skins.Row())
    {
        Add(tile.At(10, 4, 90, 90, 0), icon.At(18, 4, 74, 74, 0), nameText.Top(14, 42, 126, 120), skillInfoText.Top(56, 36, 126, 120),
            Kit.IconButton("info", OnClickForSkillDetailInfo).At(-14, 3, 80, 84, 1));
        this.Sized(0, Height);
    }

    /// <summary>
    /// In a narrow place the words come closer to the pictures beside them, and may take two lines, for which the row grows.
    /// </summary>
    public bool isNarrow
    {
        set
        {
            // The height that the words may take before the row has to grow.
            const float InRow = 54;
            var (left, right) = value ? (106, 100) : (126, 120);
            skillInfoText.wraps = value;
            // Measured from the present text and width, so both must be set before this, and
            // wrapping is switched on above for the same reason. A text 70 high gives 76; one of
            // 40 gives 46 and is raised to 54.
            var height = value ? Math.Max(InRow, skillInfoText.HeightFor(rectTransform.size.X - left - right) + 6) : 36;
            nameText.Top(value ? 8 : 14, 42, left, right);
            skillInfoText.Top(value ? 46 : 56, height, left, right);
            // With 76 the row becomes 108 + 22 + 8 = 138 high; with 54 or in a wide place it stays
            // at 108.
            this.Sized(0, Height + (value && height > InRow ? height - InRow + 8 : 0));
        }
    }

    public void Set(Skill skill, int order)
    {
        this.skill = skill;
        shownStrength = skill.strength;
        (tile.sprite, icon.sprite) = (Skins.IconTile(Tint.Of(skill.type.ToString().Replace("_", ""))), Icons.Get(skill.type.ToString()));
        Write();
        SetOrder(order);
    }

    /// <summary>
    /// Order 0 counts as even.
    /// </summary>
    public void SetOrder(int order) => color = order % 2 == 0 ? evenOrderBackgroundColor : oddOrderBackgroundColor;

    /// <summary>Tells what has been gained since.</summary>
    public void UpdateText(Skill skill)
    {
        // Taken before the stored strength is replaced: from 40 to 45 gives 5. Tile and icon are
        // left alone, so the skill must be of the type that Set was given.
        var gain = skill.strength - shownStrength;
        (this.skill, shownStrength) = (skill, skill.strength);
        Write();
        if (gain != 0) FloatingText.Show($"+{gain}", GainSize, new(-200, 0, 0), transform);
    }

    /// <summary>
    /// Reads the stored skill at the press, so it tells the level that came with the last update.
    /// </summary>
    public void OnClickForSkillDetailInfo() => Dialog.Show(Keys.Skill_info,
        Keys.this_skill_is_level_info.Translate(("{skillName}", skill.name), ("{number}", $"{skill.level}"))).Forget();

    void Write()
    {
        nameText.text = SkillHelper.GetName(skill.type);
        skillTextPainter.PaintSkillText(nameText, skill.type, Palette.Ink);
        // A skill without a description leaves the line empty.
        skillInfoText.text = SkillHelper.GetFormattedDescription(skill.type, skill.strength) ?? "";
    }
}
