using SkiaSharp;

namespace Game;

/// <summary>
/// What the camera sees of the bicycle, as wide as the window. It is drawn anew only when something moves. Where the tree stands
/// below it, its lower part dissolves.
/// </summary>
public sealed class BikeView : Graphic
{
    /// <summary>Where it stands on the screen, from above, while the whole bicycle is shown.</summary>
    public const float Top = 320, Height = 1240;
    /// <summary>In parts of the height: from here to there it dissolves.</summary>
    const float FadesFrom = 0.34f, FadesTo = 0.50f;
    const float FadeSeconds = 0.25f;
    /// <summary>The height in which the whole bicycle is as wide as the screen.</summary>
    const float WholeHeight = 1048;

    TechtreeCamera camera;
    TechtreeBicycle bicycle;
    /// <summary>0 to 1.</summary>
    public float dissolved;
    WorldPicture? renderTexture;
    Shot drawn;
    int drawnVersion = -1;
    /// <summary>It fades in when it is built.</summary>
    float presence;
    bool isRough;

    /// <summary>Of the view as a whole: it is higher than the bicycle needs.</summary>
    float angleOfView => 2 * MathF.Atan(MathF.Tan(TechtreeBicycle.Angle * MathF.PI / 360) * rectTransform.size.Y / WholeHeight) * 180 / MathF.PI;

    public void Init(TechtreeCamera camera, TechtreeBicycle bicycle) => (this.camera, this.bicycle) = (camera, bicycle);

    /// <summary>Where a point of the bicycle is, from the upper left corner of the view, with y down.</summary>
    public Vector2 Place(Vector3 point)
    {
        Look();
        var at = renderTexture!.Place(bicycle, point);
        var size = rectTransform.size;
        return new(at.X * (size.X + 2 * Screen.sideMargin) - Screen.sideMargin, (1 - at.Y) * size.Y);
    }

    protected override void OnLateFrame()
    {
        Look();
        if (bicycle.ready.IsCompleted) presence = Math.Min(1, presence + Time.unscaledDeltaTime / FadeSeconds);
        var hasMoved = bicycle.shot != drawn || bicycle.version != drawnVersion;
        if (!hasMoved && !isRough) return;
        (drawn, drawnVersion, isRough) = (bicycle.shot, bicycle.version, hasMoved);
        renderTexture!.Refresh(bicycle, isMoving: hasMoved);
    }

    protected override void OnDestroyed() => renderTexture?.Dispose();

    void Look()
    {
        bicycle.shot = camera.GetShot(angleOfView);
        var size = rectTransform.size * Screen.scale;
        var (width, height) = ((int)MathF.Round(size.X + 2 * Screen.sideMargin * Screen.scale), (int)MathF.Round(size.Y));
        if (renderTexture?.width == width && renderTexture.height == height) return;
        renderTexture?.Dispose();
        renderTexture = new(Math.Max(width, 1), Math.Max(height, 1));
        drawnVersion = -1;
    }

    protected override void Draw(CanvasSurface surface, SKRect box)
    {
        if (presence == 0 || renderTexture?.image is not { } image) return;
        var whole = box with { Left = box.Left - Screen.sideMargin, Right = box.Right + Screen.sideMargin };
        if (dissolved == 0)
        {
            surface.Draw(image, whole, tint: SKColors.White.WithOpacity(presence));
            return;
        }
        var scale = whole.Width / image.Width;
        using var picture = image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear),
            SKMatrix.CreateScaleTranslation(scale, whole.Height / image.Height, whole.Left, whole.Top));
        using var fade = SKShader.CreateLinearGradient(new(0, box.Height * FadesFrom), new(0, box.Height * FadesTo),
            [SKColors.White, SKColors.White.WithOpacity(1 - dissolved)], SKShaderTileMode.Clamp);
        using var both = SKShader.CreateCompose(picture, fade, SKBlendMode.DstIn);
        using var paint = new SKPaint { Shader = both };
        surface.skia.DrawRect(whole, paint);
    }
}
