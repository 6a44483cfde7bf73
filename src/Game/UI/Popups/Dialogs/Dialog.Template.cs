namespace Game;

partial class Dialog
{
    const float Width = 940, Top = 180, Bottom = 48, TextWidth = Width - 88, ButtonsHeight = 140, Gap = 30, AboveButtons = 24;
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
        poster = Kit.Poster(dialogIcon = Kit.Icon("info"));
        dialogIcon.active = poster.active = false;
        firstButton = Kit.Button(Keys.Ok, OnClickFirst);
        secondButton = Kit.Button(default, OnClickSecond);
        (firstButtonText, secondButtonText) = (firstButton.label!, secondButton.label!);
        buttonsGroup = new Row { gap = 24, stretch = true };
        windowBottomBg = new Box { name = "Buttons" }.With(buttonsGroup, firstButton.Flexible(), secondButton.Flexible()).Bottom(Bottom, ButtonsHeight, 44, 44);
        emptyBottom = new Box { name = "No buttons" }.Bottom(0, 0);
        window.Add(poster, dialogText, descriptionText, windowBottomBg, emptyBottom);
        AddDialog(window);
    }

    /// <summary>The window is as high as its texts, within the screen.</summary>
    void FitHeight()
    {
        var y = Top;
        if (dialogIcon.active)
        {
            poster.sprite = Skins.Poster(window.look);
            poster.Top(y, 210, left: 44, right: 44);
            y += 210 + Gap;
        }
        Place(dialogText);
        Place(descriptionText);
        var side = 44 + (firstButton.active && secondButton.active ? 0 : Kit.BesideButton);
        windowBottomBg.Bottom(Bottom, ButtonsHeight, side, side);
        y += windowBottomBg.active ? AboveButtons + ButtonsHeight + Bottom : Bottom - Gap / 2;
        window.At(0, 0, Width, Math.Max(y, windowBottomBg.active ? 400 : 290));

        void Place(Label label)
        {
            if (!label.active) return;
            var height = Math.Min(label.HeightFor(TextWidth), 1000);
            label.Top(y, height, left: 44, right: 44);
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
