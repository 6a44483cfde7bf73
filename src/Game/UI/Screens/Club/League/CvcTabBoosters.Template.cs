/*
 * Builds the booster page: a card that unfolds to show the members, a line of explanation, and the
 * pause that stands in for the list between rounds. The booster entries themselves are added to
 * the same list by Fill.
 */
namespace Game;

partial class CvcTabBoosters
{
    const float ClosedHeight = 110, OpenHeight = 900;

    public Widget topPanel, loadingAnimation, list;
    public RectTransform boostersContent, clubMemberBoostersContent;
    public Label clubBoostersAmountText, boostersInfoText;
    PushButton showButton;
    readonly Group buttons = new();

    void Build()
    {
        clubBoostersAmountText = Kit.Line(default, Lettering.Number, TextAlign.Right);
        boostersInfoText = Kit.Text(Keys.Boosters_effects_info, Lettering.Label.In(Palette.White), TextAlign.Center).Sized(0, 60);
        showButton = Kit.IconButton("down", OnClickShow, Look.Blue);
        var members = Kit.List(out clubMemberBoostersContent, gap: 6, side: 0);
        // The mask cuts off the members' list while the card is folded. That list starts 110 down
        // and is 900 - 110 - 24 = 766 high, so it fits the unfolded card.
        topPanel = Kit.Card(onColor: true).Sized(0, ClosedHeight).With(new Mask { radius = 36 },
            Kit.Icon("sprint").At(22, -10, 80, 80, 0, 1), Kit.Line(Keys.Club_boosters, Lettering.Heading).At(122, -18, 500, 64, 0, 1),
            clubBoostersAmountText.At(-120, -18, 220, 64, 1, 1), showButton.At(-14, -8, 84, 88, 1, 1),
            members.Get<ScrollView>()!.Top(ClosedHeight, OpenHeight - ClosedHeight - 24, 18, 18));
        list = BuildList(out boostersContent, gap: 12);
        boostersContent.sceneObject.Add(topPanel, boostersInfoText);
        Add(buttons, list, loadingAnimation = BuildPause());
    }
}
