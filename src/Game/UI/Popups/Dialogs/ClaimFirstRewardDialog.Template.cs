/*
 * Creates the claim dialog's parts and sets the window's height. Build assigns the fields that
 * Init fills later, and it stacks dim, background and window itself instead of calling AddDialog.
 * FitHeight has to run after texts, goods and image are set, since it counts only the active ones.
 */
namespace Game;

partial class ClaimFirstRewardDialog
{
    const float Height = 690, TextWidth = 852, Gap = 20, ButtonRoom = 164, GoodsHeight = 232;
    RewardPanel goods;

    [Template("Popups/Dialogs/ClaimFirstRewardDialog")]
    void Build()
    {
        var dim = Kit.Dim();
        window = Kit.Window(Keys.First_reward, height: Height);
        // One label under two names: what Init writes to descriptionText is also the inherited
        // dialogText.
        descriptionText = dialogText = Kit.Text(default, align: TextAlign.Center);
        rewardText = Kit.Text(default, Lettering.Body.Sized(42) with { weight = FontWeight.Bold }, TextAlign.Center);
        goods = new(220);
        image = new Image { name = "Illustration", preserveAspect = true, takesTouches = false };
        // The preferred size is the room an illustration may take; SetImage shrinks it to the
        // picture's proportions.
        image.Add(imageLayoutElement = new LayoutElement { preferredWidth = 560, preferredHeight = 300 });
        // Sharing the button with firstButton lets the inherited Enter handling press Claim.
        firstButton = claimButton = Kit.Button(Keys.Claim, OnClickFirst);
        firstButtonText = claimButton.label!;
        claimButton.shines = true;
        window.body.Add(
            new Box { name = "Reward" }.Fill(bottom: ButtonRoom).With(
                new Column { gap = Gap, align = new(0.5f, 0.5f) }, descriptionText.Sized(TextWidth, 0), rewardText.Sized(TextWidth, 0),
                goods.Sized(TextWidth, GoodsHeight), image),
            claimButton.Alone());

        fourMultiplierSprite = Icons.Get("eventTokensFour");
        eventTokensMultiplierImage =
            new Image(Icons.Get("eventTokensDouble")) { name = "Multiplier", preserveAspect = true, takesTouches = false };
        iconAtlas = new NamedIconTableRemote();
        // Hangs from the window, so it moves along when ShowShop shifts that. ShowShop also reads
        // its position to find the shift.
        goToShopClaimPanel = Kit.Panel().At(0, -246, 940, 222, 0.5f, 0).With(
            eventTokensMultiplierImage.At(50, 4, 150, 150, 0),
            Kit.Button(Keys.Claim_and_go_to_shop, OnClickClaimAndGoToShop, Look.Purple, "shop").Bottom(46, 132, left: 236, right: 40));
        goToShopClaimPanel.active = false;
        window.Add(goToShopClaimPanel);

        background = new Button(OnClickBackground) { takesTouches = true }.Fill();
        // The order is the stacking: the background covers the dim but lies under the window,
        // which therefore keeps its own presses.
        Add(dim, background,
            new PopupFrame(window).Fill().With(Kit.Glow().At(0, 40, 1500, 1500), new Confetti().At(0, 200, 10, 10), window),
            animator = Motion.Popup(window, dim, OnAnimEventFinishClosing));
    }

    /// <summary>Much to say makes the window higher.</summary>
    void FitHeight()
    {
        // The fixed part of the height, around the body's content. Each active part then adds its
        // own height and one Gap: tiles and a text 100 high make 252 + 120 = 372.
        const float Frame = Skins.DialogHeader + Skins.DialogLine + 30 + 48;
        var content = image.active ? imageLayoutElement.preferredHeight + Gap : 0;
        if (goods.active) content += GoodsHeight + Gap;
        foreach (var text in (Label[])[descriptionText, rewardText])
            if (text.active) content += text.HeightFor(TextWidth) + Gap;
        // Height is the lower limit, so little content never shrinks the window below 690.
        window.height = Math.Max(Height, Frame + ButtonRoom + content);
    }
}
