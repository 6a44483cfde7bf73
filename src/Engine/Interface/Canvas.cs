namespace Engine;

/// <summary>Later ones lie over earlier ones.</summary>
public enum Layer { Screens, Bars, Popups, Flights, Loading, Connection }

/// <summary>
/// Lets its object and all below it be drawn. At the top of a scene it fills the window; further down it lifts its part
/// of the tree out of the order of its surroundings. Equal layer and order: the later one lies on top.
/// </summary>
public sealed class Canvas : Component
{
    static readonly List<Canvas> shown = [];
    static long count;
    static bool sorted = true;
    readonly Layer? ownLayer;
    long arrival;

    static Canvas() => Pointer.Listen();

    public Canvas(Layer? layer = null, int order = 0) => (ownLayer, this.order) = (layer, order);

    /// <summary>All active canvases, lowest first.</summary>
    internal static List<Canvas> All
    {
        get
        {
            if (sorted) return shown;
            sorted = true;
            shown.Sort(static (a, b) => (a.layer, a.order, a.arrival).CompareTo((b.layer, b.order, b.arrival)));
            return shown;
        }
    }

    public int order
    {
        get;
        set
        {
            field = value;
            sorted = false;
        }
    }

    /// <summary>A nested canvas stays in the layer of the one that it is in.</summary>
    public Layer layer => ownLayer ?? sceneObject.parent?.FindAbove<Canvas>()?.layer ?? Layer.Screens;

    public Canvas root => sceneObject.parent?.FindAbove<Canvas>()?.root ?? this;

    internal override void Joined() => rectTransform.canvas = this;
    internal override void Parted() => rectTransform.canvas = null;

    protected internal override void OnCreated() => arrival = ++count;

    protected internal override void OnActivated()
    {
        shown.Add(this);
        sorted = false;
    }

    protected internal override void OnDeactivated() => shown.Remove(this);
}
