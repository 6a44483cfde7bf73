namespace Game;

/// <summary>One kind of medal and how many of it there are. A press tells what it is given for. 104 by 104 looks right.</summary>
public sealed class MedalUI : Button
{
    const float Side = 104;

    public readonly ImageAddressable image = new() { name = "Medal" };
    public readonly Plate countImage = Kit.Chip(framed: true);
    public NamedIconTable medalIconsAtlas = new NamedIconTableRemote();
    MedalType medalType;
    DateTime? expireAt;

    public Label countText => countImage;

    public MedalUI()
    {
        (targetGraphic, pose) = (image, t => image.scale = 1 - 0.06f * t);
        clicked += OnClick;
        this.Sized(Side, Side).Add(image.Fill(), countImage.At(8, -2, 0, 46, 1, 0));
    }

    public void Init(TrackSubTrophyType trophy, DateTime? expireAt, int count, bool alwaysShowMedalCount) =>
        Init(MedalsManager.SubtrophyToMedalType(trophy), expireAt, count, alwaysShowMedalCount);

    /// <param name="expireAt">Told with the rest when it is pressed.</param>
    /// <param name="count">One that isn't there yet is dark, unless the numbers are always shown.</param>
    public void Init(MedalType type, DateTime? expireAt, int count, bool alwaysShowMedalCount)
    {
        (medalType, this.expireAt, name) = (type, expireAt, $"{type}");
        countImage.active = alwaysShowMedalCount || count > 1;
        countText.text = $"{count}";
        image.LoadImage(GetSpriteReference(dark: count < 1 && !alwaysShowMedalCount), FallbackCheck);
    }

    string? GetSpriteReference(bool dark)
    {
        var icon = $"{medalType}{(dark ? "Dark" : "")}";
        return medalIconsAtlas.GetIcon(icon) == null ? null : icon;
    }

    /// <summary>Without a picture only the number is left.</summary>
    void FallbackCheck(bool isLoaded) => image.active = image.sprite != null;

    void OnClick()
    {
        var until = expireAt is { } end ? $"\n\n{Keys.Expiry_date}: {end.ToLocalTime():g}" : "";
        Dialog.Show(MedalsManager.IsJerseyMedalType(medalType) ? Keys.Jersey : Keys.Medal,
            $"{MedalsManager.TypeToDescription(medalType)}.{until}").Forget();
    }
}
