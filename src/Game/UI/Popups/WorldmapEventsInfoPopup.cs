/*
 * Shows the server's event letters as one text. Show opens the popup and starts Init without
 * waiting for it, so the spinner is seen while the letters load. Init then writes the text, fits
 * the window to it and hides the spinner.
 */
namespace Game;

/// <summary>What there is to know about the events of these days, in the words of those who hold them.</summary>
public sealed partial class WorldmapEventsInfoPopup : AbstractPopup
{
    const float AroundText = 190, TextWidth = 850, WideWindow = 1500;
    Label allUpgradeTextArea;
    DialogWindow window;
    Widget waiting;

    public static Task<WorldmapEventsInfoPopup> Show() => Open<WorldmapEventsInfoPopup>(popup => popup.Init().Forget());

    async Task Init()
    {
        try
        {
            // No answer counts as an empty list, which leads to the general text below.
            var letters = await ServerApi.instance!.GetEventInboxDefs() ?? [];
            // The player may have closed the popup during the request; then its widgets must not
            // be touched.
            if (!this.Exists()) return;
            allUpgradeTextArea.text = string.Concat(letters.Where(static letter => letter.typeId == InboxType.event_info)
                .Select(static letter => $"{letter.message}\n\n"));
            if (allUpgradeTextArea.text.Length == 0) allUpgradeTextArea.Say(Keys.Events_info);
            // As high as the texts, within the screen.
            window.Wide(WideWindow, HeightFor(TextWidth + WideWindow - window.rectTransform.size.X)).height = HeightFor(TextWidth);

            // Measures the text, so it must be filled first. A text 500 high gives 690; one of 100
            // gives 290, raised to 400; 1300 is the limit.
            float HeightFor(float width) => Math.Clamp(AroundText + allUpgradeTextArea.HeightFor(width), 400, 1300);
        }
        finally
        {
            // Runs after a failed request and after the early return too, hence the check that the
            // spinner still exists.
            if (waiting.Exists()) waiting.active = false;
        }
    }

    [Template("Popups/WorldmapEventsInfoPopup")]
    void Build()
    {
        window = Kit.Window(Keys.Event, OnClickClose, height: 700);
        allUpgradeTextArea = Kit.Text(default);
        allUpgradeTextArea.autoSize = false;
        var list = Kit.List(out var lines, side: 0);
        lines.sceneObject.Add(allUpgradeTextArea);
        window.body.Add(list.Fill(), waiting = Kit.Spinner().At(0, 0, 130, 130));
        AddWindow(window);
    }
}
