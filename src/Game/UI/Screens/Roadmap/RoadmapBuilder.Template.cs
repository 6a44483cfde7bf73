/*
 * Makes the empty map: a scroll view whose content holds five layers, ready before the public
 * Build puts a road's things into them.
 */
namespace Game;

partial class RoadmapBuilder
{
    void Build()
    {
        scrollRect = new ScrollView { name = "Map" };
        // In a wide window the country goes on at both sides.
        scrollRect.mask.insets = new(-2000, -400, -2000, -400);
        // Hung by its top middle, which UpdateNearness relies on for the window's lower edge:
        // content 3000 high, window 1000, position 0 gives 2000.
        var content = scrollRect.content;
        (content.anchorMin, content.anchorMax, content.pivot) = (new(0.5f, 1), new(0.5f, 1), new(0.5f, 1));
        contentGeneral = new Box { name = "General" }.Fill();
        contentForeground = new Box { name = "Chosen" }.Fill();
        contentForegroundDecorators = new Box { name = "Foreground" }.Fill();
        var (boards, quests) = (new Box { name = "Boards" }.Fill(), new Box { name = "Quests" }.Fill());
        commercialBuilder = new() { container = boards };
        questGiverBuilder = new() { container = quests };
        content.Add(boards, contentGeneral, quests, contentForegroundDecorators, contentForeground);
        Add(scrollRect.Fill());
    }
}
