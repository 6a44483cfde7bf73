namespace Game;

/// <summary>
/// What a rider's card says in duels: his power, and his skills in place of his name. What doesn't count where he stands is red.
/// </summary>
public sealed class PvpCyclistCardUI : Component
{
    public const float Width = 172, Height = 250;

    public static readonly Template<CyclistCard> card = Template.Of<CyclistCard>(static card =>
    {
        var skills = new Label("", Lettering.Small.Outlined()) { align = TextAlign.Center, place = TextPlace.Bottom };
        card.Add(new PvpCyclistCardUI { owner = card, skillsText = skills });
        (card.draggingCard.layoutElement.preferredWidth, card.draggingCard.layoutElement.preferredHeight) = (Width, Height);
        card.draggingCard.sizesForDraggingCard = new(Width, Height);
        card.infoButton.active = card.portrait.nameText.active = false;
        // Many skills take lines from the picture.
        card.portrait.Add(skills.Fill(4, 0, 4, 0));
        (skills.rectTransform.anchorMin, skills.rectTransform.anchorMax) = (new(0, 0.24f), new(1, 0.632f));
    });

    CyclistCard owner;
    Label skillsText;

    protected override void OnStarted()
    {
        owner.stateChanged += HandleStateChanged;
        HandleStateChanged(owner);
    }

    void HandleStateChanged(CyclistCard card) => skillsText.text =
        string.Join(' ', card.cyclist.skills.Select(skill =>
            $"{skill.type.Glyph()}{(Counts(skill.type, card) ? skill.strength.ToString("+#;-#;0") : "<style=powerRed>+0</style>")}"));

    /// <summary>A power train pulls from the first two places, a domestique from all but the first.</summary>
    static bool Counts(SkillType skill, CyclistCard card) => card.state != CyclistCard.State.Team || skill switch
    {
        SkillType.POWER_TRAIN => card.isMainCyclist || card.teamIndex == 1,
        SkillType.DOMESTIQUE => !card.isMainCyclist,
        _ => true,
    };
}
