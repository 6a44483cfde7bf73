/*
 * Shows the outcome of club races in one of two panels, which share an interface so that the
 * screen can hold either in one field. Init fills in the rewards, sets the background and then
 * shows the panel. Both panels take their reward lines from CvcWinPanel.LinesOf, so a win and a
 * defeat list them in the same order.
 */
using Visibility = Game.IResultPanel.Visibility;

namespace Game;

/// <summary>How races for the club ended, and what they brought.</summary>
public interface IResultCvcPanel
{
    event Action<ResultPanel, Visibility>? visibilityChanged;
    Visibility visibility { get; }

    void Init(List<Resource> rewards, int leaguePointsGain, int wonMatchesCount, int results);
    void Hide();
}

/// <summary>At least one race was won.</summary>
public sealed class CvcWinPanel : ResultPanel, IResultCvcPanel
{
    public Label resultText, countOfWinsText;
    readonly Winner winner = new();

    public void Init(List<Resource> rewards, int leaguePointsGain, int wonMatchesCount, int results)
    {
        // The count is shown for several races at once: 3 wins in 5 races give "3 / 5", while a
        // single race hides it.
        countOfWinsText.active = results > 1;
        countOfWinsText.text = $"{wonMatchesCount} / {results}";
        // The league points get a line whatever their amount, so the list has one line even when
        // there are no rewards.
        SetRewards(LinesOf(rewards, leaguePointsGain));
        SetBackgroundAngle();
        Show(simulated: false);
        winner.Show();
        resultText.Say(Keys.You_won);
    }

    /// <summary>What the league counts comes first.</summary>
    internal static IEnumerable<(int amount, string glyph)> LinesOf(List<Resource> rewards, int leaguePointsGain) =>
        [(leaguePointsGain, TmpIcons.leaguePoint), .. rewards.Select(static reward => (reward.amount, reward.type.Glyph()))];

    protected override void Celebrate()
    {
        content.Add(new Confetti(90, 1700).At(0, 260, 10, 10));
        AudioPlayer.PlayOneShotSfx2D(AudioLibrary.contestWon);
    }

    void Build()
    {
        Build(Look.Red, Hue.Legendary, Hue.Night);
        backgroundTop.Add(glow = Kit.Glow().At(0, -440, 1700, 1700, 0.5f, 0));
        // This is the title of the band itself and not a new label, so what Init says through it
        // appears there.
        resultText = band.titleText;
        countOfWinsText = Kit.Line(default, Lettering.Display.Sized(110).Outlined(), TextAlign.Center);
        picture.Add(winner.Fill());
        actions.Add(countOfWinsText);
    }

    protected override void Lay(bool isWide)
    {
        base.Lay(isWide);
        winner.Lay(isWide);
        if (isWide) countOfWinsText.At(WideAside, -BelowReward, 1000, 130, 0.5f, 1);
        else countOfWinsText.Top(1390, 130, 100, 100);
    }
}

/// <summary>No race was won. It brings something, too.</summary>
public sealed class CvcLosePanel : ResultPanel, IResultCvcPanel
{
    readonly Widget cloud = Kit.Icon("badLucker");

    /// <summary>
    /// The two counts are here for the sake of the interface; this panel doesn't show them.
    /// </summary>
    public void Init(List<Resource> rewards, int leaguePointsGain, int wonMatchesCount, int results)
    {
        SetRewards(CvcWinPanel.LinesOf(rewards, leaguePointsGain));
        SetBackgroundAngle();
        Show(simulated: false);
        AudioPlayer.PlayOneShotSfx2D(AudioLibrary.contestLost);
    }

    void Build()
    {
        Build(Look.Navy, Hue.Club, Hue.Night);
        band.titleText.Say(Keys.You_lost);
        picture.Add(cloud.At(0, 0, 430, 430));
    }

    protected override void Lay(bool isWide)
    {
        base.Lay(isWide);
        // The scale is set in both cases, so that the cloud returns to its full size when a wide
        // window becomes narrow.
        cloud.scale = isWide ? AwardInWideWindow : 1;
    }
}
