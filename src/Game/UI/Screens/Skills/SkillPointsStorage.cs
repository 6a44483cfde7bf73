/*
 * Lists the player's points for ten kinds of skill in three columns. Build makes the columns, and
 * Init replaces the entries in them for the rider given. Each entry reads its count when it is
 * made and then follows SkillPoints.changed by itself, so spent points show without another Init.
 * The rider only decides which entries are dimmed.
 */
namespace Game;

/// <summary>How many skill points of each kind the player has. Those that this rider can use stand out.</summary>
public sealed class SkillPointsStorage : Widget
{
    const int Columns = 3;
    const float Header = 96, EntryHeight = 112;
    /// <summary>
    /// The longest column, the middle one, holds four entries: 96 + 4 * 112 + 22 = 566. A longer
    /// list of skills may need another count here.
    /// </summary>
    public const float Height = Header + 4 * EntryHeight + 22;

    static readonly SkillType[] cyclistSkills =
    [
        SkillType.POWER_TRAIN, SkillType.TEAM_PLAYER, SkillType.DOMESTIQUE, SkillType.GOLD_DIGGER, SkillType.STARTER,
        SkillType.EXPLORER, SkillType.EXPERT, SkillType.BAD_LUCKER, SkillType.REDUCER, SkillType.TRAINER,
    ];

    public List<Box> columns;
    readonly List<SkillPointsStorageEntry> entries = [];
    Cyclist cyclist;

    void Build()
    {
        columns = [.. Enumerable.Range(0, Columns).Select(static _ => new Box { name = "Column" }.With(new Column { stretch = true }))];
        var row = new Box { name = "Columns" }.With(new Row { gap = 14, stretch = true });
        foreach (var column in columns) row.Add(column.Flexible());
        Add(Kit.Card(onColor: true).Fill(), Kit.Heading(Keys.Skill_point_storage).Top(16, 60, 28, 130),
            Kit.IconButton("info", OnClick).At(-14, -6, 80, 84, 1, 1), row.Fill(18, Header, 18, 20));
        this.Sized(0, Height);
    }

    public void Init(Cyclist cyclist)
    {
        this.cyclist = cyclist;
        // Init runs again for the same rider once he has learned a skill, and the old entries
        // would otherwise stay beside the new ones.
        foreach (var entry in entries) entry.sceneObject.Destroy();
        entries.Clear();
        for (var i = 0; i < cyclistSkills.Length; i++)
        {
            var entry = new SkillPointsStorageEntry(Defs.skills[cyclistSkills[i]], cyclist).Sized(0, EntryHeight);
            // The last one stands in the middle.
            columns[i == cyclistSkills.Length - 1 ? Columns / 2 : i % Columns].Add(entry);
            entries.Add(entry);
        }
        // It hangs on the first entry and goes when that is destroyed, so each Init adds it anew.
        entries[0].Add(new SameSize([.. entries.Select(static entry => entry.nameText)]));
    }

    public void OnClick() => Explain().Forget();

    async Task Explain()
    {
        if (await Dialog.Show(Keys.Game_mechanics, Keys.Skill_points_are_gained_in_recruitment, Keys.Show_me) == DialogButton.First)
            RecruitmentScreen.Open(toCoach: cyclist);
    }
}

public sealed class SkillPointsStorageEntry : Widget
{
    const float irrelevantTypeAlpha = 0.7f;

    readonly SkillType type;
    public readonly Label nameText;
    readonly Label pointsValueText = Kit.Line(default, Lettering.Number);

    public SkillPointsStorageEntry(SkillDef skillDef, Cyclist cyclist)
    {
        type = skillDef.skillType.type;
        // Judged once, when the entry is made: a skill learned later stands out only after the
        // next Init.
        Add(new Group { opacity = cyclist.skills.Exists(skill => skill.type == type) ? 1 : irrelevantTypeAlpha },
            Kit.Icon($"{type}").At(12, 0, 76, 76, 0), pointsValueText.Top(12, 48, 102, 8),
            (nameText = Kit.Line(skillDef.name, Lettering.Label.In(Palette.Slate))).Top(60, 38, 102, 8));
        SetPointsValue(SkillPoints.instance.GetPoints(type));
    }

    protected override void OnStarted()
    {
        var points = SkillPoints.instance;
        Follow(() => points.changed += UpdateValue, () => points.changed -= UpdateValue);
    }

    void SetPointsValue(int value) => pointsValueText.text = $"{value:N0}x";

    void UpdateValue(SkillType type, int newValue, int difference)
    {
        // The event tells of every kind of point, so each entry picks out its own.
        if (type == this.type) SetPointsValue(newValue);
    }
}
