namespace Game;

/// <summary>Between the riders to choose from stands one who would come for a price: another one each time.</summary>
public sealed class SpecialCyclistOfferManager : Component
{
    const int AfterTrack = 6;

    public Crew crew;
    public CyclistOfferButton cyclistOfferButtonPrefab;

    protected override void OnCreated()
    {
        cyclistOfferButtonPrefab.active = false;
        Follow(() => crew.initialized += SetCyclistOffer, () => crew.initialized -= SetCyclistOffer);
    }

    public void SetCyclistOffer()
    {
        var offer = Worldmap.instance?.initialRoadmap?.GetTrackByTrackNumber(AfterTrack, false) is { isCompleted: true } ? Choose() : null;
        cyclistOfferButtonPrefab.active = false;
        if (offer == null) return;
        var row = cyclistOfferButtonPrefab.sceneObject;
        row.siblingIndex = Math.Max(row.parent!.children.Count - 2, 0);
        cyclistOfferButtonPrefab.Init(offer);
        if (crew.cardSize.Y < CyclistCard.CrewHeight) cyclistOfferButtonPrefab.LayAsCard(crew.cardSize);
        else cyclistOfferButtonPrefab.Lay(OfferShape.Slim);
        cyclistOfferButtonPrefab.clicked -= OnClickOffer;
        cyclistOfferButtonPrefab.clicked += OnClickOffer;
        // The rider's picture takes its size when it is shown.
        cyclistOfferButtonPrefab.active = true;
    }

    /// <summary>One of the riders who are sold now.</summary>
    public static Trade? Choose()
    {
        var player = Trade.GetPlayerObject();
        return GameCore.instance.trades.FindAll(static trade => trade is { cyclistReward: not null, isWithinTimeBounds: true }
            && !trade.IsPurchaseLimitReached() && !trade.IsLimitFromDateReached())
            .Where(trade => trade.EvaluateShowCondition(player)).Shuffle().FirstOrDefault();
    }

    void OnClickOffer(OfferButton pressed) => Take(pressed.trade).Forget("a rider beside the crew");

    /// <summary>Buys the rider on offer, who then stands where the offer stood.</summary>
    async Task Take(Trade trade)
    {
        var known = Cyclists.instance.GetCurrentTeam().ConvertAll(static rider => rider.id);
        if (!await OfferManager.ManageTrade(trade) || !this.Exists()) return;
        cyclistOfferButtonPrefab.active = false;
        foreach (var rider in Cyclists.instance.GetCurrentTeam().Where(rider => !known.Contains(rider.id))) crew.Join(rider);
    }
}
