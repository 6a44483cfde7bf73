namespace Game;

/// <summary>Lets the finger pull the quick menu open or push it shut. Where it goes in the end is said by the last move.</summary>
public class QuickMenuDragging : Component, IBeginDrag, IDrag, IEndDrag
{
    /// <summary>Up is the way on which the menu opens, wherever it comes from.</summary>
    public enum DragDirection { None = 0, Up = 1, Down = 2 }

    public QuickMenu quickMenu;
    /// <summary>The menu takes no touches while it is moved.</summary>
    public Group quickMenuCanvasGroup;
    Vector2 previousDragPosition;
    DragDirection dragDirection;

    public bool isDragging { get; private set; }

    public void OnBeginDrag(PointerEvent at)
    {
        dragDirection = DragDirection.None;
        isDragging = true;
        previousDragPosition = at.position;
        quickMenuCanvasGroup.takesTouches = false;
        quickMenu.ShowTemporaryButtons();
        quickMenu.active = true;
    }

    public void OnDrag(PointerEvent at)
    {
        var (menu, slide) = (quickMenu.rectTransform, quickMenu.slideTween);
        var axis = slide.x ? 0 : 1;
        // The pivot is what the slide moves, against the way of the menu.
        var change = -(at.position - previousDragPosition)[axis] / Screen.scale / Math.Max(menu.size[axis], 1);
        previousDragPosition = at.position;
        dragDirection = change * (slide.endPivot - slide.startPivot)[axis] < 0 ? DragDirection.Down : DragDirection.Up;
        var pivot = menu.pivot;
        pivot[axis] = Math.Clamp(pivot[axis] + change, 0, 1);
        menu.pivot = pivot;
    }

    public void OnEndDrag(PointerEvent at)
    {
        isDragging = false;
        if (dragDirection != DragDirection.None) quickMenu.Show(dragDirection == DragDirection.Up);
        quickMenuCanvasGroup.takesTouches = true;
    }
}
