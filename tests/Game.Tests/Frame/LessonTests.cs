/*
 * Checks which progress reports a lesson sends to the server and which rider each selection rule
 * picks. The lesson test builds a starter, two stages and two buttons, opens the gate, clicks
 * through and compares the recorded queries. The constructor installs the fake backend in static
 * state, and Dispose takes it out again, so one test's queries don't reach the next.
 */
using System.Text.RegularExpressions;
using Engine;
using GameCoreEngine;
using Tests;
using SelectionType = Game.SelectorGym.SelectionType;

namespace Game.Tests.Frame;

[Collection("engine")]
public sealed partial class LessonTests : ScreenTest
{
    /// <summary>
    /// The parameter isOpen serves as a mutable field. Open changes it before it raises the event,
    /// so a listener that reads isAvailable at once already sees true.
    /// </summary>
    sealed class Gate(bool isOpen) : FeatureAvailability
    {
        public override bool isVisible => true;
        public override bool isAvailable => isOpen;
        public override bool isBadgeAlertable => true;
        public override void Init() { }
        public override void Dispose() { }

        public void Open()
        {
            isOpen = true;
            OnAvailabilityChanged();
        }
    }

    readonly FakeBackend backend = new() { answer = """{"data": {"advanceProgressHandTutorial": {"result": true}}}""" };

    public LessonTests()
    {
        ServerApi.backend = backend;
        _ = new ServerApi();
    }

    public override void Dispose()
    {
        ServerApi.DisposeSingleton();
        ServerApi.backend = null;
        base.Dispose();
    }

    [GeneratedRegex(@"finishedStage: (-?\d+), isFinalStage: (\w+)")]
    private static partial Regex Report();

    /// <summary>What the server hears while a feature opens (or is open already) and both buttons of its lesson are pressed.</summary>
    [Theory]
    [InlineData(null, false, "0 false, 1 false, 2 true")]
    [InlineData(null, true, "-1 true")]
    [InlineData(2, false, "0 false, 1 false, 2 true")]
    public void ALessonBeginsWhenItsFeatureOpensAndBeginsAnewAfterARestart(int? earlier, bool wasOpen, string expected)
    {
        // With null the storage starts empty. With 2 it holds a lesson completed to its last
        // stage, and yet the same three reports are expected.
        _ = new TutorialStorage(earlier is { } stage ? [new() { type = TutorialType.Merge, completedStage = stage }] : []);
        var gate = new Gate(wasOpen);
        Button[] buttons = [new(), new()];
        root.Add(buttons);
        root.Add(new TutorialStarter { type = TutorialType.Merge, featureAvailability = gate });
        // The stages count from 1 and only the second is final, so the 0 and -1 in the expected
        // reports belong to neither button.
        for (var i = 0; i < buttons.Length; i++)
            root.Add(new TutorialStage { type = TutorialType.Merge, stage = i + 1, isFinalStage = i == 1, targetButton = buttons[i],
                delayBeforeStart = 0 });
        Loop.Frame(0.1f);
        gate.Open();
        foreach (var button in buttons)
        {
            Loop.Frame(0.1f);
            button.Click();
        }
        // The requests may pass each other on their way.
        SpinWait.SpinUntil(() => backend.queries.Count == expected.Split(',').Length, TimeSpan.FromMinutes(1));
        // Sorting the reports makes the order of arrival irrelevant. If the wait above ran out,
        // the missing report shows up here as a difference.
        Assert.Equal(expected, string.Join(", ", backend.queries.Select(static query => Report().Match(query))
            .Select(static found => $"{found.Groups[1]} {found.Groups[2]}").Order()));
    }

    /// <summary>Riders as tier/highest tier, "!" at the top level.</summary>
    [Theory]
    [InlineData("3/4 2/2 2/2!", SelectionType.BestForMaxTierUpgrade, 2)]
    [InlineData("3/4 2/2 2/2", SelectionType.BestForMaxTierUpgrade, 1)]
    [InlineData("3/4 2/3 2/3", SelectionType.BestForMaxTierUpgrade, 0)]
    [InlineData("1/4 4/4 3/4", SelectionType.BestForTrainer, 1)]
    public void TheGymsLessonIsAboutWhomItHelpsMost(string riders, SelectionType selection, int expected)
    {
        // Reads single digits by position: "2/2!" gives tier 2, highest tier 2 and level 999,
        // while without "!" the level is 1.
        var team = riders.Split(' ').Select(static text => new Cyclist(new() { tier = (byte)(text[0] - '0'),
            max_tier = (byte)(text[2] - '0'), level = text.EndsWith('!') ? 999 : 1, skills = [] })).ToList();
        Assert.Equal(expected, team.IndexOf(SelectorGym.Choose(team, selection)!));
    }
}
