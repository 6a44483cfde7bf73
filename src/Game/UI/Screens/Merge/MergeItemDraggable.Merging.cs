namespace Game;

/// <summary>What becomes of a tile that is let go, and what a merge brings.</summary>
partial class MergeItemDraggable
{
    const int MergeGold = 5, MergeExperience = 5, LabelSize = 58;
    /// <summary>A merge that follows this soon sounds higher than the one before.</summary>
    const float ChainSeconds = 2.5f;
    /// <summary>Half tones above the first merge of a chain. They go with the music.</summary>
    static readonly int[] chain = [0, 2, 4, 7, 9, 12, 14, 16, 19];
    static double lastMerge = double.NegativeInfinity;
    static int chainLength;

    async Task Drop()
    {
        var target = pointingAt.Exists() && pointingAt != this ? pointingAt : null;
        target?.Calm();
        mergeScreen.ShowMatches(null);
        var merged = target == null ? null : MergeItems.Merge(mergeItem, target.mergeItem);
        if (merged == null)
        {
            AudioPlayer.PlayOneShotSfx2D(target == null ? sounds.mergeReturn : sounds.mergeError);
            ReturnItemToStartingPlace();
        }
        else if (merged.level < merged.maxLevel) PerformNonFinalMerge(merged, target!);
        else if (merged.reward_type == ResourceType.energy && !PlayerResources.CanAddWholeEnergy(merged.reward_amount, generated: false))
            await RefuseEnergy();
        else PerformFinalMerge(merged, target!);
        if (draggingItem == this) (draggingItem, pointingAt) = (null, null);
    }

    async Task RefuseEnergy()
    {
        AudioPlayer.PlayOneShotSfx2D(sounds.mergeError);
        await Dialog.Show(Keys.Info,
            Keys.You_already_have_enough_energy_spend_it_before_getting_more.Translate(("{resource}", ResourceType.energy.Glyph())));
        if (!this.Exists()) return;
        AudioPlayer.PlayOneShotSfx2D(sounds.mergeReturn);
        ReturnItemToStartingPlace();
    }

    void PerformNonFinalMerge(MergeItemResource merged, MergeItemDraggable target)
    {
        var board = mergeScreen.mergeItems;
        board.ModifyMergeItem(target.mergeItem, merged);
        board.RemoveMergeItem(mergeItem);
        AnimateDestroy();
        target.UpdateRenderedItem(merged);
        target.animator.SetTrigger("Bounce");
        Celebrate(target, 14, 620);
        PlayMerge();
        AppManager.instance?.mergeItemsHandler?.CountMerge(isFinal: false);
        ResourcesHandler.SendToServer(new([(ResourceType.gold, MergeGold), (ResourceType.experience, MergeExperience)]), "reward_merge")
            .Forget();
        RenderResources((ResourceType.gold, MergeGold), target, 0);
        RenderResources((ResourceType.experience, MergeExperience), target, 1);
        mergeScreen.RefreshMergeScreenInfo();
    }

    /// <summary>A label rises from the tile, and its resource flies to where it is counted.</summary>
    void RenderResources(Transaction reward, MergeItemDraggable target, int line)
    {
        PlayerResources.Apply(reward, isAnimated: true);
        var at = OnScreen(target) + new Vector2(0, 80 - line * 66);
        var label = FloatingText.Show($"+{reward.resourcesNoNulls[0].GetDescription()}", LabelSize, new(at, 0), mergeScreen.transform);
        // The next merge may come soon.
        label.Get<Animator>()!.speed = 1.8f;
        RewardAnimator.instance?.Animate(reward, label.movableParent);
    }

    void Celebrate(MergeItemDraggable target, int pieces, float strength) =>
        mergeScreen.Add(new Confetti(pieces, strength).At(OnScreen(target).X, OnScreen(target).Y, 10, 10));

    Vector2 OnScreen(MergeItemDraggable tile) => mergeScreen.rectTransform.FromScreen(Screen.ToPixels(tile.center));

    static void PlayMerge()
    {
        chainLength = Time.unscaledTime - lastMerge < ChainSeconds ? chainLength + 1 : 0;
        lastMerge = Time.unscaledTime;
        AudioPlayer.PlaySpecial(sounds.merge, pitch: MathF.Pow(2, chain[Math.Min(chainLength, chain.Length - 1)] / 12f), spatialBlend: 0);
    }

    void PerformFinalMerge(MergeItemResource merged, MergeItemDraggable target)
    {
        AudioPlayer.PlayOneShotSfx2D(sounds.mergeFinal);
        PlayerHandler.SetTutorialComplete(TutorialState.MergeTutorialFinished).Forget();
        var reward = new Transaction(merged.reward_type, CountFinalReward(merged));
        var board = mergeScreen.mergeItems;
        board.RemoveMergeItem(target.mergeItem);
        board.RemoveMergeItem(mergeItem);
        SendFinalReward(reward).Forget();
        AppManager.instance?.mergeItemsHandler?.CountMerge(isFinal: true);
        Celebrate(target, 50, 1100);
        AnimateDestroy();
        target.AnimateDestroy();
        mergeScreen.RefreshMergeScreenInfo();
        FinalRewardPopup.Show(reward, GetAdRewardItem(merged)).Forget();
    }

    /// <summary>The board follows at once: whoever ends the game now must not find the two items again beside their reward.</summary>
    static async Task SendFinalReward(Transaction reward)
    {
        await ResourcesHandler.SendToServer(reward, "reward_merge_final");
        AppManager.instance?.mergeItemsHandler?.SendMergeItemsStatus();
    }

    /// <summary>How much the last merge of an item pays, with what the level of the board adds.</summary>
    public static int CountFinalReward(MergeItemResource item) =>
        MergeRules.FinalReward(item.reward_type, item.reward_amount, UpgradeDefs.merge, player.level_merge);

    /// <summary>The item that an ad adds: two merges below the last one.</summary>
    static MergeItemResource GetAdRewardItem(MergeItemResource merged) => new(merged.reward_type, merged.maxLevel - 2);
}
