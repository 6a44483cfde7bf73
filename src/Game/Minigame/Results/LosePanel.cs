namespace Game;

/// <summary>Every end of a race but a victory. It brings something, too.</summary>
public sealed partial class LosePanel : ResultPanel, IResultPanel
{
    public Label finishedText, reasonText;
    /// <summary>The player himself has ended the race.</summary>
    public bool hasQuit;

    public void Init(Transaction reward, int place, bool simulated, TrackSubTrophyType subTrophy, int extraAdRewardMultiplier)
    {
        finishedText.text = place switch
        {
            1 => Keys.Congratulations,
            -1 => Keys.You_havent_finished,
            _ => Keys.You_finished_place.Translate(("{number}", $"<size=90>#{place}</size>")),
        };
        ShowPlace(place);
        ShowReason(place < 0, simulated);
        SetBackgroundAngle();
        SetRewards(reward);
        Show(simulated);
    }
}
