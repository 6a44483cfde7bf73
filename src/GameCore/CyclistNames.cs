/*
 * Draws a random first and last name from a country's list. Lists are loaded on first need through
 * the delegate given to the constructor, and kept in the instance's dictionary. The static methods
 * work on the newest instance, so one must be constructed before a name is drawn.
 */
namespace GameCoreEngine;

/// <summary>Draws riders' names by nationality.</summary>
public class CyclistNames
{
    /// <summary>The country whose names serve where a nationality has none.</summary>
    public const string FALLBACK_COUNTRY = "USA";

    static Func<string, CyclistNamesListDef?> loadNamesList = _ => null;
    readonly Dictionary<string, CyclistNamesListDef> _namesLists = [];

    public CyclistNames(Func<string, CyclistNamesListDef?> loadNamesList)
    {
        CyclistNames.loadNamesList = loadNamesList;
        instance = this;
        if (loadNamesList(FALLBACK_COUNTRY) is { } fallback) _namesLists[FALLBACK_COUNTRY] = fallback;
        isInitialized = true;
    }

    public static CyclistNames instance { get; private set; }
    public static bool isInitialized { get; private set; }
    public static Dictionary<string, CyclistNamesListDef> names => instance._namesLists;

    public static string GenerateCyclistName(string countryCode)
    {
        var list = GetNamesList(countryCode);
        return $"{Draw(list.firstNames)} {Draw(list.lastNames)}";
    }

    public static CyclistNamesListDef GetNamesList(string countryCode)
    {
        if (names.TryGetValue(countryCode, out var known)) return known;
        // The borrowed fallback list is not stored under this country, so the loader is asked
        // again next time. The fallback list itself must have been loaded in the constructor, or
        // this lookup throws.
        if (loadNamesList(countryCode) is not { } loaded) return names[FALLBACK_COUNTRY];
        return names[countryCode] = loaded;
    }

    static string Draw(List<string> from) => from[GameCore.random.Range(0, from.Count)];
}
