/*
 * Sends the two requests of recruiting to the server and carries the answers over into Cyclists
 * and Player. Both methods return true once the answer is applied; an exception goes to Refuse,
 * which logs it, hands it to Asking.Tell and returns what that returns. The handler made last is
 * the one found in `instance`.
 */
namespace Game;

/// <summary>Asks for new cyclists, and hires them.</summary>
public sealed class CyclistsHandler : IDisposable
{
    public static CyclistsHandler? instance;

    public CyclistsHandler() => instance = this;

    /// <summary>Checking and paying the price is the caller's.</summary>
    public async Task<bool> GenerateProspects(BuyMethod buyMethod)
    {
        try
        {
            var prospects = await ServerApi.instance!.GenerateProspects(buyMethod, Faces.Count);
            // No prospects in the answer counts as success and empties the list. The counter below
            // rises only after the server has answered.
            Cyclists.instance.SetNewProspects(prospects ?? []);
            Player.instance.recruit_refresher++;
            return true;
        }
        catch (Exception error)
        {
            var player = Player.instance;
            return Refuse(error,
                $"GenerateProspects. BuyMethod: {buyMethod}, gems: {player.gems}, refreshers: {player.refreshers}, epic refreshers: "
                    + $"{player.refreshersEpic}");
        }
    }

    public async Task<bool> RecruitProspect(int id_cyclist)
    {
        // Looked up before the request, because the list may hold other prospects when the answer
        // comes. It is null if the id isn't in the list, and then no rider is added below.
        var (team, row) = (Cyclists.instance, Cyclists.instance.cyclistDbs.Find(row => row.id == id_cyclist));
        try
        {
            var answer = await ServerApi.instance!.RecruitProspectAuthorized(id_cyclist);
            // While a lost answer was fetched, other prospects may have taken his place.
            var hasLeft = row != null && team.AddCyclist(row, true);
            // He is a team member if he was added just now or if the answer has no status;
            // otherwise the server's status decides.
            team.RecruitProspect(id_cyclist,
                hasLeft || answer?.value is not { } status ? CyclistRecruitState.TeamMember : (CyclistRecruitState)status);
            return true;
        }
        catch (Exception error)
        {
            return Refuse(error,
                $"Recruit prospect. Cyclist: {id_cyclist}, team count: {Cyclists.instance.GetCurrentTeam().Count}, max: "
                    + $"{Player.instance.maxCyclistCount}");
        }
    }

    public void Dispose() { }

    static bool Refuse(Exception error, string message)
    {
        // A session that is over isn't logged as an error, but it is still passed to Asking.Tell.
        if (error is not ServerApi.SessionOver) Log.Error(message);
        return Asking.Tell(error);
    }
}
