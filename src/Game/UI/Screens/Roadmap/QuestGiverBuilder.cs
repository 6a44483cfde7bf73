/*
 * Puts a quest giver at the place a road defines for him, or returns null if the road has none or
 * too few sprint tracks are completed.
 */
namespace Game;

/// <summary>Lets somebody stand beside the road who has something to ask, as soon as the player has won enough tracks.</summary>
public sealed class QuestGiverBuilder
{
    public Widget container;
    public Template<QuestGiver> questGiverPrefab = Template.Of<QuestGiver>();
    public Roadmap? currentRoadmap { get; private set; }

    /// <summary>
    /// At least one completed track is needed, even if the configuration says 0.
    /// </summary>
    public static bool IsQuestGiverAvailable() =>
        Worldmap.instance.sprintTracks.Count(static track => track.isCompleted) >= Math.Max(1,
            Defs.game.daily_quest_config.availableFromTrack);

    public QuestGiver? Build(Roadmap roadmap, Vector2 offset)
    {
        if (!IsQuestGiverAvailable()) return null;
        currentRoadmap = roadmap;
        if (roadmap.questGiverDef is not { } place) return null;
        var giver = questGiverPrefab.Instantiate(container);
        RoadmapBuilder.AtPlace(giver, offset, place.x, place.y, place.width, place.height);
        // A super track takes the room if it is less than the place's height away and on the same
        // side: x of -200 and -150 multiply to a positive number. Set before Init, whose layout
        // reads it.
        giver.hasRoomBeside =
            !roadmap.superTracks.Exists(track => Math.Abs(track.layout!.y - place.y) < place.height && track.layout.x * place.x > 0);
        giver.Init(roadmap.isEvent ? QuestGiverType.EVENT : QuestGiverType.NORMAL);
        return giver;
    }
}
