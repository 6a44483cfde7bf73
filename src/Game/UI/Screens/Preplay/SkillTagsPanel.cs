/*
 * Shows how much of certain skills the riders of a team have together, one tag per skill.
 * SkillTagsPanel makes the tags in Build, pairs them by index with collectedSkillTypes once it
 * starts, and adds up the strengths anew whenever a rider joins or leaves. A tag hides itself
 * below 1 and explains its sum in a dialog when clicked. The panel's team has to be set before it
 * starts.
 */
namespace Game;

/// <summary>What the riders of a team bring together of one skill that pays off after the race.</summary>
public class SkillTag : Button
{
    readonly Plate tagText = Kit.Tag("starter");
    SkillDef definition;
    int power;

    public SkillTag()
    {
        clicked += OnClick;
        Add(new Row(), new SizeFitter(width: true, height: false), tagText);
        this.Sized(0, 62);
    }

    /// <summary>
    /// Needs Init first, as there is no definition until then.
    /// </summary>
    public SkillType type => definition.skillType.type;

    public void Init(SkillDef definition)
    {
        this.definition = definition;
        tagText.icon = Icons.Get(type.ToString());
    }

    public void SetPower(int power)
    {
        this.power = power;
        active = power >= 1;
        tagText.text = $"{definition.name} <color=#1B7A30>{power}</color>";
    }

    void OnClick() => Dialog.ShowFull(Keys.Info, Keys.sum_of_skill_in_team.Translate(("{skillDefName}", definition.name)),
        SkillHelper.GetDescriptionText(definition, power)).Forget();
}

public class SkillTagsPanel : Widget
{
    public Team team;
    public List<SkillTag> tags = [];
    /// <summary>
    /// OnStarted gives tag i the type at i, so the list must not get shorter after Build.
    /// </summary>
    public List<SkillType> collectedSkillTypes = [SkillType.STARTER, SkillType.EXPERT, SkillType.BAD_LUCKER, SkillType.GOLD_DIGGER];

    void Build()
    {
        // With this pivot the row shrinks towards its left edge when UpdateTags scales it.
        rectTransform.pivot = new(0, 0.5f);
        Add(new Row { gap = 14 });
        foreach (var _ in collectedSkillTypes)
        {
            var tag = new SkillTag();
            tags.Add(tag);
            Add(tag);
        }
    }

    protected override void OnStarted()
    {
        for (var i = 0; i < tags.Count; i++) tags[i].Init(Defs.skills[collectedSkillTypes[i]]);
        UpdateTags();
        Follow(() => team.cyclistAdded += OnTeamChanged, () => team.cyclistAdded -= OnTeamChanged);
        Follow(() => team.cyclistRemoved += OnTeamChanged, () => team.cyclistRemoved -= OnTeamChanged);
    }

    void OnTeamChanged(TeamSlot slot, CyclistCard card, int index) => UpdateTags();

    /// <summary>
    /// Sums the strengths per type over the filled places, so two riders with 3 and 4 give a tag of
    /// 7. A row wider than the panel is shrunk to fit: 460 wide with 575 preferred gives a scale of
    /// 0.8. The lower bound of 1 avoids dividing by zero while no tag shows.
    /// </summary>
    void UpdateTags()
    {
        var skills = team.GetTeam(removeEmptyPositions: true).SelectMany(static rider => rider!.skills).ToList();
        foreach (var tag in tags) tag.SetPower(skills.Where(skill => skill.type == tag.type).Sum(static skill => skill.strength));
        // Three or four of them are wider than their place.
        scale = Math.Min(1, rectTransform.size.X / Math.Max(1, rectTransform.preferredWidth));
    }
}
