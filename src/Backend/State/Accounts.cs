using System.Security.Cryptography;
using System.Text;
using Microsoft.Data.Sqlite;

namespace Backend;

/// <summary>
/// The accounts: which secret, token or name belongs to which player. Secrets, tokens and passwords are kept only as hashes.
/// </summary>
sealed class Accounts(SqliteConnection file)
{
    const int Rounds = 210_000, TokensOfEach = 10;
    bool isChanged;
    /// <summary>Where each player signed in last. After a restart of the server whoever asks is right.</summary>
    readonly Dictionary<string, string> devices = [];

    /// <summary>Begins the ids of one of the two kinds of games accounts.</summary>
    public const string Apple = "apple:";

    public string? FindByToken(string? token) => token == null ? null : Find("select user from tokens where hash = $1", Hash(token));
    public string? FindBySecret(string secret) => Find("select user from devices where secret = $1", Hash(secret));
    public string? FindByGamesAccount(string id) => Find("select user from accounts where games_account = $1", id);
    public string? FindByEmail(string email) => Find("select user from accounts where email = $1", email);
    public string? FindByName(string name) => Find("select user from accounts where name = $1", name);

    /// <summary>Whether a games account has been here, also one whose player was deleted since.</summary>
    public bool KnowsGamesAccount(string id) => Find("select id from games_proofs where id = $1", id) != null;

    /// <summary>The player who logged in last; null before the first one.</summary>
    public string? FindLastPlayer() => Find("select user from tokens where user in (select user from accounts) order by made desc limit 1");

    public LinkedAccounts LinkedAccounts(string user)
    {
        var games = Find("select games_account from accounts where user = $1", user);
        if (games == null) return GameCoreEngine.LinkedAccounts.None;
        return games.StartsWith(Apple, StringComparison.Ordinal)
            ? GameCoreEngine.LinkedAccounts.Apple
            : GameCoreEngine.LinkedAccounts.Google;
    }

    public void Create(string user) => Change("insert into accounts (user) values ($1)", user);

    public string NewSecret(string user)
    {
        var secret = RandomText();
        BindSecret(secret, user);
        return secret;
    }

    /// <summary>The device belongs to this player from now on.</summary>
    public void BindSecret(string secret, string user) =>
        Change("insert into devices values ($1, $2) on conflict do update set user = excluded.user", Hash(secret), user);

    /// <summary>The last ones of a player stay valid: a request may still be on its way with one of them.</summary>
    public string NewToken(string user, string deviceSecret, DateTime now)
    {
        var token = RandomText() + (devices[user] = MarkOf(deviceSecret));
        // The machine's clock may have been set back, and the newest one must not count as the oldest.
        Execute("insert into tokens values ($1, $2, max($3, (select ifnull(max(made), 0) + 1 from tokens)))", Hash(token), user, now.Ticks);
        Execute("delete from tokens where user = $1 and hash not in (select hash from tokens where user = $1 order by made desc limit $2)",
            user, TokensOfEach);
        return token;
    }

    /// <summary>Whether the player has signed in on another device since he got this token.</summary>
    public bool IsElsewhere(string user, string token) => devices.TryGetValue(user, out var device)
        && !token.EndsWith(device, StringComparison.Ordinal);

    /// <summary>Ends each token, and tells nothing of the secret.</summary>
    static string MarkOf(string deviceSecret) => Convert.ToHexStringLower(Hash(deviceSecret).AsSpan(0, 8));

    public void SetName(string user, string name) => Change("update accounts set name = $2 where user = $1", user, name);
    public void SetEmail(string user, string email) => Change("update accounts set email = $2 where user = $1", user, email);
    /// <summary>The id of a games account is no secret: whoever logs in with it later must bring the same proof.</summary>
    public void SetGamesAccount(string user, string id, string proof)
    {
        Change("update accounts set games_account = $2 where user = $1", user, id);
        Change("insert into games_proofs values ($1, $2) on conflict do update set proof = excluded.proof", id, Hash(proof));
    }

    public bool IsProof(string gamesAccount, string proof) =>
        Find("select id from games_proofs where id = $1 and proof = $2", gamesAccount, Hash(proof)) != null;

    public void SetPassword(string user, string password)
    {
        var salt = RandomNumberGenerator.GetBytes(16);
        Change("update accounts set password = $2 where user = $1", user,
            $"{Rounds}:{Convert.ToBase64String(salt)}:{Convert.ToBase64String(Slow(password, salt, Rounds))}");
    }

    /// <summary>The player with this name and password. Takes as long for a name that nobody has.</summary>
    public string? FindByPassword(string name, string password)
    {
        var user = FindByName(name);
        var parts = (user == null ? null : Find("select password from accounts where user = $1", user))?.Split(':')
            ?? [$"{Rounds}", "", ""];
        var given = Slow(password, Convert.FromBase64String(parts[1]), int.Parse(parts[0]));
        return CryptographicOperations.FixedTimeEquals(given, Convert.FromBase64String(parts[2])) ? user : null;
    }

    /// <summary>
    /// Deletes an account. Its tokens open nothing any more, except this request: whoever gets no answer to it asks once more.
    /// </summary>
    public void Delete(string user)
    {
        Change("delete from accounts where user = $1", user);
        Change("delete from devices where user = $1", user);
    }

    static string RandomText() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(32));

    /// <summary>Enough for what is random anyway.</summary>
    static byte[] Hash(string secret) => SHA256.HashData(Encoding.UTF8.GetBytes(secret));

    static byte[] Slow(string password, byte[] salt, int rounds) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, rounds, HashAlgorithmName.SHA512, 32);

    /// <summary>Whether somebody would be found otherwise than before. Tokens don't count: a lost one is only a login.</summary>
    public bool TakeChanges()
    {
        var were = isChanged;
        isChanged = false;
        return were;
    }

    string? Find(string query, params object[] values)
    {
        using var command = Command(query, values);
        return command.ExecuteScalar() as string;
    }

    void Change(string statement, params object[] values)
    {
        isChanged = true;
        Execute(statement, values);
    }

    void Execute(string statement, params object[] values)
    {
        using var command = Command(statement, values);
        command.ExecuteNonQuery();
    }

    SqliteCommand Command(string text, object[] values)
    {
        var command = file.CreateCommand();
        command.CommandText = text;
        for (var i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"${i + 1}", values[i]);
        return command;
    }
}
