/*
 * Checks what GraphQLExceptionTW makes of a raw server reply: an error code, a message and a
 * shortened stack trace. Each test writes the reply as JSON and passes it through Wrap, which puts
 * it into a GraphQLException with logging turned off.
 */
using GameCoreEngine;
using Modules.GraphQL;

namespace Game.Tests;

public class ServerErrorTests
{
    /// <summary>
    /// A code may come as a name or a number, and the number may stand in quotes: "9" gives the
    /// same as "club_is_full". An unknown name or number, null, an object or a fraction gives
    /// UNDEFINED instead of an exception.
    /// </summary>
    [Theory]
    [InlineData("\"club_is_full\"", ErrorCode.CLUB_IS_FULL), InlineData("2", ErrorCode.LOGGED_IN_ON_ANOTHER_DEVICE),
        InlineData("\"9\"", ErrorCode.CLUB_IS_FULL)]
    [InlineData("40", ErrorCode.UNDEFINED), InlineData("\"NEW_CODE\"", ErrorCode.UNDEFINED), InlineData("null", ErrorCode.UNDEFINED)]
    [InlineData("{\"a\": [1]}", ErrorCode.UNDEFINED), InlineData("2.5", ErrorCode.UNDEFINED)]
    public void ACodeIsReadInAnyForm(string json, ErrorCode expected) =>
        Assert.Equal(expected,
            Wrap($$"""{"errors": [{"message": "a", "extensions": {"code": {{json}}, "stacktrace": ["x"]} }]}""").mainErrorCode);

    [Theory, InlineData(8, 8), InlineData(9, 9), InlineData(30, 9)]
    public void LongStackTracesAreCut(int length, int left)
    {
        var trace = string.Join(',', Enumerable.Repeat("\"line\"", length));
        var cut = Wrap($$"""{"errors": [{"extensions": {"stacktrace": [{{trace}}]} }]}""").errors[0].extensions!.stacktrace!;
        // Eight lines stay as they are. Longer traces keep eight entries and get the marker as a
        // ninth, so 9 and 30 both leave 9.
        Assert.Equal((left, length > 8), (cut.Count, cut[^1] == "... <truncated>"));
    }

    [Fact]
    public void AReplyWithoutErrorsHasNoCode()
    {
        var wrapped = Wrap("""{"errors": []}""");
        Assert.Equal(("Error: No error info", null, null), (wrapped.Message, wrapped.mainErrorCode, wrapped.mainErrorMessage));
        // A code on the second error does not count when the first has none.
        Assert.Null(Wrap("""{"errors": [{"message": "a"}, {"extensions": {"code": 2} }]}""").mainErrorCode);
        Assert.Equal("Buying. Error: No error info", new GraphQLExceptionTW(new GraphQLException(), "Buying", false).Message);
    }

    static GraphQLExceptionTW Wrap(string reply) => new(new GraphQLException { rawJson = reply }, logErorrs: false);
}
