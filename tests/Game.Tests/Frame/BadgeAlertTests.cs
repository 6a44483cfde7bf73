/*
 * Checks what a badge shows for the sources in the groups its receiver is subscribed to. A source
 * reports to its group object, the receiver combines the groups by its count mode, and the badge
 * displays the outcome, which Shown reduces to one string. The receiver subscribes before the
 * sources exist, so the values have to reach it as they change.
 */
using Engine;
using Game;
using GameCoreEngine;

namespace Tests.Frame;

[Collection("engine")]
public class BadgeAlertTests : IDisposable
{
    readonly BadgeAlertUI badge = Template.Make<BadgeAlertUI>();
    readonly BadgeAlertReceiver receiver = new();
    readonly object group = new(), other = new();

    public BadgeAlertTests()
    {
        MainThread.Take();
        Scenes.Clear();
        Loop.Frame(0);
        receiver.badgeAlertUI = badge;
        badge.Add(receiver);
        Scenes.active.Add(badge.sceneObject);
    }

    public void Dispose() => Scenes.Clear();

    string? Shown => badge.state != BadgeAlertUI.State.Shown ? null : badge.mode == BadgeAlertUI.Mode.Clock ? "clock" : badge.badge.text;

    /// <summary>
    /// Sums above nine are cut: 4 + 5 shows "9", 4 + 7 = 11 shows "9+". ActiveSources counts the
    /// sources instead of adding their counts, hence 2.
    /// </summary>
    [Theory]
    [InlineData(BadgeAlertReceiver.CountMode.Sum, 4, 5, "9"), InlineData(BadgeAlertReceiver.CountMode.Sum, 4, 7, "9+")]
    [InlineData(BadgeAlertReceiver.CountMode.ActiveSources, 4, 7, "2"), InlineData(BadgeAlertReceiver.CountMode.Exclamation, 0, 7, "!")]
    [InlineData(BadgeAlertReceiver.CountMode.None, 4, 7, null), InlineData(BadgeAlertReceiver.CountMode.Sum, 0, 0, null)]
    public void GroupsAreCountedTogether(BadgeAlertReceiver.CountMode mode, int first, int second, string? shown)
    {
        receiver.countMode = mode;
        receiver.SubscribeToGroup(group);
        receiver.SubscribeToGroup(other);
        using BadgeAlertSource one = new(group) { count = first }, two = new(other) { count = second };
        Assert.Equal(shown, Shown);
        // Both sources are still alive here, so the badge must empty through the unsubscribing
        // alone.
        receiver.UnsubscribeFromGroup(group);
        receiver.UnsubscribeFromGroup(other);
        Assert.Null(Shown);
    }

    [Fact]
    public void WhatTakesTimeShowsAClockUntilItIsDone()
    {
        receiver.SubscribeToGroup(group);
        using BadgeAlertSource source = new(group) { finishedAt = ServerTime.UtcNow.AddMinutes(1) };
        Assert.Equal("clock", Shown);
        source.finishedAt = ServerTime.UtcNow.AddMinutes(-1);
        Assert.Equal("!", Shown);
        badge.sceneObject.Destroy();
        Loop.Frame(0);
        // The source outlives its badge, and a change to it must not fail on the destroyed one.
        source.count = 0;
    }
}
