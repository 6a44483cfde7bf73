namespace Backend;

/// <summary>
/// What the members of a club write: to each other, and about what happens. Who writes much and in which manner is his own; when he does
/// and what he says can be asked again at any time.
/// </summary>
partial class Others
{
    const string Lines = "talk_";
    const double NightTalk = 0.05, DayTalk = 0.45;
    /// <summary>How many lines of talk a day moves on, so that each begins with another one.</summary>
    const int LinesOfDay = 5;

    /// <summary>The small talk of the members between two moments, oldest first. The ids come from ClubData.MessageId.</summary>
    /// <param name="words">The lines of a key in the reader's language.</param>
    public IEnumerable<ClubChatMessageDb> Messages(ClubData data, DateTime from, DateTime to, Func<string, string> words)
    {
        var club = data.club;
        // Nobody says what was said before on that day, so it is gone through from its beginning.
        var said = new Dictionary<(string manner, string topic, DateTime day), int>();
        var told = new HashSet<(UserDb, int?)>();
        for (var hour = from.Date; hour < to; hour = hour.AddHours(1))
        {
            var number = (int)(Calendar.Day(hour) * 24 + 0.5);
            if (Dice.Roll(club.id, (int)About.Chat, number) > (hour.Hour is > 0 and < 6 ? NightTalk : DayTalk)) continue;
            var time = hour.AddSeconds(Dice.Next(3600, club.id, (int)About.Second, number));
            var writers = Writers(data, time);
            if (time > to || writers.Count == 0) continue;
            var author = Author(writers, number);
            var other = writers.Count > 1 ? Author([.. writers.Where(writer => writer != author)], number) : author;
            var won = TrackOf(author, time);
            var isNews = won != TrackOf(author, time.AddHours(-6)) && told.Add((author, won));
            var about = (Who(author).manner, topic: isNews ? "track" : Topic(hour.Hour), hour.Date);
            var line = said[about] = said.GetValueOrDefault(about) + 1;
            if (time >= from)
                yield return Say(club, author, time, about.topic, line + LinesOfDay * (int)Calendar.Day(hour), words, other.name);
        }
    }

    static string Topic(int hour) => hour switch { >= 5 and < 9 => "morning", >= 20 => "evening", _ => "any" };

    /// <summary>The last one that he had won then.</summary>
    int? TrackOf(UserDb player, DateTime time) => Who(player).Make(content, ladder, time).lastFinishedTrackId;

    /// <summary>Somebody answers what a member wrote, and says hello or goodbye to who comes and goes.</summary>
    public IEnumerable<ClubChatMessageDb> Answers(ClubData data, ClubChatMessageDb to, DateTime now, Func<string, string> words)
    {
        var topic = to.messageType switch
        {
            ClubChatMessageType.SystemPlayerJoined => "welcome",
            ClubChatMessageType.SystemPlayerLeft => "gone",
            _ => TopicOf(to.message),
        };
        var (chance, most) =
            topic switch { "hello" or "welcome" => (1, 2), "question" => (0.9, 1), "thanks" or "bye" => (0.7, 1), _ => (0.6, 1) };
        // Among themselves they don't comment on everything.
        if (to.messageType == ClubChatMessageType.PlayersMessage && Person.Find(to.userId) != null) (chance, most) = (0.35, 1);
        return React(data, topic, to.createdAt, to.id, chance, most, now, words, to.name, to.userId);
    }

    /// <summary>What the members say to something that all have reached together, or not.</summary>
    public IEnumerable<ClubChatMessageDb> Answers(ClubData data, ClubMoment moment, DateTime now, Func<string, string> words) =>
        React(data, moment.what, moment.at, ClubData.MessageId(moment.at), 1, 3, now, words, "", "", moment.number);

    IEnumerable<ClubChatMessageDb> React(ClubData data, string topic, DateTime at, int seed, double chance, int most, DateTime now,
        Func<string, string> words, string name, string about, int number = 0)
    {
        // Nobody greets himself.
        var writers = Writers(data, at).FindAll(writer => writer.id != about);
        if (writers.Count == 0 || Dice.Roll(seed, (int)About.Reply) > chance) yield break;
        var (time, said) = (at, new HashSet<string>());
        for (var i = 0; i <= Dice.Next(most, seed, (int)About.Reply, 1) && writers.Count > 0; i++)
        {
            time = time.AddSeconds(12 + Dice.Next(50 * (i + 1), seed, (int)About.Second, i));
            if (time > now) yield break;
            var author = Author(writers, seed);
            writers.Remove(author);
            var answer = Say(data.club, author, time, topic, Dice.Next(1000, seed, (int)About.Chat, i), words, name, number);
            if (said.Add(answer.message)) yield return answer;
        }
    }

    /// <summary>Greetings and the like are known by their words, in all languages.</summary>
    string TopicOf(string message)
    {
        char[] gaps = [.. message.Where(static letter => !char.IsLetter(letter))];
        var plain = $" {string.Join(' ', message.ToLowerInvariant().Split(gaps, StringSplitOptions.RemoveEmptyEntries))} ";
        foreach (var (topic, words) in def.words)
            if (words.Exists(word => plain.Contains($" {word} ", StringComparison.Ordinal))) return topic;
        return message.Contains('?', StringComparison.Ordinal) ? "question" : "answer";
    }

    /// <summary>The members who can have written at that time: nobody who came later.</summary>
    static List<UserDb> Writers(ClubData data, DateTime at)
    {
        var simulated = data.club.clubMembers!.Where(
            member => Person.Find(member.user_id) != null && data.joined.GetValueOrDefault(member.user_id) <= at)
            .Select(static member => member.user).ToList();
        var writers = simulated.FindAll(writer => Who(writer).talkative > 0);
        return writers.Count > 0 ? writers : simulated;
    }

    /// <summary>Stays the same when others come and go.</summary>
    static UserDb Author(List<UserDb> writers, int message) =>
        writers.MaxBy(writer => Math.Pow(Dice.Roll(Who(writer).GetHashCode(), (int)About.Author, message),
            1 / Math.Max(0.1, Who(writer).talkative)))!;

    ClubChatMessageDb Say(ClubDb club, UserDb author, DateTime time, string topic, int line, Func<string, string> words,
        string name, int number = 0)
    {
        var lines = words($"{Lines}{topic}_{Who(author).manner}").Split('|', StringSplitOptions.TrimEntries);
        var text = lines[line % lines.Length].Replace("{number}", $"{number}", StringComparison.Ordinal)
            .Replace("{track}", ladder.Label(TrackOf(author, time), words), StringComparison.Ordinal)
            .Replace("{name}", name, StringComparison.Ordinal);
        return new() { id = ClubData.MessageId(time), clubId = club.id, userId = author.id, name = author.name, createdAt = time,
            message = text, messageType = ClubChatMessageType.PlayersMessage };
    }
}
