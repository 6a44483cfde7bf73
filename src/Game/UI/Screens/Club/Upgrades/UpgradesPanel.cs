/*
 * Lists the upgrades or benefits a club can buy and carries out the purchases and claims that the
 * cards ask for. ActivateUpgradesTab rebuilds the whole list for the open tab, and the cards'
 * events lead to the OnClick methods. Those check the conditions, ask the server through
 * ClubScreen.Ask, change the local club or player on success and end in ShowClub, which refreshes
 * the club, redraws and raises the matching event. Nothing local is changed before the server has
 * answered.
 */
namespace Game;

/// <summary>What the club can buy for all of its members.</summary>
public sealed partial class UpgradesPanel : Widget
{
    /// <summary>
    /// Kept between activations, so the tab that was open returns after a purchase.
    /// </summary>
    bool upgradesOpened = true;

    /// <summary>The player has looked at the upgrades since the game was started.</summary>
    public static bool wasVisited { get; private set; }

    public static event Action? panelVisited;
    public event Action? clubUpgraded;
    public event Action? clubBenefited;
    public event Action? clubBenefitClaimed;

    static ClubDb? club => Player.instance.club;

    /// <summary>The section has come into view, or something was bought.</summary>
    public void ActivateUpgradesTab()
    {
        if (club is not { } own) return;
        prestigePoints.text = $"{own.prestige_points:N0}/{own.max_prestige_points:N0}";
        // Destroys the cards over a copy of the list, as destroying them may change the children
        // being walked.
        foreach (var old in cards.sceneObject.children.ToArray()) old.Destroy();
        (upgradesButton.look, benefitsButton.look) = upgradesOpened ? (Look.Yellow, Look.White) : (Look.White, Look.Yellow);
        if (upgradesOpened) BuildUpgrades(own);
        else BuildBenefits();
        wasVisited = true;
        panelVisited?.Invoke();
    }

    void BuildUpgrades(ClubDb own)
    {
        foreach (var type in Enum.GetValues<ClubUpgradeEffectType>())
        {
            // Kinds without a definition are skipped, as is NONE. The card gets the level the club
            // has or, failing that, the first.
            if (type == ClubUpgradeEffectType.NONE || own.GetCurrentOrFirstUpgradeDefOfType(type) is not { } def) continue;
            var card = new ClubUpgradeCard();
            card.Init(def);
            card.upgradeClicked += (def, _) => OnClickUpgradeClub(def).Forget();
            cards.sceneObject.Add(card);
        }
    }

    void BuildBenefits()
    {
        foreach (var def in Defs.clubBenefitDefs)
        {
            var card = new ClubBenefitCard();
            // Init goes before Add, because the card looks up its timer by its definition when it
            // starts.
            card.Init(def);
            card.benefitClicked += def => OnClickBuyClubBenefit(def).Forget();
            card.benefitClaimed += benefit => OnClickClaimClubBenefit(benefit).Forget();
            cards.sceneObject.Add(card);
        }
    }

    void OnClickSwitchToUpgradesTab() => Switch(toUpgrades: true);
    void OnClickSwitchToBenefitsTab() => Switch(toUpgrades: false);

    void Switch(bool toUpgrades)
    {
        // Pressing the open tab does nothing, which spares a rebuild of the cards.
        if (upgradesOpened == toUpgrades) return;
        upgradesOpened = toUpgrades;
        ActivateUpgradesTab();
    }

    async Task OnClickUpgradeClub(ClubUpgradeDef def)
    {
        if (club is not { } own) return;
        // With level 2 owned the next is 3. Without any, def is already the first level, so adding
        // 1 would skip it; hence the fixed 1.
        var next = Defs.GetClubUpgradeDef(def.type, own.HasClubUpgrade(def) ? def.level + 1 : 1);
        if (!await MayBuy(own, next.cost)) return;
        // A missing answer ends the purchase here without a message from this method; a reply that
        // refuses it is told to the player below.
        if (await ClubScreen.Ask(buttons, () => ServerApi.instance!.BuyClubUpgrade(def.type, next.level)) is not { } answer) return;
        if (answer.result == false)
        {
            Dialog.Show(Keys.Unsuccessful, Keys.Purchase_of_upgrade_failed).Forget();
            return;
        }
        // The purchase is entered by hand because the refresh in ShowClub may fail, and the cards
        // should show the new level even then. For a first purchase there is no old id to remove.
        own.currentUpgradeIds.Remove(def.id);
        own.currentUpgradeIds.Add(next.id);
        own.prestige_points -= next.cost;
        AudioPlayer.PlayOneShotSfx2D(AudioLibrary.bought);
        await ShowClub(clubUpgraded);
        Dialog.Show(Keys.Club_upgrade, Keys.Club_upgraded_successfully).Forget();
    }

    async Task OnClickBuyClubBenefit(ClubBenefitDef def)
    {
        if (club is not { } own || !await MayBuy(own, def.cost)) return;
        if (await ClubScreen.Ask(buttons, () => ServerApi.instance!.BuyClubBenefit(def.type)) is not { } bought) return;
        own.clubClubBenefits.Add(bought);
        own.prestige_points -= def.cost;
        AudioPlayer.PlayOneShotSfx2D(AudioLibrary.bought);
        if (Player.instance.clubMember is { } self)
        {
            // Claims noted for an earlier run of this benefit must not count against the new one.
            self.clubBenefitRecords?.RemoveAll(record => record.clubBenefitId == def.id);
            // Notes the wins so far as the starting count, because this benefit works by every nth
            // win.
            if (def.type == ClubBenefitEffectType.TRACK_SCOUT) self.trackScoutBenefitStartCount = Player.instance.races_win;
        }
        // Set before ShowClub, whose new cards look up these timers when they start.
        TimekeeperManager.instance.miscellaneous?.SetClubBenefitTimers();
        await ShowClub(clubBenefited);
        Dialog.Show(Keys.Info, Keys.Success).Forget();
    }

    async Task OnClickClaimClubBenefit(ClubBenefitDb benefit)
    {
        // Checked before the server is asked, so a claim that finds no room for the energy is not
        // used up.
        if (!ResourcesHandler.CheckRoomForEnergy(new(ResourceType.energy, benefit.clubBenefit.value))) return;
        if (await ClubScreen.Ask(buttons, () => ServerApi.instance!.ClaimClubBenefit(benefit.clubBenefit.id)) is not { } claimed) return;
        Player.instance.clubMember?.AddClubBenefitRecord(benefit.clubBenefit.id, ServerTime.UtcNow);
        var reward = new Transaction(claimed);
        PlayerResources.Apply(reward, isAnimated: true);
        RewardAnimator.instance?.Animate(reward);
        // Must precede ShowClub: the rebuilt card reads this timer to choose between waiting and
        // claiming.
        TimekeeperManager.instance.miscellaneous?.SetClubBenefitSpaMembershipClaimTimer(nowClaimed: true);
        await ShowClub(clubBenefitClaimed);
    }

    /// <summary>Whether the player may buy for the club; if not, he is told why.</summary>
    static async Task<bool> MayBuy(ClubDb own, int cost)
    {
        // The role is checked before the price, so a member who may not buy is not told about
        // missing prestige. Having exactly the cost is enough.
        if (!Clubs.IsPlayerManager()) await ClubOfferCard.Forbid();
        else if (own.prestige_points >= cost) return true;
        else await Dialog.ShowAlert(Keys.Insufficient_prestige_points,
            Keys.your_club_does_not_have_enough_prestige_points.Translate(("{resource}", ResourceType.prestige_points.Glyph())));
        return false;
    }

    /// <summary>Shows the club as the server has it now.</summary>
    async Task ShowClub(Action? changed)
    {
        Player.instance.shouldRefreshClubInfo = true;
        // If the refresh fails, the panel goes on with the changes already made to the local club.
        await ClubScreen.RefreshClubInfo().TryOnce();
        // The panel may be gone after the wait; then nothing is redrawn and no event is raised.
        if (!this.Exists()) return;
        ActivateUpgradesTab();
        changed?.Invoke();
    }
}
