/*
 * Finds a country's flag by turning a two-letter code into its three-letter one, so that a single
 * lookup serves both; a code of another length throws.
 */
namespace Game;

/// <summary>Flags by the two- or three-letter code of a country.</summary>
public sealed class FlagsTable
{
    public const string FALLBACK_COUNTRY = Flags.Other;

    public static FlagsTable flagsTable { get; } = new();

    public Picture? GetFlagByIsoCode(string isoCode, bool useFallback = true) => isoCode.Length switch
    {
        2 => GetFlagByIso2(isoCode, useFallback),
        3 => GetFlagByIso3(isoCode, useFallback),
        _ => throw new ArgumentOutOfRangeException($"Supported country iso codes must have length of 2 or 3, but the code was '{isoCode}'"),
    };

    public Picture? GetFlagByIso2(string isoCode, bool useFallback = true) => GetFlagByIso3(Countries.Iso2ToIso3(isoCode), useFallback);

    /// <summary>
    /// Without the fallback, a code that Flags doesn't know gives null; with it, Flags.Get is asked
    /// whatever the code.
    /// </summary>
    public Picture? GetFlagByIso3(string? isoCode, bool useFallback = true) =>
        useFallback || Flags.Exists(isoCode) ? Flags.Get(isoCode) : null;
}
