using System.Numerics;

namespace Engine;

/// <summary>Turns its object for ever, in real time: evenly, or in steps like the hand of a clock.</summary>
public sealed class RotateTween : Component
{
    public bool discreteMotion;
    /// <summary>Degrees of a step.</summary>
    public int angle = 30;
    /// <summary>Turns a second; to the left if above 0.</summary>
    public float rotationSpeed = 1;
    float timer;

    protected internal override void OnAnimate()
    {
        var seconds = Time.unscaledDeltaTime;
        if (!discreteMotion)
        {
            Turn(rotationSpeed * 360 * seconds);
            return;
        }
        timer += seconds * MathF.Abs(rotationSpeed) * 360 / angle;
        if (timer < 1) return;
        timer = 0;
        Turn(angle);
    }

    void Turn(float degrees) => transform.localRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitZ, degrees * MathF.PI / 180);
}
