using System.Numerics;

namespace Engine;

/// <summary>
/// Arranges the children of its object. A child has the size that was set for it, or else the one that its content asks
/// for; a <see cref="LayoutElement"/> overrules both. Switched off, it leaves everything where it is.
/// </summary>
public abstract class LayoutGroup : Component
{
    Edges ownPadding;
    Vector2 ownAlign = new(0, 1);

    public Edges padding { get => ownPadding; set => Set(ref ownPadding, value); }

    /// <summary>Where the children lie if there is room left: (0, 0) lower left, (0.5, 1) at the top in the middle.</summary>
    public Vector2 align { get => ownAlign; set => Set(ref ownAlign, value); }

    /// <summary>With less width it goes on in more lines.</summary>
    internal virtual bool wraps => false;
    internal abstract float PreferredWidth();
    internal abstract float PreferredHeight(float width);
    internal abstract void Arrange(Vector2 whole);

    /// <summary>The size that a child will get, where that doesn't depend on the other children.</summary>
    internal virtual bool TryLength(RectTransform item, int axis, out float length)
    {
        length = 0;
        return false;
    }

    internal override void Joined()
    {
        rectTransform.layout = this;
        rectTransform.ContentChanged();
    }

    internal override void Parted() => rectTransform.layout = null;
    internal override void Switched() => rectTransform.ContentChanged();

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (sceneObject != null) rectTransform.ContentChanged();
    }

    protected float Inside(int axis) => rectTransform.LengthInside(axis, paddingAlong(axis));

    protected float paddingAlong(int axis) => axis == 0 ? ownPadding.left + ownPadding.right : ownPadding.top + ownPadding.bottom;

    /// <summary>The children that take part, in their order.</summary>
    protected List<RectTransform> Items()
    {
        items.Clear();
        foreach (var child in sceneObject.children)
            if (child is { active: true, rectTransform: { } at } && at.element is not { enabled: true, ignoreLayout: true })
                items.Add(at);
        return items;
    }

    readonly List<RectTransform> items = [];
}
