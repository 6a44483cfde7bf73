/*
 * Tests that a damaged save is replaced from its copy without loss for the player. A helper plays
 * a short game, which leaves a database file and a copy beside it; another writes a spoiled
 * version over the file and leaves the copy alone. A new client is then opened on the same path,
 * and logging in with the old secret must bring back the gold that was earned. Other cases have no
 * usable copy, an empty first file or read-only files, and one spoils the file at many places in
 * turn.
 */
using System.Text;

namespace Backend.Tests;

/// <summary>Whatever happens to the saved game, its player goes on with what he had, and is told.</summary>
public class DamageTests
{
    /// <summary>
    /// The size of an SQLite page, used to cut the file at or within a page.
    /// </summary>
    const int Page = 4096;
    static CancellationToken cancel => TestContext.Current.CancellationToken;

    /// <summary>
    /// Each entry gets the bytes of a good save, which it may change in place, and returns what to
    /// write; null means that the file is deleted. Some results are still valid JSON: a 9 over the
    /// first digit turns 1234 gold into 9234, which only the upper bound on the gold or a check of
    /// the sums can reveal.
    /// </summary>
    static readonly Dictionary<string, Func<byte[], byte[]?>> damages = new()
    {
        ["missing"] = bytes => null,
        ["empty"] = bytes => [],
        ["another file"] = bytes => [.. "not a saved game"u8],
        ["its first page only"] = bytes => bytes[..Page],
        ["cut within the last page"] = bytes => bytes[..^(Page - 50)],
        ["cut in the middle"] = bytes => bytes[..(bytes.Length / 2)],
        ["zeros in the middle"] = bytes => Overwrite(bytes, "\"gold\":", new byte[512]),
        ["no JSON"] = bytes => Overwrite(bytes, "\"gold\":", [0]),
        ["a date"] = bytes => Overwrite(bytes, "\"createdAt\":\"2", [.. "\"createdAt\":\"x"u8]),
        ["an enumeration"] = bytes => Overwrite(bytes, "\"status\":\"TeamMember", [.. "\"status\":\"TeamMembxr"u8]),
        ["the name of a member"] = bytes => Overwrite(bytes, "\"gold\":", [.. "\"golf\":"u8]),
        ["a digit"] = bytes => Overwrite(bytes, "\"gold\":", [.. "\"gold\":9"u8]),
        ["the name of the table"] = bytes => Overwrite(bytes, "documents", [.. "dokuments"u8]),
        ["a column that only a login needs"] = bytes => Overwrite(bytes, "user text not null, made", [.. "Jser"u8]),
        ["the name of the sums"] = bytes => Overwrite(bytes, "sum integer, primary", [.. "sun"u8]),
        ["the format"] = bytes => Overwrite(bytes, "SQLite format 3", [.. "SQLite format 3\0\x10\0\x09\x09"u8]),
    };

    public static TheoryData<string> names => [.. damages.Keys];

    [Theory, MemberData(nameof(names))]
    public async Task ThePlayerGoesOnFromTheCopy(string damage)
    {
        using var folder = new TemporaryFolder();
        var file = folder.File("backend.db");
        var secret = await Play(file);
        // Only the main file is spoiled. The copy stays good and is what the next start has to
        // fall back on.
        await Damage(file, damages[damage]);

        // The first start ends before a player comes home.
        using (var silent = new Client(file)) await silent.api.GetGameStatus("1", "1", null);
        using var again = new Client(file);
        // At least the 1234 that were paid in must be there. The upper bound leaves room for other
        // gold, but not for a changed first digit.
        Assert.InRange((await again.LogIn(secret)).gold, 1234, 2000);
        // One problem may be noted, but no second one.
        Assert.Empty(again.problems.Skip(1));
        // Exactly one letter, although the server was started twice since the damage.
        Assert.Single((await again.api.GetInboxDefs())!, letter => letter.message.Contains("copy"));
    }

    [Fact]
    public async Task WithoutACopyANewGameBeginsAndTheOldFilesAreKept()
    {
        using var folder = new TemporaryFolder();
        var file = folder.File("backend.db");
        // Neither file is a database, so there is nothing to go back to.
        await File.WriteAllTextAsync(file, "the game", cancel);
        await File.WriteAllTextAsync(Store.CopyOf(file), "its copy", cancel);
        using var client = new Client(file);
        await client.Register();
        Assert.Contains("could not be read", Assert.Single(client.problems));
        Assert.Contains((await client.api.GetInboxDefs())!, letter => letter.message.Contains("damaged"));
        // The unreadable files must live on under names with "damaged" in them and with their old
        // content. The order is by content, as the names don't matter.
        var kept = folder.files.Where(name => name.Contains("damaged")).Select(name => File.ReadAllText(folder.File(name)));
        Assert.Equal(["its copy", "the game"], kept.Order());
    }

    /// <summary>The first server was killed before it had made its tables.</summary>
    [Fact]
    public async Task AFirstStartThatWasCutOffIsNoDamage()
    {
        using var folder = new TemporaryFolder();
        // The file is empty as in one of the damages above, but here no copy lies beside it, so it
        // counts as a fresh start and no problem may be noted.
        await File.WriteAllBytesAsync(folder.File("backend.db"), [], cancel);
        using var client = new Client(folder.File("backend.db"));
        await client.Register();
        Assert.Empty(client.problems);
    }

    /// <summary>So it comes from many a backup. Its copy is of no use then, either.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public async Task AFileThatCanOnlyBeReadIsPlayedOn(bool isMissing)
    {
        using var folder = new TemporaryFolder();
        var file = folder.File("backend.db");
        var secret = await Play(file);
        // Without the main file only the copy is left, and it becomes read-only in the next step.
        if (isMissing) File.Delete(file);
        foreach (var name in folder.files.ToList()) File.SetAttributes(folder.File(name), FileAttributes.ReadOnly);
        using var again = new Client(file);
        Assert.InRange((await again.LogIn(secret)).gold, 1234, 2000);
        // The game can only be saved again if the file in use has lost the mark.
        Assert.False(new FileInfo(file).IsReadOnly);
    }

    /// <summary>Any byte of the file may be the bad one.</summary>
    [Fact]
    public async Task NoByteOfTheFileCanLockThePlayerOut()
    {
        using var folder = new TemporaryFolder();
        var file = folder.File("backend.db");
        var secret = await Play(file);
        // Both are kept in memory, because each round starts again from the same good pair.
        var (good, copy) = (await File.ReadAllBytesAsync(file, cancel), await File.ReadAllBytesAsync(Store.CopyOf(file), cancel));
        // A fixed seed, so that a failure comes back at the same place in the next run.
        var random = new Random(3);
        List<string> lost = [];
        for (var i = 0; i < 40; i++)
        {
            // A round may leave further files behind, which would help or disturb the next one.
            foreach (var name in folder.files.ToList()) File.Delete(folder.File(name));
            // The first 20 rounds aim at the start of the file, where SQLite keeps its header, the
            // rest anywhere.
            var place = i < 20 ? i : random.Next(good.Length);
            var bytes = good.ToArray();
            // Every third round cuts off between 1 and 4096 bytes from the end and ignores the
            // place. The others flip a single bit, so the byte surely changes.
            if (i % 3 == 0) bytes = bytes[..random.Next(good.Length - Page, good.Length)];
            else bytes[place] ^= (byte)(1 << random.Next(8));
            await File.WriteAllBytesAsync(file, bytes, cancel);
            await File.WriteAllBytesAsync(Store.CopyOf(file), copy, cancel);
            // Failures are collected instead of ending the test, so one run shows all the bad
            // places.
            try
            {
                using var client = new Client(file);
                var gold = (await client.LogIn(secret)).gold;
                if (gold is < 1234 or > 2000) lost.Add($"{place}: {gold} gold");
            }
            catch (Exception error)
            {
                lost.Add($"{place} of {bytes.Length}: {error.Message}");
            }
        }
        // Compared with an empty text so that the message shows the whole list.
        Assert.Equal("", string.Join("\n", lost));
    }

    /// <summary>
    /// Leaves a save with at least 1234 gold and returns the secret needed to log in again.
    /// Disposing the client closes the game, after which callers find the file and its copy.
    /// </summary>
    static async Task<string> Play(string file)
    {
        using var client = new Client(file);
        await client.Register();
        Assert.True(await client.api.MakeTransactionAuthorized(new Transaction(gold: 1234), "reward"));
        return client.secret;
    }

    static async Task Damage(string file, Func<byte[], byte[]?> damage)
    {
        // Holds the same, without room for older forms.
        var bytes = damage(await File.ReadAllBytesAsync(Store.CopyOf(file), cancel));
        // Null stands for a missing file, unlike an empty array, which leaves a file of length 0.
        if (bytes == null) File.Delete(file);
        else await File.WriteAllBytesAsync(file, bytes, cancel);
    }

    /// <summary>
    /// Writes over the first occurrence without moving what follows, so the length stays the same.
    /// The new bytes may be longer than the text searched for and then cover what stands behind it.
    /// </summary>
    static byte[] Overwrite(byte[] bytes, string place, byte[] with)
    {
        var at = bytes.AsSpan().IndexOf(Encoding.UTF8.GetBytes(place));
        // If the text weren't found, nothing would be damaged and the test would pass for no
        // reason.
        Assert.True(at >= 0, place);
        with.CopyTo(bytes, at);
        return bytes;
    }
}
