/*
 * Draws one place for a trainer and carries out what can be done there: dismissing him, going to
 * the gym or buying the place. The owner creates it and calls one of InitOccupied, InitFree and
 * InitLocked, which add their own widgets and clear nothing, so a changed slot is replaced by a
 * new one. Dismissing and buying run alike: ask the player, ask the server, then change the local
 * data, and raise the event last. Listeners can therefore rebuild from data that is already up to
 * date.
 */
namespace Game;

/// <summary>A trainer's chair: with him, free, or still to be bought.</summary>
public sealed class TrainerSlot : Widget
{
    public enum State { Occupied = 0, Free = 1, Locked = 2 }

    const float Height = 300, TextWidth = 524;
    /// <summary>Things behind the trainers: each stands at another place of the road.</summary>
    static readonly string[][] places = [["windmill", "fir"], ["house", "roundTree"], ["fir", "palm"], ["roundTree", "windmill"]];

    readonly Group inputGroup = new();
    /// <summary>
    /// Plays once per call of Highlight: the slot grows to 106 % at 0.18 and is back at its size at
    /// 0.42.
    /// </summary>
    readonly ScaleTween tween = new() { looping = false, clock = Clock.Real, curve = new(new(0, 1), new(0.18f, 1.06f), new(0.42f, 1)) };
    /// <summary>
    /// Position in the three unlock lists of the definitions; only InitLocked sets it.
    /// </summary>
    int extraSlotIndex;

    /// <summary>
    /// Reads Occupied before any Init, as that is the value 0. The trainer is set only by
    /// InitOccupied, and OnClickDismiss relies on him being there.
    /// </summary>
    public State state { get; private set; }
    public Cyclist? trainer { get; private set; }

    public event Action<TrainerSlot, Cyclist>? dismissed;
    public event Action<TrainerSlot>? unlocked;

    readonly int place;

    /// <param name="place">Which one it is in the list.</param>
    public TrainerSlot(int place)
    {
        this.place = place;
        Add(inputGroup, tween);
        this.Sized(0, 130);
    }

    static TrainersDef definitions => Defs.game.trainers;
    /// <summary>
    /// Two counters add up: 30 and 12 make 42 upgrades.
    /// </summary>
    static int upgradesPerformed => Player.instance.cyclist_upgrade_level + Player.instance.personal_trainer;
    int upgradesRequired => definitions.unlock_upgrades[extraSlotIndex];

    /// <summary>
    /// An index is valid only if all three lists reach it. With 5 upgrade counts, 4 gold prices and
    /// 5 gem prices, the indices 0 to 3 can be sold. Ask this before InitLocked, which reads the
    /// lists without a check.
    /// </summary>
    public static bool IsLockedSlotDefined(int extraSlotIndex, TrainersDef definitions) =>
        extraSlotIndex < Math.Min(definitions.unlock_upgrades.Count,
            Math.Min(definitions.unlock_costs_gold.Count, definitions.unlock_costs_gems.Count));

    public void InitOccupied(Cyclist trainer, bool canDismiss)
    {
        (state, this.trainer) = (State.Occupied, trainer);
        // Comes before AddText, as it sets the slot's height and lays the card on which the text
        // stands.
        ShowRoadside(new Image(Portrait.LoadFaceSprite(trainer)) { name = "Face", preserveAspect = true, takesTouches = false }
            .At(4, -24, 276, 276, 0, 0));
        Add(Kit.Icon("skillTrainer", rimmed: true).At(236, 28, 92, 92, 0, 0));
        var name = Kit.Literal(trainer.name ?? "", Lettering.Heading);
        name.wraps = false;
        var since = trainer.trainer_since is { } start ? $"{Keys.Since} {start.ToLocalTime():d}" : "";
        var text = AddText();
        // The power gets half the width, 240 instead of 480, when the dismiss button has to fit
        // beside it.
        text.Add(name.Top(26, 56, 0, 24), Kit.Caption(since).Top(86, 36, 0, 24),
            Kit.Line($"+{trainer.GetTrainerPower():N0}{Formatting.NBSP}{TmpIcons.power}", Lettering.BigNumber.Sized(62).In(Palette.Good))
                .At(0, 34, canDismiss ? 240 : 480, 80, 0, 0));
        if (canDismiss) text.Add(Kit.Button(Keys.Dismiss, OnClickDismiss, Look.White).At(-22, 28, 220, 96, 1, 0));
    }

    /// <summary>Shows a free place, where a trainer could stand.</summary>
    public void InitFree()
    {
        state = State.Free;
        ShowRoadside(new Image(Skins.CyclistSlot(SlotState.Free)) { takesTouches = false }.At(30, 16, 172, 232, 0, 0));
        // Fills the whole slot and is added before the text, so that the gym button lies above it
        // and gets its own touches.
        Add(new Button(OnClickFree) { name = "Chair" }.Fill());
        AddText().Add(Kit.Text(Keys.Trainer_free_slot_info, Lettering.Caption.Sized(31)).Top(18, 134, 0, 24),
            Kit.Button(Keys.Go_to_gym, GymScreen.Open, Look.Blue).Bottom(30, 106, 0, 22));
    }

    /// <summary>Beside the road, which takes what is left of the width.</summary>
    Box AddText()
    {
        var text = new Box { name = "Text" }.At(0, 0, TextWidth, Height, 1);
        Add(text);
        return text;
    }

    /// <summary>Where the races pass by.</summary>
    void ShowRoadside(Image who)
    {
        this.Sized(0, Height);
        // The remainder repeats the scenery when there are more slots than pairs: with four pairs,
        // place 4 looks like place 0 again.
        var road = new Image(Skins.Roadside(places[place % places.Length])) { takesTouches = false };
        Add(Kit.Card(onColor: true).Fill(),
            new Box { name = "Roadside" }.Fill(7, 7, TextWidth + 13, 15).With(new Mask { radius = 30 }, road.Fill(), who));
    }

    /// <summary>Shows a place that can be bought for gold or gems, after enough work with the riders.</summary>
    public void InitLocked(int extraSlotIndex)
    {
        (state, this.extraSlotIndex) = (State.Locked, extraSlotIndex);
        var card = Kit.StateCard("skillTrainer", Keys.Trainer_locked_slot_header, Keys.Trainer_locked_slot_info);
        // Reaching the number exactly is enough. With 42 of 50 the card shows the count and the
        // whole of it opens the explanation; with 50 of 50 it shows both prices.
        if (upgradesPerformed < upgradesRequired)
        {
            card.ShowLocked(WhatIsMissing());
            card.Add(new Button(Explain) { name = "Why" }.Fill());
        }
        else
        {
            card.actionWidth = 470;
            card.ShowUnpaid(new Box { name = "Prices" }.With(new Row { gap = 14, stretch = true },
                Kit.Button($"{definitions.unlock_costs_gold[extraSlotIndex]:N0}", () => OnClickUnlock(payWithGems: false), Look.Green,
                    "gold").Flexible(3),
                Kit.Button($"{definitions.unlock_costs_gems[extraSlotIndex]:N0}", () => OnClickUnlock(payWithGems: true), Look.Purple,
                    "gem").Flexible(2)));
        }
        Add(card.Fill());
    }

    public void Highlight() => tween.Play();

    public static Transaction GetDismissReward(Cyclist trainer) => new(RiderPrices.TrainerDismissal(Defs.game, trainer));

    public void OnClickDismiss() => Dismiss(trainer!).Forget();
    public void OnClickFree() => ShowWay().Forget();
    public void OnClickUnlock(bool payWithGems) => UnlockSlot(payWithGems, extraSlotIndex).Forget();

    string WhatIsMissing() =>
        $"{Keys.Trainer_locked_slot_info_unable.Translate(("{number}", $"{upgradesRequired:N0}"))} ({upgradesPerformed:N0} / "
            + $"{upgradesRequired:N0})";

    /// <summary>The riders are improved in the gym.</summary>
    void Explain() => LeadToGym(Keys.Info, WhatIsMissing()).Forget();

    static Task ShowWay() => LeadToGym("", Keys.Trainer_free_slot_info);

    static async Task LeadToGym(string header, string why)
    {
        // Any answer but the first button just closes the dialog.
        if (await Dialog.Show(header, why, Keys.Go_to_gym) == DialogButton.First) GymScreen.Open();
    }

    async Task Dismiss(Cyclist leaving)
    {
        var question = $"{Keys.Trainer_dismiss_dialog_message}\n\n{Keys.You_will_receive_reward}\n"
            + GetDismissReward(leaving).GetDescription(bigGlyph: true);
        // Two questions in a row, and leaving either one ends it before the server is asked.
        if (await Dialog.Show(Keys.Confirm, question, Keys.Dismiss, firstButtonStyle: ButtonStyle.Red) != DialogButton.First) return;
        if (await Dialog.Show(Keys.Double_check, Keys.Trainer_dismiss_dialog_doublecheck_message, Keys.Dismiss, Keys.Cancel,
            ButtonStyle.Red) != DialogButton.First) return;
        // Without an answer nothing local has changed yet, so the trainer simply stays.
        if (await inputGroup.Ask(() => ServerApi.instance!.DismissTrainer(leaving.id)) is not { } given) return;
        // Has to happen before the event: TrainersScreen rebuilds its slots from this list and
        // would show him again.
        Cyclists.instance.RemoveCyclist(leaving.id);
        // Built from the server's answer; the reward named in the question was worked out locally
        // and only informs.
        var reward = new Transaction(given);
        PlayerResources.Apply(reward, isAnimated: true);
        RewardAnimator.instance?.Animate(reward);
        dismissed?.Invoke(this, leaving);
    }

    /// <summary>True when the chair was bought.</summary>
    public async Task<bool> UnlockSlot(bool payWithGems, int extraSlotIndex)
    {
        // The parameter hides the field of the same name, so prices are read at the index passed
        // in.
        var (type, cost) = payWithGems ? (ResourceType.gems, definitions.unlock_costs_gems[extraSlotIndex])
            : (ResourceType.gold, definitions.unlock_costs_gold[extraSlotIndex]);
        // Checked before the question, so that nobody confirms a price he can't pay.
        if (!await ResourcesHandler.CheckEnoughResources(cost, type)) return false;
        var question =
            Keys.Are_you_sure_to_spend_to_unlock_slot.Translate(("{costNamed}", $"{cost:N0}{Formatting.NBSP}{type.GlyphNamed(cost)}"));
        if (await Dialog.AskToPay(Keys.Confirm, question, Keys.Unlock, payStyle: payWithGems ? ButtonStyle.Purple : ButtonStyle.Green)
            != DialogButton.First)
            return false;
        if (await inputGroup.Ask(() => ServerApi.instance!.UnlockTrainerSlot(payWithGems, extraSlotIndex)) == null) return false;
        // Paid locally only once the server has agreed; each earlier exit returns false and leaves
        // the resources as they were.
        PlayerResources.Apply(new Transaction(type, cost), asCost: true);
        // Moves the next offer on by one, since TrainersScreen uses this count as the index of the
        // slot to sell. It must rise before the event makes the screen rebuild.
        Player.instance.extra_trainer_slots++;
        unlocked?.Invoke(this);
        return true;
    }
}
