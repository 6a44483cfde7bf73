namespace Game;

public partial class MergeScreen
{
    /// <summary>The player leaves the board.</summary>
    public static event Action? disabled;

    protected static void TellDisabled() => disabled?.Invoke();
}
