/*
 * Creates the joystick, stamina and sprint widgets; RaceScene.Build reads two of these fields as
 * soon as the canvas is made.
 */
namespace Game;

partial class MinigameCanvas
{
    void Build()
    {
        this.Fill();
        Add(new Canvas(),
            virtualJoystick = Template.Make<VirtualJoystick>(),
            staminaManager = Template.Make<StaminaManager>().At(390, 150, 310, 102, 0, 0),
            sprintButton = Template.Make<SprintButton>().At(-26, 54, 316, 341, 1, 0));
    }
}
