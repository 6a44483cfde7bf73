namespace Game;

/// <summary>Gives an animated number to the material of its image. At 0 the picture is as it is by itself.</summary>
public sealed class AnimateImageMaterial : Component
{
    /// <summary>Also in a template that isn't shown yet.</summary>
    public bool executeAlways = true;
    /// <summary>The animation changes this image only, not all that have the same material.</summary>
    public bool createMaterialInstance = true;
    /// <summary>The name of a number of the material.</summary>
    public string property1 = "";
    public ImageMaterial? material;
    Image? image;
    float value;

    public float value1
    {
        get => value;
        set
        {
            this.value = value;
            if (image == null || material == null || !isInScene && !executeAlways) return;
            material.SetFloat(property1, value);
            image.material = value == 0 ? null : material;
        }
    }

    protected override void OnActivated()
    {
        if (image != null || !isInScene && !executeAlways) return;
        image = Get<Image>();
        material ??= image?.material;
        if (createMaterialInstance) material = material?.Copy();
        value1 = value;
    }
}
