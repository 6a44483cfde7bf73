namespace Game;

/// <summary>Texts that belong together get one size: the smallest that any of them needs.</summary>
public sealed class TextBestSizeGroup : Component
{
    public List<Label> texts = [];
    public bool executeAtStart = true, waitForEndOfFrame;

    protected override void OnStarted()
    {
        if (!executeAtStart) return;
        if (waitForEndOfFrame) UnifyTextSizesAtEndOfFrame();
        else UnifyTextSizes();
    }

    /// <summary>Texts that are not seen neither count nor change.</summary>
    public void UnifyTextSizes()
    {
        var smallest = float.PositiveInfinity;
        foreach (var text in texts)
            if (text.sceneObject.activeInHierarchy) smallest = Math.Min(smallest, text.laidOut.fontSize);
        foreach (var text in texts)
        {
            if (!text.sceneObject.activeInHierarchy) continue;
            text.autoSize = false;
            text.fontSize = smallest;
        }
    }

    public void UnifyTextSizesAtEndOfFrame() => Run(UnifyLater());

    IEnumerator<Wait?> UnifyLater()
    {
        yield return Wait.PhysicsSteps(2);
        UnifyTextSizes();
    }
}
