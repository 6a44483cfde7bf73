/*
 * Builds the reward popup in two halves that meet at a slanting seam: glow, picture and level
 * above; amounts, merge cards and the claim button below; a band across the middle. The motion
 * made at the end of Build changes the level text and, where there are merge items, brings in the
 * cards through OpenCards. SetBottomBackgroundAngle fits the lower ground to the real width of the
 * screen and has to come after Build, which creates that image.
 */
namespace Game;

partial class SuperTrackPopup
{
    /// <summary>
    /// Seam is measured downwards from the top of the window. Where a position counts from the
    /// middle instead, it is taken from half of the window's height.
    /// </summary>
    const float Seam = 760, Lean = 3.18f, CardSize = 0.72f, CardDelay = 0.2f;

    [Template("Popups/SuperTrackPopup")]
    void Build()
    {
        (goldSprite, gemsSprite) = (Icons.Get("mergePileGold5"), Icons.Get("mergePileGem5"));
        backgroundBottom = new Image(Skins.Backdrop(Hue.Night)) { name = "Ground", angle = Lean };
        // With the pivot in the middle of the upper edge, the ground turns about the seam and that
        // point stays where it is.
        backgroundBottom.rectTransform.pivot = new(0.5f, 1);
        icon = new Image { name = "Reward", preserveAspect = true, takesTouches = false };
        levelText = Kit.Line(default, Lettering.Display.Sized(64).Outlined(Look.Yellow.lip), TextAlign.Center);
        levelPanel = new Image(Skins.Burst) { name = "Level" }.At(350, -440, 220, 230, 0.5f, 1).With(levelText.Fill(18, 10, 18, 20));
        levelText.angle = -8;
        rewardTexts = [Line(0), Line(1), Line(2)];
        (emptyCardContainer, itemCardContainer) = (Cards("Places"), Cards("Items"));
        mergeCapacityStatusText = Kit.Chip("mergeBox").At(0, 664, 0, 64, 0.5f, 0);
        mergeCapacityFullText = Kit.Chip("mergeBox", Keys.Merge_storage_is_full).At(0, 320, 0, 64, 0.5f, 0);
        mergeCapacityStatusText.style = mergeCapacityStatusText.style.Sized(30);
        var band = new ResultBand("", Look.Purple);
        band.titleText.Say(Keys.Congratulations);
        var claim = Kit.Button(Keys.Claim, OnClickClaim).Bottom(110, 156, left: 150, right: 150);
        claim.shines = true;
        // Starts at scale 0 and is grown only by the Switch step of the motion below, so without
        // merge items the cards stay unseen.
        var cards = new Box { name = "Cards", scale = 0 }.Fill().With(emptyCardContainer, itemCardContainer);
        var (top, bottom) = (new Box { name = "Reward" }.Fill(), new Box { name = "Contents" }.Fill());
        top.Add(Kit.Glow().At(0, 480, 1900, 1900, 0.5f, 1), icon.Top(190, 520, left: 230, right: 230), levelPanel);
        bottom.Add(rewardTexts[0], rewardTexts[1], rewardTexts[2], cards, mergeCapacityStatusText, mergeCapacityFullText, claim);
        var (dim, window) = (Kit.Dim(), new Box { name = "Window" }.At(0, 0, Screen.Width, Screen.LeastHeight));
        // The order matters, as later children are drawn over earlier ones: the ground hides the
        // lower part of the glow, the contents lie on the ground, and the band covers the seam.
        window.Add(top, backgroundBottom, bottom, band.At(0, Screen.LeastHeight / 2 - Seam, Screen.Width, 196));
        window.Add(new Confetti(80, 1600).At(0, 260, 10, 10));
        Add(dim, window, animator = Motion.Popup(window, dim, OnAnimEventFinishClosing)
            .On("Level", 0.9f, end: OnAnimEventChangeLevelText, layer: 1)
            .Switch(HasMerge, 0.3f, t => cards.scale = t, onEnd: OpenCards));
    }

    /// <summary>The newcomers lie over their places.</summary>
    static Box Cards(string name) => new Box { name = name, scale = CardSize }.At(0, 420, 1300, MergeItemRewardCard.Height, 0.5f, 0).With(
        new Grid { cell = new(MergeItemRewardCard.Width, MergeItemRewardCard.Height), gap = new(24), align = new(0.5f, 0.5f) });

    void OpenCards()
    {
        // Each card starts a little after the one before, with delays of 0, 0.2, 0.4 and so on.
        for (var i = 0; i < shownCards.Count; i++) shownCards[i].FadeIn(i * CardDelay);
    }

    /// <summary>The light rises by the same height across any width.</summary>
    public void SetBottomBackgroundAngle()
    {
        var width = Screen.Width + 2 * Screen.sideMargin;
        backgroundBottom.At(0, Screen.LeastHeight / 2 - Seam, width + 160, Screen.size.Y / 2 + 460);
        backgroundBottom.rectTransform.pivot = new(0.5f, 1);
        // Keeps the rise that Lean gives over Screen.Width and spreads it over the real width.
        // Without side margins the angle remains 3.18 degrees; at double the width it is about
        // 1.59.
        backgroundBottom.angle = MathF.Atan2(MathF.Tan(Lean * MathF.PI / 180) * Screen.Width, width) * 180 / MathF.PI;
    }

    /// <summary>
    /// The three lines start at 890, 1000 and 1110 from the top, all below the seam.
    /// </summary>
    static Label Line(int index) => Kit.Line("", Lettering.Display.Sized(84).Outlined(), TextAlign.Center).Top(Seam + 130 + 110 * index, 110, left: 60, right: 60);
}
