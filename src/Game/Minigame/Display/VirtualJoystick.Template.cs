/*
 * Builds the steering layer, which fills its parent and takes the touches itself, while ring and
 * knob take none and stay hidden at first.
 */
namespace Game;

partial class VirtualJoystick
{
    void Build()
    {
        this.Fill();
        takesTouches = true;
        Add(joystickBackground = new Image(Skins.Joystick) { takesTouches = false, active = false }.At(0, 0, 309, 309));
        // The road is seen through it.
        joystickBackground.Add(new Group { opacity = 0.35f, takesTouches = false },
            joystick = new Image(Skins.JoystickKnob) { takesTouches = false }.At(0, 0, 136, 146));
    }
}
