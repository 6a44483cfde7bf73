namespace Game;

/// <summary>The player's level, with the bar of experience under it. 120 by 150.</summary>
public class LevelBadge : Widget
{
    public readonly Label levelText =
        new("", Lettering.Number.Sized(56).Outlined(Look.Blue.lip)) { align = TextAlign.Center, wraps = false, autoSize = true };
    public readonly Bar bar = new(Look.Yellow, framed: true);

    public LevelBadge() => Add(new Image(Skins.LevelBadge) { name = "Hexagon" }.At(0, 0, 116, 123, 0.5f, 1),
        levelText.Top(26, 64, left: 22, right: 22), bar.At(0, 0, 120, 28, 0.5f, 0));
}
