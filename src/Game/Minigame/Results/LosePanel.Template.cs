namespace Game;

partial class LosePanel
{
    Image award;

    [Template("Results/LosePanel")]
    void Build()
    {
        Build(Look.Navy, Hue.Club, Hue.Night);
        finishedText = band.titleText;
        tipText.Say(Keys.Lose_panel_pro_tip);
        reasonText = Kit.Text(default, Lettering.Label.Sized(40).In(Palette.White), TextAlign.Center);
        actions.Add(reasonText.Top(1370, 116, 90, 90));
        picture.Add(Kit.Glow().At(0, 0, 900, 900), award = Kit.Icon("finish", rimmed: true).At(0, 0, 430, 430));
    }

    /// <summary>Why there is no place.</summary>
    void ShowReason(bool isUnfinished, bool simulated)
    {
        reasonText.active = isUnfinished;
        if (!isUnfinished) return;
        reasonText.Say(simulated ? Keys.Not_finished_too_weak : hasQuit ? Keys.Not_finished_race_left : Keys.Not_finished_out_of_breath);
        tipText.Top(1504, 110, left: 90, right: 90);
    }

    void ShowPlace(int place) => award.sprite = Icons.GetRimmed(place switch { 1 => "trophy", 2 => "medalSilver", 3 => "medalBronze", < 0 => "badLucker", _ => "finish" });
}
