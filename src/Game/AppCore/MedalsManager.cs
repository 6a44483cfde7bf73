namespace Game;

/// <summary>Nothing to do yet: medals are still to be built.</summary>
public partial class MedalsManager : IDisposable
{
    /// <summary>The others are cups.</summary>
    public static bool IsSubTrophyJersey(TrackSubTrophyType type) => (int)type is >= 1 and <= 4 or >= 13 and <= 24;

    public void Dispose() => GC.SuppressFinalize(this);
}
