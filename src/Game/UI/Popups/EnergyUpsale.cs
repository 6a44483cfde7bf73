namespace Game;

/// <summary>Will offer missing energy for gems. So far it only says that there is too little.</summary>
public static partial class EnergyUpsale
{
    public static Task<bool> MakeOffer(int required) => Offer(ResourceType.energy, Player.instance.energy >= required);
    public static Task<bool> MakePvpOffer(int required) => Offer(ResourceType.energy_champ, Player.instance.energy_champ >= required);

    static async Task<bool> Offer(ResourceType type, bool isEnough)
    {
        if (!isEnough) await InsufficientResourcesDialog.Show(type);
        return isEnough;
    }
}
