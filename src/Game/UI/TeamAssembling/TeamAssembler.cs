namespace Game;

/// <summary>Moves riders between the crew and the team, by a tap or by a drag of their cards.</summary>
public class TeamAssembler : Component
{
    public Team team;
    public Crew crew;
    public PreplayCardAnimator cardAnimator;
    /// <summary>The place that the dragged card came from, -1 for the crew.</summary>
    int cardOrigin = -1;
    CyclistCard? dragged;

    /// <summary>A card has landed.</summary>
    public event Action? transitionFinished;
    /// <summary>A card was let go over something that doesn't take it; with that object, if there is one.</summary>
    public event Action<CyclistCard, SceneObject?>? dragEndRejected;

    public IEnumerable<CyclistCard> cards =>
        crew.crewCards.Concat(team.slots.Select(static slot => slot.cyclistCard).OfType<CyclistCard>());

    public void Init()
    {
        cardAnimator.Serve(crew);
        ServeCards(card =>
        {
            card.onBeginCardDrag += HandleBeginCardDrag;
            card.onEndCardDrag += HandleEndCardDrag;
        });
    }

    /// <summary>Calls something for each card, also for those of riders who join while the screen is open.</summary>
    public void ServeCards(Action<CyclistCard> serve)
    {
        foreach (var card in cards) serve(card);
        crew.joined += serve;
    }

    /// <summary>From now on a tap on a card tells of its rider, who can then be moved or trained.</summary>
    public void ShowRidersOnTap() => ServeCards(card =>
    {
        card.clicked += clicked => ShowRider(clicked).Forget();
        card.trainCyclistClicked += TrainScreen.Open;
    });

    async Task ShowRider(CyclistCard card)
    {
        var inTeam = card.state == CyclistCard.State.Team;
        var choice = await PreplayCyclistDialog.Show(card.cyclist, inTeam, inTeam || team.HasFreeSlot);
        if (!this.Exists()) return;
        if (choice == DialogButton.First) TransferCard(card);
        if (choice == DialogButton.Second) TrainScreen.Open(card.cyclist);
    }

    /// <summary>Moves a card to the crew or to the first free place. False where nothing moves.</summary>
    public bool TransferCard(CyclistCard card)
    {
        switch (card.state)
        {
            case CyclistCard.State.Team:
                MoveCardToCrew(card, fireEvents: true);
                return true;
            case CyclistCard.State.Crew when team.GetFreeSlot() is { } slot:
                return MoveCardToTeam(card, slot);
            default:
                return false;
        }
    }

    /// <summary>Whatever is under way arrives now. A card that is still held goes back.</summary>
    public void Finish()
    {
        if (dragged != null) HandleEndCardDrag(dragged, null);
        cardAnimator.Finish();
    }

    public void HandleBeginCardDrag(CyclistCard card)
    {
        dragged = card;
        cardOrigin = team.GetSlotIndex(card);
        if (card.state == CyclistCard.State.Team) team.RemoveFromTeam(card, updatePowers: true);
        else LeaveCrew(card);
        card.SetState(CyclistCard.State.Transition);
    }

    public void HandleEndCardDrag(CyclistCard card, PointerEvent? at)
    {
        if (dragged != card) return;
        dragged = null;
        var under = at?.target;
        if (under?.FindAbove<TeamSlot>() is { } slot && team.slots.Contains(slot))
        {
            if (cardOrigin >= 0 && slot.cyclistCard is { } other) Swap(other);
            if (MoveCardToTeam(card, slot)) return;
        }
        if (under?.FindAbove<Crew>() == crew)
        {
            MoveCardToCrew(card, fireEvents: true);
            return;
        }
        dragEndRejected?.Invoke(card, under);
        if (cardOrigin < 0) MoveCardToCrew(card, fireEvents: true);
        else MoveCardToTeam(card, team.slots[cardOrigin]);
    }

    /// <summary>Who stood there takes the place that the dragged rider has left.</summary>
    void Swap(CyclistCard other)
    {
        team.RemoveFromTeam(other, updatePowers: false);
        MoveCardToTeam(other, team.slots[cardOrigin]);
    }

    void MoveCardToCrew(CyclistCard card, bool fireEvents)
    {
        if (card.state == CyclistCard.State.Crew) return;
        if (card.state == CyclistCard.State.Team) team.RemoveFromTeam(card, fireEvents);
        var index = crew.GetCardInsertIndex(card);
        card.SetState(CyclistCard.State.Transition);
        crew.AddCardToCrewPanel(card, index);
        var size = crew.preferredCardSize;
        cardAnimator.AnimateCardAndSpacerToCrew(card, size, crew.GetPlace(index), index, () =>
        {
            crew.AddCardToCrew(card);
            card.SetState(CyclistCard.State.Crew);
            if (fireEvents) transitionFinished?.Invoke();
        });
    }

    bool MoveCardToTeam(CyclistCard card, TeamSlot slot)
    {
        if (!slot.isUnlocked) return false;
        if (slot.cyclistCard is { } occupant) MoveCardToCrew(occupant, fireEvents: false);
        if (card.state == CyclistCard.State.Crew) LeaveCrew(card);
        card.SetState(CyclistCard.State.Transition);
        team.ParentCyclistCardUnderSlot(slot, card);
        cardAnimator.AnimateCardToTeam(card, slot, () =>
        {
            team.AssignToSlot(slot, card);
            card.SetState(CyclistCard.State.Team, slot.index == 0, slot.index);
            transitionFinished?.Invoke();
        });
        return true;
    }

    void LeaveCrew(CyclistCard card)
    {
        var index = crew.GetCardIndex(card);
        // Held by the row for now, but no longer between the others.
        card.sceneObject.SetAsLastSibling();
        if (crew.RemoveFromCrew(card)) cardAnimator.AnimateSpacerWidth(index, crew.preferredCardSize.X, 0);
    }
}
