namespace Game;

/// <summary>The way into every race. So far it only adds up a team's power, without skills.</summary>
public static partial class RaceStarter
{
    public static void GetCyclistPowerContribution(Cyclist cyclist, bool isMainCyclist, int teamIndex, ref int minPower, ref float totalPower, GameMode mode) =>
        totalPower += cyclist.power;
}
