using SkiaSharp;

namespace Game;

/// <summary>
/// The places of those who ride, the leader's first. What a team is for decides how many places there are, where it is kept and what
/// makes it strong.
/// </summary>
public abstract class Team : Widget
{
    public List<TeamSlot> slots = [];
    public Template<CyclistCard> cyclistCardPrefab = Template.Of<CyclistCard>();

    bool isFilled;

    public int teamPower { get; protected set; }
    public IReadOnlyList<TeamSlot> teamSlots => slots;
    public TeamSlot mainSlot => slots[0];
    public bool HasLockedSlot => slots.Exists(static slot => slot.state == TeamSlot.State.Locked);
    public bool HasFreeSlot => GetFreeSlot() != null;

    public event Action<TeamSlot>? slotClicked;
    /// <summary>A rider has come to a place, or has left it; with the index of the place.</summary>
    public event Action<TeamSlot, CyclistCard, int>? cyclistAdded, cyclistRemoved;
    public event Action? powerUpdated;

    public abstract void UpdatePower();

    /// <param name="riders">By place.</param>
    protected abstract void Keep(List<Cyclist?> riders);

    public void SaveTeam()
    {
        if (isFilled) Keep(GetTeam(removeEmptyPositions: false));
    }

    public int GetSlotIndex(CyclistCard card) => slots.FindIndex(slot => slot.cyclistCard == card);

    /// <summary>The riders by their places; null for an empty one, unless those are left out.</summary>
    public List<Cyclist?> GetTeam(bool removeEmptyPositions)
    {
        var riders = slots.ConvertAll(static slot => slot.cyclistCard?.cyclist);
        if (removeEmptyPositions) riders.RemoveAll(static rider => rider == null);
        return riders;
    }

    protected static void Place(TeamSlot slot, SKRect at)
    {
        slot.At(at.Left, -at.Top, at.Width, at.Height, 0, 1);
        slot.cyclistCard?.At(0, 0, at.Width, at.Height);
    }

    /// <summary>For a wide window: the leader's place is large, beside two rows of helpers. 1042 by 860.</summary>
    protected void PlaceBeside(int index)
    {
        var (line, column) = Math.DivRem(index - 1, 2);
        Place(slots[index], index == 0 ? new(6, 8, 546, 793) : SKRect.Create(582 + column * 244, 78 + line * 394, 216, 314));
    }

    public bool HasCyclist(Cyclist cyclist) => slots.Exists(slot => slot.cyclistCard?.cyclist.id == cyclist.id);
    public TeamSlot? GetFreeSlot() => slots.Find(static slot => slot.state == TeamSlot.State.Free);

    public TeamSlot? AddToTeam(CyclistCard card)
    {
        var slot = GetFreeSlot();
        if (slot != null) AssignToSlot(slot, card);
        return slot;
    }

    public void AssignToSlot(int slotIndex, CyclistCard card) => AssignToSlot(slots[slotIndex], card);

    public void AssignToSlot(TeamSlot slot, CyclistCard card)
    {
        if (!slot.isUnlocked || slot.cyclistCard != null) return;
        slot.SetCyclistCard(card);
        UpdatePower();
        cyclistAdded?.Invoke(slot, card, slots.IndexOf(slot));
    }

    public bool RemoveFromTeam(CyclistCard card, bool updatePowers)
    {
        var index = GetSlotIndex(card);
        if (index < 0) return false;
        slots[index].SetCyclistCard(null);
        if (updatePowers) UpdatePower();
        cyclistRemoved?.Invoke(slots[index], card, index);
        return true;
    }

    public void ParentCyclistCardUnderSlot(TeamSlot slot, CyclistCard card) =>
        card.sceneObject.SetParent(slot.cyclistPanel.sceneObject, keepPlace: true);

    public void InvokePowerUpdated() => powerUpdated?.Invoke();

    public virtual void HandleTeamSlotClick(TeamSlot slot) => slotClicked?.Invoke(slot);

    /// <summary>Puts a rider into an open place without a flight, as when the screen opens.</summary>
    protected CyclistCard PlaceRider(TeamSlot slot, int index, Cyclist cyclist)
    {
        var card = cyclistCardPrefab.Instantiate(slot.cyclistPanel);
        slot.Init(index);
        card.At(0, 0, slot.rectTransform.size.X, slot.rectTransform.size.Y);
        card.Init(cyclist, true, slot.isMainCyclist, index);
        slot.SetCyclistCard(card);
        return card;
    }

    protected override void OnStarted()
    {
        if (mainSlot.index != 0) Log.Error("Main cyclist is not the first in the teamSlots list!");
        foreach (var slot in slots) slot.slotClicked += HandleTeamSlotClick;
    }

    /// <summary>All who rode last are in their places.</summary>
    protected void SetFilled()
    {
        var player = Player.instance;
        Follow(() => player.powerChanged += HandlePower, () => player.powerChanged -= HandlePower);
        isFilled = true;
        UpdatePower();
    }

    void HandlePower(int change, DateTime? until) => UpdatePower();

    protected override void OnDestroyed() => SaveTeam();
}
