/*
 * Builds the widgets of the message box and sizes its window to what it shows. Two templates run
 * the same Build, one with a blue window and one with a red one, and Build fills the widget fields
 * that the other half of the class writes to. Text and visibility come later, and FitHeight has to
 * run again after each such change, because it reads which widgets are active at that moment.
 */
namespace Game;

partial class Dialog
{
    const float Top = 16, Around = 212, TextWidth = 852, PosterHeight = 210, ButtonsHeight = 140, Gap = 30, AboveButtons = 24;
    DialogWindow window;
    /// <summary>In the header of a dialog that has no title.</summary>
    Image sign;

    [Template("Popups/Dialogs/Dialog")]
    void BuildDefault() => Build(Look.Blue);

    [Template("Popups/Dialogs/AlertDialog")]
    void BuildAlert() => Build(Look.Red);

    void Build(Look look)
    {
        window = Kit.Window(default, OnClickClose, look);
        (headerText, closeButton) = (window.headerText, window.closeButton);
        window.Add(sign = Kit.Icon(look == Look.Red ? "alert" : "info", rimmed: true).At(0, -14, 92, 92, 0.5f, 1));
        dialogText = Kit.Text(default, align: TextAlign.Center);
        dialogText.autoSize = false;
        descriptionText = Kit.Text(default, Lettering.Caption, TextAlign.Center);
        window.ShowFirst(poster = Kit.Poster(dialogIcon = Kit.Icon("info")), PosterHeight, Top + PosterHeight + Gap, top: Top);
        // The picture area starts hidden, and FitHeight reserves no room for it until SetIcon
        // turns both widgets on.
        dialogIcon.active = poster.active = false;
        firstButton = Kit.Button(Keys.Ok, OnClickFirst);
        secondButton = Kit.Button(default, OnClickSecond);
        (firstButtonText, secondButtonText) = (firstButton.label!, secondButton.label!);
        buttonsGroup = new Row { gap = 24, stretch = true };
        windowBottomBg = new Box { name = "Buttons" }.With(buttonsGroup, firstButton.Flexible(), secondButton.Flexible())
            .Bottom(0, ButtonsHeight);
        emptyBottom = new Box { name = "No buttons" }.Bottom(0, 0);
        window.body.Add(dialogText, descriptionText, windowBottomBg, emptyBottom);
        AddDialog(window);
    }

    /// <summary>The window is as high as its texts, within the screen.</summary>
    void FitHeight()
    {
        // y is the lower edge of what is laid out so far. With no picture, a body 100 high, no
        // description and buttons, it goes 16, 146, 310, and the window becomes 212 + 310 = 522
        // high.
        var y = Top;
        if (dialogIcon.active)
        {
            poster.look = window.look;
            y += PosterHeight + Gap;
        }
        Place(dialogText);
        Place(descriptionText);
        // Two buttons share the full width. A single one is inset equally on both sides, which
        // centres it at AloneWidth.
        var side = firstButton.active && secondButton.active ? 0 : (TextWidth - Kit.AloneWidth) / 2;
        windowBottomBg.Bottom(0, ButtonsHeight, side, side);
        // Without buttons, half of the gap that the last text left behind is taken back: 146
        // becomes 131, and the window 343 high.
        y += windowBottomBg.active ? AboveButtons + ButtonsHeight : -Gap / 2;
        window.height = Math.Max(Around + y, windowBottomBg.active ? 400 : 290);

        void Place(Label label)
        {
            // A hidden label takes neither height nor gap, so the texts below it move up.
            if (!label.active) return;
            var height = Math.Min(label.HeightFor(TextWidth), 1000);
            label.Top(y, height);
            y += height + Gap;
        }
    }

    /// <summary>A picture above the text.</summary>
    public void SetIcon(Picture picture)
    {
        dialogIcon.sprite = picture;
        dialogIcon.active = poster.active = true;
        FitHeight();
    }
}
