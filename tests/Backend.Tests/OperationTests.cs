/*
 * Calls the operations in ServerOperations.all except DeletePlayerAuthorized, one after another,
 * for one freshly registered player. Refusals that look like accidents are collected instead of
 * failing at once, so that a single run names them together.
 */
namespace Backend.Tests;

public class OperationTests
{
    /// <summary>With arguments that rarely make sense: a refusal is fine, but a sentence with a code, and no accident.</summary>
    [Fact]
    public async Task TheServerKnowsEveryOperationOfTheGame()
    {
        using var client = new Client();
        var user = await client.Register();
        _ = new Player(user, user.id);
        List<string> wrong = [];
        foreach (var operation in ServerOperations.all.Where(operation => operation.name != "DeletePlayerAuthorized"))
        {
            try
            {
                await operation.Call(client.api);
            }
            catch (GraphQLException refused)
            {
                var message = refused.errors?.FirstOrDefault()?.message ?? "";
                // A refusal is wrong without a code in the raw answer, or when its message tells
                // of an unknown operation, a misfit argument or an accident. Other exceptions are
                // not caught and end the test.
                if (!refused.rawJson!.Contains("\"code\":") || message.Contains("There is no query")
                    || message.Contains("There is no mutation")
                    || message.Contains("argument") || message.Contains("doesn't fit") || message.Contains("has no field")
                        || message.Contains("went wrong"))
                    wrong.Add($"{operation}: {message}");
            }
        }
        Assert.Equal("", string.Join("\n", wrong));
        Assert.Empty(client.problems);
    }
}
