using System.Diagnostics;
using Engine;

// dotnet run --project tools/Pictures -- NAME [WIDTH] [FILE]
Dictionary<string, Action<CanvasSurface>> sheets = new() { ["text"] = TextSheet.Draw, ["canvas"] = CanvasSheet.Draw };

var name = args.Length > 0 ? args[0] : "text";
var width = args.Length > 1 ? int.Parse(args[1]) : 1080;
var file = args.Length > 2 ? args[2] : $"{name}-{width}.png";

if (WorldPictures.Draw(name, width, file, low: args.Contains("low"))) return;

var clock = Stopwatch.StartNew();
using var canvas = CanvasSurface.InMemory(width, width * 16 / 9);
canvas.Begin(width / 1080f);
sheets[name](canvas);
canvas.End();
Console.WriteLine($"{file}: {clock.ElapsedMilliseconds} ms");
canvas.SavePng(file);
