namespace Game;

/// <summary>A sponsor's board. Whoever taps it rides his bonus sprint at once, and only once.</summary>
public sealed class RoadmapBonusMinigameButton : Widget
{
    public RoadmapBonusMinigameCommercialPlace place;
    readonly Group buttons = new();

    public RoadmapBonusMinigameButton() =>
        this.Fill()
            .Add(buttons, new Billboard(Skins.Sunset, () => OnClick().Forget("a sponsor's sprint"))
                .Say("gift", Keys.Play_bonus_game, Keys.Play));

    Task OnClick() =>
        buttons.Locked(() => RaceStarter.StartRoadmapBonusMinigame(place.track_id, place.premium_trade_id, place.id));
}
