/*
 * Chooses an outfit for a racer and puts it on his figure. Both Dress methods end in ApplyJersey,
 * which varies number and figure so that riders in the same jersey differ. Jersey derives the
 * outfit from the country's flag and its position in the list, and gives null where there is none,
 * upon which the callers fall back to a default.
 */
namespace Game;

/// <summary>Riders wear the colors of their country. Yellow is for the player's team alone.</summary>
public sealed class CyclistDresser : Component
{
    static readonly Rgb yellow = 0xFFC928, ink = 0x14233B;
    /// <summary>Countries with a jersey.</summary>
    static readonly string[] jerseys =
    [
        "NLD", "ITA", "HUN", "USA", "FRA", "ESP", "BEL", "GBR", "DEU", "DNK", "NOR", "COL", "SVN", "AUS", "POL", "PRT", "CHE", "AUT",
        "IRL", "CAN", "ECU", "ERI", "JPN", "SVK", "CZE", "SWE", "FIN", "LUX", "EST", "LVA", "KAZ", "ZAF", "NZL", "ARG", "BRA", "MEX",
    ];

    /// <summary>
    /// How many riders of each country have been dressed so far, without the player's team.
    /// </summary>
    readonly Dictionary<string, int> dressed = [];

    public void DressAsDefault(Racer racer, bool isPlayerTeam) => ApplyJersey(racer, DefaultJersey(isPlayerTeam));

    public void DressRacerByHisCountry(Racer racer, bool isPlayerTeam) =>
        ApplyJersey(racer, Jersey(racer.racerCountry, isPlayerTeam) ?? DefaultJersey(isPlayerTeam));

    public void ApplyJersey(Racer racer, Outfit jersey)
    {
        // Riders of one country are told apart by their numbers and their looks. The player is always number one.
        var index = jersey.isPlayers ? racer.isPlayer ? 0 : 1 : dressed.GetValueOrDefault(racer.racerCountry);
        // The first Dutch rider wears 11 with figure 0, the second 12 with figure 1.
        if (!jersey.isPlayers) dressed[racer.racerCountry] = index + 1;
        racer.controller.figure.outfit = index == 0 ? jersey
            : jersey with { number = jersey.number + index, figure = jersey.figure + index };
    }

    public List<string> GetAllIso3CountriesWithJersey(bool includePlayer)
    {
        // Without a player own is null, and no country is left out.
        var own = Player.instance?.country;
        return [.. jerseys.Where(code => includePlayer || code != own)];
    }

    /// <summary>Yellow, with a touch of his country.</summary>
    public static Outfit PlayersJersey(string? country) => Jersey(country ?? "", isPlayerTeam: true) ?? Outfit.Player;

    static Outfit DefaultJersey(bool isPlayerTeam) => isPlayerTeam ? Outfit.Player : Outfit.Team(0);

    static Outfit? Jersey(string country, bool isPlayerTeam)
    {
        // The position in the list decides print, number and figure, so reordering the list
        // changes the jerseys.
        var index = Array.IndexOf(jerseys, country);
        if (index < 0 || Flags.ColorsOf(country) is not { } colors) return null;
        // The mask keeps the lower 24 bits, the three color channels.
        Rgb first = (Rgb)(int)(colors.first & 0xFFFFFF), second = (Rgb)(int)(colors.second & 0xFFFFFF);
        var print = (JerseyPrint)(index % Enum.GetValues<JerseyPrint>().Length);
        // Yellow or pale wouldn't stand out as the touch of country on this outfit, so the second
        // color steps in.
        if (isPlayerTeam) return Outfit.Player with { third = IsYellow(first) || IsPale(first) ? second : first };
        // A rival with yellow in first place would look like the player's team: his second color
        // moves up and ink follows it.
        if (IsYellow(first)) (first, second) = (second, ink);
        return new(first, second, IsPale(second) ? ink : Rgb.White, print, index * 2 + 11, index);
    }

    static bool IsYellow(Rgb color) => color.r > 0.8f && color.g > 0.6f && color.b < 0.5f;
    /// <summary>
    /// The channels run from 0 to 1, so pure white has the sum 3.
    /// </summary>
    static bool IsPale(Rgb color) => color.r + color.g + color.b > 2.7f;
}
