/*
 * Puts one line of large, outlined text on the minigame's canvas, in the caller's words and color.
 * SpawnPopUpText hands back the instance, and the caller must keep it: no timer runs here, and the
 * text stays until DestroyObject releases it.
 */
using SkiaSharp;

namespace Game;

/// <summary>A word over the race, until somebody takes it away.</summary>
public class PopupTextUI : Widget
{
    public Label textComponent;

    [Template("UI/PopupText")]
    void Build() => this.At(0, 300, 1000, 130).Add(
        textComponent = Kit.Line(default, Lettering.Display.Sized(84).Outlined(), TextAlign.Center).Fill(), Motion.Arrive(this));

    public static PopupTextUI SpawnPopUpText(string text, SKColor textColor)
    {
        var made = Address.Instantiate<PopupTextUI>("UI/PopupText", MinigameCanvas.instance?.sceneObject)!;
        (made.textComponent.text, made.textComponent.color) = (text, textColor);
        return made;
    }

    public void DestroyObject() => Address.ReleaseInstance(this);
}
