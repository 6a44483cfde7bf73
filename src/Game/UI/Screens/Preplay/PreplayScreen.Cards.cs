/*
 * Turns touches and drags on rider cards into team changes, dialogs or a way to training. Listen
 * wires a card's events to the handlers here; transfers go through teamAssembler, while slots are
 * unlocked and highlighted by team. Two hints run beside this: crewHand points at whom to choose,
 * and infoButtonHand at a rider worth training. The second is steered by bool fields that its
 * coroutines poll, so a handler ends a hint by clearing a flag.
 */
namespace Game;

/// <summary>What touching a card or a place does, and the hands that show it to beginners.</summary>
partial class PreplayScreen
{
    const int FewCards = 3, SkillsOfAdvanced = 2;

    Routine? infoButtonHand;
    bool repeatInfoButtonHand, showTutorialHand;
    /// <summary>Points at whom to choose, until somebody is touched.</summary>
    TutorialHand? crewHand;

    void Listen(CyclistCard card)
    {
        card.clicked += clicked => HandleCardClicked(clicked).Forget();
        card.onBeginCardDrag += HandleBeginCardDrag;
        card.onEndCardDrag += (dragged, _) => HandleEndCardDrag(dragged);
        // Once the button has been found, the hand that points at it has done its work.
        card.infoButtonClicked += _ => repeatInfoButtonHand = false;
        card.trainCyclistClicked += GoToUpgradeCyclist;
    }

    void HandleBeginCardDrag(CyclistCard card)
    {
        crewHand?.Dispose();
        repeatInfoButtonHand = false;
        // Undone for all slots together in HandleEndCardDrag.
        foreach (var skill in card.cyclist.skills) team.HighlightSlotsWithSkillAdvantage(skill);
    }

    void HandleEndCardDrag(CyclistCard card)
    {
        repeatInfoButtonHand = false;
        team.CancelHighlightForAllSlots();
    }

    void HandleRejectedDrop(CyclistCard card, SceneObject? under)
    {
        // A card dropped on a locked slot, or on anything inside one, is taken as a wish to unlock
        // it.
        if (under?.FindAbove<TeamSlot>() is { state: TeamSlot.State.Locked }) team.UnlockSlot().Forget();
    }

    async Task HandleCardClicked(CyclistCard card)
    {
        crewHand?.Dispose();
        var inTeam = card.state == CyclistCard.State.Team;
        // A crew rider has nowhere to go, but a slot could be opened. The touch is spent on that:
        // the rider isn't moved afterwards and has to be touched again.
        if (!inTeam && !team.HasFreeSlot && team.HasLockedSlot)
        {
            await team.UnlockSlot();
            return;
        }
        // Beginners skip the dialog, and a touch moves the rider at once.
        if (Player.instance.races_win < WinsBeforeDialogs)
        {
            teamAssembler.TransferCard(card);
            return;
        }
        if (inTeam) repeatInfoButtonHand = false;
        var dialog = PreplayCyclistDialog.ShowAndGetDialog(card.cyclist, inTeam, inTeam || team.HasFreeSlot);
        if (showTutorialHand) dialog.Run(PointWhile(() => showTutorialHand, dialog.upgradeCyclistButton, 0.5f));
        var choice = await dialog.WaitUntilClosed();
        // The screen may have gone while the dialog was open, and its cards with it.
        if (!this.Exists()) return;
        if (choice == DialogButton.First) teamAssembler.TransferCard(card);
        if (choice == DialogButton.Second) GoToUpgradeCyclist(card.cyclist);
    }

    void HandleTeamSlotClicked(TeamSlot slot)
    {
        // A filled slot acts like its card. An empty one calls the hand only while the crew has at
        // most three cards.
        if (slot.cyclistCard is { } card) HandleCardClicked(card).Forget();
        else if (crew.crewCards.Count <= FewCards) PointAtFirstCard();
    }

    void GoToUpgradeCyclist(Cyclist cyclist)
    {
        // Saved first, because the next call leads away from this screen.
        SaveTeam();
        TrainScreen.Open(cyclist);
    }

    /// <summary>Where there is no rider, at the card that leads to new ones.</summary>
    void PointAtFirstCard()
    {
        var target = crew.crewCards is [var first, ..] ? first.transform
            : crew.newCyclistCardActive ? crew.newCyclistsCard.buttonTransform : null;
        // The old hand goes even if there is no new target, so two never point at once.
        crewHand?.Dispose();
        if (target == null) return;
        crewHand = TutorialHand.InstantiateHand(target, use: HandUse.Answer);
        crewHand.MoveToLocalTargetAndClick(target.GetCenter(), awaitFadeIn: true);
    }

    /// <summary>A full team that is too weak, and nobody has ever been trained: that is where to begin.</summary>
    void CheckInfoButtonHand()
    {
        showTutorialHand = Player.instance.cyclist_upgrade_level < 1 && teamPower < track.power && !team.HasFreeSlot;
        // The former routine is stopped first, so repeated checks don't leave several running.
        infoButtonHand?.Stop();
        if (showTutorialHand) infoButtonHand = Run(PointAtInfoButton());
    }

    IEnumerator<Wait?> PointAtInfoButton()
    {
        yield return Wait.Seconds(0.05f);
        // Picked only after the short wait, from whoever is in the slots by then: upgradable
        // riders with fewer than two skills, the cheapest upgrade first. With no such rider MinBy
        // gives null and the routine ends.
        var card = team.slots.Select(static slot => slot.cyclistCard).OfType<CyclistCard>()
            .Where(static card => card.cyclist.skills.Count < SkillsOfAdvanced && card.cyclist.isUpgradable)
            .MinBy(static card => Cyclists.GetUpgradeLevelCost(card.cyclist.tier));
        if (card == null) yield break;
        // Has to be true before PointWhile starts, which polls it. A drag or a touch on the info
        // button clears it; then the wait below ends and the glow is taken off.
        repeatInfoButtonHand = true;
        card.UseInfoButtonGlowEffect(true);
        yield return Wait.For(Run(PointWhile(() => repeatInfoButtonHand, card.infoButton, 0)));
        card.UseInfoButtonGlowEffect(false);
    }

    static IEnumerator<Wait?> PointWhile(Func<bool> wanted, Widget button, float delay)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        // The button may have vanished during the delay.
        if (button.Exists()) yield return Wait.For(button.Run(TutorialHand.PointWhile(wanted, () => button)));
    }
}
