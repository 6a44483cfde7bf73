/*
 * Fixes the order in which components hear their hooks, and how waits, routines and game time
 * behave from frame to frame. Probes write their hooks into the static list calls, and Object
 * builds trees of them outside any scene. Hooks begin once a tree is added to the active scene;
 * later ones come from Loop.Frame or from switching objects on and off. The order asserted here is
 * what components may rely on.
 */
using Engine;

namespace Tests.Scene;

[Collection("engine")]
public class HookTests : IDisposable
{
    static readonly List<string> calls = [];

    /// <summary>
    /// Logs before it runs onStarted, so even a callback that throws leaves its "started" behind.
    /// The id has to be set before the probe joins a scene, or the log shows "?".
    /// </summary>
    class Probe : Component
    {
        public string id = "?";
        public Action<Probe>? onStarted;
        protected override void OnCreated() => calls.Add($"{id} created");
        protected override void OnActivated() => calls.Add($"{id} activated");
        protected override void OnStarted()
        {
            calls.Add($"{id} started");
            onStarted?.Invoke(this);
        }
        protected override void OnFrame() => calls.Add($"{id} frame");
        protected override void OnDeactivated() => calls.Add($"{id} deactivated");
        protected override void OnDestroyed() => calls.Add($"{id} destroyed");
    }

    /// <summary>
    /// The negative order puts it ahead of a plain Probe, even when it sits on a child.
    /// </summary>
    [Order(-5)]
    class EarlyProbe : Probe;

    public HookTests()
    {
        MainThread.Take();
        Scenes.Clear();
        // Runs before the log is cleared, so hooks that leftovers of an earlier test still cause
        // don't show up in the next one.
        Loop.Frame(0);
        calls.Clear();
    }

    public void Dispose() => Scenes.Clear();

    /// <summary>
    /// Nothing is logged here, since the tree isn't part of a scene yet.
    /// </summary>
    static SceneObject Object(Probe probe, params SceneObject[] children)
    {
        var made = new SceneObject(probe.id);
        made.Attach(probe);
        foreach (var child in children) child.SetParent(made);
        return made;
    }

    [Fact]
    public void ATreeArrivesAsAWholeAndStartsBeforeItsFirstFrame()
    {
        var tree = Object(new Probe { id = "a" }, Object(new EarlyProbe { id = "b" }));
        Assert.Empty(calls);
        Scenes.active.Add(tree);
        // The whole tree is created before any of it is activated, so an activation hook can count
        // on the others being created. Within a step, b comes first because of its order, though
        // it is the child.
        Assert.Equal(["b created", "a created", "b activated", "a activated"], calls);
        calls.Clear();
        Loop.Frame(0.1f);
        Assert.Equal(["b started", "a started", "b frame", "a frame"], calls);
        calls.Clear();
        // Destroying only marks the tree. It still exists and gets one more frame, and its last
        // hooks run after that in the opposite order, a before b.
        tree.Destroy();
        Assert.True(tree.Exists());
        Loop.Frame(0.1f);
        Assert.False(tree.Exists());
        Assert.Equal(["b frame", "a frame", "a deactivated", "b deactivated", "a destroyed", "b destroyed"], calls);
    }

    [Fact]
    public void AnInactiveObjectIsCreatedAtItsFirstActivation()
    {
        var child = Object(new Probe { id = "b" });
        child.active = false;
        Scenes.active.Add(Object(new Probe { id = "a" }, child));
        Assert.Equal(["a created", "a activated"], calls);
        calls.Clear();
        // Creation happens once, at the first activation. Switching off and on again only repeats
        // the activation hooks.
        child.active = true;
        child.active = false;
        child.active = true;
        Assert.Equal(["b created", "b activated", "b deactivated", "b activated"], calls);
    }

    [Fact]
    public void WhatAStartedHookMakesIsCreatedAtOnceAndStartedAfterwards()
    {
        Scenes.active.Add(Object(new Probe { id = "a", onStarted = _ =>
        {
            // Adding b inside a's hook creates and activates it before Add returns, hence before
            // "a done". Its start waits until a's hook is over but still comes before the first
            // frame hook of either.
            Scenes.active.Add(Object(new Probe { id = "b" }));
            calls.Add("a done");
        } }));
        Loop.Frame(0.1f);
        Assert.Equal(
            ["a created", "a activated", "a started", "b created", "b activated", "a done", "b started", "a frame", "b frame"], calls);
    }

    [Fact]
    public void OneFailingHookStopsNothingElse()
    {
        // The exception may neither keep b from starting nor cost a its own frame hook.
        Scenes.active.Add(Object(new Probe { id = "a", onStarted = _ => throw new InvalidOperationException("on purpose") }));
        Scenes.active.Add(Object(new Probe { id = "b" }));
        calls.Clear();
        Loop.Frame(0.1f);
        Assert.Equal(["a started", "b started", "a frame", "b frame"], calls);
    }

    [Fact]
    public void WaitsResumeOneAfterTheOtherInTheirOrder()
    {
        var gate = false;
        List<string> order = [];
        async Task Popup(string id)
        {
            // The condition has to be asked again just before each wait resumes. If both were
            // checked first and resumed afterwards, "second" would get through although "first"
            // had just shut the gate.
            await Wait.Until(() => !gate);
            gate = true;
            order.Add(id);
        }
        Popup("first").Forget();
        Popup("second").Forget();
        Loop.Frame(0.1f);
        Loop.Frame(0.1f);
        Assert.Equal(["first"], order);
        gate = false;
        Loop.Frame(0.1f);
        Assert.Equal(["first", "second"], order);
    }

    [Fact]
    public void ARoutineEndsWithItsObjectAndGameTimeStandsStillAtScaleZero()
    {
        var probe = new Probe { id = "a" };
        var owner = Object(probe);
        Scenes.active.Add(owner);
        List<string> order = [];
        IEnumerator<Wait?> Steps()
        {
            order.Add("at once");
            yield return Wait.Seconds(0.15f);
            order.Add("later");
            yield return null;
            order.Add("never");
        }
        // Runs up to the first yield straight away, before any frame.
        probe.Run(Steps());
        Assert.Equal(["at once"], order);
        Time.timeScale = 0;
        // Half a second of frames goes by, but at scale zero none of it counts towards the 0.15
        // seconds.
        for (var i = 0; i < 5; i++) Loop.Frame(0.1f);
        Assert.Equal(["at once"], order);
        Time.timeScale = 1;
        Loop.Frame(0.1f);
        // The two frames add up to 0.2 seconds of game time, past the 0.15 that were asked for.
        Loop.Frame(0.1f);
        Assert.Equal(["at once", "later"], order);
        // The routine is waiting for its next frame when its object is switched off, so the last
        // step doesn't run.
        owner.active = false;
        Loop.Frame(0.1f);
        Assert.Equal(["at once", "later"], order);
    }

    /// <summary>What moves by itself would jump, and later stand still.</summary>
    [Fact]
    public void AfterWeeksOneFrameIsStillAsLongAsAnother()
    {
        // 0.25 seconds at this scale add 2.5 million seconds of game time, about four weeks. A
        // float that large moves in steps of 0.25, so a frame of 0.01 would vanish; the time has
        // to be kept more finely than that.
        var step = Time.fixedDeltaTime;
        (Time.fixedDeltaTime, Time.timeScale) = (0, 10_000_000);
        Loop.Frame(0.25f);
        Time.timeScale = 1;
        var before = Time.time;
        Loop.Frame(0.01f);
        // Both settings are static: the scale is back at 1 already, and the fixed step returns to
        // its old value here.
        Time.fixedDeltaTime = step;
        Assert.Equal(0.01, Time.time - before, 0.001);
    }
}

/// <summary>
/// Test classes that name this collection run one after another and not beside other collections.
/// They share the static scene, input, time and device, and would disturb each other in parallel.
/// </summary>
[CollectionDefinition("engine", DisableParallelization = true)]
public class EngineCollection;
