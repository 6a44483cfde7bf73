/*
 * Keeps the state of one place, and its panels in step with it. Init or InitLocked gives the place
 * its index and takes it out of NotAvailable; after that SetCyclistCard moves it between Occupied
 * and Free. Clicks on the free panel, the locked panel and the unlock button come together in
 * OnClickSlot, and the team hears of them through slotClicked.
 */
using SkiaSharp;

namespace Game;

/// <summary>A place in a team: with a rider, free, or still to be unlocked.</summary>
public partial class TeamSlot : Widget
{
    /// <summary>A place that the team doesn't have stays NotAvailable.</summary>
    public enum State { NotAvailable, Occupied, Free, Locked }

    const float HintSeconds = 20;

    public Widget cyclistPanel;
    public Widget noCyclistPanel;
    public Image noCyclistSlotImage;
    public SKColor highlightColor = new(192, 250, 200);
    public Button lockedPanel;
    public PushButton unlockButton;
    public ClipPlayer? lockAnimation;
    Routine? unlockHint;

    public CyclistCard? cyclistCard { get; private set; }
    public State state { get; private set; }
    /// <summary>0 is the leader's.</summary>
    public int index { get; private set; }
    public bool isMainCyclist => index == 0;
    public bool isUnlocked => state is not (State.NotAvailable or State.Locked);

    public event Action<TeamSlot>? slotClicked;

    /// <summary>
    /// Doesn't touch cyclistCard. Team.PlaceRider calls this before SetCyclistCard; in the other
    /// order a place with a rider would end as Free.
    /// </summary>
    public void Init(int slotIndex)
    {
        index = slotIndex;
        SetState(State.Free);
    }

    public void InitLocked(int slotIndex, bool showUnlock)
    {
        cyclistCard = null;
        index = slotIndex;
        SetState(State.Locked);
        // Has to come after SetState, because ShowUnlock shows the button only while the state is
        // Locked.
        ShowUnlock(showUnlock);
    }

    /// <summary>
    /// The swipe handlers go with the card: they leave the old one before the new one gets them, or
    /// a card that has moved on would still send its swipes up through this place. Null makes the
    /// place Free. A lock isn't checked here; Team.AssignToSlot does that before it calls.
    /// </summary>
    public void SetCyclistCard(CyclistCard? card)
    {
        if (cyclistCard?.draggingCard is { } old)
        {
            old.onBeginDrag -= BeginSwipe;
            old.onDrag -= Swipe;
            old.onEndDrag -= EndSwipe;
        }
        cyclistCard = card;
        if (card?.draggingCard is { } held)
        {
            held.onBeginDrag += BeginSwipe;
            held.onDrag += Swipe;
            held.onEndDrag += EndSwipe;
        }
        SetState(card != null ? State.Occupied : State.Free);
    }

    public void ShowUnlock(bool show) => unlockButton.active = show && state == State.Locked;
    public void SetLockedPanelInteractability(bool interactable) => lockedPanel.interactable = unlockButton.interactable = interactable;

    /// <summary>The lock shakes now and then: it could be opened.</summary>
    public void SetUnlockHintActive(bool active)
    {
        if (lockAnimation == null) return;
        if (!active)
        {
            lockAnimation.Rewind();
            unlockHint?.Stop();
            // Forgetting the routine lets a later call start a new one; while it is set, a second
            // call with true starts nothing.
            unlockHint = null;
        }
        else if (state == State.Locked && unlockHint == null) unlockHint = Run(ShakeLock(HintSeconds, HintSeconds));
    }

    public void HighlightSlot()
    {
        // An occupied place isn't tinted, since its free panel is inactive.
        if (cyclistCard == null) noCyclistSlotImage.color = highlightColor;
    }

    public void CancelSlotHighlight() => noCyclistSlotImage.color = SKColors.White;

    public void OnClickSlot() => slotClicked?.Invoke(this);

    void SetState(State next)
    {
        state = next;
        noCyclistPanel.active = next == State.Free;
        // Active in a free place too, because TeamAssembler hangs a card here when its flight
        // begins, and the place becomes Occupied only when the card lands.
        cyclistPanel.active = next != State.Locked;
        lockedPanel.active = next == State.Locked;
        // A place that is locked anew can be clicked, even if its panel was switched off before.
        if (next == State.Locked) SetLockedPanelInteractability(true);
    }

    /// <summary>
    /// Waits before the first shake as well, so with HintSeconds for both values the lock shakes
    /// after 20 seconds and then every 20.
    /// </summary>
    IEnumerator<Wait?> ShakeLock(float delay, float repeat)
    {
        yield return Wait.Seconds(delay);
        while (lockAnimation.Exists())
        {
            lockAnimation.Play();
            yield return Wait.Seconds(repeat);
        }
        unlockHint = null;
    }

    /// <summary>Hands a swipe on to the list that the team may lie in.</summary>
    void BeginSwipe(PointerEvent at) => Pointer.SendUp(sceneObject, PointerMoment.BeginDrag, at);
    void Swipe(PointerEvent at) => Pointer.SendUp(sceneObject, PointerMoment.Drag, at);
    void EndSwipe(PointerEvent at) => Pointer.SendUp(sceneObject, PointerMoment.EndDrag, at);
}
