/*
 * Covers the screen while a task runs, and becomes visible only if the task outlasts a delay. The
 * entry points share one path: InitializeInvisible makes a transparent bar, WaitAndShow waits and
 * fades it in, and CloseBar in a finally block removes it, also when the task fails. A Progress
 * carries values from whoever does the work, or from the timed DoProgress, to UpdateProgress. Bars
 * may overlap, and a static count tells whether one is there. The extension methods at the end
 * only pass their arguments to Show.
 */
using SkiaSharp;

namespace Game;

/// <summary>
/// Lies over everything while a task runs, and takes the touches at once; it is seen only when the task takes longer.
/// </summary>
public partial class LoadingBar : Widget
{
    /// <summary>Between who makes progress and the bar that shows it.</summary>
    public class Progress
    {
        public event Action<float>? progressUpdated;

        public float progress
        {
            get;
            set
            {
                field = value;
                progressUpdated?.Invoke(value);
            }
        }
    }

    public int delay = 500;
    public float fadeInDuration = 1, fadeOutDuration = 0.25f, openingDuration = 0.5f;
    public Image background;
    public Group canvasGroup;
    public Label barText;
    public Bar progressBar;
    public Label progressText;
    public Progress? progress;
    Routine? fadeIn;

    /// <summary>Whether a bar takes the touches, seen or not.</summary>
    public static bool isShown => count > 0;
    static int count;

    /// <summary>
    /// A negative delay, fadeInDuration or alpha stands for the bar's own setting.
    /// progressBarDuration is in milliseconds, and zero shows no progress bar.
    /// </summary>
    public static async Task Show(Task task, string? barText = null, int delay = -1, float fadeInDuration = -1, float alpha = -1,
        SKImage? customBg = null, int progressBarDuration = 0)
    {
        var progress = new Progress();
        var bar = InitializeInvisible(barText, progressBarDuration >= 1 ? progress : null);
        if (customBg != null) bar.ShowBackground(customBg);
        var filling = progressBarDuration > 0 ? bar.Run(DoProgress(progress, progressBarDuration, complete: false)) : null;
        try
        {
            await bar.WaitAndShow(task, delay, fadeInDuration, alpha);
            await MainThread.Switch();
            // The filling must stop before the 1 is written, or its next step could put 0.99 or
            // less back.
            filling?.Stop();
            progress.progress = 1;
        }
        finally
        {
            await MainThread.Switch();
            filling?.Stop();
            bar.CloseBar();
        }
    }

    public static async Task<T> Show<T>(Task<T> task, string? barText = null, int delay = -1, float fadeInDuration = -1, float alpha = -1,
        SKImage? customBg = null, int progressBarDuration = 0)
    {
        // The cast picks the overload without a result; without it the method would call itself
        // without end. The task is finished after that, so the second await just fetches the
        // result.
        await Show((Task)task, barText, delay, fadeInDuration, alpha, customBg, progressBarDuration);
        return await task;
    }

    public static async Task ShowProgress(Task task, Progress progress, string? barText = null, int delay = -1, float fadeInDuration = -1,
        float alpha = -1)
    {
        var bar = InitializeInvisible(barText, progress);
        try
        {
            await bar.WaitAndShow(task, delay, fadeInDuration, alpha);
        }
        finally
        {
            await MainThread.Switch();
            bar.CloseBar();
        }
    }

    /// <summary>Shows a bar that fills over that time and goes.</summary>
    public static async Task Delay(int milliseconds, string? barText = null, int delay = -1, float fadeInDuration = -1, float alpha = -1)
    {
        var progress = new Progress();
        var bar = InitializeInvisible(barText, progress);
        bar.Run(DoProgress(progress, milliseconds));
        try
        {
            // The delay before showing counts here too: with the usual 500, a bar of 400
            // milliseconds normally goes unseen.
            await bar.WaitAndShow(WaitForProgress(progress), delay, fadeInDuration, alpha);
        }
        finally
        {
            bar.CloseBar();
        }
    }

    public static async Task WaitForProgress(Progress progress)
    {
        if (progress.progress < 1) await Wait.Until(() => progress.progress >= 1);
    }

    public static IEnumerator<Wait?> DoProgress(Progress progress, int milliseconds, bool complete = true)
    {
        if (milliseconds == 0)
        {
            progress.progress = 1;
            yield break;
        }
        var duration = milliseconds / 1000f;
        for (var t = 0f; t < duration;)
        {
            t += Time.deltaTime;
            // With complete off it stops short of the end, which is left to the caller: of 2000
            // milliseconds, one second gives 0.5 and the last step 0.99. With complete on, the
            // last step may pass 1, say 1.01, which UpdateProgress clamps.
            progress.progress = complete ? t / duration : Math.Min(t / duration, 0.99f);
            yield return null;
        }
    }

    static LoadingBar InitializeInvisible(string? barText, Progress? progress = null)
    {
        var bar = Address.Instantiate<LoadingBar>("LoadingBar")!;
        // The bar also lies over the change from one scene to the next.
        Scenes.persistent.Add(bar.sceneObject);
        bar.Follow(static () => count++, static () => count--);
        bar.canvasGroup.opacity = 0;
        // An empty handler holds the back key while the bar is up; CloseBar switches it off.
        bar.Add(new BackKey(static () => { }));
        bar.progressBar.active = progress != null;
        if (progress != null)
            bar.Follow(() => progress.progressUpdated += bar.UpdateProgress, () => progress.progressUpdated -= bar.UpdateProgress);
        bar.progress = progress;
        if (barText != null) bar.barText.text = barText;
        return bar;
    }

    async Task WaitAndShow(Task task, int delay, float fadeInDuration, float alpha)
    {
        if (alpha >= 0) background.color = background.color.SetAlpha(alpha);
        backdrop.active = alpha >= 1 && !customPicture.active;
        // Also over what stands at once: the first frame of a new scene may take its time.
        if (delay == 0 && fadeInDuration == 0) canvasGroup.opacity = 1;
        var until = Time.unscaledTime + (delay < 0 ? this.delay : delay) / 1000f;
        // With a delay of 500 this waits for half a second or for the end of the task, whichever
        // comes first. A task that ends in time starts no fade-in.
        if (!task.IsCompleted && Time.unscaledTime < until) await Wait.Until(() => task.IsCompleted || Time.unscaledTime >= until);
        if (!task.IsCompleted && this.Exists()) fadeIn = Run(DoFadeIn(fadeInDuration < 0 ? this.fadeInDuration : fadeInDuration));
        // Awaited even when it has finished, so that its exception reaches the caller.
        await task;
    }

    IEnumerator<Wait?> DoFadeIn(float duration)
    {
        var from = canvasGroup.opacity;
        // A duration of zero starts at 1 and leaves before the step that would divide by it.
        for (var t = duration <= 0 ? 1 : 0f; ; t += Time.unscaledDeltaTime / duration)
        {
            canvasGroup.opacity = float.Lerp(from, 1, Math.Min(t, 1));
            if (t >= 1) yield break;
            yield return null;
        }
    }

    void CloseBar()
    {
        if (!this.Exists()) return;
        Get<BackKey>()!.enabled = false;
        Run(DoFadeOut());
    }

    IEnumerator<Wait?> DoFadeOut()
    {
        // Both routines write the opacity, so the fade-in has to end first.
        fadeIn?.Stop();
        canvasGroup.takesTouches = false;
        // The curtain opens only from a bar that is fully opaque. One caught halfway, say at 0.4,
        // fades from there and is at 0.2 after half the time.
        var (from, opens) = (canvasGroup.opacity, backdrop.active && canvasGroup.opacity == 1);
        if (opens) (backdrop.active, background.active, curtain.active) = (false, false, true);
        for (var t = 0f; t < 1;)
        {
            t += Time.unscaledDeltaTime / (opens ? openingDuration : fadeOutDuration);
            if (opens) Open(Math.Min(t, 1));
            else canvasGroup.opacity = from * (1 - Math.Min(t, 1));
            yield return null;
        }
        Address.ReleaseInstance(this);
    }

    /// <summary>What was loaded comes into sight through a round hole that grows.</summary>
    void Open(float t)
    {
        front.opacity = Math.Max(1 - 4 * t, 0);
        // At full ease the radius is half the screen's diagonal, so that the corners are clear
        // too: 1200 by 1600 pixels at scale 2 have a diagonal of 2000 and give 500.
        curtain.radius = Ease.InOut(t) * Screen.pixels.Length() / Screen.scale / 2;
        hole.Sized(2 * curtain.radius, 2 * curtain.radius);
    }

    void UpdateProgress(float value)
    {
        progressBar.value = Math.Clamp(value, 0, 1);
        progressText.text = Formatting.Percent(progressBar.value * 100);
    }
}

public static class LoadingBarExtensions
{
    public static Task ShowLoadingBar(this Task task, string? barText = null, int delay = -1, float fadeInDuration = -1, float alpha = -1,
        SKImage? customBg = null, int progressBarDuration = 0) =>
        LoadingBar.Show(task, barText, delay, fadeInDuration, alpha, customBg, progressBarDuration);

    public static Task<T> ShowLoadingBar<T>(this Task<T> task, string? barText = null, int delay = -1, float fadeInDuration = -1,
        float alpha = -1, SKImage? customBg = null, int progressBarDuration = 0) =>
        LoadingBar.Show(task, barText, delay, fadeInDuration, alpha, customBg, progressBarDuration);
}
