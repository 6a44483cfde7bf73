/*
 * Builds the victory panel's widgets, places them, and turns from the winner to the item cards.
 * Build hides the cards, the storage messages and the white screen until other methods need them,
 * and Lay places things for a wide or a narrow window. Turn knows its first call by the cards
 * still being inactive, so nothing else may activate them earlier.
 */
namespace Game;

partial class WinPanel
{
    /// <summary>Six cards in two rows.</summary>
    const float CardGap = 24, CardsWidth = 3 * MergeItemRewardCard.Width + 2 * CardGap;
    const float CardDelay = 0.22f;

    Widget cards;
    readonly Winner winner = new();

    [Template("Results/WinPanel")]
    void Build()
    {
        Build(Look.Red, Hue.Legendary, Hue.Night);
        backgroundTop.Add(glow = Kit.Glow().At(0, -440, 1700, 1700, 0.5f, 0));
        resultText = band.titleText;
        tipText.Say(Keys.Win_panel_pro_tip);
        (emptyCardContainer, itemCardContainer) = (Cards("Places"), Cards("Items"));
        // Both grids have the same place, cells and gaps, so the empty card and the item card of
        // one index share a spot.
        cards = new Box { name = "Cards", active = false }.Fill().With(emptyCardContainer, itemCardContainer);
        picture.Add(winner.Fill(), cards);

        mergeCapacityStatusText = Kit.Chip("mergeBox");
        mergeCapacityFullText = Kit.Chip("mergeBox", Keys.Merge_storage_is_full);
        mergeCapacityStatusText.style = mergeCapacityStatusText.style.Sized(30);
        adBonusRewardText = Kit.Line(default, Lettering.Display.Sized(84).Outlined(Look.Purple.lip), TextAlign.Center);
        adBonusRewardText.color = Palette.Yellow;
        adBonusRewardText.active = false;
        // The multiplier overshoots: it grows from nothing to 1.4 times its size at 0.18 and is
        // back at 1 at 0.32.
        adBonusRewardText.Add(
            new ScaleTween { looping = false, clock = Clock.Real, curve = new(new(0, 0), new(0.18f, 1.4f), new(0.32f, 1)) });

        extraGoldAdButton = Kit.Button("", OnClickExtraGoldAdReward, Look.Purple);
        extraGoldAdButtonText = extraGoldAdButton.label!;
        whiteFakeAdScreen = new Image(Skins.Plain) { name = "White", active = false };
        actions.Add(extraGoldAdButton);
        mergeCapacityStatusText.active = mergeCapacityFullText.active = false;
        content.Add(mergeCapacityStatusText, mergeCapacityFullText);
        Add(whiteFakeAdScreen.FillWindow());
    }

    protected override void Lay(bool isWide)
    {
        base.Lay(isWide);
        winner.Lay(isWide);
        foreach (var status in new[] { mergeCapacityStatusText, mergeCapacityFullText })
        {
            if (isWide) status.At(WideAside, -BelowReward, 0, 64, 0.5f, 1);
            else status.At(0, 510, 0, 64, 0.5f, 0);
        }
        // The scale depends on the window and on the number of cards: two cards in a wide window
        // get 1.35 * 1.5 = 2.025, four in a narrow one get 1.
        SizeCards();
        if (isWide) extraGoldAdButton.At(810, 108, 700, 132, 0.5f, 0);
        else extraGoldAdButton.Bottom(268, 132, left: 150, right: 150);
    }

    static Box Cards(string name) => new Box { name = name }.At(0, 10, CardsWidth, PictureHeight).With(
        new Grid { cell = new(MergeItemRewardCard.Width, MergeItemRewardCard.Height), gap = new(CardGap), align = new(0.5f, 0.5f) });

    /// <summary>One or two take the winner's room.</summary>
    void SizeCards() =>
        emptyCardContainer.scale = itemCardContainer.scale = (page.isWide ? 1.35f : 1) * (itemCards.Count < 3 ? 1.5f : 1);

    void ShowExtraGoldAd(bool shown)
    {
        extraGoldAdButton.active = shown;
        // A hidden button keeps its old text, since the next showing writes it anew.
        if (!shown) return;
        var icon = player.currentSeasonPass is { no_ads_this_season: true } ? TmpIcons.noAdCollect : TmpIcons.video;
        extraGoldAdButton.text = $"{icon}  {extraAdRewardMultiplier}x{ResourceType.gold.Glyph()} {Keys.Reward}";
    }

    protected override void Celebrate()
    {
        var confetti = new Confetti(90, 1700);
        content.Add(confetti.At(0, 260, 10, 10));
        // Nothing flies across the winner's face.
        confetti.sceneObject.siblingIndex = 0;
        // The world's own paper falls on; this is the burst of the moment.
        AudioPlayer.PlayOneShotSfx2D(AudioPlayer.library.foldOut);
    }

    /// <summary>The winner makes room, and each box opens.</summary>
    protected override void Turn(float part)
    {
        // This part must run once in a turn, or the cards would begin to fade in again with each
        // call.
        if (!cards.active)
        {
            cards.active = true;
            // The layout may have been done before the cards were made, when a count of 0 gave the
            // larger scale.
            SizeCards();
            // The cards follow each other: the first gets a delay of 0.35, the third 0.35 + 2 *
            // 0.22 = 0.79.
            for (var i = 0; i < itemCards.Count; i++) itemCards[i].FadeIn(0.35f + i * CardDelay);
            // TurnByItself reads an inactive continue button as a sign that the page has already
            // been turned.
            continueButton.active = false;
            claimButton.active = true;
        }
        Pop(winner, 1 - part);
        Pop(cards, part);
    }
}
