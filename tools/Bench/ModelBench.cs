/*
 * Measures the work on the start's answers in a fresh process. Run first writes the content of
 * ModelContent to a file as JSON, then starts this same program again with the file's path in an
 * environment variable. The second process finds the variable and goes to Read, which binds the
 * text, builds the model and asks the conditions, six times over. The three steps depend on this
 * order: Build needs what Bind returns, and AskConditions asks the trades of GameCore.instance.
 */
using System.Diagnostics;
using GameCoreEngine;
using Modules.GraphQL;

/// <summary>
/// What lies between the downloads of the start and the first screen: binding them, building the model, asking the show conditions.
/// The answers are made up and as big as those of a full game. A second process reads them, or its first use would be none.
/// </summary>
static class ModelBench
{
    const string Answers = "TARNWHEEL_BENCH_ANSWERS";

    public static void Run()
    {
        // Set in the second process alone. Without this way out, that one would start a third.
        if (Environment.GetEnvironmentVariable(Answers) is { } made)
        {
            Read(made);
            return;
        }
        var file = Path.Combine(Scratch.NewFolder(), "start.json");
        // The content goes under "data", and below it under the field names of StartAnswers, by
        // which Bind looks it up.
        File.WriteAllText(file, $"{{\"data\":{RecordJson.Write(ModelContent.Make())}}}");
        Console.WriteLine($"  {new FileInfo(file).Length / 1024} KB of answers");
        // The argument "model" keeps the second process to this part of the bench. It writes to
        // the same console, and Run waits for it so that the parts' figures do not mix.
        using var reader = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, "model") { Environment = { [Answers] = file } })!;
        reader.WaitForExit();
    }

    static void Read(string file)
    {
        // Read once and outside the clock: the figures hold parsing, not the disk.
        var text = File.ReadAllText(file);
        // Start 1 includes compiling the code at its first use. The later ones show what is left
        // once it is warm.
        for (var start = 1; start <= 6; start++)
        {
            StartAnswers answers = null!;
            Measure.Once($"start {start}: binding", () => answers = Bind(new Response(text).Process()));
            Measure.Once($"start {start}: building the model", () => Build(answers));
            Measure.Once($"start {start}: show conditions of {answers.trades.Count} trades", AskConditions);
        }
    }

    /// <summary>
    /// The keys must match the fields of StartAnswers, as the file was written from that class.
    /// </summary>
    static StartAnswers Bind(RawDataResponse data) => new()
    {
        session = data.GetParsed<SessionStartResponse>("session")!,
        definitions = data.GetParsed<DefinitionsMultiResponse>("definitions")!,
        upgrades = data.GetParsed<List<UpgradeTypedDef>>("upgrades")!,
        trades = data.GetParsed<List<TradeDef>>("trades")!,
        records = data.GetParsed<RecordDbsMultiResponse>("records")!,
        seasonPass = data.GetParsed<SeasonPassDb>("seasonPass")!,
    };

    static void Build(StartAnswers answers)
    {
        // The player is made before the core, and both are new at each start. Init is waited for,
        // so its whole work falls into the figure.
        _ = new Player(answers.session.user!, "me");
        var core = new GameCore(new(1, 0), new(1, 0));
        core.Init(answers.definitions, Split(answers.upgrades), [], [], answers.trades, _ => null, answers.records, answers.seasonPass, [])
            .Wait();
    }

    /// <summary>
    /// The upgrades come as one list of all types. Each part takes the rows of its type in their
    /// order, and a type without rows gives an empty list.
    /// </summary>
    static UpgradeDefsMultiResponse Split(List<UpgradeTypedDef> rows)
    {
        List<T> Of<T>(UpgradeTypedDef.UpgradeType type, Func<UpgradeTypedDef, T> make) =>
            [.. rows.Where(row => row.type == type).Select(make)];
        return new()
        {
            camp = Of(UpgradeTypedDef.UpgradeType.camp, row => new UpgradeCampDef(row)),
            gym = Of(UpgradeTypedDef.UpgradeType.gym, UpgradeDef.CreateFromUpgradeTypedDef),
            merge = Of(UpgradeTypedDef.UpgradeType.merge, row => new UpgradeMergeDef(row)),
            recruitment = Of(UpgradeTypedDef.UpgradeType.recruitment, row => new UpgradeRecruitmentDef(row)),
            roadmap = Of(UpgradeTypedDef.UpgradeType.roadmap, UpgradeDef.CreateFromUpgradeTypedDef),
            techtree = Of(UpgradeTypedDef.UpgradeType.tech_tree, row => new UpgradeTechtreeDef(row)),
        };
    }

    static void AskConditions()
    {
        // One player object serves all trades, and fetching it is part of the time.
        var player = Trade.GetPlayerObject();
        var shown = GameCore.instance.trades.Count(trade => trade.EvaluateShowCondition(player));
        // Guards the figure: if every condition failed, the made-up content would no longer fit
        // them, and the time would say little.
        if (shown == 0) throw new InvalidOperationException("No trade is shown");
    }
}
