namespace Game;

/// <summary>
/// Where the title of a part of a list begins: at the edge of a tall window, or in a wide one, where
/// parts stand beside each other, with its rows.
/// </summary>
sealed class SectionStart(Plate band) : Component
{
    const float Side = 28;
    bool isWide;

    protected override void OnActivated() => Lay();
    protected override void OnFrame() => Lay();

    void Lay()
    {
        if (isWide == Spread.isWindowWide) return;
        isWide = Spread.isWindowWide;
        band.ground = isWide ? Skins.TitleBand : Skins.SectionBand;
        band.shift = new(isWide ? Side : 0, 0);
    }
}
