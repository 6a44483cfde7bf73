namespace Game;

partial class QuestGiver
{
    const int Farmer = 9;
    const float CardWidth = 420, CardHeight = 138, ButtonHeight = 84;

    Image card;
    Box buttons;

    void Build()
    {
        headerText = Kit.Line(default, Lettering.Label.Sized(30));
        progressText = Kit.Bar();
        rewardText = Kit.Line(default, Lettering.Label.Sized(28), TextAlign.Right);
        claimButton = Kit.Button(Keys.Claim, OnClickClaim);
        giveButton = Kit.Button(Keys.Give, OnClickGive);
        skipButton = Kit.Button(Keys.Skip, OnClickSkip, Look.White);
        exclamationMark = Kit.Badge("!");
        buttons = new Box { name = "Buttons" }.Bottom(-ButtonHeight + 4, ButtonHeight, 16, 16);
        buttons.Add(new Row { gap = 12, stretch = true }, claimButton.Flexible(1), giveButton.Flexible(1), skipButton.Flexible(1));
        card = new Image(Skins.BlueCard) { name = "Quest", takesTouches = true };
        card.Add(new PointerDownTrigger(), headerText.Top(12, 44, 24, 24), progressText.Top(64, 46, 22, 178), rewardText.Top(64, 46, 250, 22), buttons);
        Add(card, new Image(Skins.Round) { name = "Ring", color = Palette.Yellow, takesTouches = false }.Fill(-6, -6, -6, -6),
            Kit.Face(Farmer, PortraitForm.Round).Fill(4, 4, 4, 4), exclamationMark);
    }

    /// <summary>The card lies on the side where the road is.</summary>
    void Arrange()
    {
        var toTheLeft = rectTransform.anchoredPosition.X > 0;
        card.At(toTheLeft ? -rectTransform.sizeDelta.X - 14 : rectTransform.sizeDelta.X + 14, 26, CardWidth, CardHeight, toTheLeft ? 1 : 0, 0.5f);
        buttons.active = questDb != null;
    }
}
