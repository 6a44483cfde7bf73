/*
 * Gives each kind of response an exception whose message joins the caller's text with the server's
 * error. Each class passes its response through its own GetMessage, and ResponseError.Describe
 * puts the text together.
 */
namespace GameCoreEngine;

// What a caller reports when the server's answer is missing or refuses.

public class BaseResponseException(BaseResponse? response, string? message = null) : Exception(GetMessage(response, message))
{
    /// <summary>
    /// Static because the message is needed for the base constructor, before the instance can be
    /// used.
    /// </summary>
    public static string GetMessage(BaseResponse? response, string? message) => ResponseError.Describe(response?.error, message);
}

public class UpgradeResponseException(UpgradeResponse? response, string? message = null) : Exception(GetMessage(response, message))
{
    public static string GetMessage(UpgradeResponse? response, string? message) => ResponseError.Describe(null, message);
}

public class TimeResponseException(TimeResponse? response, string? message = null) : Exception(GetMessage(response, message))
{
    public static string GetMessage(TimeResponse? response, string? message) => ResponseError.Describe(response?.error, message);
}

public class RegisterLoginException(RegisterLoginResponse? response, string? message = null) : Exception(GetMessage(response, message))
{
    public static string GetMessage(RegisterLoginResponse? response, string? message) => ResponseError.Describe(response?.error, message);
}

static class ResponseError
{
    /// <summary>
    /// "Join failed." with the error "full" gives "Join failed. Error: full". An empty message is
    /// dropped with its space, and a null error shows as "&lt;null&gt;".
    /// </summary>
    public static string Describe(string? error, string? message) =>
        (string.IsNullOrEmpty(message) ? "" : message + " ") + "Error: " + (error ?? "<null>");
}
