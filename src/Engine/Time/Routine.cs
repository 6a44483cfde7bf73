namespace Engine;

/// <summary>Steps with waits between them that belong to a component and end silently with it.</summary>
public sealed class Routine
{
    readonly Component owner;
    readonly IEnumerator<Wait?> steps;
    readonly Action next;

    internal Routine(Component owner, IEnumerator<Wait?> steps)
    {
        (this.owner, this.steps) = (owner, steps);
        next = Step;
    }

    public bool running { get; private set; } = true;

    public void Stop()
    {
        if (!running) return;
        running = false;
        // Inside its own step the enumerator can't be disposed; it ends there by itself.
        if (!stepping) steps.Dispose();
    }

    bool stepping;

    internal void Step()
    {
        if (!running) return;
        var more = false;
        stepping = true;
        try
        {
            more = steps.MoveNext();
        }
        catch (Exception error)
        {
            Log.Exception(error, $"a routine of {owner}");
        }
        stepping = false;
        if (!more || !running)
        {
            running = false;
            steps.Dispose();
            return;
        }
        Waits.Add(steps.Current ?? Wait.Frame, next, this);
    }

    public override string ToString() => $"a routine of {owner}";
}
