/*
 * Makes the rows of the club chat: a divider, a notice of the club and a player's message. Init
 * must run before a row shows a message; it stores chatMessage and fills the label that the
 * constructor was given, and the two subclasses add to it. In a player's row a press on the pin or
 * the role changes the pin at once, asks the server, and changes it back if there is no answer.
 */
namespace Game;

/// <summary>A line of the chat: what somebody wrote, what the club tells, or what parts the messages.</summary>
public class ClubChatMessageBubble : Widget
{
    protected readonly Label messageText;

    public ClubChatMessageDb chatMessage { get; private set; }

    public ClubChatMessageBubble(Label messageText) => this.messageText = messageText;

    /// <summary>A word between two lines.</summary>
    public static ClubChatMessageBubble Divider(string? icon, Picture ground)
    {
        // The word between the lines is the chip itself. Init isn't called here, so the divider is
        // returned without a chatMessage.
        var text = Kit.Chip(icon);
        text.ground = ground;
        var bubble = new ClubChatMessageBubble(text) { name = "Divider" };
        bubble.Add(new Row { gap = 18, align = new(0.5f) }, Line(), text, Line());
        return bubble.Sized(0, 64);

        static Image Line() => new Image(Skins.Round) { color = Palette.White.Fade(0.55f), takesTouches = false }.Sized(0, 6).Flexible();
    }

    /// <param name="sender">Null for somebody who isn't in the club any more.</param>
    public virtual void Init(ClubMemberDb? sender, string? sendersName, ClubChatMessageDb chatMessage)
    {
        this.chatMessage = chatMessage;
        messageText.text = chatMessage.message;
    }

    protected static string LocalTime(ClubChatMessageDb message) => $"{message.createdAt.ToLocalTime():g}";
}

/// <summary>Who has come or gone.</summary>
public sealed class ClubChatMessageBubbleSystem : ClubChatMessageBubble
{
    readonly Image bubble = new(Skins.Badge(Look.Blue)) { name = "Bubble", takesTouches = false };
    readonly Label timeText = Kit.Line("", Lettering.Small.In(Palette.White), TextAlign.Right);

    public ClubChatMessageBubbleSystem()
        : base(new("", Lettering.Label.Sized(28).In(Palette.White)) { isLiteral = true, wraps = false, autoSize = true })
    {
        Add(bubble.Fill(114, 0, 60, 0), messageText.Fill(142, 0, 388, 2), timeText.Fill(660, 0, 88, 2));
        this.Sized(0, 60);
    }

    public override void Init(ClubMemberDb? sender, string? sendersName, ClubChatMessageDb chatMessage)
    {
        base.Init(sender, sendersName, chatMessage);
        timeText.text = LocalTime(chatMessage);
        // Other types keep the sprite already there, which is blue from the start.
        if (chatMessage.messageType == ClubChatMessageType.SystemPlayerLeft) bubble.sprite = Skins.Badge(Look.Red);
        if (chatMessage.messageType == ClubChatMessageType.SystemPlayerJoined) bubble.sprite = Skins.Badge(Look.Green);
    }
}

/// <summary>What a player wrote, with his face and his role. Managers pin it and take it off again.</summary>
public sealed class ClubChatMessageBubblePlayer : ClubChatMessageBubble
{
    const float FaceSize = 84, PinSize = 96;

    readonly ChatBubble bubble;
    readonly Image pinSymbol = Kit.Icon("pin", rimmed: true);
    readonly Button pinButton, roleButton;
    readonly Label roleText = Kit.Line("", Lettering.Small.In(Palette.Slate));
    readonly ScalarTween pinAnimation;
    readonly Image? face;

    public event Action<ClubChatMessageDb>? messagePinToggled;

    static bool canPinMessage => Clubs.IsPlayerManager();

    public ClubMemberDb? sender { get; private set; }

    public ClubChatMessageBubblePlayer(bool own) : this(own, new(own)) { }

    /// <summary>
    /// The bubble comes in as a parameter because the base constructor needs its messageText before
    /// this body runs; the public constructor creates it for that.
    /// </summary>
    ClubChatMessageBubblePlayer(bool own, ChatBubble bubble) : base(bubble.messageText)
    {
        this.bubble = bubble;
        // At 0 the pin is 1.8 times its size and turned by 40, at 1 it has its own size and stands
        // straight. Forward pins within 0.3 seconds, backward takes the pin off.
        pinAnimation = new() { looping = false, clock = Clock.Real, curve = Curve.Line(0, 0, 0.3f, 1),
            apply = t => (pinSymbol.scale, pinSymbol.angle) = (1.8f - 0.8f * Ease.OutBack(t), 40 * (1 - t)) };
        (pinButton, roleButton) = (new(PinToggle) { name = "Pin" }, new(PinToggle) { name = "Role" });
        pinButton.Add(pinSymbol.At(0, 0, 56, 56), pinAnimation);
        roleButton.Add(roleText.Fill());
        (bubble.nameText.isLiteral, bubble.nameText.autoSize) = (false, true);
        bubble.nameText.Fill(right: 300);
        bubble.timeText.Fill(right: 34);
        bubble.Add(roleButton.Sized(0, 34));
        roleButton.sceneObject.siblingIndex = 1;
        bubble.nameText.Add(new Button(OnClickSender) { name = "Name" }.Fill(0, -16, 0, 0));
        // Null for the player's own messages, which is why Init sets the portrait through face?.
        face = own ? null : Kit.Face(0, PortraitForm.Round);
        Add(new Column { stretch = true, padding = own ? new(150, 0, 14, 0) : new(114, 0, 60, 0) }, bubble,
            face == null ? null : Kit.Pressable(face, OnClickSender).At(0, 0, FaceSize, FaceSize, 0, 1).Free(),
            pinButton.At(own ? 16 : -30, 36, PinSize, PinSize, 1, 1).Free());
    }

    public override void Init(ClubMemberDb? sender, string? sendersName, ClubChatMessageDb chatMessage)
    {
        // Comes first, because ShowPinSymbol and SetRoleText read chatMessage; sender must be set
        // before them too.
        base.Init(sender, sendersName, chatMessage);
        this.sender = sender;
        // The label reads tags, so names go through TextTags.Literal while the medal glyphs are
        // added as they are. Somebody who has left shows by the name sent along, and without one
        // as a deleted user.
        bubble.nameText.text = sender != null ? TextTags.Literal(sender.user.name) + MedalsManager.ActiveMedalGlyphs(sender.user, " ", "")
            : string.IsNullOrEmpty(sendersName) ? Keys.Deleted_user : TextTags.Literal(sendersName);
        bubble.timeText.text = LocalTime(chatMessage);
        face?.sprite = Portraits.Get(Clubs.GetFace(Player.instance.club, chatMessage.userId), PortraitForm.Round);
        // A pinned message plays its pin when the row is filled, an unpinned one stays still.
        ShowPinSymbol(animatePin: true, animateUnpin: false);
    }

    void SetRoleText()
    {
        string role = sender == null ? Keys.Left_club : ClubMemberCardSmall.NameOf(sender.role);
        // Managers read what a press will do, so a pinned message offers to unpin.
        roleText.text = canPinMessage ? $"{role} | <u>{(chatMessage.isPinned ? Keys.Unpin : Keys.Pin)}</u>" : role;
    }

    void ShowPinSymbol(bool animatePin, bool animateUnpin)
    {
        // Managers see the pin on pinned and unpinned messages, others just on pinned ones, and
        // they can't press it.
        pinButton.active = canPinMessage || chatMessage.isPinned;
        bubble.timeText.Fill(right: pinButton.active ? 34 : 0);
        pinButton.enabled = roleButton.enabled = canPinMessage;
        pinSymbol.color = Palette.White.Fade(chatMessage.isPinned ? 1 : 0.4f);
        pinSymbol.grey = chatMessage.isPinned ? 0 : 1;
        if (animatePin && chatMessage.isPinned || animateUnpin && !chatMessage.isPinned)
            pinAnimation.Play(playForward: chatMessage.isPinned);
        SetRoleText();
    }

    void OnClickSender() => UserDetailPopup.Show(chatMessage.userId).Forget();

    void PinToggle() => Pin().Forget();

    async Task Pin()
    {
        if (!canPinMessage) return;
        // Held in a local, so the request and a later undo stay with this message even if Init
        // gives the row another one meanwhile.
        var (message, buttons) = (chatMessage, sceneObject.FindAbove<Group>()!);
        if (!buttons.interactable) return;
        // Comes before the request, whose lambda reads the new isPinned: a message just set to
        // pinned calls PinClubChatMessages.
        Toggle();
        var answer = await ClubScreen.Ask(buttons, () => message.isPinned ? ServerApi.instance!.PinClubChatMessages(message.id)
            : ServerApi.instance!.UnpinClubChatMessages(message.id));
        // What the server hasn't done hasn't happened.
        if (answer == null) Toggle();

        void Toggle()
        {
            message.isPinned = !message.isPinned;
            // The row may be gone when the answer comes; the message is still set and the
            // listeners are told.
            if (this.Exists()) ShowPinSymbol(animatePin: true, animateUnpin: true);
            messagePinToggled?.Invoke(message);
        }
    }
}
