/*
 * Teaches merging with a hand that drags one tile onto its match, and points at the upgrade button
 * when the storage is full. ShowMerging is a routine that looks for a pair in each round and plays
 * ShowPair to its end before it pauses. Tiles may vanish during any wait, so ShowPair checks them
 * again before it goes on.
 */
namespace Game;

/// <summary>Hands that show how the board works.</summary>
partial class MergeScreen
{
    const float BeforeMove = 0.3f, BeforeRelease = 0.2f;
    TutorialHand? upgradeTutorialHand;

    /// <summary>Again and again, until the player has merged something to its end.</summary>
    IEnumerator<Wait?> ShowMerging()
    {
        yield return Wait.Until(static () => ScreenManager.instance is { inTransition: false });
        // With the default of 3 seconds the first hand comes after 1.5, and later ones follow 3
        // seconds after the last has faded.
        yield return Wait.Seconds(timeBetweenTutorialHands / 2);
        var pause = Wait.Seconds(timeBetweenTutorialHands);
        while (!player.IsTutorialComplete(TutorialState.MergeTutorialFinished))
        {
            // Looked up anew in each round, as the board changes. Without a pair the routine ends
            // for good.
            var (moving, target) = FindMergableTuple(shuffle: false, includeTopLevel: true);
            if (moving == null) yield break;
            // Who merges needs no hand.
            if (MergeItemDraggable.draggingItem == null && !AbstractPopup.popupShown)
            {
                // The inner routine is stepped by hand and its waits are passed on, so the pause
                // begins only when it is done.
                var steps = ShowPair(moving, target!);
                while (steps.MoveNext()) yield return steps.Current;
            }
            yield return pause;
        }
    }

    IEnumerator<Wait?> ShowPair(MergeItemDraggable moving, MergeItemDraggable target)
    {
        var hand = TutorialHand.InstantiateHand(transform);
        hand.rectTransform.position = new(moving.rectTransform.center, 0);
        hand.Set(showHandBackground: false, MergeItemIconAtlas.GetIcon(target.mergeItem));
        yield return Wait.For(hand.FadeIn());
        hand.Press();
        hand.draggedItem.active = true;
        yield return Wait.Seconds(BeforeMove);
        if (target.Exists() && hand.Exists())
            yield return Wait.For(hand.MoveToLocalTarget(new(rectTransform.FromScreen(Screen.ToPixels(target.rectTransform.center)), 0)));
        yield return Wait.Seconds(BeforeRelease);
        // A missing target only skips the move, but without the hand there is nothing left to
        // release or fade.
        if (!hand.Exists()) yield break;
        hand.ReleaseClick();
        yield return Wait.For(hand.FadeOut(destroyAfter: true));
    }

    /// <summary>A larger board is one way out.</summary>
    public void OnClickFullStorageInfo()
    {
        // Further taps do nothing while the hand is still there.
        if (upgradeTutorialHand.Exists()) return;
        upgradeTutorialHand = TutorialHand.InstantiateHand(upgradeButton.transform, use: HandUse.Answer);
        upgradeTutorialHand.MoveToLocalTargetAndClick(default, repeat: false);
    }
}
