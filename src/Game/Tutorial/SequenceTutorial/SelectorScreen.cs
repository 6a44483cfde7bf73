namespace Game;

/// <summary>Finds a button on the screen that is open.</summary>
public sealed class SelectorScreen : TargetSelector
{
    public Func<Button?> find;

    public override T? GetHintTarget<T>() where T : class => GetUserActionTarget()?.rectTransform as T;
    public override Button? GetUserActionTarget() =>
        find() is { sceneObject: { destroyed: false, activeInHierarchy: true } } button ? button : null;
}
