namespace Game;

/// <summary>The movements that belong to the kit. They run on real time, so a paused race can still open a dialog.</summary>
public static class Motion
{
    /// <summary>Waits, moves from 0 to 1, and does so again.</summary>
    public static ScalarTween Every(float interval, float seconds, Action<float> pose) => new()
    {
        playOnEnable = true, clock = Clock.Real, apply = pose,
        curve = new(new(0, 0), new(interval - seconds, 0), new(interval, 1)),
    };

    /// <summary>Breathes, to call for a press. One thing on a screen at most.</summary>
    public static ScalarTween Pulse(Widget widget) => new()
    {
        playOnEnable = true, clock = Clock.Real, apply = t => widget.scale = 1 + 0.04f * t,
        curve = new(new(0, 0), new(0.6f, 1), new(1.2f, 0)),
    };

    /// <summary>Turns evenly, as rays do behind a reward.</summary>
    public static ScalarTween Turn(Widget widget, float secondsARound = 40) => new()
    {
        playOnEnable = true, clock = Clock.Real, apply = t => widget.angle = -360 * t,
        curve = Curve.Line(0, 0, secondsARound, 1),
    };

    /// <summary>One section slides up out of view, the next one comes down. The first one comes with its screen.</summary>
    /// <param name="between">When the next one has taken the place.</param>
    public static IEnumerator<Wait?> Swap(Widget? from, Widget? to, Action? between = null)
    {
        const float Seconds = 0.3f, Away = 1700;
        if (from != null)
        {
            for (var t = 0f; t < 1; t += Time.unscaledDeltaTime / (Seconds / 2))
            {
                from.shift = new(0, Away * Ease.InOut(t));
                yield return null;
            }
            from.active = false;
            from.shift = default;
        }
        if (to != null) to.active = true;
        between?.Invoke();
        if (to == null || from == null) yield break;
        for (var t = 0f; t < 1; t += Time.unscaledDeltaTime / (Seconds / 2))
        {
            to.shift = new(0, Away * (1 - Ease.Out(t)));
            yield return null;
        }
        to.shift = default;
    }

    /// <summary>For what folds open and shut in a list: its height changes, and the list makes room.</summary>
    public static IEnumerator<Wait?> Grow(Widget widget, float height, float seconds)
    {
        var from = widget.rectTransform.sizeDelta.Y;
        for (var t = 0f; t < 1; t += Time.unscaledDeltaTime / Math.Max(seconds, 0.001f))
        {
            widget.rectTransform.height = from + (height - from) * Ease.InOut(t);
            yield return null;
        }
        widget.rectTransform.height = height;
    }

    /// <summary>Grows into view at once.</summary>
    public static ScalarTween Arrive(Widget widget) => new()
    {
        playOnEnable = true, looping = false, clock = Clock.Real, apply = t => widget.scale = 0.6f + 0.4f * Ease.OutBack(t),
        curve = Curve.Line(0, 0, 0.26f, 1),
    };

    /// <summary>Up and down, to point at something.</summary>
    public static ScalarTween Bounce(Widget widget, float height) => new()
    {
        playOnEnable = true, clock = Clock.Real, apply = t => widget.shift = new(0, height * t),
        curve = new(new(0, 0), new(0.4f, 1), new(0.8f, 0)),
    };

    /// <summary>From side to side, -1 to 1, as a thumb steers.</summary>
    public static ScalarTween Sway(Action<float> pose) => new()
    {
        playOnEnable = true, clock = Clock.Real, apply = pose,
        curve = new(new(0, 0, 0, 3), new(0.5f, 1), new(1.5f, -1), new(2, 0, 3)),
    };

    /// <summary>Drops in from above, stays for a moment, fades, and removes the toast.</summary>
    public static Animator Toast(Widget toast)
    {
        var group = new Group();
        toast.Add(group);
        return new Animator(Clock.Real)
            .On("Show", 0.2f, t => toast.shift = new(0, 260 * (1 - Ease.OutBack(t)))).Then("Stay")
            .On("Stay", 1.6f).Then("Hide")
            .On("Hide", 0.2f, t => group.opacity = 1 - t, () => toast.sceneObject.Destroy());
    }

    /// <summary>A badge hops now and then, so that it is not overlooked.</summary>
    public static ScalarTween Hop(Widget widget) => Every(6, 0.24f, t => widget.scale = 1 + 0.2f * Ease.Hop(t));

    /// <summary>
    /// Opens a popup as soon as it is there, and closes it on the trigger "Close". The dim may be left out.
    /// </summary>
    public static Animator Popup(Widget panel, Graphic? dim, Action? closed = null)
    {
        var group = panel.Get<Group>();
        if (group == null) panel.Add(group = new Group());
        var full = dim?.color.Alpha ?? 0;
        var animator = new Animator(Clock.Real)
            .On("Open", 0.26f, t =>
            {
                panel.scale = 0.82f + 0.18f * Ease.OutBack(t);
                group.opacity = Math.Min(1, t * 3);
                Fade(Math.Min(1, t * 0.26f / 0.16f));
            })
            .On("Close", 0.15f, t =>
            {
                panel.scale = 1 - 0.08f * Ease.In(t);
                group.opacity = 1 - Ease.In(t);
                Fade(1 - t);
            }, closed);
        animator.Play("Open");
        return animator;

        void Fade(float part)
        {
            if (dim != null) dim.color = dim.color.WithAlpha((byte)(full * part));
        }
    }
}
