/*
 * Asks the player for a rating and remembers when the player agreed. ShouldShow is the test for a
 * caller, and Show opens the window. A Yes stamps the server's time in the local storage, under
 * the class's name, and ShouldShow reads that stamp back. Then the server is told, the review
 * window is requested and the popup closes with a word of thanks.
 */
namespace Game;

/// <summary>Asks somebody who has played for a while for some stars.</summary>
public sealed partial class ReviewPopup : AbstractPopup
{
    /// <summary>
    /// A Yes younger than this holds the question back, even while has_reviewed is still false.
    /// </summary>
    static readonly TimeSpan pause = TimeSpan.FromDays(3);
    readonly Group buttons = new();

    /// <summary>At every second level of the time that was played, until the player has said yes.</summary>
    public static bool ShouldShow(AchievementType type, int level) =>
        level % 2 == 0 && type == AchievementType.play_time && !Player.instance.has_reviewed
        && (!AppLocalStorage.instance!.timeStamps.TryGetValue(nameof(ReviewPopup), out var said) || said < ServerTime.UtcNow - pause);

    public static Task<ReviewPopup> Show() => Open<ReviewPopup>(inTurn: true);

    Task OnClickYes() => buttons.Locked(async () =>
    {
        // Stamped before anything is awaited, so a call that fails afterwards still leaves the
        // pause in force.
        AppLocalStorage.instance!.timeStamps[nameof(ReviewPopup)] = ServerTime.UtcNow;
        await ServerApi.instance!.UpdatePlayerDataAuthorized("has_reviewed", true);
        await IAReviewWindow.RequestReview();
        OnClickClose();
        Toast.Show(Keys.Thank_you).Forget();
    });

    [Template("Popups/ReviewPopup")]
    void Build()
    {
        var window = Kit.Window(Keys.Rate_our_game, OnClickClose, height: 780);
        var stars = new Box { name = "Stars" }.With(new Row { gap = 10, align = new(0.5f, 0.5f) });
        for (var i = 0; i < 5; i++) stars.Add(Kit.Icon("tierStar", rimmed: true).Sized(130, 130));
        window.ShowFirst(new Image(Skins.Poster(Look.Blue)) { name = "Poster", takesTouches = false }.With(stars.At(0, 0, 180, 180)),
            beside: 780).body.Add(buttons, Kit.Text(Keys.Rate_our_game_text, align: TextAlign.Center).Top(250, 130),
                Kit.Choices(Kit.Button(Keys.Later, OnClickClose, Look.White), Kit.Button(Keys.Yes, () => OnClickYes().Forget()))
                    .Bottom(0, 140));
        AddWindow(window);
    }
}
