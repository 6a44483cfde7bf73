/*
 * Lays out a card as a pressable row of fixed height, with an inset that hangs under it while the
 * card is open. ShowRow fills the row for Init. OnClickCard calls ShowInfo at each opening and
 * then reads the height of the inset to size the card, so the inset's height must be set there.
 */
namespace Game;

partial class ClubMemberCardSmall
{
    public const float HeaderHeight = 107;
    const float InfoWithButtons = 334, InfoAlone = 188, Face = 132;

    readonly Group buttons = new();
    readonly PersonRow row = new();
    Widget? memberInfo;

    public ClubMemberCardSmall()
    {
        Add(buttons, Kit.Pressable(row, OnClickCard).Top(0, HeaderHeight));
        this.Sized(0, HeaderHeight);
    }

    void ShowRow(int placement, string name, string country, bool isPlayer, int clubPoints)
    {
        var role = clubMember.role;
        // The name comes with glyphs for crown and medals, which need their tags read; playerName
        // has already wrapped the part that the member chose.
        row.nameText.isLiteral = false;
        row.Show(placement, name, country, NameOf(role), $"{clubMember.user.highest_power:N0} {TmpIcons.power}", isPlayer,
            $"{clubPoints:N0} {TmpIcons.clubPoint}", $"{clubMember.leaguePointsEarned:N0} {TmpIcons.leaguePoint}");
        if (!isPlayer && role != ClubRole.Member) row.captionText.color = Look.Yellow.lip;
    }

    /// <summary>
    /// Unfolds what can be done with a member. It is made at each opening, as he may have another role by then, and hangs under the row.
    /// </summary>
    void ShowInfo(bool mayAct)
    {
        memberInfo?.sceneObject.Destroy();
        var user = clubMember.user;
        // It begins at 97, 10 units above the row's lower edge.
        memberInfo = Kit.Inset().Top(HeaderHeight - 10, mayAct ? InfoWithButtons : InfoAlone, 30, 30).With(
            Kit.Face(Clubs.GetFace(Player.instance.club, clubMember.user_id)).At(24, -34, Face, Face, 0, 1),
            Line($"{Keys.Player_level}:  {user.level}", 0), Line($"{Keys.Player_best_finished_track}:  {BestTrack()}", 1),
            mayAct ? Line(ActiveDate(), 2) : null, Kit.IconButton("info", OnClickMoreInfo).At(-20, -34, 92, 96, 1, 1));
        Add(memberInfo);
        // First among its siblings, it is drawn behind the row that overlaps it.
        memberInfo.sceneObject.siblingIndex = 0;
        if (mayAct) memberInfo.Add(BuildButtons());
    }

    static Label Line(string text, int line) => Kit.Line(text, Lettering.Label.Sized(30)).Top(36 + 44 * line, 42, 180, 130);

    Box BuildButtons()
    {
        var (promote, demote) = (Kit.Button(Keys.Promote, OnClickPromote), Kit.Button(Keys.Demote, OnClickDemote, Look.White));
        // Promotion to leader has a rule of its own, so the button is greyed when neither rule
        // allows it.
        promote.greyed = !Clubs.CanBePromotedByPlayer(clubMember) && !Clubs.CanBePromotedToLeaderByPlayer(clubMember);
        demote.greyed = !Clubs.CanBeDemotedByPlayer(clubMember);
        return new Box { name = "Buttons" }.Bottom(24, 100, 20, 20).With(new Row { gap = 14, stretch = true },
            Kit.Button(Keys.Kick, OnClickKick, Look.Red).Flexible(), demote.Flexible(), promote.Flexible());
    }
}
