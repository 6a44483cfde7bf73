/*
 * Builds the window for a single rider: his card at the left, three rows of facts beside it, the
 * skills below and two buttons at the bottom. The labels are left empty for Init, which fills them
 * and then calls FitHeight, as the skills text is the part whose height varies.
 */
namespace Game;

partial class PreplayCyclistDialog
{
    const float TextTop = 410, TextWidth = 852, Buttons = 140;
    DialogWindow window;

    [Template("Popups/Dialogs/PreplayCyclistDialog")]
    void Build()
    {
        window = Kit.Window(default, OnClickClose);
        window.headerText.isLiteral = true;
        portrait = new RiderCard();
        // Both fields hold the same label, so what is written to skillsText is also the dialog's
        // text.
        dialogText = skillsText = Kit.Text(default, Lettering.Body.Sized(34));
        firstButton = Kit.Button(Keys.Add_to_team, OnClickFirst);
        firstButtonText = firstButton.label!;
        upgradeCyclistButton = Kit.Button(Keys.Train_cyclist, OnClickSecond, Look.Yellow, icon: "gym");
        window.body.Add(portrait.At(6, -4, 250, 364, 0, 1),
            Fact(0, "power", Keys.Power, out powerText), Fact(1, "level", Keys.Level, out levelText),
            Fact(2, "tierStar", Keys.Tier, out tierText), skillsText, Kit.Choices(upgradeCyclistButton, firstButton).Bottom(0, Buttons));
        AddDialog(window);
    }

    static Widget Fact(int row, string icon, LocalText name, out Label value)
    {
        value = Kit.Line(default, Lettering.Number.Sized(46), TextAlign.Right);
        // Rows are 108 high and start every 122, so the three begin at 0, 122 and 244 and the last
        // ends at 352, above the skills at 410.
        return Kit.Inset().Top(row * 122, 108, left: 290).With(
            Kit.Icon(icon).At(22, 0, 66, 66, 0), Kit.Line(name, Lettering.RowTitle.In(Palette.Slate)).Fill(left: 106, right: 250),
            value.Fill(left: 300, right: 28));
    }

    void FitHeight()
    {
        const float Frame = Skins.DialogHeader + Skins.DialogLine + 30 + 48;
        // The text has to be set before it is measured. Skills 200 high give a window of Frame +
        // 410 + 200 + 34 + 140, which is Frame + 784.
        var height = skillsText.HeightFor(TextWidth);
        skillsText.Top(TextTop, height, 6, 6);
        window.height = Frame + TextTop + height + 34 + Buttons;
    }
}
