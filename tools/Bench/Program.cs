// dotnet run --project tools/Bench -c Release [-- NAME]: every figure, or those of one part
Environment.SetEnvironmentVariable("TARNWHEEL_DATA", Scratch.NewFolder());
Dictionary<string, Action> parts = new()
{
    ["text"] = TextBench.Run,
    ["world"] = WorldBench.Run,
    ["interface"] = InterfaceBench.Run,
    ["model"] = ModelBench.Run,
    ["backend"] = BackendBench.Run,
    ["visits"] = VisitBench.Run,
    ["start"] = StartBench.Run,
    ["open"] = PlayBench.Open,
    ["play"] = PlayBench.Run,
};

foreach (var (name, run) in parts)
{
    if (args.Length > 0 && !args.Contains(name)) continue;
    Console.WriteLine(name);
    run();
}
