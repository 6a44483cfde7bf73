/*
 * Lays out each kind of input control on one screen, with a log of what they report. Build creates
 * the controls and passes their events to Tell, which writes to the console and to the label on
 * the card at the bottom. The fixed text is read-only and has no handler.
 */
using Engine;
using Game;
using GameCoreEngine;

/// <summary>Everything that is written in, chosen from or pulled. Below, what it tells.</summary>
sealed class FieldSheet : Widget
{
    readonly Label told = new("", Lettering.Body) { isLiteral = true, place = TextPlace.Top };

    [Template("Samples/Fields")]
    void Build()
    {
        var name = Kit.Field("Name of your club", icon: "search");
        var password = Kit.Field("Password");
        password.isPassword = true;
        var message = Kit.Field("Write to your club");
        message.isMultiline = true;
        message.characterLimit = 200;
        var fixedText = Kit.Field();
        (fixedText.text, fixedText.readOnly) = ("ID 4711-0815", true);
        var country = Kit.Choice(index => Tell($"country {index}"));
        country.SetOptions(Countries.countryDefsByName.Select(each => new DropDownOption(each.name, Flags.Get(each.iso3Code))));
        var slider = Kit.Slider(value => Tell($"slider {value:0.00}"));
        this.Fill().Add(Kit.Backdrop(Hue.Race),
            name.Top(40, 92, 28, 28), password.Top(180, 92, 28, 28), message.Top(320, 220, 28, 28), fixedText.Top(580, 92, 28, 28),
            country.Top(720, 92, 28, 400), Kit.Switch(on => Tell($"switch {on}")).At(-60, -730, 140, 72, 1, 1), slider.Top(860, 73, 28, 28),
            Kit.Button("Press", () => Tell("button")).Top(970, 132, 28, 28),
            Kit.Card().Top(1140, 640, 28, 28).With(told.Fill(24, 24, 24, 24)));
        name.changed += text => Tell($"name '{text}'");
        name.submitted += text => Tell($"submitted '{text}'");
        password.changed += text => Tell($"password '{text}'");
        // Line breaks become bars, so that one change of this multiline text stays one line in the
        // log.
        message.changed += text => Tell($"message '{text.ReplaceLineEndings("|")}'");
        Keyboard.back += () => Tell("back");
    }

    void Tell(string text)
    {
        Console.WriteLine(text);
        // The newest entry goes on top, followed by at most 400 characters of the old text, so the
        // label can't grow without end. Math.Min matters while the log is short: a range past the
        // end of a string throws.
        told.text = text + "\n" + told.text[..Math.Min(told.text.Length, 400)];
    }
}
