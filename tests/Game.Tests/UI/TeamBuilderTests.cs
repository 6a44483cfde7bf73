/*
 * Plays the team screen through a TeamAssembler, which joins a team, a crew row and a card
 * animator under one root. Cards move either by TransferCard, which stands for a tap, or by Drag,
 * which feeds touches into Input. Moves take time, so a test runs Frames before it reads the
 * outcome from Row, Places and the team's power. Every test starts with the same five riders in
 * the crew and an empty team.
 */
using System.Numerics;
using Engine;
using Game;
using GameCore.Tests.Players;
using GameCoreEngine;

namespace Tests.UI;

/// <summary>Riders are tapped and dragged between the crew and three places; a fourth is locked.</summary>
[Collection("engine")]
public class TeamBuilderTests : ScreenTest
{
    sealed class Three : Team
    {
        /// <summary>
        /// Keeps each power that was worked out, so a test can see how often a move causes it and
        /// with what result.
        /// </summary>
        public readonly List<int> powers = [];

        public Three()
        {
            for (var i = 0; i < 4; i++)
            {
                var slot = Template.Make<TeamSlot>();
                slots.Add(slot);
                // The place goes into slots, which the team works with, and also into the tree,
                // where a touch can find it.
                Add(slot.At(-400 + 250 * i, 500, 200, 290));
                if (i < 3) slot.Init(i);
                else slot.InitLocked(i, showUnlock: true);
            }
        }

        /// <summary>
        /// Nothing is stored; the tests read the team from its places.
        /// </summary>
        protected override void Keep(List<Cyclist?> riders) { }

        public override void UpdatePower()
        {
            // Empty places are left out first, so no null reaches the sum, and an empty team gives
            // 0.
            teamPower = GetTeam(removeEmptyPositions: true).Sum(static rider => rider!.power);
            powers.Add(teamPower);
        }
    }

    readonly Three team = new();
    readonly Crew crew = Template.Make<Crew>();
    readonly TeamAssembler assembler;
    /// <summary>
    /// Counts finished transitions, so that one move can be told from two.
    /// </summary>
    int arrivals;

    public TeamBuilderTests()
    {
        _ = new Fixture();
        Device.screen = (540, 960);
        var animator = Template.Make<PreplayCardAnimator>();
        root.Add(team.Fill(), crew.At(0, -400, 1080, 460), animator,
            assembler = new() { team = team, crew = crew, cardAnimator = animator });
        // The crew asks the team who is already placed, and both are ready before the assembler
        // starts.
        crew.Init([Rider("Ann", 50, train: true), Rider("Bob", 80), Rider("Cid", 80, train: true), Rider("Dan", 80), Rider("Eve", 20)],
            team.HasCyclist);
        assembler.Init();
        assembler.transitionFinished += () => arrivals++;
        Frames(2);
    }

    static Cyclist Rider(string name, int power, bool train = false)
    {
        // The id is the character code of the first letter, so each name needs a different one.
        var rider = new Cyclist(new() { id = name[0], name = name, power = power, skills = [], face_composition = [1] });
        if (train) rider.AddSkill(new() { type = SkillType.POWER_TRAIN, strength = 1 });
        return rider;
    }

    static void Frames(int count)
    {
        for (var i = 0; i < count; i++) Loop.Frame(1 / 60f);
    }

    /// <summary>
    /// Names from the crew in the order of their cards.
    /// </summary>
    string Row => string.Join(' ', crew.crewCards.Select(static card => card.cyclist.name));
    /// <summary>
    /// One entry for each place, the locked one included, with "-" for an empty one.
    /// </summary>
    string Places => string.Join(' ', team.GetTeam(removeEmptyPositions: false).Select(static rider => rider?.name ?? "-"));
    /// <summary>
    /// Finds a card whether its rider stands in the crew or in the team, and throws if there is
    /// none.
    /// </summary>
    CyclistCard Card(string name) => assembler.cards.First(card => card.cyclist.name == name);

    static Vector2 Middle(Widget widget) => Screen.ToPixels(widget.rectTransform.center);

    /// <summary>
    /// Moves the finger in five even steps, as a single jump would not show the direction of a drag
    /// on its way. The two frames let the drag be handled before the finger lifts, and the 30 after
    /// it give the card half a second to arrive. With letGo false the finger stays down.
    /// </summary>
    void Drag(Widget from, Vector2 to, bool letGo = true)
    {
        var start = Middle(from);
        Input.Add(new(InputKind.Move, start));
        Input.Add(new(InputKind.Down, start));
        for (var i = 1; i <= 5; i++) Input.Add(new(InputKind.Move, Vector2.Lerp(start, to, i / 5f)));
        Frames(2);
        if (letGo) Input.Add(new(InputKind.Up, to));
        Frames(30);
    }

    [Fact]
    public void TheCrewIsOrderedAndWhoeverComesBackGoesBehindHisEquals()
    {
        // Riders with the training skill come first, then the stronger ones, so Cid (80) and Ann
        // (50) stand before Bob (80). Equals keep the order in which they were given.
        Assert.Equal("Cid Ann Bob Dan Eve", Row);
        var bob = Card("Bob");
        Assert.True(assembler.TransferCard(bob));
        // While Bob is on his way, a second transfer of his card is refused.
        Assert.False(assembler.TransferCard(bob));
        Frames(30);
        Assert.Equal(("Cid Ann Dan Eve", "Bob - - -", 80), (Row, Places, team.teamPower));
        Assert.True(bob.isMainCyclist);
        Assert.True(assembler.TransferCard(bob));
        Frames(30);
        // Bob comes back behind Dan, who also has 80, though he stood before him at first.
        Assert.Equal(("Cid Ann Dan Bob Eve", "- - - -", 0, 2), (Row, Places, team.teamPower, arrivals));
    }

    [Fact]
    public void ACardIsDraggedToAPlaceAndTakesTheOneOfAnother()
    {
        Drag(Card("Ann"), Middle(team.slots[1]));
        Assert.Equal("- Ann - -", Places);
        team.powers.Clear();
        arrivals = 0;
        Drag(Card("Cid"), Middle(team.slots[1]));
        // Ann goes back to the crew as part of the same move: one arrival, and one power of 80
        // with no value in between.
        Assert.Equal(("Ann Bob Dan Eve", "- Cid - -", 1), (Row, Places, arrivals));
        Assert.Equal([80], team.powers);
        // Full: a tap has nowhere to go.
        foreach (var name in new[] { "Bob", "Dan" })
        {
            assembler.TransferCard(Card(name));
            Frames(30);
        }
        Assert.False(assembler.TransferCard(Card("Eve")));
        Assert.Equal("Bob Cid Dan -", Places);
        Drag(Card("Cid"), Middle(crew));
        // The place that Cid leaves stays empty; Dan does not move up.
        Assert.Equal(("Cid Ann Eve", "Bob - Dan -"), (Row, Places));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void WhatIsLetGoElsewhereGoesBack(bool overLock)
    {
        assembler.TransferCard(Card("Bob"));
        Frames(30);
        SceneObject? under = null;
        assembler.dragEndRejected += (_, found) => under = found;
        Drag(Card("Bob"), overLock ? Middle(team.slots[3]) + new Vector2(0, 9) : new(270, 500));
        // The event hands over what lay under the finger, which may be a child of the place, so
        // the search goes upward to the TeamSlot. Over empty ground it finds none.
        Assert.Equal(("Bob - - -", overLock), (Places, under?.FindAbove<TeamSlot>() == team.slots[3]));
        Assert.True(Card("Bob").isMainCyclist);
    }

    /// <summary>With a card in the hand, or on its way.</summary>
    [Theory]
    [InlineData(false, "Cid Bob - -"), InlineData(true, "Cid Bob Dan -")]
    public void WhoeverLeavesInTheMiddleHasHisTeam(bool flies, string expected)
    {
        foreach (var name in new[] { "Cid", "Bob" })
        {
            assembler.TransferCard(Card(name));
            Frames(30);
        }
        if (flies) assembler.TransferCard(Card("Dan"));
        else Drag(Card("Cid"), new(270, 500), letGo: false);
        // Finish settles what is still open, without another frame: Dan counts as arrived, and
        // Cid, held in the air, is back on his place.
        assembler.Finish();
        Assert.Equal(expected, Places);
    }

    /// <summary>In any direction, also along the row that they came from.</summary>
    [Fact]
    public void RidersOfATeamChangePlaces()
    {
        foreach (var name in new[] { "Cid", "Bob", "Ann" })
        {
            assembler.TransferCard(Card(name));
            Frames(30);
        }
        Drag(Card("Cid"), Middle(team.slots[2]));
        // Cid and Ann swap while Bob stays, so the power is still 80 + 80 + 50 = 210.
        Assert.Equal(("Ann Bob Cid -", "Dan Eve", 210), (Places, Row, team.teamPower));
        Assert.True(Card("Ann").isMainCyclist);
    }

    /// <summary>Along the row it scrolls, and whoever then leaves it has the card in his hand.</summary>
    [Theory]
    [InlineData(0, 60, true), InlineData(60, 40, true), InlineData(60, 5, false), InlineData(60, 300, true)]
    public void ADragTakesACardUnlessItScrollsTheRow(float x, float y, bool takesCard)
    {
        var card = Card("Cid");
        // The finger stays down, since letting go would end the drag that is asked about. A move
        // of 40 in y against 60 in x already takes the card, while 5 against 60 only scrolls.
        Drag(card, Middle(card) + new Vector2(x, y), letGo: false);
        Assert.Equal(takesCard, card.draggingCard.isDraggingCard);
    }
}
