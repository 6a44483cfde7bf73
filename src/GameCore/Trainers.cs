/*
 * Compares the trainers that Cyclists holds with the player's slots and adds up their power,
 * counting afresh on each call.
 */
namespace GameCoreEngine;

public static class Trainers
{
    public static int availableTrainersSlots => Defs.game.trainers.default_unlocked + Player.instance.extra_trainer_slots;

    public static int GetTrainersCount() => Cyclists.instance.GetTrainers(false).Count;

    /// <summary>
    /// With 3 slots, a third trainer leaves none free.
    /// </summary>
    public static bool HaveFreeSlot() => GetTrainersCount() < availableTrainersSlots;

    public static int GetPower() => Cyclists.instance.GetTrainers(false).Sum(trainer => trainer.GetTrainerPower());
}
