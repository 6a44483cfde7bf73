/*
 * Describes the deliveries a player can order, and records those under way. A DeliveryRecordDb
 * keeps just the deliveryId and the finishing time; reward, cost and texts have to be looked up in
 * the DeliveryDef with that id.
 */
using System.Text.Json.Serialization;

namespace GameCoreEngine;

public class DeliveryDef
{
    public int id;
    public short orderIndex;
    [field: JsonInclude] public string label { get => field.InWords(); set; }
    public ResourceType reward_type;
    public int rewardAmount;
    [field: JsonInclude] public string labelTruck { get => field.InWords(); set; }
    public string pictureTruck;
    public int costTimeSeconds;
    public int costGold;
    public short requiresPlayerLevel;
    public short requiresDeliveryLevel;
    public bool canSpeedUp;

    public static List<QuerySection> GetQuerySection() =>
    [
        "id", "orderIndex", "label", "reward_type", "rewardAmount", "labelTruck", "pictureTruck", "costTimeSeconds", "costGold",
        "requiresPlayerLevel", "requiresDeliveryLevel", "canSpeedUp",
    ];
}

/// <summary>A delivery on its way, or waiting to be claimed.</summary>
public class DeliveryRecordDb
{
    public int deliveryId;
    /// <summary>
    /// No separate state is stored: a time still ahead means on its way, a time gone by means
    /// waiting to be claimed.
    /// </summary>
    public DateTime finishedAt;

    public static List<QuerySection> GetQuerySection() => ["deliveryId", "finishedAt"];
}
