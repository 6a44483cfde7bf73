namespace Game;

/// <summary>How a screen is shown wherever a way leads to it, and where it lies beside the others.</summary>
public sealed record Place(string icon, LocalText name, Hue hue, int column, int row = 0)
{
    public static Place Of(ScreenType type) => type switch
    {
        ScreenType.Shop => new("shop", Keys.Shop, Hue.Shop, -2),
        ScreenType.Delivery => new("delivery", Keys.Delivery, Hue.Shop, -2, 1),
        ScreenType.LegendaryChain => new("chest", Keys.Legendary_chain, Hue.Legendary, -2, 1),
        ScreenType.Gym => new("crew", Keys.Crew, Hue.Race, -1),
        ScreenType.Train => new("gym", Keys.Train, Hue.Race, -1, 1),
        ScreenType.Recruitment => new("people", Keys.Recruitment, Hue.Race, -1, 1),
        ScreenType.Skills => new("skills", Keys.Skills, Hue.Race, -1, 1),
        ScreenType.Trainers => new("trainer", Keys.Trainers, Hue.Race, -1, 1),
        ScreenType.Camp => new("camp", Keys.Camp, Hue.Race, 0),
        ScreenType.Achievements => new("medalGold", Keys.Achievements, Hue.Club, 0, 1),
        ScreenType.DailyReward => new("dailyReward", Keys.Daily_reward, Hue.Shop, 0, 1),
        ScreenType.SeasonPass => new("calendar", Keys.Season_pass, Hue.Shop, 0, 1),
        ScreenType.Leaderboard => new("podium", Keys.Leaderboard, Hue.Club, 0, 1),
        ScreenType.Pvp or ScreenType.PvpResult or ScreenType.PvpHistory => new("pvp", Keys.Pvp, Hue.Pvp, 0, 1),
        ScreenType.Roadmap => new("road", Keys.Race, Hue.Race, 1),
        ScreenType.Worldmap => new("globe", Keys.World_map, Hue.Race, 1, 1),
        ScreenType.TrophyRoom => new("trophy", Keys.Trophy_room, Hue.Legendary, 1, 1),
        ScreenType.Preplay => new("finish", Keys.Race, Hue.Race, 1, 1),
        ScreenType.Merge => new("merge", Keys.Merge, Hue.Merge, 2),
        ScreenType.Techtree => new("tech", Keys.Tech_tree, Hue.Merge, 2, 1),
        ScreenType.Club => new("club", Keys.Club, Hue.Club, 3),
        ScreenType.ClubChat => new("chat", Keys.Club, Hue.Club, 3, 1),
        ScreenType.CvcPreplay or ScreenType.CvcResult => new("club", Keys.Club, Hue.Club, 3, 1),
        _ => new("camp", Keys.Camp, Hue.Race, 0, 1),
    };
}
