namespace Game;

partial class Crew
{
    /// <summary>The cards' height; the row may be higher.</summary>
    public const float Height = CyclistCard.CrewHeight;
    const float Side = 18;

    readonly SizeFitter fitter = new();
    /// <summary>A picture below a single row, where there is room for several.</summary>
    Figure figure;

    /// <summary>Whether the crew stands in as many rows as are needed, which scroll up and down.</summary>
    bool isInRows => scrollingPanel.vertical;
    int cardsInRow => Math.Max(1, (int)((rectTransform.size.X - 2 * Side + row.gap.X) / (cardSize.X + row.gap.X)));

    void Build()
    {
        scrollingPanel = new();
        container = scrollingPanel.content;
        container.sceneObject.Attach(row = new() { align = new(0, 0.5f) });
        container.sceneObject.Attach(fitter);
        newCyclistsCard = Template.Make<PreplayNewCyclistsCard>();
        takesTouches = true;
        var offer = Template.Make<CyclistOfferButton>();
        container.Add(offer, newCyclistsCard);
        emptyNote = new Box { name = "Nobody left" }.With(Kit.Icon("people").At(0, 50, 170, 170),
            Kit.Text(Keys.Everybody_rides, Lettering.Body, TextAlign.Center).At(0, -90, 900, 60));
        Add(emptyNote.Fill(), figure = new(Icons.GetRimmed("crew")) { active = false }, scrollingPanel.Fill(),
            new SpecialCyclistOfferManager { crew = this, cyclistOfferButtonPrefab = offer });
        Lay(inRows: false);
    }

    /// <summary>One row that scrolls sideways, or as many as are needed, in the middle of the width that it has now.</summary>
    public void Lay(bool inRows)
    {
        (scrollingPanel.horizontal, scrollingPanel.vertical, fitter.width, fitter.height) = (!inRows, inRows, !inRows, inRows);
        if (inRows) (container.anchorMin, container.anchorMax, container.pivot) = (new(0, 1), new(1, 1), new(0.5f, 1));
        else (container.anchorMin, container.anchorMax, container.pivot) = (new(0, 0), new(0, 1), new(0, 0.5f));
        (container.anchoredPosition, container.sizeDelta) = (default, default);
        var side = inRows ? (rectTransform.size.X - cardsInRow * (cardSize.X + row.gap.X) + row.gap.X) / 2 : Side;
        row.padding = new(side, 0, side, 0);
        foreach (var card in crewCards) SetSize(card);
        ShowWhetherEmpty();
    }

    /// <summary>The middle of a card at that place, from the middle of the container's left edge.</summary>
    public Vector2 GetPlace(int index)
    {
        var (line, column) = isInRows ? Math.DivRem(index, cardsInRow) : (0, index);
        var step = cardSize + row.gap;
        return new(row.padding.left + column * step.X + cardSize.X / 2,
            isInRows ? container.size.Y / 2 - line * step.Y - cardSize.Y / 2 : 0);
    }
}
