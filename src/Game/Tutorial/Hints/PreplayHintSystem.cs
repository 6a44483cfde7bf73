/*
 * Chooses at most one hint before a race and lets a rider's card show it, sometimes with a hand at
 * a locked slot. UpdateHints runs at the start, when a place opens and when the team assembler
 * ends a transition. FindHint asks the methods that end in Card one after another; each returns
 * the rider who shall speak, or null if its case doesn't apply. A change of power only takes the
 * hand away, and the words stay until the next update.
 */
namespace Game;

/// <summary>Tells a beginner before a race what to do next, one thing at a time, from the mouth of the rider whom it is about.</summary>
public sealed class PreplayHintSystem : Component
{
    sealed record HintRequest(IPreplayHintDisplayer displayer, string message, bool isGymHint = false, bool highlight = false);

    public PreplayScreen screen;
    public FeatureAvailability? tierUpgradingAvailability;
    /// <summary>The player's level up to which each thing is said.</summary>
    public int maxLevelPickMainCyclist = 4, maxLevelAddDomestique = 3, maxLevelRecruitNewCyclist = 5, maxLevelUpgradeRoadmap = 5,
        maxLevelUpgradeTeamCyclist = 6, maxLevelUpgradeTierTeamCyclist = 12, maxLevelStartRace = 6;

    /// <summary>
    /// Riders with this many skills or more get no hint to level up.
    /// </summary>
    const int SkillsOfAdvanced = 2;
    HintRequest? activeHint;
    TutorialHand? tutorialHand;
    /// <summary>
    /// Kept apart from the hand, which doesn't exist until the routine has waited for the screen.
    /// </summary>
    Routine? pointing;

    PreplayTeam team => screen.team;
    static Player player => Player.instance;

    protected override void OnStarted()
    {
        team.powerUpdated += HideLockedSlotHandHint;
        team.placeOpened += UpdateHints;
        screen.teamAssembler.transitionFinished += UpdateHints;
        UpdateHints();
    }

    public void UpdateHints()
    {
        // Has to come before FindHint, which may start a new hand that this would remove again.
        HideLockedSlotHandHint();
        var hint = FindHint();
        // Records compare by value, so the same displayer with the same words isn't hidden first,
        // only shown again.
        if (activeHint != hint) activeHint?.displayer.Hide();
        activeHint = hint;
        if (hint is { isGymHint: true }) hint.displayer.ShowGymHint();
        else hint?.displayer.Show(hint.message, hint.highlight);
    }

    /// <summary>
    /// The order is the priority: the first case that applies wins, and later ones can count on the
    /// earlier having failed. It isn't a pure query, as two of the cases also start the hand.
    /// </summary>
    HintRequest? FindHint()
    {
        if (MainCyclistCard() is { } leader) return new(leader, Keys.pick_me.Translate().ToUpper());
        var second = team.slots.ElementAtOrDefault(1);
        if (second is { state: TeamSlot.State.Locked } && RoadmapCard() is { } blocked)
        {
            Point(second);
            return new(blocked, Keys.unlock_more_team_slots.Translate(), highlight: true);
        }
        // The main rider speaks, but the words name the one who should be added.
        if (DomestiqueCard() is { } domestique && team.mainSlot.cyclistCard is { } speaker)
            return new(speaker, Keys.hint_add_cyclist.Translate(("{name}", FirstName(domestique.cyclist.name))));
        if (LevelUpCard() is { } weak)
        {
            // The hand and the words about slots need a locked slot that can be paid for;
            // otherwise only the way to the gym is shown.
            if (team.slots.Find(static slot => slot.state == TeamSlot.State.Locked) is not { } locked || !team.canPaySlot)
                return new(weak, "", isGymHint: true);
            Point(locked);
            return new(weak, Keys.train_me_in_the_gym_or_unlock_more_team_slots.Translate(), highlight: true);
        }
        if (RecruitCard() is { } lonely) return new(lonely, Keys.recruit_new_cyclist.Translate());
        // Reached only if the second slot isn't locked, so the locked one lies elsewhere and no
        // hand points to it.
        if (RoadmapCard() is { } crowded) return new(crowded, Keys.unlock_more_team_slots.Translate(), highlight: true);
        if (StartCard() is { } ready) return new(ready, Keys.hint_start.Translate());
        return TierCard() is { } able ? new(able, Keys.increase_my_tier.Translate()) : null;
    }

    /// <summary>
    /// "Jo Ann" gives "Jo". A name without a space, or with one in front, stays whole, and null
    /// becomes an empty text.
    /// </summary>
    static string FirstName(string? name) => (name ??= "").IndexOf(' ') is > 0 and var end ? name[..end] : name;

    CyclistCard? MainCyclistCard() =>
        player.level <= maxLevelPickMainCyclist && team.mainSlot.state == TeamSlot.State.Free ? Strongest(asMain: true) : null;

    CyclistCard? DomestiqueCard() => player.level <= maxLevelAddDomestique && !team.hasOptimalPower
        && team.mainSlot.state == TeamSlot.State.Occupied && team.HasFreeSlot ? Strongest(asMain: false) : null;

    CyclistCard? RoadmapCard() => player.level <= maxLevelUpgradeRoadmap && !team.hasOptimalPower && !team.HasFreeSlot && team.HasLockedSlot
        ? team.mainSlot.cyclistCard : null;

    /// <summary>
    /// Waits until no slot is free, so filling the team comes first. Of those who qualify, the one
    /// with the cheapest level speaks; MinBy gives null if there is none.
    /// </summary>
    CyclistCard? LevelUpCard() => player.level > maxLevelUpgradeTeamCyclist || team.hasOptimalPower || team.HasFreeSlot ? null
        : Riding(static rider => rider.skills.Count < SkillsOfAdvanced && rider.level < rider.maxLevel && rider.isUpgradable)
            .MinBy(static card => Cyclists.GetUpgradeLevelCost(card.cyclist.tier));

    /// <summary>
    /// A slot is free but no card is left in the crew to fill it, so the last rider in slot order
    /// speaks.
    /// </summary>
    CyclistCard? RecruitCard() => player.level <= maxLevelRecruitNewCyclist && !team.hasOptimalPower && team.HasFreeSlot
        && screen.crew.crewCards.Count == 0
        ? Riding(static _ => true).LastOrDefault() : null;

    CyclistCard? StartCard() => player.level <= maxLevelStartRace && team.hasOptimalPower ? team.mainSlot.cyclistCard : null;

    /// <summary>
    /// A missing availability counts as open, since null is not false. Unlike the level hint, this
    /// one compares the cost with what the player owns.
    /// </summary>
    CyclistCard? TierCard() => player.level > maxLevelUpgradeTierTeamCyclist || team.hasOptimalPower
        || tierUpgradingAvailability?.isAvailable == false ? null
        : Riding(static rider => rider.level == rider.maxLevel && rider.tier < rider.max_tier && rider.isUpgradable
                && Cyclists.GetUpgradeTierCost(rider.tier) <= player.tier_upgraders)
            .MinBy(static card => Cyclists.GetUpgradeTierCost(card.cyclist.tier));

    IEnumerable<CyclistCard> Riding(Func<Cyclist, bool> test) =>
        team.slots.Select(static slot => slot.cyclistCard).OfType<CyclistCard>().Where(card => test(card.cyclist));

    /// <summary>By what he would bring to the team.</summary>
    CyclistCard? Strongest(bool asMain)
    {
        // Starting at 0 with a strict comparison, a crew that would add nothing gives null, and of
        // two equals the earlier card wins.
        var (best, most) = ((CyclistCard?)null, 0f);
        for (var i = 0; i < screen.crew.crewCards.Count; i++)
        {
            // Fresh in each round, because both are passed by ref and must not carry over from the
            // card before.
            var (least, power) = (0, 0f);
            RaceStarter.GetCyclistPowerContribution(screen.crew.crewCards[i].cyclist, asMain, i, ref least, ref power, GameMode.Standard);
            if (power > most) (best, most) = (screen.crew.crewCards[i], power);
        }
        return best;
    }

    void Point(TeamSlot slot) => pointing = Run(ShowTutorialHand(slot));

    IEnumerator<Wait?> ShowTutorialHand(TeamSlot slot)
    {
        const float Delay = 3;
        yield return Wait.Until(static () => ScreenManager.instance is not { inTransition: true });
        tutorialHand = TutorialHand.InstantiateHand(slot.transform);
        tutorialHand.MoveToLocalTargetAndClick(slot.transform.GetCenter(), delay: Delay);
    }

    void HideLockedSlotHandHint()
    {
        // Stopping the routine matters while it still waits: there is no hand to dispose of yet,
        // and one would appear later for a hint that has gone.
        pointing?.Stop();
        tutorialHand?.Dispose();
        (pointing, tutorialHand) = (null, null);
    }
}
