/*
 * Lists the trainers in their chairs, followed by free chairs or by one offer to buy another.
 * UpdateScreen is the single way to refresh: it reads the trainers, writes the totals and lets
 * CreateSlots throw away the slots and build new ones. It runs from Init, after a dismissal or
 * purchase, and when the page is placed anew. No reference to a slot outlives such a refresh, so
 * Focus and Celebrate look for theirs in the new list.
 */
namespace Game;

/// <summary>
/// The riders who have stopped racing and train the others: one chair for each, and one more to be bought once all are taken.
/// </summary>
public sealed partial class TrainersScreen : UIScreen
{
    const float FocusDelay = 0.5f;

    readonly List<TrainerSlot> slots = [];

    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.Trainers);
    public static void Open(Cyclist trainer, bool isNew) =>
        ScreenManager.instance?.ActivateScreen(ScreenType.Trainers, (PayloadKeys.FOCUS_ON, trainer), (PayloadKeys.IS_NEW_TRAINER, isNew));

    public override void Init(Intent intent)
    {
        base.Init(intent);
        UpdateScreen();
        if (intent.GetExtra<Cyclist?>(PayloadKeys.FOCUS_ON, null) is { } focused)
            Run(Focus(focused, intent.GetExtra(PayloadKeys.IS_NEW_TRAINER, false)));
    }

    void UpdateScreen()
    {
        // Slots raise their events after waiting for the server, when the screen may be gone.
        if (!this.Exists()) return;
        var trainers = Cyclists.instance.GetTrainers(sort: true);
        totalPowerText.text = $"+{trainers.Sum(static trainer => trainer.GetTrainerPower()):N0}{Formatting.NBSP}{TmpIcons.power}";
        // A wide window has more room for it, below.
        totalPowerText.active = trainers.Count > 0 && !page.isWide;
        // Leaves 300 free on the right for the total, which takes 260 and stands 28 from the edge.
        greeting.Fill(126, 10, totalPowerText.active ? 300 : 30, 18);
        (facts.numbers[0].text, facts.numbers[1].text) = ($"{trainers.Count} / {Trainers.availableTrainersSlots}", totalPowerText.text);
        CreateSlots(trainers);
        pageFigure.Show(trainers.FirstOrDefault(), named: true);
        FillRoom();
    }

    /// <summary>
    /// Trainers beyond the available number get no slot and are only logged.
    /// </summary>
    void CreateSlots(List<Cyclist> trainers)
    {
        foreach (var slot in slots) slot.sceneObject.Destroy();
        slots.Clear();
        var available = Trainers.availableTrainersSlots;
        if (trainers.Count > available) Log.Error($"More Trainers than available slots: {trainers.Count}/{available}");
        for (var i = 0; i < available; i++)
        {
            // With 4 chairs and 4 trainers only the one at index 3 can be dismissed; with 3
            // trainers nobody can, as index 3 is a free chair.
            var slot = AddSlot();
            // Only the weakest one can go, and only to make room.
            if (i < trainers.Count) slot.InitOccupied(trainers[i], canDismiss: i == available - 1);
            else slot.InitFree();
        }
        // The number of slots bought so far is also the index of the next one in the unlock lists.
        // Once the lists end, nothing more is offered.
        var next = Player.instance.extra_trainer_slots;
        if (trainers.Count >= available && TrainerSlot.IsLockedSlotDefined(next, Defs.game.trainers)) AddSlot().InitLocked(next);
    }

    TrainerSlot AddSlot()
    {
        var slot = new TrainerSlot(slots.Count);
        slot.dismissed += (_, _) => UpdateScreen();
        slot.unlocked += _ => Celebrate();
        slots.Add(slot);
        container.Add(slot);
        return slot;
    }

    void Celebrate()
    {
        AudioPlayer.PlayOneShotSfx2D(AudioLibrary.unlockedSound);
        // Destroys the slot that raised the event, so the confetti goes to the last unlocked one
        // of the new list.
        UpdateScreen();
        if (this.Exists() && slots.Count > 0)
            slots.Last(static slot => slot.state != TrainerSlot.State.Locked).Add(new Confetti().At(0, 0, 10, 10));
    }

    IEnumerator<Wait?> Focus(Cyclist trainer, bool isNew)
    {
        yield return Wait.Seconds(FocusDelay);
        // Searched after the delay and by id, because the slots may have been rebuilt meanwhile. A
        // trainer without a slot ends it quietly.
        if (slots.Find(slot => slot.trainer?.id == trainer.id) is not { } found) yield break;
        scroller.AnimateToItem(found.rectTransform, strategy: SmoothScrollToItem.Strategy.Center);
        yield return Wait.Until(() => !scroller.isAnimating);
        // A refresh during the scrolling destroys the slot that was found.
        if (!found.Exists()) yield break;
        found.Highlight();
        if (!isNew) yield break;
        AudioPlayer.PlayOneShotSfx2D(AudioLibrary.promoted);
        found.Add(new Confetti().At(0, 0, 10, 10));
    }
}
