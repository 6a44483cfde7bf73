namespace GameCoreEngine;

public static class QuestRules
{
    /// <summary>How often the player has done it in his life. What a quest takes from him isn't counted.</summary>
    public static int Counter(UserDb player, QuestObjectiveType type) => type switch
    {
        QuestObjectiveType.PLAY_RACE => player.races_play,
        QuestObjectiveType.SIMULATE_RACE => player.races_simulate,
        QuestObjectiveType.CLICK_SMILEYS => player.camp_item_picker,
        QuestObjectiveType.MERGE_ITEMS => player.merge_basic,
        QuestObjectiveType.FINAL_MERGE => player.merge_final,
        QuestObjectiveType.SPEND_ENERGY => player.spend_resource_energy,
        QuestObjectiveType.SPEND_GOLD => player.spend_resource_gold,
        QuestObjectiveType.WIN_RACE => player.races_win,
        QuestObjectiveType.EARN_GOLD => player.earn_resource_gold,
        _ => 0,
    };
}
