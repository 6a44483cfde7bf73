/*
 * Draws one row of the ranking and animates it. The owner calls Init first, since it stores the
 * rider whose name and country each later change shows again. ChangePlacement with a place alone
 * rewrites the text, while the one with a target also runs Move as a routine that slides and
 * scales the row. AnimateDestroy starts the fade, and at its end OnDestroyAnimFinish destroys the
 * object.
 */
namespace Game;

/// <summary>One place of the ranking with its rider.</summary>
public sealed class MinigamePlacementEntry : RankRow
{
    const float MoveSeconds = 0.7f, Width = 410, OwnWidth = 440;

    public float midAnimatingScale = 1.2f, smallerScale = 1, biggerScale = 1.14f;
    public Animator animator;

    /// <summary>Beside the player's place while it gets better.</summary>
    Image rise;
    Routine? movingCoroutine;
    /// <summary>
    /// Counted from 0. The largest int means that no place has been shown, so the first Init never
    /// sets off the arrow.
    /// </summary>
    int shownPlace = int.MaxValue;
    (string name, string country, bool own) rider = ("", "", false);

    void Build()
    {
        var group = new Group();
        this.At(0, 0, Width, 67, 0, 1);
        rise = Kit.Icon("arrowUp").At(62, 3, 56, 56, 1);
        rise.scale = 0;
        // The arrow's scale rises within the first tenth of its clip, holds at 1 and shrinks in
        // the last tenth: at t = 0.05 it is 0.5.
        Add(group, rise, animator = new Animator().On("Destroy", 0.5f, t => group.opacity = 1 - t, OnDestroyAnimFinish)
            .On("Rise", 1.6f, t => rise.scale = Math.Clamp(MathF.Min(t, 1 - t) * 10, 0, 1)));
        takesTouches = false;
        flag.active = false;
    }

    /// <param name="placement">From 0.</param>
    public void Init(int placement, Racer? racer, bool thisPlayer)
    {
        rider = (racer?.racerName ?? "", racer?.racerCountry ?? "", thisPlayer);
        flag.active = racer != null;
        rectTransform.width = thisPlayer ? OwnWidth : Width;
        scale = ScaleAt(placement);
        ChangePlacement(placement);
    }

    public void ChangePlacement(int placement)
    {
        if (rider.own && placement < shownPlace && shownPlace != int.MaxValue) animator.SetTrigger("Rise");
        shownPlace = placement;
        Show(placement + 1, rider.name, rider.country, rider.own);
    }

    public void ChangePlacement(int placement, Vector2 targetAnchoredPos, Action? afterAnim)
    {
        ChangePlacement(placement);
        // A newer move stops the running one, whose afterAnim is then not called.
        movingCoroutine?.Stop();
        movingCoroutine = Run(Move(targetAnchoredPos, ScaleAt(placement), afterAnim));
    }

    public void AnimateDestroy() => animator.SetTrigger("Destroy");
    public void OnDestroyAnimFinish() => sceneObject.Destroy();

    float ScaleAt(int placement) => placement == 0 ? biggerScale : smallerScale;

    /// <summary>Brings the entry to its new place. It grows on its way, as if it were lifted over the others.</summary>
    IEnumerator<Wait?> Move(Vector2 goal, float lastScale, Action? afterAnim)
    {
        // Starting from the present position and scale lets an interrupted move go on without a
        // jump.
        var (start, firstScale) = (rectTransform.anchoredPosition, scale);
        // A lesson's slow motion doesn't hold a place half way.
        for (var time = 0f; time < MoveSeconds; time += Time.unscaledDeltaTime)
        {
            var part = time / MoveSeconds;
            rectTransform.anchoredPosition = Vector2.Lerp(start, goal, part);
            // From scale 1 to the leader's 1.14 it passes 1.1 at a quarter of the way, 1.2 at half
            // and 1.17 at three quarters.
            scale = part < 0.5f
                ? firstScale + (midAnimatingScale - firstScale) * part * 2
                : midAnimatingScale + (lastScale - midAnimatingScale) * (part * 2 - 1);
            yield return null;
        }
        // The loop ends before part reaches 1, so the exact goal is set here.
        rectTransform.anchoredPosition = goal;
        scale = lastScale;
        movingCoroutine = null;
        afterAnim?.Invoke();
    }
}
