using Microsoft.Data.Sqlite;

namespace Backend;

/// <summary>What happened to a saved game that could not be read.</summary>
/// <param name="keptAs">Where it was put. Null if there was none any more.</param>
/// <param name="copyTime">When the copy was made that took its place. Null if a new game began.</param>
sealed record Damage(DateTime time, string? keptAs, DateTime? copyTime)
{
    const int Unclear = 1, Corrupt = 11, UnknownFormat = 24, NotADatabase = 26;
    /// <summary>
    /// A page could not be read, the file ends too early, or the file system itself is damaged. Other troubles with the disk pass.
    /// </summary>
    const int Unreadable = 266, CutOff = 522, FileSystem = 8458;

    public static SqliteException Found(string what) => new(what, Corrupt);

    public static bool IsMeantBy(Exception error) => error is SqliteException
    {
        SqliteErrorCode: Corrupt or UnknownFormat or NotADatabase,
    } or SqliteException { SqliteExtendedErrorCode: Unclear or Unreadable or CutOff or FileSystem };

    public override string ToString() =>
        (keptAs == null ? "The saved game was missing" : $"The saved game could not be read. It was kept as {keptAs}")
        + (copyTime is { } copy ? $", and it goes on from the copy of {copy:u}." : ", and a new one begins.");
}
