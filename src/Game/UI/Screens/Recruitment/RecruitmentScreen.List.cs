namespace Game;

/// <summary>The riders on offer, and what each of them says.</summary>
partial class RecruitmentScreen
{
    const string MESSAGES_STORAGE = "recruitedMessages";
    const int LastLevelForGoldHint = 3;

    /// <summary>Keys of texts.</summary>
    public StringList messageCollection = new([.. Enumerable.Range(1, 12).Select(static number => $"prospect_message_{number}")]);
    public readonly List<RecruitmentCyclistEntry> recruitmentEntries = [];
    RecruitmentCyclistEntry? cyclistOfferEntry;
    /// <summary>By the rider's id, so that he says the same the next time.</summary>
    Dictionary<int, string> messages = [];

    void LoadMessages()
    {
        try
        {
            messages = PersistentStorage.Load<Dictionary<int, string>>(MESSAGES_STORAGE) ?? [];
        }
        catch (Exception error)
        {
            Log.Error($"A {error.GetType().Name} occurred while loading data from {MESSAGES_STORAGE}.\nError message: {error.Message}");
        }
    }

    string GetMessage(int cyclistId, List<string> free)
    {
        if (messages.TryGetValue(cyclistId, out var known)) return known;
        if (free.Count == 0) return messageCollection[Random.Shared.Next(messageCollection.Count)];
        var found = free[Random.Shared.Next(free.Count)];
        free.Remove(found);
        return found;
    }

    void CreateRecruitmentEntries()
    {
        CreateCyclistOfferEntry();
        foreach (var old in recruitmentEntries) old.sceneObject.Destroy();
        recruitmentEntries.Clear();
        List<string> free = [.. messageCollection.values.Except(messages.Values)];
        var changed = false;
        foreach (var prospect in Cyclists.instance.GetProspects())
        {
            var card = Template.Make<RecruitmentCyclistEntry>();
            contentParent.sceneObject.Add(card);
            recruitmentEntries.Add(card);
            var message = GetMessage(prospect.id, free);
            changed |= messages.TryAdd(prospect.id, message);
            card.Set(prospect, message);
            card.lockedCyclistClicked += UpgradeTutorialClick;
        }
        pageFigure.Show(Cyclists.instance.GetProspects().MaxBy(static prospect => prospect.power));
        if (changed) PersistentStorage.Save(messages, MESSAGES_STORAGE);
        // A player who has never hired anybody finds first the riders whom he can pay.
        if (player.recruit_buyer == 0) cyclistOfferEntry?.sceneObject.SetAsLastSibling();
        HintAtGold();
        SetNewProspectsCardOrder();
    }

    /// <summary>A beginner is told who brings him money.</summary>
    void HintAtGold()
    {
        if (player.recruit_buyer > 0 || player.level > LastLevelForGoldHint) return;
        recruitmentEntries.Find(
            static card => !card.cyclist.isPremium && card.cyclist.skills.Exists(static skill => skill.type == SkillType.GOLD_DIGGER))
            ?.ShowBubbleHint(Keys.Cyclist_gold_specialist);
    }

    /// <summary>Somebody special who comes with an offer of the shop.</summary>
    void CreateCyclistOfferEntry()
    {
        cyclistOfferEntry?.sceneObject.Destroy();
        cyclistOfferEntry = null;
        if (SpecialCyclistOfferManager.Choose() is not { } offer) return;
        cyclistOfferEntry = Template.Make<RecruitmentCyclistEntry>();
        contentParent.sceneObject.Add(cyclistOfferEntry);
        cyclistOfferEntry.SetUpSpecialCyclistOffer(new(offer.cyclistReward!) { country = player.country }, offer);
    }

    /// <summary>Puts the card of new prospects last, until the player knows what it is for and can use it.</summary>
    void SetNewProspectsCardOrder()
    {
        if (prospectsReady == true && player.recruit_refresher > 0) newProspectsCard.sceneObject.SetAsFirstSibling();
        else newProspectsCard.sceneObject.SetAsLastSibling();
        MakeRoomForBox();
    }

    IEnumerator<Wait?> HighlightMoreRareProspects()
    {
        foreach (var card in recruitmentEntries.Where(static card => card.cyclist.rarity > Rarity.Rare).ToList())
        {
            yield return Wait.Seconds(0.4f);
            if (card.Exists()) card.Hop();
        }
    }
}
