using System.Numerics;

namespace Journeys;

partial class GamePlayer
{
    /// <summary>
    /// Taps a text or a thing of that name (a button without a text is called like its icon),
    /// as soon as it can be reached and stands still.
    /// </summary>
    public void Tap(string what)
    {
        Vector2 place = default, before = new(-1);
        Until(() => Eyes.TryReach(what, out place) && StandsStill(place, ref before), what: $"'{what}' to be tapped");
        Tap(place);
    }

    /// <summary>Taps it as soon as it can be reached and stands still.</summary>
    public void Tap(Widget what)
    {
        Vector2 place = default, before = new(-1);
        Until(() => Eyes.TryReach(what, out place) && StandsStill(place, ref before),
            what: $"the {what.GetType().Name} '{what.name}' to be tapped");
        Tap(place);
    }

    /// <summary>A button that breathes does so, too.</summary>
    static bool StandsStill(Vector2 place, ref Vector2 before) => Vector2.Distance(before, before = place) < 1;

    /// <summary>Taps the first of these that can be reached now, if there is one.</summary>
    public bool TryTap(params string[] any)
    {
        foreach (var what in any)
            if (Eyes.TryReach(what, out var place))
            {
                Tap(place);
                return true;
            }
        return false;
    }

    /// <summary>In pixels of the window.</summary>
    public void Tap(Vector2 place)
    {
        Input.Add(new(InputKind.Move, place));
        Input.Add(new(InputKind.Down, place));
        Frame();
        Input.Add(new(InputKind.Up, place));
        Frame();
    }

    public void Drag(string what, string to)
    {
        Vector2 from = default;
        Until(() => Find(what) != null && Find(to) != null, what: $"'{what}' and '{to}' to be seen");
        from = Eyes.PlaceOf(Find(what)!);
        Drag(from, Eyes.PlaceOf(Find(to)!));
    }

    public void Drag(Vector2 from, Vector2 to, int frames = 8)
    {
        Input.Add(new(InputKind.Move, from));
        Input.Add(new(InputKind.Down, from));
        for (var i = 1; i <= frames; i++)
        {
            Frame();
            Input.Add(new(InputKind.Move, Vector2.Lerp(from, to, i / (float)frames)));
        }
        Frame();
        Input.Add(new(InputKind.Up, to));
        Frame();
    }

    /// <summary>Writes into the field that was tapped last.</summary>
    public void Type(string text)
    {
        foreach (var letter in text.EnumerateRunes()) Input.Add(new(InputKind.Text, code: letter.Value));
        Frame();
    }

    public void Press(Key key)
    {
        Input.Add(new(InputKind.KeyDown, key: key));
        Frame();
        Input.Add(new(InputKind.KeyUp, key: key));
        Frame();
    }

    public void WaitFor(string what, float seconds = Patience) => Until(() => Sees(what), seconds, $"'{what}' to be seen");
    /// <summary>A popup is waited for until it can be touched.</summary>
    public void WaitFor<T>(float seconds = Patience) where T : Component =>
        Until(() => Find<T>() is { } found
            && (found is not AbstractPopup || found.sceneObject.FindAll<Group>().All(static group => group.takesTouches)),
            seconds, $"{typeof(T).Name} to be seen");

    /// <summary>Where the game begins: in the camp or, as long as that is closed, on the road.</summary>
    public void WaitForHome(float seconds = Patience) => Until(static () => IsHome, seconds, "home to be seen");

    public static bool IsHome =>
        ScreenManager.instance is { inTransition: false, currentScreen: { } shown } screens && shown.screenType == screens.rootScreenType;

    /// <summary>The whole text or a part of it, or a name.</summary>
    public bool Sees(string what) => Find(what) != null;

    public Widget? Find(string what) => Eyes.Find(what);
    public static T? Find<T>() where T : Component => Eyes.Find<T>();
}
