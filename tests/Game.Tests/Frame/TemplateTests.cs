/*
 * Loads every registered template and gathers all faults before failing, so that one run shows the
 * whole list. The test listens to the log while it loads, and Look then walks down each template's
 * tree for unset parts, untranslated keys and tiny text. The variable at names the template being
 * loaded, so that Hear can say where a log message came from.
 */
using System.Reflection;
using Engine;
using Game;

namespace Tests.Frame;

/// <summary>Takes the place of the compiler's warning about fields that nobody sets: templates set them before any hook runs.</summary>
[Collection("engine")]
public class TemplateTests
{
    [Fact]
    public void EveryTemplateStandsAndSetsItsParts()
    {
        MainThread.Take();
        Registry.Add(typeof(Dialog).Assembly);
        List<string> faults = [];
        var at = "";
        void Hear(LogLevel level, string text)
        {
            if (level != LogLevel.Info) faults.Add($"{at}: {text}");
        }
        Log.written += Hear;
        foreach (var key in Registry.templateKeys.Order())
        {
            at = key;
            try
            {
                // The key must agree with the screen's own type: a screen of type Camp has to be
                // stored as "Screens/CampScreen".
                if (key.StartsWith("Screens/") && Address.Load<UIScreen>(key) is { } screen && $"Screens/{screen.screenType}Screen" != key)
                    faults.Add($"{key} says that it is {screen.screenType}");
                if (Address.Load<Component>(key) is { } root) Look(key, root.sceneObject, faults);
                else faults.Add($"{key} gives nothing");
            }
            catch (Exception error)
            {
                faults.Add($"{key}: {error.GetType().Name}: {error.Message} {error.StackTrace?.Split('\n')[0]}");
            }
        }
        Log.written -= Hear;
        // A screen template is loaded twice above, so the same log message may come twice;
        // Distinct leaves one.
        Assert.True(faults.Count == 0, string.Join("\n", faults.Distinct()));
    }

    /// <summary>
    /// Only keys with an underscore count, because a key that is a plain word could rightly be
    /// shown as text.
    /// </summary>
    static readonly HashSet<string> keys =
        [.. typeof(Localization.Keys).GetFields().Select(field => (string)field.GetValue(null)!).Where(key => key.Contains('_'))];

    static void Look(string key, SceneObject at, List<string> faults)
    {
        NullabilityInfoContext nullability = new();
        if (at.Get<Label>() is { text: { Length: > 0 } text } && keys.Contains(text))
            faults.Add($"{key}: shows the key {text} instead of its text");
        if (at.Get<Label>() is { style.size: < 24 } small)
            faults.Add($"{key}: {at.name} {small.text} is written at {small.style.size}, which is hard to read");
        foreach (var component in at.parts)
            foreach (var field in component.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
            {
                var isPart = field.FieldType.IsAssignableTo(typeof(Component)) || field.FieldType.IsAssignableTo(typeof(Transform))
                    || field.FieldType.IsGenericType && field.FieldType.GetGenericTypeDefinition() == typeof(Template<>);
                // Only fields declared as non-nullable must be set; one marked with a question
                // mark may stay null.
                if (isPart && field.GetValue(component) == null && nullability.Create(field).ReadState == NullabilityState.NotNull)
                    faults.Add($"{key}: {component.GetType().Name}.{field.Name} is not set");
            }
        foreach (var child in at.children) Look(key, child, faults);
    }
}
