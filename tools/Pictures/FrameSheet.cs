/*
 * Shows the top and bottom panels over a backdrop, with the camp button clicked and the quick menu
 * open. Build opens the gates before it makes the panels, and sets their state two frames later.
 */
using Engine;
using Game;
using GameCoreEngine;

/// <summary>The bars around a screen, with a player's numbers.</summary>
sealed class FrameSheet : Widget
{
    /// <summary>Every feature is open from now on.</summary>
    public static void OpenGates()
    {
        // This changes the shared LocalDefs.instance, so it reaches beyond this widget; PlayNow
        // relies on that too.
        foreach (var gate in typeof(LocalDefs).GetFields().Where(field => field.FieldType == typeof(FeatureAvailability)))
            gate.SetValue(LocalDefs.instance, null);
    }

    [Template("Samples/Bars")]
    void Build()
    {
        OpenGates();
        var (top, bottom) = (Template.Make<TopPanel>(), Template.Make<BottomPanel>());
        this.Fill().Add(Kit.Backdrop(Hue.Race), top, bottom);
        Wait.Frames(2).Then(() =>
        {
            top.animator.SetBool("Show", true);
            bottom.animator.SetBool("Show", true);
            bottom.GetButton(ScreenType.Camp)!.SetClicked(true);
            bottom.quickMenu.Show(true);
        });
    }
}
