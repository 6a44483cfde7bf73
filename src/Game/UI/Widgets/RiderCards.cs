/*
 * Spreads a rider over the arguments of the card's own Show, with face 0 if he has no face
 * numbers.
 */
namespace Game;

public static class RiderCards
{
    public static void Show(this RiderCard card, Cyclist rider) => card.Show(rider.face_composition is [var face, ..] ? face : 0,
        RarityLook.Of((int)rider.rarity), rider.name ?? "", rider.power, rider.level, rider.tier, rider.max_tier);
}
