namespace Game;

/// <summary>Somebody in the table of a league or a contest. A press tells who it is.</summary>
public sealed class PvpResultEntry : Widget
{
    public const float Height = 107;
    readonly PersonRow row = new();

    public event Action<PvpResultEntry>? clicked;

    public PvpResultEntry(PvpContestant contestant, bool isSelf)
    {
        (data, this.isSelf) = (contestant, isSelf);
        row.nameText.isLiteral = false;
        row.Show(contestant.position, PlayerName.WithMedals(contestant.name, contestant.medals), contestant.country,
            PlayerName.OfClub(contestant.club_name), $"{contestant.score:N0} {TmpIcons.pvpScore}", isSelf,
            emblem: LeagueBadge.Small(contestant.league_rank, contestant.group, isSelf));
        Add(Kit.Pressable(row, OnClick).Fill());
        this.Sized(0, Height);
    }

    public PvpContestant data { get; }
    public bool isSelf { get; }

    void OnClick()
    {
        clicked?.Invoke(this);
        UserDetailPopup.Show(data.userId).Forget();
    }
}

/// <summary>How other players and their clubs are written in every list.</summary>
public static class PlayerName
{
    /// <summary>What players have written themselves is shown as it is.</summary>
    public static string WithMedals(string name, List<MedalDb>? medals) =>
        TextTags.Literal(name) + MedalsManager.ActiveMedalGlyphs(medals ?? [], " ", "");

    public static LocalText OfClub(string? club) => string.IsNullOrEmpty(club) ? Keys.No_club : $"{Keys.Club}: {TextTags.Literal(club)}";
}
