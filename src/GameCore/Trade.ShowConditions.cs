namespace GameCoreEngine;

public partial class Trade
{
    public static PlayerObject GetPlayerObject() => GetPlayerObject(Player.instance, GameCore.instance.trades);

    public static PlayerObject GetPlayerObject(Player player, List<Trade> trades) => new(player, trades);

    /// <summary>Whether the player may see the trade: every condition must hold. One that can't be read hides the trade.</summary>
    public bool EvaluateShowCondition(PlayerObject player)
    {
        if (show_condition is not { Count: > 0 }) return true;
        try
        {
            return show_condition.TrueForAll(condition => EvaluateCondition(condition, player));
        }
        catch (Exception ex)
        {
            Debug.LogException(ex);
            return false;
        }
    }

    /// <summary>Rules joined by OR, of which one must hold.</summary>
    bool EvaluateCondition(string condition, PlayerObject player) =>
        Array.Exists(condition.Split("OR", StringSplitOptions.RemoveEmptyEntries), rule => EvaluateRule(rule.Trim(), player));

    bool EvaluateRule(string rule, PlayerObject player) =>
        rule.StartsWith('!') ? !player.Finds(rule[1..], this) : player.Finds(rule, this);
}
