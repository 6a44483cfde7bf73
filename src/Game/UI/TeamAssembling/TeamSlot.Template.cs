/*
 * Builds the widgets of one place: a panel for a free place, a panel with the unlock button for a
 * locked one and a holder for the rider's card. They fill the same area, and SetState decides
 * which of them is active.
 */
namespace Game;

partial class TeamSlot
{
    void Build()
    {
        unlockButton = Kit.Button(default, OnClickSlot, Look.Yellow, icon: "gold");
        unlockButton.iconSize = 34;
        var free = Kit.RiderSlot(OnClickSlot, Keys.Add_to_team);
        var locked = Kit.RiderSlot(OnClickSlot, unlock: unlockButton);
        noCyclistSlotImage = (Image)free.targetGraphic!;
        (noCyclistPanel, lockedPanel) = (free, locked);
        // The sine makes three full swings, and the factor (1 - t) shrinks them from 6 to 0, so
        // the lock ends upright.
        locked.Add(lockAnimation = new ClipPlayer(0.6f, t => locked.angle = 6 * MathF.Sin(t * MathF.Tau * 3) * (1 - t)));
        cyclistPanel = new Box { name = "Cyclist" };
        Add(free.Fill(), locked.Fill(), cyclistPanel.Fill());
        SetState(State.NotAvailable);
    }
}
