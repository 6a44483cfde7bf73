/*
 * Ties a country's two ISO codes to a name that is translated on each read.
 */
namespace GameCoreEngine;

public class CountryDef(string iso3Code, string iso2Code, string name)
{
    /// <summary>In the player's language.</summary>
    public string name { get => field.InWords(); } = name;
    public string iso3Code { get; } = iso3Code;
    public string iso2Code { get; } = iso2Code;
}
