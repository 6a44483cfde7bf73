namespace Game;

/// <summary>What is pressed.</summary>
public static partial class Kit
{
    public static PushButton Button(LocalText text, Action? clicked, Look? look = null, string? icon = null)
    {
        var button = new PushButton(clicked) { look = look ?? Look.Green, icon = icon };
        button.label!.Say(text);
        return button;
    }

    /// <summary>With a price, after the text or below it.</summary>
    public static PushButton Button(LocalText text, Action? clicked, Look? look, string resource, LocalText price, bool stacked = false)
    {
        var button = Button(text, clicked, look);
        button.stacked = stacked;
        button.price.icon = Icons.Get(resource);
        button.price.text = price;
        return button;
    }

    public static PushButton IconButton(string icon, Action? clicked, Look? look = null) => 
        new(clicked) { name = icon, look = look ?? Look.White, icon = icon,
            sound = icon is "close" or "back" ? AudioPlayer.library.closeButtonClick : null };

    /// <summary>At the edge of the camp: a large icon with a caption over its lower edge. 132 wide, 154 high.</summary>
    public static PushButton SideButton(string icon, LocalText caption, Action? clicked, Look? look = null)
    {
        var button = IconButton(icon, clicked, look);
        button.iconSize = 88;
        var chip = Chip(null, caption);
        chip.takesTouches = true;
        button.Add(chip.At(0, -24, 0, 36, 0.5f, 0));
        return button;
    }
}
