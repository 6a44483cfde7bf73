namespace Game;

/// <summary>The bold print of a jersey.</summary>
public enum JerseyPrint { Band, Diagonal, Chest, Zigzag, Dots, Bars, Hoops, Waves }

/// <summary>
/// How a rider is dressed: three colours, a print and a number; skin and hair follow from the figure. Riders with equal
/// outfits share their meshes.
/// </summary>
public sealed record Outfit(Rgb main, Rgb second, Rgb third, JerseyPrint print, int number, int figure = 0)
{
    public static readonly Rgb[] Skins = [0xF2B68C, 0xC98254, 0x8A5432, 0xF6C7A0, 0x6B3F26, 0xE0A070];
    static readonly Rgb[] hairs = [0x6B4326, 0x3A2A22, 0x20242E, 0xB98538, 0x20242E, 0x8A3F22];

    /// <summary>Yellow belongs to the player alone.</summary>
    public static readonly Outfit Player = new(0xFFC928, 0x14233B, 0xFFFFFF, JerseyPrint.Band, 1);

    static readonly Outfit[] teams =
    [
        new(0xE8413C, 0xFFFFFF, 0x7A1420, JerseyPrint.Diagonal, 11, 1), new(0x2F7BE8, 0xFFFFFF, 0xE8413C, JerseyPrint.Chest, 21, 2),
        new(0x2FB457, 0xFFFFFF, 0x0F5E33, JerseyPrint.Zigzag, 31, 4), new(0x8A4FE0, 0xFFD65C, 0x3C1D78, JerseyPrint.Dots, 41, 3),
        new(0xFF8A2B, 0x14233B, 0xFFFFFF, JerseyPrint.Bars, 51, 5), new(0xFFFFFF, 0xE8413C, 0x2F7BE8, JerseyPrint.Hoops, 61, 0),
        new(0x18B7C4, 0xFF5FA2, 0x0A5560, JerseyPrint.Waves, 71, 2),
    ];

    /// <summary>Opponents: red, blue, green, purple, orange, white, teal, and then the same with other numbers.</summary>
    public static Outfit Team(int index)
    {
        var team = teams[index % teams.Length];
        var round = index / teams.Length;
        return round == 0 ? team : team with { number = team.number + round, figure = team.figure + round };
    }

    public Rgb skin => Skins[figure % Skins.Length];
    public Rgb hair => hairs[figure % hairs.Length];
    /// <summary>White jerseys get a helmet in their second colour.</summary>
    public Rgb helmet => isPale ? second : main;
    internal Rgb frameAccent => isPale ? third : second;
    internal bool isPlayers => main == Player.main;
    bool isPale => main.r + main.g + main.b > 2.8f;
}
