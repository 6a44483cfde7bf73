namespace Game;

partial class AchievementScreen
{
    const int FewestInRow = 3;
    const float Gap = 17;

    RectTransform content;
    readonly List<AchievementEntry> entries = [];
    /// <summary>Cards in a row; 0 until the first one has been measured.</summary>
    int rowCapacity;
    float width = AchievementEntry.Width;
    Box row;

    [Template("Screens/AchievementsScreen")]
    void Build() => AddPage(ScreenType.Achievements, Kit.List(out content)).placed += _ => FitRows();

    /// <summary>Another width has room for more or fewer in a row, or for wider ones.</summary>
    void FitRows()
    {
        if (rowCapacity == 0) return;
        if (rowCapacity == Capacity())
        {
            width = WidthInRow();
            foreach (var entry in entries) entry.Sized(width, AchievementEntry.Height);
            return;
        }
        foreach (var old in content.sceneObject.children) old.Destroy();
        entries.Clear();
        (rowCapacity, width) = (0, AchievementEntry.Width);
        ConstructAchievements();
        foreach (var entry in entries) entry.Animate();
    }

    /// <summary>The cards share what is left of a wide row: long names need it.</summary>
    float WidthInRow() =>
        rowCapacity > FewestInRow ? (row.rectTransform.size.X + Gap) / rowCapacity - Gap : AchievementEntry.Width;

    int Capacity() => Math.Max(1, (int)((row.rectTransform.size.X + Gap) / (AchievementEntry.Width + Gap)));

    void AddCard(Achievement achievement)
    {
        if (rowCapacity == 0 || entries.Count % rowCapacity == 0)
            content.sceneObject.Add(row = new Box { name = "Row" }.Sized(0, AchievementEntry.Height).With(new Row { gap = Gap }));
        var entry = new AchievementEntry();
        entry.Init(achievement, initializeToZero: true);
        row.Add(entry.Sized(width, AchievementEntry.Height));
        entries.Add(entry);
        if (rowCapacity > 0) return;
        rowCapacity = Capacity();
        entry.Sized(width = WidthInRow(), AchievementEntry.Height);
    }
}
