/*
 * Moves a card by a routine that ends in its Land action, while a second routine changes the width
 * of one spacer in the crew's row. Both take transitionLength and the same easing, so card and gap
 * keep step. Flights that are under way stand in landings, which keeps the blocker up and lets
 * Finish end them early. Serve has to put the spacer into a row before a gap can show there.
 */
namespace Game;

/// <summary>Flies cards between the crew and the places of a team, and opens and closes the gap that they leave in the row.</summary>
public class PreplayCardAnimator : Widget
{
    /// <summary>Seconds.</summary>
    public float transitionLength = 0.2f;
    /// <summary>Makes the gap, by its width.</summary>
    public LayoutElement animationSpacer;
    /// <summary>Takes all touches while a card flies.</summary>
    public Widget uiBlocker;
    /// <summary>
    /// One Land for each card in the air; the blocker is up as long as there are any.
    /// </summary>
    readonly List<Action> landings = [];
    /// <summary>
    /// There is one spacer, so at most one of these may run.
    /// </summary>
    Routine? gap;

    RectTransform spacer => animationSpacer.rectTransform;

    void Build()
    {
        // The negative insets let it reach beyond this widget's own edges.
        uiBlocker = new Box { name = "Blocker", takesTouches = true, active = false }.Fill(-3000, -200, -3000, -200);
        this.Fill().Add(new Canvas(order: 4), uiBlocker);
        animationSpacer = new Box { name = "Spacer", active = false }.With(new LayoutElement { preferredHeight = 1 }).Get<LayoutElement>()!;
    }

    /// <summary>The row that the cards come from gets its gap.</summary>
    public void Serve(Crew crew)
    {
        crew.container.Add(animationSpacer.rectTransform.Get<Box>());
        // At the end it doesn't shift the indices of the cards; ChangeGap brings it forward only
        // while it is needed.
        spacer.sceneObject.SetAsLastSibling();
    }

    /// <summary>
    /// The gap opens from nothing to the full width while the card grows or shrinks to the same
    /// size.
    /// </summary>
    public void AnimateCardAndSpacerToCrew(CyclistCard card, Vector2 crewPanelPreferredSize, Vector2 targetPosition, int cardIndexInCrew,
        Action transitionFinished) =>
        AnimateCardAndSpacer(card, targetPosition, cardIndexInCrew, 0, crewPanelPreferredSize.X, card.rectTransform.size,
            crewPanelPreferredSize, transitionFinished);

    /// <summary>
    /// targetPosition counts from the middle of the left edge of the card's parent.
    /// </summary>
    public void AnimateCardAndSpacer(CyclistCard card, Vector2 targetPosition, int cardIndexInCrew, float startingSpacerWidth,
        float targetSpacerWidth, Vector2 originSize, Vector2 targetSize, Action transitionFinished)
    {
        AnimateSpacerWidth(cardIndexInCrew, startingSpacerWidth, targetSpacerWidth);
        Fly(card, new(0, 0.5f), targetPosition, originSize, targetSize, transitionFinished);
    }

    public void AnimateSpacerWidth(int cardIndexInCrew, float startingSpacerWidth, float targetSpacerWidth)
    {
        // A new gap takes over at once; two routines would fight over the spacer's width and
        // place.
        gap?.Stop();
        gap = Run(ChangeGap(cardIndexInCrew, startingSpacerWidth, targetSpacerWidth));
    }

    /// <summary>
    /// The card flies to the middle of its own parent; the slot gives only the size.
    /// </summary>
    public void AnimateCardToTeam(CyclistCard card, TeamSlot destinationSlot, Action transitionFinished) =>
        Fly(card, new(0.5f), default, card.rectTransform.size, destinationSlot.rectTransform.size, transitionFinished);

    /// <summary>All land at once: whoever leaves the screen now finds his team as he made it.</summary>
    public void Finish()
    {
        // Each landing removes itself from the list, so a copy is gone through.
        foreach (var land in landings.ToArray()) land();
    }

    void Fly(CyclistCard card, Vector2 anchor, Vector2 target, Vector2 originSize, Vector2 targetSize, Action finished)
    {
        card.SetState(CyclistCard.State.Transition);
        // Has to come before anchoredPosition is read below, as it changes what that counts from.
        HoldAt(card.rectTransform, anchor);
        Routine? flight = null;
        // Listed before the flight starts, because a Land that isn't listed does nothing.
        landings.Add(Land);
        uiBlocker.active = true;
        flight = Run(Move(card.rectTransform, card.rectTransform.anchoredPosition, target, originSize, targetSize, Land));

        void Land()
        {
            // Both the end of Move and Finish may call this; only the first call counts, so
            // finished runs once. Each Fly has its own Land, and Remove takes out just that one.
            if (!landings.Remove(Land)) return;
            flight?.Stop();
            (card.rectTransform.anchoredPosition, card.rectTransform.size) = (target, targetSize);
            // With two cards in the air, the first landing leaves the blocker up and the second
            // takes it away.
            uiBlocker.active = landings.Count > 0;
            finished();
        }
    }

    IEnumerator<Wait?> Move(RectTransform card, Vector2 origin, Vector2 target, Vector2 originSize, Vector2 targetSize, Action land)
    {
        // Unscaled time, so a slowed or paused game doesn't hold the card. Steps of 0.06 in 0.2
        // seconds give 0, 0.3, 0.6 and 0.9 before easing; the exact target is set by land.
        for (var time = 0f; time < transitionLength; time += Time.unscaledDeltaTime)
        {
            var t = Ease.Out(time / transitionLength);
            (card.anchoredPosition, card.size) = (Vector2.Lerp(origin, target, t), Vector2.Lerp(originSize, targetSize, t));
            yield return null;
        }
        land();
    }

    IEnumerator<Wait?> ChangeGap(int index, float from, float to)
    {
        spacer.sceneObject.siblingIndex = index;
        for (var time = 0f; time < transitionLength; time += Time.unscaledDeltaTime)
        {
            animationSpacer.preferredWidth = from + (to - from) * Ease.Out(time / transitionLength);
            // Shown only after its width is set, or the row would flash with the width of the last
            // gap.
            spacer.sceneObject.active = true;
            yield return null;
        }
        // Ends the same way for an opened gap as for a closed one: the spacer is hidden and back
        // at the end of the row.
        spacer.sceneObject.active = false;
        spacer.sceneObject.SetAsLastSibling();
    }

    /// <summary>Positions count from that point of the parent from now on. The card stays where it is.</summary>
    static void HoldAt(RectTransform card, Vector2 anchor)
    {
        // New anchors and pivot would move or resize the card, so place and size are noted first
        // and put back afterwards.
        var (place, size) = (card.localPosition, card.size);
        card.anchorMin = card.anchorMax = anchor;
        card.pivot = new(0.5f);
        (card.localPosition, card.size) = (place, size);
    }
}
