namespace Engine;

/// <summary>
/// Plays the movements that a template describes, by name. Each layer plays one at a time. Whoever waits for the end of a
/// movement gets it: also when another one cuts it short, and when the template has no such movement at all.
/// </summary>
public sealed class Animator(Clock clock = Clock.Game) : Component
{
    sealed class State(string name, int layer)
    {
        public readonly string name = name;
        public readonly int layer = layer;
        public float seconds;
        public bool loops;
        public Action<float>? pose;
        public Action? end;
        public string? next;
        /// <summary>The way back: entered where the other one was.</summary>
        public State? reverse;
        public readonly List<(float time, Action call)> events = [];
    }

    sealed class Playing
    {
        public State? state;
        public float time;
        public int nextEvent;
        public bool isOver = true;
    }

    readonly Dictionary<string, State> states = [];
    readonly Dictionary<string, float> values = [];
    readonly Dictionary<string, (State on, State off)> switches = [];
    readonly Dictionary<string, Action<float>> followers = [];
    readonly List<Playing> layers = [new()];
    State? last;

    public Clock clock = clock;
    public float speed = 1;

    /// <summary>A movement that begins with a trigger. The pose is called with 0 to 1.</summary>
    public Animator On(string trigger, float seconds, Action<float>? pose = null, Action? end = null, int layer = 0)
    {
        last = Declare(trigger, layer);
        (last.seconds, last.pose) = (seconds, pose);
        last.end += end;
        return this;
    }

    /// <summary>A movement that goes on until another one of its layer begins.</summary>
    public Animator Loop(string state, float seconds, Action<float> pose, int layer = 0)
    {
        On(state, seconds, pose, layer: layer);
        last!.loops = true;
        return this;
    }

    /// <summary>
    /// Follows a bool in a layer of its own: the pose goes to 1 while it is true and back to 0 while it is false, from
    /// wherever it is. Both ways are states with a name and an end.
    /// </summary>
    public Animator Switch(string parameter, float seconds, Action<float> pose, string? on = null, string? off = null, Action? onEnd = null,
        Action? offEnd = null)
    {
        var layer = layers.Count;
        layers.Add(new());
        var (there, back) = (Declare(on ?? parameter, layer), Declare(off ?? $"{parameter} off", layer));
        (there.seconds, there.pose, there.reverse) = (seconds, pose, back);
        (back.seconds, back.pose, back.reverse) = (seconds, t => pose(1 - t), there);
        there.end += onEnd;
        back.end += offEnd;
        switches[parameter] = (there, back);
        last = there;
        return this;
    }

    /// <summary>Calls something when the movement that was described last has run for that many seconds.</summary>
    public Animator At(float seconds, Action call)
    {
        last!.events.Add((seconds, call));
        last.events.Sort(static (a, b) => a.time.CompareTo(b.time));
        return this;
    }

    /// <summary>Names the state that follows the movement that was described last.</summary>
    public Animator Then(string state)
    {
        last!.next = state;
        return this;
    }

    /// <summary>Listens for the end of a movement, whether the template has one of that name or not.</summary>
    public Animator Ends(string state, Action end)
    {
        Declare(state, states.TryGetValue(state, out var known) ? known.layer : 0).end += end;
        return this;
    }

    /// <summary>Called with each new value of a number or bool.</summary>
    public Animator Follow(string parameter, Action<float> pose)
    {
        followers[parameter] = pose;
        return this;
    }

    /// <summary>Begins a movement at once, so a trigger never waits to be taken.</summary>
    public void SetTrigger(string trigger) => Play(trigger);

    public void SetBool(string parameter, bool value)
    {
        if (switches.TryGetValue(parameter, out var ways))
        {
            // What was never on has no way back to show.
            if (!value && layers[ways.on.layer].state == null) Enter(ways.off, 1);
            else if (GetBool(parameter) != value) Enter(value ? ways.on : ways.off, null);
        }
        SetFloat(parameter, value ? 1 : 0);
    }

    public void SetFloat(string parameter, float value)
    {
        values[parameter] = value;
        if (followers.TryGetValue(parameter, out var pose)) pose(value);
    }

    public bool GetBool(string parameter) => GetFloat(parameter) != 0;
    public float GetFloat(string parameter) => values.GetValueOrDefault(parameter);

    /// <summary>Plays a movement from a part of its way, 0 to 1. At 1 it ends with the next frame.</summary>
    public void Play(string state, float at = 0) => Enter(Declare(state, 0), at);

    public bool IsInState(string state) => states.TryGetValue(state, out var known) && layers[known.layer].state == known;

    /// <summary>In that state and not at its end yet.</summary>
    public bool IsPlaying(string state) => IsInState(state) && !layers[states[state].layer].isOver;

    public bool isMoving
    {
        get
        {
            foreach (var layer in layers)
                if (!layer.isOver) return true;
            return false;
        }
    }

    protected internal override void OnCreated()
    {
        // What is switched by a bool stands at its off end until somebody says otherwise.
        foreach (var (parameter, ways) in switches)
            if (layers[ways.on.layer].state == null) ways.on.pose!(GetBool(parameter) ? 1 : 0);
    }

    protected internal override void OnActivated()
    {
        foreach (var layer in layers) Pose(layer);
    }

    protected internal override void OnAnimate()
    {
        var seconds = Time.Delta(clock) * speed;
        for (var i = 0; i < layers.Count; i++)
            if (!layers[i].isOver) Advance(layers[i], seconds);
    }

    State Declare(string name, int layer)
    {
        if (states.TryGetValue(name, out var known)) return known;
        while (layers.Count <= layer) layers.Add(new());
        return states[name] = new(name, layer);
    }

    void Enter(State state, float? at)
    {
        var playing = layers[state.layer];
        var from = at ?? 0;
        if (at == null && playing.state is { } before && before == state.reverse) from = 1 - Part(playing);
        // The end of the old one may itself begin something, which ends here as well.
        for (var i = 0; i < 8 && !playing.isOver; i++) CutShort(playing);
        (playing.state, playing.time, playing.nextEvent, playing.isOver) = (state, from * state.seconds, 0, false);
        while (playing.nextEvent < state.events.Count && state.events[playing.nextEvent].time < playing.time) playing.nextEvent++;
        Pose(playing);
    }

    static void CutShort(Playing playing)
    {
        if (playing.isOver || playing.state is not { } state) return;
        playing.isOver = true;
        if (!state.loops) Finish(playing, state);
    }

    void Advance(Playing playing, float seconds)
    {
        var state = playing.state!;
        playing.time += seconds;
        if (state.loops && state.seconds > 0 && playing.time >= state.seconds)
        {
            CallEvents(playing, state, state.seconds);
            playing.time %= state.seconds;
            playing.nextEvent = 0;
        }
        Pose(playing);
        CallEvents(playing, state, playing.time);
        if (state.loops || playing.state != state || playing.isOver || playing.time < state.seconds) return;
        playing.isOver = true;
        Finish(playing, state);
        if (state.next is { } next && playing.isOver && playing.state == state) Play(next);
    }

    static void Finish(Playing playing, State state)
    {
        CallEvents(playing, state, float.PositiveInfinity);
        state.end?.Invoke();
    }

    static void CallEvents(Playing playing, State state, float until)
    {
        // An event may begin another movement: then the rest is no longer ours, and was called when it was cut short.
        while (playing.state == state && playing.nextEvent < state.events.Count && state.events[playing.nextEvent].time <= until)
            state.events[playing.nextEvent++].call();
    }

    static void Pose(Playing playing) => playing.state?.pose?.Invoke(Part(playing));

    static float Part(Playing playing) =>
        playing.state is { seconds: > 0 } state ? Math.Clamp(playing.time / state.seconds, 0, 1) : 1;
}
