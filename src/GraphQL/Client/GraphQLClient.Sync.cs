using System.Text;

namespace Modules.GraphQL;

/// <summary>The same exchanges for a caller that can't await. They block it, and there are no retries.</summary>
public partial class GraphQLClient
{
    public T? ExecuteSync<T>(Request request, string field)
    {
        var response = ExecuteInternalSync(request);
        return Process(request, () => response.Process<T>(field));
    }

    public RawDataResponse ExecuteSync(Request request)
    {
        var response = ExecuteInternalSync(request);
        return Process(request, response.Process);
    }

    /// <summary>The reply as it came, not looked at.</summary>
    public Response ExecuteInternalSync(Request request)
    {
        var body = Body(request);
        try
        {
            var message =
                new HttpRequestMessage(HttpMethod.Post, url) { Content = new StringContent(body, Encoding.UTF8, "application/json") };
            // On a worker: the caller's own thread would wait for itself.
            using var reply = Task.Run(() => SendAsync(message)).Result;
            var text = Task.Run(() => reply.Content.ReadAsStringAsync()).Result;
            if (!reply.IsSuccessStatusCode) throw HandleFailResponse(message, reply, text);
            return new Response(text);
        }
        catch (Exception error)
        {
            requestFailed?.Invoke(this, request, error);
            throw;
        }
    }
}
