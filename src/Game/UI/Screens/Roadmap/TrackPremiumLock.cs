namespace Game;

/// <summary>A track beside the usual way, which has to be bought first. The lock tells its price and sells it.</summary>
public sealed class TrackPremiumLock : Widget
{
    SprintTrack track;
    bool isUnlocking;

    public void Init(TrackButtonSimple button)
    {
        track = button.sprintTrack;
        var price = Kit.Button(Keys.Unlock, () => OnClick().Forget(), Look.Purple);
        price.text = GetCostString(track.GetUnlockCostTailored());
        price.interactable = track.state != TrackState.Locked;
        button.Add(this.Bottom(-34, 84, -6, -6).With(price.Fill()));
    }

    public static string GetCostString(Transaction cost) => cost.GetDescription(bigGlyph: true);

    async Task OnClick()
    {
        if (isUnlocking) return;
        var cost = track.GetUnlockCostTailored();
        var pressed = await Dialog.Show(Keys.Bonus_path, Keys.Bonus_path_dialog_message, $"{Keys.Unlock_for} {GetCostString(cost)}");
        if (pressed != DialogButton.First || isUnlocking || !await ResourcesHandler.CheckEnoughResources(cost)) return;
        if (await UnlockTrack(cost) && this.Exists()) sceneObject.Destroy();
    }

    async Task<bool> UnlockTrack(Transaction cost)
    {
        isUnlocking = true;
        try
        {
            await ServerApi.instance!.UnlockTrack(track.id_track);
            track.UnlockPremium();
            return PlayerResources.Apply(cost, asCost: true);
        }
        catch (GraphQLException refusal)
        {
            Log.Error($"UnlockTrack. Track: {track.id_track}");
            var error = new GraphQLExceptionTW(refusal, logErorrs: true);
            Log.Exception(error);
            if (this.Exists()) ServerErrorPopup.Show(error, fallbackToExceptionMessage: true).Forget();
            return false;
        }
        finally
        {
            isUnlocking = false;
        }
    }
}
