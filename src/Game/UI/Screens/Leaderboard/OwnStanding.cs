/*
 * Shows the player's own standing as a banner above a two-column grid of rider cards. The
 * constructor builds all of it once, and the calls after that only change texts, pictures and
 * visibility. Show and ShowPlace are independent: the first fills banner and cards from the player
 * and his team, the second brings in the place, which stays hidden until then.
 */
namespace Game;

/// <summary>
/// The player himself beside the leaderboards of a wide window: his place, his power, his club, and the riders who make him strong.
/// </summary>
public sealed class OwnStanding : Widget
{
    const int Riders = 4;
    const float Gap = 14, BannerHeight = 214;
    /// <summary>
    /// Two rows of cards, since four riders stand in two columns.
    /// </summary>
    public const float Height = BannerHeight + Gap + 2 * (UserDetailCyclistCard.Height + Gap);

    readonly Image face = Kit.Face(0, PortraitForm.Round);
    readonly Banner banner;
    readonly Plate placeText, powerText, clubText;
    readonly UserDetailCyclistCard[] riders =
        [.. Enumerable.Range(0, Riders).Select(static _ => new UserDetailCyclistCard { active = false })];

    public OwnStanding()
    {
        banner = Kit.Banner(face);
        (placeText, powerText, clubText) = (banner.AddFact("podium"), banner.AddFact("power"), banner.AddFact("club"));
        placeText.active = false;
        Add(banner.Top(0, BannerHeight), new Box { name = "Riders" }.Fill(top: BannerHeight + Gap).With(
            [new Grid { columns = 2, fill = true, gap = new(Gap), cell = new(0, UserDetailCyclistCard.Height) }, .. riders]));
    }

    public void Show()
    {
        if (!active) return;
        var player = Player.instance;
        // The strongest come first, so the face in the banner is that of the top rider; with an
        // empty team the face stays as it was.
        var strongest = Cyclists.instance.GetCurrentTeam().OrderByDescending(static rider => rider.power).Take(Riders).ToList();
        if (strongest is [{ face_composition: [var first, ..] }, ..]) face.sprite = Portraits.Get(first, PortraitForm.Round);
        (banner.titleText.text, banner.flag.sprite) = (player.name, Flags.Get(player.country));
        powerText.text = $"{player.highest_power:N0}";
        clubText.active = player.club != null;
        clubText.text = player.club is { } club ? TextTags.Literal(club.name) : "";
        // Zip ends with the shorter list: with three riders the fourth card gets no Init.
        foreach (var (card, rider) in riders.Zip(strongest)) card.Init(rider);
    }

    public void ShowPlace(int place)
    {
        placeText.active = true;
        placeText.text = $"{place:N0}";
    }
}
