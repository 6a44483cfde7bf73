namespace Game;

/// <summary>
/// Shows what the player gets: icons burst out where it was taken, and fly to where it is counted. The counters grow as they
/// arrive. It only moves what is seen; nobody waits for it.
/// </summary>
public class RewardAnimator : Widget
{
    /// <summary>Null between two scenes.</summary>
    public static RewardAnimator? instance { get => field.Exists() ? field : null; private set; }

    public Template<RewardSubItem> iconTemplate;
    /// <summary>All icons fly in here.</summary>
    public RectTransform? container;
    /// <summary>Seconds between two icons of one resource.</summary>
    public float delayBetweenSubitems = 0.1f;
    /// <summary>Where energy bursts out that was made with time; otherwise at the pointer.</summary>
    public RectTransform? energyAnimationOrigin;
    readonly Queue<RewardSubItem> pool = [];

    [Template("RewardAnimator")]
    void Build()
    {
        iconTemplate = Template.Of<RewardSubItem>();
        container = rectTransform;
        delayBetweenSubitems = 0.05f;
        // Under the counter that it fills.
        var energy = new Box { name = "Energy" }.At(-210, -400, 0, 0, 0.5f, 1);
        energyAnimationOrigin = energy.rectTransform;
        this.Fill().Add(new Canvas(Layer.Flights), energy);
    }

    static TopPanel? topPanel => ScreenManager.instance?.topPanel;

    protected override void OnCreated()
    {
        if (instance == null) instance = this;
        else if (instance != this) sceneObject.Destroy();
    }

    /// <summary>From where the player has just touched the screen.</summary>
    public void Animate(Transaction transaction) => Animate(transaction, Pointer.position);

    public void Animate(Transaction transaction, RectTransform? from)
    {
        if (from == null)
            Log.Warning("Wanted to animate reward from position of null rectTransform. Animating from screen center instead.");
        Animate(transaction, from == null ? Screen.pixels / 2 : Screen.ToPixels(from.center));
    }

    /// <summary>For energy that came with time. Where no counter is seen, nothing flies.</summary>
    public void AnimatePeriodicEnergyReward(Transaction transaction)
    {
        if (topPanel?.isShown != true) topPanel?.FinishAnimatedTransaction();
        else if (energyAnimationOrigin != null) Animate(transaction, energyAnimationOrigin);
        else Animate(transaction);
    }

    /// <param name="screenPoint">A pixel of the window.</param>
    public void Animate(Transaction reward, Vector2 screenPoint)
    {
        if (container == null)
        {
            Log.Warning("Wanted to animate reward, but container is null.");
            topPanel?.FinishAnimatedTransaction();
            return;
        }
        var shown = reward.resourcesNoNulls.FindAll(static resource => resource.amount > 0 && IsOpen(resource.type));
        Run(Sound([.. RewardSounds.Of(shown)]));
        if (shown.Count == 0) topPanel?.FinishAnimatedTransaction();
        var origin = container.FromScreen(screenPoint);
        foreach (var resource in shown) Run(SpawnSubItems(resource, origin, resource == shown[^1]));
    }

    static bool IsOpen(ResourceType type) =>
        !type.IsMergeItem(includeRandom: true) || LocalDefs.instance.mergeAvailability?.isAvailable != false;

    /// <summary>One after the other, as all at once would be a noise.</summary>
    static IEnumerator<Wait?> Sound(SoundClip[] clips)
    {
        const float Apart = 0.12f;
        foreach (var clip in clips)
        {
            AudioPlayer.PlayOneShotSfx2D(clip);
            yield return Wait.Seconds(Apart, Clock.Real);
        }
    }

    IEnumerator<Wait?> SpawnSubItems(Resource resource, Vector2 origin, bool last)
    {
        var pause = Wait.Seconds(delayBetweenSubitems);
        var count = CountOf(resource.amount);
        var share = resource.amount / count;
        for (var i = 1; i <= count; i++)
        {
            var part = resource.Clone();
            part.amount = i < count ? share : resource.amount - share * (count - 1);
            GetFreeItem().StartAnimation(part, origin, 0, last && i == count);
            yield return pause;
        }
    }

    /// <summary>Enough icons to look like much, never too many.</summary>
    public static int CountOf(int amount) => amount switch { <= 5 => amount, <= 20 => 6, <= 100 => 7, _ => 10 };

    RewardSubItem GetFreeItem()
    {
        if (pool.TryDequeue(out var free)) return free;
        var made = iconTemplate.Instantiate(sceneObject);
        made.animationFinished += pool.Enqueue;
        return made;
    }
}
