namespace Game;

/// <summary>The team for one track, kept with it. Places that the roadmap's level doesn't open yet can be bought.</summary>
public partial class PreplayTeam : Team
{
    const int FirstTrackThatInherits = 5, UnlockedTextSize = 60;

    Track track;
    bool isUnlocking;

    /// <summary>A team with less may not start.</summary>
    public int minPower { get; private set; }
    public int optimalPower => track.power;
    public bool hasOptimalPower => teamPower >= track.power;

    /// <summary>Nobody else at its head would make the team stronger.</summary>
    public bool hasBestLeader => !Cyclists.instance.GetCurrentTeam().Exists(rider => PowerLedBy(rider) > teamPower);

    int PowerLedBy(Cyclist rider)
    {
        var riders = GetTeam(removeEmptyPositions: false);
        if (riders.IndexOf(rider) is > 0 and var place) riders[place] = riders[0];
        riders[0] = rider;
        return RaceStarter.GetPowerBudget(track, riders, GameMode.Standard, false).team;
    }

    static int roadmapLevel => Player.instance.level_roadmap;

    public void Init(Track track)
    {
        this.track = track;
        var (riders, levels) = (GetTrackCyclists(track), track.GetSlotRequiredLevels());
        for (var i = 0; i < slots.Count; i++)
        {
            var slot = slots[i];
            slot.active = i < levels.Count && levels[i] != 0;
            if (!slot.active) continue;
            if (!IsOpen(levels[i])) slot.InitLocked(i, false);
            else if (riders.ElementAtOrDefault(i) is { } rider) PlaceRider(slot, i, rider);
            else slot.Init(i);
        }
        ShowPrices();
        SetFilled();
    }

    /// <summary>The team that rode here last; on a new track further on that of the track before.</summary>
    public static List<Cyclist?> GetTrackCyclists(Track track)
    {
        var own = track.GetTrackCyclists();
        return own.Count == 0 && track != track.roadmap?.startingTrack && track.id_track >= FirstTrackThatInherits
            && track.parent is { } before
            ? before.GetTrackCyclists()
            : own;
    }

    public bool canPaySlot => Player.instance.gold >= (FindUpgrade(roadmapLevel + 1)?.costGold ?? int.MaxValue);

    public override void UpdatePower()
    {
        var before = (teamPower, minPower);
        var budget = RaceStarter.GetPowerBudget(track, GetTeam(removeEmptyPositions: false), GameMode.Standard, false);
        (teamPower, minPower) = (budget.team, budget.min);
        if (HasLockedSlot)
        {
            var calls = !HasFreeSlot && !hasOptimalPower && canPaySlot;
            foreach (var slot in slots)
                if (slot.state == TeamSlot.State.Locked) slot.SetUnlockHintActive(calls);
        }
        if (before != (teamPower, minPower)) InvokePowerUpdated();
    }

    protected override void Keep(List<Cyclist?> riders) => TrackHelper.SaveTeam(track, riders).Forget();

    public override void HandleTeamSlotClick(TeamSlot slot)
    {
        if (slot.isUnlocked) base.HandleTeamSlotClick(slot);
        else UnlockSlot().Forget();
    }

    /// <summary>Shows where a skill pays off.</summary>
    public void HighlightSlotsWithSkillAdvantage(Skill skill)
    {
        if (skill.type == SkillType.POWER_TRAIN) mainSlot.HighlightSlot();
        if (skill.type != SkillType.DOMESTIQUE) return;
        foreach (var slot in slots.Skip(1)) slot.HighlightSlot();
    }

    public void CancelHighlightForAllSlots()
    {
        foreach (var slot in slots) slot.CancelSlotHighlight();
    }

    /// <summary>Whoever has won the whole road needs no higher level for a place.</summary>
    bool IsOpen(int level) => roadmapLevel >= level || track.roadmap?.finalTrack is { isCompleted: true };

    static UpgradeDef? FindUpgrade(int level) => UpgradeDefs.roadmap.Find(upgrade => upgrade.level == level);
}
