/*
 * Builds two fixed messages shown before a race, each with a face beside the text. Both templates
 * go through the shared Build and bring all their texts along, so nothing has to be filled in
 * after loading.
 */
namespace Game;

/// <summary>What a player hears who would start a race with too little.</summary>
partial class StaticDialog
{
    const int Cautious = 4;

    [Template("Popups/Dialogs/PreplayLowPowerDialog")]
    void BuildLowPower() => Build(Keys.Low_power, Keys.Low_power_advice, Cautious,
        Kit.Button(Keys.Race_anyway, OnClickFirst, Look.Yellow), Kit.Button(Keys.Train, OnClickSecond, icon: "gym"), Look.Red);

    [Template("Popups/Dialogs/SecondTrackTeamDialog")]
    void BuildSecondTrack() =>
        Build(Keys.Team_build, Keys.Second_track_team_info, Portraits.Tutor, Kit.Button(Keys.Show_me, OnClickFirst), null, Look.Blue);

    /// <summary>
    /// A null second button gives a single one standing alone; otherwise the two are laid out as
    /// choices. The face takes 216 units at the left, and the text begins at 250.
    /// </summary>
    void Build(LocalText title, LocalText text, int face, PushButton first, PushButton? second, Look look)
    {
        var window = Kit.Window(title, OnClickClose, look, height: 600);
        (firstButton, firstButtonText, dialogText) = (first, first.label!, Kit.Text(text, align: TextAlign.Left));
        Widget buttons = second == null ? first.Alone() : Kit.Choices(first, second).Bottom(0, 140);
        window.body.Add(Kit.Face(face).At(0, 0, 216, 216, 0, 1), dialogText.Top(0, 216, left: 250), buttons);
        AddDialog(window);
    }
}
