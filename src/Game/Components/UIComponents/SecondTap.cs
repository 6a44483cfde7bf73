namespace Game;

/// <summary>The second tap of a hasty player was meant for what has just gone, not for what came or lay under his finger.</summary>
public static class SecondTap
{
    const float Finger = 110;

    /// <param name="mustRest">Whether each further tap makes it wait anew.</param>
    public static void Catch(Widget over, float seconds = 0.6f, Func<bool>? mustRest = null)
    {
        if (!over.rectTransform.Contains(Pointer.position)) return;
        var at = over.rectTransform.FromScreen(Pointer.position);
        var shield = new Box { name = "Second tap", takesTouches = true }.At(at.X, at.Y, Finger, Finger);
        over.Add(shield);
        var lastTap = Time.unscaledTime;
        PointerEvents.Of(shield).clicked += _ => lastTap = mustRest?.Invoke() == true ? Time.unscaledTime : lastTap;
        Wait.Until(() => Time.unscaledTime - lastTap > seconds).Then(() => shield.sceneObject.Destroy());
    }
}
