namespace GameCoreEngine;

/// <summary>Terms of service, privacy policy, marketing.</summary>
public enum ConsentType { NONE = 0, TOS = 1, PP = 2, MARKETING = 3 }

/// <summary>The player's answer to an agreement.</summary>
public enum ConsentState { DECLINED = 0, ACCEPTED = 1, REVOKED = 2 }

/// <summary>One bit for each finished step.</summary>
[Flags]
public enum TutorialState { Empty = 0, InitialValuesSet = 1, MinigameTutorialFinished = 2, MergeTutorialFinished = 4 }

public enum TutorialType
{
    None = 0,
    SeasonPass = 1,
    Achievements = 2,
    Pvp = 3,
    Merge = 4,
    Delivery = 5,
    CyclistUpgradeMaxTier = 6,
    CyclistSkills = 7,
    PromoteToTrainer = 8,
}

/// <summary>The experiments that a player takes part in.</summary>
[Flags]
public enum AbTest : long
{
    None = 0,
    Faces = 1,
    StartingGems = 2,
    NoAdsTestRunning = 4,
    NoAds = 8,
    NoAudio = 16,
    InterstitialAds = 32,
}

/// <summary>Email is 3 on the wire, so it also holds the bits of the other two.</summary>
[Flags]
public enum LinkedAccounts { None = 0, Google = 1, Apple = 2, Email = 3 }
