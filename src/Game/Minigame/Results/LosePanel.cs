namespace Game;

/// <summary>Every end of a race but a victory. It brings something, too.</summary>
public sealed partial class LosePanel : ResultPanel, IResultPanel
{
    public Label finishedText, reasonText;
    public PushButton againButton;
    /// <summary>Why the player lost a race that he rode himself, and what helps.</summary>
    public string? advice;

    public void Init(Transaction reward, int place, bool simulated, TrackSubTrophyType subTrophy, int extraAdRewardMultiplier)
    {
        finishedText.text = place switch
        {
            1 => Keys.Congratulations,
            -1 => Keys.You_havent_finished,
            _ => Keys.You_finished_place.Translate(("{number}", $"<size=90>#{place}</size>")),
        };
        ShowPlace(place);
        ShowReason(advice ?? (simulated && place < 0 ? Keys.Not_finished_too_weak.ToString() : null), simulated);
        SetBackgroundAngle();
        SetRewards(reward);
        Show(simulated);
    }
}
