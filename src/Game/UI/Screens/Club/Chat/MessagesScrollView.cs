namespace Game;

/// <summary>The list of messages. Pulled down past its top, or wheeled there, it asks for older ones.</summary>
public sealed class MessagesScrollView : ScrollView
{
    /// <summary>The part of the window by which it must be pulled.</summary>
    public float refreshTreshold = 0.1f;
    readonly SmoothScrollToItem scroller = new();
    /// <summary>The list shows its end until the player or somebody else moves it, also while the room around it changes.</summary>
    bool restsAtBottom;

    public event Action? loadOlderClubChatMessages;

    public bool willRefresh { get; private set; }

    public MessagesScrollView()
    {
        content.sceneObject.Attach(new Column { gap = 14, stretch = true, padding = new(28, 12, 28, 24) });
        content.sceneObject.Attach(new SizeFitter());
        Add(scroller);
    }

    float viewportHeight => rectTransform.size.Y;

    public override void OnBeginDrag(PointerEvent at)
    {
        restsAtBottom = false;
        base.OnBeginDrag(at);
    }

    public override void OnDrag(PointerEvent at)
    {
        base.OnDrag(at);
        willRefresh = isHeld && refreshTreshold < -content.anchoredPosition.Y / viewportHeight;
    }

    public override void OnEndDrag(PointerEvent at)
    {
        base.OnEndDrag(at);
        if (willRefresh) loadOlderClubChatMessages?.Invoke();
    }

    /// <summary>Also a list that fits has older messages before it.</summary>
    protected override bool TakesWheel() => true;

    public override void OnScroll(PointerEvent at)
    {
        restsAtBottom = false;
        base.OnScroll(at);
        if (at.scroll > 0 && verticalNormalizedPosition > 0.999f) loadOlderClubChatMessages?.Invoke();
    }

    /// <param name="offset">Room above the message.</param>
    public void ScrollToBubble(ClubChatMessageBubble? bubble, float offset)
    {
        restsAtBottom = false;
        if (bubble.Exists())
            scroller.AnimateToItem(bubble.rectTransform, offset, () => restsAtBottom = verticalNormalizedPosition < 0.001f);
    }

    public void ScrollInstantlyToBubble(ClubChatMessageBubble? bubble, float offset)
    {
        restsAtBottom = false;
        if (bubble.Exists()) scroller.AnimateToItem(bubble.rectTransform, offset, immediate: true);
    }

    public async Task ScrollToBottom()
    {
        await Wait.Frames(2);
        restsAtBottom = true;
    }

    protected override void OnLateFrame()
    {
        if (restsAtBottom) verticalNormalizedPosition = 0;
        base.OnLateFrame();
    }
}
