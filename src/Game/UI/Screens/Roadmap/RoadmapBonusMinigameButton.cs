namespace Game;

/// <summary>A sponsor's board. Whoever taps it rides his bonus sprint at once, and only once.</summary>
public sealed class RoadmapBonusMinigameButton : Widget
{
    public RoadmapBonusMinigameCommercialPlace place;
    bool isStarting;

    public RoadmapBonusMinigameButton() =>
        this.Fill()
            .Add(new Billboard(Skins.Sunset, () => OnClick().Forget("a sponsor's sprint")).Say("gift", Keys.Play_bonus_game, Keys.Play));

    async Task OnClick()
    {
        if (isStarting) return;
        isStarting = true;
        try
        {
            await RaceStarter.StartRoadmapBonusMinigame(place.track_id, place.premium_trade_id, place.id);
        }
        finally
        {
            isStarting = false;
        }
    }
}
