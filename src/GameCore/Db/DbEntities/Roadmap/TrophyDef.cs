/*
 * Describes a trophy and names the fields that a query asks for.
 */
namespace GameCoreEngine;

public class TrophyDef
{
    public string name;
    public string image;
    public DateTime acquiredDate;
    public TrophyType type;

    public static List<QuerySection> GetQuerySection() => ["name", "image", "acquiredDate", "type"];
}
