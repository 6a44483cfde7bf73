namespace Game;

/// <summary>
/// An item on the merge board. It is dragged onto its twin, by the player or by what plays his part; a tap tells what it is for. It
/// keeps its place in the column while it is in the air.
/// </summary>
public sealed partial class MergeItemDraggable : Widget, IPointerDown, IPointerUp, IBeginDrag, IDrag, IEndDrag, IPointerEnter, IPointerExit
{
    /// <summary>Under the pointer it centers itself, unless it is as near as this.</summary>
    const float NearEnough = 8;
    const float FramesASecond = 60;

    /// <summary>From the first move until the finger is lifted.</summary>
    public static bool isDragging;
    public static MergeItemDraggable? draggingItem { get; private set; }
    /// <summary>The tile that the pointer entered last.</summary>
    public static MergeItemDraggable? pointingAt { get; private set; }

    /// <summary>The board is about to be drawn anew.</summary>
    public bool isToBeDestroyed;
    MergeScreen mergeScreen;
    /// <summary>From the tile to the finger, and where that is, in canvas units.</summary>
    Vector2 pointerOffset, pointer;
    Routine? flight;

    public MergeItemResource mergeItem { get; private set; }

    static Player player => Player.instance;
    static AudioLibrary sounds => AudioPlayer.library;

    /// <summary>Where the tile belongs.</summary>
    Vector2 home => copy.rectTransform.center;
    public Vector2 center => home;
    /// <summary>Merged or sold: what is still seen is its place, which closes.</summary>
    public bool isGone => isShrinking;

    public void Init(MergeItemResource item, MergeScreen screen, float width, float gap)
    {
        mergeScreen = screen;
        SetSize(width, gap);
        UpdateRenderedItem(item);
    }

    /// <summary>Ends a drag: the tile that is in the air goes back to its place.</summary>
    public static void Release()
    {
        var held = draggingItem;
        (isDragging, draggingItem, pointingAt) = (false, null, null);
        if (!held.Exists() || !held.isActiveAndEnabled) return;
        held.mergeScreen.ShowMatches(null);
        held.ReturnItemToStartingPlace();
    }

    /// <summary>A press may become a tap or a drag.</summary>
    public void OnPointerDown(PointerEvent at) { }

    public void OnPointerUp(PointerEvent at)
    {
        if (!isDragging) ShowInfo().Forget();
        isDragging = false;
    }

    public void OnBeginDrag(PointerEvent at)
    {
        AudioPlayer.PlayOneShotSfx2D(sounds.mergeGrab);
        // A quick move has come to another tile before it counts as a drag.
        var reached = pointingAt == this ? null : pointingAt;
        // The keys may hold another one.
        if (draggingItem != this) Release();
        flight?.Stop();
        (isDragging, draggingItem, pointingAt) = (true, this, reached);
        Lift(true);
        animator.SetTrigger("Select");
        mergeScreen.ShowMatches(mergeItem);
        pointer = at.canvasPosition;
        pointerOffset = pointer - home - tileNode.shift;
    }

    public void OnDrag(PointerEvent at)
    {
        if (draggingItem != this) return;
        pointer = at.canvasPosition;
        tileNode.shift = pointer - pointerOffset - home;
    }

    /// <summary>The pointer jumps from tile to tile, and this one flies after it.</summary>
    public void Follow(PointerEvent at)
    {
        pointerOffset += at.canvasPosition - pointer;
        OnDrag(at);
    }

    public void OnPointerEnter(PointerEvent at)
    {
        pointingAt = this;
        if (draggingItem is not { } held || held == this) return;
        var fits = MergeItems.CanMerge(held.mergeItem, mergeItem);
        face.refuses = !fits;
        animator.SetTrigger(fits ? "PointAt" : "Refuse");
        if (fits) AudioPlayer.PlaySpecial(sounds.mergeGrab, pitch: 1.5f, spatialBlend: 0);
    }

    public void OnPointerExit(PointerEvent at)
    {
        if (pointingAt != this) return;
        pointingAt = null;
        Calm();
    }

    public void OnEndDrag(PointerEvent at)
    {
        if (draggingItem == this) Drop().Forget();
    }

    /// <summary>Without a finger on it the tile takes no more part in anything.</summary>
    public void SetInteractable(bool interactable, bool lowerAlpha = false)
    {
        if (!this.Exists()) return;
        takesTouches = interactable;
        visible.opacity = !interactable && lowerAlpha ? Faded : 1;
    }

    protected override void OnFrame()
    {
        if (draggingItem != this || pointerOffset.Length() < NearEnough) return;
        pointerOffset *= MathF.Pow(1 - centeringSpeedPercentage, Time.deltaTime * FramesASecond);
        tileNode.shift = pointer - pointerOffset - home;
    }

    void Lift(bool on)
    {
        takesTouches = !on;
        lift.enabled = copy.active = on;
    }

    void Calm()
    {
        face.refuses = false;
        if (!isShrinking) animator.SetTrigger("Idle");
    }

    void ReturnItemToStartingPlace()
    {
        animator.SetTrigger("Idle");
        flight?.Stop();
        flight = Run(FlyBack());
    }

    IEnumerator<Wait?> FlyBack()
    {
        while (tileNode.shift is var way && way.Length() > returnMergeItemSpeed * Time.deltaTime)
        {
            tileNode.shift = way - Vector2.Normalize(way) * returnMergeItemSpeed * Time.deltaTime;
            yield return null;
        }
        tileNode.shift = default;
        Lift(false);
    }

    /// <summary>The tiles below move up.</summary>
    void AnimateDestroy()
    {
        if (isShrinking) return;
        isShrinking = true;
        takesTouches = visible.takesTouches = false;
        visible.opacity = 0;
        if (isActiveAndEnabled) Run(Shrink());
    }

    IEnumerator<Wait?> Shrink()
    {
        var height = place.preferredHeight;
        for (var left = destroyAnimSpeed; left > 0; left -= Time.deltaTime)
        {
            place.preferredHeight = height * left / destroyAnimSpeed;
            yield return null;
        }
        sceneObject.Destroy();
    }
}
