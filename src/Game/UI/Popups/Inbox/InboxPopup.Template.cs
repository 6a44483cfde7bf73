/*
 * Builds the inbox window with its three tabs and fits it beside the camp's letter box. Build
 * creates each empty notice before the page that holds it, and keeps the content of each list for
 * filling. Follow calls PointAt, which sizes the window and draws the tip, once at once and once a
 * frame later.
 */
namespace Game;

partial class InboxPopup
{
    const float Height = 1560, TipLength = 42, Margin = 20, TabsHeight = 88;

    DialogWindow window;

    [Template("Popups/InboxPopup")]
    void Build()
    {
        newsNoMessagesText = Kit.Empty("mail", Keys.Inbox_no_messages);
        rewardsNoMessagesText = Kit.Empty("gift", Keys.Inbox_no_rewards);
        invitationsNoMessagesText = Kit.Empty("club", Keys.Inbox_no_invitations);
        tabs = Kit.Tabs((Keys.Messages, Page(newsNoMessagesText, out newsContent)),
            (Keys.Rewards, Page(rewardsNoMessagesText, out rewardsContent)),
            (Keys.Invitations, Page(invitationsNoMessagesText, out invitationsContent)));
        window = Kit.Window(Keys.Inbox, OnClickClose, height: Height).Wide();
        window.body.Add(tabs.sceneObject.Get<Widget>()!.Fill(-16, -10, -16, 0));
        window.Add(inboxPopupArrow = new Box { name = "Tip" }.At(0, 0, 0, 0, 1));
        AddWindow(window);
    }

    /// <summary>The camp may be arranged anew only after this popup.</summary>
    IEnumerator<Wait?> Follow(Widget letterBox, bool isWide)
    {
        PointAt(letterBox, isWide);
        yield return null;
        // The letter box may have been destroyed during the frame between.
        if (letterBox.Exists()) PointAt(letterBox, isWide);
    }

    /// <summary>
    /// The camp's letter box stays in sight, lit, and closes what it has opened. The window leaves it free and points at
    /// it. In a wide window of the game it is far away.
    /// </summary>
    void PointAt(Widget letterBox, bool isWide)
    {
        inboxPopupArrow.active = !isWide;
        // PointAt runs more than once, so the old tip and button go first. The copy is needed
        // because destroying changes the list of children.
        foreach (var old in inboxPopupArrow.sceneObject.children.ToArray()) old.Destroy();
        window.rectTransform.anchoredPosition = default;
        if (isWide) return;
        var (at, size) = (letterBox.rectTransform.center, letterBox.rectTransform.size);
        const float Farthest = 940 / 2f;
        // The right edge ends a tip's length before the letter box, at most 470 from the middle. A
        // box at 400 with width 120 gives 400 - 60 - 42 = 298, and the left edge then moves out to
        // the margin; one at 600 gives 498, so the window keeps its full 940.
        var edge = Math.Min(Farthest, at.X - size.X / 2 - TipLength);
        var left = edge < Farthest ? Margin - Screen.Width / 2 : -Farthest;
        window.At((left + edge) / 2, 0, edge - left, Height);
        var tip = new Image(Skins.SpeechTip) { angle = 90, takesTouches = false };
        // The tip's parent sits at the window's right edge, so positions across are taken from
        // there: 400 - 298 puts the button 102 beyond it, right over the letter box.
        inboxPopupArrow.Add(tip.At(TipLength / 2, at.Y, 52, TipLength),
            Kit.IconButton("mail", OnClickClose).At(at.X - edge, at.Y, size.X, size.Y));
    }

    /// <summary>
    /// List and notice fill the same page, one over the other. The content comes out separately, as
    /// entries are added to it and not to the page.
    /// </summary>
    static Box Page(Widget empty, out RectTransform content)
    {
        var list = Kit.ColumnList(out content, gap: 18, side: 6, least: 780);
        content.Get<Columns>()!.inRows = true;
        return new Box { name = "Page" }.With(list.Fill(), empty.Fill());
    }
}
