namespace Game;

/// <summary>For testers: would open the window in which the ad networks show their state. The local ads have none.</summary>
public class TestMediations : Component
{
    public void ShowMediationDebuggerWindow() => Log.Info("[ADS] The ads of this game come from itself; there is no mediation to look at");
}
