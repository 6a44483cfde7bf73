/*
 * Checks the gym's list of riders: its order, the way to one rider and back, the purchase of a
 * further place, and what a beginner is told. Tests start a player in the state they need, then
 * compare the cards on the screen with the team in Cyclists.instance. The order is read from where
 * the cards lie, through firstNames, and Arrive waits for each change of screen.
 */
namespace Journeys.Riders;

/// <summary>The whole crew at a glance, and the way to each of them.</summary>
public sealed class GymTests : IDisposable
{
    GamePlayer player;

    public void Dispose() => player.Dispose();

    static Player me => Player.instance;
    static List<Cyclist> team => Cyclists.instance.GetCurrentTeam();
    static IEnumerable<GymCyclistEntry> shown => GamePlayer.Find<GymScreen>()!.sceneObject.FindAll<GymCyclistEntry>();
    /// <summary>
    /// Gives the first three names as the eye reads them: upper rows first, then from left to
    /// right. Heights are rounded so that tiny differences don't split a row: 399.8 and 400.1 both
    /// count as 400.
    /// </summary>
    static string[] firstNames => [.. shown.OrderByDescending(static entry => MathF.Round(entry.rectTransform.center.Y))
        .ThenBy(static entry => entry.rectTransform.center.X).Take(3).Select(static entry => entry.cyclist.name!)];

    void Arrive(ScreenType type) => player.Until(
        () => ScreenManager.instance is { inTransition: false } screens && screens.currentScreen?.screenType == type, what: $"{type}");

    [Fact]
    public void FromTheCampToARiderAndBackToWhereTheListWas()
    {
        player = GamePlayer.At(ScreenType.Camp);
        player.Tap("Crew");
        Arrive(ScreenType.Gym);
        player.TakePicture("gym");
        Assert.Equal(team.OrderByDescending(static rider => rider.power).Take(3).Select(static rider => rider.name), firstNames);

        // Sorted by time: riders whose training is done come first, then those who are soon done.
        player.Tap("clock");
        player.Play(0.5f);
        // Riders without an end time are left out of the expected order, so the first three cards
        // must all be riders who have one.
        var byTime = team.Where(static rider => CrewOrders.GetEnd(rider) != null).OrderBy(CrewOrders.GetEnd)
            .Select(static rider => rider.name!).ToArray();
        Assert.Equal(byTime.Take(3), firstNames);
        player.WaitFor("Ready");
        player.TakePicture("gym-time");
        player.Tap(byTime[1]);
        Arrive(ScreenType.Train);
        player.Press(Key.Escape);
        Arrive(ScreenType.Gym);
        // Coming back must keep the order by time and not fall back to the one by power.
        Assert.Equal(byTime.Take(3), firstNames);
    }

    [Fact]
    public void AFullGymSellsOnePlaceMore()
    {
        player = GamePlayer.At(ScreenType.Gym, static (him, content) =>
        {
            // Run first, so that the gems set afterwards hold. 4000 of them cover the place
            // offered for 3,000.
            LatePlayer.BecomeUndisturbed(him, content);
            (him.user.gems, him.user.spend_resource_gems) = (4000, 2000);
        });
        var (gems, places) = (me.gems, me.maxCyclistCount);
        // 0 is the lower end of the list, where the offer stands. The gym has more than one scroll
        // view, so the vertical one is picked.
        GamePlayer.Find<GymScreen>()!.sceneObject.FindAll<ScrollView>().First(static view => view.vertical).verticalNormalizedPosition = 0;
        player.Play(0.5f);
        player.TakePicture("gym-offer");
        player.Tap("3,000");
        player.Tap("Buy");
        player.Until(() => me.maxCyclistCount == places + 1);
        // The purchase has already raised the number of extra places, so the price paid belongs to
        // one less: after going from 0 to 1 it is ExtraPlace(0).
        Assert.Equal(gems - RiderPrices.ExtraPlace(me.extra_gym_slots - 1), me.gems);
        player.WaitFor("Find cyclists");
    }

    [Fact]
    public void WhatABeginnerCantDoYetSaysWhyAndLeadsOn()
    {
        // A returning player is used without the preparation for a late one, so that upgrades and
        // trainers are still locked.
        player = GamePlayer.Returning();
        player.Start().WaitForHome();
        player.Open(ScreenType.Gym);
        player.WaitFor("Train me!");
        player.TakePicture("gym-new");
        player.Tap("Upgrade");
        player.WaitFor("Opens at");
        player.TakePicture("gym-locked");
        player.Tap("Race");
        Arrive(ScreenType.Roadmap);
        player.Open(ScreenType.Gym);
        player.Tap("Trainers");
        player.WaitFor("Win ");
        player.Press(Key.Escape);
        player.Until(static () => GamePlayer.Find<Dialog>() == null);
        player.Tap("Find cyclists");
        Arrive(ScreenType.Recruitment);
    }
}
