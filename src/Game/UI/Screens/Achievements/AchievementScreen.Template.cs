namespace Game;

partial class AchievementScreen
{
    const float Gap = 17, HalfCard = (AchievementEntry.Width + Gap) / 2;

    RectTransform content;
    readonly List<AchievementEntry> entries = [];
    /// <summary>Cards in a row; 0 until the first one has been measured.</summary>
    int rowCapacity;
    Box row;

    [Template("Screens/AchievementsScreen")]
    void Build() => AddPage(ScreenType.Achievements, Kit.List(out content), wider: (2 * HalfCard, HalfCard));

    /// <summary>A window that has become wider or narrower has room for more or fewer in a row.</summary>
    protected override void OnLateFrame()
    {
        if (rowCapacity == 0 || rowCapacity == Capacity()) return;
        foreach (var old in content.sceneObject.children) old.Destroy();
        entries.Clear();
        rowCapacity = 0;
        ConstructAchievements();
        foreach (var entry in entries) entry.Animate();
    }

    int Capacity() => Math.Max(1, (int)((row.rectTransform.size.X + Gap) / (AchievementEntry.Width + Gap)));

    void AddCard(Achievement achievement)
    {
        if (rowCapacity == 0 || entries.Count % rowCapacity == 0)
            content.sceneObject.Add(row = new Box { name = "Row" }.Sized(0, AchievementEntry.Height).With(new Row { gap = Gap }));
        var entry = new AchievementEntry();
        entry.Init(achievement, initializeToZero: true);
        row.Add(entry);
        entries.Add(entry);
        if (rowCapacity == 0) rowCapacity = Capacity();
    }
}
