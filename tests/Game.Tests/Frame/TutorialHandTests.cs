/*
 * Checks that several tutorial hands show one at a time. The local Play steps the frames, asserts
 * in each that at most one hand is visible, and collects in seen every hand that had a turn.
 */
using Engine;
using Game;

namespace Tests.Frame;

[Collection("engine")]
public sealed class TutorialHandTests : ScreenTest
{
    [Fact]
    public void HandsTakeTurnsAndOneThatIsGoneOrHiddenHoldsUpNobody()
    {
        Registry.Add(typeof(TutorialHand).Assembly);
        var places = new[] { -300f, 0, 300 }.Select(x => new Box().At(x, 0, 100, 100)).ToArray();
        root.Add(places);
        var hands = places.Select(static place => TutorialHand.InstantiateHand(place.transform)).ToArray();
        foreach (var hand in hands) hand.MoveToLocalTargetAndClick(default);
        HashSet<TutorialHand> seen = [];
        Play(8);
        Assert.Equal(3, seen.Count);

        // One hand is hidden through its parent and another disposed. Clearing seen makes the
        // second run count afresh, so only the third may appear.
        places[0].active = false;
        hands[1].Dispose();
        seen.Clear();
        Play(6);
        Assert.Equal([hands[2]], seen);

        void Play(float seconds)
        {
            for (var t = 0f; t < seconds; t += 0.05f)
            {
                Loop.Frame(0.05f);
                var visible = hands.Where(static hand => hand.Exists() && hand.sceneObject.activeInHierarchy && hand.canvasGroup.opacity > 0).ToList();
                Assert.InRange(visible.Count, 0, 1);
                seen.UnionWith(visible);
            }
        }
    }
}
