namespace Game;

partial class VirtualJoystick
{
    void Build()
    {
        this.Fill();
        takesTouches = true;
        Add(joystickBackground = new Image(Skins.Joystick) { takesTouches = false, active = false }.At(0, 0, 309, 309));
        joystickBackground.Add(joystick = new Image(Skins.JoystickKnob) { takesTouches = false }.At(0, 0, 136, 146));
    }
}
