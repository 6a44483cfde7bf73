/*
 * Holds the settings and counters of the installation under one fixed file name, so they can be
 * read before anyone is logged in. Simple values save themselves when they change. Lists and
 * dictionaries are changed in place and need a Save, which the methods at the end make for played
 * tracks and flash news.
 */
namespace Game;

/// <summary>What this installation remembers, whoever plays on it.</summary>
[Serializable]
public sealed class AppLocalStorage : LocalStore<AppLocalStorage>, IStoreName, IStoredDefaults
{
    public static string FILE_NAME => nameof(AppLocalStorage);

    int _sessionCounter;
    bool _gdTest;
    Dictionary<int, int> _lastPlayedTrackIds = [];
    bool _soundsOn = true;
    float _soundsVolume = 1;
    bool _musicOn = true;
    float _musicVolume = 0.7f;
    bool _cinematicRaceCameraOn = true, _notificationsOn, _notificationsWereInitialized;
    string _languageCode = "en", _countryByIp = "---";
    int _bridgeColorIndex, _bonusMinigameTier = -1;
    /// <summary>
    /// Starts at DateTime.MinValue, so until the first change it lies before every real date.
    /// </summary>
    DateTime _bonusMinigameTierChange;
    List<DateTime> _activeFlashNews = [];
    List<int> _activeFlashNewsIds = [];
    /// <summary>
    /// This and the next two are plain fields: neither an added entry nor a whole new dictionary
    /// reaches the disk until something calls Save.
    /// </summary>
    public Dictionary<MetaTutorial.Subject, bool> doneMetaTutorialSteps = [];
    public Dictionary<int, DateTime> offerBannerClosedTimeStamps = [];
    public Dictionary<string, DateTime> timeStamps = [];
    int _playtimeNotSent;
    bool _correctConsent, _acceptedToS;

    public int sessionCounter { get => _sessionCounter; set => Set(ref _sessionCounter, value); }
    public bool gdTest { get => _gdTest; set => Set(ref _gdTest, value); }
    public bool soundsOn { get => _soundsOn; set => Set(ref _soundsOn, value); }
    /// <summary>
    /// Not clamped here. Each changed value rewrites the whole file, so a slider that assigns on
    /// every move also writes on every move.
    /// </summary>
    public float soundsVolume { get => _soundsVolume; set => Set(ref _soundsVolume, value); }
    public bool musicOn { get => _musicOn; set => Set(ref _musicOn, value); }
    public float musicVolume { get => _musicVolume; set => Set(ref _musicVolume, value); }
    public bool cinematicRaceCameraOn { get => _cinematicRaceCameraOn; set => Set(ref _cinematicRaceCameraOn, value); }
    public bool notificationsOn { get => _notificationsOn; set => Set(ref _notificationsOn, value); }
    public bool notificationsWereInitialized { get => _notificationsWereInitialized; set => Set(ref _notificationsWereInitialized, value); }
    public string languageCode { get => _languageCode; set => Set(ref _languageCode, value); }
    /// <summary>Three letters, or "---".</summary>
    public string deviceCountry { get => _countryByIp; set => Set(ref _countryByIp, value); }
    public int bridgeColorIndex { get => _bridgeColorIndex; set => Set(ref _bridgeColorIndex, value); }
    public int bonusMinigameTier { get => _bonusMinigameTier; set => Set(ref _bonusMinigameTier, value); }
    public DateTime bonusMinigameTierChange { get => _bonusMinigameTierChange; set => Set(ref _bonusMinigameTierChange, value); }
    public List<DateTime> activeFlashNews => _activeFlashNews;
    public List<int> activeFlashNewsIds => _activeFlashNewsIds;
    /// <summary>Seconds of play that the server hasn't heard of.</summary>
    public int playtimeNotSent { get => _playtimeNotSent; set => Set(ref _playtimeNotSent, value); }
    /// <summary>From old installations, in place of the terms.</summary>
    public bool correctConsent { get => _correctConsent; set => Set(ref _correctConsent, value); }
    public bool acceptedToS { get => _acceptedToS; set => Set(ref _acceptedToS, value); }

    /// <summary>
    /// Replaces the audible start values (on at 1, on at 0.7) with silence. The fields are written
    /// directly, so this saves nothing, and switching sounds on afterwards without setting a volume
    /// leaves them at 0.
    /// </summary>
    public void SetStoredDefaults() => (_soundsOn, _soundsVolume, _musicOn, _musicVolume) = (false, 0, false, 0);

    /// <summary>0 when none was played.</summary>
    public int GetLastPlayedTrackOfRoadmap(int roadmapId) => _lastPlayedTrackIds.GetValueOrDefault(roadmapId);

    public void SetLastPlayedTrackOfRoadmap(int roadmapId, int value)
    {
        // The entry must exist before its value counts as known: 0 for a roadmap without an entry
        // is still written, though GetLastPlayedTrackOfRoadmap returns 0 either way.
        if (_lastPlayedTrackIds.TryGetValue(roadmapId, out var known) && known == value) return;
        _lastPlayedTrackIds[roadmapId] = value;
        Save();
    }

    public void InsertActiveFlashNewsSeen(int id, DateTime seenTime)
    {
        // The two lists drop duplicates separately, so their positions needn't match: id 7 and
        // then id 8 with the same time give the ids [7, 8] but a single time. Save runs even when
        // both were known.
        if (!_activeFlashNewsIds.Contains(id)) _activeFlashNewsIds.Add(id);
        if (!_activeFlashNews.Contains(seenTime)) _activeFlashNews.Add(seenTime);
        Save();
    }
}
