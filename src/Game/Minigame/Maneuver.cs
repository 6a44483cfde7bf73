namespace Game;

/// <summary>A way across the road: full strength from afar, less and less towards the goal.</summary>
sealed record Maneuver(Func<float> goal, Func<bool> condition, float strength, float least, float slowDownWhenClose, Action? ended)
{
    static readonly float atan3 = MathF.Atan(3);
    readonly float scale = 1 / (MathF.Atan(slowDownWhenClose - 3) + atan3);

    /// <summary>-1 for the left to 1 for the right.</summary>
    public float Input(float x, float roadHalf)
    {
        var target = goal();
        var part = SlowDownFactor(MathF.Abs(x - target) / roadHalf, scale, slowDownWhenClose, -3, scale * atan3);
        var way = target >= x ? 1 : -1;
        return Math.Clamp(way * strength * Math.Clamp(part, least, 1), -1, 1);
    }

    static float SlowDownFactor(float x, float a, float b, float c, float d) => a * MathF.Atan(x * b + c) + d;
}
