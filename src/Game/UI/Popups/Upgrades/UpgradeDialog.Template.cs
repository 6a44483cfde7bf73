/*
 * Builds the widgets that Init and ShowTop fill, so it has to run before them. Texts and prices
 * start empty because they depend on the building. The gold button answers First and the gem
 * button Second, which Building.Upgrade turns into the currency.
 */
namespace Game;

partial class UpgradeDialog
{
    public PushButton secondButton;
    public Label headerText, levelText, descriptionText;
    Image icon;
    DialogWindow window;

    [Template("Popups/Dialogs/UpgradeDialog")]
    void Build()
    {
        // Kept in a field because ShowTop takes the row of buttons off its height: 770 - 170
        // leaves 600.
        window = Kit.Window("", OnClickClose, height: 770);
        headerText = window.headerText;
        levelText = Kit.Heading("");
        // This text, the first button and its label are fields of the base class, filled here.
        dialogText = Kit.Text("", Lettering.RowTitle);
        descriptionText = Kit.Text("", Lettering.Label.Sized(32).In(Palette.Slate));
        firstButton = Kit.Button(Keys.Upgrade, OnClickFirst, Look.Green, "gold", "", stacked: true);
        secondButton = Kit.Button(Keys.Upgrade, OnClickSecond, Look.Purple, "gem", "", stacked: true);
        firstButtonText = firstButton.label!;
        window.body.Add(
            Kit.Inset().Top(6, 232)
                .With((icon = Kit.Icon("camp")).At(24, 0, 176, 176, 0), levelText.Top(26, 60, 226, 20), dialogText.Top(92, 120, 226, 20)),
            descriptionText.Top(258, 84, 12, 130), Kit.IconButton("info", OnClickShowAllUpgrades).At(0, -254, 104, 108, 1, 1),
            new Box { name = "Buttons" }.Bottom(0, 156)
                .With(new Row { gap = 24, stretch = true }, firstButton.Flexible(), secondButton.Flexible()));
        AddDialog(window);
    }
}
