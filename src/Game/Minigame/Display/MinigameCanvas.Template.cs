/*
 * Lays out the race's display in code and fills the fields that the other half of the class works
 * with. Build makes the banner and the box for gains ahead of the long Add, because gains is
 * needed once more for the sprint button. LastKilometer gives the banner its two animations, which
 * wait for the triggers Show and Hide from the other half.
 */
namespace Game;

partial class MinigameCanvas
{
    void Build()
    {
        this.Fill();
        var (bars, banner) = (new Box { name = "Stamina and speed" }, LastKilometer());
        var gains = new Box { name = "Gains" }.At(30, -340, 10, 10);
        // The back key looks up pauseButton only when it is pressed, since the button is assigned
        // further down in this same call.
        Add(new Canvas(), new BackKey(() => pauseButton.Click()), canvasGroup = new Group(),
            new Image(Skins.TopShade) { takesTouches = false }.Top(0, 230, -Beyond, -Beyond),
            new Image(Skins.BottomShade) { takesTouches = false }.Bottom(0, 440, -Beyond, -Beyond),
            virtualJoystick = Template.Make<VirtualJoystick>(),
            minigameHeaderPanel = Template.Make<MinigameHeaderPanel>().At(5, -20, 590, 132, 0.5f, 1),
            Corners(Template.Make<PlacementPanel>().At(22, -192, 330, 372, 0, 1)),
            Corners(Template.Make<Tachometer>().At(-30, -184, 284, 292, 1, 1).With(tachometerGroup = new Group())),
            bars.At(392, 60, 310, 220, 0, 0).With(staminaAndTachometerPanelCanvasGroup = new Group(),
                staminaManager = Template.Make<StaminaManager>().At(0, 118, 310, 102, 0, 0),
                Template.Make<SprintBar>().At(0, 0, 310, 102, 0, 0)),
            openningCountdownSpawnPoint = new Box { name = "Countdown" }.At(0, -150, 10, 10),
            banner, gains,
            sprintButton = Template.Make<SprintButton>().At(-26, 54, 316, 341, 1, 0),
            Corners(pauseButton = Kit.IconButton("pause", OnClickPause, Look.Blue).At(-26, -26, 118, 122, 1, 1)));
        pauseButton.iconSize = 66;
        sprintButton.floatingTextSpawnPointSpeed = gains;
        // What is pressed beside the lessons' pictures still steers.
        virtualJoystick.Add(tutorial =
            Template.Make<MinigameTutorial>(lessons => (lessons.minigameCanvas, lessons.sprintButtonImage) = (this, sprintButton)));
    }

    /// <summary>Over the margins of a wide window.</summary>
    const float Beyond = 2000;

    /// <summary>What is only read now and then leaves the road free. What is pressed while riding stays at hand.</summary>
    static Box Corners(Widget part) => new Box { name = "Corners" }.Fill().With(new Reach(Reach.Corners), part);

    Label LastKilometer()
    {
        var banner = lastKilometer = Kit.Sign(default, "finish").At(0, 330, 0, 116);
        banner.scale = 0;
        // Hide only ever shrinks the banner from where it stands. In the tutorial Show is not
        // triggered but Hide still comes, and the minimum keeps the scale at 0 where 1 - t alone
        // would flash it at full size.
        banner.Add(lastKilometerAnimator = new Animator()
            .On("Show", 0.35f, t => banner.scale = Ease.OutBack(t))
            .On("Hide", 0.2f, t => banner.scale = MathF.Min(banner.scale, 1 - t)));
        return banner;
    }
}
