namespace Game;

partial class Motorcycle
{
    void Build()
    {
        var lights = new SceneObject("Brake lights");
        lights.Attach(brakeLights = new PropView { make = RaceModels.BrakeLight, isVisible = false });
        // Riders bump into it no more than it into them: it is there to be seen.
        sceneObject.Add(body = new Body { isSolid = false, shape = Footprint.Capsule(2.2f, 0.35f) },
            new PropView { make = RaceModels.Motorbike });
        lights.SetParent(sceneObject);
    }
}
