/*
 * Lays out the trainers' screen: tabs, a card with greeting and total power, the list of chairs
 * and a summary. Build only creates the widgets; UpdateScreen fills them and calls FillRoom last,
 * when the slots have their heights.
 */
namespace Game;

partial class TrainersScreen
{
    const float TabsTop = 290, CardTop = 402, CardHeight = 126;

    public RectTransform container;
    public SmoothScrollToItem scroller;
    public Label totalPowerText;
    readonly Summary facts = Kit.Summary(("", Keys.Trainers), ("", Keys.Power));
    Label greeting;
    Spread page;

    /// <summary>In a wide window a few chairs are larger.</summary>
    void FillRoom()
    {
        // Must equal the gap given to the list in Build, or the height comes out wrong.
        const float Gap = 16, Largest = 1.5f;
        var view = scroller.Get<ScrollView>()!;
        // Two chairs of 300 need 2 * 316 + 32 = 664; a view of 900 then gives a scale of about
        // 1.36.
        var height = slots.Sum(static slot => slot.rectTransform.sizeDelta.Y + Gap) + 2 * Gap;
        if (page.isWide && slots.Count > 0) Spread.Enlarge(view, Math.Clamp(view.rectTransform.size.Y * view.scale / height, 1, Largest));
    }

    [Template("Screens/TrainersScreen")]
    void Build()
    {
        scroller = Kit.List(out container, gap: 16);
        totalPowerText = Kit.Line(default, Lettering.BigNumber.In(Palette.Good), TextAlign.Right);
        greeting = Kit.Text(Keys.Trainers_screen_subheader, Lettering.Label.Sized(33).In(Palette.Slate));
        page = AddPage(ScreenType.Trainers, scroller.Get<ScrollView>()!, null, beside: true, contentTop: CardTop + CardHeight,
            (new TabSwitcherGym { selectedTabIndex = 2 }, TabsTop, 98),
            (Kit.Card(onColor: true).With(Kit.Icon(Place.Of(ScreenType.Trainers).icon).At(20, 4, 84, 84, 0),
                greeting, totalPowerText.At(-28, 4, 260, 70, 1)), CardTop, CardHeight));
        page.Add(facts);
        page.placed += isWide =>
        {
            PlaceAside(facts, isWide, CardTop + CardHeight + 14, Summary.WithNumbers);
            // Texts and scale depend on the width. Without slots the first UpdateScreen is still
            // to come.
            if (slots.Count > 0) UpdateScreen();
        };
    }
}
