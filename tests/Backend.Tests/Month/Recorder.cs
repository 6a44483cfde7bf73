/*
 * Passes each request on to the server and reads the JSON reply on its way back, adding the names
 * of the granted fields under "data" to the shared set worked. Reading the content as a string
 * buffers it, so the caller can still read the same reply.
 */
using System.Text.Json;

namespace Backend.Tests;

/// <summary>Stands between game and server, and notes which operations have worked.</summary>
sealed class Recorder(HttpMessageHandler server) : DelegatingHandler(server)
{
    public readonly HashSet<string> worked = [];

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
    {
        var reply = await base.SendAsync(request, cancel);
        var answer = JsonElement.Parse(await reply.Content.ReadAsStringAsync(cancel));
        if (answer.TryGetProperty("data", out var data) && data.ValueKind == JsonValueKind.Object)
            lock (worked) worked.UnionWith(data.EnumerateObject().Where(IsGranted).Select(field => field.Name));
        return reply;
    }

    /// <summary>
    /// Only an object with "result": false counts as denied. A null, a list or an object without
    /// "result" is granted.
    /// </summary>
    static bool IsGranted(JsonProperty field) =>
        field.Value.ValueKind != JsonValueKind.Object || !field.Value.TryGetProperty("result", out var result)
            || result.ValueKind != JsonValueKind.False;
}
