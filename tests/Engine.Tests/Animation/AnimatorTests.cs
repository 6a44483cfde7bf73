/*
 * Drives Animator, ScaleTween and Curve with frames of a fixed length instead of real time. Live
 * puts a component on the shared scene object, Frames moves time on, and the callbacks leave their
 * traces in calls and pose, which the tests compare. Scenes and the time scale are static, so they
 * are put back around each test.
 */
using Engine;

namespace Tests.Animation;

/// <summary>
/// Tests of one xUnit collection do not run at the same time, which the static engine state
/// requires. Each test gets a new instance, so calls and pose start fresh.
/// </summary>
[Collection("engine")]
public class AnimatorTests : IDisposable
{
    readonly SceneObject thing = new("Thing");
    readonly List<string> calls = [];
    float pose;

    public AnimatorTests()
    {
        MainThread.Take();
        Scenes.Clear();
    }

    public void Dispose()
    {
        Time.timeScale = 1;
        Scenes.Clear();
    }

    /// <summary>
    /// The frame of zero seconds lets the component start without any time passing.
    /// </summary>
    T Live<T>(T component) where T : Component
    {
        thing.Attach(component);
        Scenes.active.Add(thing);
        Loop.Frame(0);
        return component;
    }

    static void Frames(int count, float seconds = 0.1f)
    {
        for (var i = 0; i < count; i++) Loop.Frame(seconds);
    }

    [Fact]
    public void EveryWaitForAnEndIsAnswered()
    {
        var animator = Live(new Animator(Clock.Real)
            .On("Close", 0.25f, t => pose = t, () => calls.Add("closed")).At(0.1f, () => calls.Add("half"))
            .On("Bounce", 1)
            .Ends("Missing", () => calls.Add("missing")));
        // The animator runs on the real clock, so a stopped game time must not hold it up.
        Time.timeScale = 0;
        animator.SetTrigger("Close");
        Frames(2);
        Assert.Equal(["half"], calls);
        // 0.3 seconds are now past the length of 0.25, yet the pose stops at exactly 1.
        Frames(1);
        Assert.Equal(["half", "closed"], calls);
        Assert.Equal(1, pose);

        calls.Clear();
        // This state has an end callback but no animation, and whoever waits for it is still
        // answered.
        animator.SetTrigger("Missing");
        Frames(2);
        Assert.Equal(["missing"], calls);

        calls.Clear();
        animator.SetTrigger("Close");
        // Interrupting a state delivers its outstanding callbacks at once, without a frame.
        animator.SetTrigger("Bounce");
        Assert.Equal(["half", "closed"], calls);

        calls.Clear();
        // Starting at the end skips "half". The end is held back while the object is inactive and
        // follows in the first active frame.
        animator.Play("Close", 1);
        thing.active = false;
        Frames(2);
        Assert.Empty(calls);
        thing.active = true;
        Frames(1);
        Assert.Equal(["closed"], calls);
    }

    [Fact]
    public void ASwitchTurnsBackFromWhereItIs()
    {
        var animator = Live(new Animator().Switch("Show", 1, t => pose = t, "Shown", "Hidden", offEnd: () => calls.Add("hidden")));
        // A value no animation gives, so it shows that the call writes the pose even though the
        // switch was off already.
        pose = -1;
        animator.SetBool("Show", false);
        Assert.Equal(0, pose);
        Frames(1);
        Assert.Equal(["hidden"], calls);
        calls.Clear();
        animator.SetBool("Show", true);
        Frames(4);
        Assert.Equal(0.4f, pose, 0.001f);
        // Turning round keeps the 0.4 reached so far: three frames back give 0.1, and "hidden"
        // waits until 0.
        animator.SetBool("Show", false);
        Assert.Equal(0.4f, pose, 0.001f);
        Frames(3);
        Assert.Equal(0.1f, pose, 0.001f);
        Assert.Empty(calls);
        Frames(2);
        Assert.Equal(0, pose);
        Assert.Equal(["hidden"], calls);
        animator.Play("Shown", 1);
        Assert.Equal(1, pose);
        Assert.True(animator.IsInState("Shown"));
    }

    [Fact]
    public void TweensEndOnceTurnAroundAndGoBackToTheirStart()
    {
        // Differs from the curve's end value 1, so Stop can be seen to restore the scale from
        // before.
        thing.transform.localScale = new(2, 2, 2);
        var tween = Live(new ScaleTween { looping = false, curve = Curve.Line(0, 0, 1, 1), tweenEvent = () => calls.Add("half"),
            tweenEventNormalizedTime = 0.5f });
        tween.endReached += _ => calls.Add("end");
        tween.Play();
        Frames(11);
        Assert.Equal(1, thing.transform.localScale.X, 0.001f);
        Frames(5);
        Assert.Equal(["half", "end"], calls);
        Assert.False(tween.isPlaying);

        tween.Play(true, playForward: false);
        Frames(4);
        Assert.Equal(0.6f, tween.currentValue, 0.001f);
        // Without a restart it turns at 0.6 and is at 0.7 a frame later.
        tween.Play(restartIfPlaying: false, playForward: true);
        Frames(1);
        Assert.Equal(0.7f, tween.currentValue, 0.001f);
        tween.Stop();
        Assert.Equal(2, thing.transform.localScale.X);
    }

    [Fact]
    public void CurvesFollowTheirTangentsAndRepeat()
    {
        var flat = new Curve(new CurveKey(0, 0), new CurveKey(0.3f, 4000));
        Assert.Equal(2000, flat.At(0.15f), 0.01f);
        Assert.True(flat.At(0.05f) < 400);
        Assert.Equal(4000, flat.At(7));
        flat.ends = CurveEnd.Repeat;
        // 0.75 is two rounds of 0.3 and another 0.15, so the middle again.
        Assert.Equal(2000, flat.At(0.75f), 1f);
        Assert.Equal(1.06f, Enumerable.Range(0, 101).Max(i => Ease.OutBack(i / 100f)), 0.001f);
    }
}
