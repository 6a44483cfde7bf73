using System.Numerics;

namespace Engine;

public enum PointerMoment { Enter, Exit, Down, Up, Click, BeginDrag, Drag, EndDrag, Drop, Scroll, Pinch }

/// <summary>One pointer's state, given to whatever it meets. Code can make its own to play a player's part.</summary>
public sealed class PointerEvent
{
    public int pointerId;
    /// <summary>Pixels of the window, the origin in its lower left corner.</summary>
    public Vector2 position, pressPosition;
    /// <summary>Since the last event of the drag, in pixels.</summary>
    public Vector2 delta;
    /// <summary>Steps of the wheel, up is above 0.</summary>
    public float scroll;
    /// <summary>By which factor two fingers on a touchpad moved apart, or the wheel turned with the Control key.</summary>
    public float spread = 1;
    /// <summary>The topmost object under the pointer.</summary>
    public SceneObject? target;
    /// <summary>The objects that the press and the drag belong to.</summary>
    public SceneObject? pressed, dragged;

    /// <summary>In canvas units of the scene.</summary>
    public Vector2 canvasPosition => Screen.FromPixels(position);
}

/// <summary>
/// Takes part in what the pointer does. Each event goes to the object under it, or to the nearest one above that wants it.
/// </summary>
public interface IPointerHandler
{
    /// <summary>False lets that kind of event go on to the objects above.</summary>
    bool Wants(PointerMoment moment) => true;
}

public interface IPointerEnter : IPointerHandler { void OnPointerEnter(PointerEvent at); }
public interface IPointerExit : IPointerHandler { void OnPointerExit(PointerEvent at); }
public interface IPointerDown : IPointerHandler { void OnPointerDown(PointerEvent at); }
public interface IPointerUp : IPointerHandler { void OnPointerUp(PointerEvent at); }
public interface IPointerClick : IPointerHandler { void OnPointerClick(PointerEvent at); }
public interface IBeginDrag : IPointerHandler { void OnBeginDrag(PointerEvent at); }
public interface IEndDrag : IPointerHandler { void OnEndDrag(PointerEvent at); }
public interface IDrop : IPointerHandler { void OnDrop(PointerEvent at); }
public interface IScroll : IPointerHandler { void OnScroll(PointerEvent at); }
public interface IPinch : IPointerHandler { void OnPinch(PointerEvent at); }

public interface IDrag : IPointerHandler
{
    void OnDrag(PointerEvent at);
    /// <summary>Drags count from the first pixel on, not only beyond the distance that tells them from clicks.</summary>
    bool dragsAtOnce => false;
    /// <summary>A press that may become a drag. Whoever else it meets gets it too.</summary>
    void OnPotentialDrag(PointerEvent at) { }
}
