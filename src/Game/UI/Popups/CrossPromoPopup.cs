namespace Game;

/// <summary>Will show our other games. There are none yet.</summary>
public static partial class CrossPromoPopup
{
    public static Task Show() => Task.CompletedTask;
}
