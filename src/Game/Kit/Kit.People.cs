using Localization;

namespace Game;

/// <summary>Other players: what they say, and how one stands against them.</summary>
public static partial class Kit
{
    /// <summary>
    /// The top of a ranking in a card, closed by the player's own place, however low that is; then Show. 332 by 404, three side by side.
    /// </summary>
    public static Standings Standings(LocalText name, Look look) => new(name, look);

    /// <summary>
    /// A message with the writer's face, as high as its text; for a <see cref="List"/>. One's own stands at the right, without a face.
    /// </summary>
    public static Box Message(int face, string name, LocalText time, string message, bool own = false)
    {
        var bubble = new ChatBubble(own);
        (bubble.nameText.text, bubble.messageText.text) = (name, message);
        bubble.timeText.Say(time);
        return new Box { name = "Message" }.With(new Column { stretch = true, padding = own ? new(150, 0, 14, 0) : new(114, 0, 60, 0) },
            bubble, own ? null : Face(face, PortraitForm.Round).At(0, 0, 84, 84, 0, 1).Free());
    }

    /// <summary>What there is to do in a tab, as a badge over its corner; empty for nothing.</summary>
    public static void Count(this Tabs tabs, int index, LocalText count) =>
        tabs.tabButtonsGroup.sceneObject.FindAll<TabButton>(inactive: true)[index].SetCount(count);
}
