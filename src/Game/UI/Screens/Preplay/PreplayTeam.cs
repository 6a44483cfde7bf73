namespace Game;

/// <summary>The riders that are chosen for a race, by their places. Empty places are null.</summary>
public partial class PreplayTeam(params List<Cyclist?> places)
{
    public int teamPower => places.Sum(static rider => rider?.power ?? 0);
    public List<Cyclist?> GetTeam(bool removeEmptyPositions) => removeEmptyPositions ? places.FindAll(static rider => rider != null) : [.. places];
}
