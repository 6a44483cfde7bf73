namespace Game;

/// <summary>What the club can buy for all of its members.</summary>
public sealed partial class UpgradesPanel
{
    /// <summary>Since the game was started.</summary>
    public static bool wasVisited { get; private set; }

    public static event Action? panelVisited;

    static void OnVisited()
    {
        wasVisited = true;
        panelVisited?.Invoke();
    }
}
