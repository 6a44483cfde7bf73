/*
 * Carries a started session, valid only with a positive id and a user.
 */
namespace GameCoreEngine;

public class SessionStartResponse
{
    public long id;
    public UserDb? user;

    public bool isValid => id >= 1 && user != null;

    public static List<QuerySection> GetQuerySection() => ["id", new("user", UserDb.GetQuerySection())];
}
