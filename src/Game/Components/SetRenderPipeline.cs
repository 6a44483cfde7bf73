namespace Game;

/// <summary>How fine the 3D world is drawn: as the player wants it, or as the machine can.</summary>
public sealed class SetRenderPipeline : Component
{
    const string Kept = "render_pipeline";

    /// <summary>The choices in the order of the settings. Null leaves it to the machine.</summary>
    static readonly (LocalText name, WorldQuality? asset)[] all =
        [(Keys.Quality_automatic, null), (Keys.Quality_high, WorldQuality.High), (Keys.Quality_low, WorldQuality.Low)];

    public static IEnumerable<LocalText> names => all.Select(static each => each.name);

    /// <summary>The choice of this installation, as an index.</summary>
    public static int chosen
    {
        get => Math.Clamp(Preferences.GetInt(Kept), 0, all.Length - 1);
        set
        {
            Preferences.Set(Kept, value);
            new SetRenderPipeline { renderPipelineAsset = all[value].asset }.SetPipeline();
        }
    }

    public WorldQuality? renderPipelineAsset = all[chosen].asset;

    public void SetPipeline() => WorldQuality.chosen = renderPipelineAsset;

    protected override void OnActivated() => SetPipeline();
}
