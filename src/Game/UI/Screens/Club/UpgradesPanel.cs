namespace Game;

/// <summary>What the club can buy for all of its members.</summary>
public sealed partial class UpgradesPanel : Widget
{
    /// <summary>Since the game was started.</summary>
    public static bool wasVisited { get; private set; }

    public static event Action? panelVisited;
    public event Action? clubUpgraded;
    public event Action? clubBenefited;

    /// <summary>The section has come into view.</summary>
    public void ActivateUpgradesTab()
    {
        wasVisited = true;
        panelVisited?.Invoke();
    }

    void OnUpgraded() => clubUpgraded?.Invoke();
    void OnBenefited() => clubBenefited?.Invoke();

    void Build() => Add(Kit.Empty("arrowUp", Keys.Coming_soon_info).Fill(bottom: BottomPanel.Height));
}
