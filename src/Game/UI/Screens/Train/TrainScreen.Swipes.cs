namespace Game;

/// <summary>From rider to rider by a swipe or the arrow keys.</summary>
partial class TrainScreen
{
    const float SwipeWay = 120;
    /// <summary>The side from which the next face comes: -1, 1, or 0 for none.</summary>
    int slideFrom;

    void ListenForSwipes()
    {
        var touches = PointerEvents.Of(this);
        touches.dragged += at => face.pull = leftRightSwitchPanel.active ? Way(at) : 0;
        touches.dragEnded += at =>
        {
            var way = Way(at);
            face.pull = 0;
            if (MathF.Abs(way) > SwipeWay) SwitchCyclist(next: way < 0);
        };
    }

    static float Way(PointerEvent at) => (at.position.X - at.pressPosition.X) / Screen.scale;

    protected override void OnStarted() => Follow(() => Keyboard.pressed += OnKey, () => Keyboard.pressed -= OnKey);

    void OnKey(Key key)
    {
        if (key is not (Key.Left or Key.Right) || BackButtonController.instance?.first != Get<BackKey>()) return;
        SwitchCyclist(next: key == Key.Right);
    }
}
