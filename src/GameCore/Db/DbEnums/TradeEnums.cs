/*
 * Sorts what the shop trades into types, categories and badges. Only CategoryType is read through
 * TolerantEnumConverter; the other two declare no converter.
 */
using System.Text.Json.Serialization;

namespace GameCoreEngine;

public enum TradeType
{
    NONE = 0,
    CYCLIST = 1,
    RETENTION = 2,
    SPECIAL = 3,
    SPECIAL_RED = 4,
    SEASON_PASS = 5,
    ENERGY_AD = 6,
    CHRISTMAS = 7,
    LEGENDARY_CHAIN = 8,
    MINIGAME = 9,
    EMAIL_PROTECT_ACCOUNT = 10,
    RESOURCE = 11,
    SOCIALS = 12,
    UNIVERSAL = 13,
    UNIVERSAL_CYCLIST = 14,
    CLUB_SHOP_TRADE = 15,
    BASIC_PACK = 16,
}

/// <summary>
/// A category that has no member here is read as UNKNOWN, whether it comes as name or number.
/// </summary>
[JsonConverter(typeof(TolerantEnumConverter<CategoryType>))]
public enum CategoryType { UNKNOWN = 0, EVENT_SHOP = 1, EVENT_OFFERS = 2, CLUB_SHOP = 3, BASIC_PACKS = 4 }

/// <summary>The badge on a trade in the shop.</summary>
public enum SpecialTag { None = 0, StarterPack = 1, MostPopular = 2, BestValue = 3 }
