namespace Engine;

/// <summary>Hands two moments of a movement on to whoever listens.</summary>
public sealed class EventInvocation : Component
{
    public event Action? eventInvoked1, eventInvoked2;

    public void OnAnimEventInvoke1() => eventInvoked1?.Invoke();
    public void OnAnimEventInvoke2() => eventInvoked2?.Invoke();
}
