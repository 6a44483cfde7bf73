/*
 * Keeps the size wishes of one object for the layout group above it. Joined puts it into
 * rectTransform.element, where the groups look for it, and Parted takes it out again. Whatever
 * alters a wish ends in Changed, which tells both the object's own rectangle and the one above.
 */
namespace Engine;

/// <summary>What a group above should know of its object. Below 0 means: nothing said.</summary>
public sealed class LayoutElement : Component
{
    /// <summary>
    /// The start is -1 and not 0 because 0 is a real answer: a flexible size of 0 keeps a child
    /// from growing even in a line that expands.
    /// </summary>
    float width = -1, height = -1, leastWidth = -1, leastHeight = -1, moreWidth = -1, moreHeight = -1;
    bool ignored;

    public float preferredWidth { get => width; set => Set(ref width, value); }
    public float preferredHeight { get => height; set => Set(ref height, value); }
    public float minWidth { get => leastWidth; set => Set(ref leastWidth, value); }
    public float minHeight { get => leastHeight; set => Set(ref leastHeight, value); }
    /// <summary>The object's share of the room that a group has left over.</summary>
    public float flexibleWidth { get => moreWidth; set => Set(ref moreWidth, value); }
    public float flexibleHeight { get => moreHeight; set => Set(ref moreHeight, value); }

    /// <summary>The groups above leave it alone.</summary>
    public bool ignoreLayout
    {
        get => ignored;
        set
        {
            if (ignored == value) return;
            ignored = value;
            Changed();
        }
    }

    /// <summary>
    /// Axis 0 is the width, any other the height. A value below 0 is passed on as it is, so the
    /// caller has to test for it.
    /// </summary>
    internal float Preferred(int axis) => axis == 0 ? width : height;
    internal float Minimum(int axis) => axis == 0 ? leastWidth : leastHeight;
    internal float Flexible(int axis) => axis == 0 ? moreWidth : moreHeight;

    internal override void Joined()
    {
        rectTransform.element = this;
        Changed();
    }

    internal override void Parted()
    {
        rectTransform.element = null;
        Changed();
    }

    /// <summary>
    /// Groups heed only an enabled element, so switching it alters the layout as much as a new
    /// value does.
    /// </summary>
    internal override void Switched() => Changed();

    void Set(ref float field, float value)
    {
        if (field == value) return;
        field = value;
        Changed();
    }

    void Changed()
    {
        // Values can be set before the element belongs to an object. They are kept, and Joined
        // reports them later.
        if (sceneObject == null) return;
        rectTransform.ContentChanged();
        // The share and ignoreLayout matter to the group above rather than to the object's own
        // content, so the parent is told as well, if there is one.
        rectTransform.ParentRect?.ChildrenChanged();
    }
}
