namespace GameCoreEngine;

/// <summary>What a truck costs that has to be back at once, and how many may drive.</summary>
public static class DeliveryRules
{
    const int LeastSecondsToSpeedUp = 60;

    /// <summary>The price in gems of having a truck back now, for each hour that has begun. 0 where it isn't worth it any more.</summary>
    public static int SpeedUp(GameDef game, TimeSpan remaining) =>
        remaining.TotalSeconds < LeastSecondsToSpeedUp ? 0 : game.delivery_speedup_gem_cost_coeff * (int)Math.Ceiling(remaining.TotalHours);

    /// <summary>How many trucks the player has: one, and those that the club lends.</summary>
    public static int Trucks(ClubBenefitDb? extraDelivery) => 1 + (extraDelivery?.clubBenefit.value ?? 0);
}
