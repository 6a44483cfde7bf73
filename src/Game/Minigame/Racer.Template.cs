namespace Game;

partial class Racer
{
    /// <summary>From wheel to wheel. Riders who make room for another one move by it.</summary>
    public const float Length = 1.8f;
    const float HalfWidth = 0.28f;

    protected virtual void Build()
    {
        maneuverSpeed = 2.5f;
        var figure = new RiderFigure();
        sceneObject.Add(
            myRigidbody = new Body { shape = Footprint.Capsule(Length, HalfWidth) },
            figure,
            // With a slower handlebar a rider who follows closely swings wider and wider.
            controller = new RacerController { figure = figure, body = myRigidbody, handlesTurnSpeed = 20 });
    }
}
