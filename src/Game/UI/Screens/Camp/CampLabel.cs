namespace Game;

/// <summary>The name of a building on its roof, with its level. A press on either leads into it.</summary>
public sealed class CampLabel : Button
{
    readonly Plate plate;
    readonly int building;
    /// <summary>Of the building's height.</summary>
    readonly float height;
    readonly LocalText text;
    readonly Func<Player, int>? level;

    public CampLabel(int building, Place place, float height, Func<Player, int>? level)
    {
        (this.building, this.height, this.level, text, name) = (building, height, level, place.name, place.icon);
        targetGraphic = plate = Kit.PlaceLabel(place.icon, place.name);
        plate.takesTouches = true;
        pose = t => plate.scale = 1 - 0.06f * t;
        Add(plate);
    }

    public void ShowLock(Widget mark) => plate.Add(mark.At(28, 10, 48, 48, 1, 1));

    public bool Marks(CampBuilding pressed, CampWorld world) => world.buildings[building] == pressed;

    /// <summary>Name and building tell the same level.</summary>
    public void ShowLevel(CampWorld world)
    {
        if (level == null || Player.instance is not { } player) return;
        plate.text = $"{text} <style=link>{level(player)}</style>";
        world.buildings[building].level = level(player);
    }

    /// <summary>Stays on its building wherever the camera goes.</summary>
    public void Follow(CampWorld world)
    {
        var at = world.ToScreen(world.buildings[building].GetPoint(height));
        rectTransform.anchoredPosition = sceneObject.parent!.rectTransform!.FromScreen(new(at.X, at.Y));
    }
}
