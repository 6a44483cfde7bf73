using Game;
using Modules;

namespace Tests;

[Collection("engine")]
public class AccountTests
{
    /// <summary>Nobody else knows the secret that leads to the player's game.</summary>
    [Fact]
    public void ADamagedFileDoesNotLockThePlayerOut()
    {
        var folder = Scratch.NewFolder();
        PersistentStorageSettings.appFolder = () => folder;
        AccountManager.instance.localAccount = new Account(new(null) { user_id = "u1", device_secret = "s" }, "", "");
        File.WriteAllText(Path.Combine(folder, "StoredData", "localAccount.dat"), "nonsense");
        Assert.Equal("u1", AccountManager.LoadAndGetUserId());
        AccountManager.LogOutAccount();
        Assert.Null(AccountManager.LoadAndGetUserId());
    }
}
