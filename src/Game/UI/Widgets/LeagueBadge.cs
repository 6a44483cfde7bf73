namespace Game;

/// <summary>The emblem of a club's league, with the letters of its group. A press explains it.</summary>
public sealed class LeagueBadge : Button
{
    readonly Image leagueImage = new() { name = "League", preserveAspect = true, takesTouches = false };
    readonly Plate groupText = Kit.Chip(null, default, framed: true);
    int league, group;
    bool playersClub;

    public LeagueBadge() : this(144) { }

    /// <param name="size">A little less than its height.</param>
    public LeagueBadge(float size)
    {
        clicked += OnClick;
        pose = t => leagueImage.scale = 1 - 0.06f * t;
        var chip = Math.Max(36, size * 0.36f);
        Add(leagueImage.Top(0, size), groupText.At(0, 0, 0, chip, 0.5f, 0));
        this.Sized(size, size + 12);
    }

    /// <summary>For a row of a list. Null for somebody without a club.</summary>
    public static LeagueBadge? Small(int? league, int? group, bool playersClub)
    {
        if (league == null || group == null) return null;
        var badge = new LeagueBadge(66);
        badge.Init(league.Value, group.Value, playersClub);
        return badge;
    }

    public void Init(int league, int group, bool playersClub)
    {
        (this.league, this.group, this.playersClub) = (league, group, playersClub);
        leagueImage.sprite = Icons.GetRimmed(Clubs.LeagueToSpriteString(league));
        groupText.text = league == 0 ? "" : Clubs.GroupToString(group);
        groupText.active = league != 0;
    }

    void OnClick()
    {
        if (league > 0) LeagueInfoPopup.Show(league, group).Forget();
        else Dialog.Show(Keys.League_placement, playersClub
            ? Keys.qualification_failed.Translate(("{number}", $"{ClubRules.MembersForLeague}"))
            : Keys.Qualification_failed_others).Forget();
    }
}
