namespace Game;

/// <summary>The rewards of a season, and the passes that bring more of them.</summary>
public partial class SeasonPassScreen : UIScreen
{
    /// <summary>A subject that is to be explained, and one whose rewards glow.</summary>
    public const string ShowTutorial = "ShowTutorial", Pulse = "Pulse";

    public static event Action? rewardClaimed;

    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.SeasonPass);

    /// <summary>For somebody who lacks what a pass allows. Whoever has none yet is told what it is.</summary>
    public static void Open(MetaTutorial.Subject perk, bool explain)
    {
        if (explain) ScreenManager.instance?.ActivateScreen(ScreenType.SeasonPass, (Pulse, perk), (ShowTutorial, perk));
        else ScreenManager.instance?.ActivateScreen(ScreenType.SeasonPass, (Pulse, perk));
    }

    /// <summary>With a hand that points at the pass.</summary>
    public static void OpenAtPass() => ScreenManager.instance?.ActivateScreen(ScreenType.SeasonPass, (PayloadKeys.SEASON_PASS_BUY_PREMIUM_HINT, true));

    /// <summary>With a hand that points at the reward for simulating several races at once.</summary>
    public static void OpenAtSimulations() => ScreenManager.instance?.ActivateScreen(ScreenType.SeasonPass, (PayloadKeys.SEASON_PASS_BUY_MULTI_SIMULATE, true));

    protected static void TellClaimed() => rewardClaimed?.Invoke();
}
