/*
 * Runs this same program once for each name, at most four at a time, and lays the resulting PNG
 * files on numbered sheets of eight. Take gets its pictures from child processes and Save gets
 * them from a callback in this process. Both end in SaveSheets, which loads the pictures again
 * from the folder. FileOf alone ties a name to its file, so writing, checking and loading agree.
 */
using System.Diagnostics;

/// <summary>Many screens and popups beside each other, to see whether they are of one kind. Each has a program of its own.</summary>
static class AllScreens
{
    const int AtOnce = 4, OnSheet = 8;

    public static int Take(string[] names, string[] options, string folder)
    {
        Directory.CreateDirectory(folder);
        Parallel.ForEach(names, new() { MaxDegreeOfParallelism = AtOnce }, name => Take(name, options, FileOf(folder, name)));
        // A file that exists is the measure of success, so the result is the number of names
        // without a picture, and 0 if all were taken.
        var taken = names.Where(name => File.Exists(FileOf(folder, name))).ToArray();
        SaveSheets(folder, taken);
        return names.Length - taken.Length;
    }

    /// <summary>Lays pictures that all come from one program beside each other.</summary>
    public static void Save(string folder, Action<Action<string, SkiaSharp.SKImage>> takeAll)
    {
        Directory.CreateDirectory(folder);
        List<string> taken = [];
        takeAll((name, picture) =>
        {
            Shot.Save(picture, FileOf(folder, name));
            taken.Add(name);
        });
        SaveSheets(folder, taken);
    }

    static string FileOf(string folder, string name) => Path.Combine(folder, $"{name.Replace('/', '-')}.png");

    static void SaveSheets(string folder, IEnumerable<string> names)
    {
        foreach (var (at, some) in names.Chunk(OnSheet).Index())
        {
            var sheet = Path.Combine(folder, $"sheet-{at + 1}.png");
            Shot.SaveSheet([.. some.Select(name => (name, Shot.Load(FileOf(folder, name))))], sheet, columns: 4);
            Console.WriteLine(sheet);
        }
    }

    static void Take(string name, string[] options, string file)
    {
        // A picture left from an earlier run would otherwise count as taken.
        File.Delete(file);
        // "Screens/GymScreen" becomes "Gym"; other names stay whole.
        var shown = name.StartsWith("Screens/") ? name["Screens/".Length..^"Screen".Length] : name;
        using var picture = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, ["screen", shown, "--to", file, .. options])
        {
            RedirectStandardOutput = true, RedirectStandardError = true,
        })!;
        // Read alongside the output: a child that fills one pipe while only the other is read
        // would block for good.
        var errors = picture.StandardError.ReadToEndAsync();
        var told = picture.StandardOutput.ReadToEnd().Replace($"{file}\n", "");
        if (told.Length > 0) Console.Write($"{name}\n{told}");
        picture.WaitForExit();
        if (picture.ExitCode != 0) Console.Error.WriteLine($"{name}: {errors.Result}");
    }
}
