namespace Backend;

/// <summary>What the other players are called, how fast they get on, and what they write.</summary>
public class OthersDef
{
    public int players;
    public List<PaceDef> pace = [];
    public List<string> nicknames = [];
    public List<string> clubs = [];
    public List<string> mottos = [];
    public List<string> chat = [];
    public List<string> replies = [];
}

/// <summary>Where somebody stands after so many days of play.</summary>
public class PaceDef
{
    public float day;
    public int power;
    public int level;
    public int bikes;
}
