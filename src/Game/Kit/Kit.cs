namespace Game;

/// <summary>
/// Everything that screens are built of, one method for each component. It alone knows colors, sizes and shadows: a screen
/// says what a thing is and where it stands. A text may be a key, then it follows the player's language.
/// </summary>
public static partial class Kit
{
    static Kit() => KitTexts.Register();
}
