namespace Game;

public partial class SeasonPassScreen
{
    public static event Action? rewardClaimed;

    protected static void TellClaimed() => rewardClaimed?.Invoke();
}
