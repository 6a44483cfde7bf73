/*
 * Shows thirty sample riders with an open country choice on top. Build fills the list and sets up
 * the choice; OnStarted opens it, which is why the choice is kept in a field.
 */
using Engine;
using Game;
using GameCoreEngine;

/// <summary>A list of riders, and the choice of a country that lies open over it.</summary>
sealed class ListSheet : Widget
{
    DropDown country = null!;

    [Template("Samples/List")]
    void Build()
    {
        this.Fill().Add(Kit.Backdrop(Hue.Club),
            Kit.TitleRow("Leaderboard", icon: "podium", back: () => { }, right: Kit.Chip("clock", "2d 14h")),
            Kit.List(out var rows).Fill(top: 400));
        // The index gives rank, icon and number: the first three get medals, and the numbers fall
        // from 4,870 to 3,043.
        for (var i = 0; i < 30; i++)
        {
            var row = Kit.Row(i switch { 0 => "medalGold", 1 => "medalSilver", 2 => "medalBronze", _ => "power" }, $"Rider {i + 1}",
                "Chain Gang · level 22", $"{4870 - i * 63:N0}");
            row.own = i == 4;
            rows.sceneObject.Add(row);
        }
        country = Kit.Choice();
        country.SetOptions(Countries.countryDefsByName.Select(each => new DropDownOption(each.name, Flags.Get(each.iso3Code))));
        // This is an index into the options, so they have to be set before.
        country.SetWithoutNotify(120);
        Add(country.At(28, -290, 560, 92, 0, 1));
    }

    protected override void OnStarted() => country.Show();
}
