/*
 * Fills a rider's card and carries out the hire. A card is set up either by Set, for a prospect,
 * or by SetUpSpecialCyclistOffer, for a rider sold through the shop; the stored trade tells them
 * apart, and with it ShowPrice and SetState leave the card alone. For a prospect, price and state
 * are refreshed on resource changes, on upgrades of the screen and after an attempt to hire.
 * Recruit checks lock, room and resources, asks, hires, and only then pays and celebrates.
 */
namespace Game;

/// <summary>One rider on offer: who he is, what he can do, what he says, and his price.</summary>
public sealed partial class RecruitmentCyclistEntry : Image
{
    /// <summary>
    /// From this player level on, Confirm also asks about ordinary riders who cost at least 1.
    /// Premium riders are asked about at every level.
    /// </summary>
    const int LevelWithQuestion = 2;

    /// <summary>The player has hired somebody for the first time; with the button that leads to the rider.</summary>
    public static event Action<RectTransform>? firstProspectHired;
    public event Action? lockedCyclistClicked;

    /// <summary>
    /// Null on a prospect's card. Once set, it keeps ShowPrice and SetState from bringing back the
    /// recruit buttons.
    /// </summary>
    Trade? specialCyclistOffer;

    public RecruitmentCyclistEntry() : base(Skins.BlueCard) { }

    /// <summary>
    /// Set by ShowRider. Price, recruit button and state are worked out from it, so one of the two
    /// set-up methods has to come first.
    /// </summary>
    public Cyclist cyclist { get; private set; }
    static Player player => Player.instance;
    PushButton recruitButton => cyclist.isPremium ? recruitGemButton : recruitGoldButton;
    Resource price => CyclistRules.HireCost(cyclist.cyclistDb);

    protected override void OnStarted()
    {
        // Held in a local, so that the handler is removed from the same player it was added to,
        // even if Player.instance has changed by then.
        var me = player;
        Follow(() => RecruitmentScreen.upgraded += SetState, () => RecruitmentScreen.upgraded -= SetState);
        Follow(() => me.resourcesChanged += HandleResources, () => me.resourcesChanged -= HandleResources);
    }

    void HandleResources(ResourceType type, int difference) => ShowPrice();

    /// <param name="recruitText">The key of what he says.</param>
    public void Set(Cyclist cyclist, string recruitText)
    {
        name = $"Prospect_{cyclist.name}";
        // Comes before ShowPrice and SetState, which read the stored rider.
        ShowRider(cyclist);
        recruitedMessage.text = recruitText.TryTranslate().Replace("{name}", cyclist.name);
        skillCoach.Init(cyclist);
        ShowPrice();
        SetState();
    }

    public void SetUpSpecialCyclistOffer(Cyclist cyclist, Trade trade)
    {
        specialCyclistOffer = trade;
        sprite = Skins.YellowCard;
        ShowRider(cyclist);
        // Hides the parent, so that the inset around the text goes as well.
        recruitedMessage.sceneObject.parent!.active = false;
        recruitedRibbon.text = Keys.Special_offer;
        skillCoach.coachButton.isWanted = false;
        ShowButton(offerButton);
    }

    /// <summary>
    /// Adds skill rows without removing earlier ones, so it counts on one call per card; the screen
    /// makes new cards rather than refilling old ones.
    /// </summary>
    void ShowRider(Cyclist cyclist)
    {
        this.cyclist = cyclist;
        portrait.Show(cyclist);
        if (RaritySkinList.standard.GetSkin(cyclist.rarity) is { } skin) rarityFlag.Init(skin);
        powerText.text = $"{cyclist.power:N0} <size=75%>/ {Cyclist.GetPotentialPower(cyclist):N0}</size>";
        // The level stays hidden until the player has hired somebody.
        levelText.active = player.recruit_buyer > 0;
        levelText.text = $"{Keys.Level} {cyclist.level} / {cyclist.maxLevel}";
        foreach (var skill in cyclist.skills)
        {
            var row = new SkillInfo();
            row.Set(skill, 1);
            candidatePanel.Add(row);
        }
    }

    void ShowPrice()
    {
        if (specialCyclistOffer != null) return;
        // An amount of 0 shows the word for free instead of a number. The transaction is only
        // tested here, to mark the button as too dear; nothing is paid.
        var amount = price.amount;
        recruitButton.price.text = amount > 0 ? $"{amount:N0}" : Keys.Free;
        recruitButton.tooDear = !new Transaction(price.type, amount).CanApply(asCost: true);
    }

    public void SetState()
    {
        if (specialCyclistOffer != null) return;
        var member = cyclist.isTeamMember;
        recruitedRibbon.active = member;
        candidatePanel.active = !member;
        teaserButton.text = $"{Keys.Recruitment_level} {cyclist.recruitment_level}";
        skillCoach.coachButton.UpdateAvailability();
        // Membership is tested before the lock, so a hired rider gets the visit button even if he
        // also counts as locked.
        ShowButton(member ? visitButton : cyclist.isLocked ? teaserButton : recruitButton);
    }

    void ShowButton(PushButton shown)
    {
        foreach (var button in new[] { recruitGoldButton, recruitGemButton, visitButton, teaserButton, offerButton }) button.active = false;
        // Last, so that it knows how much room it has.
        shown.active = true;
    }

    public void ShowBubbleHint(string message) => bubbleHint.Show(message);
    public void Hop() => scaleTween.Play();

    public void OnClickRecruitProspect() => Recruit().Forget();

    /// <summary>
    /// The checks run from the cheapest to the ones that need an answer, and each failure leaves
    /// before anything is spent.
    /// </summary>
    async Task Recruit()
    {
        if (cyclist.isLocked)
        {
            OnClickLockedCyclist();
            return;
        }
        if (Cyclists.instance.GetCurrentTeam().Count >= player.maxCyclistCount)
        {
            // Room for another rider is made in the gym.
            if (await Dialog.Show(Keys.Info, Keys.Not_enough_space_in_gym, Keys.Show_me) == DialogButton.First) GymScreen.Open();
            return;
        }
        // Read once, so that the amount checked, confirmed and paid is the same even if the price
        // changes during the waits.
        var (amount, type) = (price.amount, price.type);
        if (!await ResourcesHandler.CheckEnoughResources(amount, type) || !await Confirm(amount, type)) return;
        var hired = false;
        await inputGroup.Locked(async () => hired = await CyclistsHandler.instance!.RecruitProspect(cyclist.id));
        // Paid only after a successful hire, and before the test for existence: the card may have
        // gone during the wait, but the rider still has to be paid for.
        if (hired) Pay(new Transaction(type, amount));
        if (!this.Exists()) return;
        SetState();
        bubbleHint.Hide();
        if (hired) Celebrate();
    }

    /// <summary>Asks before the price is paid, but not beginners.</summary>
    async Task<bool> Confirm(int amount, ResourceType type) =>
        !cyclist.isPremium && (player.level < LevelWithQuestion || amount < 1)
            || await ConfirmSpendDialog.Show(type, amount, Keys.Confirmation, "", Keys.Recruit);

    static void Pay(Transaction cost)
    {
        PlayerResources.Apply(cost, asCost: true);
        // Has to be counted before Celebrate, which recognises the first hire by a count of
        // exactly 1.
        player.recruit_buyer++;
    }

    void Celebrate()
    {
        AudioPlayer.PlayOneShotSfx2D(AudioPlayer.library.coins);
        Hop();
        if (player.recruit_buyer == 1) firstProspectHired?.Invoke(visitButton.rectTransform);
    }

    public void OnClickLockedCyclist() => TellLocked().Forget();

    /// <summary>
    /// The dialog's answer is not looked at, so the event is raised however it was closed; the
    /// screen then points at the upgrade button.
    /// </summary>
    async Task TellLocked()
    {
        await Dialog.Show("",
            Keys.Upgrade_recruitment_to_level_value_to_unlock_this_better_cyclist.Translate(("{number}", $"{cyclist.recruitment_level}")),
            Keys.Show_me);
        lockedCyclistClicked?.Invoke();
    }

    public void OnClickPowerValue()
    {
        var text = Keys.Base_and_potential_power_info_dialog.Translate(("{number1}", $"{Cyclist.GetPotentialPower(cyclist):N0}"),
            ("{number2}", $"{cyclist.base_power}"));
        // The sentence about training points is added only when there are some.
        if (cyclist.training_points > 0)
            text += $" {Keys.Training_points_power_info_dialog.Translate(("{trainingPoints}", $"{cyclist.training_points}"))}";
        Dialog.Show(Keys.Power, text).Forget();
    }

    public void OnClickGoToTraining() => TrainScreen.Open(cyclist);
    /// <summary>
    /// The offer button is shown only by SetUpSpecialCyclistOffer, which has stored the trade by
    /// then.
    /// </summary>
    public void OnClickSpecialOffer() => ShopScreen.Open(specialCyclistOffer!);
}
