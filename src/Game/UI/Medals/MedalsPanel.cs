namespace Game;

/// <summary>
/// A grid of medals, each kind once. It is as wide as its place allows and as high as its rows need; a title stands at its left.
/// </summary>
public sealed class MedalsPanel : Image
{
    static readonly List<MedalType> medalTypes = [.. Enum.GetValues<MedalType>().Where(static type => type != MedalType.Undefined)];

    public readonly Box medalsContent = new() { name = "Medals" };
    /// <summary>Also "1", and "0" for one that isn't there: then none is dark.</summary>
    public bool alwaysShowMedalCount;
    public bool hideMedalForZeroCount;
    /// <summary>A press tells until when the first of its kind is good.</summary>
    public bool showExpirationDate;
    readonly List<MedalUI> medalUIs = [];
    Dictionary<MedalType, List<MedalDb>> medalsDict = [];

    public MedalsPanel() : this(null) { }

    public MedalsPanel(LocalText? title) : base(Skins.Inset)
    {
        rectTransform.pivot = new(0.5f, 1);
        Add(
            new Column { stretch = true, padding = new(title == null ? 18 : 172, 10, 10, 10) }, new SizeFitter(),
            title is { } text ? Kit.Text(text, Lettering.RowTitle).At(24, 0, 130, 90, 0).Free() : null,
            medalsContent.With(new Grid { cell = new(104, 104), gap = new(16, 8) }));
    }

    public void Init(List<MedalDb> medals)
    {
        medalsDict = medalTypes.ToDictionary(static type => type, static _ => new List<MedalDb>());
        foreach (var medal in medals)
            if (medalsDict.TryGetValue(medal.medalType, out var same)) same.Add(medal);
        foreach (var old in medalUIs) old.sceneObject.Destroy();
        medalUIs.Clear();
        foreach (var (type, same) in medalsDict)
        {
            if (hideMedalForZeroCount && same.Count == 0) continue;
            var medal = new MedalUI();
            medal.Init(type, showExpirationDate ? FirstEnd(same) : null, same.Count, alwaysShowMedalCount);
            medalsContent.Add(medal);
            medalUIs.Add(medal);
        }
    }

    static DateTime? FirstEnd(List<MedalDb> medals) => medals.Where(static medal => medal.isActive).Min(static medal => medal.expiresAt);
}
