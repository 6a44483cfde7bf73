/*
 * Builds the rider's screen and moves its upper part along with the list. Build makes the panels
 * first, then the face, band and title around them, and Arrange places it all for a wide or a
 * narrow window. Each scroll and each new arrangement calls Follow, which derives shifts and
 * fading from the scroll position alone. ShowRider fills in portrait, flag and rays for the
 * current rider.
 */
namespace Game;

partial class TrainScreen
{
    /// <summary>
    /// The view starts at the middle of the risen band, 274 + 88 = 362, so rows vanish behind the
    /// band before they are cut off. ListTop is 640 + 176 + 10 = 826, just below the band at rest.
    /// </summary>
    const float RiderWidth = 990, BandAtTop = 274, BandBelowFace = 640, BandHeight = 176, ViewTop = BandAtTop + BandHeight / 2,
        ListTop = BandBelowFace + BandHeight + 10;

    public InfoPanel infoPanel;
    public TrainingOfferPanel trainingOfferPanel;
    public SkillsPanel skillsPanel;
    public UpgradeLevelPanel upgradeLevelPanel;
    public UpgradeTierPanel upgradeTierPanel;
    public TrainingPanel trainingPanel;
    public InstaTrainingPanel instaTrainingPanel;
    public MaxTierPanel maxTierPanel;
    public PromotePanel promotePanel;
    public SellPanel sellPanel;
    public SmoothScrollToItem scroller;
    public Widget leftRightSwitchPanel;
    TitleRow titleRow;
    ChangingNumber powerTextChanger;
    RiderPanel[] panels;

    Backdrop backdrop;
    RiderFace face;
    Image paper, flag, countryCard;
    Label countryText;
    Widget beside, roomForFace;
    Spread spread;
    Group besideGroup, factsGroup;
    NumberBand band;
    ScrollView view;

    [Template("Screens/TrainScreen")]
    void Build()
    {
        var place = Place.Of(screenType = ScreenType.Train);
        (gridPosition, showTopPanel, showBottomPanel) = ((place.column, place.row), true, true);
        // Has to come first: it sets the view whose scrolling is followed below, and the infoPanel
        // whose facts BuildBeside takes.
        var list = BuildList();
        band = Kit.NumberBand("power", "", right: Kit.IconButton("info", InfoPanel.ShowInfoPopup).Sized(80, 84));
        powerTextChanger = band.numberText;
        countryText = Kit.Text(default, Lettering.Label);
        countryCard = new Image(Skins.BlueCard) { name = "Country" }.Sized(300, 104)
            .With((flag = Kit.Flag(null)).At(22, 4, 66, 46, 0), countryText.Fill(104, 0, 18, 8));
        Add(backdrop = Kit.Sunburst(RarityLook.Common),
            spread = new Spread(Arrange).With(face = new(), paper = new(Skins.Paper) { takesTouches = false }, list,
                BuildBeside(), band, titleRow = Kit.TitleRow("", back: GoBack, right: countryCard)));
        titleRow.band.isLiteral = true;
        view.changed += _ => Follow();
        ListenForSwipes();
    }

    /// <summary>In a wide window the rider stands on the left, and all about him beside it.</summary>
    void Arrange(bool isWide)
    {
        const float Grown = 1.65f;
        (roomForFace.active, band.runsOff, face.scale) = (!isWide, !isWide, isWide ? Grown : 1);
        titleRow.Lay(isWide, width: RiderWidth - 80);
        if (isWide)
        {
            beside.At(0, -(Spread.Top + 146), RiderWidth, 300, 0, 1);
            // The scale makes up for the division: 990 / 1.65 = 600 wide, drawn 990 wide again.
            face.At(0, BottomPanel.Height + 110, RiderWidth / Grown, 520, 0, 0);
            // Starts at the window's edge, left of the spread, and is longer by the same amount,
            // so it still ends at 990.
            band.At(-spread.beyond, BottomPanel.Height + 36, RiderWidth + spread.beyond, BandHeight, 0, 0);
            paper.Fill(RiderWidth, -20, -2000, 0);
            view.Fill(RiderWidth + 10, Spread.Top - 10, 0, BottomPanel.Height);
        }
        else
        {
            beside.Top(304, 300);
            face.Top(206, 520);
            // Band and paper are laid where they stand after the list has come up; Follow pushes
            // them down from there, by 640 - 274 = 366 at rest.
            band.Top(BandAtTop, BandHeight);
            paper.Fill(-2000, BandAtTop + 60, -2000, 0);
            view.Fill(top: ViewTop, bottom: BottomPanel.Height);
        }
        // The window can be arranged before there is a rider, and the rays need his rarity.
        if (cyclist != null) ShowRays();
        // The shifts depend on isWide, so those of the former arrangement no longer fit.
        Follow();
    }

    /// <summary>Lets the backdrop's rays come from behind the rider's head.</summary>
    void ShowRays()
    {
        var hue = Hue.Of(RarityLook.Of((int)cyclist.rarity));
        // The rays' centre is a share of the whole window's width. With 100 beyond each side and a
        // spread of 1800 it is (100 + 495) / 2000, about 0.3, the middle of the rider's column.
        backdrop.sprite = spread.isWide
            ? Skins.Sunburst(hue, (spread.beyond + RiderWidth / 2) / (2 * spread.beyond + spread.rectTransform.size.X), 0.52f)
            : Skins.Sunburst(hue);
    }

    Widget BuildList()
    {
        // The order here is the order in the list. A panel that is handed another one must come
        // after it, or it would be given a field that isn't set yet.
        panels =
        [
            infoPanel = Template.Make<InfoPanel>(), trainingOfferPanel = Template.Make<TrainingOfferPanel>(),
            skillsPanel = Template.Make<SkillsPanel>(), upgradeLevelPanel = Template.Make<UpgradeLevelPanel>(),
            upgradeTierPanel = Template.Make<UpgradeTierPanel>(), trainingPanel = Template.Make<TrainingPanel>(),
            instaTrainingPanel = Template.Make<InstaTrainingPanel>(panel => panel.trainingPanel = trainingPanel),
            maxTierPanel = Template.Make<MaxTierPanel>(),
            promotePanel = Template.Make<PromotePanel>(panel => (panel.levels, panel.training) = (upgradeLevelPanel, trainingPanel)),
            sellPanel = Template.Make<SellPanel>(panel => panel.levels = upgradeLevelPanel),
        ];
        var list = Kit.ColumnList(out var container, gap: 14);
        scroller = list;
        view = list.Get<ScrollView>()!;
        // An empty first entry, 826 - 362 - 26 = 438 high, holds the panels below face and band
        // until the list is scrolled. Arrange switches it off in a wide window.
        container.sceneObject.Add(roomForFace = new Box { name = "Face" }.Sized(0, ListTop - ViewTop - 26));
        container.sceneObject.Add(panels);
        return view;
    }

    /// <summary>The widgets beside the face, which go when the list comes up.</summary>
    Widget BuildBeside()
    {
        leftRightSwitchPanel = new Box { name = "Arrows" }.Fill()
            .With(Arrow("prev", 0, () => SwitchCyclist(false)), Arrow("next", 1, () => SwitchCyclist(true)));
        beside = new Box { name = "Beside" }
            .With(besideGroup = new Group(), new Box { name = "Facts" }.Fill().With(factsGroup = new Group(),
                infoPanel.levelFact.At(28, 0, 210, 122, 0, 1), infoPanel.tierFact.At(-28, 0, 210, 122, 1, 1)), leftRightSwitchPanel);
        return beside;
    }

    /// <summary>
    /// The side, 0 or 1, is the anchor as well, so the margin of 28 has to change its sign to point
    /// inwards.
    /// </summary>
    static PushButton Arrow(string icon, int side, Action clicked) =>
        Kit.IconButton(icon, clicked, Look.Blue).At(side == 0 ? 28 : -28, -164, 104, 122, side, 1);

    void ShowRider()
    {
        ShowRays();
        // A null or empty composition doesn't match the pattern and gives portrait 0.
        face.Show(cyclist.face_composition is [var number, ..] ? number : 0, slideFrom);
        var country = Countries.GetCountryDefByIsoCode(cyclist.country, returnFallbackIfUnknown: true);
        flag.sprite = Flags.Get(cyclist.country);
        // The lookup may return a fallback, so validity is tested apart, and the name is read only
        // after that test.
        countryCard.active = Countries.IsValidCountry(country);
        countryText.text = countryCard.active ? country!.name : "";
    }

    /// <summary>
    /// The band lies under the face until the list has come up; then it stays below the title, and the rest passes behind it.
    /// </summary>
    void Follow()
    {
        var up = view.content.anchoredPosition.Y;
        // Scrolled by 100, the band's top is at 540 and risen is 100 / 366, about 0.27; from 366
        // on it stays at 274. Pulled below the start, the band goes down with the list while risen
        // stays 0. In a wide window top is fixed at 640, so nothing moves or fades.
        var top = spread.isWide ? BandBelowFace : Math.Max(BandAtTop, BandBelowFace - up);
        var risen = Math.Clamp((BandBelowFace - top) / (BandBelowFace - BandAtTop), 0, 1);
        // Moved, not sized anew: it would be drawn anew in every frame.
        band.shift = paper.shift = new(0, spread.isWide ? 0 : BandAtTop - top);
        // Negative is downwards: the face sinks from 206 to 356 while the paper's edge rises to
        // 334, and so ends up wholly behind the paper.
        face.shift = new(0, -150 * risen);
        beside.shift = new(0, BandBelowFace - top);
        // Gone at a third of the way, after 122 of scrolling; the facts below are gone at an
        // eighth, after about 46.
        besideGroup.opacity = Math.Clamp(1 - 3 * risen, 0, 1);
        // The upper ones are soon under the title.
        factsGroup.opacity = Math.Clamp(1 - 8 * risen, 0, 1);
        // Switched off only when fully faded, and on again by the same line when the list goes
        // back down.
        beside.active = besideGroup.opacity > 0;
    }
}
