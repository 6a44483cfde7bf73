/*
 * Describes screens to the rest of the game by three lookups. Of turns a ScreenType into its icon,
 * name, hue, grid position and optional gate, and builds a new record on each call. OpenedBy goes
 * the other way: it runs all enum values through Of and takes the first whose gate is an
 * AvailabilityTrack naming the given track, so where screens share a gate the lowest enum value
 * wins. AreaOf stands apart and folds screens into bar areas by its own list, so a new screen
 * needs a look at both switches.
 */
namespace Game;

/// <summary>How a screen is shown wherever a way leads to it, when it opens, and where it lies beside the others.</summary>
public sealed record Place(string icon, LocalText name, Hue hue, int column, int row = 1, FeatureAvailability? gate = null)
{
    /// <summary>
    /// Read at each use, and only by the arms that name a gate, so the Shop or the Roadmap can be
    /// described without touching the definitions.
    /// </summary>
    static LocalDefs gates => LocalDefs.instance;

    /// <summary>
    /// Only the chosen arm is evaluated. Row 0 is given explicitly and everything else falls to row
    /// 1: Gym lies at (-1, 0), Train at (-1, 1). Positions are not unique, as Recruitment, Skills
    /// and Trainers share (-1, 1) too. A type without an arm gets the camp's look without a gate,
    /// which keeps Of total, so OpenedBy can pass all enum values through it and skips those
    /// without a gate.
    /// </summary>
    public static Place Of(ScreenType type) => type switch
    {
        ScreenType.Shop => new("shop", Keys.Shop, Hue.Shop, -2, 0),
        ScreenType.Delivery => new("delivery", Keys.Delivery, Hue.Race, -2, gate: gates.deliveryAvailability),
        ScreenType.LegendaryChain => new("chest", Keys.Legendary_chain, Hue.Legendary, -2, gate: gates.legendaryChainAvailability),
        ScreenType.Gym => new("crew", Keys.Crew, Hue.Race, -1, 0),
        ScreenType.Train => new("gym", Keys.Train, Hue.Race, -1),
        ScreenType.Recruitment => new("people", Keys.Recruitment, Hue.Race, -1, gate: gates.recruitAvailability),
        ScreenType.Skills => new("skills", Keys.Skills, Hue.Race, -1, gate: gates.skillUpgradesAvailability),
        ScreenType.Trainers => new("trainer", Keys.Trainers, Hue.Race, -1, gate: gates.trainersAvailability),
        ScreenType.Camp => new("camp", Keys.Camp, Hue.Race, 0, 0, gates.campAvailability),
        ScreenType.Achievements => new("achievements", Keys.Achievements, Hue.Club, 0, gate: gates.achievementAvailability),
        ScreenType.DailyReward => new("dailyReward", Keys.Daily_reward, Hue.Shop, 0, gate: gates.dailyRewardAvailability),
        ScreenType.SeasonPass => new("seasonPass", Keys.Season_pass, Hue.Shop, 0, gate: gates.seasonPassAvailability),
        ScreenType.Leaderboard => new("podium", Keys.Leaderboard, Hue.Club, 0, gate: gates.leaderboardsAvailability),
        ScreenType.Pvp or ScreenType.PvpResult => new("pvp", Keys.Pvp, Hue.Pvp, 0, gate: gates.leaderboardsAvailability),
        ScreenType.PvpHistory => new("calendar", Keys.Championships, Hue.Pvp, 0, gate: gates.leaderboardsAvailability),
        ScreenType.Roadmap => new("road", Keys.Race, Hue.Race, 1, 0),
        ScreenType.Worldmap => new("globe", Keys.World_map, Hue.Race, 1, gate: gates.worldMapAvailability),
        ScreenType.TrophyRoom => new("trophy", Keys.Trophy_room, Hue.Legendary, 1, gate: gates.worldMapAvailability),
        ScreenType.Preplay => new("finish", Keys.Race, Hue.Race, 2, 0),
        ScreenType.Merge => new("merge", Keys.Merge, Hue.Merge, 2, 0, gates.mergeAvailability),
        ScreenType.Techtree => new("tech", Keys.Tech_tree, Hue.Merge, 2, gate: gates.techtreeAvailability),
        ScreenType.Club or ScreenType.ClubChat or ScreenType.CvcPreplay or ScreenType.CvcResult =>
            new("club", Keys.Club, Hue.Club, 3, 0, gates.clubsAvailability),
        _ => new("camp", Keys.Camp, Hue.Race, 0),
    };

    /// <summary>What the first victory on a track opens, if anything.</summary>
    public static Place? OpenedBy(Track track) =>
        Enum.GetValues<ScreenType>().Select(Of)
            .FirstOrDefault(place => place.gate is AvailabilityTrack gate && gate.availableAt == track.id_track);

    /// <summary>
    /// The area in the bottom bar that is lit while a screen is open. What belongs to none, such as the duels or the research, lights
    /// nothing: from there each area is one press away.
    /// </summary>
    public static ScreenType? AreaOf(ScreenType type) => type switch
    {
        ScreenType.Shop or ScreenType.Camp or ScreenType.Merge => type,
        ScreenType.Gym or ScreenType.Train or ScreenType.Recruitment or ScreenType.Skills or ScreenType.Trainers => ScreenType.Gym,
        ScreenType.Roadmap or ScreenType.Worldmap or ScreenType.TrophyRoom => ScreenType.Roadmap,
        ScreenType.Club or ScreenType.ClubChat or ScreenType.CvcPreplay or ScreenType.CvcResult => ScreenType.Club,
        _ => null,
    };
}
