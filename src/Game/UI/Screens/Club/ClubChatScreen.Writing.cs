/*
 * Handles the writing of a message: it opens and closes the panel, keeps the end of the list free
 * of what lies over it, checks the text and sends it. A sent message goes into the shared list in
 * Clubs, and the whole list of bubbles is then built anew from there. Sending goes on after the
 * screen has gone, so widgets are touched only after asking whether it still exists.
 */
namespace Game;

/// <summary>The player writes.</summary>
partial class ClubChatScreen
{
    void ToggleMessageInputPanel() => ShowMessageInput(!messageInputShown);

    void ShowMessageInput(bool show)
    {
        (messageInputShown, writingPanel.active, writeButton.active) = (show, show, !show);
        // Reads messageInputShown, so it has to come after the assignment above.
        MakeRoom();
        if (!show) return;
        messageInput.Focus();
        UpdateMessageInputCharactersCount();
        messages.ScrollToBottom().Forget();
    }

    /// <summary>What lies over the list mustn't hide its end.</summary>
    void MakeRoom()
    {
        // The spacer makes up for what reaches higher than the closed bar. An open panel needs 244
        // - 104 = 140, the button for new messages 90, both together 230. Whoever changes the
        // state of the panel or the button must call this afterwards.
        var bottom = messageInputShown ? PanelHeight : RowHeight;
        newMessagesButton.At(0, Bottom + bottom + 16, 460, 80, 0.5f, 0);
        keyboardSpacer.Sized(0, bottom - RowHeight + (newMessagesButton.active ? 90 : 0));
        keyboardSpacer.active = messageInputShown || newMessagesButton.active;
    }

    void UpdateMessageInputCharactersCount()
    {
        charactersCount.text = $"{messageInput.text.Length} / {clubDefs.maxMessageLength}";
        // A text of just the permitted length still has the normal colour, as IsMessageValid
        // accepts it too.
        charactersCount.color = messageInput.text.Length > clubDefs.maxMessageLength ? charactersOverLimitColor : charactersCountColor;
    }

    void OnClickSendMessage()
    {
        if (IsMessageValid(messageInput.text)) SendClubChatMessage(messageInput.text).Forget();
    }

    /// <summary>Checks a message, and tells what is wrong with it.</summary>
    bool IsMessageValid(string text)
    {
        (LocalText header, string body)? fault =
            !text.Any(char.IsLetterOrDigit) ? (Keys.Empty_message, Keys.Your_message_needs_to_include_some_letters_or_numbers)
            : text.Length > clubDefs.maxMessageLength ? (Keys.Message_length,
                Keys.message_can_not_be_longer_than_value_characters.Translate(("{number}", $"{clubDefs.maxMessageLength}")))
            : text.ContainsForbiddenChars() ? (Keys.Forbidden_characters, Keys.Text_contains_forbidden_characters)
            : null;
        // The pattern matches only if there is a fault. The checks stop at the first one, so the
        // player hears of one at a time.
        if (fault is var (header, body)) Dialog.ShowAlert(header, body).Forget();
        return fault == null;
    }

    /// <summary>The text stays in its field until the server has it.</summary>
    async Task SendClubChatMessage(string text)
    {
        // Without an answer the method ends here and the text is kept.
        if (await ClubScreen.Ask(buttons, () => ServerApi.instance!.SendClubChatMessages(text)) is not { } sent) return;
        // Cleared only if it is still what was sent; what the player has typed in the meantime
        // stays.
        if (this.Exists() && messageInput.text == text) messageInput.text = "";
        await clubs.DownloadClubChatMessageDbs(lastSeenMessage).TryOnce();
        // The download may already have brought the message, so it is added only if its id is
        // missing.
        if (!clubs.clubChatMessages.Exists(message => message.id == sent.id)) clubs.clubChatMessages.Add(sent);
        // Set before the list is built, so that the player's own message doesn't count as unread
        // there.
        lastSeenMessage = sent.id;
        if (!this.Exists()) return;
        await InstantiateChatMessages(null, dontScroll: false);
        if (!this.Exists()) return;
        ScrollChatToBottom();
        messageInput.Focus();
    }

    void ScrollChatToBottom() => messages.ScrollToBubble(chatMessageBubbles.LastOrDefault(), RoomAbove);
}
