namespace GameCoreEngine;

/// <summary>Everyone whom the player has hired or is offered. Rows and riders stand at the same index.</summary>
public class Cyclists
{
    public static Cyclists instance { get; private set; }

    /// <summary>The server's answer can come when the player has gone on to another screen.</summary>
    public event Action<Cyclist>? hired;

    /// <summary>The player's own list of rows.</summary>
    public readonly List<CyclistDb> cyclistDbs;
    public readonly List<Cyclist> cyclists;

    public Cyclists(List<CyclistDb> cyclistDbs)
    {
        this.cyclistDbs = cyclistDbs;
        cyclists = cyclistDbs.ConvertAll(row => new Cyclist(row));
        instance = this;
    }

    public List<Cyclist> GetAll() => [.. cyclists];
    public List<Cyclist> GetCurrentTeam() => cyclists.FindAll(cyclist => cyclist.isTeamMember);
    public List<Cyclist> GetProspects() => cyclists.FindAll(cyclist => cyclist.isProspect);
    public List<Cyclist> GetUnhiredProspects() => cyclists.FindAll(cyclist => cyclist.isUnhiredProspect);

    public List<Cyclist> GetTrainers(bool sort)
    {
        var trainers = cyclists.FindAll(cyclist => cyclist.isTrainer);
        return sort ? [.. trainers.OrderByDescending(trainer => trainer.GetTrainerPower())] : trainers;
    }

    public void SetNewProspects(List<CyclistDb> prospects)
    {
        ClearProspects();
        foreach (var row in prospects) AddCyclist(row, false);
    }

    /// <summary>Closes the offer: the hired riders are plain members from now on, the others leave.</summary>
    public void ClearProspects()
    {
        for (var i = cyclists.Count - 1; i >= 0; i--)
        {
            if (cyclists[i].status == CyclistRecruitState.RecruitedTeamMember) cyclists[i].status = CyclistRecruitState.TeamMember;
            else if (cyclists[i].isUnhiredProspect) RemoveCyclistAtIndex(i);
        }
    }

    /// <summary>True also for a rider who is here already.</summary>
    public bool AddCyclist(CyclistDb cyclistDb)
    {
        AddCyclist(cyclistDb, true);
        return true;
    }

    public bool AddCyclist(CyclistDb cyclistDb, bool checkForDuplicates)
    {
        if (checkForDuplicates && cyclists.Exists(cyclist => cyclist.id == cyclistDb.id)) return false;
        cyclistDbs.Add(cyclistDb);
        cyclists.Add(new(cyclistDb));
        return true;
    }

    /// <summary>False where the team is full.</summary>
    public bool RecruitProspect(int id, CyclistRecruitState status)
    {
        if (GetCurrentTeam().Count >= Player.instance.maxCyclistCount) return false;
        var cyclist = cyclists.First(cyclist => cyclist.id == id);
        cyclist.status = status;
        cyclist.hiredAt = ServerTime.UtcNow;
        hired?.Invoke(cyclist);
        return true;
    }

    public bool RemoveCyclist(int id)
    {
        var index = cyclists.FindLastIndex(cyclist => cyclist.id == id);
        if (index < 0) return false;
        cyclists[index].isDisposed = true;
        RemoveCyclistAtIndex(index);
        return true;
    }

    public void RemoveCyclistAtIndex(int index)
    {
        cyclistDbs.RemoveAt(index);
        cyclists.RemoveAt(index);
    }

    public void SetCyclists(List<CyclistDb> newCyclistsDbs)
    {
        // The server's answer may hold the very list that is emptied here.
        CyclistDb[] rows = [.. newCyclistsDbs];
        cyclistDbs.Clear();
        cyclists.Clear();
        foreach (var row in rows) AddCyclist(row, false);
    }

    /// <summary>
    /// Takes over the rows of a team with somebody new in it. The others stay who they are: screens hold them, and the server may not know
    /// yet what they have just learned. Whoever it doesn't know at all goes.
    /// </summary>
    public void Welcome(List<CyclistDb> newCyclistDbs)
    {
        for (var i = cyclists.Count - 1; i >= 0; i--)
            if (!newCyclistDbs.Exists(row => row.id == cyclists[i].id)) RemoveCyclistAtIndex(i);
        foreach (var row in newCyclistDbs) AddCyclist(row, true);
    }

    public int GetCyclistGoldCost(Cyclist cyclist) =>
        CyclistRules.HirePrice(Defs.game, cyclist, Player.instance.level_gym, Player.instance.level);

    public int GetCyclistGoldCostMinimum(Cyclist cyclist) =>
        CyclistRules.MinimumHirePrice(Defs.game, cyclist, Player.instance.level_gym, Player.instance.level);

    public int GetCyclistSellPrice(int id_cyclist) => CyclistRules.SellPrice(
        Defs.game, cyclists.First(cyclist => cyclist.id == id_cyclist), Player.instance.level_gym, Player.instance.level);

    public static int GetUpgradeLevelCost(int tier) => CyclistRules.LevelCost(Defs.game, Player.instance.level_gym, tier);

    public static int GetUpgradeTierCost(int currentTier) => RiderPrices.TierUpgraders(currentTier + 1);
}
