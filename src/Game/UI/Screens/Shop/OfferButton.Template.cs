/*
 * Builds the card of an offer and arranges it for the room it gets in its row. BuildCard makes the
 * parts once and empty, Init fills them from the trade, and Lay then sizes and places them. That
 * order matters, because Lay and HeightIn read the trade, the texts and which tags are active. Lay
 * hands over to LayNarrow, LayHalf or LayWide, of which the first two end in Foot. It can run
 * again when a neighbour leaves the row, so each step has to bear repetition.
 */
namespace Game;

/// <summary>How much room an offer has: three, two or one in a row, or as much as a rider of the crew.</summary>
public enum OfferShape { Narrow, Half, Wide, Slim }

partial class OfferButton
{
    /// <summary>
    /// GetNecessaryTopPadding reserves just this much above a row, so no tag may stand out further:
    /// the special tag rises by 28, the timer by 24 and the corner label by 20.
    /// </summary>
    const int TagRise = 28;

    public PushButton button, clockButton, infoButton;
    public Image icon, ground, check, ribbonLabel;
    public Label labelText, gainText, descriptionText, purchaseCountText, oldCostText, ribbonLabelText;
    public Plate insideCornerLabelText;
    /// <summary>
    /// Null without a tag. SetSpecialTag destroys the old one before it puts another in its place.
    /// </summary>
    public Plate? specialTag;
    public TimerUI timerUI, badgeAlertTimerUI;
    protected ScalarTween scaleTween;
    /// <summary>
    /// Narrow until the first Lay, so the ground that Init asks for is not yet the bright one.
    /// </summary>
    protected OfferShape shape;
    /// <summary>What fades while the card itself stays.</summary>
    protected Box content;
    Box? scattered;

    /// <summary>The offer holds so many goods that they need room.</summary>
    bool isFull => trade.reward.resourcesNoNulls.Count > 2;

    /// <summary>In full color where it has the room for it.</summary>
    bool isBright =>
        shape == OfferShape.Wide && trade.type is TradeType.BASIC_PACK or TradeType.SPECIAL or TradeType.SPECIAL_RED or TradeType.CHRISTMAS;

    /// <summary>The card for its kind.</summary>
    public static OfferButton For(Trade trade) => trade.type switch
    {
        TradeType.CYCLIST or TradeType.UNIVERSAL_CYCLIST when trade.cyclistReward != null => Template.Make<CyclistOfferButton>(),
        TradeType.SPECIAL or TradeType.UNIVERSAL => Template.Make<UniversalOfferButton>(),
        TradeType.MINIGAME => Template.Make<BonusMinigameOfferButton>(),
        TradeType.EMAIL_PROTECT_ACCOUNT => Template.Make<ProtectAccountOfferButton>(),
        TradeType.SOCIALS => Template.Make<VisitSocialsOfferButton>(),
        TradeType.CLUB_SHOP_TRADE => Template.Make<ClubShopOfferButton>(),
        TradeType.BASIC_PACK when trade.oldReward != -1 => Template.Make<BenefitRewardOfferButton>(),
        _ => Template.Make<OfferButton>(),
    };

    /// <summary>
    /// A subclass with parts of its own declares its own Build and calls BuildCard from it first,
    /// as ClubShopOfferButton does.
    /// </summary>
    void Build() => BuildCard();

    protected void BuildCard()
    {
        ground = new() { name = "Card" };
        icon = new() { name = "Goods", preserveAspect = true, takesTouches = false };
        labelText = Kit.Line(default, Lettering.Label);
        gainText = Kit.Text(default, Lettering.BigNumber);
        descriptionText = Kit.Text(default, Lettering.Caption);
        purchaseCountText = Kit.Line(default, Lettering.Caption.Sized(28));
        oldCostText = Kit.Line(default, Lettering.Caption.Sized(30));
        // The price and the ground both lead to HandlePress, so a press on the card counts like
        // one on the price.
        button = Kit.Button(default, HandlePress);
        button.name = "Price";
        check = Kit.Check();
        badgeAlertTimerUI = new TimerUI { name = "Open again", allowPulsing = false };
        timerUI = new TimerUI { name = "Ends", allowPulsing = false };
        clockButton = Kit.IconButton("clock", OnClickClockButton);
        infoButton = Kit.IconButton("info", OnClickInfo);
        ribbonLabelText = Kit.Text(default, Lettering.Label.Sized(27), TextAlign.Center);
        ribbonLabel = new Image(Skins.Burst) { name = "Ribbon", takesTouches = false };
        ribbonLabel.With(ribbonLabelText.Fill(16, 24, 16, 32)).angle = -8;
        insideCornerLabelText = Kit.Strip(default);
        scaleTween = new()
        {
            looping = false, clock = Clock.Real, apply = t => ground.scale = t, curve = new(new(0, 1), new(0.16f, 1.08f), new(0.36f, 1))
        };
        Add(scaleTween, Kit.Pressable(ground, HandlePress).Fill(), ribbonLabel, insideCornerLabelText,
            timerUI.At(14, 24, 0, 50, 0, 1));
        // Lies in the ground and so swells with it when scaleTween plays. The ribbon, the corner
        // label and the timer belong to the card itself and keep their size.
        content = new Box { name = "Content" }.Fill().With(icon, labelText, gainText, descriptionText, purchaseCountText, oldCostText,
            button, badgeAlertTimerUI, clockButton, infoButton);
        icon.Add(check.At(0, 0, 60, 65));
        ground.Add(content);
    }

    /// <summary>
    /// Needs the description that Init sets. The case of the full half card stands before the one
    /// with a description, because Lay hides the description there: such a card gets 410, not 436.
    /// </summary>
    public virtual float HeightIn(OfferShape shape) => shape switch
    {
        OfferShape.Narrow or OfferShape.Slim => isFull ? 524 : 452,
        OfferShape.Half when isFull => 410,
        OfferShape.Half when descriptionText.text.Length > 0 => 436,
        _ => 350,
    };

    protected virtual Picture GetGround() =>
        isBright ? Skins.BigOffer(Skins.Sunset) : Skins.RewardTile(GetTint(), rays: shape != OfferShape.Wide);

    /// <summary>
    /// Passes over gems with an amount of 0 or less, so a pack of 0 gems and one other thing takes
    /// the tint of the other thing. If nothing is left, it is purple.
    /// </summary>
    Tint GetTint() => trade.reward.resourcesNoNulls.Find(static item => item.type != ResourceType.gems || item.amount > 0) is { } first
        ? Tint.Of($"{first.type}") : Tint.Purple;

    /// <summary>Arranges the card for the room that it has in its row.</summary>
    public virtual void Lay(OfferShape shape)
    {
        // Has to come before GetGround, which reads the shape through isBright.
        this.shape = shape;
        this.Sized(0, HeightIn(shape));
        ground.sprite = GetGround();
        var isNarrow = shape is OfferShape.Narrow or OfferShape.Slim;
        var align = isNarrow ? TextAlign.Center : TextAlign.Left;
        foreach (var text in new[] { labelText, gainText, descriptionText, purchaseCountText }) text.align = align;
        // Only a first decision: LayNarrow shows the description after all where there is no gain.
        descriptionText.active = !isNarrow && !(isFull && shape == OfferShape.Half);
        infoButton.At(14, -34, 58, 62, 0, 1);
        clockButton.At(-14, -34, 58, 62, 1, 1);
        ribbonLabel.At(24, 40, 116, 124, 1, 1);
        insideCornerLabelText.At(10, 20, 0, 50, 1, 1);
        // Makes way for the ribbon in the right corner. Without a ribbon the tag stays in the
        // middle, where SetSpecialTag put it.
        if (ribbonLabel.active) specialTag?.At(-34, TagRise, 0, 56, 0.5f, 1);
        if (isNarrow) LayNarrow();
        else if (shape == OfferShape.Half) LayHalf();
        else LayWide();
    }

    /// <summary>
    /// Stacks picture, name and gain. With several lines of gain in a card of 452, the name stands
    /// at 128 and the gain reaches from 166 to 290, just where the count in the foot begins.
    /// </summary>
    void LayNarrow()
    {
        var parts = gainText.text.Split('\n');
        // Four to six lines become two or three, five for instance as 2 + 2 + 1. The label keeps
        // the result, so the next Lay starts from the joined lines.
        if (parts.Length > 3) gainText.text = string.Join('\n', parts.Chunk(2).Select(static two => string.Join(' ', two)));
        // An empty gain also splits into one part and gets the large picture of 146.
        var lines = Math.Min(parts.Length, 3);
        var goods = lines > 1 ? 96 : 146;
        icon.Top(28, goods, 60, 60);
        if (isFull)
        {
            // Below the tags that hang into the card.
            icon.Top(40, 104, 60, 60);
            // The name has to follow the lower picture: that one ends at 144, and 96 + 18 + 32
            // puts the name at 146.
            goods += 18;
        }
        labelText.Top(goods + 32, 38, 20, 20);
        gainText.Top(goods + 70, isFull ? 172 : lines > 1 ? 124 : 64, 16, 16);
        // The description stands in for a missing gain. This must be settled before Foot, which
        // reads it to decide on the count.
        descriptionText.active = gainText.text.Length == 0;
        descriptionText.Top(goods + 70, 104, 20, 20);
        // Timer and label can't both hang from the upper edge, which is too short for them.
        if (timerUI.active) insideCornerLabelText.At(0, 120, 0, 50, 0.5f, 0);
        Foot(18, 18, 0);
    }

    void LayHalf()
    {
        labelText.style = Lettering.Heading.Sized(38);
        // Beside a ribbon or a clock a long name takes two lines.
        labelText.wraps = true;
        // The left inset is the picture's 26 + 160 and a gap of 20. The right one keeps the name
        // clear of the ribbon or the clock, and the wider ribbon is asked for first.
        labelText.Top(20, 56, 206, ribbonLabel.active ? 96 : clockButton.active ? 80 : 24);
        icon.At(26, -46, 160, 160, 0, 1);
        // The heights go with those of HeightIn. Above a description the gain ends at 206, and the
        // description begins at 218.
        gainText.Top(78, isFull ? 164 : descriptionText.text.Length > 0 ? 128 : 100, 206, 20);
        descriptionText.Top(218, 76, 30, 24);
        // With the 20 that Foot adds, 186 puts the count at 206 under the other texts, while the
        // price spans the card.
        Foot(20, 20, 186);
    }

    /// <summary>
    /// Measures from the lower edge: the price reaches from 26 to 122, the count from 128 to 162.
    /// </summary>
    void Foot(float left, float right, float textLeft)
    {
        var hasDescription = descriptionText.active && descriptionText.text.Length > 0;
        purchaseCountText.Bottom(128, 34, textLeft + 20, 20);
        // A description needs the count's place. In a half card of 436 it ends 142 above the lower
        // edge, in the middle of that line.
        purchaseCountText.active = !hasDescription;
        oldCostText.align = purchaseCountText.align;
        oldCostText.Bottom(128, 34, textLeft + 20, 20);
        button.Bottom(26, 96, left, right);
        badgeAlertTimerUI.At(0, 54, 0, 50, 0.5f, 0);
    }

    void LayWide()
    {
        const float Left = 350, PriceWide = 380;
        icon.At(40, 6, 280, 230, 0);
        if (isBright) ScatterGoods();
        labelText.style = isBright ? Lettering.Title.Outlined(Skins.Sunset.lip) : Lettering.Title;
        gainText.style = isBright ? Lettering.Number.Sized(50).Outlined(Skins.Sunset.lip) : Lettering.Number.Sized(50);
        descriptionText.style = isBright ? Lettering.Label.In(Palette.White) : Lettering.Caption;
        labelText.Top(26, 68, Left, 130);
        // There is height for one line only. The breaks are replaced in the label itself, so a
        // later Lay no longer finds them.
        gainText.text = gainText.text.Replace("\n", "  ");
        gainText.Top(94, 64, Left, 40);
        descriptionText.Top(gainText.text.Length > 0 ? 150 : 104, 62, Left, 40);
        // Both edges are measured from the left side, so the price reaches from 350 to 730 however
        // wide the card is.
        button.Bottom(30, 108, Left, -Left - PriceWide).Across(0, 0);
        badgeAlertTimerUI.At(Left + PriceWide / 2, 62, 0, 50, 0, 0);
        badgeAlertTimerUI.rectTransform.pivot = new(0.5f, 0);
        (oldCostText.style, purchaseCountText.style) = (descriptionText.style.Sized(36), descriptionText.style.Sized(34));
        oldCostText.Bottom(64, 46, Left + PriceWide + 24, 30);
        purchaseCountText.Bottom(64, 46, Left + PriceWide + 24, 30);
        // Both texts have the same place here, and the old cost goes first.
        purchaseCountText.active = oldCostText.text.Length == 0;
    }

    /// <summary>The great offer shows round its picture what is in it.</summary>
    void ScatterGoods()
    {
        // Lay can come here again, and the goods must not be added twice.
        if (scattered != null) return;
        (float x, float y, float angle)[] places = [(104, 88, -12), (-116, -68, -10), (-112, 36, 14)];
        icon.Add(scattered = new Box { name = "In it" }.Fill());
        // Zip stops at the shorter list, so a fourth thing is left out.
        foreach (var (item, (x, y, angle)) in trade.reward.resourcesNoNulls.Zip(places))
        {
            var thing = Kit.Icon($"{item.type}", rimmed: true).At(x, y, 84, 84);
            thing.angle = angle;
            scattered.Add(thing);
        }
    }
}
