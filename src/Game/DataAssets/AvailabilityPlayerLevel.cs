/*
 * Answers from a copy of the player's level, compared with the three thresholds. Init follows the
 * account manager for a change of player, and the current player for changes of level; Dispose
 * lets go of both, and Init calls it first so that handlers don't pile up.
 */
namespace Game;

/// <summary>Opens with the player's level.</summary>
public sealed class AvailabilityPlayerLevel : FeatureAvailability
{
    Player? player;
    AccountManager? accounts;
    int playerLevel;

    public override bool isVisible => playerLevel >= visibleAt;
    public override bool isAvailable => playerLevel >= availableAt;
    public override bool isBadgeAlertable => playerLevel >= badgeAlertableAt;

    public override void Init()
    {
        Dispose();
        accounts = AccountManager.instance;
        accounts.playerSet += SetPlayerData;
        if (Player.instance != null) SetPlayerData(Player.instance);
    }

    public override void Dispose()
    {
        if (player != null) player.levelChanged -= UpdatePlayerLevel;
        if (accounts != null) accounts.playerSet -= SetPlayerData;
        (player, accounts) = (null, null);
    }

    void SetPlayerData(Player newPlayer)
    {
        if (player != null) player.levelChanged -= UpdatePlayerLevel;
        player = newPlayer;
        player.levelChanged += UpdatePlayerLevel;
        UpdatePlayerLevel(0);
    }

    void UpdatePlayerLevel(int change)
    {
        // The answers are computed from playerLevel, so they must be taken before it changes.
        // Going from 3 to 4 with thresholds 2, 5 and 5 announces nothing.
        var before = (isVisible, isAvailable, isBadgeAlertable);
        playerLevel = player!.level;
        if (before != (isVisible, isAvailable, isBadgeAlertable)) OnAvailabilityChanged();
    }
}
