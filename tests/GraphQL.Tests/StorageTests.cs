/*
 * Saves objects through PersistentStorage into a scratch folder, often damages or edits the file,
 * and loads it again. Folder and error log are static, so the constructor sets them for each test
 * and Dispose takes the log listener off. The rule behind most tests is that loading answers an
 * unusable file with null and a logged error, whereas a save that cannot be done throws and leaves
 * the earlier file as it was. The nested classes supply the kinds of content to store.
 */
using Modules;
using Modules.GraphQL;

namespace GraphQL.Tests;

public sealed class StorageTests : IDisposable
{
    readonly string folder = Scratch.NewFolder();
    readonly List<string> errors = [];

    public StorageTests()
    {
        PersistentStorageSettings.appFolder = () => folder;
        ServiceLog.loggedError += errors.Add;
    }

    /// <summary>
    /// This removes the listener added above, because delegates of the same method on the same
    /// object are equal.
    /// </summary>
    public void Dispose() => ServiceLog.loggedError -= errors.Add;

    string FileOf(string name) => Path.Combine(folder, "StoredData", name + ".dat");

    [Fact]
    public void WhatWasSavedLoads()
    {
        PersistentStorage.Save(Save.Full(), "save", "Deep");
        var loaded = PersistentStorage.Load<Save>("save", "Deep")!;
        // Equivalent compares public members by value. The kind of a date, the private field and
        // the shared medal therefore need their own checks below.
        Assert.Equivalent(Save.Full(), loaded, strict: true);
        Assert.Equal(DateTimeKind.Utc, loaded.times["review"].Kind);
        Assert.Equal("hush", loaded.Secret());
        // One medal is referred to from several places, and after loading it must still be one
        // object and not equal copies.
        Assert.Same(loaded.first, loaded.medals![1]);
        Assert.Equal(0, loaded.working);
        Assert.Empty(errors);
    }

    [Fact]
    public void MissingEmptyAndDeletedFilesAreNothing()
    {
        Assert.Null(PersistentStorage.Load<Save>("save"));
        // Loading alone must not create the folder.
        Assert.False(Directory.Exists(Path.Combine(folder, "StoredData")));
        PersistentStorage.Save(new Save(), "save");
        // Saving null is refused with an error, and the file from the line before stays.
        PersistentStorage.Save<Save>(null, "save");
        Assert.Equal(["Trying to save null object to persistent storage file save"], errors);
        Assert.NotNull(PersistentStorage.Load<Save>("save"));
        PersistentStorage.DeleteFile("save");
        // Deleting a file that is gone already is no error.
        PersistentStorage.DeleteFile("save");
        Assert.Null(PersistentStorage.Load<Save>("save"));
        File.WriteAllBytes(FileOf("save"), []);
        // An empty file counts as missing: it gives null, and the single error is still the one
        // from saving null.
        Assert.Null(PersistentStorage.Load<Save>("save"));
        Assert.Single(errors);
    }

    [Fact]
    public void ADamagedFileIsNothingWhereverItIsDamaged()
    {
        PersistentStorage.Save(Save.Full(), "save");
        var whole = File.ReadAllBytes(FileOf("save"));
        // Cuts the file at each length from 1 to one byte short of whole. Length 0 is left out
        // because an empty file logs no error, so the count must be whole.Length - 1.
        for (var length = 1; length < whole.Length; length++)
        {
            File.WriteAllBytes(FileOf("save"), whole[..length]);
            Assert.Null(PersistentStorage.Load<Save>("save"));
        }
        Assert.Equal(whole.Length - 1, errors.Count);
        Assert.StartsWith("A ", errors[^1]);
        Assert.Contains($"occurred while loading data from {FileOf("save")}: ", errors[^1]);

        // A wrong byte may still make a readable file, but never a crash.
        for (var at = 0; at < whole.Length; at += 3)
        {
            byte[] changed = [.. whole];
            // Flips all eight bits, so the byte is certain to differ. The result of the load is
            // not checked, only that no exception escapes.
            changed[at] ^= 0xff;
            File.WriteAllBytes(FileOf("save"), changed);
            PersistentStorage.Load<Save>("save");
        }
    }

    [Fact]
    public void AFileDoesNotChooseItsClass()
    {
        PersistentStorage.Save(new List<Medal> { new() }, "medals");
        Assert.Null(PersistentStorage.Load<Save>("medals"));
        // The file itself is intact, but its content is a list and not a Save.
        Assert.Contains(nameof(InvalidCastException), Assert.Single(errors));
        errors.Clear();

        PersistentStorage.Save(new Save(), "save");
        var content = File.ReadAllBytes(FileOf("save"));
        // Evil has as many letters as Save, so the class name can be overwritten without moving
        // any other byte. If the name were not found, the index of -1 would make the next step
        // throw.
        var name = content.AsSpan().IndexOf("StorageTests+Save"u8);
        "StorageTests+Evil"u8.CopyTo(content.AsSpan(name));
        File.WriteAllBytes(FileOf("save"), content);
        Assert.Null(PersistentStorage.Load<Save>("save"));
        Assert.Contains("Evil", Assert.Single(errors));
        // Checking for null would not be enough: the foreign class must not even have been
        // constructed.
        Assert.False(Evil.made);
    }

    [Fact]
    public void AFailedSaveLeavesTheOldFile()
    {
        PersistentStorage.Save(new Save { count = 5 }, "save");
        // A delegate cannot be stored, so this save fails because of its content.
        Assert.ThrowsAny<Exception>(() => PersistentStorage.Save(new Save { count = 6, unfit = () => { } }, "save"));
        // A directory under this name gets in the way of the new file, so the next save fails on
        // the disk instead. After both failures the count is still 5.
        Directory.CreateDirectory(FileOf("save") + ".new");
        Assert.ThrowsAny<Exception>(() => PersistentStorage.Save(new Save { count = 7 }, "save"));
        Assert.Equal(5, PersistentStorage.Load<Save>("save")!.count);
    }

    [Fact]
    public void AnOlderFileKeepsTheDefaultsOfWhatItLacks()
    {
        // The saved false matters: once the field is renamed in the file, true can only come from
        // the defaults.
        PersistentStorage.Save(new Save { camera = false }, "save");
        var content = File.ReadAllBytes(FileOf("save"));
        "cameru"u8.CopyTo(content.AsSpan(content.AsSpan().IndexOf("camera"u8)));
        File.WriteAllBytes(FileOf("save"), content);
        Assert.True(PersistentStorage.Load<Save>("save")!.camera);
    }

    [Fact]
    public void AClassMayChooseItsEntries()
    {
        PersistentStorage.Save(new List<Named> { new() { id = "a" }, new() { id = "b", other = "c" } }, "named");
        var loaded = PersistentStorage.Load<List<Named>>("named")!;
        // The first item had no "other" entry and gets null back.
        Assert.Equal([("a", null), ("b", "c")], loaded.Select(it => (it.id, it.other)));
    }

    /// <summary>
    /// A short with the value 300 would be damaged if an enum were stored in a single byte.
    /// </summary>
    public enum Kind : short { None, Gold = 300 }

    public class Medal : MedalBase
    {
        public Kind? kind;
        public float? share;
        /// <summary>
        /// The base class has a private field of the same name, so a medal carries two different
        /// fields called own.
        /// </summary>
        int own = 3;
        public int Own() => own;
    }

    public class MedalBase
    {
        int own = 2;
        public int id;
        public int BaseOwn() => own;
    }

    public class Save : IStoredDefaults
    {
        string secret = "";
        public int count;
        public long big;
        public float volume = 1;
        public bool camera = true;
        public string? nothing, text;
        public Kind kind;
        public Dictionary<int, int> tracks = [];
        public Dictionary<Kind, bool> steps = [];
        public Dictionary<string, DateTime> times = [];
        public HashSet<int> seen = [];
        public List<DateTime> days = [];
        public List<Medal>? medals;
        public Medal? first;
        public string[] words = [];
        [NonSerialized] public int working;
        /// <summary>
        /// Null in ordinary saves; a test fills it to make a save fail.
        /// </summary>
        public Action? unfit;

        public string Secret() => secret;
        /// <summary>
        /// Supplies the value for a file that has no camera entry; a stored false must still win
        /// over it.
        /// </summary>
        public void SetStoredDefaults() => camera = true;

        public static Save Full()
        {
            // Used twice in the list and once as first, which gives the identity check its
            // subject.
            var shared = new Medal { id = 1, kind = Kind.Gold, share = 0.25f };
            var day = new DateTime(2026, 2, 3, 4, 5, 6, DateTimeKind.Utc);
            return new Save
            {
                secret = "hush", count = -7, big = long.MaxValue, volume = 0.7f, text = "é ☃ \0", kind = Kind.Gold,
                tracks = { [1] = 2, [3] = 4 }, steps = { [Kind.Gold] = true }, times = { ["review"] = day }, seen = [5, 6],
                days = [day, DateTime.MinValue], medals = [new() { id = 2 }, shared, shared],
                first = shared, words = ["a", "b"],
            };
        }
    }

    public class Evil
    {
        /// <summary>
        /// Set by the constructor and never reset, so a single construction anywhere in the process
        /// shows.
        /// </summary>
        public static bool made;
        public Evil() => made = true;
    }

    public class Named : IStoredEntries
    {
        public string? id, other;

        public IEnumerable<(string, string?)> ToEntries()
        {
            yield return ("id", id);
            // An absent value is left out and not written as null.
            if (other != null) yield return ("other", other);
        }

        public void FromEntries(IReadOnlyDictionary<string, string?> entries)
        {
            // The id is required, and a missing entry throws here. ToEntries writes it without
            // condition, even when it is null.
            id = entries["id"];
            other = entries.GetValueOrDefault("other");
        }
    }
}
