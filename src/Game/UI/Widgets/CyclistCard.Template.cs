namespace Game;

partial class CyclistCard
{
    /// <summary>A card's size in the row: the rider, and below him what he can do.</summary>
    public const float CrewWidth = 250, CrewHeight = 452;
    const float Side = 17, Top = 14, TraySide = 7, SkillsHeight = 103, ChipHeight = 46;

    readonly Group tray = new();
    readonly Image trayGround = new(Skins.WhiteCard) { name = "Tray", takesTouches = false };
    Vector2 laidOutFor;

    void Build()
    {
        takesTouches = true;
        portrait = new RiderCard { takesTouches = false };
        skillsPanel = new Box { name = "Skills" };
        infoGlow = new Image(Skins.CardGlow) { name = "Glow", takesTouches = false, active = false };
        infoButton = new Button(OnClickInfo) { name = "Info", touchMargin = 4 };
        glowInfoButton = new FadeTween { playOnEnable = false, curve = new(new(0, 0.2f), new(0.5f, 1), new(1, 0.2f)) };
        infoGlow.Add(glowInfoButton);
        draggingCard = new()
        {
            layoutElement = new() { preferredWidth = CrewWidth, preferredHeight = CrewHeight },
            canvas = new Canvas(order: 5) { enabled = false }, group = new(),
        };
        this.Sized(CrewWidth, CrewHeight).Add(draggingCard, draggingCard.layoutElement, draggingCard.canvas, draggingCard.group,
            new Box { name = "Ground" }.Fill().With(tray, trayGround.Fill(TraySide, 190, TraySide, 0)),
            portrait, infoButton.With(infoGlow.Fill(-10, -10, -10, -10), skillsPanel.Fill()));
    }

    /// <summary>
    /// A card of the shape of a slot shows the rider alone, with his skills on a chip below; the higher it is, the more of the tray is
    /// seen. So it changes from one to the other as it flies.
    /// </summary>
    void Arrange()
    {
        var size = rectTransform.size;
        if (size == laidOutFor || size.X < 1) return;
        laidOutFor = size;
        const float Slot = RiderCard.Height / RiderCard.Width, Crew = CrewHeight / CrewWidth;
        var part = Math.Clamp((size.Y / size.X - Slot) / (Crew - Slot), 0, 1);
        var width = size.X - 2 * Side * part;
        portrait.At(0, -Top * part, width, width * RiderCard.Height / RiderCard.Width, 0.5f, 1);
        portrait.Fit();
        tray.opacity = part;
        trayGround.active = part > 0.01f;
        var height = ChipHeight + (SkillsHeight - ChipHeight) * part;
        infoButton.Bottom((1 - part) * -(ChipHeight + 14) + part * 9, height, part * (TraySide + 10), part * (TraySide + 10));
    }
}
