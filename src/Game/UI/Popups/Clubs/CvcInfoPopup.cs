/*
 * Shows the league's rules as a bulleted list, and beneath it one tile each for the places that
 * move up, stay and move down. Build creates the window with an empty row for the tiles; Init then
 * fills that row from the league's definition, so it relies on Build having run.
 */
namespace Game;

/// <summary>How the league works, and the way to where its players talk about it.</summary>
public sealed class CvcInfoPopup : AbstractPopup
{
    public StringVariable discordURL = StringVariable.discordURL;
    const float RulesHeight = 312;
    Box movements;

    public static Task<CvcInfoPopup> Show() => Open<CvcInfoPopup>(popup => popup.Init(Defs.game.cvc));

    void OnClickDiscord() => Device.OpenUrl(discordURL);

    [Template("Popups/CvcInfoPopup")]
    void Build()
    {
        var window = Kit.Window(Keys.Cvc_rules, OnClickClose, height: 920);
        movements = new Box { name = "Places" }.Bottom(186, 170).With(new Row { gap = 16, stretch = true, expand = true });
        var rules = new Box { name = "Rules" }
            .With(new Column { gap = 14, stretch = true, align = new(0, 0.5f), padding = new(10, 0, 10, 0) });
        // The translated text holds one rule per line. Its own bullet is stripped and drawn as a
        // separate line within the left margin of 34, so that wrapped lines stay clear of it.
        foreach (var rule in $"{Keys.Cvc_rules_info}".Split('\n'))
        {
            var text = Kit.Text(rule.TrimStart('•', ' '), Lettering.Body.Sized(36));
            (text.autoSize, text.margin) = (false, new(34, 0, 0, 0));
            rules.Add(text.With(Kit.Line("•", Lettering.Body.Sized(36)).Top(0, 46)));
        }
        window.ShowFirst(rules, RulesHeight, RulesHeight, beside: 760, grows: false).body.Add(movements,
            Kit.Button(Keys.To_the_community, OnClickDiscord, Look.Blue, icon: "chat").Alone());
        AddWindow(window);
    }

    /// <summary>Which places move up, stay and move down.</summary>
    void Init(CvcDef league)
    {
        // Places count from 1 and both ends belong to the range. With 10 clubs, 3 going up and 2
        // going down, down is 8 and the tiles read 1 – 3, 4 – 8 and 9 – 10.
        var (up, last) = (league.rankUpClubsCount, league.clubsInLeagueGroup);
        var down = last - league.derankClubsCount;
        AddPlaces(Movement.Up, 1, up);
        AddPlaces(Movement.Stay, up + 1, down);
        AddPlaces(Movement.Down, down + 1, last);
    }

    /// <summary>
    /// Appends a tile, so the order of the calls is the order in the row. A range of a single place
    /// shows one number instead of "4 – 4".
    /// </summary>
    void AddPlaces(Movement movement, int from, int to)
    {
        var (look, sign) = MovementLook.Of(movement);
        movements.Add(new Image(Skins.Ground(look.top, look.face)) { takesTouches = false }.Flexible().With(
            Kit.Icon(sign, rimmed: true).At(0, 28, 84, 84), Kit.Line(from == to ? $"{from}" : $"{from} – {to}",
                Lettering.Number.Sized(46).Outlined(look.lip), TextAlign.Center).Bottom(10, 56, 10, 10)));
    }
}
