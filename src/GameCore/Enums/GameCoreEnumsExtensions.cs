/*
 * Counts Gem and RefresherEpic as premium, and no other BuyMethod.
 */
namespace GameCoreEngine;

public static class GameCoreEnumsExtensions
{
    public static bool IsPremium(this BuyMethod method) => method is BuyMethod.Gem or BuyMethod.RefresherEpic;
}
