/*
 * Builds the reward screen of a last merge: the band with the amount, the icon, the ad offer and
 * the claim button. Texts, icon and the state of the ad offer are left to Init and SetAdPanelMode.
 */
namespace Game;

partial class FinalRewardPopup
{
    public Label rewardText, adRewardInfoText, limitReachedText;
    public Image icon, adRewardInfoPanel;
    public MergeItemRewardCard itemCard;
    public PushButton watchAdButton, claimButton;
    /// <summary>
    /// Holds the popup's content and is locked by WatchAd while the ad request runs, so both have
    /// to use this same group.
    /// </summary>
    readonly Group inputGroup = new();

    [Template("Popups/FinalRewardPopup")]
    void Build()
    {
        var band = new ResultBand("", Look.Red);
        // The band's own title serves as the reward text, so Init writes straight into it.
        rewardText = band.titleText;
        icon = new Image { name = "Reward", preserveAspect = true, takesTouches = false };
        itemCard = new();
        adRewardInfoText = Kit.Text(default, Lettering.RowTitle.Sized(40));
        // Placed on the same spot as the ad panel. SetAdPanelMode shows one and hides the other,
        // so they don't overlap.
        limitReachedText = Kit.Text(default, Lettering.Label.Sized(36).In(Palette.White), TextAlign.Center);
        watchAdButton = Kit.Button("", WatchAd, Look.Purple);
        claimButton = Kit.MomentButton(Keys.Collect, OnClickClaim);
        adRewardInfoPanel = Kit.Card(onColor: true);
        var (content, dim) = (new Box { name = "Content" }, Kit.Dim());
        content.Add(Kit.Glow().At(0, 380, 1300, 1300), icon.At(0, 400, 400, 400), new Confetti(80, 1500).At(0, 300, 10, 10),
            band.At(0, 40, 1080, 196),
            adRewardInfoPanel.At(0, -270, 940, 300)
                .With(itemCard.At(26, 4, 230, 242, 0), adRewardInfoText.Top(34, 100, 290, 30), watchAdButton.At(-30, 40, 620, 116, 1, 0)),
            limitReachedText.At(0, -270, 860, 120),
            claimButton);
        // The animation calls back when it has finished closing, which lets the popup end after
        // the movement and not before.
        Add(inputGroup, dim, Moment.Make(content, claimButton, band), animator = Motion.Popup(content, dim, OnAnimEventFinishClosing));
    }
}
