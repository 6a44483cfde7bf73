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
        picture.Add(award = Kit.Icon("finish").At(0, 0, 430, 430));
    }

    void ShowPlace(int place) => award.sprite = Icons.Get(place switch { 1 => "trophy", 2 => "medalSilver", 3 => "medalBronze", < 0 => "badLucker", _ => "finish" });
}
