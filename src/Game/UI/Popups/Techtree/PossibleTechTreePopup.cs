/*
 * Tells that something can be researched and leads there in one of two ways. OnClick opens the
 * tech tree for experienced players; for beginners it opens the quick menu and has a hand point at
 * the button. In that case the popup, though closed to the eye, lives on in End until the menu is
 * gone, because it owns the hand and has to dispose of it.
 */
namespace Game;

/// <summary>There is something that can be researched now. Beginners are shown the way through the menu.</summary>
public sealed class PossibleTechTreePopup : AbstractPopup
{
    const int Beginner = 5;
    QuickMenu quickMenu;
    Group touches;
    bool tutorialHandShown;
    TutorialHand? tutorialHand;

    public static Task<PossibleTechTreePopup> Show(QuickMenu quickMenu) =>
        Open<PossibleTechTreePopup>(popup => popup.quickMenu = quickMenu, inTurn: true);

    public void OnClick()
    {
        // Clicks that come while the popup is still opening or already closing are ignored, so the
        // hand is not started twice.
        if (state != PopupState.Opened) return;
        // Set before OnClickClose, as End reads it to decide whether to wait. With 4 techs
        // researched the hand is shown, with 5 the screen opens at once.
        tutorialHandShown = Player.instance.techs_researched < Beginner;
        if (tutorialHandShown) ShowHand().Forget();
        else TechtreeScreen.Return();
        OnClickClose();
    }

    async Task ShowHand()
    {
        await quickMenu.ShowAndWaitToFinish(true);
        var button = quickMenu.techTreeButton.button;
        // While the menu was sliding in the popup may have gone or the button been hidden; then
        // there is no hand, and tutorialHand stays null.
        if (!this.Exists() || !button.sceneObject.activeInHierarchy) return;
        tutorialHand = TutorialHand.InstantiateHand(button.transform, use: HandUse.Answer);
        tutorialHand.MoveToLocalTargetAndClick(button.transform.GetCenter());
    }

    /// <summary>Unseen, it stays as long as its hand.</summary>
    public override void OnAnimEventFinishClosing() => End().Forget();

    async Task End()
    {
        if (tutorialHandShown)
        {
            // Nor does the back key reach it.
            Get<BackKey>()!.enabled = false;
            touches.takesTouches = false;
            touches.opacity = 0;
            await Wait.Until(() => !quickMenu.Exists() || !quickMenu.sceneObject.activeInHierarchy);
            tutorialHand?.Dispose();
        }
        // The base call is what finishes the closing, so it is held back until the wait is over,
        // and left out if the popup was destroyed meanwhile.
        if (this.Exists()) base.OnAnimEventFinishClosing();
    }

    [Template("Popups/PossibleTechTreePopup")]
    void Build()
    {
        var window = Kit.Window(Keys.New_technologies, OnClickClose, height: 730);
        window.ShowFirst(Kit.Poster("techBike")).body.Add(
            Kit.Text(Keys.New_technologies_info, align: TextAlign.Center).Top(250, 90),
            Kit.Button(Keys.Show_tech_tree, OnClick, icon: "tech").Alone());
        AddWindow(window);
        Add(touches = new Group());
    }
}
