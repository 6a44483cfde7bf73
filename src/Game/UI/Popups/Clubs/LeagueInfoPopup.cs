/*
 * Build creates a row of league badges, each with a chip for text, and Init marks the one of the
 * given league by enlarging it and writing the group on its chip. The two meet in the badges list,
 * where index i belongs to league i + 1.
 */
namespace Game;

/// <summary>A league and a group by name, and where that league stands among the others.</summary>
public sealed class LeagueInfoPopup : AbstractPopup
{
    /// <summary>The last one stands for all leagues of novices.</summary>
    const int Leagues = 6;
    const float BadgeSize = 112;

    public Label leagueText, groupText;
    public float playerLeagueSizeMultiplier = 1.7f;
    public readonly List<(RectTransform badge, Plate text)> badges = [];

    public static Task Show(int leagueRank, int group) => Open<LeagueInfoPopup>(popup => popup.Init(leagueRank, group));

    void Init(int league, int group)
    {
        leagueText.text = Clubs.LeagueToString(league, noviceLeagueDistinguisher: true);
        groupText.text = $"{Keys.Group} {Clubs.GroupToString(group)}";
        foreach (var (i, (badge, text)) in badges.Index())
        {
            // Leagues beyond the last badge share it: league 8 is cut to 6 and marks index 5.
            // Chips of the other badges are switched off.
            text.active = i + 1 == Math.Min(league, Leagues);
            if (!text.active) continue;
            text.text = Clubs.GroupToString(group);
            // Multiplies the present size, 112 to 190.4, so a second Init on the same popup would
            // enlarge the badge again.
            badge.size *= playerLeagueSizeMultiplier;
        }
    }

    [Template("Popups/LeagueInfoPopup")]
    void Build()
    {
        var window = Kit.Window(Keys.League_placement, OnClickClose, height: 640);
        (leagueText, groupText) = (Kit.Heading(default, TextAlign.Center), Kit.Text(default, Lettering.Body, TextAlign.Center));
        var row = new Box { name = "Leagues" }.Top(160, 220).With(new Row { gap = 14, align = new(0.5f, 0.5f) });
        // Counts down so that the row starts with league 6, while inserting at the front leaves
        // badges[0] with league 1, as Init expects.
        for (var league = Leagues; league > 0; league--)
        {
            var text = Kit.Chip(null, default, framed: true);
            var badge = Kit.Icon(Clubs.LeagueToSpriteString(league)).Sized(BadgeSize, BadgeSize);
            row.Add(badge.With(text.At(0, -18, 0, 56, 0.5f, 0)));
            badges.Insert(0, (badge.rectTransform, text));
        }
        window.body.Add(leagueText.Top(0, 70), groupText.Top(76, 60), row);
        AddWindow(window);
    }
}
