/*
 * Numbers the medals a player can hold; JSON reads and writes them through TolerantEnumConverter.
 * The general medals take 1 to 6, and the families start at 10, 20 and so on up to 60.
 */
using System.Text.Json.Serialization;

namespace GameCoreEngine;

/// <summary>Each family of trophies has its own block of ten numbers.</summary>
[JsonConverter(typeof(TolerantEnumConverter<MedalType>))]
public enum MedalType
{
    Undefined = 0,
    MonthlyPvP = 1,
    WeeklyPvP = 2,
    DailyPvP = 3,
    EventFinished = 4,
    EventTopPlayer = 5,
    SeasonPassFinished = 6,
    JerseyYellow = 10,
    JerseyGreen = 11,
    JerseyPolkaDot = 12,
    JerseyWhite = 13,
    /// <summary>
    /// The last digit has no common meaning: 0 is bronze here and in the 30s, yellow in the 10s,
    /// 40s and 50s, and red in the 60s.
    /// </summary>
    PellornBronze = 20,
    PellornSilver = 21,
    PellornGold = 22,
    PellornDiamond = 23,
    DravikBronze = 30,
    DravikSilver = 31,
    DravikGold = 32,
    DravikDiamond = 33,
    SolvaneYellow = 40,
    SolvaneGreen = 41,
    SolvaneDot = 42,
    SolvaneWhite = 43,
    ZelYellow = 50,
    ZelGreen = 51,
    ZelDot = 52,
    ZelWhite = 53,
    KarvelRed = 60,
    KarvelGreen = 61,
    KarvelDot = 62,
    KarvelWhite = 63,
}
