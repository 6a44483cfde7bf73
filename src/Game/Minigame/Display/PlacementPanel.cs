/*
 * Keeps the rows of the ranking in step with the race. OnStarted subscribes to the placement
 * updates and makes empty rows, which the first update fills through Begin. Each later update
 * first dismisses racers who no longer exist, then lets Update move, add or drop a row for each
 * racer. The list entries and the dictionary entriesDict must change together, and placements
 * remembers the order of the last update for the next one to compare with.
 */
namespace Game;

/// <summary>The first places of the race as it stands. Who falls behind slides out at the bottom, who comes up slides in.</summary>
public sealed class PlacementPanel : Widget
{
    const int Places = 5;
    /// <summary>
    /// With five places the rows start at 0, -86, -160, -234 and -308, and newcomers wait one pitch
    /// lower, at -382.
    /// </summary>
    const float First = 86, Pitch = 74, PoleTop = 30, PoleHeight = 320;

    /// <summary>From the upper left corner; the leader's comes first.</summary>
    public List<Vector2> spawnPoints = [];
    public Vector2 fromBottomSpawnPoint;
    public Box entriesContent;
    public Template<MinigamePlacementEntry> minigamePlacementEntryPrefab = Template.Of<MinigamePlacementEntry>();
    public Image placementJoiningPole;

    readonly List<MinigamePlacementEntry> entries = [];
    readonly Dictionary<Racer, MinigamePlacementEntry> entriesDict = [];
    readonly Dictionary<Racer, int> placements = [];
    bool initialized;

    public MinigamePlacementEntry? playerEntry { get; private set; }

    void Build()
    {
        for (var i = 0; i < Places; i++) spawnPoints.Add(new(0, i == 0 ? 0 : -First - (i - 1) * Pitch));
        fromBottomSpawnPoint = new(0, -First - (Places - 1) * Pitch);
        Add(placementJoiningPole = new Image(Skins.RacePanel) { name = "Pole", takesTouches = false }
            .At(32, -PoleTop, 12, PoleHeight, 0, 1),
            entriesContent = new Box { name = "Places" }.Fill());
    }

    protected override void OnStarted()
    {
        SprintManager.instance!.placement.placementUpdated += SetRacersPlacements;
        foreach (var point in spawnPoints) entries.Add(Create(point));
    }

    /// <param name="newPlacements">The leader first.</param>
    public void SetRacersPlacements(List<Racer> newPlacements)
    {
        if (!initialized) Begin(newPlacements);
        else
        {
            DismissLeavers();
            // Going from the last place up, whoever has left the shown places is dismissed before
            // the rows above are moved or made.
            for (var place = newPlacements.Count - 1; place >= 0; place--) Update(newPlacements[place], place);
        }
        // Rebuilt only after the rows, because DismissLeavers and Update still need the former
        // places.
        placements.Clear();
        for (var i = 0; i < newPlacements.Count; i++) placements[newPlacements[i]] = i;
    }

    void Begin(List<Racer> racers)
    {
        initialized = true;
        // Racers beyond the number of rows get none until they climb into the shown places.
        for (var i = 0; i < racers.Count && i < entries.Count; i++) Introduce(entries[i], i, racers[i]);
        // Backwards, so that removing a row doesn't shift those still to be visited. With three
        // racers, rows 4 and 3 go.
        for (var i = entries.Count - 1; i >= racers.Count; i--)
        {
            entries[i].sceneObject.Destroy();
            entries.RemoveAt(i);
        }
        placementJoiningPole.active = racers.Count > 2;
        // Four racers leave 3/5 of the pole, 192 of 320. The height is multiplied in place, so
        // this may run only once, which initialized ensures.
        if (racers.Count < spawnPoints.Count) placementJoiningPole.rectTransform.height *= (racers.Count - 1f) / spawnPoints.Count;
    }

    void Update(Racer racer, int place)
    {
        var isShown = place < spawnPoints.Count;
        if (entriesDict.TryGetValue(racer, out var entry))
        {
            if (!isShown)
            {
                entry.ChangePlacement(place, fromBottomSpawnPoint, null);
                Dismiss(racer, entry);
            }
            else if (placements.GetValueOrDefault(racer, -1) != place) Move(entry, place);
        }
        else if (isShown)
        {
            entry = Create(fromBottomSpawnPoint);
            entries.Add(entry);
            // Init has to store the rider before Move shows the name again. It also sets the same
            // place, so a newcomer gets no rising arrow.
            Introduce(entry, place, racer);
            Move(entry, place);
        }
    }

    /// <summary>A teammate's day ends on the road.</summary>
    void DismissLeavers()
    {
        // Walks the former places rather than entriesDict, because Dismiss removes from
        // entriesDict during the loop.
        foreach (var racer in placements.Keys)
            if (!racer.Exists() && entriesDict.TryGetValue(racer, out var entry)) Dismiss(racer, entry);
    }

    /// <summary>
    /// The row is forgotten at once though it is still fading, so a racer who comes back meanwhile
    /// gets a new one.
    /// </summary>
    void Dismiss(Racer racer, MinigamePlacementEntry entry)
    {
        // Behind those who take the place.
        entry.sceneObject.siblingIndex = 0;
        entry.AnimateDestroy();
        entriesDict.Remove(racer);
        entries.Remove(entry);
    }

    /// <summary>The leader lies on top of the others.</summary>
    void Move(MinigamePlacementEntry entry, int place) =>
        entry.ChangePlacement(place, spawnPoints[place],
            () => entry.sceneObject.siblingIndex = entriesContent.sceneObject.children.Count - 1 - place);

    void Introduce(MinigamePlacementEntry entry, int place, Racer racer)
    {
        entry.Init(place, racer, racer.isPlayer);
        entriesDict[racer] = entry;
        if (racer.isPlayer) playerEntry = entry;
    }

    /// <summary>
    /// Only makes and places the row; the caller adds it to entries.
    /// </summary>
    MinigamePlacementEntry Create(Vector2 at)
    {
        var made = minigamePlacementEntryPrefab.Instantiate(entriesContent);
        made.rectTransform.anchoredPosition = at;
        return made;
    }
}
