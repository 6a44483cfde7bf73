namespace Game;

partial class RoadmapScreen
{
    /// <summary>The track whose button is chosen; <see cref="NoTrack"/> for none.</summary>
    int selectedButtonTrackId = NoTrack;
    TrackButton? lastSelectedTrackButton;
    /// <summary>How many the player had ridden when he last looked at a road.</summary>
    static int racesSeen;
    static int races => Player.instance.races_play + Player.instance.races_simulate;
    static bool isSubsequent => RuntimeStorage.GetBool(IS_SUBSEQUENT_ROADMAP_LAUNCH, false);
    static bool HasJustRaced() => isSubsequent && races != racesSeen;

    /// <summary>
    /// The next track is chosen, so that a race is always one press away. Whoever comes from a race or from a
    /// team finds that one, or what he has opened there.
    /// </summary>
    void InitSelectionAndScroll(TrackButtonSimple topTrack, Widget? hint)
    {
        var early = roadmap.isInitialRoadmap && roadmap.GetTrackByTrackNumber(EarlyTracks, false) is not { isCompleted: true };
        var hasRaced = HasJustRaced();
        racesSeen = races;
        TrackButton place = topTrack;
        if (isSubsequent && !early) place = LastSeen() ?? justOpened ?? (hasRaced ? LastPlayed() : null) ?? place;
        if (roadmap.isEvent && place.state == TrackState.Completed) place = topTrack;
        var chosen = hint == null && place.state != TrackState.Locked ? place : null;
        builder.ShowAtOnce(hint as TrackButton ?? place, chosen == null ? 0 : popup.covered);
        SelectTrack(chosen).Forget();
        if (hint != null) ShowHandHint(hint);
    }

    /// <summary>The track for which a team was being chosen just now, if the player came back without a race.</summary>
    TrackButton? LastSeen() => intent.HasFlags(IntentFlags.LaunchedFromHistory)
        ? builder.GetTrackButton(RuntimeStorage.GetInt(LAST_SELECTED_TRACK, NoTrack), true) : null;

    TrackButton? LastPlayed()
    {
        var id = AppLocalStorage.instance?.GetLastPlayedTrackOfRoadmap(roadmap.id_roadmap) ?? 0;
        return builder.GetTrackButton(id, false)
            ?? (builder.GetTrackButton(id, true) is { state: not TrackState.Completed } super ? super : null);
    }

    /// <summary>Chooses a track, or none. The chosen one is put back by another click.</summary>
    async Task SelectTrack(TrackButton? request)
    {
        if (request is { track: SprintTrack { state: TrackState.Ready, isPremiumLocked: true } }
            || roadmap.isEvent && request?.state == TrackState.Completed)
            return;
        if (request?.state == TrackState.Locked)
        {
            await Dialog.Show(Keys.Track_info, WhatOpens(request.track));
            request = null;
            if (!this.Exists()) return;
        }
        var previous = builder.GetTrackButton(selectedButtonTrackId, true);
        if (previous == request) request = null;
        if (previous != null) Deselect(previous, request == null);
        if (request == null) return;
        HighlightTrackButton(request, true);
        request.Select(true);
        lastSelectedTrackButton = request;
        selectedButtonTrackId = request.track.id_track;
        RuntimeStorage.SetValue(LAST_SELECTED_TRACK, selectedButtonTrackId);
        ShowTrackDetail(request);
        HideHandHint();
    }

    void Deselect(TrackButton previous, bool forNone)
    {
        previous.Select(false);
        HighlightTrackButton(previous, false);
        selectedButtonTrackId = NoTrack;
        if (!forNone) return;
        popup.Hide();
        RuntimeStorage.Remove(LAST_SELECTED_TRACK);
    }

    static string WhatOpens(Track track)
    {
        string Label(int? id) =>
            id is { } known && track.roadmap!.GetTrackById(known) is { } other ? TrackHelper.GetLocalizedTrackLabel(other) : "";
        if (track is SprintTrack { optional_track_id: { } optional and not 0 })
            return Keys.win_required_or_optional_track.Translate(("{requiredTrackName}", Label(track.required_track_id)),
                ("{optionalTrackName}", Label(optional)));
        return track.isSuperTrack
            ? Keys.finish_track_for_unlock_supertrack.Translate(("{requiredTrackName}", Label(track.required_track_id)),
                ("{roadmapName}", track.roadmap!.label.TryTranslate()))
            : Keys.Win_previous_track;
    }

    /// <summary>The chosen button steps forward; its country stays bright.</summary>
    void HighlightTrackButton(TrackButton button, bool highlight)
    {
        builder.SetItemOrder(button, highlight);
        button.scale = highlight ? 1.08f : 1;
    }

    /// <summary>The map moves just as far as the stone needs to stand free over the popup.</summary>
    void ShowTrackDetail(TrackButton button)
    {
        // Below it are the popup, its tip and a little air.
        const float Above = 330;
        var below = popup.covered + PopupGap + 66;
        var at = button.rectTransform;
        popup.Show(button.track, at);
        scrollToHelper.rectTransform.anchoredPosition = at.anchoredPosition + new Vector2(0, (Above - below) / 2);
        scrollToHelper.rectTransform.sizeDelta = at.sizeDelta + new Vector2(0, Above + below);
        scroller.AnimateToItem(scrollToHelper.rectTransform, strategy: SmoothScrollToItem.Strategy.LeastEnergy);
    }

    void TrackButtonPointerDragEventHandler(TrackButton button, PointerEvent at) => ClearSelection();

    void PointerDownEventHandler(PointerEvent at) => ClearSelection();

    void ClearSelection()
    {
        if (selectedButtonTrackId > 0) SelectTrack(null).Forget();
    }

    /// <summary>Whoever has put all tracks back and presses "Race" wants the next one.</summary>
    public void InvokeClickedWhileActive()
    {
        if (selectedButtonTrackId == NoTrack && TopTrack() is { state: not TrackState.Locked } next) SelectTrack(next).Forget();
    }
}
