namespace Game;

partial class InboxPopup
{
    const float Height = 1560;

    [Template("Popups/InboxPopup")]
    void Build()
    {
        newsNoMessagesText = Kit.Empty("mail", Keys.Inbox_no_messages);
        rewardsNoMessagesText = Kit.Empty("gift", Keys.Inbox_no_rewards);
        invitationsNoMessagesText = Kit.Empty("club", Keys.Inbox_no_invitations);
        tabs = Kit.Tabs((Keys.Messages, Page(newsNoMessagesText, out newsContent)), (Keys.Rewards, Page(rewardsNoMessagesText, out rewardsContent)),
            (Keys.Invitations, Page(invitationsNoMessagesText, out invitationsContent)));
        // It shows whose letter box this is.
        inboxPopupArrow = new Box { name = "Tip" }.At(46, 525, 52, 52, 1).With(new Image(Skins.SpeechTip) { angle = 90, takesTouches = false }.At(0, 0, 52, 42));
        var window = Kit.Window(Keys.Inbox, OnClickClose, height: Height);
        window.body.Add(tabs.sceneObject.Get<Widget>()!.Fill(-16, -10, -16, 0));
        window.Add(inboxPopupArrow);
        AddWindow(window);
    }

    static Box Page(Widget empty, out RectTransform content) => new Box { name = "Page" }.With(Kit.List(out content, gap: 18, side: 6).Fill(), empty.Fill());
}
