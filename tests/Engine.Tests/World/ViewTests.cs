/*
 * Checks how World maps between world and screen, and that the solids of MeshBuilder are closed.
 * ToScreen and Ray are tested as inverses: a point goes to the screen, and the ray sent back
 * through that spot has to pass it within 0.01. The mesh is judged by its volume, which comes out
 * wrong if triangles are missing or face inwards.
 */
using System.Numerics;
using Engine;

namespace Tests.World;

[Collection("engine")]
public class ViewTests
{
    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.25f, -0.1f)]
    public void ARayThroughAPointOfTheScreenMeetsItsPointInTheWorld(float shiftX, float shiftY)
    {
        var world = new Engine.World { shot = new(new(1, 5, -6), new(0, 1, 4), 50, new(0.1f, 1, 0)), shift = new(shiftX, shiftY) };
        foreach (var point in new Vector3[] { new(0, 0, 3), new(-2, 1.5f, 8), new(3, 0, 30) })
        {
            var screen = world.ToScreen(point);
            var (origin, direction) = world.Ray(new(screen.X, screen.Y));
            // This is the ray's nearest point only if direction has length 1, so that is checked
            // along with it.
            var nearest = origin + direction * Vector3.Dot(point - origin, direction);
            Assert.True(Vector3.Distance(nearest, point) < 0.01f, $"{point} came back as {nearest}");
        }
        Assert.True(world.ToScreen(new(0, 0, -20)).Z < 0);
    }

    [Fact]
    public void WhatLiesRightAndAboveIsSeenThere()
    {
        var world = new Engine.World { shot = new(new(0, 1, -5), new(0, 1, 0), 60) };
        var (middle, aside) = (world.ToScreen(new(0, 1, 3)), world.ToScreen(new(0.5f, 2, 3)));
        Assert.True(aside.X > middle.X && aside.Y > middle.Y);
    }

    [Fact]
    public void PartsAreClosedAndLookOutwards()
    {
        var builder = new MeshBuilder();
        // The negative scale mirrors the box, which turns its triangles inside out unless the
        // builder reverses them.
        builder.Push(Matrix4x4.CreateScale(-1, 1, 2) * Matrix4x4.CreateTranslation(4, 0, 0));
        builder.Box(default, new(2, 2, 2), 0.2f);
        builder.Pop();
        builder.Ball(new(0, 5, 0), new(1, 2, 1));
        builder.Loft([new(new(0, -3, 0), Vector3.UnitX, Vector3.UnitZ, Rgb.White),
            new(new(0, -1.5f, 0), Vector3.UnitX, Vector3.UnitZ, Rgb.White)]);
        var mesh = builder.Build();
        // Six times the volume below each triangle: positive only if all of them are wound the same way, outwards.
        var volume = 0f;
        for (var i = 0; i < mesh.indices.Length; i += 3)
        {
            Vector3 At(int corner) => mesh.vertices[mesh.indices[i + corner]].position;
            volume -= Vector3.Dot(At(0), Vector3.Cross(At(1), At(2))) / 6;
        }
        // Upper bounds: box 2 * 2 * 4 = 16, ball 4/3 * pi * 2 = 8.4, loft pi * 1.5 = 4.7. The
        // lower ones leave room for the box's edges and for flat facets.
        Assert.InRange(volume, 15.2f + 7.3f + 4.4f, 16 + 8.4f + 4.8f);
    }
}
