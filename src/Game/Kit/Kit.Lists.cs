namespace Game;

/// <summary>Lists and their lines.</summary>
public static partial class Kit
{
    /// <summary>Scrolls up and down; lines go into the container.</summary>
    public static SmoothScrollToItem List(out RectTransform container, float gap = 10, float side = 28)
    {
        var view = Scroll(out container, vertical: true);
        container.sceneObject.Attach(new Column { gap = gap, stretch = true, padding = new(side, 12, side, 24) });
        container.sceneObject.Attach(new SizeFitter());
        return view;
    }

    /// <summary>As <see cref="List"/>, but in a wide window its things stand in columns, each at least so wide.</summary>
    /// <param name="on">Another kind of scroll view.</param>
    public static SmoothScrollToItem ColumnList(out RectTransform container, float gap = 10, float side = 28, float least = 930,
        ScrollView? on = null)
    {
        var view = Scroll(out container, vertical: true, on);
        container.sceneObject.Attach(new Columns { gap = new(50, gap), least = least, most = 1400, padding = new(side, 12, side, 24) });
        container.sceneObject.Attach(new SizeFitter());
        return view;
    }

    /// <summary>Scrolls sideways.</summary>
    public static SmoothScrollToItem HorizontalList(out RectTransform container, float gap = 18, float side = 28)
    {
        var view = Scroll(out container, vertical: false);
        container.sceneObject.Attach(new Row { gap = gap, padding = new(side, 0, side, 0) });
        container.sceneObject.Attach(new SizeFitter(width: true, height: false));
        return view;
    }

    /// <summary>
    /// For hundreds of lines, such as a ranking: <c>list.Set(count, 107, MakeLine, own: index)</c>. Only the lines near the window exist,
    /// and the player's own one stays at the edge while it is scrolled away.
    /// </summary>
    public static LongList LongList(float side = 28) => new(side);

    /// <summary>
    /// For what scrolls right above the bottom bar: it is also seen behind the bar, and its end comes to rest above it. A page does
    /// so by itself with its content.
    /// </summary>
    public static T BehindBar<T>(this T list) where T : Component
    {
        var view = list is LongList { scroll: var inner } ? inner : list.Get<ScrollView>();
        // In a wide window the list's edge is no edge of the picture.
        if (view is { vertical: true })
            view.mask.insets = new(-60, view.mask.insets.top, -60, view.mask.insets.bottom - BottomPanel.Height);
        return list;
    }

    static SmoothScrollToItem Scroll(out RectTransform container, bool vertical, ScrollView? view = null)
    {
        view ??= new();
        (view.vertical, view.horizontal) = (vertical, !vertical);
        container = view.content;
        if (!vertical) (container.anchorMin, container.anchorMax, container.pivot) = (new(0, 0), new(0, 1), new(0, 0.5f));
        var scroller = new SmoothScrollToItem();
        view.Add(scroller);
        return scroller;
    }

    public static ListRow Row(string icon, LocalText title, LocalText caption = default, LocalText value = default)
    {
        var row = new ListRow();
        row.Show(icon, title, caption, value);
        return row;
    }

    /// <summary>A line, a card or a tile that can be pressed.</summary>
    public static Button Pressable(Graphic face, Action clicked)
    {
        var size = face.rectTransform.sizeDelta;
        var button = new Button(clicked) { name = face.name, targetGraphic = face, pose = t => face.scale = 1 - 0.02f * t };
        return button.With(face.Fill()).Sized(size.X, size.Y);
    }

    /// <summary>A place in the team without a rider. A locked one shows its price on the lower edge.</summary>
    public static Button RiderSlot(Action? clicked, LocalText text = default, PushButton? unlock = null)
    {
        var slot = new Button(clicked) { targetGraphic = new Image(Skins.CyclistSlot(unlock == null ? SlotState.Free : SlotState.Locked)) };
        slot.label = Text(text, Lettering.Label.Outlined(), TextAlign.Center);
        return slot.With(slot.targetGraphic.Fill(), unlock == null ? slot.label.Fill(14, 130, 14, 0) : unlock.Bottom(-20, 80));
    }
}
