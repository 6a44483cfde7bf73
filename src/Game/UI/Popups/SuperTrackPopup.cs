namespace Game;

/// <summary>A cycle of a super track is done: what it brought. So far a plain dialog.</summary>
public static class SuperTrackPopup
{
    public static Task Show(SuperTrack track, Transaction reward, bool isGem) =>
        Dialog.Show(Keys.Congratulations, $"{TrackHelper.GetLocalizedTrackLabel(track)}\n{(isGem ? reward.GetAmount(ResourceType.gems) : reward.GetAmount(ResourceType.gold)):N0}", Keys.Ok);
}
