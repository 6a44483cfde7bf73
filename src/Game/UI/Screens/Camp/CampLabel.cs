namespace Game;

/// <summary>The name of a building over its roof, with its level. A press on either leads into it.</summary>
public sealed class CampLabel : Button
{
    readonly Plate plate;
    readonly int building;
    readonly LocalText text;
    readonly Func<Player, int>? level;

    public CampLabel(int building, Place place, Action visit, Func<Player, int>? level = null) : base(visit)
    {
        (this.building, this.level, text, name) = (building, level, place.name, place.icon);
        targetGraphic = plate = Kit.PlaceLabel(place.icon, place.name);
        plate.takesTouches = true;
        pose = t => plate.scale = 1 - 0.06f * t;
        Add(plate);
    }

    public bool Marks(CampBuilding pressed, CampWorld world) => world.buildings[building] == pressed;

    /// <summary>Stays over its building wherever the camera goes.</summary>
    public void Follow(CampWorld world)
    {
        var at = world.ToScreen(world.buildings[building].labelPoint);
        rectTransform.anchoredPosition = Screen.FromPixels(new(at.X, at.Y));
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        if (level != null && Player.instance is { } player) plate.text = $"{text} <style=link>{level(player)}</style>";
    }
}
