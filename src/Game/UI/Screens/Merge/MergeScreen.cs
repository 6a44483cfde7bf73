namespace Game;

/// <summary>The board on which parts grow into better ones.</summary>
public partial class MergeScreen : UIScreen
{
    /// <summary>The player leaves the board.</summary>
    public static event Action? disabled;

    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.Merge);

    protected static void TellDisabled() => disabled?.Invoke();
}
