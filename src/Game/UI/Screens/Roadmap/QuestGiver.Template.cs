namespace Game;

partial class QuestGiver
{
    const int Farmer = 4;
    const float Gap = 14, ButtonHeight = 88;

    /// <summary>Off where a super track stands beside him: then he holds his card below.</summary>
    public bool hasRoomBeside = true;
    Button card;
    Box buttons;
    readonly Group touches = new();
    bool isOpen;
    int closedPlace;

    void Build()
    {
        headerText = Kit.Text(default, Lettering.Label.Sized(28) with { lineHeight = 1.1f });
        progressText = Kit.Bar();
        rewardText = Kit.Line(default, Lettering.Label.Sized(28), TextAlign.Right);
        claimButton = Kit.Button(Keys.Claim, OnClickClaim);
        claimButton.gives = true;
        giveButton = Kit.Button(Keys.Give, OnClickGive);
        giveButton.spends = true;
        skipButton = Kit.Button(default, OnClickSkip, Look.White);
        exclamationMark = Kit.Badge("!");
        buttons = new Box { name = "Buttons" };
        buttons.Add(new Column { gap = 6, stretch = true }, giveButton.Sized(0, ButtonHeight), skipButton.Sized(0, ButtonHeight),
            new SizeFitter());
        card = Kit.Pressable(new Image(Skins.BlueCard) { name = "Quest" }, Toggle);
        card.Add(headerText, progressText, rewardText, claimButton, buttons.Top(0, 0, 16, 16));
        var face = new Image(Skins.Round) { name = "Ring", color = Palette.Yellow };
        Add(touches, card, Kit.Pressable(face, Toggle).Fill(-6, -6, -6, -6), Kit.Face(Farmer, PortraitForm.Round).Fill(4, 4, 4, 4),
            exclamationMark);
    }

    /// <summary>
    /// A press on the giver takes the reward that waits. Without one it only unfolds his card, whose button costs something.
    /// </summary>
    void Toggle()
    {
        if (claimButton.active)
        {
            OnClickClaim();
            return;
        }
        isOpen = !isOpen;
        // The giver's buttons lie before the tracks' stones, also before the chosen one.
        var all = sceneObject.parent!;
        if (isOpen)
        {
            closedPlace = all.siblingIndex;
            all.SetAsLastSibling();
        }
        else all.siblingIndex = closedPlace;
        Arrange();
    }

    /// <summary>The card lies on the side where the road is.</summary>
    void Arrange()
    {
        var inwards = rectTransform.anchoredPosition.X > 0 ? -1 : 1;
        var isFinished = claimButton.active;
        var (width, height) = hasRoomBeside ? (420, isFinished ? 160 : 138) : (256, isFinished ? 218 : 184);
        if (hasRoomBeside) card.At(inwards * (rectTransform.sizeDelta.X + Gap), 26, width, height, inwards < 0 ? 1 : 0, 0.5f);
        else card.At(inwards * 16, -height - 4, width, height, 0.5f, 0);
        headerText.Top(5, hasRoomBeside ? 56 : 82, 20, 20);
        progressText.Top(hasRoomBeside ? 62 : 88, 46, 20, hasRoomBeside ? 178 : 20);
        progressText.active = !isFinished;
        if (hasRoomBeside) rewardText.Top(isFinished ? 74 : 62, 46, 250, 22);
        else rewardText.Top(isFinished ? 170 : 136, 34, 20, 22);
        claimButton.Top(hasRoomBeside ? 58 : 84, 84, 18, hasRoomBeside ? 180 : 18);
        // Nobody pays to be spared what he has done.
        skipButton.active = isOpen && questDb != null && !IsFinished();
        giveButton.active = isOpen && questDb is { } quest && QuestDb.GetSinkResourceType(quest.type) != null;
        // Over the lower edge they would lie under the bar: then they stand on the card, or on the giver where he is above it.
        var standsOn =
            card.rectTransform.center.Y - height / 2 - 2 * ButtonHeight < BottomPanel.Height + TrackPopup.Height - Screen.size.Y / 2;
        if (standsOn) buttons.Bottom(hasRoomBeside ? height - 12 : height + rectTransform.sizeDelta.Y + Gap, 0, 16, 16);
        else buttons.Top(height - 12, 0, 16, 16);
        buttons.rectTransform.pivot = new(0.5f, standsOn ? 0 : 1);
    }
}
