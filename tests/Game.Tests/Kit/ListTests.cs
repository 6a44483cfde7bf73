/*
 * Checks a long list that creates only the rows it needs and keeps the player's own line in view,
 * and a road map drawn in parts. Both are judged after a real frame, the list by the rows in the
 * scene and the map by its pixels.
 */
using Engine;
using Game;
using SkiaSharp;

namespace Tests.Kit;

using Kit = Game.Kit;

[Collection("engine")]
public class ListTests : ScreenTest
{
    static PersonRow Line(int place)
    {
        var row = new PersonRow();
        row.Show(place, $"Rider {place}", "NOR", "", "");
        return row;
    }

    [Fact]
    public void TheOwnLineStaysAtTheEdgeWhileItIsScrolledAway()
    {
        var list = Kit.LongList().At(0, 0, 1000, 800);
        root.Add(list);
        // Indexes count from 0 but names from 1, so own: 200 is "Rider 201".
        list.Set(500, 100, static i => Line(i + 1), gap: 0, own: 200);
        int Shown(string name) => root.sceneObject.FindAll<PersonRow>().Count(row => row.nameText.text == name);

        Loop.Frame(0.02f);
        Assert.Equal((1, 1), (Shown("Rider 1"), Shown("Rider 201")));
        // Eight lines of 100 fill the height of 800, so up to 16 rows leaves room for spares but
        // not for all 500.
        Assert.InRange(root.sceneObject.FindAll<PersonRow>().Count, 8, 16);
        // Y grows upwards: the own line waits at the lower edge while its place is further down,
        // and at the upper edge once the list has gone past it.
        Assert.True(Own().Y < -300);

        list.GoTo(499);
        Loop.Frame(0.02f);
        Assert.Equal((0, 1, 1), (Shown("Rider 1"), Shown("Rider 201"), Shown("Rider 500")));
        Assert.True(Own().Y > 300);

        // In sight the line in its own place is enough.
        list.GoTo(200);
        Loop.Frame(0.02f);
        Assert.Equal(1, Shown("Rider 201"));
        Assert.InRange(Own().Y, -60, 60);

        System.Numerics.Vector2 Own() =>
            root.sceneObject.FindAll<PersonRow>().Find(row => row.nameText.text == "Rider 201")!.rectTransform.center;
    }

    /// <summary>What is below the map would show through lines where its parts meet.</summary>
    [Theory]
    [InlineData(420)]
    [InlineData(481)]
    [InlineData(600)]
    public void ARoadMapHasNoGaps(int width)
    {
        // Integer division gives heights that don't divide evenly, such as 855 for a width of 481.
        Device.screen = (width, width * 16 / 9);
        var ground = new Image(Skins.Plain).Fill();
        root.Add(ground, new RoadMap(MapLandscape.Valley).Fill());
        // Only the ground's colour differs between the two drawings, so any differing byte means
        // that the ground shows through a gap.
        Assert.Equal(Draw(SKColors.White), Draw(SKColors.Black));

        byte[] Draw(SKColor color)
        {
            ground.color = color;
            Loop.Frame(0.02f);
            using var canvas = CanvasSurface.InMemory(Device.screen.width, Device.screen.height);
            Stage.DrawFrame(canvas);
            using var image = canvas.Snapshot();
            using var pixels = image.PeekPixels();
            return pixels.GetPixelSpan().ToArray();
        }
    }
}
