/*
 * Builds the level card once and redraws it for the rider at hand. Build makes the widgets and
 * wires the three buttons to the gold and gem purchases. For a rider with levels left, a refresh
 * writes gains and prices through Show; ShowLevel comes last and picks the open or the one-line
 * form.
 */
namespace Game;

partial class UpgradeLevelPanel
{
    const float Open = 246;

    public PushButton upgradePanel, multiUpgradePanel, upgradeGemPanel;
    public Image maxLevelStateIcon;
    Bar bar;
    Box buttons;

    void Build()
    {
        upgradePanel = Button(Look.Green, "gold", () => UpgradeGold(false));
        multiUpgradePanel = Button(Look.Yellow, "gold", () => UpgradeGold(true));
        upgradeGemPanel = Button(Look.Purple, "gem", UpgradeGems);
        Add(Kit.Card().Fill(), Kit.Heading(Keys.Level).At(26, -14, 190, 60, 0, 1), (bar = Kit.Bar()).Top(18, 52, 228, 26),
            maxLevelStateIcon = Kit.Icon("checkGreen").At(-26, -14, 58, 58, 1, 1),
            buttons = Buttons(upgradePanel, multiUpgradePanel, upgradeGemPanel).Top(84, 136, 22, 22));
        this.Sized(0, Open);
    }

    static PushButton Button(Look look, string resource, Action clicked) =>
        Kit.Button(default, clicked, look, resource, default(LocalText), stacked: true);

    static void Show(PushButton button, int levels, int price)
    {
        button.text = $"+{levels * Defs.game.cyclist_power_per_level:N0} {TmpIcons.power}";
        button.price.text = $"{price:N0}";
    }

    void ShowLevel(bool isUpgradable)
    {
        // Without the cast, whole-number division would give 0 for each level below the highest.
        bar.value = cyclist.level / (float)cyclist.maxLevel;
        bar.text = $"{cyclist.level} / {cyclist.maxLevel}";
        // At the highest level the check mark takes 26 + 58 = 84 from the right edge, so a margin
        // of 104 keeps the bar clear of it.
        bar.Top(18, 52, 228, isUpgradable ? 26 : 104);
        maxLevelStateIcon.active = !isUpgradable;
        buttons.active = isUpgradable;
        this.Sized(0, isUpgradable ? Open : Line);
    }
}
