namespace Game;

/// <summary>
/// Asks whether a building grows: what the next level does and costs, and what comes after it. First is gold, Second gems.
/// </summary>
public sealed partial class UpgradeDialog : AbstractDialog
{
    /// <summary>The row at the bottom, which the last level doesn't need.</summary>
    const float ButtonsHeight = 170;

    Building building;

    public static Task<DialogButton> Show(Building building) => Ask<UpgradeDialog>(dialog => dialog.Init(building));

    void Init(Building building)
    {
        this.building = building;
        icon.sprite = Icons.Get(Place.Of(building.screen).icon);
        if (building.next is not { } next)
        {
            ShowTop();
            return;
        }
        headerText.text = building.title;
        levelText.text = $"{Keys.Level} {next.level} / {building.all.Last().level}";
        dialogText.text = next.effect;
        var later = building.Find(next.level + 1);
        descriptionText.text = later is { } after ? $"{Keys.Level} {after.level}: {after.effect}" : "";
        firstButton.price.text = $"{next.costGold:N0}";
        secondButton.price.text = $"{next.costGems:N0}";
        (firstButton.tooDear, secondButton.tooDear) = (Player.instance.gold < next.costGold, Player.instance.gems < next.costGems);
        secondButton.active = next.costGems != 0;
    }

    /// <summary>Nothing more to buy; what all the levels have brought can still be read.</summary>
    void ShowTop()
    {
        headerText.text = building.screen == ScreenType.Camp ? Keys.Info : Keys.Max_level;
        dialogText.text = building.screen == ScreenType.Camp ? Keys.Maximum_level_reached : Keys.Max_upgrade_level_reached;
        levelText.text = $"{Keys.Level} {building.level}";
        descriptionText.text = Keys.Max_level_info;
        firstButton.active = secondButton.active = false;
        window.height -= ButtonsHeight;
    }

    public void OnClickSecond() => OnClickButton(DialogButton.Second);
    public void OnClickShowAllUpgrades() => AllUpgradesPopup.Show(building).Forget();
}
