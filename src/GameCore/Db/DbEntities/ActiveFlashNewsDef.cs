namespace GameCoreEngine;

public class ActiveFlashNewsDef
{
    public int id;
    /// <summary>A text key when isLocalized, else the text itself.</summary>
    public string text;
    public bool isLocalized;
    public DateTime endTime;

    public static List<QuerySection> GetQuerySection() => ["id", "text", "isLocalized", "endTime"];
}
