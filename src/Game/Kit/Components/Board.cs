namespace Game;

/// <summary>A kilometre stone on the road map, with what it offers on its white part.</summary>
public class TrackStone : Widget
{
    /// <summary>How far the arrow that points at it reaches beyond its edge.</summary>
    public const float ArrowReach = 100;

    public readonly Image icon = new() { name = "Icon", preserveAspect = true, takesTouches = false };
    public readonly Label numberText = new("", Lettering.Number) { align = TextAlign.Center, wraps = false, autoSize = true };
    public readonly Label rewardText = new("", Lettering.Label.Sized(28)) { align = TextAlign.Center, wraps = false, autoSize = true };
    public readonly Image check = new(Skins.Disc) { name = "Check", active = false, takesTouches = false };
    /// <summary>Who pays for the track.</summary>
    public readonly Plate sponsorText = new()
    {
        ground = Skins.SponsorBoard, style = Lettering.Label.Sized(27).In(Palette.Bad), padding = new(22, 0, 22, 6), active = false
    };
    public readonly Image ground = new() { name = "Stone", takesTouches = false };
    readonly Image mark = Kit.Icon("checkGreen"), arrow = new() { name = "Arrow", active = false, takesTouches = false };
    readonly Image halo = new(Skins.Halo) { name = "Halo", active = false, takesTouches = false };

    public TrackStone()
    {
        halo.Add(Motion.Turn(halo));
        arrow.Add(Motion.Bounce(arrow, 18));
        sponsorText.angle = 2.5f;
        Add(halo, ground.Fill(), icon, numberText, rewardText, check.At(20, 16, 60, 65, 1, 1).With(mark.Fill(8, 8, 8, 13)),
            sponsorText.With(new SizeFitter(width: true, height: false)).At(0, -50, 0, 64, 0.5f, 0), arrow);
        pointsFromBelow = false;
    }

    /// <summary>Sizes follow from the state: the next track and the super track are larger.</summary>
    public static Vector2 SizeOf(StoneState state) =>
        state switch { StoneState.Ready => new(190, 235), StoneState.Super => new(206, 253), _ => new(150, 189) };

    /// <summary>Light turns behind it, for the one that is next or has something to give.</summary>
    public bool glows { set => halo.active = value; }
    /// <summary>An arrow bounces over it.</summary>
    public bool points { set => arrow.active = value; }
    /// <summary>Where the arrow would lie on something else.</summary>
    public bool pointsFromBelow
    {
        set
        {
            arrow.sprite = Icons.Get(value ? "arrowUp" : "arrowDown");
            arrow.At(0, value ? -ArrowReach : ArrowReach, 86, 86, 0.5f, value ? 0 : 1);
        }
    }

    /// <summary>A small sign at its upper right corner, or none.</summary>
    public void SetMark(string? iconName)
    {
        check.active = iconName != null;
        if (iconName != null) mark.sprite = Icons.Get(iconName);
    }

    /// <summary>With an icon or, in its place, a number.</summary>
    public void Show(StoneState state, string? iconName, string number, string reward)
    {
        Show(Skins.StoneLook(state), SizeOf(state), iconName, number, reward);
        SetMark(state == StoneState.Completed ? "checkGreen" : null);
        glows = points = state == StoneState.Ready;
    }

    /// <summary>In any colors.</summary>
    public void Show(Look look, Vector2 size, string? iconName, string number, string reward)
    {
        rectTransform.sizeDelta = size;
        ground.sprite = Skins.TrackStone(look);
        icon.sprite = iconName == null ? null : Icons.Get(iconName);
        icon.Top(size.Y * 0.1f, size.Y * 0.5f, left: 18, right: 18);
        numberText.Top(size.Y * 0.1f, size.Y * 0.48f, left: 10, right: 10);
        numberText.style = Lettering.Number.Sized(size.Y * 0.4f).Outlined(look.lip);
        numberText.text = iconName == null ? number : "";
        rewardText.Bottom(18, size.Y * 0.25f, left: 12, right: 12);
        rewardText.style = Lettering.Label.Sized(size.X > 160 ? 32 : 28).In(look.outlinesText ? Palette.Ink : look.text);
        rewardText.text = reward;
        halo.At(0, 10, size.X * 2, size.X * 2);
    }
}

/// <summary>An item on the merge board, 176 wide and high, with its level in the corner.</summary>
public class MergeTile : Image
{
    public readonly Image goods = new() { name = "Goods", takesTouches = false };
    public readonly Plate levelText = new() { style = Lettering.Small.Sized(27).In(Palette.White), ground = Skins.Chip(roundest: 15) };
    readonly Image hint = new(Skins.MergeHint) { name = "Hint", active = false, takesTouches = false };

    public MergeTile() => Add(goods.Fill(4, 4, 4, 14), levelText.At(-8, 16, 42, 42, 1, 0), hint.Fill(-14, -14, -14, -14));

    /// <summary>A resource by name; levels count from 0, but the player reads them from 1.</summary>
    public void Show(string resource, int level)
    {
        sprite = Skins.MergeTile(Tint.Of(resource));
        goods.sprite = Icons.Get($"mergePile{resource.Replace("_", "")}{level}");
        levelText.text = (level + 1).ToString();
    }

    /// <summary>The item that is dragged would merge here.</summary>
    public bool matches { set => hint.active = value; }

    /// <summary>The item that is dragged doesn't belong here.</summary>
    public bool refuses { set => color = value ? Palette.TooDear : Palette.White; }
}

/// <summary>What somebody says, with the speaker's face beside it.</summary>
public sealed class Speech : Image
{
    public readonly Label text = new("", Lettering.Body) { autoSize = true },
        headerText = new("", Lettering.Heading) { wraps = false, autoSize = true };

    public Speech() : base(Skins.Speech) => Add(headerText.Top(20, 54, left: 34, right: 34), text.Fill(34, 78, 34, 30));
}
