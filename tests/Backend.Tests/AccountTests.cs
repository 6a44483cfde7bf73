/*
 * Tests how players register, sign in, move between devices and lose access, through real API
 * calls to a backend in the same process. Each test makes its own Client, whose Connect stands for
 * picking up another device: it gives a new API object without authorization, while the backend
 * keeps its players. Refusals come in two ways, and the tests tell them apart: some calls throw
 * GraphQLException, others answer with an error or without success.
 */
using System.Text;
using Localization;

namespace Backend.Tests;

public class AccountTests
{
    [Fact]
    public async Task ANameAndPasswordBringThePlayerToAnotherDevice()
    {
        using var folder = new TemporaryFolder();
        var file = folder.File("backend.db");
        string secret;
        using (var client = new Client(file))
        {
            var user = await client.Register();
            Assert.True((await client.api.UpdateUserNamePasswordAuthorized(user.id, "Ann", "secret words")).success);
            Assert.Equal("ann@example.org", (await client.api.UpdateUserEmail(user.id, "ann@example.org"))!.email);

            // From here on client.user and client.secret belong to a second player on a second
            // device; the first is known only by the local user.
            client.Connect();
            await client.Register();
            Assert.NotEqual(user.id, client.user.id);
            // Differs from the stored address only in its capital letter, and still counts as
            // taken. So does the name ANN two lines on.
            var taken = await Assert.ThrowsAsync<GraphQLException>(() => client.api.UpdateUserEmail(client.user.id, "Ann@example.org"));
            Assert.Contains("EMAIL_IN_USE", taken.rawJson);
            await Assert.ThrowsAsync<GraphQLException>(() => client.api.ChangeUserName("ANN"));
            // The address is free, but the id is the first player's, while the second one is
            // signed in.
            await Assert.ThrowsAsync<GraphQLException>(() => client.api.UpdateUserEmail(user.id, "other@example.org"));
            Assert.NotEmpty((await client.api.SetUserForSecretAuthorized(client.secret, "Ann", "wrong"))!.error!);
            // Twice: the first answer may get lost.
            for (var i = 0; i < 2; i++)
                Assert.Equal(user.id, (await client.api.SetUserForSecretAuthorized(client.secret, "Ann", "secret words")).user_id);
            // The secret is still the second device's, yet it now leads to the first player.
            Assert.Equal("Ann", (await client.LogIn()).name);

            Assert.True((await client.api.DeletePlayerAuthorized())!.success);
            Assert.Null(await client.api.LoginDevice(client.secret));
            // Kept for the search in the file, which comes after the client is gone.
            secret = client.secret;
            Assert.DoesNotContain(client.problems, line => line.Contains("secret words") || line.Contains(secret));
        }
        // Read once the backend is disposed. Latin1 turns every byte into one character, so plain
        // text is found anywhere in the binary file.
        var stored = Encoding.Latin1.GetString(await File.ReadAllBytesAsync(file, TestContext.Current.CancellationToken));
        Assert.DoesNotContain("secret words", stored);
        Assert.DoesNotContain(secret, stored);
    }

    /// <summary>The machine's clock was some hours ahead for an evening, and is right again.</summary>
    [Fact]
    public async Task AClockThatWasSetBackSignsNobodyOut()
    {
        using var client = new Client(clock: TimeSpan.FromHours(5));
        var user = await client.Register();
        // All of these logins take place while the backend's clock is five hours ahead; the one
        // after the reset must still find the same player.
        for (var start = 0; start < 12; start++) await client.LogIn();
        client.server.clockOffset = default;
        Assert.Equal(user.id, (await client.LogIn()).id);
    }

    [Fact]
    public async Task AGamesAccountNeedsItsProof()
    {
        using var client = new Client();
        var first = await client.api.RegisterOrLoginDevice("Test", "code", "ann");
        // The same code and id lead to the same player, though the first argument differs. A wrong
        // code for that id is refused.
        Assert.Equal(first.user_id, (await client.api.RegisterOrLoginDevice("Another", "code", "ann")).user_id);
        await Assert.ThrowsAsync<GraphQLException>(() => client.api.RegisterOrLoginDevice("Thief", "guess", "ann"));
        // A third player without a games account: he can't link ann, who belongs to the first, but
        // bob is free.
        client.api.SetAuthorization((await client.api.RegisterOrLoginDevice("Third", null, null)).access_token);
        Assert.False((await client.api.LinkGooglePlayGamesToUser("code", "ann")).success);
        Assert.True((await client.api.LinkGooglePlayGamesToUser("other code", "bob")).success);
    }

    /// <summary>Each sends its whole merge board, and would take from him what the other has won.</summary>
    [Fact]
    public async Task APlayerIsSignedInOnOneDeviceOnly()
    {
        using var client = new Client();
        var user = await client.Register();
        await client.api.UpdateUserNamePasswordAuthorized(user.id, "Ann", "secret words");
        // The old API object keeps the first device's authorization, because Connect replaces
        // client.api and leaves this one alone.
        var (home, secret) = (client.api, client.secret);
        client.Connect();
        await client.Register();
        await client.api.SetUserForSecretAuthorized(client.secret, "Ann", "secret words");
        await client.LogIn();
        // An empty list holds nothing to object to, so the refusal concerns the session.
        var refusal = await Assert.ThrowsAsync<GraphQLException>(() => home.SendMergeItemsChangeAuthorized([]));
        Assert.Contains(nameof(ErrorCode.LOGGED_IN_ON_ANOTHER_DEVICE), refusal.rawJson);
        // Signing in again on the first device gives it access back.
        await client.LogIn(secret);
        Assert.NotNull(await client.api.GetRecordDbs());
    }

    [Fact]
    public async Task WithoutALoginThereIsNothingToSee()
    {
        using var client = new Client();
        var refusal = await Assert.ThrowsAsync<GraphQLException>(() => client.api.GetPlayerCyclistsAuthorized());
        Assert.Equal(Keys.signed_out, refusal.errors![0].message);
        // A token that the backend never gave out is refused just like a missing one.
        client.api.SetAuthorization("made up");
        await Assert.ThrowsAsync<GraphQLException>(() => client.api.GetRecordDbs());
    }
}
