/*
 * Shows a trade whose reward is a rider, with portrait, skills, base power and rarity. Build makes
 * the parts, Init fills them from the trade, and Lay places them for the given shape. Init has to
 * come before Lay, because the layout depends on which skill lines are active. LayAsCard starts
 * from the slim layout and then strips it down further.
 */
namespace Game;

/// <summary>A rider who would join at once.</summary>
public sealed class CyclistOfferButton : OfferButton
{
    public SkillTextPainter skillTextPainter = SkillTextPainter.standard;
    public RaritySkinList skinList = RaritySkinList.standard;
    public RiderCard portrait;
    public List<Label> cyclistSkillTexts = [];
    public Label cyclistBasePowerText;
    public Image countryFlag;
    public RarityFlag rarityFlag;

    void Build()
    {
        BuildCard();
        portrait = new() { name = "Rider", takesTouches = false };
        cyclistBasePowerText = Kit.Line(default, Lettering.Caption.Sized(28));
        countryFlag = new() { name = "Flag", takesTouches = false };
        rarityFlag = new();
        for (var i = 0; i < 2; i++) cyclistSkillTexts.Add(Kit.Line(default, Lettering.Label.Sized(32)));
        // Flag and check are children of the portrait, so they move along when a layout shifts it.
        portrait.Add(countryFlag.At(8, 10, 48, 32, 1, 1), check.At(14, 10, 60, 65, 1));
        ground.Add(portrait, cyclistBasePowerText, rarityFlag);
        foreach (var line in cyclistSkillTexts) ground.Add(line);
        icon.active = false;
    }

    public override void Init(Trade trade)
    {
        base.Init(trade);
        // The trade must hold a rider here, whereas GetGround also copes with none and then picks
        // purple.
        var rider = new Cyclist(trade.cyclistReward!);
        portrait.Show(rider);
        cyclistBasePowerText.text = $"{Keys.Base_power}: {rider.base_power}";
        // Runs over the two lines, not over the skills: a rider with one skill leaves the second
        // line hidden, and a third skill would not be shown.
        for (var i = 0; i < cyclistSkillTexts.Count; i++)
        {
            var line = cyclistSkillTexts[i];
            line.active = i < rider.skills.Count;
            if (line.active) line.text =
                $"<color=#{skillTextPainter.GetSkillColorHex(rider.skills[i].type, Palette.Ink)}>+{rider.skills[i].strength}</color> "
                    + $"{rider.skills[i].type.Glyph()}";
        }
        if (skinList.GetSkin(rider.rarity) is { } skin) rarityFlag.Init(skin);
        // This is the flag of the player's country, not one read from the rider. No country, or
        // "---", gives that of the USA.
        countryFlag.sprite = Flags.Get(Player.instance.country is { } own and not "---" ? own : "USA");
    }

    public override float HeightIn(OfferShape shape) =>
        shape switch { OfferShape.Narrow => 650, OfferShape.Slim => CyclistCard.CrewHeight, OfferShape.Wide => 386, _ => 360 };

    protected override Picture GetGround() =>
        Skins.RewardTile(trade.cyclistReward?.rarity == Rarity.Legendary ? Tint.Gold : Tint.Purple, rays: shape == OfferShape.Narrow);

    public override void Lay(OfferShape shape)
    {
        base.Lay(shape);
        // Left of the details, away from the rider's level.
        timerUI.At(-84, 34, 0, 50, 1, 1);
        if (shape == OfferShape.Slim)
        {
            this.Sized(CyclistCard.CrewWidth, CyclistCard.CrewHeight);
            // Nothing may hang over the edge: the list would cut it off.
            if (timerUI.active) timerUI.At(0, -8, 0, 44, 0.5f, 1);
            // With a timer above it the portrait moves down from 34 to 64 and shrinks from 196 x
            // 285 to 176 x 256, so the timer's visibility has to be settled before.
            portrait.At(0, timerUI.active ? -64 : -34, timerUI.active ? 176 : 196, timerUI.active ? 256 : 285, 0.5f, 1);
            button.Bottom(22, 92, 16, 16);
            foreach (var text in new Widget[] { labelText, descriptionText, gainText, cyclistBasePowerText, rarityFlag, infoButton,
                purchaseCountText, oldCostText }.Concat(cyclistSkillTexts)) text.active = false;
            return;
        }
        // On a narrow card the rider stands where the texts would.
        (labelText.active, descriptionText.active) = (shape != OfferShape.Narrow, shape == OfferShape.Wide);
        if (shape == OfferShape.Narrow)
        {
            portrait.At(0, -72, 200, 291, 0.5f, 1);
            LayFacts(380, 24, 24);
            gainText.Bottom(130, 44, 20, 20);
            // Both branches set the style, so a card that is laid out again in another shape
            // doesn't keep the former size.
            gainText.style = Lettering.Number.Sized(34);
        }
        else
        {
            // The texts begin right of the portrait: on a half card it ends at 22 + 176 = 198 and
            // they start at 212, else it ends at 230 and they start at 262.
            var left = shape == OfferShape.Half ? 212 : 262;
            portrait.At(22, 4, shape == OfferShape.Half ? 176 : 208, shape == OfferShape.Half ? 256 : 303, 0);
            labelText.Top(18, 52, left, 88);
            LayFacts(76, left, 20);
            descriptionText.Top(162, 76, left, 40);
            gainText.Top(shape == OfferShape.Half ? 160 : 76, 50, shape == OfferShape.Half ? left : 640, 20);
            gainText.style = Lettering.Number;
            // On a wide card the right margin is 1024 - 262 - 380 = 382, which leaves the button
            // 380 wide if the card measures 1024.
            button.Bottom(26, shape == OfferShape.Half ? 96 : 112, left, shape == OfferShape.Half ? 20 : 1024 - left - 380);
        }
    }

    /// <summary>As a card of that size: only the rider and his price, and until when he can be had.</summary>
    public void LayAsCard(Vector2 size)
    {
        // The slim layout has already hidden the texts; the steps after it replace its size and
        // positions, so they have to follow.
        Lay(OfferShape.Slim);
        this.Sized(size.X, size.Y);
        ground.sprite = null;
        portrait.Fill();
        portrait.nameText.active = false;
        portrait.levelText.active = !timerUI.active;
        portrait.powerText.Top(212, 40);
        // The portrait now fills the card, and the last sibling is drawn on top, so the content
        // stays in view.
        content.sceneObject.SetAsLastSibling();
        timerUI.At(0, 6, 0, 44, 0.5f, 1);
        // The timer takes the upper edge.
        countryFlag.At(-12, -158, 48, 32, 1, 1);
        button.Bottom(-8, 64, 6, 6);
    }

    /// <summary>
    /// Places skills and base power from the given top downwards, and hides the purchase count and
    /// old cost.
    /// </summary>
    void LayFacts(float top, float left, float right)
    {
        var isNarrow = shape == OfferShape.Narrow;
        var count = cyclistSkillTexts.Count(static line => line.active);
        foreach (var (i, line) in cyclistSkillTexts.Index())
        {
            line.align = isNarrow ? TextAlign.Center : TextAlign.Left;
            // Centres the row around the active lines: two stand at -59 and 59, a single one at 0.
            // Init activates lines from the first onwards, so the index fits the count.
            if (isNarrow) line.At(118 * (i - (count - 1) / 2f), -top, 110, 44, 0.5f, 1);
            else line.At(left + 118 * i, -top, 110, 44, 0, 1);
        }
        cyclistBasePowerText.Top(top + 44, 36, left, right);
        cyclistBasePowerText.align = isNarrow ? TextAlign.Center : TextAlign.Left;
        infoButton.At(-12, -12, 58, 62, 1, 1);
        rarityFlag.active = shape == OfferShape.Wide;
        rarityFlag.At(-24, 50, 0, 62, 1, 0);
        purchaseCountText.active = oldCostText.active = false;
    }
}
