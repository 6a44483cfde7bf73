/*
 * Turns a user's id, secret and two games ids into named texts for storage and back. ToEntries
 * writes what FromEntries reads, so both depend on the same key names, and saves already on disk
 * do too. An account found under the old user key sets reserialize, on which AccountManager saves
 * it again. The session's player is held here but never stored.
 */
using System.Runtime.Serialization;

namespace Game;

/// <summary>Who plays on this machine, and the secret that logs him in. There is no other copy of it.</summary>
[Serializable]
public sealed class Account : IStoredEntries
{
    const string User = "id_user", OldUser = "id_user_new", Secret = "secret", Google = "googlePlayGamesUserId",
        Apple = "appleGameCenterUserId";

    Player? _player;

    public string id_user = "", secret = "";
    public string? googlePlayGamesUserId = "", appleGameCenterUserId = "";
    /// <summary>The account was read in the old form, and should be written again.</summary>
    public bool reserialize;

    public event Action<Player?>? playerSet;

    Account() { }

    public Account(RegisterLoginResponse response, string googlePlayGamesUserId, string appleGameCenterUserId)
    {
        (id_user, secret) = (response.user_id, response.device_secret);
        (this.googlePlayGamesUserId, this.appleGameCenterUserId) = (googlePlayGamesUserId, appleGameCenterUserId);
    }

    /// <summary>The player of the session that runs.</summary>
    public Player? player
    {
        get => _player;
        set
        {
            if (_player == value) return;
            // Stored before the event, so a handler that reads player gets the new one. Null is
            // announced too.
            _player = value;
            playerSet?.Invoke(value);
        }
    }

    public IEnumerable<(string name, string? text)> ToEntries()
    {
        yield return (User, id_user);
        yield return (Secret, secret);
        foreach (var (name, text) in new[] { (Google, googlePlayGamesUserId), (Apple, appleGameCenterUserId) })
        {
            // A null Google id also leaves out the Apple one; both are then read back as empty.
            if (text == null)
            {
                Log.Info("Social logins not saved and are nulls");
                yield break;
            }
            yield return (name, text);
        }
    }

    public void FromEntries(IReadOnlyDictionary<string, string?> entries)
    {
        secret = Needed(Secret);
        // Only a missing id_user leads to id_user_new. One that is present but empty throws, as an
        // empty secret does.
        reserialize = !entries.ContainsKey(User);
        id_user = Needed(reserialize ? OldUser : User);
        googlePlayGamesUserId = entries.GetValueOrDefault(Google) ?? "";
        appleGameCenterUserId = entries.GetValueOrDefault(Apple) ?? "";

        string Needed(string name) => entries.GetValueOrDefault(name) is { Length: > 0 } text ? text
            : throw new SerializationException($"The account lacks its {name}");
    }
}
