namespace Game;

/// <summary>What is said in place of an empty list. Where there is much room it is larger.</summary>
public sealed class EmptyNote : Widget
{
    const float Wide = 1500, Grown = 1.4f;

    protected override void OnActivated() => Grow();
    protected override void OnFrame() => Grow();

    void Grow() => scale = rectTransform.size.X > Wide ? Grown : 1;
}
