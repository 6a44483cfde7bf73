using System.Diagnostics;

/// <summary>Many screens and popups beside each other, to see whether they are of one kind. Each has a program of its own.</summary>
static class AllScreens
{
    const int AtOnce = 4, OnSheet = 8;

    public static int Take(string[] names, string[] options, string folder)
    {
        Directory.CreateDirectory(folder);
        Parallel.ForEach(names, new() { MaxDegreeOfParallelism = AtOnce }, name => Take(name, options, FileOf(name)));
        var taken = names.Where(name => File.Exists(FileOf(name))).ToArray();
        foreach (var (at, some) in taken.Chunk(OnSheet).Index())
        {
            var sheet = Path.Combine(folder, $"sheet-{at + 1}.png");
            Shot.SaveSheet([.. some.Select(name => (name, Shot.Load(FileOf(name))))], sheet, columns: 4);
            Console.WriteLine(sheet);
        }
        return names.Length - taken.Length;

        string FileOf(string name) => Path.Combine(folder, $"{name.Replace('/', '-')}.png");
    }

    static void Take(string name, string[] options, string file)
    {
        File.Delete(file);
        var shown = name.StartsWith("Screens/") ? name["Screens/".Length..^"Screen".Length] : name;
        using var picture = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, ["screen", shown, "--to", file, .. options])
        {
            RedirectStandardOutput = true, RedirectStandardError = true,
        })!;
        var errors = picture.StandardError.ReadToEndAsync();
        var told = picture.StandardOutput.ReadToEnd().Replace($"{file}\n", "");
        if (told.Length > 0) Console.Write($"{name}\n{told}");
        picture.WaitForExit();
        if (picture.ExitCode != 0) Console.Error.WriteLine($"{name}: {errors.Result}");
    }
}
