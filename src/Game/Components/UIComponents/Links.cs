/*
 * Colors links by their state and acts on a click, which counts only when pointer down and up meet
 * the same link. State is kept by link index, and Paint picks the color from it, so each change is
 * stored first and painted after. The second component passes on a label's clicks for one id only.
 */
using SkiaSharp;

namespace Game;

/// <summary>Makes the links of a text answer the pointer by their colors, and opens them.</summary>
public sealed class RichTextUiHyperlinks : Component, IPointerDown, IPointerUp
{
    public SKColor hoveredColor = new(0, 89, 255), pressedColor = new(0, 0, 183), usedColor = new(255, 0, 255),
        usedHoveredColor = new(253, 94, 253), usedPressedColor = new(207, 0, 207);
    /// <summary>Gets the link's id. Without a listener the id is opened as a web address.</summary>
    public event Action<string>? linkEvent;

    readonly HashSet<int> usedLinks = [];
    int hoveredLinkIndex = -1, pressedLinkIndex = -1;
    Label text = null!;

    protected override void OnCreated()
    {
        text = Get<Label>()!;
        text.takesTouches = true;
    }

    /// <summary>
    /// The release is wanted anywhere, so that a press that ends beside the link is also forgotten.
    /// </summary>
    public bool Wants(PointerMoment moment) => moment == PointerMoment.Up || text.LinkAt(Pointer.position) >= 0;

    public void OnPointerDown(PointerEvent at)
    {
        pressedLinkIndex = text.LinkAt(at.position);
        Paint(pressedLinkIndex);
    }

    public void OnPointerUp(PointerEvent at)
    {
        var pressed = pressedLinkIndex;
        // Reset before painting, or the link would keep its pressed color.
        pressedLinkIndex = -1;
        if (pressed < 0) return;
        if (text.LinkAt(at.position) == pressed)
        {
            usedLinks.Add(pressed);
            var id = text.links[pressed].id;
            if (linkEvent != null) linkEvent(id);
            else Device.OpenUrl(id);
        }
        Paint(pressed);
    }

    protected override void OnLateFrame()
    {
        var under = Pointer.over == sceneObject ? text.LinkAt(Pointer.position) : -1;
        if (under == hoveredLinkIndex) return;
        var left = hoveredLinkIndex;
        hoveredLinkIndex = under;
        // The index has moved on by now, so the link that was left no longer counts as hovered.
        Paint(left);
        Paint(under);
    }

    void Paint(int link)
    {
        // -1 means no link, and an index kept from a longer text can be past the end.
        if (link < 0 || link >= text.links.Count) return;
        var used = usedLinks.Contains(link);
        // Pressed goes before hovered; an unused link in neither state gets null.
        SKColor? color = link == pressedLinkIndex ? used ? usedPressedColor : pressedColor
            : link == hoveredLinkIndex ? used ? usedHoveredColor : hoveredColor
            : used ? usedColor : null;
        text.laidOut.Recolor(text.links[link].first, text.links[link].length, color);
    }
}

/// <summary>Tells of clicks on one link of a text.</summary>
public sealed class RichTextUiLinkEvent : Component
{
    public string linkId = "";
    public event Action? linkClicked;

    protected override void OnCreated() => Get<Label>()!.linkClicked += id =>
    {
        if (id == linkId) linkClicked?.Invoke();
    };
}
