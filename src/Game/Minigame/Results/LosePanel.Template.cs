/*
 * Builds the page for a race without victory on ResultPanel's frame and places it for narrow and
 * wide windows. Init fills it through ShowPlace and ShowReason; the latter lays the page out
 * again, because the places depend on the reason and the tip.
 */
namespace Game;

partial class LosePanel
{
    Image award;
    bool hasTip;

    [Template("Results/LosePanel")]
    void Build()
    {
        // Comes first, as it creates the band, tip and buttons used below.
        Build(Look.Navy, Hue.Club, Hue.Night);
        finishedText = band.titleText;
        tipText.Say(Keys.Lose_panel_pro_tip);
        reasonText = Kit.Text(default, Lettering.Label.Sized(40).In(Palette.White), TextAlign.Center);
        actions.Add(reasonText, againButton = Kit.Button(Keys.Try_again, null, Look.Purple));
        againButton.active = false;
        picture.Add(Kit.Glow().At(0, 0, 900, 900), award = Kit.Icon("finish", rimmed: true).At(0, 0, 430, 430));
    }

    /// <summary>Why it was lost.</summary>
    void ShowReason(string? reason, bool hasTip)
    {
        (reasonText.active, this.hasTip) = (reason != null, hasTip);
        reasonText.text = reason ?? "";
        Lay(page.isWide);
    }

    protected override void Lay(bool isWide)
    {
        base.Lay(isWide);
        award.scale = isWide ? AwardInWideWindow : 1;
        // With a tip the reason ends at 1370 + 116 = 1486, just above the tip at 1504; without one
        // it may reach down to 1620.
        if (isWide) reasonText.At(WideAside, -BelowReward, 1100, 230, 0.5f, 1);
        else reasonText.Top(1370, hasTip ? 116 : 250, 90, 90);
        if (!isWide && reasonText.active) tipText.Top(1504, 110, left: 90, right: 90);
    }

    /// <summary>Beside the reward's button: the same race once more.</summary>
    public void OfferRevenge()
    {
        againButton.active = true;
        // On the 1080 wide content both buttons get 455, with a gap of 30 between them.
        againButton.Bottom(96, 156, left: 70, right: 555);
        claimButton.Bottom(96, 156, left: 555, right: 70);
    }

    void ShowPlace(int place) => award.sprite =
        Icons.GetRimmed(place switch { 1 => "trophy", 2 => "medalSilver", 3 => "medalBronze", < 0 => "badLucker", _ => "finish" });
}
