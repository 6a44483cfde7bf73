/*
 * Builds the dialog for a technology: its icon, level and description in an inset, and below them
 * the time, two buttons and a check mark. The texts start empty and the parts that depend on the
 * state start hidden, so they have to be filled and switched on before the dialog says anything.
 */
namespace Game;

partial class UpgradeTechDialog
{
    Image icon;

    [Template("Popups/UpgradeTechDialog")]
    void Build()
    {
        var window = Kit.Window("", OnClickClose, height: 700);
        // The window's own header serves as this label, so a text set here becomes the title.
        techLabelText = window.headerText;
        techLevelText = Kit.Heading("");
        descriptionText = Kit.Text("", Lettering.RowTitle);
        timeText = Kit.Line("", Lettering.Number);
        timeObject = new Box { name = "Time" }.Top(258, 74)
            .With(new Row { gap = 14, align = new(0.5f, 0.5f) }, Kit.Icon("clock").Sized(66, 66), timeText);
        upgradeButton = Kit.Button(Keys.Research, OnClickPositive, Look.Green, "gold", "");
        speedupButton = Kit.Button(Keys.Speed_up, OnClickPositive, Look.Purple, "gem", "");
        doneIcon = Kit.Check();
        // Both buttons are placed alike by Alone and call the same handler, so they would overlap
        // if active together.
        upgradeButton.active = speedupButton.active = timeObject.active = doneIcon.active = false;
        window.body.Add(Kit.Inset().Top(6, 232).With((icon = Kit.Icon("power")).At(24, 0, 166, 166, 0), techLevelText.Top(26, 60, 216, 20),
            descriptionText.Top(86, 86, 216, 20), Kit.Line(Keys.With_each_level, Lettering.Caption).Top(176, 36, 216, 20)),
            timeObject, upgradeButton.Alone(), speedupButton.Alone(), doneIcon.At(0, 40, 130, 140, 0.5f, 0));
        AddWindow(window);
    }
}
