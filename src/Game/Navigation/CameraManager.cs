namespace Game;

/// <summary>Knows the cameras of the meta scene.</summary>
public partial class CameraManager : Component;
