/*
 * Shows a message for a number of real seconds and then removes itself. Show loads the popup and
 * returns the task of its lifecycle, which ends after the instance is released; ShowAndForget
 * starts the same without a waiter. A popup taken from LoadPopup has neither text nor end until
 * RunDialogLifecycleAsync is called on it.
 */
namespace Game;

/// <summary>A message that stays for a fixed time. Nothing closes it earlier.</summary>
public partial class TimedPopup : AbstractPopup
{
    public enum Duration { Short, Long }

    const float SHORT_DURATION = 2, LONG_DURATION = 3.5f;

    public Label messageText;

    public static Task Show(string message, Duration duration) =>
        Show(message, duration == Duration.Short ? SHORT_DURATION : LONG_DURATION);
    public static Task Show(string message, float seconds) => LoadPopup<TimedPopup>().RunDialogLifecycleAsync(message, seconds);
    public static void ShowAndForget(string message, Duration duration) => Show(message, duration).Forget();
    public static void ShowAndForget(string message, float seconds) => Show(message, seconds).Forget();

    public static T LoadPopup<T>() where T : TimedPopup => Load<T>();

    /// <summary>Shows a popup with another look, by the name of its template.</summary>
    public static TimedPopup LoadPopup(string templateName) =>
        Address.Instantiate<TimedPopup>("Popups/" + templateName) ?? throw new KeyNotFoundException($"{templateName} has no template");

    /// <summary>
    /// Does nothing, so that the back button can't cut the message short.
    /// </summary>
    protected override void OnAndroidBackButton() { }

    public virtual async Task RunDialogLifecycleAsync(string message, float duration)
    {
        messageText.text = message;
        // Rounded to whole milliseconds: 1.23456 becomes 1.235. Real time keeps the wait apart
        // from the game's clock.
        await Wait.Seconds(MathF.Round(duration * 1000) / 1000, Clock.Real);
        state = PopupState.Closed;
        Address.ReleaseInstance(this);
    }

    [Template("Popups/TimedPopup")]
    void Build()
    {
        var card = Kit.Card();
        card.takesTouches = false;
        messageText = Kit.Text(default, align: TextAlign.Center);
        Add(new PopupFrame(card).Fill().With(card.At(0, 120, 860, 220).With(messageText.Fill(48, 30, 48, 39), Motion.Popup(card, null))));
    }
}
