/*
 * Announces an event and offers a button that leads to it. Show opens the popup in turn, and Init
 * fills the widgets from Build and keeps the roadmap, which OnClick needs later to choose between
 * the world map and the event's own screen.
 */
namespace Game;

/// <summary>An event has begun: its name, its picture, and the way there.</summary>
public sealed partial class RoadmapEventPopup : AbstractPopup
{
    public Label popupLabelText;
    public Image popupUpperImage;
    Image island;
    public NamedIconTable upperImageAtlas = new NamedIconTableRemote();
    public Roadmap roadmap;

    public static Task<RoadmapEventPopup> Show(Roadmap roadmap) => Open<RoadmapEventPopup>(popup => popup.Init(roadmap), inTurn: true);

    public void Init(Roadmap roadmap)
    {
        this.roadmap = roadmap;
        // An event without a label gets an empty line, as there would be nothing to translate.
        popupLabelText.text = (roadmap.label ?? "").TryTranslate();
        island.sprite = Islands.Of(roadmap.background, isEvent: true, isMirrored: false);
        popupUpperImage.sprite = upperImageAtlas.GetIcon(roadmap.Emblem());
    }

    /// <summary>From the roads one sees it on the map; from elsewhere it opens at once.</summary>
    public void OnClick()
    {
        // Without a ScreenManager the comparison is false, and the event opens directly.
        if (ScreenManager.instance?.currentScreenType == ScreenType.Roadmap) WorldmapScreen.Open(roadmap);
        else RoadmapScreen.Open(roadmap);
    }

    [Template("Popups/RoadmapEventPopup")]
    void Build()
    {
        var window = Kit.Window(Keys.Event, OnClickClose, Look.Red, 1080);
        popupLabelText = Kit.Line(default, Lettering.Title.Sized(64), TextAlign.Center);
        popupUpperImage = new Image { name = "Picture", preserveAspect = true, takesTouches = false };
        island = new Image { name = "Island", takesTouches = false };
        var go = Kit.Button(Keys.Play_event, OnClick);
        go.shines = true;
        // The mask is needed because the glow, 900 high, is larger than its ground of 430. The
        // picture takes up 452 of the body, which is where the label begins.
        window.ShowFirst(new Image(Skins.Inset) { name = "Ground" }.With(
                new Mask { radius = 26 }, Kit.Glow().At(0, 0, 900, 900), island.At(0, -14, 726, 350), popupUpperImage.At(0, 24, 190, 190)),
            430, 452, beside: 760).body.Add(
        popupLabelText.Top(452, 90), Kit.Text(Keys.Events_info, align: TextAlign.Center).Top(546, 130), go.Alone());
        AddWindow(window);
    }
}
