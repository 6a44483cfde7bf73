namespace Game;

partial class Crew
{
    /// <summary>Of the cards; the row may be higher.</summary>
    public const float Height = CyclistCard.CrewHeight;

    void Build()
    {
        var scroller = Kit.HorizontalList(out container, gap: 0, side: 18);
        scrollingPanel = scroller.Get<ScrollView>()!;
        row = container.Get<Row>()!;
        row.align = new(0, 0.5f);
        newCyclistsCard = Template.Make<PreplayNewCyclistsCard>();
        takesTouches = true;
        var offer = Template.Make<CyclistOfferButton>();
        container.Add(offer, newCyclistsCard);
        emptyNote = new Box { name = "Nobody left" }.With(Kit.Icon("people").At(0, 50, 170, 170), Kit.Text(Keys.Everybody_rides, Lettering.Body, TextAlign.Center).At(0, -90, 900, 60));
        Add(emptyNote.Fill(), scroller.Fill(), new SpecialCyclistOfferManager { crew = this, cyclistOfferButtonPrefab = offer });
    }
}
