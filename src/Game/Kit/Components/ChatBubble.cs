namespace Game;

/// <summary>What somebody wrote: name and time over the text, which is shown as it is.</summary>
public class ChatBubble : Image
{
    public readonly Label nameText = new("", Lettering.Label.Sized(28)) { isLiteral = true, wraps = false };
    public readonly Label timeText = new("", Lettering.Small.In(Palette.Slate)) { align = TextAlign.Right, wraps = false };
    public readonly Label messageText = new("", Lettering.Body.Sized(34)) { isLiteral = true };

    public ChatBubble() : this(false) { }

    public ChatBubble(bool own) : base(Skins.Bubble(own)) => Add(
        new Column { padding = new(26, 16, 26, 24), gap = 4, stretch = true }, new SizeFitter(),
        new Box().Sized(0, 36).With(nameText.Fill(right: 130), timeText.Fill()), messageText);
}
