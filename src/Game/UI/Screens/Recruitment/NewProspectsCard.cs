/*
 * Shows the time until new prospects come and offers either to show them or to speed them up.
 * Build makes the parts, UpdateTimer is given the remaining time from outside and switches between
 * the two buttons, and the hint about better prospects pulses while the next level of the building
 * can be paid. The buttons are made without actions; they are public, so their owner can set them.
 */
namespace Game;

/// <summary>Ends the list: when others come, and how they get better.</summary>
public sealed class NewProspectsCard : Image
{
    public PushButton showButton, speedUpButton, infoButton;
    public Label timerText;
    public ScaleTween infoTextAnimation;
    Label better;
    /// <summary>
    /// Null until the first UpdateTimer, so that the first call sets the buttons whichever state it
    /// finds.
    /// </summary>
    bool? prospectsReady;

    public NewProspectsCard() : base(Skins.EmptyPlace) { }

    void Build()
    {
        timerText = Kit.Line(default, Lettering.RowTitle.In(Palette.White));
        showButton = Kit.Button(Keys.Show_new, null);
        speedUpButton = Kit.Button(Keys.Speed_up, null, Look.Purple);
        infoButton = Kit.IconButton("info", null);
        better = Kit.Text(Keys.Upgrade_for_better_prospects, Lettering.Label.In(Palette.White));
        // The text swells to 1.05 in 0.3 seconds, is back at 0.6 and rests until 1.6.
        infoTextAnimation = new() { clock = Clock.Real, curve = new(new(0, 1), new(0.3f, 1.05f), new(0.6f, 1), new(1.6f, 1)) };
        better.Add(infoTextAnimation);
        // The buttons for showing and speeding up share one place, as UpdateTimer has just one of
        // them active.
        this.Sized(0, 240).With(Kit.Icon("recruitment").At(24, 0, 150, 150, 0), timerText.Top(26, 50, 196, 30),
            better.Fill(196, 84, 480, 30), infoButton.At(-372, -34, 92, 96, 1), showButton.At(-24, -34, 330, 112, 1),
            speedUpButton.At(-24, -34, 330, 112, 1));
    }

    /// <summary>A narrow column has no room for words beside the buttons.</summary>
    protected override void OnLateFrame() => better.active = rectTransform.size.X > 900;

    protected override void OnStarted()
    {
        // The event is static and would keep calling a card that is gone, hence the paired
        // removal. It tells only of later upgrades, so the present state is set by the call below.
        Follow(() => RecruitmentScreen.upgraded += UpdateInfoTextAnimation, () => RecruitmentScreen.upgraded -= UpdateInfoTextAnimation);
        UpdateInfoTextAnimation();
    }

    public void UpdateTimer(TimeSpan remaining)
    {
        // Half a second left is not ready yet; zero or a time already past is.
        var ready = remaining.TotalSeconds <= 0;
        timerText.text = ready ? Keys.New_prospects_ready : $"{Keys.New_prospects_will_be} {Formatting.TimeSpanString(remaining, 3)}";
        // The text changes with every call, the buttons only when the state turns.
        if (prospectsReady == ready) return;
        (showButton.active, speedUpButton.active) = (ready, !ready);
        prospectsReady = ready;
    }

    /// <summary>The text moves while the next level can be paid.</summary>
    public void UpdateInfoTextAnimation()
    {
        // Gold that exactly meets the cost is enough. At the highest level there is no next one,
        // and the text stands still.
        if (Building.Of(ScreenType.Recruitment).next is { } next && Player.instance.gold >= next.costGold) infoTextAnimation.Play();
        else infoTextAnimation.Stop();
    }
}
