/*
 * Builds the sprint button's picture, icon and caption, and the two animations that the rest of
 * the class starts by name; the tap's last step, at t = 1, restores the unpressed picture.
 */
namespace Game;

partial class SprintButton
{
    void Build()
    {
        takesTouches = true;
        Add(background = new Image(Skins.SprintButton()) { takesTouches = false }.Fill(),
            Kit.Icon("bike").At(0, 40, 170, 170),
            Kit.Line(Keys.Sprint, Lettering.Title.Outlined(), TextAlign.Center).At(0, -62, 300, 70),
            sprintButtonAnimator = new Animator()
                .On("Show", 0.25f, t => scale = Ease.OutBack(t, 0.15f))
                .On("OnTap", 0.1f, t => background.sprite = Skins.SprintButton(pressed: t < 1)));
    }
}
