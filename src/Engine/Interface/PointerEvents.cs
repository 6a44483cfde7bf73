/*
 * Turns the pointer's calls into events that any code can subscribe to. Pointer asks Wants first
 * and calls the matching method only if that agrees, so the listeners present at that moment
 * decide whether an event stops here or goes on to an object above. Of finds or attaches the
 * component.
 */
using System.Numerics;

namespace Engine;

/// <summary>Lets code listen to the pointer on any object. Kinds without a listener go on to the objects above.</summary>
public sealed class PointerEvents : Component,
    IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick, IBeginDrag, IDrag, IEndDrag, IDrop, IScroll
{
    public event Action<PointerEvent>? entered, exited, down, up, clicked, dragBegan, dragged, dragEnded, dropped, scrolled;
    /// <summary>
    /// If true, Pointer begins the drag at the first movement, without waiting for dragThreshold.
    /// </summary>
    public bool dragsAtOnce { get; set; }
    /// <summary>For a surface of which only some places can be pressed.</summary>
    public Func<Vector2, bool>? hasThingAt;

    /// <summary>The one of an object, made at the first use.</summary>
    public static PointerEvents Of(Component on)
    {
        if (on.Get<PointerEvents>() is { } there) return there;
        var made = on.sceneObject.Attach(new PointerEvents());
        // Reached only when the component is new; a call that finds one leaves takesTouches as it
        // is.
        if (on is Widget widget) widget.takesTouches = true;
        return made;
    }

    /// <summary>
    /// Pointer picks the object to drag by asking for Drag alone. A listener to only the begin or
    /// the end must therefore count as wanting Drag, or it would never be chosen and never hear
    /// anything.
    /// </summary>
    public bool Wants(PointerMoment moment) => moment switch
    {
        PointerMoment.Enter => entered != null,
        PointerMoment.Exit => exited != null,
        PointerMoment.Down => down != null,
        PointerMoment.Up => up != null,
        PointerMoment.Click => clicked != null,
        PointerMoment.BeginDrag => dragBegan != null,
        PointerMoment.Drag => dragged != null || dragBegan != null || dragEnded != null,
        PointerMoment.EndDrag => dragEnded != null,
        PointerMoment.Drop => dropped != null,
        _ => scrolled != null,
    };

    public void OnPointerEnter(PointerEvent at) => entered?.Invoke(at);
    public void OnPointerExit(PointerEvent at) => exited?.Invoke(at);
    public void OnPointerDown(PointerEvent at) => down?.Invoke(at);
    public void OnPointerUp(PointerEvent at) => up?.Invoke(at);
    public void OnPointerClick(PointerEvent at) => clicked?.Invoke(at);
    public void OnBeginDrag(PointerEvent at) => dragBegan?.Invoke(at);
    /// <summary>
    /// Can be called without a listener to dragged, when only the begin or the end of the drag is
    /// listened to; then it does nothing.
    /// </summary>
    public void OnDrag(PointerEvent at) => dragged?.Invoke(at);
    public void OnEndDrag(PointerEvent at) => dragEnded?.Invoke(at);
    public void OnDrop(PointerEvent at) => dropped?.Invoke(at);
    public void OnScroll(PointerEvent at) => scrolled?.Invoke(at);
}
