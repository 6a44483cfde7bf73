using Engine;

namespace Tests;

/// <summary>An empty screen for each test, and nothing left of what the one before it did.</summary>
public abstract class ScreenTest : IDisposable
{
    protected readonly Box root = new();

    protected ScreenTest()
    {
        MainThread.Take();
        Scenes.Clear();
        Pointer.Reset();
        Input.Take([]);
        root.Add(new Engine.Canvas());
        Scenes.active.Add(root.sceneObject);
    }

    public virtual void Dispose()
    {
        Scenes.Clear();
        Keyboard.Focus(null);
        GC.SuppressFinalize(this);
    }
}
