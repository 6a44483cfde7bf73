namespace GameCoreEngine;

/// <summary>
/// The rows that a player's resources lie in, and what limits them. The game changes them by transactions, which report
/// every change; the server does it here and comes to the same amounts.
/// </summary>
public readonly record struct Holdings(UserDb player, SkillPointsDb skillPoints, GameDef game, SeasonPassDb pass)
{
    /// <summary>Unlike a transaction, this adds up what a cost names twice.</summary>
    public bool CanPay(IEnumerable<Resource?> cost)
    {
        foreach (var same in Counted(cost).GroupBy(item => item.type))
            if (same.Sum(item => (long)item.amount) > ResourceRules.Amount(player, skillPoints, same.Key)) return false;
        return true;
    }

    public void Pay(IEnumerable<Resource?> cost)
    {
        foreach (var item in Counted(cost)) ResourceRules.Change(this, item.type, -item.amount, item.origin);
    }

    /// <summary>Merge items are left out: the game puts them on its board, and sends the board.</summary>
    public void Give(IEnumerable<Resource?> reward, DateTime now)
    {
        foreach (var item in Counted(reward)) ResourceRules.Change(this, item.type, item.amount, item.origin);
        foreach (var item in reward)
        {
            if (item is TemporaryResource temporary) player.temporary_resources.Add((TemporaryResource)temporary.Clone());
            if (item is CyclistResource rider) Hire(rider.cyclist, now);
        }
    }

    /// <summary>The rider on offer stays as he is, for the next player.</summary>
    void Hire(CyclistDb offered, DateTime now)
    {
        if (player.cyclists.Exists(known => known.id == offered.id)) return;
        var rider = RecordJson.Read<CyclistDb>(RecordJson.Write(offered))!;
        rider.hiredAt ??= now;
        player.cyclists.Add(rider);
    }

    static IEnumerable<SimpleResource> Counted(IEnumerable<Resource?> resources) =>
        resources.OfType<SimpleResource>().Where(item => item is not (TemporaryResource or MergeItemRandomResource));
}
