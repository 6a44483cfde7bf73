using SkiaSharp;

namespace Engine;

/// <summary>Shows one panel of several, chosen by a row of buttons.</summary>
public sealed class Tabs : Component
{
    public RectTransform tabButtonsGroup = null!, tabsContainer = null!;
    public int openedTabAtStartIndex;
    public SKColor openedTabButtonColor = SKColors.White, closedTabButtonColor = SKColors.White;
    /// <summary>Shows a button as lit or not, in place of a colour and a larger scale.</summary>
    public Action<Button, bool>? dress;
    /// <summary>Leads from the panel that is open to the next one, in place of a change at once.</summary>
    public Func<Widget, Widget, IEnumerator<Wait?>>? change;
    Routine? changing;
    List<Button> tabButtons = [];
    readonly List<SceneObject> tabs = [];

    public event Action<int>? tabOpened;
    public int currentOpenTab { get; private set; } = -1;

    public void SetOpenTabAtStartIndex(int index) => openedTabAtStartIndex = index;

    public void OpenTab(int index)
    {
        var last = currentOpenTab;
        CloseTab(last);
        Dress(tabButtons[index], true);
        if (index < tabs.Count) tabs[index].active = true;
        currentOpenTab = index;
        if (change != null && last >= 0 && last != index) Change(tabs[last].Get<Widget>()!, tabs[index].Get<Widget>()!);
        tabOpened?.Invoke(index);
    }

    protected internal override void OnCreated()
    {
        tabButtons = tabButtonsGroup.sceneObject.FindAll<Button>(inactive: true);
        foreach (var child in tabsContainer.sceneObject.children) tabs.Add(child);
        if (tabButtons.Count != tabs.Count) Log.Error("Number of tabButtons is not the same as number of tabs. Tabs will not work");
        for (var i = 0; i < tabButtons.Count; i++)
        {
            var index = i;
            tabButtons[i].clicked += () =>
            {
                // The tab may still be sliding in.
                if (change == null || index != currentOpenTab) OpenTab(index);
            };
        }
    }

    protected internal override void OnStarted()
    {
        for (var i = 0; i < tabButtons.Count; i++) CloseTab(i);
        if (openedTabAtStartIndex < tabButtons.Count) OpenTab(openedTabAtStartIndex);
    }

    /// <summary>Whoever is faster than the last change doesn't wait for its end.</summary>
    void Change(Widget from, Widget to)
    {
        changing?.Stop();
        foreach (var tab in tabs) (tab.active, tab.Get<Widget>()!.shift) = (false, default);
        from.active = true;
        changing = Run(change!(from, to));
    }

    void CloseTab(int index)
    {
        if (index < 0) return;
        Dress(tabButtons[index], false);
        if (index < tabs.Count) tabs[index].active = false;
    }

    void Dress(Button button, bool open)
    {
        if (dress != null)
        {
            dress(button, open);
            return;
        }
        if (button.targetGraphic != null) button.targetGraphic.color = open ? openedTabButtonColor : closedTabButtonColor;
        button.scale = open ? 1.1f : 1;
    }
}
