/*
 * Covers the button of a sprint track with a lock, a price and a surface to press, and sells the
 * track. Init attaches it and keeps it in step with the track's state. OnClick asks the player,
 * checks his resources and then asks the server; the track opens and the price is taken only after
 * its answer. Fall then drops the lock and removes the widget.
 */
namespace Game;

/// <summary>A track that has to be bought first. The lock tells its price and sells it, wherever the stone is pressed.</summary>
public sealed class TrackPremiumLock : Widget
{
    const float FallSeconds = 2;

    public Vector2 unlockStartVelocity = new(0, 900), animationGravity = new(0, -2500);
    /// <summary>Off while it is being bought. The button stays on, and says so.</summary>
    readonly Group buying = new();
    PushButton lockButton;
    Button stone;
    Image lockImage;
    SprintTrack track;

    /// <summary>
    /// The button must have its ui already, since the lock is added to it.
    /// </summary>
    public void Init(TrackButtonSimple button)
    {
        track = button.sprintTrack;
        lockButton = Kit.Button(GetCostString(track.GetUnlockCostTailored()), () => OnClick().Forget(), Look.Purple);
        lockImage = Kit.Icon("lock", rimmed: true);
        stone = new(() => OnClick().Forget()) { name = "Stone", takesTouches = true };
        // Done once by hand, because the event tells only of later changes.
        EnableWhenReady(track);
        Follow(() => track.stateChanged += EnableWhenReady, () => track.stateChanged -= EnableWhenReady);
        // Under what the track brings.
        button.ui!.Add(this.Fill()
            .With(stone.Fill(), lockButton.Bottom(-76, 84, -6, -6), lockImage.At(22, -54, 62, 62, 1, 0).With(buying)));
    }

    public static string GetCostString(Transaction cost) => cost.GetDescription(bigGlyph: true);

    /// <summary>
    /// On a locked track the price can be seen but not pressed, and the stone is gone.
    /// </summary>
    void EnableWhenReady(Track changed) => lockButton.interactable = stone.active = changed.state != TrackState.Locked;

    async Task OnClick()
    {
        // A press during the request to the server gets only a message, so the track isn't bought
        // twice.
        if (!buying.interactable)
        {
            Dialog.Show(Keys.Processing, Keys.Processed_purchase).Forget();
            return;
        }
        // Read anew at each press; the dialog, the check and the payment all use this one cost.
        var cost = track.GetUnlockCostTailored();
        var pressed = await Dialog.AskToPay(Keys.Bonus_path, Keys.Bonus_path_dialog_message, $"{Keys.Unlock_for} {GetCostString(cost)}");
        if (pressed != DialogButton.First || !await ResourcesHandler.CheckEnoughResources(cost)) return;
        // Without an answer nothing is unlocked and nothing is paid.
        if (await buying.Ask(() => ServerApi.instance!.UnlockTrack(track.id_track)) == null) return;
        // The purchase counts even if the map was left meanwhile; only the animation needs the
        // widget.
        track.UnlockPremium();
        PlayerResources.Apply(cost, asCost: true);
        if (this.Exists()) Run(Fall());
    }

    /// <summary>The lock springs open and drops off the map.</summary>
    IEnumerator<Wait?> Fall()
    {
        lockButton.active = stone.active = false;
        FloatingText.Show(Keys.Unlocked, FloatingText.turquoise, 90, new(0, 75, 0), transform);
        AudioPlayer.PlayOneShotSfx2D(AudioLibrary.unlockedSound);
        // With the default values the lock rises for 0.36 seconds, by about 160, then falls, and
        // ends some 3200 below its place after 2 seconds.
        var velocity = unlockStartVelocity;
        for (var time = 0f; time < FallSeconds; time += Time.deltaTime)
        {
            lockImage.shift += velocity * Time.deltaTime;
            velocity += animationGravity * Time.deltaTime;
            yield return null;
        }
        sceneObject.Destroy();
    }
}
