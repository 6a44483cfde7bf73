/*
 * Keeps the tree that a scene is made of and decides when the components on it run. SetParent,
 * MoveTo and Enter change the links and then pass the scene down the branch, so a tree shares one
 * scene. activeInHierarchy is a stored result of the object's own switch, its scene and its
 * parent. UpdateActivity works it out anew and, on a difference, lets SpreadActivity set the flags
 * of the branch and gather its components. Lifecycle gets that list afterwards, so hooks meet
 * flags that already agree.
 */
namespace Engine;

/// <summary>
/// A node of a scene: a place, children, and the components that do something there.
/// A tree that was built but never put into a scene runs no hook at all.
/// </summary>
public sealed class SceneObject
{
    readonly List<Component> components = [];
    readonly List<SceneObject> childList = [];
    /// <summary>
    /// The object's own switch. It keeps its value while something above is off, so the object
    /// returns to the same state later.
    /// </summary>
    bool ownActive = true;

    public string name;
    public string tag = "Untagged";

    /// <summary>An object with a rectangle belongs to the interface, the others to the 3D world.</summary>
    public SceneObject(string name = "Object", bool isInterface = false)
    {
        this.name = name;
        transform = isInterface ? new RectTransform(this) : new Transform(this);
    }

    public Transform transform { get; }
    public RectTransform? rectTransform => transform as RectTransform;
    public SceneObject? parent { get; private set; }
    public Scene? scene { get; private set; }
    public bool destroyed { get; private set; }
    public bool activeInHierarchy { get; private set; }
    public IReadOnlyList<SceneObject> children => childList;
    public IReadOnlyList<Component> parts => components;

    public bool active
    {
        get => ownActive;
        set
        {
            if (ownActive == value) return;
            ownActive = value;
            parent?.transform.ChildrenChanged();
            UpdateActivity();
        }
    }

    public int siblingIndex
    {
        // An object with neither parent nor scene has no siblings and reports 0.
        get => parent == null ? scene?.roots.IndexOf(this) ?? 0 : parent.childList.IndexOf(this);
        set
        {
            var siblings = parent == null ? scene?.roots : parent.childList;
            // Taken out first, so the value counts places among the others: A in A, B, C set to 1
            // gives B, A, C. The clamp turns int.MaxValue into the end of the list.
            if (siblings == null || !siblings.Remove(this)) return;
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            parent?.transform.ChildrenChanged();
        }
    }

    public void SetAsLastSibling() => siblingIndex = int.MaxValue;
    public void SetAsFirstSibling() => siblingIndex = 0;

    /// <summary>Puts a component on this object. In a live scene its hooks run before this returns.</summary>
    public T Attach<T>(T component) where T : Component
    {
        component.Bind(this);
        components.Add(component);
        // On an inactive object nothing runs yet: the component waits in the list until
        // SpreadActivity gathers it.
        if (activeInHierarchy) Lifecycle.Enter([component]);
        return component;
    }

    /// <summary>
    /// A part with an object of its own (every widget) becomes a child; any other joins this object. Nulls are skipped.
    /// </summary>
    public void Add(params ReadOnlySpan<Component?> parts)
    {
        foreach (var part in parts)
        {
            if (part == null) continue;
            if (part.sceneObject == null) Attach(part);
            else part.sceneObject.SetParent(this);
        }
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found) return found;
        return null;
    }

    /// <summary>The first T on this object or below it.</summary>
    public T? Find<T>(bool inactive = false) where T : class
    {
        // Asks each object's own switch, not activeInHierarchy, so the search also works in a tree
        // without a scene or below a parent that is off.
        if (!inactive && !ownActive) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in childList)
            if (child.Find<T>(inactive) is { } found) return found;
        return null;
    }

    /// <summary>
    /// Adds to the caller's list without clearing it, an object's own components before those of
    /// its children.
    /// </summary>
    public List<T> FindAll<T>(bool inactive = false, List<T>? into = null) where T : class
    {
        into ??= [];
        if (!inactive && !ownActive) return into;
        foreach (var component in components)
            if (component is T found) into.Add(found);
        foreach (var child in childList) child.FindAll(inactive, into);
        return into;
    }

    /// <summary>The nearest T on this object or above it.</summary>
    public T? FindAbove<T>() where T : class
    {
        for (var at = this; at != null; at = at.parent)
            if (at.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>
    /// Goes deep before wide: a match below the first child wins over the second child itself.
    /// Objects that are switched off are found too.
    /// </summary>
    public SceneObject? FindChild(string name)
    {
        foreach (var child in childList)
        {
            if (child.name.Equals(name, StringComparison.OrdinalIgnoreCase)) return child;
            if (child.FindChild(name) is { } found) return found;
        }
        return null;
    }

    public void SetParent(SceneObject? newParent, bool keepPlace = false)
    {
        if (newParent == parent && (parent != null || scene != null)) return;
        // Starts at the new parent itself, so an object can't be put into itself either. A ring
        // would make Path and the walks up and down endless.
        for (var at = newParent; at != null; at = at.parent)
            if (at == this) throw new InvalidOperationException($"{Path} can't become a child of its own child {newParent!.Path}");
        // Read before Unlink, while the old parents still count towards the place in the world.
        var place = keepPlace ? transform.SavePlace() : default;
        // Without a new parent the object stays in its scene as a root. Under a parent that is in
        // no scene it loses its own.
        var newScene = newParent == null ? scene : newParent.scene;
        Unlink();
        parent = newParent;
        if (newParent != null) newParent.childList.Add(this);
        else newScene?.roots.Add(this);
        SetScene(newScene);
        newParent?.transform.ChildrenChanged();
        transform.Changed();
        if (keepPlace) transform.RestorePlace(place);
        // Last, because hooks may run here and should find links, scene and place finished. A move
        // from one active parent to another changes no activity and runs none.
        UpdateActivity();
    }

    /// <summary>The object leaves at the end of this frame, or after that many seconds of game time.</summary>
    public void Destroy(float after = 0)
    {
        // DestroyNow sets this flag, so a timer that fires after the object has gone ends here.
        if (destroyed) return;
        if (after > 0) Wait.Seconds(after).Then(() => Destroy());
        else Lifecycle.Remove(this);
    }

    /// <summary>Keeps the object when the next scene replaces this one.</summary>
    public void SurviveSceneLoads() => MoveTo(Scenes.persistent);

    /// <summary>
    /// Makes the object a root of the target. Its local place stays as it was, so an object that
    /// leaves a moved parent shifts in the world.
    /// </summary>
    public void MoveTo(Scene target)
    {
        if (scene == target && parent == null) return;
        Unlink();
        parent = null;
        target.roots.Add(this);
        SetScene(target);
        transform.Changed();
        UpdateActivity();
    }

    public string Path => parent == null ? name : parent.Path + "/" + name;
    public override string ToString() => Path;

    /// <summary>
    /// Hooks are left to the caller, who gets the components in its list. The object must have no
    /// parent and stand in no scene yet, since nothing is unlinked here.
    /// </summary>
    internal void Enter(Scene target, List<Component> arriving)
    {
        target.roots.Add(this);
        SetScene(target);
        if (ownActive) SpreadActivity(true, arriving);
    }

    internal void UpdateActivity()
    {
        var now = scene != null && ownActive && !destroyed && (parent == null || parent.activeInHierarchy);
        if (now == activeInHierarchy) return;
        List<Component> changed = [];
        SpreadActivity(now, changed);
        if (now) Lifecycle.Enter(changed);
        else Lifecycle.Leave(changed);
    }

    internal void DestroyNow()
    {
        if (destroyed) return;
        List<SceneObject> all = [];
        Collect(all);
        List<Component> active = [];
        if (activeInHierarchy) SpreadActivity(false, active);
        // Runs while the branch is still linked and not yet marked destroyed, so these hooks can
        // use their surroundings.
        Lifecycle.Leave(active);
        var above = parent;
        Unlink();
        foreach (var gone in all)
        {
            gone.destroyed = true;
            Address.Forget(gone);
        }
        // A second pass, so that a component which ends finds the whole branch marked. The copy of
        // the list lets Detach remove from it meanwhile.
        foreach (var gone in all)
            foreach (var component in gone.components.ToArray()) Lifecycle.End(component);
        // Only the top of the branch loses its parent, and only after the components have ended;
        // the links below it stay.
        parent = null;
        above?.transform.ChildrenChanged();
    }

    internal void Detach(Component component) => components.Remove(component);

    void Collect(List<SceneObject> all)
    {
        all.Add(this);
        foreach (var child in childList) child.Collect(all);
    }

    /// <summary>
    /// Sets the flag before going down. A child that is switched off is skipped with all below it,
    /// as its flag is false already and must stay so. Components of a parent come before those of
    /// its children.
    /// </summary>
    void SpreadActivity(bool now, List<Component> changed)
    {
        activeInHierarchy = now;
        changed.AddRange(components);
        foreach (var child in childList)
            if (child.ownActive && child.activeInHierarchy != now) child.SpreadActivity(now, changed);
    }

    /// <summary>
    /// Uses the old parent and scene, so it must run before either field changes. It leaves both
    /// fields for the caller to set.
    /// </summary>
    void Unlink()
    {
        if (parent != null)
        {
            parent.childList.Remove(this);
            parent.transform.ChildrenChanged();
        }
        else scene?.roots.Remove(this);
    }

    /// <summary>
    /// Stopping at an equal scene is enough, because children share the scene of their parent.
    /// </summary>
    void SetScene(Scene? target)
    {
        if (scene == target) return;
        scene = target;
        foreach (var child in childList) child.SetScene(target);
    }
}
