namespace Game;

/// <summary>
/// Lies for a moment under the finger when something new comes up there: the second tap of a hasty player was meant for what he saw before.
/// </summary>
public static class TapShield
{
    const float DoubleTap = 0.6f, Finger = 110;

    /// <param name="isGrave">Whoever goes on hammering hasn't read what can't be undone.</param>
    public static void Over(Widget arrived, Func<bool>? isGrave = null)
    {
        var place = arrived.rectTransform;
        if (!place.Contains(Pointer.position)) return;
        var at = place.FromScreen(Pointer.position);
        var shield = new Box { name = "Second tap", takesTouches = true }.At(at.X, at.Y, Finger, Finger);
        arrived.Add(shield);
        var lastTap = Time.unscaledTime;
        PointerEvents.Of(shield).clicked += _ => lastTap = isGrave?.Invoke() == true ? Time.unscaledTime : lastTap;
        Wait.Until(() => Time.unscaledTime - lastTap > DoubleTap).Then(() => shield.sceneObject.Destroy());
    }
}
