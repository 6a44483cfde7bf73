/*
 * Builds the offer window without any content: the rider's panel, a list for the goods, and below
 * them the limit and the buy button. Init fills it for a trade. The description is made here but
 * joins the list only in InitResourcesPanel, so that it comes after the goods.
 */
namespace Game;

partial class TradeOfferInfoPopup
{
    public IntConstant maxTierAsStringFromValue = IntConstant.maxTierAsStringFromValue;
    public Widget cyclistPanel;
    public RiderCard portrait;
    public Label bubbleText, tierText, levelText, powerText, descriptionText, limitedOfferText;
    public List<Label> skillTexts = [];
    public RectTransform resourcesContent;
    public PushButton buyButton;
    /// <summary>
    /// The rider's height plus a gap of 14, together 384. The list begins there, and Init counts
    /// the same room into the window's height.
    /// </summary>
    const float RiderHeight = 370, RiderRoom = RiderHeight + 14;
    DialogWindow window;

    [Template("Popups/TradeOfferInfoPopup")]
    void Build()
    {
        window = Kit.Window(default, OnClickClose, Look.Purple, 1240);
        buyButton = Kit.Button(default, OnClickBuy);
        buyButton.shines = true;
        portrait = new RiderCard();
        bubbleText = Kit.Line(default, Lettering.Heading.Sized(40));
        (tierText, levelText, powerText) = (Fact(), Fact(), Fact());
        var facts = new Box { name = "Facts" }.With(new Column { gap = 4, stretch = true }, bubbleText.Sized(0, 52), levelText, tierText,
            Kit.Pressable(new Image(Skins.Inset) { name = "Power" }.Sized(0, 54).With(powerText.Fill(14, 0, 14, 0)), OnClickPowerValue));
        // InitCyclistPanel hides the lines a rider has no skill for; a fourth skill would not be
        // shown.
        for (var i = 0; i < 3; i++)
        {
            skillTexts.Add(Fact());
            facts.Add(skillTexts[i]);
        }
        cyclistPanel = new Box { name = "Rider" }.With(portrait.At(6, 0, 220, 320, 0), facts.Fill(left: 254, top: 8));
        descriptionText = Kit.Text(default, Lettering.Body.Sized(32), TextAlign.Center);
        descriptionText.autoSize = false;
        limitedOfferText = Kit.Caption(default, TextAlign.Center);
        var list = Kit.List(out resourcesContent, gap: 14, side: 0);
        window.ShowFirst(cyclistPanel, RiderHeight, RiderRoom, beside: 852, top: 12, grows: false);
        // Worked out at each placing, because only Init decides whether there is a rider: the list
        // begins at 384 with one and at 0 without. The 210 at the bottom keep it clear of the
        // limit, which reaches up to 152 + 40 = 192.
        window.placed += _ => list.Fill(top: cyclistPanel.active ? RiderRoom : 0, bottom: 210);
        window.body.Add(list, limitedOfferText.Bottom(152, 40), buyButton.Alone());
        AddWindow(window);

        static Label Fact() => Kit.Line(default, Lettering.Label.Sized(31)).Sized(0, 44);
    }
}
