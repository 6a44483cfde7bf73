using SkiaSharp;

namespace Game;

partial class PreplayTeam
{
    const int Places = 5;
    const float Left = 33, SmallLeft = 318, Step = 190, Bottom = 402;
    public const float Height = 460;

    /// <summary>Where the row of places ends.</summary>
    public float rightEdge => SmallLeft + Math.Max(slots.Count(static slot => slot.active) - 1, 0) * Step;

    /// <summary>Whether the helpers stand in one row, as up to two of them do.</summary>
    public bool hasOneRow => slots.Count(static slot => slot.active) <= 3;

    void Build()
    {
        cyclistCardPrefab = PreplayCyclistCardUI.card;
        for (var i = 0; i < Places; i++)
        {
            var slot = Template.Make<TeamSlot>();
            slot.name = $"TeamSlot_{i}";
            slots.Add(slot);
            Add(slot);
        }
    }

    /// <summary>All in a row, or the leader beside two rows of helpers.</summary>
    public void Lay(bool inRows)
    {
        for (var i = 0; i < Places; i++)
        {
            if (inRows) PlaceBeside(i);
            else Place(slots[i],
                i == 0 ? SKRect.Create(Left, 18, 264, 384) : SKRect.Create(SmallLeft + (i - 1) * Step, Bottom - 16 - 256, 176, 256));
        }
    }
}
