namespace Game;

/// <summary>Other players: what they say, and how one stands against them.</summary>
public static partial class Kit
{
    /// <summary>
    /// The top of a ranking in a card, closed by the player's own place, however low that is; then Show. 332 by 404, three side by side.
    /// </summary>
    public static Standings Standings(LocalText name, Look look) => new(name, look);
}
