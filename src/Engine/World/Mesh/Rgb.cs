/*
 * Holds a colour as three floats that arithmetic may carry past 1; only Pack brings them into the
 * 0 to 255 bytes that a vertex stores.
 */
using System.Numerics;

namespace Engine;

/// <summary>A colour of the 3D world, each part 0 to 1. Written as a number: Rgb yellow = 0xFFC928.</summary>
public readonly record struct Rgb(float r, float g, float b)
{
    public static readonly Rgb White = new(1, 1, 1);

    /// <summary>
    /// 0xFFC928 gives 255, 201 and 40, each over 255; bits above the lowest 24 are ignored.
    /// </summary>
    public static implicit operator Rgb(int hex) => new((hex >> 16 & 255) / 255f, (hex >> 8 & 255) / 255f, (hex & 255) / 255f);
    public static implicit operator Vector3(Rgb color) => new(color.r, color.g, color.b);
    public static Rgb operator *(Rgb color, float factor) => new(color.r * factor, color.g * factor, color.b * factor);
    public static Rgb operator +(Rgb a, Rgb b) => new(a.r + b.r, a.g + b.g, a.b + b.b);

    public Rgb Mix(Rgb other, float part) =>
        new(r + (other.r - r) * part, g + (other.g - g) * part, b + (other.b - b) * part);

    internal uint Pack(float alpha) => Byte(r) | Byte(g) << 8 | Byte(b) << 16 | Byte(alpha) << 24;

    /// <summary>
    /// Adds 0.5 because the cast cuts off: 0.5 gives 128.
    /// </summary>
    static uint Byte(float part) => (uint)Math.Clamp(part * 255 + 0.5f, 0, 255);
}
