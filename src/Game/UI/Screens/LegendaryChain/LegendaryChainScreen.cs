namespace Game;

/// <summary>Presents and offers in a row, each opening the next.</summary>
public sealed partial class LegendaryChainScreen : UIScreen
{
    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.LegendaryChain);
}
