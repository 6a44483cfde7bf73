/*
 * Builds the widgets of the popup and places its rewards. Build has to run before the rest of the
 * popup is used, because the other methods fill its labels and buttons without checking for them.
 * It leaves the popup hidden; showing a track then fills in the texts and calls PlaceReward.
 */
using SkiaSharp;

namespace Game;

partial class TrackPopup
{
    public const float Height = 386;
    const float TipWidth = 64;

    public Label nameText => panel.titleText;
    public Plate powerText;
    public Label rewardText, firstRewardText;
    public PushButton playButton, simulateButton;
    public MultiSimulateButton multiSimulateButton;
    /// <summary>
    /// Switches the three buttons together. Simulate also reads it, to ignore a press while another
    /// simulation is starting.
    /// </summary>
    readonly Group buttons = new();
    Panel panel;
    Image bubblePointer;
    Widget firstReward;
    Label rewardCaption, firstRewardCaption;

    void Build()
    {
        panel = new Panel(" ");
        powerText = panel.ShowNumber("power", Keys.Opponents_power, 300);
        rewardText = Kit.Line(default, Lettering.Number.Sized(38));
        firstRewardText = Kit.Line(default, Lettering.Number.Sized(38));
        // The track is read when the button is pressed, so one button serves whichever track was
        // shown last.
        playButton = Kit.Button(Keys.Race, () => playClicked?.Invoke(track), Look.Green, "energy", default);
        (playButton.name, playButton.shines) = ("Play", true);
        simulateButton = Kit.Button(Keys.Simulate, OnClickSimulate, Look.Yellow, icon: "simulate");
        multiSimulateButton = new();
        multiSimulateButton.timesChosen += OnClickMultiSimulate;
        // The whole card can be pressed and lists the rewards. SetReward hides it when there is
        // nothing to tell.
        firstReward = Kit.Pressable(Inset(Skins.PurpleInset, firstRewardCaption = Caption(Look.Purple.lip), firstRewardText),
            OnClickFirstRewardInfo);
        panel.body.Add(new Box { name = "Rewards" }.Top(0, 92).With(new Row { gap = 18, stretch = true },
                Inset(Skins.Inset, rewardCaption = Caption(Palette.Slate).Say(Keys.Per_race), rewardText).Flexible(),
                firstReward.Flexible(1.25f)),
            // Each has its own place, whichever others there are: nobody who wants to race shall simulate.
            new Box { name = "Buttons" }.Bottom(0, 132).With(buttons, new Row { gap = 18, stretch = true },
                Fixed(multiSimulateButton).Flexible(0.48f), Fixed(playButton).Flexible(), Fixed(simulateButton).Flexible(0.74f)));
        bubblePointer = new Image(Skins.PanelTip) { name = "Tip", takesTouches = false };
        // A press beside the popup's buttons doesn't reach the map.
        takesTouches = true;
        // The tip starts in the middle; Show moves it sideways to the button of the track.
        Add(bubblePointer.At(0, 34, TipWidth, 44, 0.5f, 1), panel.Fill());
        // Show takes a hidden popup as the sign to play the rise, so it must start hidden.
        active = false;
    }

    /// <summary>Places the reward. Alone it has room beside its caption, and is larger.</summary>
    void PlaceReward(bool isAlone)
    {
        // The popup is reused from track to track, so both cases set each value again. Alone, the
        // amounts stand at size 52 to the right of the caption, from 200 on; otherwise at size 38
        // below it, from 38 down.
        rewardCaption.Top(isAlone ? 26 : 8, isAlone ? 40 : 32, 22, 16);
        rewardText.Fill(isAlone ? 200 : 22, isAlone ? 0 : 38, isAlone ? 30 : 12, isAlone ? 0 : 8);
        rewardText.align = isAlone ? TextAlign.Right : TextAlign.Left;
        rewardText.style = Lettering.Number.Sized(isAlone ? 52 : 38);
        rewardCaption.style = rewardCaption.style.Sized(isAlone ? 32 : 26);
    }

    /// <summary>
    /// The row lays out this box, not the button. Hiding the button leaves the box in place, so its
    /// neighbors neither move nor grow.
    /// </summary>
    static Box Fixed(Widget button) => new Box { name = "Place" }.With(button.Fill());

    static Label Caption(SKColor color) => Kit.Line(default, Lettering.Label.Sized(26).In(color));

    /// <summary>
    /// The places are those that PlaceReward gives to a reward that isn't alone.
    /// </summary>
    static Image Inset(Picture ground, Label caption, Label amounts) =>
        new Image(ground) { name = "Reward" }.With(caption.Top(8, 32, 22, 16), amounts.Fill(22, 38, 12, 8));
}
