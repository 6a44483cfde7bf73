/*
 * Turns a name and some named values into an open screen or popup. Open tries four ways in a fixed
 * order: an entry of looks, a static Open, Show or ShowAndGetPopup method found by reflection, a
 * ScreenType, and a template key; it throws if none fits. For the methods, HasExample decides
 * which can be called and Example then makes their arguments, from the things table or by simple
 * rules, so the two must be changed together. The examples come from the live game, such as its
 * riders, map and player, so that has to be running first.
 */
using System.Globalization;
using System.Reflection;
using Engine;
using Game;
using GameCoreEngine;
using Localization;

/// <summary>
/// Opens a screen or a popup as the game does: through its own Open or Show, with what the player has. "--with rider=2" chooses by the
/// names of the parameters; what isn't named is an example.
/// </summary>
static class Door
{
    /// <summary>An example for each kind of thing that is handed over, or the one that was named.</summary>
    static readonly Dictionary<Type, Func<string?, object?>> things = new()
    {
        [typeof(Cyclist)] = static which => Pick(Cyclists.instance.GetCurrentTeam().OrderByDescending(static rider => rider.power), which,
            static rider => rider.name),
        [typeof(Track)] = Track,
        [typeof(SprintTrack)] = Track,
        [typeof(SuperTrack)] = static which => Pick(
            Worldmap.instance.roadmaps.SelectMany(static road => road.allTracks).OfType<SuperTrack>(), which, static track => track.label),
        [typeof(Roadmap)] = static which => which == "event"
            ? Worldmap.instance.roadmaps.Find(static road => road.isEvent && road.IsAvailable())
            : Pick(Worldmap.instance.roadmaps, which, static road => road.roadmapDef.label),
        [typeof(Trade)] = static which =>
            Pick(GameCoreEngine.GameCore.instance.trades.OrderByDescending(static trade => CampOfferPopup.CanShow(trade.type)), which,
                static trade => $"{trade.id_trade}"),
        // With so many merge items, or below zero with as many for which the board has no room.
        [typeof(Transaction)] = static which => new Transaction(gold: 250, gems: 12, energy: 3,
            mergeItems: [.. Enumerable.Range(0, Math.Abs(int.Parse(which ?? "0"))).Select(_ => which!.StartsWith('-') ? null
                : new MergeItemResource(GameCoreEngine.MergeItems.RandomMergeItem()!.type, 0))]),
        [typeof(MergeItemResource)] = static which => new MergeItemResource(Enum.Parse<ResourceType>(which ?? "gold"), 3),
        [typeof(List<Resource>)] = static _ =>
            new List<Resource> { new SimpleResource(ResourceType.gold, 250), new SimpleResource(ResourceType.gems, 12) },
        [typeof(QuickMenu)] = static _ => ScreenManager.instance!.bottomPanel.quickMenu,
        [typeof(ActiveFlashNewsDef)] = static _ => new ActiveFlashNewsDef
        {
            text = string.Join("\n\n", Keys.happened_duels.Translate(("{number}", "7")), Keys.happened_season_pass.Translate(),
                Keys.happened_chain.Translate()),
        },
        [typeof(CvcFightResultInfoDb)] = static which => new CvcFightResultInfoDb { result = LeagueRace(which != "lost") },
        [typeof(CvcFightResultsInfoDb)] = static which =>
            new CvcFightResultsInfoDb { results = [LeagueRace(true), LeagueRace(which != "lost"), LeagueRace(false)] },
        [typeof(QuestForPlayerLevelDef)] = static _ => new QuestForPlayerLevelDef
        {
            id = 1, hoursToComplete = 24, requiredProgress = 5, objectiveType = QuestObjectiveType.PLAY_RACE,
            text = "achievement_races_play",
            rewards = [new SimpleResource(ResourceType.gems, 5)], consolationPrize = [new SimpleResource(ResourceType.gold, 50)],
        },
        [typeof(List<Cyclist>)] = static _ => Cyclists.instance.GetCurrentTeam().Take(3).ToList(),
        [typeof(TrackLayout)] = static _ => new TrackLayout { description = "slot_unlocked" },
        [typeof(Skill)] = static _ => Cyclists.instance.GetCurrentTeam().SelectMany(static rider => rider.skills).First(),
        [typeof(List<(SkillType, int)>)] = static _ => new List<(SkillType, int)> { (SkillType.EXPERT, 2), (SkillType.DOMESTIQUE, 1) },
        [typeof(BonusMinigameRewardDb)] = static _ => new BonusMinigameRewardDb
        {
            freeRewards = [new SimpleResource(ResourceType.gold, 250)], premiumRewards = [new SimpleResource(ResourceType.gems, 12)],
            premiumTradeId = GameCoreEngine.GameCore.instance.trades.First(static trade => Store.PriceOf(trade) != "").id_trade,
        },
        [typeof(PvpContestResult)] = static which =>
        {
            // Fills in the first three riders only where no team is chosen yet, and does nothing
            // without a storage. Unlike the entries that merely read, this one changes the game's
            // state.
            PvpLocalStorage.instance?.pvpTeamIds ??= [.. Cyclists.instance.GetCurrentTeam().Take(3).Select(static rider => rider.id)];
            return new PvpContestResult([Contestant("a", 1), Contestant("b", 2),
                Contestant(Player.instance.id_user, int.Parse(which ?? "3")), Contestant("c", 4)]);
        },
        [typeof(PvpMultiFightResponse)] = static _ => new PvpMultiFightResponse
        {
            pointsScored = 34, placementResults = [.. Enumerable.Range(1, 4).Select(
                static place => new PvpMultiFightPlacementResult { placement = place, numberOfWins = 5 - place, points = 12 - 2 * place })],
        },
        [typeof(ClubDb)] = static _ => Player.instance.club,
        [typeof(PreplayTeam)] = static _ => ScreenManager.instance!.currentScreen is PreplayScreen { team: var team } ? team
            : Template.Make<PreplayTeam>(),
        [typeof(Building)] = static which =>
            Building.Of(which == null ? ScreenType.Merge : Enum.Parse<ScreenType>(which, ignoreCase: true)),
    };

    /// <summary>Templates of a popup that has several.</summary>
    static readonly Dictionary<string, Action> looks = new()
    {
        ["AlertDialog"] = static () => Dialog.ShowAlert(Keys.Leave_club,
            $"{Keys.You_can_not_leave_your_club} {Keys.Consider_promoting_someone_to_leader}", Keys.Ok, Keys.Cancel).Forget(),
        ["LevelUpPopup"] = static () => AchievementPopup.ShowLevelUp(28, new(gold: 250, gems: 12, energy: 3)).Forget(),
    };

    /// <param name="name">Gym, GymScreen, Popups/Clubs/JoinClubPopup or JoinClubPopup.</param>
    public static void Open(string name, IReadOnlyDictionary<string, string> with)
    {
        // "Popups/Clubs/JoinClubPopup" gives "JoinClubPopup". Without a slash the index is -1, so
        // the cut starts at 0 and the name stays whole.
        var last = name[(name.LastIndexOf('/') + 1)..];
        // Comes before the search for a method, so an entry here wins over a class of the same
        // name; the named values aren't used.
        if (looks.TryGetValue(last, out var show))
        {
            show();
            return;
        }
        // Compares the plain class name, with upper and lower case: "Gym" finds a class GymScreen
        // or Gym, whichever comes first among the types. None leads to an empty list of doors.
        var type = typeof(UIScreen).Assembly.GetTypes().FirstOrDefault(type => type.Name == $"{last}Screen" || type.Name == last);
        // A method fits if it has a parameter for each named value and an example for each of its
        // parameters. So "rider=2" rules out methods without a parameter called rider. The one
        // with the fewest parameters comes first, which leaves the least to be made up.
        var doors = type?.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.DeclaredOnly)
            .Where(method => method.Name is "Open" or "Show" or "ShowAndGetPopup"
                && with.Keys.All(key => method.GetParameters().Any(parameter => parameter.Name == key))
                && method.GetParameters().All(HasExample))
            .OrderBy(static method => method.GetParameters().Length).ToList() ?? [];
        // If no method fits, the name is tried as a ScreenType, which gets the named values as
        // plain text. After that it is tried as a template key, either whole or by its last part
        // after a slash.
        if (doors.Count > 0)
        {
            // Each parameter gets its named value, or null if it wasn't named, and Example makes
            // the argument from that. An exception in the called method arrives wrapped in a
            // TargetInvocationException. A returned task isn't awaited, so Open comes back while
            // it may still be running.
            var result = doors[0].Invoke(null,
                [.. doors[0].GetParameters().Select(parameter => Example(parameter, with.GetValueOrDefault(parameter.Name!)))]);
            (result as Task)?.Forget();
        }
        else if (Enum.TryParse(last, out ScreenType screen)) ScreenManager.instance!.ActivateScreen(screen,
            [.. with.Select(static pair => (pair.Key, (object?)pair.Value))]);
        else if (Registry.templateKeys.FirstOrDefault(key => key == name || key.EndsWith($"/{last}", StringComparison.Ordinal)) is { } key)
            Address.Instantiate(key);
        else throw new ArgumentException(
            $"There is no screen and no popup {name} that takes {string.Join(", ", with.Keys.DefaultIfEmpty("nothing"))}.");
    }

    /// <summary>
    /// Must accept just what Example can make. A parameter with a default value passes whatever its
    /// type, since the default serves when nothing is named. The "is var type" always matches and
    /// only gives the type a name.
    /// </summary>
    static bool HasExample(ParameterInfo parameter) => parameter.HasDefaultValue || KindOf(parameter) is var type
        && (things.ContainsKey(type) || type.IsEnum || type.IsPrimitive || type == typeof(string) || type == typeof(Action)
            || type == typeof(string[]));

    /// <summary>
    /// An int? counts as int, so that the table and the checks for enums and primitives need no
    /// entries of their own for nullable values.
    /// </summary>
    static Type KindOf(ParameterInfo parameter) => Nullable.GetUnderlyingType(parameter.ParameterType) ?? parameter.ParameterType;

    static object? Example(ParameterInfo parameter, string? which)
    {
        var type = KindOf(parameter);
        // The default wins over the table as long as nothing is named, so a call looks as it does
        // when the game leaves the parameter out.
        if (which == null && parameter.HasDefaultValue) return parameter.DefaultValue;
        // Entries that use Pick look for the name first and then for the place, from 0. With
        // "rider=2" and no rider called 2, that is the third strongest of the team. Where neither
        // fits, Pick gives null, and null is handed over.
        if (things.TryGetValue(type, out var find)) return find(which);
        // Without a name it takes the second value in numeric order, or the only one: with five
        // values the index is min(1, 4) = 1, with one it is min(1, 0) = 0. Named values may be in
        // any case.
        if (type.IsEnum) return which == null ? Enum.GetValues(type).GetValue(Math.Min(1, Enum.GetValues(type).Length - 1))
            : Enum.Parse(type, which, ignoreCase: true);
        if (type == typeof(Action)) return static () => { };
        if (type == typeof(string[])) return Array.Empty<string>();
        // Goes by the parameter's name, as the type says nothing about the meaning. Header, body
        // and message are fixed game texts even if a value is named. An unknown parameter shows
        // its own name, which makes it easy to spot in the picture.
        if (type == typeof(string)) return parameter.Name switch
        {
            "userId" => Somebody(which),
            "link" => which ?? "tos",
            "headerText" => $"{Keys.Leave_club}",
            "bodyText" => $"{Keys.Leave_your_current_club}",
            "message" => $"{Keys.Slot_unlocked}",
            _ => which ?? parameter.Name
        };
        // Has to come before the next line: bool is primitive too, and Convert.ChangeType throws
        // for the text "1". Anything but "1" or "true", null included, is false.
        if (type == typeof(bool)) return which is "1" or "true";
        // The invariant culture reads "1.5" alike on each machine. Without a value the number is
        // 1.
        if (type.IsPrimitive) return Convert.ChangeType(which ?? "1", type, CultureInfo.InvariantCulture);
        // Reached when a value is named for a parameter that passed HasExample only through its
        // default value, while its type has no example.
        throw new ArgumentException($"{parameter.Member.DeclaringType!.Name} wants a {type.Name}: add an example to Door.things.");
    }

    /// <summary>By his id, "self", or somebody of the player's club.</summary>
    static string Somebody(string? which) => which is { } id and not "self"
        ? id
        : which == null && Player.instance.club?.clubMembers?.Find(static member => !Clubs.IsPlayer(member)) is { } mate ? mate.user_id
        : Player.instance.id_user;

    /// <summary>
    /// Score falls and power rises with the place: place 1 has 10 points and a power of 940, place
    /// 4 has 4 and 1060. The player keeps the real name, others become "Rider 2" and the like.
    /// </summary>
    static PvpTeamDb Contestant(string id, int place) => new()
    {
        userId = id, position = place, score = 12 - 2 * place, power = 900 + 40 * place,
        user = new() { name = id == Player.instance.id_user ? Player.instance.name : $"Rider {place}", country = "nl" },
    };

    /// <summary>
    /// A won race gives 3 league points and 5 coins, a lost one still 1 of each, so both kinds have
    /// a reward to show.
    /// </summary>
    static CvcFightResultDb LeagueRace(bool isWon) =>
        new() { hasWon = isWon, leaguePointsGain = isWon ? 3 : 1, rewards = [new SimpleResource(ResourceType.club_coins, isWon ? 5 : 1)] };

    /// <summary>
    /// Serves the table for both Track and SprintTrack. Without a number it takes the last track of
    /// the first map that isn't locked, or null if all are. With one it compares the track's own
    /// number and not its place in the list, and First throws if there is no such track.
    /// </summary>
    public static SprintTrack? Track(string? which) => which == null
        ? Worldmap.instance.initialRoadmap!.sprintTracks.LastOrDefault(static track => track.state != TrackState.Locked)
        : Worldmap.instance.initialRoadmap!.sprintTracks.First(track => $"{track.trackNumber}" == which);

    /// <summary>By its name, or by its place in the list, from 0.</summary>
    static T? Pick<T>(IEnumerable<T> all, string? which, Func<T, string?> name) where T : class =>
        all.FirstOrDefault(one => name(one) == which) ?? all.ElementAtOrDefault(int.TryParse(which ?? "0", out var at) ? at : -1);
}
