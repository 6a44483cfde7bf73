namespace Backend;

/// <summary>What the other players are called, how fast they get on, and what they write.</summary>
public class OthersDef
{
    public int players;
    public List<PaceDef> pace = [];
    public List<string> nicknames = [];
    public List<string> clubs = [];
    public List<string> mottos = [];
    /// <summary>By which words one knows what somebody wants to say; the first that fits counts.</summary>
    public Dictionary<string, List<string>> words = [];
}

/// <summary>Where somebody stands after so many days of play.</summary>
public class PaceDef
{
    public float day;
    public int power;
    public int level;
    public int bikes;
}
