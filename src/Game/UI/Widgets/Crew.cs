/*
 * Keeps a card for each rider outside the team, both in a sorted list and as children of a
 * scrolling container, and the two must stay in step. Init fills both at once; later changes go
 * through AddCardToCrew, which Join also uses for hired riders, and through RemoveFromCrew. Both
 * of these refresh the empty note before they raise crewChanged, so listeners find the list
 * already updated. The cards receive the drags themselves, so while they are in the crew their
 * swipes are passed on to the scroll view.
 */
namespace Game;

/// <summary>
/// The riders who are not in the team, in a row that scrolls, or in several: whoever has a power train first, then by power.
/// </summary>
public partial class Crew : Widget
{
    /// <summary>Until then recruitment would only distract.</summary>
    const int RacesBeforeRecruiting = 2;

    public RectTransform container;
    public Flow row;
    public ScrollView scrollingPanel;
    public Template<CyclistCard> cardTemplate = Template.Of<CyclistCard>();
    public PreplayNewCyclistsCard newCyclistsCard;
    public Widget emptyNote;
    /// <summary>A screen that has less room for them makes them smaller.</summary>
    public Vector2 cardSize = new(CyclistCard.CrewWidth, CyclistCard.CrewHeight);
    public bool endsWithRecruiting = true;

    /// <summary>The cards in the order of the row.</summary>
    public List<CyclistCard> crewCards { get; private set; } = [];
    public Vector2 preferredCardSize => cardSize;
    public bool newCyclistCardActive => newCyclistsCard.active;

    /// <summary>A card has come (true) or left (false).</summary>
    public event Action<CyclistCard, Cyclist, bool>? crewChanged;
    public event Action? initialized;
    /// <summary>Somebody new has joined, with a card that nobody listens to yet.</summary>
    public event Action<CyclistCard>? joined;

    protected override void OnCreated()
    {
        var riders = Cyclists.instance;
        Follow(() => riders.hired += Join, () => riders.hired -= Join);
    }

    /// <summary>
    /// Raises initialized once at the end, and no crewChanged for the cards it makes. The
    /// recruiting card is decided before ShowWhetherEmpty, which reads it: it appears from the
    /// third race on, played or simulated, or when the cyclists, team included, are fewer than two.
    /// </summary>
    public void Init(List<Cyclist> cyclists, Predicate<Cyclist> isCyclistInTeam)
    {
        crewCards = [.. cyclists.Where(cyclist => !isCyclistInTeam(cyclist))
            .OrderByDescending(HasPowerTrain).ThenByDescending(static cyclist => cyclist.power).Select(MakeCard)];
        // Somebody alone needs company for his second race.
        newCyclistsCard.active = endsWithRecruiting
            && (Player.instance.races_play + Player.instance.races_simulate > RacesBeforeRecruiting || cyclists.Count < 2);
        // MakeCard has just put the new cards into the same container, so this one has to move
        // behind them.
        newCyclistsCard.sceneObject.SetAsLastSibling();
        ShowWhetherEmpty();
        initialized?.Invoke();
    }

    public CyclistCard? GetCard(Cyclist cyclist) => crewCards.Find(card => card.cyclist.id == cyclist.id);
    public int GetCardIndex(CyclistCard card) => crewCards.IndexOf(card);

    /// <summary>Where a card belongs. It goes behind its equals.</summary>
    public int GetCardInsertIndex(CyclistCard card)
    {
        // The first weaker card gives the place, which is right only while crewCards is sorted.
        // The first rider with a power train among four without gets 0; one weaker than all the
        // others, or the first in an empty crew, gets Count.
        var index = crewCards.FindIndex(other => Compare(card.cyclist, other.cyclist) > 0);
        return index < 0 ? crewCards.Count : index;
    }

    public void AddCardToCrewPanel(CyclistCard card, int index)
    {
        card.sceneObject.SetParent(container.sceneObject, keepPlace: true);
        SetSize(card);
        card.sceneObject.siblingIndex = index;
    }

    public int AddCardToCrew(CyclistCard card)
    {
        var index = GetCardInsertIndex(card);
        crewCards.Insert(index, card);
        ForwardSwipes(card);
        AddCardToCrewPanel(card, index);
        ShowWhetherEmpty();
        crewChanged?.Invoke(card, card.cyclist, true);
        return index;
    }

    public void Join(Cyclist rider)
    {
        var card = cardTemplate.Instantiate(container);
        // The rider has to be set before the card is added, because its place in the row is found
        // from him.
        card.Init(rider, false);
        AddCardToCrew(card);
        joined?.Invoke(card);
    }

    /// <summary>The card itself stays where it is.</summary>
    public bool RemoveFromCrew(CyclistCard card)
    {
        if (!crewCards.Remove(card)) return false;
        // A card outside the crew must not scroll it. AddCardToCrew subscribes again when the card
        // returns, so a handler left here would send its swipes twice.
        card.draggingCard.onBeginDrag -= BeginSwipe;
        card.draggingCard.onDrag -= Swipe;
        card.draggingCard.onEndDrag -= EndSwipe;
        ShowWhetherEmpty();
        crewChanged?.Invoke(card, card.cyclist, false);
        return true;
    }

    void ShowWhetherEmpty()
    {
        const float Least = 560;
        emptyNote.active = crewCards.Count == 0 && !newCyclistCardActive;
        // The figure needs free space below the single row: with cards 452 high, the crew must be
        // higher than 1012.
        figure.active = isInRows && !emptyNote.active && crewCards.Count < cardsInRow && rectTransform.size.Y - cardSize.Y > Least;
        if (figure.active) figure.Fill(top: cardSize.Y + 20);
    }

    CyclistCard MakeCard(Cyclist cyclist)
    {
        var card = cardTemplate.Instantiate(container);
        card.Init(cyclist, false);
        SetSize(card);
        ForwardSwipes(card);
        return card;
    }

    void SetSize(CyclistCard card) =>
        (card.draggingCard.layoutElement.preferredWidth, card.draggingCard.layoutElement.preferredHeight) = (cardSize.X, cardSize.Y);

    void ForwardSwipes(CyclistCard card)
    {
        card.draggingCard.onBeginDrag += BeginSwipe;
        card.draggingCard.onDrag += Swipe;
        card.draggingCard.onEndDrag += EndSwipe;
    }

    void BeginSwipe(PointerEvent at) => Pointer.Send(scrollingPanel.sceneObject, PointerMoment.BeginDrag, at);
    void Swipe(PointerEvent at) => Pointer.Send(scrollingPanel.sceneObject, PointerMoment.Drag, at);
    void EndSwipe(PointerEvent at) => Pointer.Send(scrollingPanel.sceneObject, PointerMoment.EndDrag, at);

    static bool HasPowerTrain(Cyclist cyclist) => cyclist.skills.Exists(static skill => skill.type == SkillType.POWER_TRAIN);

    /// <summary>
    /// Positive when a belongs before b. True compares above false, so a power train outweighs any
    /// difference in strength.
    /// </summary>
    static int Compare(Cyclist a, Cyclist b)
    {
        var byTrain = HasPowerTrain(a).CompareTo(HasPowerTrain(b));
        return byTrain != 0 ? byTrain : a.CompareStrength(b);
    }
}
