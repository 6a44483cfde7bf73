namespace Game;

/// <summary>
/// An ad, by one of the sponsors of the valley. Whoever sees it to its end gets what was promised for it; it can be left before.
/// </summary>
public sealed partial class SponsorSpot : AbstractPopup
{
    const float RewardedSeconds = 5, InterstitialSeconds = 2;
    static int shown;

    public Bar progress;
    public PushButton continueButton;

    bool isRewarded, isOver;

    /// <summary>Shows a sponsor's spot. True when it was watched to its end.</summary>
    public static async Task<bool> Show(AdType type)
    {
        await MainThread.Switch();
        var spot = Load<SponsorSpot>();
        spot.isRewarded = type == AdType.Rewarded;
        await spot.waitUntilClosed;
        return spot.isOver;
    }

    protected override bool makesWay => false;

    protected override void OnStarted() => Run(Play(isRewarded ? RewardedSeconds : InterstitialSeconds));

    IEnumerator<Wait?> Play(float seconds)
    {
        for (var time = 0f; time < seconds; time += Time.unscaledDeltaTime)
        {
            progress.value = time / seconds;
            progress.text = $"{MathF.Ceiling(seconds - time)}";
            yield return null;
        }
        isOver = true;
        progress.active = false;
        continueButton.active = true;
    }
}
