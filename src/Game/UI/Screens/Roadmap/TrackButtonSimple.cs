/*
 * Ties a sprint track to the face that the spawner builds for it. Init must come before the button
 * is first made visible, because CreateUI reads the track. Changing isClosed rebuilds a visible
 * face, at once through isStillClosed or animated through Open; a hidden button only keeps the
 * flag until its next CreateUI.
 */
namespace Game;

/// <summary>The button of a sprint track. A won track hands out its first reward here, once.</summary>
public sealed partial class TrackButtonSimple : TrackButton
{
    public TrackButtonUISpawner spawner = TrackButtonUISpawner.standard;
    public SprintTrack sprintTrack;
    bool isClosed;

    public event Action<TrackButtonSimple>? firstRewardClaimed;
    public static event Action<Track>? globalFirstRewardClaimed;

    public override Track track => sprintTrack;
    public TrackButtonUI? ui { get; private set; }
    protected override TrackButtonUI? face => ui;

    /// <summary>The track has just opened, but the player is to see that happen: it looks locked until <see cref="Open"/>.</summary>
    public bool isStillClosed
    {
        get => isClosed;
        set
        {
            isClosed = value;
            if (!visible) return;
            ui!.sceneObject.Destroy();
            CreateUI();
        }
    }

    public void Init(SprintTrack track)
    {
        sprintTrack = track;
        rectTransform.sizeDelta = TrackButtonUI.SizeOf(track);
    }

    protected override void CreateUI()
    {
        ui = spawner.Spawn(sprintTrack, this, isClosed);
        button.targetGraphic = ui.buttonTargetGraphic;
        // Init could go only by the track's state. A Ready track that is held closed wears a stone
        // of the InProgress size, so the face has the last word.
        rectTransform.sizeDelta = ui.rectTransform.sizeDelta;
        if (sprintTrack.isPremiumLocked) Template.Make<TrackPremiumLock>().Init(this);
        UpdatePulsing();
    }

    public override void Select(bool select)
    {
        base.Select(select);
        UpdatePulsing();
    }

    void UpdatePulsing() => ui?.Pulse(!selected && !isClosed && state == TrackState.Ready);

    /// <summary>
    /// An unclaimed reward comes before selection. While its claim is still running, a click falls
    /// through to the base and counts as an ordinary one.
    /// </summary>
    public override void OnClicked()
    {
        if (sprintTrack is { isCompleted: true, isFirstRewardClaimed: false } && !isFirstRewardClaiming) ClaimFirstReward().Forget();
        else if (sprintTrack is { isFirstRewardClaimed: true, roadmap.isEvent: true })
            Dialog.Show(Keys.Track_info, Keys.Event_track_play_limitation).Forget();
        else base.OnClicked();
    }

    /// <summary>The lock falls and the stone lights up.</summary>
    public void Open()
    {
        if (!isClosed) return;
        isClosed = false;
        if (!visible) return;
        AudioPlayer.PlayOneShotSfx2D(AudioLibrary.unlockedSound);
        Run(ChangeFace());
    }

    /// <summary>
    /// The flag or state must be changed before this runs, as CreateUI reads them once the old face
    /// has shrunk away.
    /// </summary>
    IEnumerator<Wait?> ChangeFace()
    {
        yield return Wait.For(Run(ui!.AnimateShow(false)));
        ui.sceneObject.Destroy();
        CreateUI();
        yield return Wait.For(Run(ui.AnimateShow(true)));
    }
}
