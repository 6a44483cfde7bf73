namespace Game;

/// <summary>What a rider's card says in duels: his power, and his skills in place of his name. What doesn't count where he stands is red.</summary>
public sealed class PvpCyclistCardUI : Component
{
    public const float TeamWidth = 172, TeamHeight = 250, CrewWidth = 156, CrewHeight = 227;

    public static readonly Template<CyclistCard> card = Template.Of<CyclistCard>(static card =>
    {
        card.Add(new PvpCyclistCardUI { owner = card });
        (card.draggingCard.layoutElement.preferredWidth, card.draggingCard.layoutElement.preferredHeight) = (CrewWidth, CrewHeight);
        card.draggingCard.sizesForDraggingCard = new(TeamWidth, TeamHeight);
        card.infoButton.active = false;
        var skills = card.portrait.nameText;
        skills.isLiteral = false;
        skills.Top(202, 44, 10, 10);
    });

    CyclistCard owner;

    protected override void OnStarted()
    {
        owner.stateChanged += HandleStateChanged;
        HandleStateChanged(owner);
    }

    void HandleStateChanged(CyclistCard card)
    {
        var (text, skills) = (card.portrait.nameText, card.cyclist.skills);
        text.style = Lettering.Label.Sized(skills.Count > 1 ? 29 : 36).In(Palette.White);
        text.text = string.Join(' ', skills.Select(skill => $"{skill.type.Glyph()}{(Counts(skill.type, card) ? skill.strength.ToString("+#;-#;0") : "<style=powerRed>+0</style>")}"));
    }

    /// <summary>A power train pulls from the first two places, a domestique from all but the first.</summary>
    static bool Counts(SkillType skill, CyclistCard card) => card.state != CyclistCard.State.Team || skill switch
    {
        SkillType.POWER_TRAIN => card.isMainCyclist || card.teamIndex == 1,
        SkillType.DOMESTIQUE => !card.isMainCyclist,
        _ => true,
    };
}
