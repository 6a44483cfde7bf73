namespace Game;

partial class PreplayTeam
{
    const int Places = 5;
    const float Left = 33, SmallLeft = 318, Step = 190, Bottom = 402;
    public const float Height = 460;

    /// <summary>Where the row of places ends.</summary>
    public float rightEdge => SmallLeft + Math.Max(slots.Count(static slot => slot.active) - 1, 0) * Step;

    void Build()
    {
        cyclistCardPrefab = PreplayCyclistCardUI.card;
        for (var i = 0; i < Places; i++)
        {
            var slot = Template.Make<TeamSlot>();
            slot.name = $"TeamSlot_{i}";
            slots.Add(slot);
            Add(i == 0 ? slot.At(Left, -18, 264, 384, 0, 1) : slot.At(SmallLeft + (i - 1) * Step, 256 - Bottom + 16, 176, 256, 0, 1));
        }
    }
}
