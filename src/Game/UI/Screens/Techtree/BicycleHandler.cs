namespace Game;

/// <summary>Brings the player's bicycle and the camera around it, and takes them away again.</summary>
public sealed class BicycleHandler : Component
{
    /// <summary>How many of its kind the player has won.</summary>
    public Plate bicycleRarityText;
    SceneObject? place;

    public TechtreeBicycle activeBicycle { get; private set; }
    public TechtreeCamera techtreeCamera { get; private set; }

    public void Init()
    {
        (activeBicycle, techtreeCamera) = (new(), new());
        ShowResearch();
        place = new("Tech bike");
        place.Attach(activeBicycle);
        place.Attach(techtreeCamera);
        Scenes.active.Add(place);
        bicycleRarityText.text = $"{Keys.Level} {Player.instance.tech_bike_count}";
    }

    /// <summary>Each part has what was researched for it.</summary>
    public void ShowResearch()
    {
        foreach (var detail in TechtreeBicycle.details) activeBicycle.Show(detail.type, GetWorks(detail.type));
    }

    protected override void OnDestroyed() => place?.Destroy();

    static BikeWorks GetWorks(TechGroupType type)
    {
        BikeWorks done = default;
        var number = 0;
        foreach (var def in Defs.techTrees.Where(def => def.tech_group_type == type))
        {
            if (Techtree.instance!.techTreeRecordDbs.Exists(record => record.techTreeId == def.id && record.level > 0))
                done = done.With(number);
            number++;
        }
        return done;
    }
}
