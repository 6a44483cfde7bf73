namespace Modules.GraphQL;

/// <summary>How long one request took, in milliseconds.</summary>
public sealed class PerformanceRecord(Request request)
{
    public Request request { get; } = request;
    public long responseTime { get; set; }
    public long parsingTime { get; set; }
}
