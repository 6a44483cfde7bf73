namespace Game;

/// <summary>Nothing to do yet: medals are still to be built.</summary>
public partial class MedalsManager : IDisposable
{
    public void Dispose() => GC.SuppressFinalize(this);
}
