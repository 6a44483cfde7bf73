namespace Game;

partial class AchievementScreen
{
    const float Gap = 17;

    RectTransform content;
    readonly List<AchievementEntry> entries = [];
    /// <summary>Cards in a row; 0 until the first one has been measured.</summary>
    int rowCapacity;
    Box row;

    [Template("Screens/AchievementsScreen")]
    void Build() => AddPage(ScreenType.Achievements, Kit.List(out content));

    void AddCard(Achievement achievement)
    {
        if (rowCapacity == 0 || entries.Count % rowCapacity == 0)
            content.sceneObject.Add(row = new Box { name = "Row" }.Sized(0, AchievementEntry.Height).With(new Row { gap = Gap }));
        var entry = new AchievementEntry();
        entry.Init(achievement, initializeToZero: true);
        row.Add(entry);
        entries.Add(entry);
        if (rowCapacity == 0) rowCapacity = Math.Max(1, (int)((row.rectTransform.size.X + Gap) / (AchievementEntry.Width + Gap)));
    }
}
