namespace Game;

/// <summary>Nothing to do yet: clubs are still to be built.</summary>
public partial class ClubsHandler;
