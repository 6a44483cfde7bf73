/*
 * Shows the skills that one kind of draw can bring, as rows of icons beside a button with the
 * price. Init hides the panel when no skill is left and sets the height that the popup adds up
 * afterwards; a press only raises buttonClicked, and the draw itself is the popup's work.
 */
namespace Game;

/// <summary>One way to an extra skill: the skills that can come, and the price.</summary>
public sealed class ExtraSkillChoiceOptionPanel : Widget
{
    const int IconsInRow = 5;
    const float IconSize = 100, Gap = 10, Padding = 20, ButtonWidth = 260;

    readonly Box skillIconsContent = new() { name = "Skills" };
    readonly PushButton button;

    public SimpleResource price { get; private set; }
    public ExtraSkillChoiceCategory category { get; private set; }

    public event Action? buttonClicked;

    public ExtraSkillChoiceOptionPanel()
    {
        button = new(() => buttonClicked?.Invoke());
        skillIconsContent.Add(new Grid { cell = new(IconSize), gap = new(Gap), columns = IconsInRow, align = new(0, 0.5f) });
        Add(Kit.Inset().Fill(), skillIconsContent.Fill(Padding, Padding, 0, Padding), button.At(-Padding, 0, ButtonWidth, 116, 1));
    }

    /// <summary>
    /// Icons are only added here and none are removed, so a panel takes one call.
    /// </summary>
    public void Init(List<SkillType> skills, SimpleResource price, ExtraSkillChoiceCategory category)
    {
        (this.price, this.category, active) = (price, category, skills.Count > 0);
        button.look = price.type == ResourceType.gems ? Look.Purple : Look.Green;
        (button.icon, button.text) = (price.type == ResourceType.gems ? "gem" : "gold", $"{price.amount:N0}");
        foreach (var type in skills)
            skillIconsContent.Add(new Image(Skins.IconTile(Tint.Of($"{type}".Replace("_", "")))) { name = $"{type}" }
                .With(Kit.Icon($"{type}").Fill(10, 10, 10, 10)));
        // Rounds up to whole rows: 7 skills give (7 + 4) / 5 = 2 rows and a height of 2 * 110 - 10
        // + 40 = 250.
        var rows = (skills.Count + IconsInRow - 1) / IconsInRow;
        this.Sized(0, rows * (IconSize + Gap) - Gap + 2 * Padding);
    }
}
