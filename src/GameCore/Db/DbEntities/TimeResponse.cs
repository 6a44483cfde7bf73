/*
 * Carries the answer to a request for the time, and can print itself as text.
 */
namespace GameCoreEngine;

public class TimeResponse
{
    public bool result;
    public DateTime time;
    public string? error;

    public static List<QuerySection> GetQuerySection() => ["result", "time", "error"];

    public override string ToString() => $"TimeResponse Result: {result}\nTime: {time}\nError: {error}";
}
