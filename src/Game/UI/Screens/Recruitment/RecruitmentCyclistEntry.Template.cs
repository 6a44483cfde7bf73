/*
 * Builds the widget tree of one rider's card and fits it to the width it gets. Build makes the
 * portrait side and the column of facts, text, skills and buttons, and its helpers fill fields
 * that the rest of the class reads and changes, so it has to run before a rider is set. The clicks
 * wired here end in the handlers of that other half. OnLateFrame then moves the level chip between
 * the facts line and the portrait when the width crosses a limit.
 */
namespace Game;

partial class RecruitmentCyclistEntry
{
    public RiderCard portrait;
    public RarityFlag rarityFlag;
    public Label recruitedMessage;
    public Plate powerText, levelText, recruitedRibbon;
    public Widget candidatePanel;
    public PushButton recruitGoldButton, recruitGemButton, visitButton, teaserButton, offerButton;
    public BubbleHint bubbleHint;
    public SkillCoach skillCoach;
    Box buttons, facts, side;
    /// <summary>
    /// Null until the first layout, so that neither arrangement counts as already applied.
    /// </summary>
    bool? isNarrow;
    Group inputGroup;
    ScaleTween scaleTween;

    void Build()
    {
        portrait = new();
        recruitedMessage = Kit.Text(default, Lettering.Label.Sized(31));
        candidatePanel = new Box { name = "Skills" }.With(new Column { gap = 8, stretch = true });
        var column = new Box { name = "Facts" }.With(new Column { gap = 12, stretch = true }, BuildFacts(),
            Kit.Inset().Sized(0, 104).With(recruitedMessage.Fill(22, 8, 22, 8)), candidatePanel, BuildButtons());
        recruitedRibbon = Kit.Strip(Keys.Recruited, Look.Green);
        side = new Box { name = "Side" }.With(portrait.At(0, 0, RiderCard.Width, RiderCard.Height, 0, 1));
        // Recruit locks inputGroup while it waits for the hire. The tween swells the card to 1.04
        // at 0.18 and brings it back to 1 at 0.42, once per Hop.
        Add(inputGroup = new(),
            scaleTween = new() { looping = false, clock = Clock.Real, curve = new(new(0, 1), new(0.18f, 1.04f), new(0.42f, 1)) },
            new Row { gap = 24, padding = new(26, 24, 22, 30) }, side, column.Flexible(),
            recruitedRibbon.At(112, 18, 0, 56, 0, 1).Free(), (bubbleHint = new() { isBelow = true }).At(124, -358, 0, 0, 0, 1).Free());
    }

    /// <summary>In a narrow column his level stands under his portrait.</summary>
    protected override void OnLateFrame()
    {
        const float Least = 620, Gap = 26, Chip = 50;
        // Null equals neither true nor false, so the first frame goes on to lay out. After a wide
        // layout a width of 700 returns here, while 600 goes on.
        if (facts.rectTransform.size.X is var width && isNarrow == width < Least) return;
        isNarrow = width < Least;
        side.Sized(RiderCard.Width, RiderCard.Height + (isNarrow == true ? Gap + Chip : 0));
        // The chip stays a child of the facts line, so its offsets lead out of it: 24 for the
        // row's gap and half a portrait more reach the portrait's middle.
        if (isNarrow == true)
            levelText.At(-24 - RiderCard.Width / 2, -RiderCard.Height - Gap, 0, Chip, 0, 1).rectTransform.pivot = new(0.5f, 1);
        else levelText.At(270, 0, 0, Chip, 0);
        foreach (var skill in candidatePanel.sceneObject.FindAll<SkillInfo>()) skill.isNarrow = width < Least;
    }

    Box BuildFacts()
    {
        powerText = new() { name = "Power", style = Lettering.Number.Sized(38), icon = Icons.Get("power"), iconSize = 46, gap = 6 };
        levelText = Kit.Chip();
        rarityFlag = new();
        var power = new Button(OnClickPowerValue) { name = "Power", touchMargin = 10 };
        return facts = new Box { name = "Line" }.Sized(0, 62).With(
            power.At(0, 0, 260, 58, 0).With(powerText.With(new SizeFitter(width: true, height: false)).At(0, 0, 0, 58, 0)),
            levelText.At(270, 0, 0, 50, 0), rarityFlag.At(0, 0, 0, 62, 1));
    }

    /// <summary>
    /// ShowButton leaves one of the five flexible buttons active; the coach button beside them
    /// keeps its own width.
    /// </summary>
    Box BuildButtons()
    {
        recruitGoldButton = Kit.Button(Keys.Recruit, OnClickRecruitProspect, Look.Green, "gold", "");
        recruitGemButton = Kit.Button(Keys.Recruit, OnClickRecruitProspect, Look.Purple, "gem", "");
        visitButton = Kit.Button(Keys.Visit, OnClickGoToTraining, Look.Blue);
        teaserButton = Kit.Button("", OnClickLockedCyclist, Look.Yellow, "lock");
        offerButton = Kit.Button(Keys.Show_me, OnClickSpecialOffer, Look.Purple);
        buttons = new Box { name = "Buttons" }.Sized(0, 116).With(new Row { gap = 14, stretch = true });
        foreach (var button in new[] { recruitGoldButton, recruitGemButton, visitButton, teaserButton, offerButton })
            buttons.Add(button.Flexible());
        buttons.Add(BuildCoach());
        return buttons;
    }

    PushButton BuildCoach()
    {
        // Made without a handler, because coachButton needs the button first. A click then goes to
        // coachButton.OnClick, and coachButton.onClick leads on to the coach.
        var button = Kit.IconButton("trainer", null).Sized(112, 116);
        skillCoach = new()
        {
            coachButton = new() { button = button, availability = LocalDefs.instance.skillUpgradesAvailability, countText = Kit.Badge() }
        };
        skillCoach.coachButton.onClick += skillCoach.OnClickCoach;
        button.clicked += skillCoach.coachButton.OnClick;
        button.Add(skillCoach.coachButton, skillCoach, skillCoach.coachButton.countText);
        return button;
    }
}
