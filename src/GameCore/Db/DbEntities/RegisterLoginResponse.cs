/*
 * Carries the answer to a registration or login, with a check of whether it is complete.
 */
using System.Text.Json.Serialization;

namespace GameCoreEngine;

public class RegisterLoginResponse(string? error)
{
    public string user_id;
    /// <summary>The device keeps it to log in again.</summary>
    public string device_secret;
    public string access_token;
    public bool new_user;
    public LinkedAccounts linked_accounts;

    [JsonInclude] public string? error { get; } = error;

    /// <summary>
    /// No error is not enough: an answer with an empty access_token is invalid too. new_user and
    /// linked_accounts do not count.
    /// </summary>
    public bool isValid => string.IsNullOrEmpty(error)
        && !string.IsNullOrEmpty(user_id) && !string.IsNullOrEmpty(device_secret) && !string.IsNullOrEmpty(access_token);

    public static List<QuerySection> GetQuerySection() => ["user_id", "device_secret", "access_token", "new_user", "linked_accounts"];
}
