/*
 * Draws the rows about round boosters: one offers a booster for sale, the other shows how many a
 * member has bought. Show puts an offer into its bought or its open state and has to be called
 * again when that changes. A press leads to AskAndPurchase, which checks the level, then the
 * resources, then asks the player, and raises purchased for a listener to act on.
 */
namespace Game;

/// <summary>A booster: what it does and what it costs. Some need an experienced player. 172 high.</summary>
public sealed class BoosterEntry : StateCard
{
    const int LevelForStrongOnes = 30;

    readonly CvcBoosterDef boosterDef;
    PushButton purchaseButton;

    /// <summary>The player has confirmed that he buys the booster.</summary>
    public event Action<BoosterEntry, CvcBoosterDef>? purchased;

    public BoosterEntry() : this(new() { effectType = "", name = "", description = "" }) { }

    public BoosterEntry(CvcBoosterDef def) : base(def.effectType, def.name)
    {
        boosterDef = def;
        (captionText.wraps, captionText.maxLines) = (true, 2);
        SetCaption(Describe(def));
        this.Sized(0, 172);
    }

    /// <summary>A new one each time: what is applied once can't be applied again.</summary>
    Transaction price => new(boosterDef.resourceCost.type, boosterDef.resourceCost.amount);
    string priceText => $"{boosterDef.resourceCost.amount:N0} {boosterDef.resourceCost.type.Glyph()}";
    /// <summary>
    /// Only these two types ask for a level: at level 29 they are locked while the others can be
    /// bought, at 30 all are open.
    /// </summary>
    bool isAvailable => boosterDef.type is not (CvCBoosterEffectType.POINT_EXPLORATION or CvCBoosterEffectType.MONEY_POWER)
        || Player.instance.level >= LevelForStrongOnes;

    public void Show(bool isBought)
    {
        if (isBought)
        {
            ShowDone(Kit.Line(Keys.Already_bought, Lettering.RowTitle.In(Palette.Good), TextAlign.Center));
            return;
        }
        purchaseButton = ShowOpen($"{boosterDef.resourceCost.type.Glyph()} {boosterDef.resourceCost.amount:N0}", OnClickPurchase);
        if (boosterDef.resourceCost.type == ResourceType.gems) purchaseButton.look = Look.Purple;
        if (!isAvailable) purchaseButton.icon = "lock";
        // Other things than technology can be bought on the way.
        var isOutOfReach = boosterDef.resourceCost.type == ResourceType.tech_points && !price.CanApply(asCost: true);
        // Too few tech points grey the button, too few of another resource don't:
        // CheckEnoughResources deals with that after the press. A locked booster has its own
        // answer in AskAndPurchase, which names the level needed.
        purchaseButton.greyed = !isAvailable || isOutOfReach;
    }

    protected override void LayTexts()
    {
        var right = actionWidth + 36;
        // The height depends on the width left between the 128 at the left and the button, so it
        // is measured before either text is placed.
        var height = captionText.HeightFor(Screen.Width - 2 * 28 - 128 - right);
        // Centres title and caption as one block in 160. With a caption 60 high the title starts
        // at 27 and the caption at 73, right below its 46.
        titleText.Top((160 - 46 - height) / 2, 46, 128, right);
        captionText.Top((160 + 46 - height) / 2, height, 128, right);
    }

    /// <summary>
    /// Fills the placeholders in the texts of two types. Another type whose text has placeholders
    /// needs a case of its own, as the last one fills none.
    /// </summary>
    static string Describe(CvcBoosterDef def) => def.type switch
    {
        CvCBoosterEffectType.VIP_PRESTIGE => def.description.Translate(("{resource}", $"1 {ResourceType.prestige_points.Glyph()}")),
        CvCBoosterEffectType.POINT_EXPLORATION => def.description.Translate(("{SkillName}", SkillHelper.GetName(SkillType.EXPLORER)),
            ("{number}", "1"), ("{resource}", TmpIcons.leaguePoint)),
        _ => def.description.TryTranslate(),
    };

    void OnClickPurchase() => AskAndPurchase().Forget();

    async Task AskAndPurchase()
    {
        if (!isAvailable)
        {
            await Dialog.Show(Keys.Info, $"{Keys.Available_from_player_level}: {LevelForStrongOnes}");
            return;
        }
        // Comes before the question, so that nobody confirms a purchase he can't pay for.
        if (!await ResourcesHandler.CheckEnoughResources(price)) return;
        var cost = $"{Keys.Cost}: {priceText}\n\n{Keys.Effects_from_boosters_last_only_for_the_current_league_round}";
        if (await Dialog.AskToPay(Keys.Round_booster, boosterDef.name, Keys.Purchase, description: cost) == DialogButton.First)
            purchased?.Invoke(this, boosterDef);
    }
}

/// <summary>How many boosters a member has bought for this round. 92 high.</summary>
public sealed class ClubMemberBoosterEntry : Image
{
    public ClubMemberBoosterEntry() { }

    public ClubMemberBoosterEntry(ClubMemberDb clubMember)
    {
        // The player's own row takes its country from Player.instance, not from the member's
        // record, and has its own skin and colour.
        var (user, isPlayer) = (clubMember.user, Clubs.IsPlayer(clubMember));
        var leader = clubMember.role == ClubRole.Leader ? $"{TmpIcons.crown} " : "";
        sprite = Skins.Row(isPlayer);
        // The last line shows bought against all there are, such as 2/5; a member without a
        // booster list counts as 0.
        this.Sized(0, 92).Add(Kit.Flag(isPlayer ? Player.instance.country : user.country).At(18, 3, 60, 42, 0),
            Kit.Line($"{leader}{TextTags.Literal(user.name)}{MedalsManager.ActiveMedalGlyphs(user, " ", "")}", Lettering.RowTitle)
                .Top(8, 44, 98, 170),
            Kit.Line(ClubMemberCardSmall.NameOf(clubMember.role), Lettering.Small.In(isPlayer ? Palette.Ink
                : clubMember.role == ClubRole.Member ? Palette.Slate : Look.Yellow.lip)).Top(49, 32, 98, 170),
            Kit.Line($"{user.cvcBoosters?.Count ?? 0}/{Defs.cvcBoosterDefs.Count}", Lettering.Number.Sized(38), TextAlign.Right)
                .At(-22, 3, 140, 60, 1));
    }
}
