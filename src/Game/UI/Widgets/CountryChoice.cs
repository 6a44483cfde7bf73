namespace Game;

/// <summary>Which country: all of them by name, with their flags.</summary>
public sealed class CountryChoice
{
    readonly List<CountryDef> countries = Countries.countryDefsByName;
    public readonly DropDown dropDown = Kit.Choice();

    public CountryChoice()
    {
        dropDown.SetOptions(countries.ConvertAll(static country => new DropDownOption(country.name, country.Flag())));
        selected = Countries.FALLBACK_COUNTRY;
    }

    /// <summary>Three letters. What isn't in the list becomes none.</summary>
    public string selected
    {
        get => countries[dropDown.value].iso3Code;
        set
        {
            var index = IndexOf(value);
            dropDown.value = Math.Max(index < 0 ? IndexOf(Countries.FALLBACK_COUNTRY) : index, 0);
        }
    }

    int IndexOf(string code) => countries.FindIndex(country => country.iso3Code == code);
}
