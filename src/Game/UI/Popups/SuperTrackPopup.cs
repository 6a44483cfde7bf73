namespace Game;

/// <summary>The great reward of a super track: a cycle of its races is won.</summary>
public sealed class SuperTrackPopup : GreatRewardPopup
{
    public Picture gemsSprite = Icons.Get("mergePileGem5"), goldSprite = Icons.Get("mergePileGold5");

    protected override SoundClip openingSound => AudioLibrary.greatReward;

    public static async Task Show(SuperTrack track, Transaction reward, bool gemTrack) =>
        await Load<SuperTrackPopup>().Init(track, reward, gemTrack);

    public Task Init(SuperTrack track, Transaction reward, bool gemTrack) =>
        Reveal(reward, gemTrack ? gemsSprite : goldSprite, "", track.isCompleted ? $"{Keys.Max}" : null);

    [Template("Popups/SuperTrackPopup")]
    void Build() => Build(Keys.Congratulations);
}
