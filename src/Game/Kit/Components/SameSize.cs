namespace Game;

/// <summary>
/// Short texts of one kind, such as those of tabs: when one has to shrink, all do. Without any named, those of the buttons below it.
/// </summary>
public sealed class SameSize(params Label[] labels) : Component
{
    Label[] labels = labels;
    (string text, float width)[] seen = [];

    protected override void OnStarted()
    {
        if (labels.Length == 0)
            labels = [.. sceneObject.FindAll<Button>(inactive: true).Select(static button => button.label).OfType<Label>()];
    }

    protected override void OnLateFrame()
    {
        if (labels.Length == 0 || seen.Length > 0 && !HasChanged()) return;
        seen = [.. labels.Select(static label => (label.text, label.rectTransform.size.X))];
        Fit(static label => label.style.size);
        var smallest = labels.Min(static label => label.laidOut.fontSize);
        Fit(_ => smallest);
    }

    bool HasChanged()
    {
        for (var i = 0; i < labels.Length; i++)
            if (seen[i] != (labels[i].text, labels[i].rectTransform.size.X)) return true;
        return false;
    }

    void Fit(Func<Label, float> largest)
    {
        foreach (var label in labels) (label.fontSizeMax, label.autoSize) = (largest(label), true);
    }
}
