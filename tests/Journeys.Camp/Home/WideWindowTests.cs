/*
 * Changes the shape of the window while screens and popups are open, and checks that the layout
 * follows and comes back exactly. The usual course is to wait for the content, take the settled
 * places of all widgets, Turn to the wide shape, Turn back and let AssertBack compare. Two further
 * tests work in the wide window itself, with cards that must stay inside it and riders dragged
 * between crew and team. The window's shape is static state, so Dispose has to restore it.
 */
using System.Numerics;

namespace Journeys.Home;

/// <summary>On a desktop the window gets another shape whenever its owner likes.</summary>
public sealed class WideWindowTests : IDisposable
{
    static readonly (int width, int height) wide = (1280, 720);
    /// <summary>
    /// Read when the test object is created, before any test changes the shape.
    /// </summary>
    readonly (int width, int height) usual = Device.screen;
    readonly GamePlayer player = GamePlayer.At(ScreenType.Roadmap);

    public void Dispose()
    {
        Device.screen = usual;
        player.Dispose();
    }

    /// <summary>
    /// Setting the shape isn't enough: the game has to play on for a moment to lay itself out anew.
    /// </summary>
    void Turn((int, int) window)
    {
        Device.screen = window;
        player.Play(0.5f);
    }

    /// <summary>As long as the server hasn't answered, a wheel turns or there is nothing at all.</summary>
    void WaitForContent(Widget whole)
    {
        // A single widget counts as still empty, and one part named "wheel" is enough to go on
        // waiting.
        player.Until(
            () => whole.sceneObject.FindAll<Widget>() is { Count: > 1 } parts && parts.TrueForAll(static part => part.name != "wheel"));
        player.Play(1);
    }

    /// <summary>
    /// Of all parts, without what moves them for a moment, and without timers: they come with the server's answer, and each second has
    /// another width.
    /// </summary>
    static List<(string, Vector2, Vector2)> Places(Widget? whole = null) =>
        [.. (whole ?? GamePlayer.Find<Spread>()!).sceneObject.FindAll<Widget>()
            .Where(static part => part.name != "Timer" && part.sceneObject.FindAbove<TimerUI>() == null)
            .Select(static part => (part.name, Vector2.Round(part.rectTransform.offsetMin), Vector2.Round(part.rectTransform.size)))];

    /// <summary>Places that stay the same for a second: what still flies in has come.</summary>
    List<(string, Vector2, Vector2)> Settled(Widget? whole = null)
    {
        // Each round keeps the last places, plays a second, stores the new ones and compares the
        // two. If the places are A, then B, then B again, the wait ends after the second round and
        // B is returned.
        var places = Places(whole);
        player.Until(() =>
        {
            var before = places;
            player.Play(1);
            return before.SequenceEqual(places = Places(whole));
        });
        return places;
    }

    /// <summary>What passes by for a moment is waited for.</summary>
    void AssertBack(List<(string, Vector2, Vector2)> before, Widget? whole = null)
    {
        // Allows up to ten more seconds for the old places to return. The comparison is then made
        // once more as an assertion, so that a failure shows which places differ.
        for (var seconds = 0; seconds < 10 && !before.SequenceEqual(Places(whole)); seconds++) player.Play(1);
        Assert.Equal(before, Places(whole));
    }

    [Fact]
    public void AScreenThatWasWideForAWhileIsAsBefore()
    {
        foreach (var screen in new[]
        {
            ScreenType.Preplay, ScreenType.Shop, ScreenType.Train, ScreenType.SeasonPass, ScreenType.Club, ScreenType.Pvp,
            ScreenType.Achievements, ScreenType.LegendaryChain, ScreenType.DailyReward, ScreenType.ClubChat, ScreenType.CvcPreplay,
            ScreenType.Skills, ScreenType.Gym, ScreenType.Recruitment, ScreenType.Trainers,
            ScreenType.Delivery, ScreenType.Worldmap, ScreenType.TrophyRoom, ScreenType.PvpHistory, ScreenType.Leaderboard,
            ScreenType.Techtree, ScreenType.Roadmap,
        })
        {
            player.Open(screen);
            player.Play(3);
            WaitForContent(GamePlayer.Find<Spread>()!);
            var before = Settled();
            Turn(wide);
            // Had the wide window changed nothing, coming back to the same places would prove
            // nothing.
            Assert.NotEqual(before, Places());
            Turn(usual);
            AssertBack(before);
        }
        Assert.Empty(player.errors);
    }

    [Fact]
    public void APopupThatWasWideForAWhileIsAsBefore()
    {
        player.Open(ScreenType.Camp);
        // The actions only start the popups and don't wait for them, so the test can go on while
        // each is open.
        foreach (var open in new Action[]
        {
            static () => Dialog.ShowAndGetDialog("Closed", "Not yet.", firstButtonText: "OK").SetIcon(Icons.Get("lock")),
            static () => OthersPopup.Show().Forget(),
            static () => InboxPopup.Show().Forget(), static () => UserDetailPopup.Show(Player.instance.id_user).Forget(),
            static () => DailyRewardPopup.Show(new([new SimpleResource(ResourceType.gold, 5)]), 1).Forget(),
            static () => ContactSupportPopup.Show().Forget(), static () => CampOfferPopup.Show(
                GameCoreEngine.GameCore.instance.trades.Find(static trade => trade.type == TradeType.CYCLIST)!).Forget(),
            static () => BonusRedeemPopup.Show().Forget(), static () => CampSeasonPassPopup.Show(false, false).Forget(),
            static () => PvpRewardsPopup.Show(1, 1, 1).Forget(), static () => ManageDataPopup.Show().Forget(),
            static () => ClubManagementPopup.ShowAndGetPopup(new() { name = "Half Wheels", country = "nl" }),
        })
        {
            open();
            // Until the confetti has fallen.
            player.Play(6);
            // Whichever popup lies on top is tested. That is the one just opened, because each is
            // closed at the end of its round.
            var popup = AbstractPopup.top!;
            WaitForContent(popup);
            var before = Settled(popup);
            Turn(wide);
            Assert.NotEqual(before, Places(popup));
            Turn(usual);
            AssertBack(before, popup);
            popup.OnClickClose();
            player.Play(1);
        }
        Assert.Empty(player.errors);
    }

    [Theory]
    [InlineData(ScreenType.Achievements), InlineData(ScreenType.Gym)]
    public void NoCardLeavesAWindowThatBecomesNarrower(ScreenType screen)
    {
        Device.screen = wide;
        player.Open(screen);
        player.Play(1);
        // Tries the widths 1280, 1250, 1220, 1190, 1160 and 1130, and lays the screen out at each
        // without opening it again.
        for (var width = wide.width; width > 1100; width -= 30)
        {
            Turn((width, wide.height));
            var cards = GamePlayer.Find<Spread>()!.sceneObject.FindAll<Widget>()
                .Where(static part => part is AchievementEntry or GymCyclistEntry);
            // The centre of the rightmost card may lie at 95 percent of the width at most, which
            // is 1073.5 at 1130. Max throws when there are no cards, so an empty screen doesn't
            // pass.
            Assert.InRange(cards.Max(static card => Screen.ToPixels(card.rectTransform.center).X), 0, width * 0.95f);
        }
    }

    [Fact]
    public void RidersGoFromTheRowsToTheTeamAndBack()
    {
        Device.screen = wide;
        player.Open(ScreenType.Preplay);
        player.Play(1);
        var (crew, team) = (GamePlayer.Find<Crew>()!, GamePlayer.Find<PreplayTeam>()!);
        var assembler = GamePlayer.Find<PreplayScreen>()!.teamAssembler;
        // Empties the team first, so that the main slot is free and all these riders stand in the
        // rows when their places are noted.
        foreach (var slot in team.slots)
            if (slot.cyclistCard is { } rider) assembler.TransferCard(rider);
        player.Play(1);
        var (card, places) = (crew.crewCards[^1], crew.crewCards.ConvertAll(static card => card.rectTransform.center));
        player.Drag(card.name, "TeamSlot_0");
        player.Until(() => team.mainSlot.cyclistCard == card);
        Assert.Equal(team.mainSlot.rectTransform.center, card.rectTransform.center);
        assembler.TransferCard(card);
        player.Until(() => crew.crewCards.Contains(card));
        player.Play(0.5f);
        // The card may return to another position in the list, so it is compared with the place
        // noted for its present index, not with the one it left.
        Assert.Equal(places[crew.crewCards.IndexOf(card)], card.rectTransform.center);
    }
}
