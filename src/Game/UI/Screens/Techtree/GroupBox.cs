/*
 * Holds the state of one bicycle part in the tech tree and turns a press on its button into a
 * notice, a gem unlock, a level jump or the clicked event. Init runs first: it sets the definition
 * and collects the technologies that later refreshes walk. RefreshState looks up the group's
 * record, derives the state, then recounts the technologies and redraws the button. Both paid
 * paths end in UnlockAsync, which adds a record to the list shared through Techtree, so that the
 * next refresh finds the group opened. UnlockQuestions serves level jumps of groups and of single
 * technologies alike.
 */
namespace Game;

/// <summary>A part of the bicycle with its technologies: whether it is open, how far it is, and how it is opened.</summary>
public sealed class GroupBox : Component
{
    public enum State { Unavailable = 0, Locked = 1, Unlocked = 2 }

    /// <summary>A technology of the group, as far as its tree is known.</summary>
    public sealed record TechData(Node.State state, int maxLevel, TechTreeRecordDb? record)
    {
        public int level => record?.level ?? 0;
    }

    /// <summary>
    /// How many levels ahead of the player a group's button already appears.
    /// </summary>
    const int AnnouncedLevels = 10;

    public TechPart button;
    public BadgeAlertReceiver badgeAlertReceiver;
    /// <summary>Calls for the first research.</summary>
    public ScaleTween pulse;
    readonly Group inputGroup = new();
    readonly List<TechTreeDef> techDefinitions = [];
    /// <summary>
    /// Stays null while the shared list holds no record of this group; once found, it is kept.
    /// </summary>
    TechGroupRecordDb? record;
    bool forceLock;

    public event Action<GroupBox>? clicked, unlocked;

    public TechGroupType type { get; init; }
    public TechGroupDef definition { get; private set; }
    public State state { get; private set; }
    public bool isUnlocked => state == State.Unlocked;
    public int techTotalCount { get; private set; }
    public int techUnlockedCount { get; private set; }
    public Dictionary<int, TechData> techDataTable { get; } = [];

    static Player player => Player.instance;

    public void Init(TechGroupDef definition)
    {
        this.definition = definition;
        sceneObject.Attach(inputGroup);
        // AddRange appends, so Init may run only once: a second call would list each technology
        // twice, and Walk's Add throws on an id that is already in the table. The list must be
        // filled before RefreshState, which counts from it.
        techDefinitions.AddRange(Defs.techTrees.Where(def => def.tech_group_type == type));
        RefreshState();
        SetNotification(TimekeeperManager.instance.techtree!);
    }

    /// <summary>Locks the box while the whole tech tree is closed.</summary>
    public void SetForceLock(bool on)
    {
        forceLock = on;
        RefreshState();
    }

    public void RefreshState()
    {
        record ??= Techtree.instance!.techGroupRecordDbs.Find(record => record.type == type);
        state = GetState();
        UpdateTechCounts();
    }

    /// <summary>
    /// The order of the checks decides. A missing level counts only without a record, so a group
    /// opened by paying for levels stays open, while missing bikes close it even with one. The
    /// forced lock comes after both, so an unavailable group stays Unavailable under it. A group
    /// without a gem price needs no record to be open.
    /// </summary>
    State GetState()
    {
        if (player.level < definition.requiresPlayerLevel && record == null) return State.Unavailable;
        if (player.tech_bike_count < definition.requiresTechBikeCount) return State.Unavailable;
        if (forceLock) return State.Locked;
        return definition.unlockCostGems != null && record == null ? State.Locked : State.Unlocked;
    }

    /// <summary>
    /// Rebuilds the table from the roots down; it is cleared first because Walk adds each id anew.
    /// Unavailable technologies are left out of both counts and both sums. With the states Max,
    /// Claim, Locked and Unavailable the total is 3 and the unlocked count is 2.
    /// </summary>
    public void UpdateTechCounts()
    {
        techDataTable.Clear();
        foreach (var root in techDefinitions) if (root.parentId == null) Walk(root);
        var known = techDataTable.Values.Where(static tech => tech.state != Node.State.Unavailable).ToList();
        techTotalCount = known.Count;
        techUnlockedCount = known.Count(static tech => tech.state is not (Node.State.Locked or Node.State.NotUpgradable));
        Show(known.Sum(static tech => tech.level), known.Sum(static tech => tech.maxLevel));
    }

    /// <summary>
    /// Enters a technology before its children, because a child reads its parent's state and level
    /// from the table and the lookup throws if the parent isn't there yet. A technology whose
    /// parent belongs to another group is not reached from the roots, and so not counted.
    /// </summary>
    void Walk(TechTreeDef tech)
    {
        var parent = tech.parentId is { } id ? techDataTable[id] : null;
        var own = Techtree.instance!.techTreeRecordDbs.Find(record => record.techTreeId == tech.id);
        var maxLevel = Techtree.GetMaxLevel(tech, player.tech_bike_count);
        techDataTable.Add(tech.id,
            new(Node.GetState(tech, own, maxLevel, player.level, player.tech_bike_count, parent?.state, parent?.level), maxLevel, own));
        foreach (var next in techDefinitions) if (next.parentId == tech.id) Walk(next);
    }

    void Show(int levels, int maxLevels)
    {
        // The first case that fits wins. A forced lock leaves the caption empty, since no price
        // can be paid then. In the last case the level is reached, so only bikes can be missing,
        // as in 1 / 2.
        var caption = isUnlocked ? $"{levels:N0} / {maxLevels:N0}"
            : forceLock ? ""
            : state == State.Locked ? $"{TmpIcons.gem} {definition.unlockCostGems:N0}"
            : player.level < definition.requiresPlayerLevel ? $"{Keys.Level} {definition.requiresPlayerLevel}"
            : $"{TmpIcons.techBike} {player.tech_bike_count} / {definition.requiresTechBikeCount}";
        button.Show(definition.label, caption, !isUnlocked);
        // An unavailable group that requires level 30 shows its button from level 20 on, since 20
        // + 10 >= 30, and hides it at level 19.
        button.active = state != State.Unavailable || player.level + AnnouncedLevels >= definition.requiresPlayerLevel;
    }

    /// <summary>A badge while something of this group is researched or waits.</summary>
    void SetNotification(TechtreeTimekeeper timekeeper)
    {
        // Timers that already exist are taken up here, as the event tells only of those added
        // later.
        foreach (var timer in timekeeper.timers) Watch(timer);
        Follow(() => timekeeper.timerAdded += Watch, () => timekeeper.timerAdded -= Watch);
        Follow(() => timekeeper.timerRemoved += Forget, () => timekeeper.timerRemoved -= Forget);

        void Watch(Timer timer)
        {
            if (IsOwn(timer)) badgeAlertReceiver.SubscribeToGroup(timer);
        }

        void Forget(Timer timer)
        {
            if (IsOwn(timer)) badgeAlertReceiver.UnsubscribeFromGroup(timer);
        }

        // Timers of other groups arrive here too. Node sets each timer under the id of its
        // technology, so the ids can be compared.
        bool IsOwn(Timer timer) => techDefinitions.Exists(def => def.id == timer.id);
    }

    public void OnClick()
    {
        // Asked first, because under the forced lock the state still reads Locked or Unavailable
        // and would otherwise lead to an offer to pay.
        if (forceLock) ShowFeatureLocked();
        else if (state == State.Locked) OfferUnlock().Forget();
        else if (state == State.Unavailable) OfferJump().Forget();
        else clicked?.Invoke(this);
    }

    /// <summary>Says what is missing while the whole tech tree is closed.</summary>
    public static string WhatIsMissing =>
        Keys.You_must_win_track_number_to_unlock_tech_tree_feature.Translate(
            ("{number}", $"{LocalDefs.instance.techtreeAvailability?.availableAt}"));

    void ShowFeatureLocked() => Dialog.Show(definition.label, WhatIsMissing).Forget();

    async Task OfferUnlock()
    {
        var price = definition.unlockCostGems ?? 0;
        var text = Keys.Unlock_for_some_resources.Translate(("{number}", $"{price}"), ("{resource}", ResourceType.gems.GlyphNamed(price)));
        if (await Dialog.AskToPay(definition.label, text, Keys.Unlock) == DialogButton.First)
            await UnlockAsync(price, jumpPlayerLevel: false);
    }

    /// <summary>Whoever has the bikes for it can pay for the levels that he lacks.</summary>
    async Task OfferJump()
    {
        // Ends without a dialog when bikes are missing, even if levels are missing too, because
        // gems make up for levels only.
        if (player.level >= definition.requiresPlayerLevel || player.tech_bike_count < definition.requiresTechBikeCount) return;
        var price = ResearchPrices.Unlock(definition, player.level);
        if (await UnlockQuestions.AskToJump(definition.label, definition.requiresPlayerLevel, price))
            await UnlockAsync(price, jumpPlayerLevel: true);
    }

    /// <summary>
    /// Gems are taken only after the server has answered; too few gems or a null answer ends the
    /// method with nothing changed here.
    /// </summary>
    async Task UnlockAsync(int price, bool jumpPlayerLevel)
    {
        if (price >= 1)
        {
            if (!await ResourcesHandler.CheckEnoughResources(price, ResourceType.gems)) return;
            if (await inputGroup.Ask(() => ServerApi.instance!.UnlockTechGroupAuthorized(type, jumpPlayerLevel)) == null) return;
            PlayerResources.Apply(new Transaction(ResourceType.gems, price), asCost: true);
        }
        // Has to come before RefreshState, which finds the record in this list; without it the
        // state would stay as it was.
        Techtree.instance!.techGroupRecordDbs.Add(new() { type = type });
        // The box may be gone after the waiting. Only the redraw and the floating word need it;
        // the record and the event go ahead either way.
        if (this.Exists())
        {
            RefreshState();
            FloatingText.Show(Keys.Unlocked, Node.WordSize, default, ScreenManager.instance!.currentScreen!.transform,
                AudioLibrary.unlockedSound);
        }
        unlocked?.Invoke(this);
    }
}

/// <summary>What is asked before gems open something ahead of its time.</summary>
static class UnlockQuestions
{
    /// <summary>
    /// True only if both dialogs are answered with their first button; the second isn't shown when
    /// the first is declined.
    /// </summary>
    public static async Task<bool> AskToJump(string name, int neededLevel, int gems)
    {
        var price = $"{Keys.Unlock_now} {gems:N0}{ResourceType.gems.Glyph()}";
        return await Dialog.Show(name, Keys.Player_level_is_required.Translate(("{number}", $"{neededLevel}")), price, null,
            ButtonStyle.Purple)
            == DialogButton.First
            && await Dialog.Show(Keys.Double_check, Keys.Are_you_sure_you_want_to_unlock, Keys.Unlock, Keys.Cancel, ButtonStyle.Purple)
                == DialogButton.First;
    }
}
