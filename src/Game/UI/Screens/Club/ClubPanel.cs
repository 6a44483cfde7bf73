namespace Game;

/// <summary>Whether the screen changes from one section to another; it does so one at a time.</summary>
public delegate bool ControlPanelButtonClickedDelegate(TabButton? isActiveButton, Widget? isActivePanel, TabButton? willBeActiveButton,
    Widget? willBeActivePanel);

/// <summary>What the two faces of the club's screen share: a row of tabs over a line, and a section for each.</summary>
public abstract class ClubPanel : Widget
{
    const float ButtonsHeight = 92;

    readonly List<(int index, TabButton button, Widget section)> tabs = [];
    readonly Box buttonsRow = new() { name = "Tabs" }, sections = new() { name = "Sections" };
    readonly Image line = new(Skins.TabLine);
    TabButton? panelButtonSelected;

    /// <summary>A tab was pressed, also one that is open.</summary>
    public event Action<int>? tabClicked;
    /// <summary>The screen's answer.</summary>
    public ControlPanelButtonClickedDelegate? controlPanelButtonClicked;

    protected Widget? panelSelected { get; private set; }

    /// <summary>A section has come into view, and shall be filled.</summary>
    public abstract void PanelActivated(Widget? panel);

    /// <summary>Opens a tab without a word to who counts the visits.</summary>
    public bool GoToTab(int tabIndex) =>
        tabs.Find(tab => tab.index == tabIndex) is { button: not null } tab && SwipeToPanel(tab.section, tab.button);

    protected void ClickTab(int tabIndex)
    {
        GoToTab(tabIndex);
        tabClicked?.Invoke(tabIndex);
    }

    /// <summary>Lets the open section slide away, without another one.</summary>
    protected bool SwipeAway() => SwipeToPanel(null, null);

    protected void CloseTabs()
    {
        (panelButtonSelected, panelSelected) = (null, null);
        foreach (var (_, button, section) in tabs)
        {
            button.lit = section.active = false;
            // The section may have been on its way out.
            section.shift = default;
        }
    }

    /// <param name="top">The upper edge of the tabs.</param>
    protected void AddTabs(float top, params ReadOnlySpan<(int index, LocalText text, Action clicked, Widget section)> pages)
    {
        buttonsRow.Add(new Row { gap = 12, stretch = true, expand = true }, new SameSize());
        foreach (var (index, text, clicked, section) in pages)
        {
            var button = new TabButton();
            button.label!.Say(text);
            button.clicked += clicked;
            buttonsRow.Add(button.Flexible());
            section.active = false;
            sections.Add(section.Fill());
            tabs.Add((index, button, section));
        }
        Add(sections.With(new Mask()), buttonsRow, line);
        PlaceTabs(top);
    }

    /// <summary>The sections have the whole width in any case.</summary>
    protected void PlaceTabs(float top, float left = 0, float right = 0)
    {
        sections.Fill(top: top + ButtonsHeight + 12);
        buttonsRow.Top(top, ButtonsHeight, left + 28, right + 28);
        line.Top(top + ButtonsHeight, 12, left + 28, right + 28);
    }

    protected TabButton TabOf(int tabIndex) => tabs.Find(tab => tab.index == tabIndex).button;

    bool SwipeToPanel(Widget? panel, TabButton? button)
    {
        if (button != null && button == panelButtonSelected) return false;
        if (controlPanelButtonClicked?.Invoke(panelButtonSelected, panelSelected, button, panel) != true) return false;
        (panelButtonSelected, panelSelected) = (button, panel);
        return true;
    }
}
