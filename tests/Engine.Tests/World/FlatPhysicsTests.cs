/*
 * Runs bodies and zones through the physics on the flat x-z plane, mostly in frames of exactly one
 * step. AddBody and AddZone both go through Add, which places a component in the active scene, and
 * zone events land in told in the order they are raised. Scenes and Time.timeScale are static, so
 * they are reset before and after each test.
 */
using Engine;

namespace Tests.World;

[Collection("engine")]
public class FlatPhysicsTests : IDisposable
{
    const float StepTime = 0.02f;
    readonly List<string> told = [];

    public FlatPhysicsTests()
    {
        MainThread.Take();
        Scenes.Clear();
        Time.timeScale = 1;
        Loop.Frame(0);
    }

    public void Dispose()
    {
        Time.timeScale = 1;
        Scenes.Clear();
    }

    static Body AddBody(string name, float x, float z, float speed = 0) => Add(new Body { velocity = new(0, 0, speed) }, name, x, z);

    Zone AddZone(Footprint shape, float z = 0)
    {
        var zone = Add(new Zone { shape = shape }, "zone", 0, z);
        zone.entered += b => told.Add($"{b.sceneObject.name} in");
        zone.stayed += b => told.Add($"{b.sceneObject.name} stays");
        zone.exited += b => told.Add($"{b.sceneObject.name} out");
        return zone;
    }

    static T Add<T>(T component, string name, float x, float z) where T : Component
    {
        var made = new SceneObject(name);
        made.transform.localPosition = new(x, 0, z);
        made.Attach(component);
        Scenes.active.Add(made);
        return component;
    }

    static void Steps(int count)
    {
        for (var i = 0; i < count; i++) Loop.Frame(StepTime);
    }

    [Fact]
    public void AZoneTellsWhoComesStaysAndGoes()
    {
        // At speed 20 a step covers 0.4, so 20 steps take the rider from z 0 to 8, right through
        // the zone around z 3. The waiting body starts inside and is told first.
        AddZone(Footprint.Box(10, 2), z: 3);
        AddBody("rider", 0, 0, speed: 20);
        AddBody("waiting", 4, 3);
        Steps(20);
        Assert.Equal("waiting in", told[0]);
        told.RemoveAll(line => line.StartsWith("waiting"));
        Assert.Equal("rider in", told[0]);
        Assert.Equal("rider out", told[^1]);
        Assert.All(told[1..^1], line => Assert.Equal("rider stays", line));
    }

    [Fact]
    public void TheForemostIsToldFirstAndASwitchedOffZoneSaysNothing()
    {
        var zone = AddZone(Footprint.Box(10, 4));
        AddBody("second", -1, -0.3f);
        AddBody("first", 1, 0.2f);
        // AddZone's own listener runs before this one, so told already holds the current line: a
        // count of 1 keeps the zone on, 2 switches it off, and the later steps add nothing.
        zone.entered += _ => zone.sceneObject.active = told.Count < 2;
        Steps(3);
        Assert.Equal(["first in", "second in"], told);
    }

    [Theory]
    [InlineData(0, -1f, true)]
    [InlineData(0.9f, -2.2f, true)]
    [InlineData(1.3f, -0.4f, false)]
    [InlineData(0, 1.4f, false)]
    public void AWedgeWidensBehindItsPoint(float x, float z, bool inside)
    {
        // One unit behind its point the wedge reaches 0.5 to either side. The case at z -2.2 lies
        // behind the rear edge at -2 and still counts, so a body's middle may be slightly outside.
        var zone = AddZone(Footprint.Wedge(new(0, 0), new(0, 0), new(1, -2), new(-1, -2)));
        var body = AddBody("rider", x, z);
        Steps(1);
        Assert.Equal(inside, zone.Holds(body));
    }

    [Fact]
    public void BodiesPartAndBothHearOfIt()
    {
        var (left, right) = (AddBody("left", 0, 0), AddBody("right", 0.4f, 0.5f, speed: 2));
        Contact? heard = null;
        left.touched += contact => heard ??= contact;
        Steps(1);
        Assert.Equal(0.56f, right.transform.position.X - left.transform.position.X, 3);
        Assert.Equal(new(0, 0, 2), heard!.Value.relativeVelocity);
        Assert.Same(right, heard.Value.other);
    }

    [Fact]
    public void PlacesChangeInStepsAndAreDrawnBetween()
    {
        var rider = AddBody("rider", 0, 0, speed: 10);
        rider.TurnTo(1);
        rider.TurnTo(0.2f);
        // One and a half steps: position moves by one whole step, 10 * 0.02 = 0.2, while
        // smoothPosition stands halfway there at 0.1.
        Loop.Frame(StepTime * 1.5f);
        Assert.Equal(0.2f, rider.transform.position.Z, 4);
        Assert.Equal(0.1f, rider.smoothPosition.Z, 3);
        Assert.Equal(0.2f, rider.yaw, 4);
        Time.timeScale = 0;
        Steps(5);
        Assert.Equal(0.2f, rider.transform.position.Z, 4);
    }

    [Fact]
    public void AListenerThatFailsCostsNoZoneItsNews()
    {
        // The two bodies overlap, so this listener throws in the same step in which the zone has
        // to report.
        AddBody("one", 0, 0).touched += _ => throw new InvalidOperationException("on purpose");
        AddBody("other", 0.1f, 0);
        AddZone(Footprint.Box(10, 10));
        Steps(1);
        Assert.Contains("one in", told);
    }
}
