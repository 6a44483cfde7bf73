using SkiaSharp;

namespace Game;

/// <summary>
/// A surface that sponsors book for a time. It shows whose turn it is, and changes by itself when that ends. Without a sponsor, or
/// without his picture, it shows its own.
/// </summary>
public sealed class DynamicBanner : Component
{
    const int Tick = 1000;
    static readonly TimeSpan afterEnd = TimeSpan.FromSeconds(1);

    public DynamicBannerPlace place;
    public DynamicBannerApplier applier;
    /// <summary>Made anew each time that it is needed.</summary>
    public Func<SKImage>? defaultTexture;
    public bool useMipMaps = true;
    Timer? timer;
    /// <summary>By which address the shown picture was fetched; null for the own one.</summary>
    string? loadedFrom;

    public DynamicBannerDef? currentDefinition { get; private set; }
    public SKImage? loadedBanner { get; private set; }
    public bool isDefaultLoaded { get; private set; }

    protected override void OnStarted()
    {
        if (place == DynamicBannerPlace.Undefined || DynamicBannersHandler.instance is not { } service) return;
        timer = new(0, null, Tick);
        timer.finished += _ => UpdateBanner();
        if (service.initialized) UpdateBanner();
        Follow(() => service.definitionsRefreshed += UpdateBanner, () => service.definitionsRefreshed -= UpdateBanner);
    }

    protected override void OnDestroyed()
    {
        timer?.Dispose();
        ReleaseCurrent();
    }

    public void UpdateBanner()
    {
        var next = DynamicBannersHandler.instance!.GetDefinitionForPlace(place);
        SetLogo(next).Forget("a sponsor's picture");
        timer!.UpdateFinishTime(next?.endTime + afterEnd);
    }

    public async Task SetLogo(DynamicBannerDef? definition)
    {
        var (address, before) = (definition?.imageUrl, currentDefinition?.imageUrl);
        // At once, so that nobody else fetches the same.
        currentDefinition = definition;
        if (address == before && (definition != null || isDefaultLoaded)) return;
        var texture = await ContentDownloader.GetTexture(address, useMipMaps);
        // While it came the place may have gone to somebody else.
        if (!this.Exists() || currentDefinition?.imageUrl != address)
        {
            if (texture != null) ContentDownloader.Release(address);
            return;
        }
        var isOwn = texture == null;
        if (isOwn && isDefaultLoaded) return;
        texture ??= defaultTexture?.Invoke();
        if (texture == null) return;
        applier.Apply(texture);
        ReleaseCurrent();
        (loadedBanner, isDefaultLoaded, loadedFrom) = (texture, isOwn, isOwn ? null : address);
    }

    public void ReleaseCurrent()
    {
        if (isDefaultLoaded) loadedBanner?.Dispose();
        else if (loadedBanner != null) ContentDownloader.Release(loadedFrom);
        (loadedBanner, isDefaultLoaded) = (null, false);
    }
}

/// <summary>Puts a banner's picture where it is seen.</summary>
public abstract class DynamicBannerApplier : Component
{
    public abstract void Apply(SKImage texture);
}

/// <summary>Onto a picture of the interface.</summary>
public sealed class BannerSpriteApplier : DynamicBannerApplier
{
    public Image image;

    public override void Apply(SKImage texture) => image.sprite = ContentDownloader.ConvertTexToSprite(texture);
}

/// <summary>Onto a thing in the 3D world, and as it is onto the interface; either may be missing.</summary>
public sealed class BannerTextureApplier : DynamicBannerApplier
{
    public Prop? renderer;
    public RawImage? rawImage;
    /// <summary>At least so sharp from the side; 0 leaves it as it is.</summary>
    public int anisoLevel;
    WorldTexture? painted;

    public override void Apply(SKImage texture)
    {
        rawImage?.texture = texture;
        if (renderer == null) return;
        var old = painted;
        painted = WorldTexture.Paint(texture.Width, texture.Height,
            canvas => canvas.DrawImage(texture, 0, 0, new SKSamplingOptions(SKFilterMode.Linear)), whitePatch: false);
        painted.anisotropy = Math.Max(painted.anisotropy, anisoLevel);
        renderer.material.texture = painted;
        old?.Dispose();
    }

    protected override void OnDestroyed() => painted?.Dispose();
}
