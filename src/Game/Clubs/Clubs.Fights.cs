namespace Game;

/// <summary>Races against members of other clubs. Energy is paid once the server has answered.</summary>
partial class Clubs
{
    const int RacingTime = 5000;

    /// <returns>Null when there was no race.</returns>
    public async Task<CvcFightResultInfoDb?> ChallengeCvCPlayer(ClubMemberDb member, int playerPower)
    {
        var cost = league.fightEnergyCost;
        if (!await EnergyUpsale.MakeOffer(cost)) return null;
        if (HasChallenged(member))
        {
            await Dialog.ShowAlert(Keys.Info, Keys.You_can_not_challenge_this_player);
            return null;
        }
        CvcFightResultInfoDb answer;
        try
        {
            answer = (await Ride(() => api.FightCvC(InputFor(member, playerPower)), cost).ShowLoadingBar())!;
        }
        catch (GraphQLException error) when (new GraphQLExceptionTW(error, logErorrs: false).mainErrorCode
            == ErrorCode.CVC_INVALID_OPPONENT)
        {
            await Dialog.ShowAlert(Keys.Error, Keys.Error_cvc_invalid_opponent);
            await DownloadCvcOpponents();
            throw;
        }
        catch (GraphQLException error)
        {
            ClubScreen.HandleGraphQLError(error, showAlert: true, showAlertForKickedMember: true);
            return null;
        }
        Apply([member], [answer.result], answer.refreshedEnemies);
        return answer;
    }

    /// <summary>Races against all opponents whom the player hasn't met yet.</summary>
    public async Task<CvcFightResultsInfoDb?> ChallengeAllCvCPlayers(int playerPower)
    {
        var opponents = (allOpponents ?? []).FindAll(static member => !HasChallenged(member));
        if (opponents.Count == 0) return null;
        var cost = league.fightEnergyCost * opponents.Count;
        if (!await EnergyUpsale.MakeOffer(cost, opponents.Count)) return null;
        CvcFightResultsInfoDb answer;
        try
        {
            var races = Ride(() => api.FightAllCvc(opponents.ConvertAll(member => InputFor(member, playerPower))), cost);
            await Task.WhenAll(LoadingBar.Delay(RacingTime, Keys.Racing), races.ShowLoadingBar(Keys.Racing, delay: RacingTime));
            answer = (await races)!;
        }
        catch (GraphQLException error)
        {
            ClubScreen.HandleGraphQLError(error, showAlert: true, showAlertForKickedMember: true);
            return null;
        }
        Apply(opponents, answer.results, answer.refreshedEnemies);
        return answer;
    }

    static async Task<T> Ride<T>(Func<Task<T>> race, int cost)
    {
        // The booster for explorers counts who is in the team. Only this device knows, so it tells the server first.
        if (player.cvcBoosters.Exists(static bought => bought.cvcBooster.type == CvCBoosterEffectType.POINT_EXPLORATION))
            await api.UpdateCvcTeam([.. GetCvcSelectedTeam().OfType<Cyclist>().Select(static rider => rider.id)]);
        var answer = await race();
        // Gone with the answer: what the server counts while the bar still fills doesn't have it any more.
        PlayerResources.Apply(new Transaction(ResourceType.energy, cost), asCost: true);
        return answer;
    }

    static bool HasChallenged(ClubMemberDb opponent) => self?.cvc_challenged_players.Contains(opponent.id) == true;

    static CvcFightInputDb InputFor(ClubMemberDb opponent, int playerPower) => new(opponent.id, playerPower, opponent.user.highest_power);

    void Apply(List<ClubMemberDb> opponents, List<CvcFightResultDb> results, List<ClubMemberDb>? next)
    {
        self?.cvc_challenged_players.AddRange(opponents.Select(static member => member.id));
        if (next != null) SetNewCvcOpponents(next);
        cvcReports.AddRange(results.Select(static result => result.report));
    }
}
