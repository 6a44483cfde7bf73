namespace GameCoreEngine;

/// <summary>Where the power of a team comes from.</summary>
public class PowerBudget
{
    public PowerBudget(int basic, int skills, int techTree, int trackAndSeasonPass, int clubUpgrades, int trainers, int temporary, int min)
    {
        (this.basic, this.skills, this.techTree, tracksAndSeasonPass) = (basic, skills, techTree, trackAndSeasonPass);
        (this.clubUpgrades, this.trainers, this.temporary, this.min) = (clubUpgrades, trainers, temporary, min);
    }

    public PowerBudget(
        int basic, int skills, int techTree, int trackAndSeasonPass, int clubUpgrades, int trainers, List<TemporaryResource> temporary,
        int min)
        : this(basic, skills, techTree, trackAndSeasonPass, clubUpgrades, trainers, 0, min)
    {
        temporaryResources = GetGroupedResources(temporary);
        UpdateTeamPower();
    }

    public int basic { get; set => Set(out field, value); }
    public int skills { get; set => Set(out field, value); }
    public int techTree { get; set => Set(out field, value); }
    public int tracksAndSeasonPass { get; set => Set(out field, value); }
    public int clubUpgrades { get; set => Set(out field, value); }
    public int trainers { get; set => Set(out field, value); }
    /// <summary>Where the entries are known, their sum.</summary>
    public int temporary
    {
        get => temporaryResources?.Sum(resource => resource.amount) ?? field;
        set => Set(out field, value);
    }

    /// <summary>One for each origin, or none where only the sum is known.</summary>
    public List<TemporaryResource>? temporaryResources { get; }

    /// <summary>The whole.</summary>
    public int team { get; private set; }
    public int permanent => team - temporary;

    /// <summary>What the track asks for at least. No part of the whole.</summary>
    public int min { get; set; }

    void Set(out int part, int value)
    {
        part = value;
        UpdateTeamPower();
    }

    public void UpdateTeamPower()
    {
        team = basic + skills + techTree + tracksAndSeasonPass + clubUpgrades + trainers + temporary;
    }

    /// <summary>One entry for each known origin, which ends with the first of its parts.</summary>
    public static List<TemporaryResource> GetGroupedResources(List<TemporaryResource> resources)
    {
        List<TemporaryResource> groups = [];
        foreach (var resource in resources)
        {
            if (resource.origin == ResourceOrigin.Unknown) continue;
            var group = groups.Find(group => group.origin == resource.origin);
            if (group == null) groups.Add(group = new(resource.type, resource.expiryDate, 0, resource.origin));
            group.amount += resource.amount;
            if (resource.expiryDate < group.expiryDate) group.expiryDate = resource.expiryDate;
        }
        return groups;
    }
}
