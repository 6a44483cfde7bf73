using SkiaSharp;

namespace Game;

/// <summary>The stone of a sprint track: what it brings, or, once that is claimed, what another win pays.</summary>
public sealed class TrackButtonUISimple : TrackButtonUI
{
    /// <summary>The picture of its reward, or its number.</summary>
    public bool showsImage;
    /// <summary>The icon in place of the reward that was claimed; without one the stone shows the track's number.</summary>
    public string? finishedIcon;
    /// <summary>The button looks as if its track were locked.</summary>
    public bool isClosed;
    public readonly TrackStone stone = new();
    readonly ScalarTween pulseTween;

    public TrackButtonUISimple()
    {
        Add(stone);
        stone.Add(pulseTween = Motion.Pulse(stone));
        pulseTween.enabled = false;
    }

    public override void Init(Track track)
    {
        base.Init(track);
        Dress((SprintTrack)track);
        rectTransform.sizeDelta = stone.rectTransform.sizeDelta;
        buttonTargetGraphic = stone.ground;
        stone.pointsFromBelow = track.roadmap?.allTracks.Exists(other => IsAbove(other.layout!, SizeOf(other))) == true;
        UpdateVisibility();
    }

    /// <summary>So close that an arrow over this stone would lie on the other one.</summary>
    bool IsAbove(TrackLayout other, Vector2 size)
    {
        const float HalfArrow = 36;
        var (aside, above) = (Math.Abs(other.x - track.layout!.x), other.y - track.layout.y);
        return above > 0 && aside < size.X / 2 + HalfArrow && above < (size.Y + rectTransform.sizeDelta.Y) / 2 + TrackStone.ArrowReach;
    }

    public override void Pulse(bool start)
    {
        pulseTween.enabled = start;
        if (!start) stone.scale = 1;
    }

    void Dress(SprintTrack track)
    {
        var layout = track.layout!;
        var (image, number) = (Place.OpenedBy(track)?.icon ?? (showsImage ? layout.image : null), $"{track.trackNumber}");
        if (track is { isCompleted: true, isFirstRewardClaimed: true })
            stone.Show(StoneState.Completed, finishedIcon, number, NextWin(track));
        else if (track.isCompleted) ShowWaiting(image);
        else if (!isClosed && track.state != TrackState.Locked) stone.Show(StoneState.Ready, image, number, TextOf(track, layout));
        else if (isClosed || DoesHierarchyMakeVisible(track, 0, 2)) ShowNear(image, number, layout);
        else ShowLocked(image ?? "lock", number);
        // The goal of a road shines from afar.
        if (layout.rotating_glow && !track.isFirstRewardClaimed) stone.glows = true;
        // The reward lasts only for some time.
        if (!isClosed && track.state is not (TrackState.Completed or TrackState.Locked)
            && track.firstReward?.Exists(static reward => reward is TemporaryResource) == true)
            stone.SetMark("clock");
    }

    /// <summary>The gold for another victory. In an event there is none, so the track's number is shown.</summary>
    static string NextWin(SprintTrack track) => track.roadmap is { isEvent: true } ? $"{track.trackNumber}"
        : $"+{track.GetStockTrackReward(1).GetAmount(ResourceType.gold):N0} {ResourceType.gold.Glyph()}";

    /// <summary>A reward waits to be collected.</summary>
    void ShowWaiting(string? image)
    {
        stone.Show(StoneState.Completed, image ?? "gift", "", Keys.Claim);
        stone.SetMark(null);
        stone.glows = stone.points = true;
    }

    /// <summary>Shows a track that is soon to come: one should want it.</summary>
    void ShowNear(string? image, string number, TrackLayout layout)
    {
        stone.Show(Look(layout), TrackStone.SizeOf(StoneState.InProgress), image, number, TextOf((SprintTrack)track, layout));
        stone.SetMark("lock");
    }

    void ShowLocked(string image, string number)
    {
        stone.Show(StoneState.Locked, image, "", number);
        stone.icon.grey = image == "lock" ? 0 : 0.85f;
        if (image != "lock") stone.SetMark("lock");
    }

    static Look Look(TrackLayout layout) => SKColor.TryParse(layout.color1, out var top) && SKColor.TryParse(layout.color2, out var face)
        ? new(top, face, Colors.Mix(face, Palette.Ink, 0.38f), Palette.White)
        : Skins.StoneLook(StoneState.InProgress);

    /// <summary>There is room for one resource: the rarest. The popup names them all.</summary>
    static string TextOf(SprintTrack track, TrackLayout layout)
    {
        if (!string.IsNullOrEmpty(layout.text)) return layout.text.TryTranslate();
        var rewards = track.firstReward?.FindAll(static item => item.amount > 0) ?? [];
        return (rewards.Find(static item => item.type != ResourceType.gold) ?? rewards.FirstOrDefault()) is { } best ? Line(best)
            : $"{track.trackNumber}";
    }

    /// <summary>"+20" and the icon; tokens with what the player has to multiply them.</summary>
    public static string Line(Resource reward)
    {
        var times = reward.type == ResourceType.event_tokens
            ? Player.instance.GetMaxTemporaryResourceAmount(ResourceType.event_tokens_multiplier) : 0;
        return (times > 0 ? $"{times}x " : "")
            + $"+{reward.amount:N0}\u00A0<size=1.4em>{reward.type.Glyph(reward is TemporaryResource)}</size>";
    }
}
