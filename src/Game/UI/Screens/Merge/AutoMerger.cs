/*
 * Plays merges by itself by sending tiles the same drag events a finger would. AutoMerge checks
 * the perk and looks for a pair before it starts the routine, which then drags one pair after
 * another until none is found. However a run ends, by itself, by a click, a level-up or an
 * achievement, it goes through Finish, which gives the board back to the player.
 */
namespace Game;

/// <summary>
/// Merges pairs one after the other, with the moves of a player, and leaves him the last merge of each kind. A perk of the season pass.
/// </summary>
public sealed class AutoMerger : Component
{
    /// <summary>In seconds.</summary>
    public float timeBetweenMerges = 0.28f;
    /// <summary>In canvas units a second.</summary>
    public float singleMergeDragSpeed = 2400;
    MergeScreen mergeScreen;
    Routine? autoMergeRoutine;

    public static bool isOwned => Player.instance.currentSeasonPass is { automerge: true };
    public bool isRunning => autoMergeRoutine is { running: true };

    protected override void OnCreated()
    {
        mergeScreen = Get<MergeScreen>()!;
        var (achievements, player) = (Achievements.instance, Player.instance);
        if (player == null) return;
        // Both events bring a reward, and a run stops when one arrives.
        Follow(() => achievements.achievementAwarded += StopAutoMerge, () => achievements.achievementAwarded -= StopAutoMerge);
        Follow(() => player.leveledUp += StopAutoMerge, () => player.leveledUp -= StopAutoMerge);
    }

    public void OnClick()
    {
        if (isRunning) StopAutoMerge();
        else AutoMerge();
    }

    public void AutoMerge()
    {
        if (!isOwned)
        {
            ShowLockedAutoMergeDialog().Forget();
            return;
        }
        if (isRunning) return;
        // Only asks whether there is anything to merge; the routine picks its own pair afterwards.
        if (FindPair().moving == null)
        {
            Dialog.Show(Keys.Everything_merged, Keys.Everything_merged_text, Keys.Ok).Forget();
            return;
        }
        autoMergeRoutine = Run(DoAutoMerge());
        mergeScreen.SetAutomergeButton();
    }

    /// <summary>Stops at any moment: a tile that is in the air flies back.</summary>
    public void StopAutoMerge()
    {
        // A stopped routine never reaches its own last line, so Finish is called from here.
        if (!isRunning) return;
        autoMergeRoutine!.Stop();
        Finish();
    }

    public static async Task ShowLockedAutoMergeDialog()
    {
        if (await Dialog.Show(Keys.Locked, Keys.Locked_automerge, Keys.Show_me) == DialogButton.First) SeasonPassScreen.Open();
    }

    void StopAutoMerge(AchievementType type, int level, Transaction reward) => StopAutoMerge();
    void StopAutoMerge(int level, Transaction reward) => StopAutoMerge();

    /// <summary>
    /// The routine is cleared first, so that isRunning is already false when the button is set.
    /// </summary>
    void Finish()
    {
        autoMergeRoutine = null;
        MergeItemDraggable.Release();
        mergeScreen.SetItemsInteractable(true);
        mergeScreen.SetAutomergeButton();
    }

    (MergeItemDraggable? moving, MergeItemDraggable? target) FindPair() =>
        mergeScreen.FindMergableTuple(shuffle: true, includeTopLevel: false);

    IEnumerator<Wait?> DoAutoMerge()
    {
        // Read once for each run: a changed timeBetweenMerges counts from the next start.
        var pause = Wait.Seconds(timeBetweenMerges);
        // Searched anew each round, because every merge changes the board.
        while (FindPair() is { moving: { } moving, target: { } target })
        {
            mergeScreen.SetItemsInteractable(false);
            // The steps are passed on by hand and so belong to this one routine; stopping it also
            // ends a drag halfway.
            var steps = MergeTwoItems(moving, target);
            while (steps.MoveNext()) yield return steps.Current;
            yield return pause;
        }
        Finish();
    }

    /// <summary>
    /// One event object serves as the finger from start to end. The order is that of a real drag:
    /// begin, move, enter the target, let go.
    /// </summary>
    IEnumerator<Wait?> MergeTwoItems(MergeItemDraggable moving, MergeItemDraggable target)
    {
        var start = moving.center;
        var finger = new PointerEvent { position = Screen.ToPixels(start) };
        moving.OnBeginDrag(finger);
        yield return null;
        // A way of 1200 units takes 0.5 seconds. With no distance the loop is skipped, and nothing
        // is divided by zero.
        var duration = Vector2.Distance(start, target.center) / singleMergeDragSpeed;
        for (var time = 0f; time < duration; time += Time.deltaTime)
        {
            MoveTo(Vector2.Lerp(start, target.center, Ease.InOut(time / duration)));
            yield return null;
        }
        // The loop ends before the full way is reached, so the tile is put exactly on the target.
        MoveTo(target.center);
        target.OnPointerEnter(finger);
        yield return null;
        moving.OnEndDrag(finger);
        // No finger is lifted that would say so.
        MergeItemDraggable.isDragging = false;

        void MoveTo(Vector2 place)
        {
            // Tiles are measured in canvas units, but the event carries pixels.
            finger.position = Screen.ToPixels(place);
            moving.OnDrag(finger);
        }
    }
}
