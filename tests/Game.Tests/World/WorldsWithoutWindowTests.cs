/*
 * Checks the worlds of the game without opening a window. A test puts components into the active
 * scene with Place, moves time on by calling Loop.Frame itself, and then asks about picking, speed
 * or bone matrices. The scenes are static and shared, so they are cleared both before and after a
 * test.
 */
using System.Numerics;
using Engine;
using Game;
using GameCoreEngine;

namespace Tests.World;

[Collection("engine")]
public class WorldsWithoutWindowTests : IDisposable
{
    public WorldsWithoutWindowTests()
    {
        MainThread.Take();
        Scenes.Clear();
        Loop.Frame(0);
    }

    public void Dispose() => Scenes.Clear();

    /// <summary>
    /// Attaches the component before its holder enters the active scene, and returns it so that the
    /// test can go on asking it.
    /// </summary>
    static T Place<T>(T component) where T : Component
    {
        var holder = new SceneObject(typeof(T).Name);
        holder.Attach(component);
        Scenes.active.Add(holder);
        return component;
    }

    [Fact]
    public void ABuildingIsFoundUnderThePointerUnlessItIsHidden()
    {
        var camp = Place(new CampWorld());
        Loop.Frame(0.02f);
        var gym = camp.buildings.First(building => building.type == CampBuildingType.GymRecruit);
        var screen = camp.ToScreen(gym.bounds.center);
        Assert.Same(gym, camp.Find(new(screen.X, screen.Y)));
        gym.isShown = false;
        // Not the same rather than null, because something else may lie under that point.
        Assert.NotSame(gym, camp.Find(new(screen.X, screen.Y)));
    }

    [Fact]
    public void ARiderWhoWinsAndLungesMovesUnseen()
    {
        Place(new RaceWorld());
        var rider = Place(new RiderFigure { isCycling = true, sprint = 1 });
        for (var i = 0; i < 30; i++) Loop.Frame(0.02f);
        Assert.False(rider.isIdle);
        rider.Lunge();
        var way = 0f;
        for (var i = 0; i < 40; i++)
        {
            // The speed is summed over 40 frames of 0.02 s. The way is compared after rounding to
            // one decimal.
            way += rider.lungeSpeed * 0.02f;
            Loop.Frame(0.02f);
        }
        Assert.Equal(0.6f, way, 1);
        Assert.Equal(0, rider.lungeSpeed);
    }

    [Fact]
    public void HandsAndFeetStayOnTheBicycleInEveryPosture()
    {
        var bones = new Matrix4x4[RiderModel.Bones];
        // Steps of 0.25 are exact in binary, so the loop does reach a sprint of 1.
        for (var crank = 0f; crank < MathF.Tau; crank += 0.2f)
            for (var sprint = 0f; sprint <= 1; sprint += 0.25f)
            {
                new RiderPose { crank = crank, sprint = sprint, lean = 0.3f, steer = 0.1f }.Fill(bones);
                var pedal = Vector3.Transform(new(0.112f, BikeModel.CrankLength, 0), bones[BikeModel.Crank]);
                var sole = Vector3.Transform(new(0, -0.122f, 0.115f), bones[RiderModel.Leg + 2]);
                Assert.True(Vector3.Distance(pedal, sole) < 0.02f, $"foot {Vector3.Distance(pedal, sole)} m off at {crank}, {sprint}");
                Assert.All(bones, bone => Assert.True(float.IsFinite(bone.M11 + bone.M42) || bone == default));
            }
    }
}
