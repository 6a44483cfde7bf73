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
        // Nothing can be written in its place, as on a full disk.
        var damaged = Path.Combine(folder, "StoredData", "localAccount.dat");
        File.Delete(damaged);
        Directory.CreateDirectory(damaged);
        Assert.Equal("u1", AccountManager.LoadAndGetUserId());
        Directory.Delete(damaged);
        // One file at a time: the other one mends it.
        foreach (var file in new[] { "localAccount.dat", "localAccount-spare.dat" })
        {
            File.WriteAllText(Path.Combine(folder, "StoredData", file), "nonsense");
            Assert.Equal("u1", AccountManager.LoadAndGetUserId());
        }
        AccountManager.LogOutAccount();
        Assert.Null(AccountManager.LoadAndGetUserId());
    }
}
