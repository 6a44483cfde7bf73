/*
 * Remembers one account's list of team ids; assigning another list saves it, while changing it in
 * place needs a Save.
 */
namespace Game;

[Serializable]
public sealed class PvpLocalStorage : LocalStore<PvpLocalStorage>, IStoreName, IStoredDefaults
{
    public static string? FILE_NAME => OfAccount(nameof(PvpLocalStorage));

    List<int>? _pvpTeamIds;

    /// <summary>Null for no team.</summary>
    public List<int>? pvpTeamIds { get => _pvpTeamIds; set => Set(ref _pvpTeamIds, value); }

    public void SetStoredDefaults() => _pvpTeamIds = [];
}
