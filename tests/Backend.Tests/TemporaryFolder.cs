/*
 * Gives a test a new folder and deletes it with all its contents on dispose.
 */
namespace Backend.Tests;

sealed class TemporaryFolder : IDisposable
{
    readonly DirectoryInfo folder = new(Scratch.NewFolder());

    public string File(string name) => Path.Combine(folder.FullName, name);
    public IEnumerable<string> files => folder.EnumerateFiles().Select(file => file.Name);

    public void Dispose() => folder.Delete(recursive: true);
}
