namespace GameCoreEngine;

/// <summary>The table of one fight, with the player in it.</summary>
public class PvpContestResult
{
    public PvpContestResult(List<PvpTeamDb> results)
    {
        contestants = [.. results.OrderBy(team => team.position).Select(team => new PvpContestant(team))];
        self = contestants.Find(contestant => contestant.userId == Player.instance.id_user)
            ?? throw new InvalidOperationException("The result of a fight lacks the player");
        position = self.position;
        score = self.score;
    }

    public int position { get; set; }
    public int score { get; set; }
    /// <summary>In the order of their places.</summary>
    public List<PvpContestant> contestants { get; set; }
    public PvpContestant self { get; set; }
}
