namespace GameCoreEngine;

/// <summary>Arithmetic in single precision, as prices, powers and rewards are computed on both sides.</summary>
public static class Mathc
{
    public static int FloorToInt(float value) => (int)Math.Floor((double)value);

    /// <summary>Halves go to the even number.</summary>
    public static int RoundToInt(float value) => (int)Math.Round((double)value, MidpointRounding.ToEven);

    public static float Log10(float value) => (float)Math.Log10(value);
    public static float Pow(float value, float exponent) => (float)Math.Pow(value, exponent);

    public static int Max(int a, int b) => a > b ? a : b;
    public static float Max(float a, float b) => a > b ? a : b;
    public static int Min(int a, int b) => a < b ? a : b;
    public static float Min(float a, float b) => a < b ? a : b;

    /// <summary>Bounds in the wrong order are no error, as they are for Math.Clamp.</summary>
    public static int Clamp(int value, int min, int max) => value < min ? min : value > max ? max : value;
    public static float Clamp(float value, float min, float max) => value < min ? min : value > max ? max : value;
    public static float Clamp01(float value) => Clamp(value, 0, 1);
    public static float InverseLerp(float a, float b, float value) => a == b ? 0 : Clamp01((value - a) / (b - a));
}
