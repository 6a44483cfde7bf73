namespace Game;

partial class AchievementScreen
{
    const int FewestInRow = 3;
    const float LeastGap = 17;

    RectTransform content;
    readonly List<AchievementEntry> entries = [];
    /// <summary>Cards in a row; 0 until the first one has been measured.</summary>
    int rowCapacity;
    float gap = LeastGap;
    Box row;

    [Template("Screens/AchievementsScreen")]
    void Build() => AddPage(ScreenType.Achievements, Kit.List(out content)).placed += _ => FitRows();

    /// <summary>Another width has room for more or fewer in a row, or for more between them.</summary>
    void FitRows()
    {
        if (rowCapacity == 0) return;
        if (rowCapacity == Capacity())
        {
            gap = GapInRow();
            foreach (var line in content.sceneObject.children) line.Get<Row>()!.gap = gap;
            return;
        }
        foreach (var old in content.sceneObject.children) old.Destroy();
        entries.Clear();
        (rowCapacity, gap) = (0, LeastGap);
        ConstructAchievements();
        foreach (var entry in entries) entry.Animate();
    }

    /// <summary>What is left of a wide row lies between its cards.</summary>
    float GapInRow() =>
        rowCapacity > FewestInRow ? (row.rectTransform.size.X - rowCapacity * AchievementEntry.Width) / (rowCapacity - 1) : LeastGap;

    int Capacity() => Math.Max(1, (int)((row.rectTransform.size.X + LeastGap) / (AchievementEntry.Width + LeastGap)));

    void AddCard(Achievement achievement)
    {
        if (rowCapacity == 0 || entries.Count % rowCapacity == 0)
            content.sceneObject.Add(row = new Box { name = "Row" }.Sized(0, AchievementEntry.Height).With(new Row { gap = gap }));
        var entry = new AchievementEntry();
        entry.Init(achievement, initializeToZero: true);
        row.Add(entry);
        entries.Add(entry);
        if (rowCapacity > 0) return;
        rowCapacity = Capacity();
        row.Get<Row>()!.gap = gap = GapInRow();
    }
}
