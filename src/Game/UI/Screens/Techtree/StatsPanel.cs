/*
 * Counts the open groups, the available technologies and the levels reached, each written as part
 * / whole in a label. Init takes the list of groups and then subscribes to both views, which must
 * be set by then. A group that opens only leads to a new sum, while a technology that opens or
 * gains a level has its own group's counters renewed first.
 */
namespace Game;

/// <summary>How much of the bicycle is open and researched: groups, technologies, and their levels.</summary>
public sealed class StatsPanel : Component
{
    public GroupsView groupView;
    public TreeView treeView;
    public Label totalUpgradesText, unlockedSlotsText, unlockedTechsText;
    List<GroupBox> groups;

    public void Init(List<GroupBox> groups)
    {
        this.groups = groups;
        SetStats();
        groupView.groupUnlocked += _ => SetStats();
        treeView.techUnlocked += Recount;
        treeView.techLevelChanged += (tech, _) => Recount(tech);
    }

    void Recount(TechTreeDef tech)
    {
        // SetStats sums the counters that the groups hold, so they have to be renewed before it
        // runs.
        groups.Find(group => group.type == tech.tech_group_type)?.UpdateTechCounts();
        SetStats();
    }

    public void SetStats()
    {
        var open = groups.FindAll(static group => group.isUnlocked);
        // Technologies of closed groups, and unavailable ones in open groups, count neither as
        // reached nor as possible levels.
        var techs = open.SelectMany(static group => group.techDataTable.Values)
            .Where(static tech => tech.state != Node.State.Unavailable).ToList();
        var most = techs.Sum(static tech => tech.maxLevel);
        Show(unlockedSlotsText, open.Count, groups.Count(static group => group.state != GroupBox.State.Unavailable));
        Show(unlockedTechsText, open.Sum(static group => group.techUnlockedCount), open.Sum(static group => group.techTotalCount));
        Show(totalUpgradesText, Math.Min(techs.Sum(static tech => tech.level), most), most);

        static void Show(Label label, int part, int whole) => label.text = $"{part:N0} / {whole:N0}";
    }
}
