/*
 * Sorts medal types into jerseys and others by their numbers, and turns them into text. For a
 * user, the list of medals, empty if null, is narrowed to the active ones, and MedalGlyphs joins
 * their glyphs in list order. MedalGlyph has fixed icons for the contest types and builds the rest
 * from the enum name, so JerseyYellow asks for the sprite jerseyYellow; renaming a member changes
 * the sprite looked for. A number without a member throws.
 */
namespace Game;

/// <summary>Nothing to do yet: medals are still to be built.</summary>
public partial class MedalsManager : IDisposable
{
    /// <summary>Won while the game was closed. None yet.</summary>
    public static List<MedalDb> acquiredWhenOffline { get; } = [];

    /// <summary>The others are cups.</summary>
    public static bool IsSubTrophyJersey(TrackSubTrophyType type) => (int)type is >= 1 and <= 4 or >= 13 and <= 24;

    /// <summary>The others are medals.</summary>
    public static bool IsJerseyMedalType(MedalType type) => (int)type is >= 10 and <= 13 or >= 40 and <= 63;

    /// <summary>For what it is given.</summary>
    public static string TypeToDescription(MedalType type) => type switch
    {
        MedalType.MonthlyPvP => Keys.Medal_mothly_pvp_description,
        MedalType.WeeklyPvP => Keys.Medal_weekly_pvp_description,
        MedalType.DailyPvP => Keys.Medal_daily_pvp_description,
        MedalType.EventFinished => Keys.Medal_event_finished_description,
        MedalType.EventTopPlayer => Keys.Medal_event_top_player_description,
        MedalType.SeasonPassFinished => Keys.Medal_season_pass_finished_description,
        >= MedalType.JerseyYellow when Enum.IsDefined(type) => Keys.Medal_jersey_description,
        _ => throw new NotSupportedException("Medal type not supported!"),
    };

    /// <summary>What stands behind another player's name.</summary>
    public static string ActiveMedalGlyphs(UserDb user, string prefix, string divider) => ActiveMedalGlyphs(user.medals ?? [], prefix, divider);
    /// <summary>
    /// With no active medal the prefix alone comes back, not an empty text.
    /// </summary>
    public static string ActiveMedalGlyphs(List<MedalDb> medals, string prefix, string divider) =>
        MedalGlyphs(medals.FindAll(static medal => medal.isActive), prefix, divider);
    /// <summary>
    /// An Undefined medal adds an empty glyph but still counts for the divider: with a comma as
    /// divider, Undefined and DailyPvP give a comma and then the silver icon.
    /// </summary>
    public static string MedalGlyphs(List<MedalDb> medals, string prefix, string divider) =>
        prefix + string.Join(divider, medals.Select(static medal => MedalGlyph(medal.medalType)));

    /// <summary>The jerseys' and trophies' pictures are called like their types.</summary>
    public static string MedalGlyph(MedalType type) => type switch
    {
        MedalType.Undefined => "",
        MedalType.MonthlyPvP => TmpIcons.pvpMedalGold,
        MedalType.WeeklyPvP => TmpIcons.pvpMedalBronze,
        MedalType.DailyPvP => TmpIcons.pvpMedalSilver,
        MedalType.EventFinished => TmpIcons.eventMedalSilver,
        MedalType.EventTopPlayer => TmpIcons.eventMedalGold,
        MedalType.SeasonPassFinished => TmpIcons.seasonPassMedalGold,
        _ when Enum.GetName(type) is { } name => $"<sprite name={char.ToLowerInvariant(name[0])}{name[1..]}>",
        _ => throw new NotSupportedException("Medal type not supported"),
    };

    /// <summary>
    /// There is nothing to release; acquiredWhenOffline is static and keeps its entries.
    /// </summary>
    public void Dispose() => GC.SuppressFinalize(this);
}
