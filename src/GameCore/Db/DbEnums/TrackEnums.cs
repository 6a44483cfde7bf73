/*
 * Holds the states of a track, the ways to lay it out and the trophies it can give. Both trophy
 * enums are read through TolerantEnumConverter, so a value without a member here does not break
 * the reply, while the other two carry no converter of their own.
 */
using System.Text.Json.Serialization;

namespace GameCoreEngine;

/// <summary>
/// The numbers leave a gap between Ready and InProgress, so a state can't be found by counting up
/// from the one before.
/// </summary>
public enum TrackState : short { Locked = 0, Ready = 1, InProgress = 4, Completed = 5 }

/// <summary>How the layout of a track is presented. The names are those of the layout types.</summary>
public enum TrackLayoutTypeDefault
{
    unknown = 0,
    text_only = 1,
    image_with_text = 2,
    big_image_with_corner_text = 3,
    image_only = 4,
    image_with_text_left = 5,
    image_with_text_right = 6,
    big_image = 7,
}

/// <summary>The trophy that a sprint track awards.</summary>
[JsonConverter(typeof(TolerantEnumConverter<TrackSubTrophyType>))]
public enum TrackSubTrophyType
{
    None = 0,
    JerseyYellow = 1,
    JerseyGreen = 2,
    JerseyPolkaDot = 3,
    JerseyWhite = 4,
    PellornBronze = 5,
    PellornSilver = 6,
    PellornGold = 7,
    PellornDiamond = 8,
    DravikBronze = 9,
    DravikSilver = 10,
    DravikGold = 11,
    DravikDiamond = 12,
    SolvaneYellow = 13,
    SolvaneGreen = 14,
    SolvaneDot = 15,
    SolvaneWhite = 16,
    ZelYellow = 17,
    ZelGreen = 18,
    ZelDot = 19,
    ZelWhite = 20,
    KarvelRed = 21,
    KarvelGreen = 22,
    KarvelDot = 23,
    KarvelWhite = 24,
}

/// <summary>
/// No member has a fallback name, so an unknown value is read as the zero member, STANDARD.
/// </summary>
[JsonConverter(typeof(TolerantEnumConverter<TrophyType>))]
public enum TrophyType { STANDARD = 0, EVENT = 1, MEDALS = 2 }
