/*
 * Turns the commercial places of a road into widgets inside container, which must be set before
 * Build. For each visible place GetBuildAction goes through its rules in order, throwing the dice
 * anew at each one that depends on chance, and returns the method that makes the content. A place
 * without content gets no slot. Bonus minigame places take no part in the draw: while visible they
 * get their button.
 */
namespace Game;

/// <summary>
/// Fills the boards beside a road. Each time the road is opened it is drawn anew what they show: news for newcomers, an event or a
/// season that has just begun, an offer.
/// </summary>
public sealed partial class CommercialBuilder
{
    /// <summary>
    /// Minutes since the account was created.
    /// </summary>
    const double Newcomer = 20;
    /// <summary>
    /// Chances from 0 to 1 for separate throws, one after the other, so they need not add up to 1.
    /// </summary>
    const float JustBegun = 0.9f, NewsOfFirstDay = 0.5f, NewsLater = 0.1f, RunningEvent = 0.4f, YoungSeason = 0.2f, Offer = 0.85f;
    static readonly TimeSpan day = TimeSpan.FromDays(1), youngSeason = TimeSpan.FromDays(5);

    public Widget container;
    public FeatureAvailability? seasonPassAvailability = LocalDefs.instance.seasonPassAvailability;
    /// <summary>The keys of their texts.</summary>
    public List<string> news =
    [
        Keys.news_rusty_spokes, Keys.news_uphill, Keys.news_goat_pass, Keys.news_team_bus, Keys.news_new_helmet, Keys.news_ice_cream,
        Keys.news_shortcut, Keys.news_pasta_prices, Keys.news_cow_overtakes, Keys.news_rest_day, Keys.news_bell_stolen, Keys.news_red_socks,
    ];

    Roadmap? eventRoadmap;
    List<Trade>? availableTrades;

    public static bool IsPlaceVisible(RoadmapCommercialPlace place, Roadmap roadmap)
    {
        // 0 asks for no track. A track that this road does not have hides the place just like one
        // not yet completed.
        if (place.required_track_id != 0 && roadmap.GetTrackById(place.required_track_id) is not { isCompleted: true }) return false;
        return place is not RoadmapBonusMinigameCommercialPlace bonus
            || !Player.instance.bonusMinigameCommercialPlacesIdsPlayed.Contains(bonus.id);
    }

    /// <summary>The boards that have something to show.</summary>
    public List<Widget> Build(Roadmap roadmap, Vector2 offset)
    {
        List<Widget> slots = [];
        foreach (var place in roadmap.commercialPlaces ?? [])
            if (IsPlaceVisible(place, roadmap) && GetBuildAction(roadmap, place)?.Invoke() is { } content)
                slots.Add(CreateSlot(place, offset, content));
        foreach (var place in roadmap.bonusMinigameCommercialPlaces ?? [])
            if (IsPlaceVisible(place, roadmap)) slots.Add(CreateSlot(place, offset, new RoadmapBonusMinigameButton { place = place }));
        return slots;
    }

    Box CreateSlot(RoadmapCommercialPlace place, Vector2 offset, Widget content)
    {
        var slot = new Box { name = "Board" }.With(content);
        container.Add(slot);
        return RoadmapBuilder.AtPlace(slot, offset, place.x, place.y, place.width, place.height);
    }

    /// <summary>The first rule that holds decides.</summary>
    Func<Widget?>? GetBuildAction(Roadmap roadmap, RoadmapCommercialPlace place)
    {
        var now = ServerTime.UtcNow;
        var age = now - Player.instance.createdAt;
        // Stands before all other rules, so such a place shows the same to newcomers too.
        if (place.type_override == "socials") return BuildSocial;
        // No dice here: at 19 minutes every ordinary place shows news, from 20 on the rules below
        // decide.
        if (age.TotalMinutes < Newcomer && news.Count > 0) return BuildSpecialNews;
        // Set before the event rules, since they and BuildEventAnouncement read it. On an event's
        // own road it is null, so no event is advertised there.
        eventRoadmap = roadmap.isEvent ? null : Worldmap.instance.roadmaps.Find(static road => road.isEvent && road.IsAvailable());
        if (Defs.game.cross_promo_active && CrossPromoPopup.hasSomething && Chance(Defs.game.cross_promo_commercial_place_percentage))
            return BuildCrossPromo;
        if (eventRoadmap?.GetResultingStartTime() is { } began && now - began < day && Chance(JustBegun)) return BuildEventAnouncement;
        var season = GetValidSeason(now);
        if (season != null && now - season.dateStart < day && Chance(JustBegun)) return BuildSeasonAnouncement;
        // Two throws on the first day: 0.5 + 0.5 * 0.1 = 55 percent. Later only the second counts,
        // 10 percent.
        if (news.Count > 0 && (age < day && Chance(NewsOfFirstDay) || Chance(NewsLater))) return BuildSpecialNews;
        // An event stops being advertised by this rule once its first track is completed.
        if (eventRoadmap is { startingTrack.isCompleted: false } && Chance(RunningEvent)) return BuildEventAnouncement;
        if (season != null && now - season.dateStart < youngSeason && Chance(YoungSeason)) return BuildSeasonAnouncement;
        // Null leaves the place empty. If only news and offers are possible for an older account,
        // 10 percent are news, 0.9 * 0.85 = 76.5 percent offers and 13.5 percent nothing.
        return Chance(Offer) ? BuildOffer : null;
    }

    /// <summary>
    /// The number drawn is at least 0 and below 1, so a share of 0 never holds and a share of 1
    /// always does.
    /// </summary>
    static bool Chance(float share) => GameCore.random.NextSingle() < share;

    /// <summary>The season to advertise; none for somebody who has had everything of it.</summary>
    SeasonDef? GetValidSeason(DateTime now)
    {
        // A missing availability counts as open; only one that says no blocks the season.
        if (seasonPassAvailability is { isAvailable: false } || Defs.currentSeason is not { } season || now >= season.dateEnd) return null;
        var pass = Player.instance.currentSeasonPass;
        var hasAll = pass is { boughtPremium: true } or { boughtClassic: true, boughtTour: true };
        // Three things must come together to silence the season: everything bought, no reward
        // waiting, and the last objective reached. hasAll implies a pass, hence the access without
        // a check.
        return hasAll && !SeasonPass.IsUnclaimedRewardAvailable() && pass!.progress >= season.objectives[^1] ? null : season;
    }
}
