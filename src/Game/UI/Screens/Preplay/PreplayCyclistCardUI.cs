/*
 * Fills a rider's card with his skills and redraws them when the card changes state. The template
 * hangs this component on a CyclistCard, and Build then puts two alternative views into its skills
 * panel: three lines with names for a rider outside the team, and a compact chip of glyphs for one
 * in it. Show picks between them on every stateChanged.
 */
namespace Game;

/// <summary>What a rider's card says before a race: his skills, and which of them count where he stands.</summary>
public class PreplayCyclistCardUI : Component
{
    const int Lines = 3;

    /// <summary>
    /// card_ has to be set before Build, which puts its widgets into that card's panel and
    /// portrait.
    /// </summary>
    public static readonly Template<CyclistCard> card = Template.Of<CyclistCard>(static card =>
    {
        var face = new PreplayCyclistCardUI { card_ = card };
        card.Add(face);
        face.Build();
    });

    CyclistCard card_;
    /// <summary>
    /// Filled by Build with one entry per line; the index is also the index of the skill that
    /// ShowLine writes there.
    /// </summary>
    readonly List<(Box line, Label name, Label strength)> skillTexts = [];
    Box lines;
    Plate chip;
    Button domestiqueInfoButton;
    Plate share;

    void Build()
    {
        lines = new Box { name = "Lines" }.With(new Column { gap = 0, stretch = true, align = new(0.5f, 0.5f) });
        for (var i = 0; i < Lines; i++)
        {
            Label name = Kit.Line(default, Lettering.Small.In(Palette.Slate)),
                strength = Kit.Line(default, Lettering.Small.In(Palette.Good), TextAlign.Right);
            var line = new Box { name = "Skill" }.Sized(0, 33).With(name.Fill(right: 66), strength.Fill(left: 120));
            skillTexts.Add((line, name, strength));
            lines.Add(line);
        }
        chip = Kit.Chip();
        share = Kit.Chip(framed: true);
        domestiqueInfoButton = new Button(OnClickDomestiqueInfo) { name = "Share", active = false, touchMargin = 14 };
        card_.skillsPanel.Add(lines.Fill(2, 0, 2, 0), chip.At(0, 0, 0, 46));
        card_.portrait.Add(domestiqueInfoButton.At(2, 8, 80, 50, 1, 1).With(share.At(0, 0, 0, 50, 1)));
    }

    protected override void OnStarted()
    {
        card_.stateChanged += Show;
        // The event only tells of later changes, so the present state is drawn once by hand.
        Show(card_);
    }

    void Show(CyclistCard card)
    {
        card.infoButton.active = card.state != CyclistCard.State.Transition;
        // In transition only the info button is hidden; the rest keeps what it showed until the
        // next state arrives.
        if (!card.infoButton.active) return;
        var inTeam = card.state == CyclistCard.State.Team;
        // Without definitions the share counts as 100, and at 100 or more the button below stays
        // hidden, since nothing is lost.
        var percent = Defs.game?.domestique_power_contribution ?? 100;
        domestiqueInfoButton.active = inTeam && !card.isMainCyclist && percent < 100;
        share.text = Formatting.Percent(percent);
        var skills = card.cyclist.skills;
        (lines.active, chip.active) = (!inTeam, inTeam && skills.Count > 0);
        if (inTeam)
        {
            // Under a small card there is room for two in a line.
            var inLine = card.isMainCyclist ? Lines : 2;
            // Three skills make one line for the main rider, but chunks of 2 and 1 for a helper:
            // two lines, so the chip becomes 16 + 30 * 2 = 76 high.
            var marks = skills.Take(Lines).Select(skill => Mark(skill, card.isMainCyclist)).Chunk(inLine)
                .Select(static some => string.Join(' ', some)).ToList();
            chip.text = string.Join('\n', marks);
            chip.At(0, 0, 0, 16 + 30 * marks.Count, 0.5f, 1);
        }
        else for (var i = 0; i < Lines; i++) ShowLine(i, skills.ElementAtOrDefault(i));
    }

    void ShowLine(int index, Skill? skill)
    {
        // A missing skill arrives as null and hides its line, so texts left from before are not
        // seen.
        var (line, name, strength) = skillTexts[index];
        line.active = skill != null;
        if (skill == null) return;
        (name.text, strength.text) = (skill.name, skill.strength.ToString("+#;-#;0"));
        SkillTextPainter.standard.PaintSkillText(name, skill.type, Palette.Slate);
    }

    /// <summary>A skill that gives nothing in this place says so.</summary>
    static string Mark(Skill skill, bool isMain)
    {
        // The main rider gets nothing from DOMESTIQUE, a helper nothing from POWER_TRAIN; the
        // other types show their strength, 5 as "+5" and 0 as "0".
        var idle = isMain ? skill.type == SkillType.DOMESTIQUE : skill.type == SkillType.POWER_TRAIN;
        return $"{skill.type.Glyph()}{(idle ? "<style=powerRed>+0</style>" : skill.strength.ToString("+#;-#;0"))}";
    }

    static void OnClickDomestiqueInfo() => Dialog.Show("",
        Keys.domestique_card_power_info.Translate(("{number}", $"{Defs.game.domestique_power_contribution}"))).Forget();
}
