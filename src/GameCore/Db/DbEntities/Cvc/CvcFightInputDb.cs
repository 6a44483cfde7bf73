/*
 * Carries the opponent and both powers of a fight, and turns them into named arguments for the
 * request.
 */
namespace GameCoreEngine;

/// <summary>What the game tells the server about one fight.</summary>
public class CvcFightInputDb
{
    public int enemyClubMemberId;
    public int playerPower;
    public int enemyPower;

    /// <summary>
    /// Leaves all three values at 0, to be filled in afterwards.
    /// </summary>
    public CvcFightInputDb() { }

    public CvcFightInputDb(int enemyClubMemberId, int playerPower, int enemyPower) =>
        (this.enemyClubMemberId, this.playerPower, this.enemyPower) = (enemyClubMemberId, playerPower, enemyPower);

    /// <summary>
    /// The names are spelled like the fields; renaming a field does not rename its argument.
    /// </summary>
    public Argument[] GetArguments() =>
    [
        new SimpleArgument("enemyClubMemberId", enemyClubMemberId),
        new SimpleArgument("playerPower", playerPower),
        new SimpleArgument("enemyPower", enemyPower),
    ];
}
