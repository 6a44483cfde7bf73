/*
 * Points at one button among others, with a dark surround and a tutorial hand. Build places the
 * pieces, and OnStarted aims both at the same button, which is therefore a field.
 */
using System.Numerics;
using Engine;
using Game;

/// <summary>What shows a new player where to press: the dark around a button, and the hand on it.</summary>
sealed class PointingSheet : Widget
{
    readonly PushButton button = Kit.Button("Race", static () => { }, Look.Green, icon: "bike");
    readonly FocusShader focus = Address.Instantiate<FocusShader>("FocusShader")!;

    [Template("Samples/Pointing")]
    void Build()
    {
        // The focus is added last, so that it covers everything else. At a width of 1080 the
        // buttons span 28 to 520 and 560 to 1052.
        this.Fill().Add(Kit.Backdrop(Hue.Race), Kit.Panel("Your team").Top(320, 600, left: 28, right: 28),
            Kit.Button("Shop", static () => { }, Look.Blue).Bottom(240, 116, left: 28, right: 560),
            button.Bottom(240, 116, left: 560, right: 28), focus);
        focus.duration = 1;
    }

    protected override void OnStarted()
    {
        focus.Restart(button.rectTransform);
        var hand = TutorialHand.InstantiateHand(transform);
        hand.Set(showHandBackground: true);
        hand.MoveToLocalTargetAndClick(new Vector3(button.rectTransform.center, 0));
    }
}
