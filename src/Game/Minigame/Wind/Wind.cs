namespace Game;

/// <summary>The wind over the race, for whatever waves in it.</summary>
public sealed class Wind : Component
{
    public Vector2 windDirection = Vector2.One;
    public float windStrength = 1, animationSpeed = 0.3f;
    /// <summary>How the curves go on after their last key.</summary>
    public CurveEnd postWrapModeMode = CurveEnd.PingPong;
    public readonly List<Curve> curves = [];

    public event Action? valueChanged;

    public bool started { get; private set; }
    public float divider { get; private set; }
    public float windMagnitude { get; private set; }
    public Vector2 normalOfWind { get; private set; }
    public float waveLength => 10 * windMagnitude;
    public int CurvesCount => curves.Count;

    public float GetCurveValue(int index, float time) => curves[index].At(time);
    public float GetFirstCurveValue(float time) => GetCurveValue(0, time);
    public List<float> GetCurvesValues(float time) => curves.ConvertAll(curve => curve.At(time));

    /// <summary>The point of the wave front through the scene's origin from which the wind comes to the target.</summary>
    public Vector2 GetWindOrigin(Vector2 target) =>
        divider == 0 ? target : target - windDirection * (Vector2.Dot(target, windDirection) / divider);

    protected override void OnCreated()
    {
        foreach (var curve in curves) curve.ends = postWrapModeMode;
    }

    protected override void OnStarted() => Run(Begin());

    /// <summary>Leaves and flags follow the first curve.</summary>
    protected override void OnFrame()
    {
        if (curves.Count > 0 && SprintManager.instance?.world is { } world)
            world.breeze = windStrength * GetFirstCurveValue((float)(Time.time - Scenes.loadedAt) * animationSpeed);
    }

    IEnumerator<Wait?> Begin()
    {
        yield return Wait.EndOfFrame;
        started = true;
        normalOfWind = new(windDirection.Y, -windDirection.X);
        divider = windDirection.LengthSquared();
        windMagnitude = windDirection.Length();
        valueChanged?.Invoke();
    }
}
