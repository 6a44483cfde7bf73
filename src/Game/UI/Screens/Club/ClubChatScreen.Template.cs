/*
 * Builds the widgets of the chat screen: the message list, the bar that opens the writing panel,
 * the panel itself, and an aside for wide windows with the club's banner and members. Build must
 * have run before Init, which subscribes to messages and fills the aside through ShowClub. The
 * other parts of the class only switch, move and fill what is made here.
 */
namespace Game;

partial class ClubChatScreen
{
    const float RowHeight = 104, PanelHeight = 244, Bottom = 18;

    readonly Group buttons = new();
    MessagesScrollView messages;
    Widget writeButton, writingPanel, keyboardSpacer, silence;
    PushButton newMessagesButton;
    TextField messageInput;
    Label charactersCount;
    /// <summary>Beside the chat of a wide window: the club and who is in it.</summary>
    readonly ClubBanner banner = new();
    RectTransform members;
    Spread page;

    [Template("Screens/ClubChatScreen")]
    void Build()
    {
        messages = new();
        // The spacer lies in the list among the bubbles. InstantiateChatMessages therefore spares
        // it when it clears the list, and puts it last again afterwards.
        messages.content.sceneObject.Add(keyboardSpacer = new Box { name = "Spacer", active = false });
        silence = Kit.Empty("chat", Keys.No_messsages_to_show).Fill(bottom: Bottom + RowHeight);
        newMessagesButton = Kit.Button(Keys.New_messages, ShowNewMessages, Look.Yellow, icon: "down");
        writeButton = Kit.Pressable(new Image(Skins.Input()).With(Kit.Icon("edit").At(24, 0, 56, 56, 0),
            Kit.Line(Keys.Write_message, Lettering.Body.Sized(36).In(Palette.Slate)).Fill(100, 0, 24, 0)),
            ToggleMessageInputPanel);
        writingPanel = BuildWritingPanel();
        Add(buttons);
        page = AddPage(ScreenType.ClubChat, new Box { name = "Content" }.With(messages.Fill(bottom: Bottom + RowHeight + 10), silence,
            writeButton.Bottom(Bottom, RowHeight, 28, 28), writingPanel.Bottom(Bottom, PanelHeight, 28, 28), newMessagesButton),
            beside: true);
        var list = Kit.List(out members, gap: 8, side: 0).Get<ScrollView>()!.BehindBar();
        page.Add(banner, list);
        // Runs when the page is placed, with whether it is wide. The aside shows the banner if
        // there is a club, otherwise the page's figure. ShowClub does nothing on a narrow page, so
        // the cards have to be filled from here once the page has become wide.
        page.placed += isWide =>
        {
            const float Left = 40, Width = 960, Top = 290, Height = 214;
            PlaceAside(banner, isWide, Top, Height);
            (list.active, banner.active, pageFigure.active) = (isWide, isWide && club != null, isWide && club == null);
            // The list begins 10 under the banner, at 290 + 214 + 10 = 514.
            list.Fill(Left, Top + Height + 10, -Left - Width, BottomPanel.Height).Across(0, 0);
            ShowClub();
        };
        pageTitle.band.Say(Keys.Chat);
        pageTitle.band.icon = Icons.GetRimmed("chat");
        // These start hidden. ShowMessageInput opens the panel, and InstantiateChatMessages and
        // TellOfNewMessages decide about the other two.
        newMessagesButton.active = writingPanel.active = silence.active = false;
    }

    Image BuildWritingPanel()
    {
        // Submitting from the field and pressing the send button take the same way, so both pass
        // the checks in OnClickSendMessage.
        messageInput = Kit.Prose(Keys.Write_message, submitted: _ => OnClickSendMessage());
        messageInput.isMultiline = true;
        messageInput.changed += _ => UpdateMessageInputCharactersCount();
        charactersCount = Kit.Line("", Lettering.Small.Sized(26));
        return Kit.Card().With(messageInput.Fill(18, 18, 140, 62), charactersCount.Bottom(18, 36, 30, 156),
            Kit.IconButton("send", OnClickSendMessage, Look.Green).At(-18, -18, 104, 108, 1, 1),
            Kit.IconButton("down", ToggleMessageInputPanel).At(-26, 20, 88, 84, 1, 0));
    }
}
