namespace Game;

/// <summary>A club at a glance: its league, its name and country, how many are in it and how strong they are together.</summary>
public sealed class ClubBanner : Banner
{
    readonly LeagueBadge leagueBadge;
    readonly Plate membersCountText, powerText;

    public ClubBanner() : this(new()) { }

    ClubBanner(LeagueBadge badge) : base(badge, Look.Blue) =>
        (leagueBadge, membersCountText, powerText) = (badge, AddFact("people"), AddFact("power"));

    public void Show(ClubDb club)
    {
        leagueBadge.Init(club.leagueRank, club.group, playersClub: true);
        flag.sprite = Flags.Get(club.country);
        titleText.text = club.name;
        membersCountText.text = $"{club.member_count}/{club.max_member_count}";
        powerText.text = $"{Clubs.CountedPower(club):N0}";
    }
}
