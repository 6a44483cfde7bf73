namespace Game;

/// <summary>Keeps the one account of this installation, and tells who plays.</summary>
public sealed class AccountManager
{
    public const string LOCAL_ACCOUNT_STORAGE = "localAccount", LOCAL_ACCOUNT_STORAGE_DEV = "localAccountDev";

    /// <summary>The spare is the same account once more: without its secret nobody gets back into his game.</summary>
    const string Previous = "-previous", Spare = "-spare";

    static AccountManager? current;
    Account? _localAccount;

    public static AccountManager instance => current ??= new();

    public event Action<Account?>? accountSet;
    /// <summary>After every login.</summary>
    public event Action<Player>? playerSet;

    /// <summary>Players of a server for development have a file of their own.</summary>
    public static string localAccountStorage =>
        ServerApi.instance is not { } api || BackendSettings.instance?.IsPlayersServer(api.authUrl) != false ? LOCAL_ACCOUNT_STORAGE
            : LOCAL_ACCOUNT_STORAGE_DEV;

    /// <summary>Null when there is none on this machine. Setting it writes it.</summary>
    public Account? localAccount
    {
        get
        {
            if (_localAccount == null) Load();
            if (_localAccount is { reserialize: true } old)
            {
                old.reserialize = false;
                Log.Info("Converting stored account to new format");
                PersistentStorage.Save(old, localAccountStorage);
            }
            return _localAccount;
        }
        set
        {
            var previous = _localAccount;
            _localAccount = value;
            // Another account takes its place, or one that couldn't be read: nobody else knows that secret.
            if (value != null && value.id_user != previous?.id_user)
                PersistentStorage.Copy(localAccountStorage, localAccountStorage + Previous);
            PersistentStorage.Save(value, localAccountStorage);
            if (value != null) PersistentStorage.Copy(localAccountStorage, localAccountStorage + Spare);
            Announce(previous);
        }
    }

    public static string? LoadAndGetUserId() => Read()?.id_user;

    public static void LogOutAccount()
    {
        PersistentStorage.DeleteFile(localAccountStorage);
        PersistentStorage.DeleteFile(localAccountStorage + Spare);
        current = null;
    }

    public void InvokePlayerDataSet(Player? player)
    {
        if (player != null) playerSet?.Invoke(player);
    }

    static Account? Read()
    {
        var file = localAccountStorage;
        if (PersistentStorage.Load<Account>(file) is { } account) return account;
        var spare = PersistentStorage.Load<Account>(file + Spare);
        try
        {
            // Many ask, and each would report a damaged file again.
            if (spare != null) PersistentStorage.Copy(file + Spare, file);
            else
            {
                PersistentStorage.Move(file, file + Previous);
                PersistentStorage.DeleteFile(file + Spare);
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // On a full disk it stays as it is.
            Log.Exception(error);
        }
        return spare;
    }

    void Load()
    {
        _localAccount = Read();
        Announce(null);
    }

    void Announce(Account? previous)
    {
        if (previous == _localAccount) return;
        accountSet?.Invoke(_localAccount);
        if (previous != null) previous.playerSet -= InvokePlayerDataSet;
        if (_localAccount == null) return;
        _localAccount.playerSet += InvokePlayerDataSet;
        InvokePlayerDataSet(_localAccount.player);
    }
}
