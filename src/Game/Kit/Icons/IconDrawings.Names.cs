namespace Game;

static partial class IconDrawings
{
    /// <summary>Other names under which the texts and the game's content ask for a drawing.</summary>
    static readonly Dictionary<string, string> synonyms = new(StringComparer.OrdinalIgnoreCase)
    {
        ["gems"] = "Gem", 
    };
}
