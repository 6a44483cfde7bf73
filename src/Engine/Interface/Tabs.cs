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
    List<Button> tabButtons = [];
    readonly List<SceneObject> tabs = [];

    public event Action<int>? tabOpened;
    public int currentOpenTab { get; private set; } = -1;

    public void SetOpenTabAtStartIndex(int index) => openedTabAtStartIndex = index;

    public void OpenTab(int index)
    {
        CloseTab(currentOpenTab);
        Dress(tabButtons[index], true);
        if (index < tabs.Count) tabs[index].active = true;
        currentOpenTab = index;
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
            tabButtons[i].clicked += () => OpenTab(index);
        }
    }

    protected internal override void OnStarted()
    {
        for (var i = 0; i < tabButtons.Count; i++) CloseTab(i);
        if (openedTabAtStartIndex < tabButtons.Count) OpenTab(openedTabAtStartIndex);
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
