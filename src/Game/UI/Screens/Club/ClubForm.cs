namespace Game;

/// <summary>What a club is called, says of itself, asks for, and where it is at home. 560 high.</summary>
public sealed class ClubForm : Widget
{
    public const float Height = 560;

    readonly TextField clubName = Kit.Prose(Keys.Club_name), clubDescription = Kit.Prose(Keys.Club_description),
        clubMinPower = Kit.Field(Keys.Required_power, "power");
    readonly CountryChoice countryChoice = new();

    public ClubForm()
    {
        clubDescription.isMultiline = true;
        Add(clubName, clubDescription, clubMinPower, countryChoice.dropDown);
        Arrange(inColumns: false);
    }

    /// <summary>In two columns the second one is free below its first 202 units.</summary>
    public void Arrange(bool inColumns)
    {
        const float Gap = 18;
        var (left, right, below) = inColumns ? (Gap, -Gap, 0) : (0f, 0f, 358f);
        clubName.Top(0, 92, right: left);
        if (inColumns) clubDescription.Fill(0, 110, left);
        else clubDescription.Top(110, 230);
        clubMinPower.Top(below, 92, left);
        countryChoice.dropDown.Top(below + 110, 92, left);
        foreach (var text in (Widget[])[clubName, clubDescription]) text.Across(0, inColumns ? 0.5f : 1);
        foreach (var choice in (Widget[])[clubMinPower, countryChoice.dropDown]) choice.Across(inColumns ? 0.5f : 0, 1);
    }

    public string title => clubName.text;
    public string description => clubDescription.text;
    public string country { get => countryChoice.selected; set => countryChoice.selected = value; }
    /// <summary>The least power that is asked of new members, as it is written.</summary>
    public string minPower => clubMinPower.text;
    public int power => int.TryParse(minPower, out var power) ? power : 0;

    public void Show(ClubDb club) =>
        (clubName.text, clubDescription.text, clubMinPower.text, country) =
            (club.name, club.description, $"{club.min_member_power}", club.country);

    /// <summary>Checks what is written, and tells what is wrong.</summary>
    public Task<bool> Check() => ClubScreen.CheckClubParameters(title, description, minPower);
}
