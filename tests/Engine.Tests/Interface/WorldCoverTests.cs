/*
 * Checks that Stage.hidesWorld is true only while an active, opaque backdrop with a WorldCover
 * fills the window. One tree is changed step by step and the value is read without running a
 * frame, so it has to follow each change at once.
 */
using Engine;

namespace Tests.Interface;

using Canvas = Engine.Canvas;

[Collection("engine")]
public class WorldCoverTests : IDisposable
{
    public void Dispose() => Scenes.Clear();

    [Fact]
    public void TheWorldIsHiddenOnlyWhileABackdropFillsTheWindow()
    {
        MainThread.Take();
        Scenes.Clear();
        Box root = new(), screen = new(), backdrop = new();
        var group = new Group();
        backdrop.Add(new WorldCover());
        screen.Fill().Add(group, backdrop.Fill());
        root.Add(new Canvas(), screen);
        Scenes.active.Add(root.sceneObject);
        Assert.True(Stage.hidesWorld);

        // The opacity belongs to a group on the parent, so the backdrop has to heed what lies
        // above it.
        group.opacity = 0.9f;
        Assert.False(Stage.hidesWorld);
        group.opacity = 1;
        // Shifted by 30, the backdrop leaves a strip of the window open, so the world must be
        // drawn.
        screen.rectTransform.anchoredPosition = new(30, 0);
        Assert.False(Stage.hidesWorld);
        screen.rectTransform.anchoredPosition = default;
        Assert.True(Stage.hidesWorld);
        screen.active = false;
        Assert.False(Stage.hidesWorld);
    }
}
