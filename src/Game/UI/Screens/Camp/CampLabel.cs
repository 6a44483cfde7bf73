namespace Game;

/// <summary>The name of a building on its roof, with its level. A press on either leads into it.</summary>
public sealed class CampLabel : Button
{
    const float LongestStep = 90;
    readonly Plate plate;
    readonly int building;
    /// <summary>Where the label hangs, as a part of the building's height.</summary>
    readonly float height;
    readonly LocalText text;
    /// <summary>
    /// The level that stands beside the name, and the one that the building looks like: some buildings stand for two things that grow.
    /// </summary>
    readonly Func<Player, int>? level, look;
    readonly Func<int>? highest;
    readonly FeatureAvailability? gate;
    readonly Image arrow = Kit.Icon("arrowUp");

    public CampLabel(int building, Place place, float height, Func<Player, int>? level, Func<int>? highest, Func<Player, int>? look = null)
    {
        (this.building, this.height, this.level, this.highest, this.look, text, name, gate) =
            (building, height, level, highest, look ?? level, place.name, place.icon, place.gate);
        targetGraphic = plate = Kit.PlaceLabel(place.icon, place.name);
        plate.takesTouches = true;
        arrow.active = false;
        plate.Add(arrow.At(34, 2, 58, 58, 1, 0.5f).With(Motion.Bounce(arrow, 8)));
        pose = t => plate.scale = 1 - 0.06f * t;
        Add(plate);
    }

    public void ShowLock(Widget mark) => plate.Add(mark.At(28, 10, 48, 48, 1, 1));

    public bool Marks(CampBuilding pressed, CampWorld world) => world.buildings[building] == pressed;

    /// <summary>The building has grown since the player saw it last; its name doesn't tell yet.</summary>
    public bool HasGrown(CampWorld world) =>
        look != null && world.buildings[building] is { isKnown: true } old && look(Player.instance) > old.level;

    public CampBuilding BuildingIn(CampWorld world) => world.buildings[building];

    public void ShowLevel(CampWorld world)
    {
        if (level == null || look == null || Player.instance is not { } player) return;
        plate.text = $"{text} <style=link>{level(player)}</style><size=0.86em>/{highest!()}</size>";
        (world.buildings[building].level, world.buildings[building].isKnown) = (look(player), true);
    }

    /// <summary>An arrow says that the next level can be paid.</summary>
    public void ShowArrow(bool canGrow)
    {
        arrow.active = canGrow;
    }

    /// <summary>Stays on its building wherever the camera goes.</summary>
    public void Follow(CampWorld world)
    {
        // The building stands there as soon as the player may know of it.
        world.buildings[building].isShown = gate?.isVisible != false;
        var at = world.ToScreen(world.buildings[building].GetPoint(height));
        var room = sceneObject.parent!.rectTransform!;
        var place = room.FromScreen(new(at.X, at.Y));
        // In the upper half it steps out from under the buttons at the edges, but goes with its building when that leaves the screen.
        var hidden = Math.Abs(place.X + shift.X) + (plate.rectTransform.size.X - room.size.X) / 2 + CampScreen.sideButtons;
        if (hidden > 0 && place.Y > 0) place.X -= MathF.Sign(place.X) * Math.Min(hidden, LongestStep);
        rectTransform.anchoredPosition = place;
        scale = Spread.isWindowWide ? Spread.Larger : 1;
    }
}
