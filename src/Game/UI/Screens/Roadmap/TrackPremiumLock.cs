namespace Game;

/// <summary>A track beside the usual way, which has to be bought first. The lock tells its price and sells it.</summary>
public sealed class TrackPremiumLock : Widget
{
    readonly Group touches = new();
    SprintTrack track;

    public void Init(TrackButtonSimple button)
    {
        track = button.sprintTrack;
        var price = Kit.Button(GetCostString(track.GetUnlockCostTailored()), () => OnClick().Forget(), Look.Purple);
        price.interactable = track.state != TrackState.Locked;
        button.ui!.Add(this.Bottom(-34, 84, -6, -6).With(touches, price.Fill()));
    }

    public static string GetCostString(Transaction cost) => cost.GetDescription(bigGlyph: true);

    async Task OnClick()
    {
        var cost = track.GetUnlockCostTailored();
        var pressed = await Dialog.Show(Keys.Bonus_path, Keys.Bonus_path_dialog_message, $"{Keys.Unlock_for} {GetCostString(cost)}");
        if (pressed != DialogButton.First || !await ResourcesHandler.CheckEnoughResources(cost)) return;
        if (await touches.Ask(() => ServerApi.instance!.UnlockTrack(track.id_track)) == null) return;
        track.UnlockPremium();
        PlayerResources.Apply(cost, asCost: true);
        if (!this.Exists()) return;
        AudioPlayer.PlayOneShotSfx2D(AudioLibrary.unlockedSound);
        sceneObject.Destroy();
    }
}
