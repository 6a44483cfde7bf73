namespace Backend;

/// <summary>The season pass.</summary>
partial class Operations
{
    [Query]
    SeasonPassDb GetCurrentSeasonPass() => UpdatePass();

    [Mutation]
    SeasonPassDb SeasonPassEvaluate() => UpdatePass();

    /// <summary>A new season begins with a new pass, from the counter as it is now.</summary>
    SeasonPassDb UpdatePass()
    {
        var season = content.Season(now);
        if (player.pass.id != season.id)
        {
            player.pass = new() { id = season.id };
            SeasonRules.Evaluate(season, player.pass, user);
            player.pass = new() { id = season.id, start_value = player.pass.progress };
        }
        SeasonRules.Evaluate(season, player.pass, user);
        return player.pass;
    }
}
