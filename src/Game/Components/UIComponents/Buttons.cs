using SkiaSharp;

namespace Game;

/// <summary>A button whose states color all pictures and texts in it.</summary>
public class ButtonAffectChildren(Action? clicked = null) : Button(clicked)
{
    List<Graphic>? found;

    /// <summary>Everything that is drawn under the target graphic, found at the first use.</summary>
    public List<Graphic> graphics => found ??= (targetGraphic ?? (Component)this).sceneObject.FindAll<Graphic>();

    protected override void Tint(SKColor to)
    {
        foreach (var graphic in graphics)
            if (graphic.Exists()) graphic.tint = to;
    }
}

/// <summary>Counts down on its button after each click, and takes no other until then.</summary>
public sealed class ButtonCooldown : Component
{
    static readonly Wait oneSecondWait = Wait.Seconds(1);
    public float cooldownSeconds = 3;
    public Label? buttonText;
    public event Action<ButtonCooldown>? onClick;
    Button button = null!;
    Routine? countdown;
    string ownText = "";

    protected override void OnStarted()
    {
        button = Get<Button>()!;
        buttonText ??= button.label;
        button.clicked += () => onClick?.Invoke(this);
        button.clicked += CooldownTheButton;
    }

    public void CooldownTheButton()
    {
        countdown?.Stop();
        if (countdown == null) ownText = buttonText?.text ?? "";
        countdown = Run(CountDown());
        if (!countdown.running) countdown = null;
    }

    /// <summary>The countdown ends with its object; a button that comes back is ready.</summary>
    protected override void OnDeactivated()
    {
        if (countdown != null) Restore();
    }

    IEnumerator<Wait?> CountDown()
    {
        button.interactable = false;
        for (var secondsLeft = (int)cooldownSeconds; secondsLeft >= 1; secondsLeft--)
        {
            if (buttonText != null) buttonText.text = $"{secondsLeft}...";
            yield return oneSecondWait;
        }
        Restore();
    }

    void Restore()
    {
        countdown = null;
        button.interactable = true;
        if (buttonText != null) buttonText.text = ownText;
    }
}

/// <summary>Shows another picture while it is on.</summary>
public class ToggleSpriteSwap : Toggle
{
    public Picture? toggleOnSprite;

    public ToggleSpriteSwap() => changed += on =>
    {
        if (targetGraphic is Image image) image.overrideSprite = on ? toggleOnSprite : null;
    };
}

/// <summary>Removes its object some time after its first frame.</summary>
public sealed class DestroyAfter : Component
{
    public float timeAlive;
    protected override void OnStarted() => sceneObject.Destroy(timeAlive);
}

/// <summary>0 shows the colors of its object and all in it, 1 greys.</summary>
public sealed class GreyscaleEffect : Component
{
    public float greyscale
    {
        get => Get<Group>()?.grey ?? 0;
        set
        {
            var group = Get<Group>();
            if (group == null && value > 0) Add(group = new Group());
            if (group != null) group.grey = value;
        }
    }
}
