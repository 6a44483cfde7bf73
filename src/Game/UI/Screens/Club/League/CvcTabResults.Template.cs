/*
 * Builds the widget tree of the results tab and keeps the references that the other half of the
 * class fills with data. Build puts the card for the last round, the heading of the races and the
 * empty text at the head of the scrolling list, so race entries added later come below them.
 * ShowPlace paints the placing inside that card, while the spinner lies outside the list.
 */
namespace Game;

partial class CvcTabResults
{
    const float ResultHeight = 214;

    public Widget previousRoundResultPanel, lastReportsPanel, noReportsText, loadingAnimator;
    public RectTransform clubsListContent;
    public Label clubsName, prestigePointsGainText, clubCoinsGainText, endPositionNumberText;
    public Image clubsFlag, leagueMovementImage;
    public LeagueBadge leagueBadge;
    Image placeGround;
    readonly Group buttons = new();
    bool isOffering;

    void Build()
    {
        loadingAnimator = Kit.Spinner().At(0, 60, 190, 190);
        noReportsText = Kit.Empty("sprint", Keys.No_reports_found).Sized(0, 500);
        // Both start hidden: Fill shows the spinner while it downloads and the text when it ends
        // up with no reports.
        loadingAnimator.active = noReportsText.active = false;
        var list = BuildList(out clubsListContent, gap: 8);
        clubsListContent.sceneObject.Add(previousRoundResultPanel = BuildLastRound(),
            lastReportsPanel = new Box { name = "Races" }.Sized(0, 76)
                .With(Kit.Section(Keys.This_round_races, "sprint").At(-28, 0, 0, 72, 0)),
            noReportsText);
        Add(buttons, list, loadingAnimator);
    }

    Image BuildLastRound()
    {
        endPositionNumberText = Kit.Line(default, Lettering.Display.Sized(92), TextAlign.Center);
        (placeGround, leagueMovementImage) =
            (new() { name = "Place", takesTouches = false }, new() { name = "Movement", preserveAspect = true, takesTouches = false });
        clubsFlag = Kit.Flag(null);
        clubsName = Kit.Literal("", Lettering.RowTitle);
        // The name has a strip 46 high, room for one line, so a long name must not wrap.
        clubsName.wraps = false;
        (prestigePointsGainText, clubCoinsGainText) = (Kit.Line(default, Lettering.Number), Kit.Line(default, Lettering.Number));
        return Kit.Card(onColor: true).Sized(0, ResultHeight).With(
            placeGround.At(22, 4, 158, 158, 0).With(endPositionNumberText.Fill(8, 0, 8, 0)), leagueMovementImage.At(192, 4, 74, 74, 0),
            Kit.Line(Keys.Last_round_result, Lettering.Heading).Top(18, 54, 290, 190), clubsFlag.At(290, -80, 54, 38, 0, 1),
            clubsName.Top(76, 46, 356, 190),
            new Box { name = "Gains" }.Top(130, 60, 290, 190)
                .With(new Row { gap = 34, align = new(0, 0.5f) }, prestigePointsGainText, clubCoinsGainText),
            leagueBadge = new LeagueBadge(132).At(-26, 4, 132, 144, 1));
    }

    /// <summary>
    /// A placement of 0 stands for no place: the number stays empty and the arrow is hidden, though
    /// the ground still takes its colours from the movement. A placement of 3 shows "3" with the
    /// arrow.
    /// </summary>
    void ShowPlace(int placement, Movement movement)
    {
        var (look, arrow) = MovementLook.Of(movement);
        placeGround.sprite = Skins.Ground(look.top, look.face);
        endPositionNumberText.style = endPositionNumberText.style.Outlined(look.lip);
        endPositionNumberText.text = placement == 0 ? "" : $"{placement}";
        leagueMovementImage.sprite = Icons.Get(arrow);
        leagueMovementImage.active = placement != 0;
    }
}
