/*
 * Hands pointer events on to callbacks, and in the last component starts a task at a click and
 * ignores further clicks until it ends. There isAwaiting blocks a second start, while the button
 * and group are made non-interactable for the same time.
 */
namespace Game;

public sealed class PointerClickTrigger : Component, IPointerClick
{
    public event Action<PointerEvent>? callback;
    public void OnPointerClick(PointerEvent at) => callback?.Invoke(at);
}

public sealed class PointerDownTrigger : Component, IPointerDown
{
    public event Action<PointerEvent>? callback;
    public void OnPointerDown(PointerEvent at) => callback?.Invoke(at);
}

public sealed class PointerUpTrigger : Component, IPointerUp
{
    public event Action<PointerEvent>? callback;
    public void OnPointerUp(PointerEvent at) => callback?.Invoke(at);
}

/// <summary>Runs a task at a click, and takes no other until it has ended.</summary>
public sealed class AsyncPointerClickTrigger : Component, IPointerClick
{
    public Button? button;
    public Group? canvasGroup;
    public Func<Task>? task;
    public event Action? taskFailed;
    bool isAwaiting;

    protected override void OnCreated()
    {
        // What was set from outside is kept; a missing one is looked up and may stay null, which
        // the click check lets pass.
        button ??= Get<Button>();
        canvasGroup ??= Get<Group>();
    }

    public void OnPointerClick(PointerEvent at)
    {
        if (task == null || isAwaiting) return;
        if (button is { enabled: false } or { interactable: false } || canvasGroup is { enabled: false } or { interactable: false }) return;
        RunTask(task).Forget();
    }

    async Task RunTask(Func<Task> run)
    {
        // Set before the task starts, so that no click gets in between.
        SetAwaiting(true);
        try
        {
            await run();
        }
        catch (Exception error)
        {
            Log.Error($"Task Failed. Ex: {error}");
            taskFailed?.Invoke();
        }
        finally
        {
            // Runs after a failure too, or the button would stay blocked.
            SetAwaiting(false);
        }
    }

    void SetAwaiting(bool awaiting)
    {
        isAwaiting = awaiting;
        if (button != null) button.interactable = !awaiting;
        if (canvasGroup != null) canvasGroup.interactable = !awaiting;
    }
}
