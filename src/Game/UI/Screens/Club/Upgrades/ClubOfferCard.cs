namespace Game;

/// <summary>
/// What a club buys with its prestige: what it does stands on two lines, and how long it lasts under the button. 176 high.
/// </summary>
public abstract class ClubOfferCard : StateCard
{
    const float Height = 176, TextLeft = 140;

    protected static readonly string prestige = ResourceType.prestige_points.Glyph();

    protected ClubOfferCard()
    {
        captionText.wraps = true;
        captionText.place = TextPlace.Top;
        this.Sized(0, Height);
    }

    /// <summary>Anybody may press it; who may not buy hears why.</summary>
    protected void ShowPrice(LocalText text, Action clicked, int price) =>
        ShowOpen(text, clicked, "prestige", $"{price:N0}").greyed = !Clubs.IsPlayerManager();

    public static Task<DialogButton> Forbid() =>
        Dialog.ShowAlert(Keys.Forbidden, Keys.Only_club_leader_and_assistants_can_buy_club_upgrades);

    protected override void Arrange()
    {
        base.Arrange();
        picture.At(24, 14, 96, 96, 0);
        timer.At(-18 - actionWidth / 2, 16, 0, 48, 1, 0);
        timer.rectTransform.pivot = new(0.5f, 0);
    }

    protected override void LayTexts()
    {
        action.At(-18, timer.active ? 30 : 4, actionWidth, 96, 1);
        titleText.Top(16, 44, TextLeft, actionWidth + 36);
        captionText.Top(64, 92, TextLeft, actionWidth + 36);
    }
}
