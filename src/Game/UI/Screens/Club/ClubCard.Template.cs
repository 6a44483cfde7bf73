/*
 * Builds what a club's card shows: the row that is there from the start, and the part under it
 * that folds out. Build runs in the constructor. BuildInfo runs from ShowInfo when the card is
 * first opened, so clubInfo, both buttons and the spinner are null until then. Resize reads
 * preferredInfoHeight to learn how far the open card must reach.
 */
namespace Game;

partial class ClubCard
{
    const float HeaderHeight = 122, PlaceWidth = 92;
    static readonly string[] medals = ["medalGold", "medalSilver", "medalBronze"];

    readonly Group buttons = new();
    Widget? clubInfo;
    PushButton joinButton, loadMembersButton;
    Widget loadingAnimation;

    /// <summary>As high as all that is in it.</summary>
    float preferredInfoHeight => clubInfo!.rectTransform.size.Y - 12;

    /// <summary>
    /// A placement of 0 means that the card stands in no ranking: it has no medal or number, and
    /// the badge moves to the left edge. In second place the badge starts at 92 + 14 = 106, without
    /// a place at 14.
    /// </summary>
    void Build(int placement)
    {
        var isOwn = Player.instance.club?.id == club.id;
        var row = new Image(Skins.Row(isOwn));
        var left = placement > 0 ? PlaceWidth : 0;
        // Places count from 1 and the array from 0, so place 2 takes medals[1].
        if (placement is >= 1 and <= 3) row.Add(Kit.Icon(medals[placement - 1]).At(12, 4, 84, 84, 0));
        else if (placement > 0)
            row.Add(Kit.Line($"{placement}", Lettering.Number.Sized(placement <= 9 ? 48 : 38), TextAlign.Center).At(12, 4, 84, 84, 0));
        var leagueBadge = new LeagueBadge(82);
        leagueBadge.Init(club.leagueRank, club.group, playersClub: club == Player.instance.club);
        var nameText = Kit.Literal(club.name, Lettering.RowTitle);
        nameText.wraps = false;
        row.Add(leagueBadge.At(left + 14, 4, 82, 94, 0), Kit.Flag(club.country).At(left + 114, 21, 60, 42, 0),
            nameText.Top(18, 46, left + 188, 250),
            Kit.Line($"<sprite name=people> {club.member_count}/{club.max_member_count}    {club.clubPoints:N0} {TmpIcons.clubPoint}",
                Lettering.Label.In(isOwn ? Palette.Ink : Palette.Slate)).Top(66, 40, left + 114, 250),
            Kit.Line($"{club.power:N0} {TmpIcons.power}", Lettering.Number.Sized(38), TextAlign.Right).At(-24, 4, 230, 60, 1));
        Add(buttons, new Mask { insets = new(-30, -10, -30, 0) }, Kit.Pressable(row, OnClickCard).Top(0, HeaderHeight));
        this.Sized(0, HeaderHeight);
    }

    /// <summary>Made at the first press; it hangs under the row.</summary>
    void BuildInfo()
    {
        joinButton = Kit.Button(Keys.Join, OnClickJoin, icon: "club");
        loadMembersButton = Kit.Button(Keys.Members, LoadMembers, Look.White, icon: "people");
        loadingAnimation = Kit.Spinner().Sized(0, 110);
        // LoadMembers switches it on while it waits for the members.
        loadingAnimation.active = false;
        var description = Kit.Literal(club.description, Lettering.Body.Sized(34));
        if (club.description.Length == 0) description.text = $"--{Keys.No_description}--";
        clubInfo = Kit.Inset();
        // The pivot at the top edge lets the panel grow downwards only, when the fitter makes it
        // higher for member cards.
        clubInfo.rectTransform.pivot = new(0.5f, 1);
        clubInfo.Top(HeaderHeight - 12, 0, 20, 20).Add(new Column { gap = 10, stretch = true, padding = new(20, 34, 20, 24) },
            new SizeFitter(), description,
            Kit.Line($"{Keys.Required_power}:  {TmpStyles.powerGreen}{club.min_member_power:N0}</style>{TmpIcons.power}",
                Lettering.Label.Sized(31)).Sized(0, 48),
            joinButton.Sized(0, 116), loadMembersButton.Sized(0, 96), loadingAnimation);
        Add(clubInfo);
        // First among its siblings, it lies beneath the row, which covers its top 12 units.
        // preferredInfoHeight takes off the same 12, so change both together.
        clubInfo.sceneObject.siblingIndex = 0;
    }
}
