namespace Game;

/// <summary>
/// Steers the player's rider: by a drag anywhere on the screen, or by the arrow keys. Other parts listen to both alike.
/// </summary>
public sealed partial class VirtualJoystick : Widget, IBeginDrag, IDrag, IEndDrag, IPointerDown, IPointerUp
{
    /// <summary>A short press of a key is a small correction: it begins with a part and takes some seconds to the whole.</summary>
    const float KeyStart = 0.35f, KeySeconds = 1.5f;
    /// <summary>After a key the rider straightens up actively, as a thumb that goes back to the middle would have him do.</summary>
    const float StraightenSeconds = 0.25f;

    public static bool isDragging { get; private set; }

    /// <summary>Shown while a drag runs.</summary>
    public Widget joystickBackground, joystick;
    /// <summary>Canvas units: below the first nothing changes, at the second the handlebar is turned fully.</summary>
    public float minJoystickDistance = 20, maxJoystickDistance = 100;

    RacerPlayer racerPlayer;
    Vector2 pressedAt;
    float keySteering, straightening;

    public event Action? dragBegan, dragged, dragEnded, pointerUp;

    public bool joystickActive { get; private set; } = true;
    public Vector3 joystickDirection { get; private set; }
    public bool dragsAtOnce => true;

    protected override void OnCreated() => racerPlayer = SprintManager.instance!.racerPlayer;

    protected override void OnDeactivated() => StopDrag();

    public void ActiveJoystick(bool active)
    {
        if (!active) StopDrag();
        joystickActive = active;
    }

    public void OnPointerDown(PointerEvent at) { }

    public void OnPointerUp(PointerEvent at)
    {
        if (joystickActive) pointerUp?.Invoke();
    }

    public void OnBeginDrag(PointerEvent at)
    {
        if (!isDragging && joystickActive) Begin(Screen.FromPixels(at.pressPosition));
    }

    /// <summary>Who pressed too early, or through a lesson, steers on as soon as it is possible.</summary>
    public void OnDrag(PointerEvent at)
    {
        if (!joystickActive) return;
        // The ring stands where the thumb came down: it must not jump under it.
        if (!isDragging) Begin(Screen.FromPixels(at.pressPosition));
        dragged?.Invoke();
        var way = at.canvasPosition - pressedAt;
        if (way.Length() > maxJoystickDistance) way *= maxJoystickDistance / way.Length();
        joystickDirection = new(way.X, 0, 0);
        joystick.shift = new(way.X, 0);
        if (MathF.Abs(way.X) > minJoystickDistance) Steer(way.X / maxJoystickDistance);
        else SettleInMiddle();
    }

    /// <summary>Near the middle the steering stays as it was at the edge, however quickly the pointer came over it.</summary>
    void SettleInMiddle()
    {
        var edge = minJoystickDistance / maxJoystickDistance;
        Steer(Math.Clamp(racerPlayer.controller.xInput, -edge, edge));
    }

    public void OnEndDrag(PointerEvent at)
    {
        if (joystickActive) StopDrag();
    }

    protected override void OnFrame()
    {
        if (!joystickActive || isDragging) return;
        if (straightening > 0 && (straightening -= Time.deltaTime) <= 0) racerPlayer.controller.noInput = true;
        var wanted = (Input.IsHeld(Key.Right) ? 1 : 0) - (Input.IsHeld(Key.Left) ? 1 : 0);
        if (wanted == 0 && keySteering == 0) return;
        if (wanted == 0) LetGoOfKeys();
        else
        {
            if (keySteering == 0) dragBegan?.Invoke();
            straightening = 0;
            var strength = keySteering * wanted > 0 ? MathF.Abs(keySteering) + Time.deltaTime / KeySeconds : KeyStart;
            keySteering = wanted * MathF.Min(strength, 1);
            racerPlayer.controller.noInput = false;
            Steer(keySteering);
            dragged?.Invoke();
        }
    }

    void Begin(Vector2 at)
    {
        dragBegan?.Invoke();
        pressedAt = at;
        Show(at);
        isDragging = true;
        racerPlayer.controller.noInput = false;
    }

    void Steer(float input)
    {
        if (racerPlayer.phase != Phase.Opening) racerPlayer.controller.SetXInput(input);
    }

    void LetGoOfKeys()
    {
        (keySteering, straightening) = (0, StraightenSeconds);
        Steer(0);
        dragEnded?.Invoke();
        pointerUp?.Invoke();
    }

    void StopDrag()
    {
        if (keySteering != 0) LetGoOfKeys();
        if (straightening > 0) (straightening, racerPlayer.controller.noInput) = (0, true);
        if (!isDragging) return;
        dragEnded?.Invoke();
        joystickBackground.active = false;
        isDragging = false;
        racerPlayer.controller.noInput = true;
    }

    void Show(Vector2 at)
    {
        joystickBackground.active = true;
        joystickBackground.rectTransform.position = new(at, 0);
        joystick.shift = Vector2.Zero;
    }
}
