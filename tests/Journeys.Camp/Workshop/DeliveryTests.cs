/*
 * Sends trucks from the delivery screen and checks what they cost, when they are back and what
 * they bring. A test first calls ComeWith, which creates the player that Dispose later ends. Press
 * then taps the button of a card, and the state of that card decides whether the tap sends a
 * truck, offers a speed-up or unloads. Results are read from the card on the screen, from the
 * delivery record and from the player's counters, so that screen and data are checked together.
 */
namespace Journeys.Workshop;

/// <summary>Trucks drive by the server's clock, whether somebody looks or not.</summary>
public sealed class DeliveryTests : IDisposable
{
    const int LabTruck = 1, TechTruck = 2;
    GamePlayer player;

    public void Dispose() => player.Dispose();

    static Player me => Player.instance;
    /// <summary>
    /// Single throws when the card is missing or there twice, and the delivery screen has to be
    /// open.
    /// </summary>
    static DeliveryCard Card(int id) =>
        GamePlayer.Find<DeliveryScreen>()!.sceneObject.FindAll<DeliveryCard>().Single(card => card.definition.id == id);
    /// <summary>
    /// Null as long as there is no record for this delivery, which is also the case again once it
    /// is unloaded.
    /// </summary>
    static DeliveryRecordDb? Record(int id) => Delivery.instance.deliveryRecordDbs.Find(record => record.deliveryId == id);

    /// <summary>
    /// Has to be the first call of a test, because it sets the field that Dispose uses. The gold is
    /// written after Become, so that it holds whatever Become does, and before FinishAchievements,
    /// which then works with the final amount.
    /// </summary>
    void ComeWith(int gold) => player = GamePlayer.At(ScreenType.Delivery, (him, content) =>
    {
        LatePlayer.Become(him, content);
        him.user.gold = gold;
        LatePlayer.FinishAchievements(him, content);
    });

    /// <summary>The one button of a card.</summary>
    void Press(int id) => player.Tap(Card(id).sceneObject.FindAll<PushButton>().Single());

    [Fact]
    public void ATruckComesHomeWhileTheGameIsClosedAndExactlyWhenItsCardHadSaidSo()
    {
        ComeWith(5000);
        var (points, items, sent) = (me.tech_points, me.merge_items.Sum(static row => row.amount), me.the_courier);
        Press(TechTruck);
        player.Until(static () => Card(TechTruck).state == DeliveryCard.State.Delivering);
        Assert.Equal((4200, sent + 1), (me.gold, me.the_courier));
        var end = Record(TechTruck)!.finishedAt;
        // With the first truck away none is left for this order: it brings a message, and the
        // final sum of gold shows that it cost nothing.
        Press(LabTruck);
        player.WaitFor("All trucks are on the road.");
        player.Press(Key.Escape);
        player.Close();

        // The clock moves by a span, not to a time. This leaves ten minutes, the next move one,
        // and the last goes to the end itself, so a truck that came early would be noticed.
        player.MoveClock(end - ServerTime.UtcNow - TimeSpan.FromMinutes(10));
        player.Start().WaitForHome();
        player.Open(ScreenType.Delivery);
        Assert.Equal((end, DeliveryCard.State.Delivering), (Record(TechTruck)!.finishedAt, Card(TechTruck).state));
        player.TakePicture("delivery");
        player.MoveClock(TimeSpan.FromMinutes(9));
        player.Play(0.5f);
        Assert.Equal(DeliveryCard.State.Delivering, Card(TechTruck).state);
        player.MoveClock(end - ServerTime.UtcNow);
        player.Until(static () => Card(TechTruck).state == DeliveryCard.State.Claim);

        // The truck is free again before anybody has unloaded it.
        Press(LabTruck);
        player.Until(static () => Card(LabTruck).state == DeliveryCard.State.Delivering);
        player.TakePicture("delivery-claim");
        Press(TechTruck);
        player.Until(static () => Card(TechTruck).state == DeliveryCard.State.Idle);
        Press(LabTruck);
        player.Tap("Speed up");
        player.Until(static () => Card(LabTruck).state == DeliveryCard.State.Claim);
        // The speed-up costs four times the coefficient, taken from 2340 gems.
        Assert.Equal(2340 - 4 * Defs.game.delivery_speedup_gem_cost_coeff, me.gems);
        Press(LabTruck);
        player.Until(static () => Card(LabTruck).state == DeliveryCard.State.Idle);
        // Both trucks were paid once: 5000 - 800 - 1200 = 3000 gold. The 0 says that unloading has
        // removed both records.
        void AssertUnloaded() => Assert.Equal((3000, points + 2, items + 4, sent + 2, 0),
            (me.gold, me.tech_points, me.merge_items.Sum(static row => row.amount), me.the_courier,
                Delivery.instance.deliveryRecordDbs.Count));
        AssertUnloaded();
        // Not even a plug that is pulled takes anything back.
        player.Abandon();
        player.Start().WaitForHome();
        AssertUnloaded();
        Assert.Equal("", string.Join("\n", player.errors));
    }

    /// <summary>Until the next answer of the server, the game believes a clock that was set wrong.</summary>
    [Fact]
    public void NoTruckLeavesForYears()
    {
        ComeWith(5000);
        // 365 * 30 days are nearly thirty years. The year falls below 2050 again only when the
        // server's time has replaced the wrong one, and then the second attempt can succeed.
        player.MoveClock(TimeSpan.FromDays(365 * 30));
        Press(TechTruck);
        player.WaitFor<ServerErrorPopup>();
        player.Press(Key.Escape);
        player.Until(static () => ServerTime.UtcNow.Year < 2050, 40);
        Press(TechTruck);
        player.Until(static () => Card(TechTruck).state == DeliveryCard.State.Delivering);
        // A truck sent by the wrong clock would be some 262,800 hours away.
        Assert.InRange((Record(TechTruck)!.finishedAt - ServerTime.UtcNow).TotalHours, 0, 2);
    }

    [Fact]
    public void WhoCannotPayKeepsHisTruckAndIsToldHowToGetGold()
    {
        ComeWith(700);
        Press(TechTruck);
        player.WaitFor<Dialog>();
        player.TakePicture("delivery-poor");
        player.Press(Key.Escape);
        player.Play(1);
        // 700 is less than the 800 this truck costs. No gold may be gone, and no record may be
        // left of the attempt.
        Assert.Equal((700, DeliveryCard.State.Idle, null), (me.gold, Card(TechTruck).state, Record(TechTruck)));
    }
}
