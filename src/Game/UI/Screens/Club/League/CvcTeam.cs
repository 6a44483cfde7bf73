using SkiaSharp;

namespace Game;

/// <summary>The riders who race for the club. The team is kept on this device; the server hears only how strong it is.</summary>
public sealed class CvcTeam : Team
{
    const int availableSlotCount = 4;
    const float Left = 33, Width = 264, Height = 384, SmallLeft = 318, SmallWidth = 212, SmallHeight = 309, Step = 244;
    public const float RowHeight = 460;

    public void Init()
    {
        var riders = Clubs.GetCvcSelectedTeam();
        for (var i = 0; i < slots.Count; i++)
        {
            slots[i].active = i < availableSlotCount;
            if (!slots[i].active) continue;
            if (riders.ElementAtOrDefault(i) is { } rider) PlaceRider(slots[i], i, rider);
            else slots[i].Init(i);
        }
        SetFilled();
    }

    protected override void Keep(List<Cyclist?> riders) =>
        AccountLocalStorage.instance?.cvcTeamIds = riders.ConvertAll(static rider => rider?.id ?? 0);

    public override void UpdatePower()
    {
        var before = teamPower;
        teamPower = Clubs.GetCvcTeamPower(GetTeam(removeEmptyPositions: false));
        if (before != teamPower) InvokePowerUpdated();
    }

    void Build()
    {
        cyclistCardPrefab = PreplayCyclistCardUI.card;
        for (var i = 0; i < availableSlotCount; i++)
        {
            var slot = Template.Make<TeamSlot>();
            slot.name = $"TeamSlot_{i}";
            slots.Add(slot);
            Add(slot);
        }
    }

    /// <summary>All in a row, or the leader over his helpers. Below each is room for his skills.</summary>
    public void Lay(bool isWide)
    {
        for (var i = 0; i < slots.Count; i++)
        {
            if (isWide) Place(slots[i], i == 0 ? SKRect.Create(358, -4, 284, 413) : SKRect.Create(70 + (i - 1) * 318, 476, 224, 326));
            else Place(slots[i], i == 0 ? SKRect.Create(Left, 0, Width, Height)
                : SKRect.Create(SmallLeft + (i - 1) * Step, Height - SmallHeight, SmallWidth, SmallHeight));
        }
    }
}
