/*
 * Names the states, roles and effects of clubs by fixed numbers. An unset field reads as 0, so a
 * chest is then Locked and an effect NONE.
 */
namespace GameCoreEngine;

public enum ChestStatus { Locked = 0, Redeemable = 1, Claimed = 2 }

public enum ChestType { WoodenChest = 0, GoldenChest = 1, DiamondChest = 2 }

public enum ClubObjectiveType { SpendCoins = 0, WinRaces = 1, DoMergeItems = 2 }

public enum ClubChatMessageType { PlayersMessage = 0, SystemPlayerJoined = 1, SystemPlayerLeft = 2, AdditionalInfo = 3 }

/// <summary>
/// Rank falls as the number grows, from Leader 0 to Member 2, and an unset role reads as Leader.
/// </summary>
public enum ClubRole { Leader = 0, Assistant = 1, Member = 2 }

public enum ClubUpgradeEffectType { NONE = 0, POWER_TRAINING = 1, PRESTIGE_INCREASE = 2, MEMBER_SLOT = 3, CLUB_SHOP_UNLOCK = 4 }

public enum ClubBenefitEffectType
{
    NONE = 0,
    SPA_MEMBERSHIP = 1,
    TRACK_SCOUT = 2,
    SPONSOR_DEAL = 3,
    PROFESSIONAL_TEACHER = 4,
    GENIUS_SCIENTIST = 5,
    PRO_TRAINER = 6,
    IMPROVED_COACHING = 7,
    EXTRA_RECRUIT = 8,
    EXTRA_DELIVERY = 9,
}

public enum CvCBoosterEffectType
{
    NONE = 0,
    MULTIPLAY = 1,
    FULL_CLEAR = 2,
    POINT_EXPLORATION = 3,
    MONEY_POWER = 4,
    VIP_PRESTIGE = 5,
}
