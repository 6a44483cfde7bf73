namespace Game;

/// <summary>How a race ended, and what it brings. Whoever opened it hides it again.</summary>
public interface IResultPanel
{
    public enum Visibility { Hidden, Showing, Shown, Hiding }

    event Action<ResultPanel, Visibility>? visibilityChanged;
    Visibility visibility { get; set; }

    /// <param name="place">1 for a win, -1 for a race that was not finished.</param>
    void Init(Transaction reward, int place, bool simulated, TrackSubTrophyType subTrophy, int extraAdRewardMultiplier);
    void Hide();
}
