namespace Game;

/// <summary>How a technology looks in each of its states, and the one thing that can be done with it.</summary>
public sealed class NodeUI : Widget
{
    /// <summary>In the game's memory: there is a bicycle whose technologies the player hasn't seen.</summary>
    public const string NewBike = "is_new_reached_techbike";
    const float Greyed = 0.85f;

    public readonly Group inputGroup = new();
    /// <summary>Calls for the first research.</summary>
    public ScaleTween pulse;
    TechNode face;
    Plate? timeText;
    Action click;

    public void Init(TechTreeDef definition, Action clicked)
    {
        click = clicked;
        face = Kit.TechNode($"{definition.skill_type}", definition.label, clicked);
        this.Fill().Add(inputGroup, pulse = TechTreePretutorial.MakePulse(), face.Fill());
    }

    public void SetState(Node node)
    {
        var (state, definition) = (node.state, node.definition);
        var player = Player.instance;
        // The player's level is all that is missing: then it is shown from afar.
        var missingLevel = player.tech_bike_count >= definition.requires_tech_bike_count && player.level < definition.requires_player_level
            ? definition.requires_player_level : 0;
        active = state != Node.State.Unavailable || missingLevel > 0;
        var isFarOff = state is Node.State.NotUpgradable or Node.State.Unavailable
            || state == Node.State.Locked && node.IsParentAtZeroLevel;
        inputGroup.grey = isFarOff ? Greyed : 0;
        var isLocked = state is Node.State.Locked or Node.State.Unavailable;
        face.Show(isLocked ? NodeState.Locked : state == Node.State.Max ? NodeState.Done : NodeState.Open,
            isLocked ? "" : $"{Math.Min(node.level, node.maxLevel)} / {node.maxLevel}");
        timeText = state == Node.State.Upgrading ? Kit.Chip("clock") : null;
        face.Offer(state switch
        {
            Node.State.Unavailable => Kit.Chip("lock", $"{Keys.Level} {missingLevel}"),
            Node.State.Locked => Kit.Button(Keys.Unlock, click, Look.Purple, "gem").Sized(230, 80),
            Node.State.NotUpgradable => Kit.Strip(Keys.Research, Look.Blue),
            Node.State.UpgradableIdle =>
                node.level == 0 && RuntimeStorage.GetBool(NewBike, false) ? Kit.Strip(Keys.New) : Kit.Strip(Keys.Research, Look.Blue),
            Node.State.Upgrading => timeText,
            Node.State.Claim => Kit.Button(Keys.Claim, click).Sized(200, 80),
            _ => null,
        }, calls: state == Node.State.Claim);
    }

    public void ShowTime(TimeSpan remaining)
    {
        if (timeText != null) timeText.text = Formatting.TimeSpanString(remaining, 2);
    }
}
