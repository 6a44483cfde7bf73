/*
 * Draws the chest and plays its two animations, each as a routine that moves on once a frame. Init
 * picks the look and starts the fall, which ends with chestFell; OpenChest then trembles, swaps
 * the closed picture for the open one and raises chestOpened. The owner decides when to open, and
 * should subscribe before Init.
 */
namespace Game;

/// <summary>A large chest that drops in, waits, trembles and bursts open in light and confetti.</summary>
public sealed class ClubChestView : Widget
{
    const float FallHeight = 1500, FallSeconds = 0.45f, LandSeconds = 0.3f, TrembleSeconds = 0.5f, Y = -250, Size = 760;

    readonly Image closed = new() { name = "Closed", takesTouches = false };
    ChestKind kind;

    public event Action? chestFell;
    public event Action? chestOpened;

    public ClubChestView()
    {
        takesTouches = false;
        Add(closed.At(0, Y - Size, Size, Size, 0.5f, 1));
        // The chest is squeezed, and trembles, on its feet.
        closed.rectTransform.pivot = new(0.5f, 0);
    }

    public void Init(ChestType chestType)
    {
        // Cast by number, so the two enums have to keep matching values.
        kind = (ChestKind)chestType;
        closed.sprite = Skins.ClosedChest(kind);
        Run(FallDown());
    }

    public void OpenChest() => Run(Open());

    IEnumerator<Wait?> FallDown()
    {
        for (var t = 0f; t < 1; t += Time.unscaledDeltaTime / FallSeconds)
        {
            // The square makes it speed up: 1500 above its place at t = 0, still 1125 at t = 0.5.
            closed.shift = new(0, FallHeight * (1 - t * t));
            yield return null;
        }
        // The loop ends before t = 1 is drawn, so the resting place is set here.
        closed.shift = default;
        AudioPlayer.PlayOneShotSfx2D(AudioLibrary.chestLands);
        for (var t = 0f; t < 1; t += Time.unscaledDeltaTime / LandSeconds)
        {
            // Swells and dies away: at t = 0.5 it is 0.08, which makes the chest 1.08 wide and
            // 0.92 high.
            var squeezed = 0.16f * MathF.Sin(MathF.PI * t) * (1 - t);
            closed.rectTransform.localScale = new(1 + squeezed, 1 - squeezed, 1);
            yield return null;
        }
        closed.rectTransform.localScale = Vector3.One;
        chestFell?.Invoke();
    }

    IEnumerator<Wait?> Open()
    {
        for (var t = 0f; t < 1; t += Time.unscaledDeltaTime / TrembleSeconds)
        {
            (closed.angle, closed.scale) = (4 * t * MathF.Sin(50 * t), 1 + 0.06f * t);
            yield return null;
        }
        closed.active = false;
        AudioPlayer.PlayOneShotSfx2D(AudioLibrary.chestOpens);
        var opened = Kit.OpenedChest(kind);
        Add(opened, Motion.Arrive(opened), new Confetti(90, 1700).At(0, -630, 10, 10, 0.5f, 1));
        // Raised last, when the open chest is already in place.
        chestOpened?.Invoke();
    }
}
