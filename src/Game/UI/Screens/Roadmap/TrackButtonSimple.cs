namespace Game;

public partial class TrackButtonSimple
{
    public static event Action<Track>? globalFirstRewardClaimed;

    protected static void TellFirstRewardClaimed(Track track) => globalFirstRewardClaimed?.Invoke(track);
}
