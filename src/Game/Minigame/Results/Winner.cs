namespace Game;

/// <summary>The rider who has won, in his country's jersey or in the one that he has earned, between two flags.</summary>
public sealed class Winner : Widget
{
    readonly Image cyclistWinImage = new() { name = "Winner", preserveAspect = true, takesTouches = false };
    readonly Image countryImageLeft = FlagAt(-1), countryImageRight = FlagAt(1);

    public Winner() => Add(countryImageLeft, countryImageRight, cyclistWinImage);

    /// <summary>The band covers where he ends. It leans less in a wide window, but reaches him further from its middle.</summary>
    public void Lay(bool isWide) => cyclistWinImage.Fill(90, 30, 90, isWide ? -110 : -70);

    /// <param name="rider">The rider whose face is shown; without one it is any face of his country.</param>
    /// <param name="jersey">The jersey that was won, or none.</param>
    public void Show(Cyclist? rider = null, TrackSubTrophyType jersey = TrackSubTrophyType.None)
    {
        // Before the first race is over, nobody has been asked for a country.
        var iso = Player.instance.IsTutorialComplete(TutorialState.MinigameTutorialFinished) ? Player.instance.country
            : AppLocalStorage.instance?.deviceCountry;
        var country = Countries.GetCountryDefByIsoCode(iso, returnFallbackIfUnknown: true)!;
        countryImageLeft.active = countryImageRight.active = Countries.IsValidCountry(country) && country.name.Length > 0;
        countryImageLeft.sprite = countryImageRight.sprite = country.Flag();
        cyclistWinImage.sprite = Winners.Get(jersey == TrackSubTrophyType.None ? country.iso3Code : $"{jersey}",
            rider?.face_composition is [var face, ..] ? face : null);
    }

    static Image FlagAt(int side)
    {
        const float Aside = 390 / 1080f;
        var flag = Kit.Flag(null).At(0, -150, 210, 140).Across(0.5f + side * Aside, 0.5f + side * Aside);
        flag.angle = -side * 9;
        return flag;
    }
}
