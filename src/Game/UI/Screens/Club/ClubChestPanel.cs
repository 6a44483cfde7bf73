/*
 * Shows one of the club's chests with the points it needs, and lets the player claim it. Init sets
 * its kind and status; Show draws the status and is called again after a claim. A redeemable chest
 * shakes at irregular intervals while the panel is active, and starts anew whenever it is
 * activated. A click explains a locked chest, claims a redeemable one and does nothing on a
 * claimed one.
 */
namespace Game;

/// <summary>A chest over the points that open it.</summary>
public sealed class ClubChestPanel : Button
{
    readonly Image chestImage = new() { name = "Chest", preserveAspect = true, takesTouches = false },
        burst = new(Skins.Burst) { takesTouches = false }, check = Kit.Check();
    readonly Label pointsText = Kit.Line(default, Lettering.Label, TextAlign.Center);

    readonly ScalarTween shake;
    /// <summary>The least and the most seconds between two times.</summary>
    public (float x, float y) shakeChestEvery = (1, 2);
    Routine? shaking;

    /// <summary>A chest of the club was opened.</summary>
    public static event Action? clubChestClaimed;

    public int pointsNeeded { get; private set; }
    public ChestType chestType { get; private set; }
    public ChestStatus chestStatus { get; private set; }

    public ClubChestPanel()
    {
        clicked += OnClickChest;
        // Pressed fully, the chest shrinks to 0.94 of its size.
        pose = t => chestImage.scale = 1 - 0.06f * t;
        // Three full swings that die away: at t = 1/12 the angle is 9 * 11/12 = 8.25, and at both
        // ends it is 0, so the chest starts and stops upright.
        shake = new() { looping = false, clock = Clock.Real, curve = Curve.Line(0, 0, 0.5f, 1),
            apply = t => chestImage.angle = 9 * (1 - t) * MathF.Sin(6 * MathF.PI * t) };
        Add(burst.At(0, 0, 156, 156), chestImage.Fill(), shake, check.At(14, 8, 52, 56, 1, 1), pointsText.At(0, -172, 140, 40, 0.5f, 1));
    }

    public void Init(int pointsNeeded, ChestType chestType, ChestStatus chestStatus)
    {
        (this.pointsNeeded, this.chestType, name) = (pointsNeeded, chestType, $"{chestType}");
        pointsText.text = $"{pointsNeeded:N0}";
        Show(chestStatus);
    }

    void Show(ChestStatus status)
    {
        chestStatus = status;
        chestImage.sprite = Icons.Get(status == ChestStatus.Claimed ? $"{chestType}Opened" : $"{chestType}");
        (burst.active, check.active) = (status == ChestStatus.Redeemable, status == ChestStatus.Claimed);
        // An inactive panel starts no routine here; OnActivated does it later. The status must be
        // set by then, as StartShaking goes by it.
        if (isActiveAndEnabled) StartShaking();
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        StartShaking();
    }

    protected override void OnDeactivated()
    {
        StopShaking();
        base.OnDeactivated();
    }

    /// <summary>The chest shakes as long as the player can open it.</summary>
    public void StartShaking()
    {
        // Ends a running routine first, so that two never shake the chest at once.
        StopShaking();
        if (chestStatus == ChestStatus.Redeemable) shaking = Run(Shake());
    }

    public void StopShaking()
    {
        shaking?.Stop();
        shake.Stop();
        // A shake stopped halfway would leave the chest tilted.
        chestImage.angle = 0;
    }

    IEnumerator<Wait?> Shake()
    {
        yield return Wait.Seconds(0.3f);
        while (true)
        {
            shake.Play();
            // Counted from the start of a shake. With the default of 1 to 2, a random 0.25 gives
            // 1.25 seconds.
            yield return Wait.Seconds(shakeChestEvery.x + (shakeChestEvery.y - shakeChestEvery.x) * Random.Shared.NextSingle());
        }
    }

    void OnClickChest()
    {
        if (chestStatus == ChestStatus.Locked)
            Dialog.Show(Keys.Chest,
                Keys.on_click_chest_dialog.Translate(("{number}", $"{pointsNeeded:N0}"), ("{resource}", TmpIcons.clubPoint))).Forget();
        if (chestStatus == ChestStatus.Redeemable) ClaimChest().Forget();
    }

    async Task ClaimChest()
    {
        // Held from before the request, so that the claim is noted for the player who made it,
        // even if the instance changes while waiting.
        var player = Player.instance;
        // The panel must lie somewhere below a Group, which is handed to Ask along with the
        // request.
        if (await ClubScreen.Ask(sceneObject.FindAbove<Group>()!, () => ServerApi.instance!.ClaimChest(chestType)) is not { } answer)
        {
            // After hours without a connection it may be that of a past day, which has come by mail.
            Clubs.instance?.RefreshClubInfo().Forget();
            return;
        }
        var reward = PlayerResources.GetRewardObject(answer, MergeItems.instance.remainingStorageSpace);
        // The reward is applied and the chest marked before the popup, so neither depends on the
        // popup or on this panel still being there.
        PlayerResources.Apply(reward, isAnimated: true);
        player.claimed_club_chests[(int)chestType] = true;
        if (this.Exists()) Show(ChestStatus.Claimed);
        await ClaimClubChestPopup.Show(reward, chestType);
        RewardAnimator.instance?.Animate(reward);
        player.treasure_hunter++;
        // Raised only after the popup has been waited for, so listeners hear of the claim later
        // than the player's data shows it.
        clubChestClaimed?.Invoke();
    }
}
