namespace Game;

/// <summary>Each press, by pointer or by the space key, lifts the speed in the sprint.</summary>
public sealed partial class SprintButton : Widget, IPointerDown
{
    /// <summary>m/s below the top speed from which on a tap brings no more.</summary>
    const float NearlyTop = 0.3f;
    const float LargestGain = 105, GainSpeed = 3, GainsAside = 250;
    /// <summary>How much is left of it where taps bring nothing, and by which part of the way it gets there in a second.</summary>
    const float Resting = 0.65f, RestSpeed = 10;

    public Image cyclistButtonImage, cyclistImage;
    /// <summary>The rider throws the bicycle from side to side.</summary>
    public Picture[] cyclistIconSprites;
    public Animator sprintButtonAnimator;
    public float popUpSpeed = 1, tapAnimSpeed = 2;
    /// <summary>Where "+speed" rises.</summary>
    public Widget floatingTextSpawnPointSpeed;

    /// <summary>Each tap is heard, the higher the faster one rides.</summary>
    readonly SoundSource push = new() { group = AudioLibrary.sounds };
    RacerController racerController;
    readonly FloatingText?[] gains = new FloatingText?[2];
    readonly Group look = new();
    int iconIndex;
    bool isHeld;

    float topSpeed => racerController.maxSpeed - NearlyTop;

    public event Action? clicked;

    protected override void OnCreated()
    {
        racerController = SprintManager.instance!.racerPlayer.controller;
        Add(push, look);
    }

    /// <summary>At top speed it fades, and comes back when the next tap is worth its strength: so one sees the rhythm.</summary>
    protected override void OnFrame()
    {
        var wanted = racerController.currentSpeed >= topSpeed ? Resting : 1;
        look.opacity += (wanted - look.opacity) * MathF.Min(1, Time.deltaTime * RestSpeed);
    }

    protected override void OnActivated()
    {
        Keyboard.pressed += Press;
        Keyboard.released += Release;
        sprintButtonAnimator.speed = popUpSpeed;
        sprintButtonAnimator.SetTrigger("Show");
        cyclistImage.sprite = cyclistIconSprites[iconIndex];
    }

    protected override void OnDeactivated()
    {
        Keyboard.pressed -= Press;
        Keyboard.released -= Release;
        isHeld = false;
    }

    public void OnPointerDown(PointerEvent at) => Tap();

    public void SetNextIcon()
    {
        iconIndex = (iconIndex + 1) % cyclistIconSprites.Length;
        cyclistImage.sprite = cyclistIconSprites[iconIndex];
    }

    /// <summary>A key that is held down repeats itself, but a rider's legs don't.</summary>
    void Press(Key key)
    {
        if (key != Key.Space || isHeld) return;
        isHeld = true;
        Tap();
    }

    void Release(Key key)
    {
        if (key == Key.Space) isHeld = false;
    }

    void Tap()
    {
        sprintButtonAnimator.speed = tapAnimSpeed;
        sprintButtonAnimator.Play("OnTap");
        SetNextIcon();
        AudioPlayer.Play(push, AudioLibrary.sprintPush, pitch: 0.8f + 0.7f * racerController.relativeSpeed * racerController.relativeSpeed);
        clicked?.Invoke();
        ShowGain(racerController.currentSpeed, topSpeed);
    }

    /// <summary>The less a tap brings, the smaller it is written.</summary>
    void ShowGain(float speed, float top)
    {
        if (speed >= top) return;
        var part = Math.Clamp((1 - speed / top) / 0.1f, 0, 1);
        // Quick taps must not cover each other's words: one stands on each side.
        var side = iconIndex % 2;
        if (gains[side] is { } last && last.Exists()) last.sceneObject.Destroy();
        Vector3 aside = new(side == 0 ? -GainsAside : GainsAside, 0, 0);
        var text = gains[side] = FloatingText.Show($"+{Keys.Speed}", Palette.RaceGreen, (int)(LargestGain * (0.4f + 0.6f * part)), aside,
            floatingTextSpawnPointSpeed.transform);
        text.text.angle = 5;
        text.text.outline = new(Look.Green.lip);
        text.Get<Animator>()!.speed = GainSpeed;
    }
}
