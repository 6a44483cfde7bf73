using System.Numerics;

namespace Engine;

/// <summary>Gives the animator of its object a speed of its own, so that a crowd doesn't move in step.</summary>
public sealed class RandomizeAnimatorSpeed : Component
{
    public Vector2 speedRange = new(0.7f, 1.1f);

    protected internal override void OnStarted()
    {
        if (Get<Animator>() is { } animator) animator.speed = speedRange.X + Random.Shared.NextSingle() * (speedRange.Y - speedRange.X);
    }
}
