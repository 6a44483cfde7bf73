/*
 * Shows one achievement's picture, name and value in a popup window. Show loads the popup, fills
 * it through Init and waits until it is gone; Build makes the widgets that Init writes to.
 */
namespace Game;

/// <summary>What the next level of an achievement brings.</summary>
public sealed partial class AchievementInfoPopup : AbstractPopup
{
    public Label progressText;
    public Image icon;

    /// <summary>
    /// The task ends only when the popup is closed, so a caller may await the player or let it run
    /// on.
    /// </summary>
    public static async Task Show(Achievement achievement)
    {
        var popup = Load<AchievementInfoPopup>();
        popup.Init(achievement);
        await popup.WaitUntilGone();
    }

    void Init(Achievement achievement)
    {
        icon.sprite = Icons.Get(achievement.icon);
        progressText.text = $"{achievement.name}: {achievement.value}";
    }

    [Template("Popups/AchievementInfoPopup")]
    void Build()
    {
        var window = Kit.Window(Keys.Achievements, OnClickClose, height: 700);
        window.body.Add(
            (icon = Kit.Icon("medalGold")).At(0, 0, 190, 190, 0.5f, 1),
            progressText = Kit.Text("", align: TextAlign.Center).Top(220, 120),
            Kit.Button(Keys.Ok, OnClickClose).Bottom(0, 140, left: 190, right: 190));
        AddWindow(window);
    }
}
