/*
 * Lays out the result of a bonus sprint: a free card and a premium offer under a title band, with
 * their arrival and departure. Build leaves the reward labels empty. The debriefing calls Init
 * first and activates the canvas later, and that activation triggers Show. HideTrigger plays the
 * way out and ends in OnPanelHidden.
 */
namespace Game;

partial class ResultPanelBonusMinigame
{
    /// <summary>
    /// The last step of Arrive ends at 0.5 + 0.3 = 0.8 seconds, so a ShowSeconds below that would
    /// cut off the arrival of the free card.
    /// </summary>
    const float ShowSeconds = 0.9f, BandTop = 250;
    readonly RewardPanel freeGoods = new(216), premiumGoods = new(176);
    Widget premiumOffer;

    [Template("Results/ResultPanelBonusMinigame")]
    void Build()
    {
        var dim = Kit.Dim();
        var band = new ResultBand("", Look.Purple);
        band.titleText.Say(Keys.Bonus);
        rewardFreeText = Loot(Lettering.Display.Sized(72) with { skewed = false });
        rewardPremiumText = Loot(Lettering.Display.Sized(92).Outlined(Look.Purple.lip) with { skewed = false });
        rewardPremiumButton = Kit.Button("", OnClickPremium);
        rewardPremiumButton.shines = true;
        // This is the button's own label, so text set through the field shows on the button.
        buyPremiumButtonText = rewardPremiumButton.label!;
        var free = new Image(Skins.BlueCard) { name = "Free" }.With(new RestedHands(),
            rewardFreeText.Fill(50, 26, 50, 206), freeGoods.Top(36, 228),
            Kit.Button(Keys.Claim, OnClickFree, Look.Yellow).Bottom(44, 132, left: 130, right: 130));
        premiumOffer = new Image(Skins.BigOffer(Look.Purple)) { name = "Premium" }.With(new RestedHands(),
            Kit.Icon("gift").At(60, 70, 320, 320, 0), Kit.Strip(Keys.Premium, Look.Red).At(0, 26, 0, 56, 0.5f, 1),
            rewardPremiumText.Fill(400, 40, 40, 200), premiumGoods.Top(130, 188, 392, 24),
            rewardPremiumButton.Bottom(50, 140, left: 170, right: 170));
        textBestSizeGroup = new TextBestSizeGroup { executeAtStart = false, texts = [rewardPremiumButton.label!] };
        var (content, group) = (new Box { name = "Content" }.At(0, 0, Screen.Width, Screen.LeastHeight), new Group());
        content.Add(group, Kit.Glow().At(0, 150, 1700, 1700), premiumOffer, free, band.Top(BandTop, 196));
        this.Fill()
            .Add(panelGroup = new Group(), textBestSizeGroup, dim, new Spread(Arrange).With(content), animator = new Animator(Clock.Real)
                .On("Show", ShowSeconds, t => Arrive(t * ShowSeconds), OnPanelShown).At(0.05f, OnResultPanelShown)
                .At(0.3f, () => content.Add(new Confetti(80, 1600).At(0, 300, 10, 10)))
                .On(HideTrigger, 0.2f, t =>
                {
                    (content.scale, group.opacity) = (1 - 0.08f * t, 1 - t);
                    // The dim lies outside content, where the group's opacity doesn't reach it, so
                    // it needs a fade of its own.
                    dim.color = Palette.Dim.Fade(1 - t);
                }, OnPanelHidden));

        // Both offers stand beside each other where there is room.
        void Arrange(bool isWide)
        {
            band.enlarged = isWide ? Spread.Larger : 1;
            if (isWide)
            {
                premiumOffer.At(-480, -120, 1000, 600);
                free.At(510, -120, 900, 500);
            }
            else
            {
                // Starts below the band, which ends at 250 + 196 = 446, and ends at 1120, 44 above
                // the free card. A change to one height has to move what follows.
                premiumOffer.Top(520, 600, left: 40, right: 40);
                free.Top(1164, 500, left: 90, right: 90);
            }
        }

        void Arrive(float seconds)
        {
            dim.color = Palette.Dim.Fade(Part(0, 0.16f));
            band.shift = new(-1200 * (1 - Ease.Out(Part(0.1f, 0.24f))), 0);
            // OutBack swings past 1 before it settles. The 0.001 keeps the scale above 0 while the
            // card waits for its turn.
            premiumOffer.scale = 0.001f + Ease.OutBack(Part(0.26f, 0.3f), 0.1f);
            free.scale = 0.001f + Ease.OutBack(Part(0.5f, 0.3f), 0.1f);

            // Progress of one step, from 0 to 1: Part(0.26f, 0.3f) is 0 until 0.26 seconds, 0.5 at
            // 0.41 and stays 1 from 0.56 on.
            float Part(float from, float length) => Math.Clamp((seconds - from) / length, 0, 1);
        }
    }

    /// <summary>By itself, as soon as it may be seen.</summary>
    protected override void OnActivated() => animator.SetTrigger("Show");

    static Label Loot(TextStyle style) => new("", style) { align = TextAlign.Center };
}
