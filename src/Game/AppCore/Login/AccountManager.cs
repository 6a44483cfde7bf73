namespace Game;

/// <summary>Says who plays.</summary>
public sealed class AccountManager
{
    public static AccountManager instance { get; } = new();

    /// <summary>After every login.</summary>
    public event Action<Player>? playerSet;

    public void SetPlayer(Player player) => playerSet?.Invoke(player);
}
