/*
 * Watches the building's level and the player's gold, and rewrites the price only when one of them
 * has changed. OnLateFrame compares them with the last pair, kept in shown; without a building it
 * stops after the base class. Lock and shine are apart from this and follow SetLocked and Shine.
 */
namespace Game;

/// <summary>
/// Raises a building's level, with what the next one costs; with a lock while something is missing, and a shine that calls for it.
/// </summary>
public class UpgradeButton : PushButton
{
    readonly Image lockIcon = Kit.Icon("lock");
    readonly AnimationController animationController = new() { playOnStart = false };

    public UpgradeButton() : this(null) { }

    public UpgradeButton(Action? clicked) : base(clicked)
    {
        (lockIcon.active, stacked) = (false, true);
        label!.Say(Keys.Upgrade);
        price.icon = Icons.Get("gold");
        var light = new Image(Skins.Shine) { name = "Shine", takesTouches = false };
        var window = new Box { name = "Light" }.Fill(bottom: Skins.ButtonLip);
        // The light starts 240 to the left and travels the button's width plus 240: on a width of
        // 400 it goes 640 and ends at the right edge.
        window.Add(new Mask { radius = Skins.ButtonRadius(116) }, light.At(-240, 0, 220, 160, 0), animationController,
            new ClipPlayer(0.5f, t => light.shift = new((rectTransform.size.X + 240) * t, 0)));
        Add(window, lockIcon.At(16, 16, 58, 58, 1, 1));
    }

    public bool locked { get; private set; }

    public Building? building { get; set; }
    (int level, int gold) shown;

    public void SetLocked(bool locked) => this.locked = greyed = lockIcon.active = locked;

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (building == null || shown == (building.level, Player.instance.gold)) return;
        shown = (building.level, Player.instance.gold);
        var next = building.next;
        price.active = next != null;
        price.text = $"{next?.costGold:N0}";
        // Without a next level the comparison with null is false, and the text above is empty.
        tooDear = next?.costGold > shown.gold;
    }

    public void Shine(float delay) => animationController.PlayOnce(delay);
}
