/*
 * Drives GraphQLClient without a network: a message handler hands out prepared replies and notes
 * what was sent. The constructor turns the client's events into short words, so a test can compare
 * their exact order along with the result or the exception. Replies are queued before the call
 * that uses them, one for each attempt. The credentials test also listens to ServiceLog, which is
 * shared by the whole process, and therefore has to unsubscribe.
 */
using System.Net;
using System.Text.Json;
using Modules.GraphQL;

namespace GraphQL.Tests;

public class ClientTests
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so replies, events and client settings do not
    /// leak from one to the next.
    /// </summary>
    readonly Server server = new();
    readonly GraphQLClient client;
    readonly List<string> events = [];

    public ClientTests()
    {
        client = new GraphQLClient("http://game/first", server) { retryDelay = 1 };
        client.requestSucceeded += (_, _, _) => events.Add("succeeded");
        client.requestRetried += (_, _, attempt, _) => events.Add($"retried {attempt}");
        client.requestFailed += (_, _, error) => events.Add($"failed {error.GetType().Name}");
        client.processingDataFailed += (_, _, error) => events.Add($"unread {error.GetType().Name}");
    }

    [Fact]
    public async Task SendsTheQueryAloneAndReadsItsField()
    {
        server.Answer("""{"data": {"number": 7}}""");
        // The field contains a quote and an é: in the JSON body the quote must be escaped, while
        // the é is sent as it is.
        var request = client.CreateRequest(new QuerySection("number", ["é\""]), RequestType.mutation, []);
        // Changed after the request was created, yet the request goes here: the address is taken
        // when sending.
        client.url = "http://game/second";
        client.DefaultRequestHeaders.Add("buildVersion", "1.0");
        Assert.Equal(7, await client.Execute<int>(request, "number"));
        Assert.Equal("""http://game/second application/json; charset=utf-8 1.0 {"query":"mutation { number { é\" } }"}""",
            Assert.Single(server.seen));
        Assert.Equal(["succeeded"], events);
    }

    [Fact]
    public void RootFieldsShareOneRequest()
    {
        // Further root fields go inside the same braces, and the request's name lists them with
        // commas.
        var request = client.CreateRequest(new QuerySection("a", ["x"]), RequestType.query).AddQuery(new("b", ["y"])).AddQuery("c");
        Assert.Equal(("query { a { x } b { y } c }", "a,b,c"), (request.query, request.name));
        // A query given as plain text is neither checked nor wrapped, not even with the word
        // mutation.
        Assert.Equal("as it { stands", client.CreateRequest("as it { stands", RequestType.mutation).query);
    }

    [Fact]
    public async Task ARetryEndsWithTheFirstSuccessOrTheLastFailure()
    {
        // Two retries allow three attempts. A bad status and an unreadable body both use one up,
        // and the third reply ends the matter.
        client.requestAutoRetries = 2;
        server.Answer("no", HttpStatusCode.BadGateway);
        server.Answer("no json");
        server.Answer("""{"data": {"a": 1}}""");
        Assert.Equal(1, await client.Execute<int>(client.CreateRequest("query { a }", RequestType.query), "a"));
        Assert.Equal(["retried 0", "retried 1", "succeeded"], events);

        events.Clear();
        // Three replies are needed, for the first attempt and its two retries. The status decides
        // here: despite the errors in the body, the outcome is an HttpRequestException and not a
        // GraphQLException.
        for (var i = 0; i < 3; i++) server.Answer("""{"errors": []}""", HttpStatusCode.InternalServerError);
        var failure =
            await Assert.ThrowsAsync<HttpRequestException>(() => client.Execute(client.CreateRequest("query { a }", RequestType.query)));
        Assert.Equal("GraphQL request to http://game/first failed: status code 500 InternalServerError\nResponse: {\"errors\": []}",
            failure.Message);
        Assert.Equal(HttpStatusCode.InternalServerError, failure.Data["statusCode"]);
        Assert.Equal(["retried 0", "retried 1", "failed HttpRequestException"], events);
    }

    /// <summary>The server may have heard the first request: whoever sends it again sends the same id.</summary>
    [Fact]
    public async Task ASilentServerIsGivenUpAndAskedTheSameAgain()
    {
        var silent = new SilentServer();
        using var patient = new GraphQLClient("http://game/", silent) { Timeout = TimeSpan.FromMilliseconds(20) };
        var request = patient.CreateRequest("mutation { buy (id: 1) }", RequestType.mutation);
        // The id belongs to the request object, so executing that object twice sends the same id
        // twice.
        request.id = "one";
        for (var i = 0; i < 2; i++)
        {
            var failure = await Assert.ThrowsAsync<TaskCanceledException>(() => patient.Execute(request));
            // HttpClient reports its own timeout as a cancelled task with a TimeoutException
            // inside, which tells it apart from a cancellation by the caller.
            Assert.IsType<TimeoutException>(failure.InnerException);
        }
        Assert.Equal(["one", "one"], silent.ids);
    }

    sealed class SilentServer : HttpMessageHandler
    {
        public readonly List<string> ids = [];

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
        {
            // The id is noted before the wait, because the call never gets further than that.
            // Single also fails if the header were sent with more than one value.
            ids.Add(request.Headers.GetValues(GraphQLClient.RequestId).Single());
            // Only the cancellation ends this delay, and it does so by throwing.
            await Task.Delay(Timeout.Infinite, cancel);
            return new();
        }
    }

    /// <summary>
    /// The rows fall into three groups. A reply with errors, even an empty list, or with null data
    /// counts as a successful request whose data is refused. A reply of the wrong shape fails the
    /// request itself. A field that is missing, null or of another type gives the default value and
    /// no further event.
    /// </summary>
    [Theory]
    [InlineData("""{"data": {"a": 1}, "errors": []}""", "succeeded,unread GraphQLException")]
    [InlineData("""{"data": {"a": 1}, "errors": [{"message": "no", "extensions": {"code": "X"}}]}""", "succeeded,unread GraphQLException")]
    [InlineData("""{"data": null}""", "succeeded,unread GraphQLException")]
    [InlineData("""[]""", "failed JsonException")]
    [InlineData("""{"data": 3}""", "failed JsonException")]
    [InlineData("""{"data": {"b": 1}}""", "succeeded")]
    [InlineData("""{"data": {"a": "text"}}""", "succeeded")]
    [InlineData("""{"data": {"a": null}}""", "succeeded")]
    public async Task WhatIsNoAnswerIsNeverTakenForOne(string reply, string expected)
    {
        server.Answer(reply);
        var request = client.CreateRequest("query { a }", RequestType.query);
        if (!expected.Contains("Exception")) Assert.Equal(0, await client.Execute<int>(request, "a"));
        else
        {
            var error = await Assert.ThrowsAnyAsync<Exception>(() => client.Execute<int>(request, "a"));
            // The refusal keeps the reply word for word, so the caller can look for codes in it.
            if (error is GraphQLException refusal) Assert.Equal(reply, refusal.rawJson);
            else Assert.Equal($"Could not create Response from json {reply}", Assert.IsType<JsonException>(error).Message);
        }
        Assert.Equal(expected, string.Join(',', events));
    }

    [Fact]
    public async Task NoCredentialReachesTheLogOrAMessage()
    {
        var lines = new List<string>();
        Action<string> listen = lines.Add;
        ServiceLog.logged += listen;
        ServiceLog.loggedError += listen;
        client.verbose = true;
        // The secrets contain an escaped quote or end in a backslash, so masking that stops at the
        // first quote would let the second "hush" through.
        var input = new CompositeArgument("input").Add(new SimpleArgument("deviceSecret", "hush\"hush"))
            .Add(new SimpleArgument("password", "hush/\\")).Add(new SimpleArgument("name", "Ann"));
        var request = client.CreateRequest(new QuerySection("login", ["id"], [input]), RequestType.mutation);
        server.Answer(
            """{"data": {"login": {"access_token": "hush", "device_secret" : "hu\"hush", "name": "Bob"}}, "errors": [{"message": "no"}]}""");
        var refusal = await Assert.ThrowsAsync<GraphQLException>(() => client.Execute<string>(request, "login"));
        // This reply breaks off inside the secret. It cannot be parsed, but its text still goes
        // into the exception message and has to be masked there too.
        server.Answer("""{"access_token": "hush""");
        var unread = await Assert.ThrowsAsync<JsonException>(() => client.Execute<string>(request, "login"));
        // Unsubscribed before the assertions below, so a failure in one of them leaves no listener
        // behind for later tests.
        ServiceLog.logged -= listen;
        ServiceLog.loggedError -= listen;

        // Ann and Bob prove that request and reply were logged at all; without them an empty log
        // would pass the next check.
        Assert.Contains(lines, line => line.Contains("Ann"));
        Assert.Contains(lines, line => line.Contains("Bob"));
        Assert.DoesNotContain("hush", string.Join('\n', lines) + refusal.Message + unread.Message);
        // Only logs and messages are masked, while rawJson holds the reply with its secrets.
        Assert.Contains("hush", refusal.rawJson);
    }

    [Fact]
    public void TheBlockingFormsAnswerTheSame()
    {
        server.Answer("""{"data": {"a": 5}}""");
        var request = client.CreateRequest("query { a }", RequestType.query);
        Assert.Equal(5, client.ExecuteSync<int>(request, "a"));
        server.Answer("no", HttpStatusCode.NotFound);
        // The blocking form must throw the HttpRequestException itself, as Assert.Throws does not
        // accept an AggregateException around it.
        Assert.Throws<HttpRequestException>(() => client.ExecuteSync(request));
    }

    /// <summary>
    /// Replies leave in the order in which Answer queued them. An attempt beyond the last reply
    /// makes Dequeue throw, so an unexpected extra request does not go unnoticed.
    /// </summary>
    class Server : HttpMessageHandler
    {
        readonly Queue<HttpResponseMessage> answers = new();
        public readonly List<string> seen = [];

        public void Answer(string text, HttpStatusCode status = HttpStatusCode.OK) =>
            answers.Enqueue(new(status) { Content = new StringContent(text) });

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
        {
            // A dash stands for a request without the header.
            var version = request.Headers.TryGetValues("buildVersion", out var values) ? values.First() : "-";
            seen.Add(
                $"{request.RequestUri} {request.Content!.Headers.ContentType} {version} {await request.Content.ReadAsStringAsync(cancel)}");
            return answers.Dequeue();
        }
    }
}
