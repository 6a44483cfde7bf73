/*
 * Takes the place of the network beneath ServerApi. Connect installs this handler in the static
 * ServerApi.backend before it creates the api; each request then ends in SendAsync, which records
 * it and replies with the current status and answer.
 */
using System.Net;
using System.Text.Json;

namespace Game.Tests;

/// <summary>Takes every request and answers what a test tells it to; by default data without any field.</summary>
sealed class FakeBackend : HttpMessageHandler
{
    public readonly List<string> queries = [];
    public readonly List<string> headers = [];
    public string answer = """{"data": {}}""";
    public HttpStatusCode status = HttpStatusCode.OK;

    public ServerApi Connect()
    {
        ServerApi.backend = this;
        return new ServerApi(admin: true);
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
    {
        var body = JsonElement.Parse(await request.Content!.ReadAsStringAsync(cancel));
        // Both lists grow under one lock, so equal indexes belong to the same request even when
        // requests overlap.
        lock (queries)
        {
            queries.Add(body.GetProperty("query").GetString()!);
            headers.Add(
                $"{request.RequestUri} {request.Headers.Authorization} {string.Join(',', request.Headers.GetValues("buildVersion"))}");
        }
        return new HttpResponseMessage(status) { Content = new StringContent(answer) };
    }
}
