namespace Game;

/// <summary>
/// Knows which medals the player has been told of. The server alone gives them, so it is asked whenever one may just have been won;
/// those won while the game was closed are there at its start.
/// </summary>
public sealed class MedalsManager : IDisposable
{
    public const string MEDALS_FILENAME = "medals";
    static readonly HashSet<MedalType> medalsObtainableOffline =
        [MedalType.MonthlyPvP, MedalType.WeeklyPvP, MedalType.DailyPvP, MedalType.EventTopPlayer];

    public static MedalsManager? instance { get; private set; }

    /// <summary>To be told at home, and saved then: news may keep the player from it this time.</summary>
    public List<MedalDb> acquiredWhenOffline { get; private set; } = [];
    bool disposed;

    public MedalsManager()
    {
        instance = this;
        Init();
    }

    void Init()
    {
        SeasonPassEntry.branchFinished += OnSeasonPassBranchFinished;
        TrackButtonSimple.globalFirstRewardClaimed += OnTrackFirstRewardClaimed;
        ProcessMedalsAtLaunch().Forget("the medals");
    }

    public void Dispose()
    {
        disposed = true;
        SeasonPassEntry.branchFinished -= OnSeasonPassBranchFinished;
        TrackButtonSimple.globalFirstRewardClaimed -= OnTrackFirstRewardClaimed;
    }

    async Task ProcessMedalsAtLaunch()
    {
        await GameCoreManager.gameReady;
        if (disposed) return;
        var known = PersistentStorage.Load<List<MedalDb>>(MEDALS_FILENAME) ?? [];
        var medals = Player.instance.medals ?? [];
        acquiredWhenOffline = [.. medals.Where(static medal => medalsObtainableOffline.Contains(medal.medalType) && medal.isActive)
            .Except(known, MedalComparer.byId)];
        PersistentStorage.Save(medals.Except(acquiredWhenOffline).ToList(), MEDALS_FILENAME);
    }

    public async Task CheckForNewMedal()
    {
        var medals = await ConnectionLost.Try(ServerApi.instance!.GetUserMedals);
        if (disposed || medals == null) return;
        // Of two checks at once only the first may find it new.
        List<MedalDb> won = [.. medals.Except(Player.instance.medals ?? [], MedalComparer.byId)];
        Player.instance.medals = medals;
        SaveMedals();
        foreach (var medal in won) await MedalPopup.Show(medal.medalType);
    }

    public void SaveMedals() => PersistentStorage.Save(Player.instance.medals, MEDALS_FILENAME);

    void OnSeasonPassBranchFinished(SeasonPassType branch)
    {
        if (branch == SeasonPassType.FREE) CheckForNewMedal().Forget("a new medal");
    }

    void OnTrackFirstRewardClaimed(Track track)
    {
        if (track is SprintTrack sprint && (sprint.is_subfinal || track.roadmap?.finalTrack?.id_track == track.id_track))
            CheckForNewMedal().Forget("a new medal");
    }

    /// <summary>What stands behind another player's name.</summary>
    public static string ActiveMedalGlyphs(UserDb user, string prefix, string divider) =>
        ActiveMedalGlyphs(user.medals ?? [], prefix, divider);
    public static string ActiveMedalGlyphs(List<MedalDb> medals, string prefix, string divider) =>
        MedalGlyphs(medals.FindAll(static medal => medal.isActive), prefix, divider);
    public static string MedalGlyphs(List<MedalDb> medals, string prefix, string divider) =>
        prefix + string.Join(divider, medals.Select(static medal => MedalGlyph(medal.medalType)));

    /// <summary>The jerseys' and trophies' pictures are called like their types.</summary>
    public static string MedalGlyph(MedalType type) => type switch
    {
        MedalType.Undefined => "",
        MedalType.MonthlyPvP => TmpIcons.pvpMedalGold,
        MedalType.WeeklyPvP => TmpIcons.pvpMedalBronze,
        MedalType.DailyPvP => TmpIcons.pvpMedalSilver,
        MedalType.EventFinished => TmpIcons.eventMedalSilver,
        MedalType.EventTopPlayer => TmpIcons.eventMedalGold,
        MedalType.SeasonPassFinished => TmpIcons.seasonPassMedalGold,
        _ when Enum.GetName(type) is { } name => $"<sprite name={char.ToLowerInvariant(name[0])}{name[1..]}>",
        _ => throw new NotSupportedException("Medal type not supported"),
    };

    /// <summary>For what it is given.</summary>
    public static string TypeToDescription(MedalType type) => type switch
    {
        MedalType.MonthlyPvP => Keys.Medal_mothly_pvp_description,
        MedalType.WeeklyPvP => Keys.Medal_weekly_pvp_description,
        MedalType.DailyPvP => Keys.Medal_daily_pvp_description,
        MedalType.EventFinished => Keys.Medal_event_finished_description,
        MedalType.EventTopPlayer => Keys.Medal_event_top_player_description,
        MedalType.SeasonPassFinished => Keys.Medal_season_pass_finished_description,
        >= MedalType.JerseyYellow when Enum.IsDefined(type) => Keys.Medal_jersey_description,
        _ => throw new NotSupportedException("Medal type not supported!"),
    };

    /// <summary>What a track awards is called like its medal.</summary>
    public static MedalType SubtrophyToMedalType(TrackSubTrophyType trophy)
    {
        if (trophy != TrackSubTrophyType.None && Enum.TryParse<MedalType>(Enum.GetName(trophy), out var type)) return type;
        Log.Error($"SubTrophy {trophy} can not be parsed to any MedalType");
        return MedalType.Undefined;
    }

    /// <summary>Medals that no track awards are left out.</summary>
    public static List<TrackSubTrophyType> GetJerseySubTrophies(List<MedalDb> medals) =>
        [.. medals.Select(static medal => Enum.TryParse<TrackSubTrophyType>($"{medal.medalType}", out var trophy) ? trophy : default)
            .Where(static trophy => trophy != TrackSubTrophyType.None)];

    /// <summary>Whether it is a jersey. The others are cups.</summary>
    public static bool IsSubTrophyJersey(TrackSubTrophyType type) => (int)type is >= 1 and <= 4 or >= 13 and <= 24;

    /// <summary>Whether it is a jersey. The others are medals.</summary>
    public static bool IsJerseyMedalType(MedalType type) =>
        (int)type is >= 10 and <= 13 or >= 40 and <= 43 or >= 50 and <= 53 or >= 60 and <= 63;
}

/// <summary>A medal is the same by its id alone.</summary>
public sealed class MedalComparer : IEqualityComparer<MedalDb>
{
    public static MedalComparer byId { get; } = new();

    public bool Equals(MedalDb? one, MedalDb? other) => one?.id == other?.id;
    public int GetHashCode(MedalDb medal) => medal.id;
}
