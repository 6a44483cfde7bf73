namespace Backend;

/// <summary>What has to come true for a letter with a gift. Its title is a text key; the letter itself has "_text" behind it.</summary>
public class MomentDef
{
    public string title = "";
    public List<Resource> rewards = [];
    public AchievementType? counter;
    public int value, level, days;
    public bool isInClub;
}
