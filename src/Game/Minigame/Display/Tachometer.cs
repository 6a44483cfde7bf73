/*
 * Shows the player's speed as digits and as a needle. While the widget is active, the routine
 * Follow reads the speed once per period, writes the digits and lets HandleSpeedChange set the
 * needle's goal and the colors. OnFrame then eases the dial towards that goal, so it moves
 * smoothly between two readings.
 */
using SkiaSharp;

namespace Game;

/// <summary>The speed in km/h. Green when it is good, red with "Max" when more is not possible.</summary>
public sealed class Tachometer : Widget
{
    /// <summary>
    /// Good and Full are parts of the range from base to top speed, not of the top speed itself.
    /// With 10 and 20 m/s at the ends, green begins above 18 m/s.
    /// </summary>
    const float Good = 0.8f, Full = 0.95f, KmhOfMs = 3.6f, NeedleSpeed = 7;

    public float speedUpdatePeriod = 0.33f;
    public SKColor redBackground = new(0xFFFF5959), greenBackground = new(0xFF9CFF7C);
    public Speedometer dial;
    public Label maxLabel;

    /// <summary>In m/s, at the ends of the dial.</summary>
    Vector2 speedBarRange;
    RacerPlayer racerPlayer;
    Routine? loop;
    /// <summary>
    /// The goal from 0 to 1, not what the dial shows at the moment.
    /// </summary>
    float needle;
    bool isInitialized;

    void Build() => Add(dial = new Speedometer().Fill(),
        maxLabel = Kit.Line(Keys.Max, Lettering.Title.In(Palette.White), TextAlign.Center).Top(176, 80, left: 40, right: 40));

    protected override void OnStarted()
    {
        racerPlayer = SprintManager.instance!.racerPlayer;
        speedBarRange = new(racerPlayer.controller.baseSpeed, racerPlayer.controller.maxSpeed);
        isInitialized = true;
    }

    protected override void OnActivated() => loop = Run(Follow());
    protected override void OnDeactivated() => loop?.Stop();

    /// <summary>The needle swings to where it was told to go.</summary>
    protected override void OnFrame() => dial.value += (needle - dial.value) * MathF.Min(1, Time.deltaTime * NeedleSpeed);

    IEnumerator<Wait?> Follow()
    {
        // Activation can start this routine before OnStarted has set the rider and the range, so
        // it gives that a frame.
        if (!isInitialized) yield return Wait.Frame;
        var point = System.Globalization.NumberFormatInfo.CurrentInfo.NumberDecimalSeparator;
        var pause = Wait.Seconds(speedUpdatePeriod);
        while (true)
        {
            var speed = racerPlayer.currentSpeed;
            // Cut off, not rounded: 12.34 m/s gives 444 tenths, shown as 44 and a smaller 4.
            var tenths = (int)(speed * KmhOfMs * 10);
            dial.speedText.text = $"{tenths / 10}{point}<size=0.6em>{tenths % 10}</size>";
            HandleSpeedChange(speed);
            yield return pause;
        }
    }

    void HandleSpeedChange(float speed)
    {
        var (low, high) = (speedBarRange.X, speedBarRange.Y);
        // An empty range would divide by zero, so the needle rests at 0 then.
        needle = low == high ? 0 : Math.Clamp((speed - low) / (high - low), 0, 1);
        var isFull = needle > Full;
        dial.speedText.active = dial.unitText.active = !isFull;
        maxLabel.active = isFull;
        dial.color = isFull ? redBackground : needle is > Good and < Full ? greenBackground : SKColors.White;
    }
}
