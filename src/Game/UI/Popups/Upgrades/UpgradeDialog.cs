namespace Game;

/// <summary>Asks whether a building grows: what the next level does and costs, and what comes after it. First is gold, Second gems.</summary>
public sealed partial class UpgradeDialog : AbstractDialog
{
    Building building;

    public static async Task<DialogButton> Show(Building building, Building.Level next)
    {
        var dialog = LoadDialog<UpgradeDialog>();
        dialog.Init(building, next);
        await dialog.WaitUntilGone();
        return dialog.result;
    }

    void Init(Building building, Building.Level next)
    {
        this.building = building;
        headerText.text = building.title;
        icon.sprite = Icons.Get(Place.Of(building.screen).icon);
        levelText.text = $"{Keys.Level} {next.level} / {building.all.Last().level}";
        dialogText.text = next.effect;
        var later = building.Find(next.level + 1);
        descriptionText.text = later is { } after ? $"{Keys.Level} {after.level}: {after.effect}" : "";
        firstButton.price.text = $"{next.costGold:N0}";
        secondButton.price.text = $"{next.costGems:N0}";
        secondButton.active = next.costGems != 0;
    }

    public void OnClickSecond() => OnClickButton(DialogButton.Second);
    public void OnClickShowAllUpgrades() => AllUpgradesPopup.Show(building).Forget();
}
