namespace Game;

/// <summary>The chests that the club's points open.</summary>
public sealed partial class ClubChestPanel
{
    public static event Action? clubChestClaimed;

    static void OnChestClaimed() => clubChestClaimed?.Invoke();
}
