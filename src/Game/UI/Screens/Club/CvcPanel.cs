namespace Game;

/// <summary>The league of clubs, with tabs of its own.</summary>
public sealed partial class CvcPanel : Widget
{
    public event Action? boosterBought;

    /// <summary>The section has come into view.</summary>
    public void ActivateLeaguesTab(ClubTab tab) { }

    void OnBoosterBought() => boosterBought?.Invoke();

    void Build() => Add(Kit.Empty("eliteLeague", Keys.Coming_soon_info).Fill(bottom: BottomPanel.Height));
}
