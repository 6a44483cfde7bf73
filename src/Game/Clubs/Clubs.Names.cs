namespace Game;

/// <summary>What leagues and their groups are called, and who is who.</summary>
partial class Clubs
{
    const int FirstNovice = 6, Letters = 26;

    /// <param name="noviceLeagueDistinguisher">There are several leagues of novices: with their number.</param>
    public static string LeagueToString(int leagueRank, string divider = " ", bool noviceLeagueDistinguisher = false)
    {
        if (leagueRank == 0) return Keys.Unqualified;
        var level = leagueRank switch
        {
            1 => Keys.Legendary,
            2 => Keys.Master,
            3 => Keys.Elite,
            4 => Keys.Professional,
            5 => Keys.Amateur,
            _ => Keys.Novice,
        };
        var number = noviceLeagueDistinguisher && leagueRank is not (> 0 and < FirstNovice)
            ? $"{divider}({leagueRank - FirstNovice + 1})" : "";
        return $"{level}{divider}{Keys.League}{number}";
    }

    public static string LeagueToSpriteString(int leagueRank) => leagueRank switch
    {
        0 => "Unqualified",
        1 => "LegendaryLeague",
        2 => "MasterLeague",
        3 => "EliteLeague",
        4 => "ProfessionalLeague",
        5 => "AmateurLeague",
        _ => "NoviceLeague",
    };

    /// <summary>A to Z, then AA and on, as columns of a table are named.</summary>
    public static string GroupToString(int group)
    {
        var (first, last) = Math.DivRem(group - 1, Letters);
        return (first > 0 ? $"{(char)('A' + first - 1)}" : "") + (char)('A' + last);
    }

    /// <summary>Everybody has one of the portraits, and in his club nobody else has it.</summary>
    public static int GetFace(ClubDb? club, string userId)
    {
        var taken = new HashSet<int>();
        foreach (var member in (club?.clubMembers ?? []).OrderBy(static member => member.id))
        {
            var face = Faces.Of(member.user_id);
            while (!taken.Add(face) && taken.Count < Faces.Count) face = (face + 1) % Faces.Count;
            if (member.user_id == userId) return face;
        }
        return Faces.Of(userId);
    }
}
