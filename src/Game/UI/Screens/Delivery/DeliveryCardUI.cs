/*
 * Draws a DeliveryCard and passes presses back to it, while the card itself decides what happens.
 * Init builds the face once; SetState then swaps the button for the card's state, and SetTime,
 * which works only while Delivering, refreshes the countdown. Only the current state's button is
 * held in a field, so a change of gold reaches the send button or nothing.
 */
namespace Game;

/// <summary>How a delivery looks: its truck on its road, what it brings, and the one thing to do.</summary>
public sealed class DeliveryCardUI : Widget
{
    /// <summary>Every truck has its own country.</summary>
    static readonly string[][] countries =
    [
        ["roundTree", "windmill", "house", "fir"], ["tower", "roundTree", "orangeTower", "tower"],
        ["snowyFir", "cliff", "snowyFir", "cliff"], ["palm", "sheep", "palm", "lighthouse"], ["fir", "house", "roundTree", "sheep"],
        ["roundTree", "tower", "roundTree", "windmill"], ["roundTree", "house", "fir", "windmill"],
    ];

    public readonly Group inputGroup = new();
    SceneCard face;
    PushButton? speedupButton, sendButton;
    DeliveryDef definition;

    public float height { get; private set; }

    public void Init(DeliveryCard card)
    {
        definition = card.definition;
        // Ids count from 1 and wrap after the seven countries: id 8 gets index 0 again. An id of 0
        // would give -1 and throw.
        face = Kit.SceneCard(definition.pictureTruck, definition.labelTruck, $"{definition.reward_type}", $"+{definition.rewardAmount}",
            countries[(definition.id - 1) % countries.Length]);
        height = face.rectTransform.sizeDelta.Y;
        PointerEvents.Of(face).clicked += _ => card.OnClick();
        this.Fill().Add(inputGroup, face.Fill());
        // Held in a local so that both lambdas act on the same player, even if Player.instance is
        // replaced.
        var player = Player.instance;
        Follow(() => player.goldChanged += ShowWhetherPaid, () => player.goldChanged -= ShowWhetherPaid);
    }

    void ShowWhetherPaid(int change) => sendButton?.tooDear = Player.instance.gold < definition.costGold;

    public void SetState(DeliveryCard card)
    {
        speedupButton = sendButton = null;
        face.passed = 0;
        switch (card.state)
        {
            case DeliveryCard.State.Idle:
                sendButton = face.ShowOpen(Keys.Deliver, () => card.StartDelivery().Forget(), "gold", $"{definition.costGold:N0}");
                ShowWhetherPaid(0);
                break;
            case DeliveryCard.State.Delivering:
                speedupButton = face.ShowRunning(() => card.Speedup().Forget(), "");
                break;
            case DeliveryCard.State.Claim:
                face.ShowReady(() => card.Claim().Forget());
                // Leaves before the timer is switched on, as there is nothing left to wait for.
                return;
            default:
                face.ShowLocked(default);
                // Only a lacking player level goes into the title; a press names a lacking
                // delivery level too, through ExplainLock.
                if (Player.instance.level < definition.requiresPlayerLevel)
                    face.titleText.Say(Keys.Player_level_required.Translate(("{number}", $"{definition.requiresPlayerLevel}")));
                break;
        }
        face.timer.active = true;
        // Idle and locked cards show the full duration; for a running one SetDelivering writes the
        // remaining time right after.
        face.timer.text = Write(TimeSpan.FromSeconds(definition.costTimeSeconds));
    }

    /// <param name="passed">0 to 1.</param>
    /// <param name="gems">Ends it at once; 0 where that can't be had.</param>
    public void SetTime(TimeSpan remaining, float passed, int gems)
    {
        // More time left than the delivery takes would give a value below 0.
        face.passed = Math.Clamp(passed, 0, 1);
        face.timer.text = Write(remaining);
        speedupButton!.active = gems > 0;
        speedupButton.price.text = $"{gems}";
    }

    public static string Write(TimeSpan time) => Formatting.TimeSpanString(time, 2);
}
