/*
 * Shows one club benefit as a card and picks its button from the benefit's state: buy, active,
 * waiting for the next claim, or claim. Init does all the drawing and is run again by ShowAgain
 * whenever a countdown ends or the benefit's timer is altered, so the card follows time without
 * help from its owner. The card buys and claims nothing itself: it checks the role, asks for
 * confirmation and raises benefitClicked or benefitClaimed for its owner to act on.
 */
namespace Game;

/// <summary>Something that helps all members for some days. While it lasts, the spa hands out energy.</summary>
public sealed class ClubBenefitCard : ClubOfferCard
{
    const int Hour = 3600, Day = 24 * Hour;

    public event Action<ClubBenefitDef>? benefitClicked;
    public event Action<ClubBenefitDb>? benefitClaimed;

    public ClubBenefitDef benefitDef { get; private set; }
    /// <summary>The one that the club has, or had.</summary>
    public ClubBenefitDb? benefitDb { get; private set; }

    static MiscellaneousTimekeeper? timers => TimekeeperManager.instance.miscellaneous;
    /// <summary>
    /// Reads benefitDef, so Init must have run before the card is started.
    /// </summary>
    Timer? activeForTimer => timers?.GetClubBenefitTimer(benefitDef.type);
    static Timer? claimTimer => timers?.GetTimer(MiscellaneousTimekeeper.CLUB_BENEFIT_SPA_MEMBERSHIP_CLAIM);

    /// <summary>
    /// Looks the benefit up in the player's club at each run, which is why a repeat with the same
    /// definition is enough to bring the card up to date.
    /// </summary>
    public void Init(ClubBenefitDef def)
    {
        (benefitDef, benefitDb, name) = (def, Player.instance.club?.GetBenefitOfType(def.type), def.effectType);
        picture.sprite = Icons.Get(def.type switch
        {
            ClubBenefitEffectType.SPA_MEMBERSHIP => "spa",
            ClubBenefitEffectType.TRACK_SCOUT => "search",
            ClubBenefitEffectType.SPONSOR_DEAL => "gold",
            ClubBenefitEffectType.PROFESSIONAL_TEACHER => "experience",
            ClubBenefitEffectType.GENIUS_SCIENTIST => "flask",
            ClubBenefitEffectType.PRO_TRAINER => "training",
            ClubBenefitEffectType.IMPROVED_COACHING => "skillTrainer",
            ClubBenefitEffectType.EXTRA_RECRUIT => "recruitment",
            _ => "delivery",
        });
        titleText.text = def.name;
        SetCaption($"{Keys.Effect}: {EffectText(def)}");
        // The order of the cases matters. An expired benefit is still present but not active, so
        // it shows the price again, like one never bought. An active one that gives nothing to
        // claim just says so; a claimable one waits while the claim timer runs and otherwise
        // offers its energy.
        if (benefitDb is not { isActive: true }) ShowPrice(Keys.Activate, OnClickBenefit, def.cost);
        else if (!def.isClaimable) ShowPlain(Kit.Line(Keys.Active, Lettering.RowTitle.In(Look.Green.lip), TextAlign.Center));
        else if (claimTimer is { isFinished: false, finishTime: { } next }) ShowPlain(WaitingButton(next));
        else ShowReady(OnClickClaimBenefit).label!.Say($"{Keys.Claim} {def.value}{ResourceType.energy.Glyph()}");
        timer.active = benefitDb is { isActive: true };
        // benefitDb cannot be null here, as the timer is active just for an active benefit. At
        // zero the card is redrawn, by then with the price if the benefit has lapsed.
        if (timer.active) timer.CountdownToTargetTime(benefitDb!.expiresAt, TimeFormat.StringShort, ShowAgain);
        // Must come last: the button sits at 30 instead of 4 when the timer shows, and the texts
        // end where the button begins.
        LayTexts();
    }

    protected override void OnStarted()
    {
        // The timer is held in a local so that the handler is taken off the same one it was put
        // on, even if the lookup later yields another.
        if (activeForTimer is { } lasting) Follow(() => lasting.altered += ShowAgain, () => lasting.altered -= ShowAgain);
    }

    void ShowAgain(Timer timer) => ShowAgain();

    void ShowAgain()
    {
        // A countdown or timer event can arrive after the panel has destroyed its cards to rebuild
        // the list.
        if (this.Exists()) Init(benefitDef);
    }

    /// <summary>When the next bath is ready.</summary>
    PushButton WaitingButton(DateTime next)
    {
        var (button, left) = (Kit.Button("", null), Kit.Timer());
        // Serves as a frame for the countdown and cannot be pressed. When the time is up,
        // ShowAgain replaces it.
        button.interactable = false;
        left.CountdownToTargetTime(next, TimeFormat.Decimal, ShowAgain);
        return button.With(left.At(0, 4, 0, 50));
    }

    public static string EffectText(ClubBenefitDef def)
    {
        // Durations are in seconds: 259,200 gives 3 days or 72 hours. The cases below choose the
        // unit that their sentence is worded in.
        var (days, hours, value) = ($"{def.duration / Day}", $"{def.duration / Hour}", $"{def.value}");
        return def.type switch
        {
            ClubBenefitEffectType.SPA_MEMBERSHIP => Keys.club_benefit_spa_membership.Translate(("{number}", days),
                ("{resource}", $"{value}{ResourceType.energy.GlyphNamed()}"), ("{interval}", $"{def.claimInterval / Hour}")),
            ClubBenefitEffectType.TRACK_SCOUT => Keys.club_benefit_track_scout.Translate(("{number}", hours),
                ("{ordinal}", Keys.every_nth_win.Translate(("{number}", value)))),
            ClubBenefitEffectType.SPONSOR_DEAL => Keys.club_benefit_sponsor_deal.Translate(("{number}", hours), ("{value}", value)),
            ClubBenefitEffectType.PROFESSIONAL_TEACHER =>
                Keys.club_benefit_professional_teacher.Translate(("{number}", hours), ("{value}", value)),
            ClubBenefitEffectType.GENIUS_SCIENTIST => Keys.club_benefit_genius_sientist.Translate(("{number}", days), ("{value}", value)),
            ClubBenefitEffectType.PRO_TRAINER => Keys.club_benefit_pro_pro_trainer.Translate(("{number}", days), ("{value}", value)),
            ClubBenefitEffectType.IMPROVED_COACHING =>
                Keys.club_benefit_improved_coaching.Translate(("{number}", days), ("{value}", value)),
            ClubBenefitEffectType.EXTRA_RECRUIT => Keys.club_benefit_extra_recruit.Translate(("{number}", days)),
            ClubBenefitEffectType.EXTRA_DELIVERY => Keys.club_benefit_extra_delivery.Translate(("{number}", days)),
            _ => "",
        };
    }

    void OnClickBenefit() => AskAndBuy().Forget();

    async Task AskAndBuy()
    {
        // The button is greyed but still answers a press, so the role is checked here and the
        // player hears why he may not buy.
        if (!Clubs.IsPlayerManager()) await Forbid();
        else if (await Dialog.AskToPay(Keys.Confirm, Keys.Confirm_activate_benefit, Keys.Yes, Keys.No, otherStyle: ButtonStyle.Red)
            == DialogButton.First)
            benefitClicked?.Invoke(benefitDef);
    }

    /// <summary>
    /// The claim button is shown for an active benefit alone, so benefitDb is set.
    /// </summary>
    void OnClickClaimBenefit() => benefitClaimed?.Invoke(benefitDb!);
}
