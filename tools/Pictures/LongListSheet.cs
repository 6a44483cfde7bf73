/*
 * Shows a list divided into three titled parts above a ranking of a thousand rows that runs behind
 * the bottom bar. Build places both lists, and OnStarted fills the ranking and scrolls the two.
 */
using Engine;
using Game;

/// <summary>A ranking of a thousand between the bars, with the own row at the edge, and a list in parts.</summary>
sealed class LongListSheet : Widget
{
    readonly LongList ranking = Kit.LongList();
    SmoothScrollToItem parts = null!;

    [Template("Samples/Long lists")]
    void Build()
    {
        var bottom = Template.Make<BottomPanel>();
        this.Fill().Add(Kit.Backdrop(Hue.Club), Kit.TitleRow("Long lists", "podium", static () => { }),
            (parts = Kit.List(out var rows)).Top(290, 560), ranking.Fill(top: 880, bottom: BottomPanel.Height).BehindBar(), bottom);
        foreach (var (title, icon) in new[] { ("Gold", "gold"), ("Gems", "gem"), ("Energy", "energy") })
        {
            rows.sceneObject.Add(Kit.Section(title, icon));
            for (var i = 1; i <= 4; i++) rows.sceneObject.Add(Kit.Row(icon, $"{title} {i}", "A line of this part", $"{i * 40}"));
        }
        Wait.Frames(2).Then(() => bottom.animator.SetBool("Show", true));
    }

    protected override void OnStarted()
    {
        // Rows come from a function of the index, counted from 0: index 400 is rank 401 with 9000
        // - 2800 = 6,200. The 400 stands here twice, in the row and as an argument, and both must
        // agree.
        ranking.Set(1000, 107, static i =>
        {
            var row = new PersonRow();
            row.Show(i + 1, $"Rider {i + 1}", "NOR", "Chain Gang", $"{9000 - i * 7:N0} <sprite name=power>", own: i == 400);
            return row;
        }, own: 400);
        // Comes after Set, since there are no rows to go to before. It stops well short of the own
        // row at 400.
        ranking.GoTo(200);
        parts.Get<ScrollView>()!.verticalNormalizedPosition = 0.56f;
    }
}
