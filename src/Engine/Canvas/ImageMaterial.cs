using SkiaSharp;

namespace Engine;

/// <summary>
/// Light or colour that is computed for each point and lies on a picture, only where that has something. The source is a shader with the
/// uniform "size", that of the picture's box; its other uniforms are numbers that can be animated, and 0 at first.
/// </summary>
public sealed class ImageMaterial
{
    readonly SKRuntimeEffect effect;
    readonly SKRuntimeShaderBuilder shader;
    readonly Dictionary<string, float> numbers = [];

    public ImageMaterial(string source)
        : this(SKRuntimeEffect.CreateShader(source, out var error) ?? throw new ArgumentException(error)) { }

    ImageMaterial(SKRuntimeEffect effect)
    {
        (this.effect, shader) = (effect, new(effect));
        foreach (var name in shader.Uniforms.Names)
            if (name != "size") SetFloat(name, 0);
    }

    /// <summary>Another one with the same numbers, to be changed for one picture alone.</summary>
    public ImageMaterial Copy()
    {
        var copy = new ImageMaterial(effect);
        foreach (var (name, value) in numbers) copy.SetFloat(name, value);
        return copy;
    }

    public void SetFloat(string name, float value) => shader.Uniforms[name] = numbers[name] = value;

    internal SKShader Build(SKSize size)
    {
        shader.Uniforms["size"] = new[] { size.Width, size.Height };
        return shader.Build();
    }
}
