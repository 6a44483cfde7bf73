namespace GameCoreEngine;

public class FeatureFlags
{
    public bool? clubCoinsEnabled;

    public bool areClubCoinsEnabled => clubCoinsEnabled ?? true;
}

/// <summary>The two amounts of an instant training, and their factor when a trainer helps.</summary>
public class InstaTrainingDef
{
    public int lesserAmount;
    public int greaterAmount;
    public int trainerCyclistMultiplier;

    public static List<QuerySection> GetQuerySection() => ["lesserAmount", "greaterAmount", "trainerCyclistMultiplier"];
}

/// <summary>Events whose tracks follow the player's own power.</summary>
public class TailoredEventDef
{
    public int initialPlayerPower;
}

/// <summary>What the camp's cave says when it is tapped.</summary>
public class CampCaveDef
{
    public List<string> messages;

    public static List<QuerySection> GetQuerySection() => ["messages"];
}
