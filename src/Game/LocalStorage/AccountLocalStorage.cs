/*
 * Keeps, in a file for the account, what a player has already seen, dismissed or picked. Simple
 * values go through Set, which skips an equal value and otherwise writes the whole record at once.
 * Save writes the store that is current, not the one whose setter ran, so a new store has to be
 * assigned to instance before its changes can reach the disk.
 */
namespace Game;

/// <summary>What this machine remembers of a player: what he has seen, closed and chosen.</summary>
[Serializable]
public sealed class AccountLocalStorage : LocalStore<AccountLocalStorage>, IStoreName, IStoredDefaults
{
    /// <summary>
    /// Null until an account with a non-empty id is known; instance then loads nothing and returns
    /// what it already has. Characters that a file name can't hold become underscores: on Windows
    /// the id a:b gives AccountLocalStorage-a_b.
    /// </summary>
    public static string? FILE_NAME => OfAccount(nameof(AccountLocalStorage));

    int _lastSeenChatMessageId;
    HashSet<int> _offersSeenAsPopup = [];
    int _seasonPopupSeen, _seasonSeen, _seasonProgressSeen;
    /// <summary>
    /// Starts a day back, so in a new store 24 hours already seem to have passed since the last
    /// click. The dates that start at the present count from the making of the store instead.
    /// </summary>
    DateTime _campBuildingLastClicked = ServerTime.UtcNow.AddDays(-1);
    bool _lastAppStartLeaderboardPopup, _objectivesUnpacked = true;
    int _gamesWonFromLastAdDisplay;
    HashSet<int> _seenInboxMessageIds = [], _seenInboxRewardIds = [], _seenInboxInvitationIds = [];
    int _selectedRoadmapId, _selectedTechBike, _crewOrder;
    DateTime _simulate5xHintSeen = ServerTime.UtcNow.AddDays(-1);
    int _refreshedViaGems;
    DateTime _joinClubPopupLastSeen = ServerTime.UtcNow, _playerNotInClubFromDate = ServerTime.UtcNow;
    int _legendaryChainPopupIDSeenLast, _cvcRoundIdQualificationPopup = -1;
    /// <summary>
    /// A new store reads (0, -1) as clubLeagueTold, so even league 0 differs from what was told.
    /// </summary>
    int _clubTold, _clubLeagueTold = -1;
    DateTime _lastAdSeenAt = ServerTime.UtcNow;
    /// <summary>
    /// Set compares lists by reference: assigning a new list with the same ids saves, while
    /// assigning the same list after a change in place doesn't.
    /// </summary>
    List<int>? _cvcTeamIds;
    DateTime _crossPromoPopupLastSeen = ServerTime.UtcNow, _crossPromoCampButtonLastSeen = ServerTime.UtcNow;

    public int lastSeenChatMessageId { get => _lastSeenChatMessageId; set => Set(ref _lastSeenChatMessageId, value); }
    /// <summary>
    /// The live set. Adding to it changes memory only, until the caller's Save or the next setter
    /// that writes takes it along.
    /// </summary>
    public HashSet<int> offersSeenAsPopup => _offersSeenAsPopup;
    public int seasonPopupSeen { get => _seasonPopupSeen; set => Set(ref _seasonPopupSeen, value); }
    /// <summary>The season at whose road he looked last, and how far he was then.</summary>
    public int seasonSeen { get => _seasonSeen; set => Set(ref _seasonSeen, value); }
    public int seasonProgressSeen { get => _seasonProgressSeen; set => Set(ref _seasonProgressSeen, value); }
    public DateTime campBuildingLastClicked { get => _campBuildingLastClicked; set => Set(ref _campBuildingLastClicked, value); }
    public bool lastAppStartLeaderboardPopup { get => _lastAppStartLeaderboardPopup; set => Set(ref _lastAppStartLeaderboardPopup, value); }
    public bool objectivesUnpacked { get => _objectivesUnpacked; set => Set(ref _objectivesUnpacked, value); }
    public int gamesWonFromLastAdDisplay { get => _gamesWonFromLastAdDisplay; set => Set(ref _gamesWonFromLastAdDisplay, value); }
    public HashSet<int> seenInboxMessageIds => _seenInboxMessageIds;
    public HashSet<int> seenInboxRewardIds => _seenInboxRewardIds;
    public HashSet<int> seenInboxInvitationIds => _seenInboxInvitationIds;
    public int selectedRoadmapId { get => _selectedRoadmapId; set => Set(ref _selectedRoadmapId, value); }
    public int crewOrder { get => _crewOrder; set => Set(ref _crewOrder, value); }
    public int selectedTechBike { get => _selectedTechBike; set => Set(ref _selectedTechBike, value); }
    public DateTime simulate5xHintSeen { get => _simulate5xHintSeen; set => Set(ref _simulate5xHintSeen, value); }
    public int refreshedViaGems { get => _refreshedViaGems; set => Set(ref _refreshedViaGems, value); }
    public DateTime joinClubPopupLastSeen { get => _joinClubPopupLastSeen; set => Set(ref _joinClubPopupLastSeen, value); }
    public DateTime playerNotInClubFromDate { get => _playerNotInClubFromDate; set => Set(ref _playerNotInClubFromDate, value); }
    public int legendaryChainPopupIDSeenLast
    {
        get => _legendaryChainPopupIDSeenLast;
        set => Set(ref _legendaryChainPopupIDSeenLast, value);
    }
    public int cvcRoundIdQualificationPopup { get => _cvcRoundIdQualificationPopup; set => Set(ref _cvcRoundIdQualificationPopup, value); }
    /// <summary>The club's league, as the player was told.</summary>
    public (int club, int league) clubLeagueTold
    {
        get => (_clubTold, _clubLeagueTold);
        // Both halves are stored before the one Save, so no file is written with a new club beside
        // the old club's league. Unlike Set this doesn't compare, so the same pair told again is
        // written again.
        set
        {
            (_clubTold, _clubLeagueTold) = value;
            Save();
        }
    }
    public DateTime lastAdSeenAt { get => _lastAdSeenAt; set => Set(ref _lastAdSeenAt, value); }
    /// <summary>Null for no team.</summary>
    public List<int>? cvcTeamIds { get => _cvcTeamIds; set => Set(ref _cvcTeamIds, value); }
    public DateTime crossPromoPopupLastSeen { get => _crossPromoPopupLastSeen; set => Set(ref _crossPromoPopupLastSeen, value); }
    public DateTime crossPromoCampButtonLastSeen
    {
        get => _crossPromoCampButtonLastSeen;
        set => Set(ref _crossPromoCampButtonLastSeen, value);
    }

    /// <summary>
    /// Writes the field and not the property, so nothing is saved here. The team then reads as an
    /// empty list, where a newly made store has null.
    /// </summary>
    public void SetStoredDefaults() => _cvcTeamIds = [];
}
