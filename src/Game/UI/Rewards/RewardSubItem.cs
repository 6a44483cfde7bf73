/*
 * Moves one reward icon from its origin to the counter of its resource, or lets it rise and fade
 * where it stands. StartAnimation dresses the icon and runs either MoveToDestination or MoveUp,
 * and both end in Finish. Finish hides the icon and raises animationFinished, by which
 * RewardAnimator takes it back into its pool, so one icon serves many flights. The last icon of a
 * reward also closes the animated transaction on the top panel.
 */
namespace Game;

/// <summary>One icon of a reward on its way. What has no counter in sight rises and fades.</summary>
public class RewardSubItem : Widget
{
    /// <summary>
    /// NearEnough is compared with a squared distance, so an icon has arrived at about 1.4 units
    /// from its goal.
    /// </summary>
    const float Size = 92, RiseSpeed = 100, RiseSeconds = 1.25f, FadeSeconds = 0.5f, NearEnough = 2;

    public Image icon, iconUnder;
    /// <summary>How far the icons scatter, and for how long.</summary>
    public float startRandomDirectionMagnitude = 400, startRandomDirectionAffectingTime = 1.5f;
    public float waitAtIntermediatePosition = 0.3f;
    /// <summary>Units a second, by the seconds of the flight.</summary>
    public Curve speedProfile = new(new CurveKey(0, 0), new CurveKey(0.3f, 4000));
    public Group canvasGroup;

    /// <summary>
    /// Raised once for each finished flight, after the icon is hidden and free. RewardAnimator
    /// enqueues the icon on it, so raising it twice would put the same icon into the pool twice.
    /// </summary>
    public event Action<RewardSubItem>? animationFinished;

    /// <summary>
    /// The numbers set here replace those of the field initialisers: icons scatter by up to 170
    /// units on each axis for 0.4 seconds, then rest for 0.12.
    /// </summary>
    void Build()
    {
        (startRandomDirectionMagnitude, startRandomDirectionAffectingTime, waitAtIntermediatePosition) = (170, 0.4f, 0.12f);
        iconUnder = new Image { name = "Goods", preserveAspect = true, takesTouches = false, active = false };
        icon = new Image { name = "Icon", preserveAspect = true, takesTouches = false };
        this.At(0, 0, Size, Size).Add(canvasGroup = new Group(), iconUnder.Fill(-8, -50, -8, 34), icon.Fill());
        active = false;
    }

    /// <summary>
    /// False from StartAnimation until Finish; a second start in between throws, as two coroutines
    /// would then move the same icon.
    /// </summary>
    public bool isFree { get; private set; } = true;

    /// <param name="origin">In the parent, from its pivot.</param>
    /// <param name="last">Nothing of the reward comes after this icon.</param>
    public void StartAnimation(Resource reward, Vector2 origin, float delayBeforeMovement, bool last)
    {
        if (!isFree) throw new InvalidOperationException("Can't start. I am busy!");
        if (reward is not { amount: > 0 })
        {
            Log.Error("Reward is null or doesn't have a valid reward!");
            return;
        }
        isFree = false;
        active = true;
        sceneObject.SetAsLastSibling();
        place = origin;
        Dress(reward);
        var panels = ScreenManager.instance;
        // A counter in the top panel is enough for a flight, but one in the bottom panel counts
        // only while that panel is shown. Without a ScreenManager the icon just rises.
        var flies = panels != null && (IsCountedAbove(reward) || reward.type.IsInBottomPanel() && panels.bottomPanel?.shown == true);
        Run(flies ? MoveToDestination(reward, delayBeforeMovement, last) : MoveUp(delayBeforeMovement, last));
    }

    Vector2 place
    {
        get => new(rectTransform.localPosition.X, rectTransform.localPosition.Y);
        set => rectTransform.localPosition = new(value, 0);
    }

    static bool IsCountedAbove(Resource reward) => reward.type.IsInTopPanel(reward is TemporaryResource);

    /// <summary>Merge items look out of their box.</summary>
    void Dress(Resource reward)
    {
        // Set to null for other resources, because a reused icon may still hold the goods of its
        // last flight.
        iconUnder.sprite = reward is MergeItemResource item ? MergeItemIconAtlas.GetIcon(item) : null;
        iconUnder.active = iconUnder.sprite != null;
        var name = reward is TemporaryResource { type: ResourceType.power } ? "powerTemporary" : $"{reward.type}";
        icon.sprite = Icons.GetRimmed(iconUnder.active ? "mergeBox" : name);
    }

    /// <summary>
    /// Goes in three steps: a burst in a random direction, a short rest, and the flight to the
    /// counter.
    /// </summary>
    IEnumerator<Wait?> MoveToDestination(Resource reward, float delay, bool last)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        var start = place;
        var way = AnyWay();
        for (var part = 0f; part < 1;)
        {
            // Capped at 1, so that the burst ends exactly at start + way even after a long frame.
            // With 0.4 seconds a frame of 0.1 adds 0.25.
            part = Math.Min(part + Time.deltaTime / startRandomDirectionAffectingTime, 1);
            place = start + way * Extensions.SmoothStep(0, 1, part);
            // Full size is reached after a third of the burst.
            scale = Math.Min(1, part * 3);
            yield return null;
        }
        yield return Wait.Seconds(waitAtIntermediatePosition);
        // The counter may move meanwhile, with its bar.
        for (var time = 0f; Vector2.DistanceSquared(place, Destination(reward)) > NearEnough;)
        {
            time += Time.deltaTime;
            var left = Destination(reward) - place;
            // Goes the distance of this frame, but never past the goal. At speed 4000 a frame of
            // 0.016 seconds covers 64 units: with 256 left that is a quarter of the way, with 50
            // left the icon lands. The loop condition keeps the length above zero, so the division
            // holds.
            place += left * Math.Min(1, speedProfile.At(time) * Time.deltaTime / left.Length());
            yield return null;
        }
        // Each icon brings only its own part of the amount, so the counter is told part by part.
        if (IsCountedAbove(reward)) ScreenManager.instance?.topPanel.ApplyAnimatedResource(reward);
        Finish(last);
    }

    /// <summary>Where the screen is gone, the way ends at once.</summary>
    Vector2 Destination(Resource reward)
    {
        if (ScreenManager.instance is not { } panels) return place;
        var at = IsCountedAbove(reward)
            ? panels.topPanel.GetIconWorldPosition(reward.type)
            : panels.bottomPanel.GetResourceWorldDestination(reward.type);
        // Turns the counter's world position into the parent's coordinates, the space in which
        // place is measured.
        return sceneObject.parent!.rectTransform!.FromScreen(Screen.ToPixels(at));
    }

    /// <summary>
    /// Each axis is drawn on its own between minus and plus the magnitude, so the icons fill a
    /// square, not a circle.
    /// </summary>
    Vector2 AnyWay() => new Vector2(Random.Shared.NextSingle() * 2 - 1, Random.Shared.NextSingle() * 2 - 1) * startRandomDirectionMagnitude;

    /// <summary>Side by side, or the icons would hide each other.</summary>
    IEnumerator<Wait?> MoveUp(float delay, bool last)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        place += AnyWay() / 2;
        for (var time = 0f; time < RiseSeconds;)
        {
            time += Time.deltaTime;
            place += new Vector2(0, RiseSpeed * Time.deltaTime);
            // Opaque until FadeSeconds are left, then down to 0: after 1 of the 1.25 seconds it is
            // 0.5.
            canvasGroup.opacity = Math.Clamp((RiseSeconds - time) / FadeSeconds, 0, 1);
            yield return null;
        }
        Finish(last);
    }

    void Finish(bool last)
    {
        isFree = true;
        // MoveUp leaves the opacity at 0, and the next flight would be invisible without this.
        canvasGroup.opacity = scale = 1;
        active = false;
        animationFinished?.Invoke(this);
        if (last) ScreenManager.instance?.topPanel.FinishAnimatedTransaction();
    }
}
