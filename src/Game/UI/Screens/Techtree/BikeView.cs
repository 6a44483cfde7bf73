using SkiaSharp;

namespace Game;

/// <summary>
/// What the camera sees of the bicycle, as wide as the window when it comes close. It is drawn anew only when something moves.
/// Where the tree stands below it, its lower part dissolves.
/// </summary>
public sealed class BikeView : Graphic
{
    /// <summary>Where it stands on the screen, from above, while the whole bicycle is shown.</summary>
    public const float Top = 320, Height = 1240;
    /// <summary>In parts of the height: from here to there it dissolves.</summary>
    const float FadesFrom = 0.34f, FadesTo = 0.50f;
    const float FadeSeconds = 0.1f;
    /// <summary>The height in which the whole bicycle is as wide as the screen.</summary>
    const float WholeHeight = 1048;
    /// <summary>The whole bicycle on its stage, however it is turned.</summary>
    public const float WholeWidth = 1220;

    TechtreeCamera camera;
    TechtreeBicycle bicycle;
    /// <summary>0 to 1: how far the lower part has dissolved.</summary>
    public float dissolved;
    /// <summary>In a wide window a part is shown in a panel of this width, beside the tree; 0 for none.</summary>
    public float panelWidth;
    /// <summary>0 to 1: how far the panel has appeared.</summary>
    public float panelOpacity;
    WorldPicture? renderTexture;
    Shot drawn;
    int drawnVersion = -1;
    /// <summary>From 0 to 1: the bicycle fades in when it is built.</summary>
    float presence;
    bool isRough;

    /// <summary>The bicycle has faded in: the bench waits for it.</summary>
    public bool isWhole => presence == 1;

    /// <summary>The camera's angle for the view as a whole, which is higher than the bicycle needs.</summary>
    float angleOfView =>
        2 * MathF.Atan(MathF.Tan(TechtreeBicycle.Angle * MathF.PI / 360) * rectTransform.size.Y / WholeHeight) * 180 / MathF.PI;

    public void Init(TechtreeCamera camera, TechtreeBicycle bicycle) => (this.camera, this.bicycle) = (camera, bicycle);

    /// <summary>Where a point of the bicycle is, from the upper left corner of the view, with y down.</summary>
    public Vector2 Place(Vector3 point)
    {
        Look();
        var at = renderTexture!.Place(bicycle, point);
        var size = rectTransform.size;
        return new(size.X / 2 + (at.X - 0.5f) * renderTexture.width / Screen.scale, (1 - at.Y) * size.Y);
    }

    protected override void OnLateFrame()
    {
        Look();
        if (!bicycle.ready.IsCompleted) return;
        presence = Math.Min(1, presence + Time.unscaledDeltaTime / FadeSeconds);
        var hasMoved = bicycle.shot != drawn || bicycle.version != drawnVersion;
        if (!hasMoved && !isRough) return;
        (drawn, drawnVersion, isRough) = (bicycle.shot, bicycle.version, hasMoved);
        renderTexture!.Refresh(bicycle, isMoving: hasMoved);
    }

    protected override void OnDestroyed() => renderTexture?.Dispose();

    void Look()
    {
        bicycle.shot = camera.GetShot(angleOfView);
        var size = rectTransform.size;
        var seen = size.X + 2 * Screen.sideMargin;
        var (width, height) = ((int)MathF.Round((camera.seesAll || Spread.isWindowWide ? Math.Min(seen, WholeWidth) : seen) * Screen.scale),
            (int)MathF.Round(size.Y * Screen.scale));
        if (renderTexture?.width == width && renderTexture.height == height) return;
        renderTexture?.Dispose();
        renderTexture = new(Math.Max(width, 1), Math.Max(height, 1));
        drawnVersion = -1;
    }

    protected override void Draw(CanvasSurface surface, SKRect box)
    {
        if (presence == 0 || renderTexture?.image is not { } image) return;
        var to = surface.skia;
        to.Save();
        if (panelWidth > 0) DrawPanel(to, box);
        var matrix = to.TotalMatrix;
        var top = matrix.MapPoint(box.MidX, box.Top);
        // Pixel for pixel: anything else takes many times longer.
        var scale = MathF.Round(matrix.ScaleY * box.Height / image.Height, 2);
        to.SetMatrix(SKMatrix.CreateScaleTranslation(scale, scale, MathF.Round(top.X - image.Width * scale / 2), MathF.Round(top.Y)));
        var (from, end) = dissolved == 0 ? (image.Height, image.Height) : ((int)(image.Height * FadesFrom), (int)(image.Height * FadesTo));
        Draw(to, image, 0, from, presence);
        if (dissolved > 0)
        {
            Dissolve(to, image, from, end);
            Draw(to, image, end, image.Height, presence * (1 - dissolved));
        }
        to.Restore();
    }

    /// <summary>Draws the panel, and closes the view to what would reach beyond it.</summary>
    void DrawPanel(SKCanvas to, SKRect box)
    {
        const float Corner = 44, Rim = 8;
        using var panel = new SKRoundRect(new(box.MidX - panelWidth / 2, box.Top, box.MidX + panelWidth / 2, box.Bottom), Corner);
        using var paint = new SKPaint { IsAntialias = true, Color = Palette.White.Fade(panelOpacity) };
        to.DrawRoundRect(panel, paint);
        panel.Deflate(Rim, Rim);
        paint.Color = new SKColor(0xFF9FE3EC).Fade(panelOpacity);
        to.DrawRoundRect(panel, paint);
        to.ClipRoundRect(panel, SKClipOperation.Intersect, true);
    }

    static void Draw(SKCanvas to, SKImage image, int top, int bottom, float opacity)
    {
        if (opacity <= 0) return;
        using var paint = new SKPaint { Color = SKColors.White.WithOpacity(opacity) };
        SKRect part = new(0, top, image.Width, bottom);
        to.DrawImage(image, part, part, new SKSamplingOptions(SKFilterMode.Linear), paint);
    }

    void Dissolve(SKCanvas to, SKImage image, int top, int bottom)
    {
        using var picture = image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear));
        using var fade = SKShader.CreateLinearGradient(new(0, top), new(0, bottom),
            [SKColors.White.WithOpacity(presence), SKColors.White.WithOpacity(presence * (1 - dissolved))], SKShaderTileMode.Clamp);
        using var both = SKShader.CreateCompose(picture, fade, SKBlendMode.DstIn);
        using var paint = new SKPaint { Shader = both };
        to.DrawRect(new(0, top, image.Width, bottom), paint);
    }
}
