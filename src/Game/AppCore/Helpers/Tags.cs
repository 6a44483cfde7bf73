namespace Game;

/// <summary>What an object of a race is to the others.</summary>
public enum Tags { Untagged, Player, RacerAIMain, RacerAIBehind, EscapePhase }

public static class TagsExtensions
{
    static readonly string[] names = Enum.GetNames<Tags>();

    public static bool CompareTag(this Component component, Tags tag) => component.sceneObject.tag == names[(int)tag];
}
