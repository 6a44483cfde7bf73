using SkiaSharp;

namespace Game;

/// <summary>Shows a picture by its key, as it stands in the game's data. A key without a picture shows nothing.</summary>
public class ImageAddressable : Image
{
    public SKColor loadingColor = SKColors.White.WithAlpha(0);
    /// <summary>The picture to begin with.</summary>
    public string? spriteReference;
    SKColor? normalColor;

    public ImageAddressable()
    {
        preserveAspect = true;
        takesTouches = false;
    }

    /// <summary>The listener hears whether there was such a picture; for an empty key, which clears the image, that is true.</summary>
    public void LoadImage(string? key, Action<bool>? loadCompleted = null)
    {
        var found = string.IsNullOrEmpty(key) ? null : Address.Load<Picture>(key);
        var missing = found == null && !string.IsNullOrEmpty(key);
        if (missing)
        {
            normalColor ??= color;
            color = loadingColor;
        }
        else if (normalColor is { } own) (color, normalColor) = (own, null);
        sprite = found;
        loadCompleted?.Invoke(!missing);
    }

    protected override void OnStarted()
    {
        if (spriteReference != null && sprite == null) LoadImage(spriteReference);
    }
}
