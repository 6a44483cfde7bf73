namespace Game;

/// <summary>A player on a leaderboard, by his power or by the best track that he has won. A press tells who it is.</summary>
public sealed class LeaderboardEntry : Widget
{
    public const float Height = 107;

    public LeaderboardEntry(LeaderboardResponse data, bool isSelf, bool isBestFinishedTrackComparison)
    {
        (this.data, this.isSelf) = (data, isSelf);
        var row = new PersonRow();
        row.nameText.isLiteral = false;
        row.Show(data.placement, PlayerName.WithMedals(data.name, data.activeMedals), isSelf ? Player.instance.country : data.country,
            PlayerName.OfClub(data.clubName), isBestFinishedTrackComparison ? $"{data.value:N0}" : $"{data.value:N0} {TmpIcons.power}",
            isSelf, emblem: LeagueBadge.Small(data.clubLeagueRank, data.clubGroup, isSelf));
        var country = isSelf ? Player.instance.country : data.country;
        if (country == Flags.Other || !Flags.Exists(country)) row.ShowFaceAsFlag(Face());
        if (isBestFinishedTrackComparison) ShowTrophy(row);
        Add(Kit.Pressable(row, () => UserDetailPopup.Show(data.userId).Forget()).Fill());
        this.Sized(0, Height);
    }

    public LeaderboardResponse data { get; }
    public bool isSelf { get; }

    /// <summary>The player's strongest rider stands for him.</summary>
    int Face() => isSelf && Cyclists.instance.GetCurrentTeam().MaxBy(static rider => rider.power)?.face_composition is [var own, ..] ? own
        : Clubs.GetFace(null, data.userId);

    /// <summary>The number alone doesn't say on which road.</summary>
    void ShowTrophy(PersonRow row)
    {
        if (Worldmap.instance.roadmaps.Find(road => road.id_roadmap == data.roadmapId) is not { } roadmap) return;
        row.valueText.At(-104, 4, 110, 60, 1);
        row.Add(Kit.Icon(roadmap.roadmapDef.cup_img).At(-20, 4, 74, 74, 1));
    }
}
