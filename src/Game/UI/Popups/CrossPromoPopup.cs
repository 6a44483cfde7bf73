/*
 * Offers the player one thing to join. Find looks for it in a fixed order, club, event, season
 * pass, and returns null when nothing fits. Show opens the popup only for a find, and Init puts
 * its icon, texts and button label into the parts that Build left blank. The button then runs the
 * action that came with the promotion.
 */
namespace Game;

/// <summary>Tells of something else in the game that the player isn't part of yet: a club, an event, the season's pass.</summary>
public partial class CrossPromoPopup : AbstractPopup
{
    sealed record Promotion(string icon, LocalText title, LocalText info, LocalText way, Action go);

    Promotion promotion;
    Image picture;
    Label titleText, infoText;
    PushButton button;

    /// <summary>Whether there is something in the game that the player could still join.</summary>
    public static bool hasSomething => Find() != null;

    /// <summary>
    /// Searches anew, so a call with nothing to promote ends quietly without a popup.
    /// </summary>
    public static async Task Show()
    {
        if (Find() is { } found) await Open<CrossPromoPopup>(popup => popup.Init(found));
    }

    static Promotion? Find()
    {
        // Before the game is initialized, or without a player, the answer is null, so hasSomething
        // can be asked that early.
        if (GameCore.instance is not { isInitialized: true } || Player.instance is not { } player) return null;
        // The first match wins: a player without a club is sent to the clubs even while an event
        // is running.
        if (IsOpen(ScreenType.Club) && player.club == null)
            return new("club", Keys.Join_club, Keys.Join_a_club_popup_text, Keys.Find_club, static () => ClubScreen.Open());
        // Looks at the first available event only. Once its starting track is completed, the
        // search goes on to the season pass.
        if (IsOpen(ScreenType.Worldmap) && Worldmap.instance.roadmaps.Find(
            static road => road.isEvent && road.IsAvailable()) is { startingTrack.isCompleted: false } road)
            return new("eventToken", road.label.TryTranslate(), Keys.Events_info, Keys.Play_event, () => RoadmapScreen.Open(road));
        // A premium, classic or tour purchase rules the pass out. So does a missing
        // currentSeasonPass, because null doesn't match the pattern.
        return IsOpen(ScreenType.SeasonPass) && Defs.currentSeason != null
            && player.currentSeasonPass is { boughtPremium: false, boughtClassic: false, boughtTour: false }
            ? new("seasonPass", Keys.Season_pass, SeasonPassScreen.explanation, Keys.Show_me, SeasonPassScreen.Open) : null;
    }

    /// <summary>
    /// A place without a gate counts as open: the comparison is then null != false, which is true.
    /// </summary>
    static bool IsOpen(ScreenType type) => Place.Of(type).gate?.isAvailable != false;

    void Init(Promotion promotion)
    {
        this.promotion = promotion;
        picture.sprite = Icons.GetRimmed(promotion.icon);
        titleText.Say(promotion.title);
        infoText.Say(promotion.info);
        button.label!.Say(promotion.way);
    }

    public void OnClick() => promotion.go();

    [Template("Popups/CrossPromoPopup")]
    void Build()
    {
        var window = Kit.Window(Keys.More_games, OnClickClose, Look.Purple, 960);
        picture = new Image { name = "Picture", preserveAspect = true, takesTouches = false };
        titleText = Kit.Line(default, Lettering.Title, TextAlign.Center);
        infoText = Kit.Text(default, align: TextAlign.Center);
        // This label only holds the place until Init replaces it with the promotion's own.
        button = Kit.Button(Keys.Show_me, OnClick);
        button.shines = true;
        window.ShowFirst(Kit.LitPoster(picture, 260, 0, 640, -130, Look.Purple), 300, 300).body.Add(titleText.Top(300, 90),
            infoText.Top(396, 190), button.Alone());
        AddWindow(window);
    }
}
