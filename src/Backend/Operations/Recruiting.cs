/*
 * Runs the hiring of riders, from offer to sale. RecruitTimer grants a free offer once the wait is
 * over; GenerateProspects uses up that grant or takes another payment, then replaces the
 * prospects. Prospects and team members share user.cyclists and differ by status, so code that
 * means the team goes through IsInTeam, team or Member. RecruitCyclist turns a prospect into a
 * member, and SellCyclist removes one for gold.
 */
namespace Backend;

/// <summary>Riders on offer, hiring and selling.</summary>
partial class Operations
{
    const string TeamIsFull = Keys.not_enough_space_in_gym;

    Research research => new(player.techs, content.techById);
    /// <summary>
    /// Evaluated afresh at each use, so a count taken after a hire or a sale already includes it.
    /// </summary>
    IEnumerable<CyclistDb> team => user.cyclists.Where(IsInTeam);

    static bool IsInTeam(CyclistDb rider) => rider.status is CyclistRecruitState.TeamMember or CyclistRecruitState.RecruitedTeamMember;

    /// <summary>
    /// An id that belongs to a prospect is refused just like an unknown one, so the operations
    /// built on this can't touch riders who were not hired.
    /// </summary>
    CyclistDb Member(int id) => user.cyclists.Find(rider => rider.id == id && IsInTeam(rider))
        ?? throw new Refusal(Keys.cyclist_is_gone);

    ClubBenefitDb? Benefit(ClubBenefitEffectType type) => ClubRules.ActiveBenefit(user.club, type, now);

    /// <summary>The free offer. The time comes with a refusal too.</summary>
    [Mutation]
    TimeResponse RecruitTimer()
    {
        if (user.timestamp_new_recruits > now) return new() { result = false, time = user.timestamp_new_recruits };
        // GenerateProspects accepts BuyMethod.None just while this flag is set, and clears it. The
        // wait for the next offer starts now, not when the new riders are shown.
        player.hasFreeOffer = true;
        return SpeedUpNewProspects();
    }

    [Mutation]
    TimeResponse SpeedUpNewProspects()
    {
        user.timestamp_new_recruits = now.AddMinutes(game.recruit_refresh_minutes);
        return new() { result = true, time = user.timestamp_new_recruits };
    }

    /// <summary>Riders who were hired from the last offer stay; the others go.</summary>
    [Mutation]
    List<CyclistDb> GenerateProspects(BuyMethod buyMethod, int availableFacesCount)
    {
        switch (buyMethod)
        {
            // This guarded case must stay above the plain one, which takes the flag away.
            case BuyMethod.None when !player.hasFreeOffer: throw new Refusal(Keys.indicate_when_new_prospects_can_be_shown);
            case BuyMethod.None: player.hasFreeOffer = false; break;
            case BuyMethod.Refresher: Pay(ResourceType.refreshers, 1); break;
            case BuyMethod.RefresherEpic: Pay(ResourceType.refreshers_epic, 1); break;
            case BuyMethod.Gem: Pay(ResourceType.gems, game.recruit_new_now_gems); break;
            // When the day's ads are used up, Add gives false and the call falls through to the
            // refusal in default.
            case BuyMethod.Ad when player.offersByAds.Add(now, game.max_rewarded_videos_per_utcday): break;
            default: throw new Refusal(Keys.watch_ad_for_speed_up_prospects, ErrorCode.MAX_CLAIMS_REACHED);
        }
        // Old prospects go after the payment is settled and before new ones join the same list;
        // later, this would remove the new offer too.
        user.cyclists.RemoveAll(rider => rider.status == CyclistRecruitState.Prospect);
        foreach (var hired in user.cyclists.Where(rider => rider.status == CyclistRecruitState.RecruitedTeamMember))
            hired.status = CyclistRecruitState.TeamMember;

        // Gems buy one more place: where the rules allow 3 prospects, 4 are made.
        var count = RosterRules.MaxProspects(game, content.recruitmentUpgrades, user, now) + (buyMethod == BuyMethod.Gem ? 1 : 0);
        var scout = new TalentScout(content, user, research, random)
        {
            method = buyMethod, faces = Math.Clamp(availableFacesCount, 1, Faces.Count)
        };
        // Whoever pays for better ones can hire them all.
        var showsNextLevel = buyMethod is not (BuyMethod.RefresherEpic or BuyMethod.Gem)
            && content.recruitmentUpgrades.Exists(row => row.level > user.level_recruitment);
        List<CyclistDb> offer = [];
        for (var place = 1; place <= count; place++)
        {
            // The last place can show a rider from beyond the building's level, as long as two
            // others remain: with a count of 3 it is the third, with 2 there is none.
            offer.Add(NewRider(scout.Find(isBeyondBuilding: showsNextLevel && count > 2 && place == count)));
            // Both lists hold the same object, so the answer shows the riders as they are stored.
            user.cyclists.Add(offer[^1]);
        }
        Count(AchievementType.recruit_refresher);
        return offer;
    }

    [Mutation]
    BaseResponse RecruitCyclist(int id)
    {
        var rider = user.cyclists.Find(rider => rider.id == id && rider.status == CyclistRecruitState.Prospect)
            ?? throw new Refusal(Keys.cyclist_is_gone);
        if (rider.recruitment_level > user.level_recruitment)
            throw new Refusal(InWords(Keys.upgrade_recruitment_to_level_value_to_unlock_this_better_cyclist,
                ("{number}", rider.recruitment_level)));
        if (team.Count() >= RosterRules.MaxCyclists(game, user)) throw new Refusal(TeamIsFull);
        var cost = CyclistRules.HireCost(rider);
        Pay(cost.type, cost.amount);
        // This status already counts as team, but marks him as hired from the present offer until
        // GenerateProspects makes him a plain TeamMember.
        rider.status = CyclistRecruitState.RecruitedTeamMember;
        rider.hiredAt = now;
        Count(AchievementType.recruit_buyer);
        return Done((int)rider.status);
    }

    /// <summary>The price is the game's own; a better one is not paid.</summary>
    [Mutation]
    BaseResponse SellCyclist(int id, int sellPrice)
    {
        var rider = Member(id);
        if (team.Count() == 1) return Failed(Keys.cannot_sell_all_cyclists);
        // A lower price is accepted and paid as sent: with a limit of 500, 450 gives 450 and 501
        // fails.
        if (sellPrice < 0 || sellPrice > CyclistRules.SellPrice(game, rider, user.level_gym, user.level))
            return Failed(PriceHasChanged);
        user.cyclists.Remove(rider);
        Give(Item(ResourceType.gold, sellPrice));
        return Done();
    }

    [Mutation]
    BaseResponse BuyExtraGymSlot()
    {
        if (user.extra_gym_slots >= game.extra_gym_slot_limit) throw new Refusal(Keys.max_upgrade_level_reached);
        // Priced by the places bought so far, so the increment has to come after it.
        Pay(ResourceType.gems, RiderPrices.ExtraPlace(user.extra_gym_slots));
        user.extra_gym_slots++;
        return Done();
    }

    [Mutation]
    CyclistDb ChangeCyclistBio(int cyclistId, string country, bool generateName, string? name = null)
    {
        var rider = Member(cyclistId);
        rider.country = KnownCountry(country);
        // A generated name wins over a sent one; without either, the old name stays.
        if (generateName) rider.name = NewName(rider);
        else if (!string.IsNullOrWhiteSpace(name)) rider.name = IsGoodName(name) ? name : throw new Refusal(Keys.setting_username_error);
        return rider;
    }

    static string KnownCountry(string country) =>
        Countries.GetCountryDefByIso3(country, false) == null ? throw new Refusal("This country is not known.") : country;

    /// <summary>Only the server says who is on offer.</summary>
    [Mutation]
    List<CyclistDb> InsertPlayerCyclist() => throw new Refusal("Riders can't be added this way.");
}
